import { montant, somme } from "../../../../../commun/argent.ts";
import { bouton, el, faits } from "../../../../../commun/elements.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge, type Case, detail, etatVide } from "../../../../../commun/espaces/elements.ts";
import { repartition } from "../../../../../commun/espaces/repartition.ts";
import * as traces from "../../../../../commun/traces.ts";
import { joindre } from "../../../../../commun/typographie.ts";
import type { DonneesCaisse, Encaissement, PartPaiement } from "../../../demo-caisse/publie.ts";
import { dateJournee, datePaiement } from "../../modele/dates.ts";
import { reconnu } from "../../modele/paiements.ts";
import { encaissement, libMoyen, libMoyenOperation, sessionDe, statutDe } from "../../modele/registre.ts";
import { tonStatut } from "../../modele/tons.ts";
import { adressePage, MENTION_FICTIF, type PageCaisse } from "../../modele/vocabulaire.ts";
import { bandeau, lienSecondaire, racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";

const retour = () => lienSecondaire("Retour à la liste des encaissements", adressePage("encaissements"));

function introuvable(ref: string | null): HTMLElement {
  const vide = ref
    ? etatVide(
        "Encaissement introuvable",
        `La référence « ${ref} » ne correspond à aucun encaissement de démonstration.`,
        traces.loupe,
      )
    : etatVide(
        "Aucun encaissement choisi",
        "Choisissez un encaissement dans la liste pour afficher son détail.",
        traces.billet,
      );
  vide.id = "caisse-detail-vide";
  return vide;
}

function transaction({ mode, transaction: reference }: Encaissement): string {
  if (mode === "mixte") return "Voir la répartition";
  if (reference) return `${reference} (fictive)`;
  return mode === "especes" ? "Aucune (paiement en espèces)" : "Aucune référence de transaction";
}

function synthese(C: DonneesCaisse, paiement: Encaissement, court: string): HTMLElement {
  const { ref, client, heure, statut } = paiement;
  const bloc = el(
    "div",
    "tb-caisse-detail-synthese",
    el(
      "div",
      "tb-caisse-detail-synthese-haut",
      el("p", "tb-caisse-detail-montant", montant(paiement.montant)),
      badge(court, tonStatut(C, statut)),
    ),
    el("p", "tb-caisse-detail-client", client),
    el(
      "p",
      "tb-caisse-detail-quand",
      ...faits(joindre(ref, datePaiement(C, paiement, dateJournee(C)), heure)),
    ),
  );
  bloc.id = "caisse-detail-synthese";
  return bloc;
}

function cases(C: DonneesCaisse, paiement: Encaissement, libelle: string): Case[] {
  const { ref, heure, client, service, objet, origine, session, journee } = paiement;
  const caisse = sessionDe(C, session)?.caisse;
  return [
    ["Référence", ref, "repris"],
    ["Date", datePaiement(C, paiement, dateJournee(C)), "repris"],
    ["Heure", heure, "repris"],
    ["Client", client, "repris"],
    ["Service d’origine", service],
    ["Objet de la prestation", objet, "large"],
    ["Prestation (module métier)", origine, "large"],
    ["Montant", montant(paiement.montant), "repris"],
    ["Moyen de paiement", libMoyenOperation(C, paiement)],
    ["Référence de transaction", transaction(paiement), "large"],
    ["Statut", `${libelle} — aucune confirmation bancaire réelle`, "large"],
    [
      "Compté dans les encaissements reconnus",
      reconnu(C, paiement)
        ? `Oui, une seule fois (${montant(paiement.montant)})`
        : `Non — hors recettes (${libelle.toLowerCase()})`,
      "large",
    ],
    ["Session", joindre(session, caisse)],
    ["Journée", journee],
  ];
}

function parts(C: DonneesCaisse, liste: readonly PartPaiement[], attendu: number): HTMLElement {
  const total = somme(liste, (part) => part.montant);
  const table = repartition(
    "Répartition du paiement mixte (fictive)",
    ["Moyen", "Montant", "Référence"],
    [
      ...liste.map((part) => [
        libMoyen(C, part.mode),
        montant(part.montant),
        part.transaction ? `${part.transaction} (fictive)` : "Aucune",
      ]),
      [
        "Total des parts",
        montant(total),
        total === attendu ? "Égal au montant de l’opération" : "Différent du montant",
      ],
    ],
  );
  table.id = "caisse-detail-repartition";
  table.tBodies[0]?.lastElementChild?.classList.add("tb-caisse-repartition-total");
  return table;
}

/** Page of one payment: what it paid for, by which means, and whether it counts as takings. */
export function construireDetail(
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  ref: string | null,
): HTMLElement {
  const { UI, confirmer } = ctx;
  const C = jeuCaisse();
  const paiement = ref ? encaissement(C, ref) : null;
  if (!paiement) return racine(UI, page, introuvable(ref), retour());
  const statut = statutDe(C, paiement.statut);
  if (!statut) throw new Error(`statut inconnu : ${paiement.ref}`);
  const fiche = detail(cases(C, paiement, statut.libelle));
  fiche.id = "caisse-detail-fiche";
  const court = statut.court || statut.libelle;
  const panneau = UI.panneau({ titre: `Encaissement ${paiement.ref}`, icone: "billet", note: court }, [
    synthese(C, paiement, court),
    fiche,
    paiement.mode === "mixte" && paiement.parts ? parts(C, paiement.parts, paiement.montant) : null,
    UI.note(
      `La caisse consulte cette recette issue du module métier (${paiement.origine}) : elle n’en crée pas de seconde.`,
    ),
  ]);
  const imprimer = bouton("Imprimer le reçu", "bouton", () => confirmer(`Imprimer le reçu ${paiement.ref}`));
  return racine(UI, page, bandeau(MENTION_FICTIF), panneau, el("div", "pile-boutons", imprimer, retour()));
}
