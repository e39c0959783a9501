import { montant } from "../../../../../commun/argent.ts";
import { el, faits, lien } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge, etatVide } from "../../../../../commun/espaces/elements.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import * as traces from "../../../../../commun/traces.ts";
import { joindre, milliers } from "../../../../../commun/typographie.ts";
import type {
  ClotureCaisse,
  ComptageCaisse,
  DonneesCaisse,
  Encaissement,
  SessionCaisse,
} from "../../../demo-caisse/publie.ts";
import { nomValidateur } from "../../modele/cloture.ts";
import { dateJournee, dateLisible } from "../../modele/dates.ts";
import { ecartEnFcfa, libelleEcart } from "../../modele/montants.ts";
import { agreger } from "../../modele/paiements.ts";
import { clotureDe, cloturesDe, comptagesDe, libMoyen, sessionDe, statutDe } from "../../modele/registre.ts";
import { tonCloture, tonSession } from "../../modele/tons.ts";
import { adressePage, type PageCaisse } from "../../modele/vocabulaire.ts";
import { bandeau, enFcfaOuRien, ficheConsultation, lienSecondaire, racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";

export const BANDEAU = "Historique de démonstration : données fictives et locales, aucune opération réelle.";

function listeLiens(id: string, liens: readonly HTMLElement[]): HTMLElement {
  const liste = el("ul", "tb-caisse-hist-liens", ...liens.map((un) => el("li", null, un)));
  liste.id = id;
  return liste;
}

function fermeture({ fermeture: heure, etat }: SessionCaisse): string {
  if (heure) return `Validée à ${heure}`;
  return etat === "En attente de validation" ? "Soumise, non validée" : "Non clôturée";
}

function ficheSession(C: DonneesCaisse, session: SessionCaisse, siens: readonly Encaissement[]): HTMLElement {
  const { id, caisse, journee, caissier, etat, ouverture, fondInitial } = session;
  const { total, nbReconnus } = agreger(C, siens);
  const reconnus = C.statuts?.length ? `${montant(total)} reconnus (${nbReconnus})` : NON_DISPONIBLE;
  return ficheConsultation(
    [
      ["Session", id],
      ["Caisse", caisse],
      ["Journée", joindre(journee, dateJournee(C))],
      ["Caissier de la session", caissier],
      ["État", badge(etat, tonSession(etat))],
      ["Ouverture", ouverture || "Non ouverte"],
      ["Fonds initial (fictif)", enFcfaOuRien(fondInitial)],
      ["Clôture", fermeture(session)],
      ["Encaissements", `${siens.length} rattachés · ${reconnus}`],
    ],
    "caisse-hist-session-fiche",
  );
}

function ficheComptage(comptage: ComptageCaisse): HTMLElement {
  const { ref, date, heure, par, totalCompte, ecart, statut, justification } = comptage;
  const jour = dateLisible(date);
  const carte = el(
    "div",
    "tb-caisse-rap-fiche",
    ficheConsultation([
      ["Référence", ref || "Sans référence"],
      ["Date et heure", joindre((jour ? `${jour} à ` : "") + heure, par)],
      ["Compté", montant(totalCompte)],
      ["Écart", ecartEnFcfa(ecart)],
      ["Statut", statut + (justification ? ` — justification : ${justification}` : "")],
    ]),
  );
  carte.dataset.comptage = ref;
  return carte;
}

const lienPaiement = (C: DonneesCaisse, { ref, heure, montant: recu, statut }: Encaissement): HTMLElement =>
  lien(
    adressePage("detail", ref),
    null,
    el("span", null, ...faits(joindre(ref, heure, montant(recu), statutDe(C, statut)?.court ?? statut))),
  );

const lienCloture = ({ ref, session, soumission, statut }: ClotureCaisse): HTMLElement =>
  lien(
    adressePage("historique", ref || session),
    null,
    el("span", null, `${ref || "Sans référence"} · soumise à ${soumission.heure}`),
    badge(statut, tonCloture(statut)),
  );

function panneauxSession(UI: Composants, C: DonneesCaisse, session: SessionCaisse): HTMLElement[] {
  const siens = C.encaissements.filter((paiement) => paiement.session === session.id);
  const comptages = comptagesDe(C).filter((comptage) => comptage.session === session.id);
  const clotures = cloturesDe(session);
  const panneau = (titre: string, icone: NomIcone, nombre: number, contenu: HTMLElement[], aucun: string) =>
    UI.panneau({ titre, icone, note: String(nombre) }, nombre > 0 ? contenu : [UI.note(aucun)]);
  return [
    UI.panneau({ titre: `Session ${session.id}`, icone: "cadenas", note: session.etat }, [
      ficheSession(C, session, siens),
    ]),
    panneau(
      "Encaissements de la session",
      "billet",
      siens.length,
      [
        listeLiens(
          "caisse-hist-session-encaissements",
          siens.map((un) => lienPaiement(C, un)),
        ),
      ],
      "Aucun encaissement rattaché à cette session.",
    ),
    panneau(
      "Comptages",
      "indicateurs",
      comptages.length,
      comptages.map(ficheComptage),
      "Aucun comptage pour cette session.",
    ),
    panneau(
      "Clôtures",
      "cadenas",
      clotures.length,
      [listeLiens("caisse-hist-session-clotures", clotures.map(lienCloture))],
      "Aucune clôture soumise pour cette session.",
    ),
  ];
}

function decisionDite({ decision }: ClotureCaisse): string {
  if (!decision) return "Aucune décision : en attente de validation";
  const { type, date, heure, par } = decision;
  return `${type} le ${dateLisible(date)} à ${heure} · par ${nomValidateur(par)}`;
}

function panneauCloture(UI: Composants, C: DonneesCaisse, cloture: ClotureCaisse): HTMLElement {
  const { ref, session, statut, soumission, decision, comptage, recap } = cloture;
  const { attente, lignes } = recap;
  const lienSession = el(
    "span",
    null,
    lien(adressePage("historique", session), "lien", session),
    ...[sessionDe(C, session)].map((une) => (une ? ` · ${une.caisse}` : null)),
  );
  const libelle = statut === "En attente de validation" ? `${statut} — non validée` : statut;
  return UI.panneau({ titre: `Clôture ${ref}`, icone: "cadenas", note: statut }, [
    ficheConsultation(
      [
        ["Référence", ref],
        ["Session", lienSession],
        ["Statut", badge(libelle, tonCloture(statut))],
        ["Soumission", `${dateLisible(soumission.date)} à ${soumission.heure} · par ${soumission.par}`],
        ["Décision", decisionDite(cloture)],
        ["Motif du rejet", decision?.type === "Rejetée" ? decision.motif : "Sans objet"],
        ["Comptage", comptage || "Sans référence"],
        ["Fonds initial (fictif)", enFcfaOuRien(recap.fondInitial)],
        ["Encaissements reconnus", `${enFcfaOuRien(recap.encaisse)} (${recap.nbReconnus})`],
        ["Solde théorique", enFcfaOuRien(recap.soldeTheorique)],
        [
          "Montants comptés",
          joindre(
            ...lignes.map(
              (ligne) =>
                `${libMoyen(C, ligne.mode)} ${montant(ligne.compte)} (théorique ${milliers(ligne.theorique)})`,
            ),
          ),
        ],
        ["Écart", libelleEcart(recap.ecart)],
        ["Justification de l’écart", recap.ecart === 0 ? "Sans objet (aucun écart)" : recap.justification],
        [
          "Opérations en attente",
          attente.nb > 0
            ? `${attente.nb} (${montant(attente.montant)}) : ${attente.refs.join(", ")} — non confirmées par la clôture`
            : "Aucune",
        ],
      ],
      "caisse-hist-cloture-fiche",
    ),
  ]);
}

/** Page of a session or of a closing. `parametre` is its reference. */
export function construireHistoriqueDetail(
  { UI }: ContexteGestionCaisse,
  page: PageCaisse,
  parametre: string,
): HTMLElement {
  const C = jeuCaisse();
  const retour = lienSecondaire("Retour à l’historique", adressePage("historique"));
  const session = sessionDe(C, parametre);
  const cloture = session ? null : clotureDe(C, parametre);
  if (!session && !cloture) {
    const vide = etatVide(
      "Élément introuvable",
      `« ${parametre} » ne correspond à aucune session ni aucune clôture de démonstration.`,
      traces.loupe,
    );
    vide.id = "caisse-hist-detail-vide";
    return racine(UI, page, vide, retour);
  }
  const panneaux = session ? panneauxSession(UI, C, session) : [];
  if (cloture) panneaux.push(panneauCloture(UI, C, cloture));
  return racine(UI, page, bandeau(BANDEAU), ...panneaux, retour);
}
