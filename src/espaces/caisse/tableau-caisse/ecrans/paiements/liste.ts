import { montant } from "../../../../../commun/argent.ts";
import { el, faits } from "../../../../../commun/elements.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { badge, etatVide } from "../../../../../commun/espaces/elements.ts";
import { tableAGarnir } from "../../../../../commun/espaces/table-donnees.ts";
import * as traces from "../../../../../commun/traces.ts";
import { compte, joindre, milliers } from "../../../../../commun/typographie.ts";
import type { CodeStatut, DonneesCaisse, Encaissement } from "../../../demo-caisse/publie.ts";
import { dateCourte, dateJournee, datePaiement } from "../../modele/dates.ts";
import { filtrer, TRIS, totaux } from "../../modele/filtres.ts";
import { libMoyenOperation, statutDe } from "../../modele/registre.ts";
import { tonStatut } from "../../modele/tons.ts";
import { adressePage, MENTION_FICTIF, type PageCaisse } from "../../modele/vocabulaire.ts";
import { annonce, bandeau, racine } from "../kit/elements.ts";
import { barreFiltres, filtresEnFenetre } from "../kit/filtres.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { repliable } from "../kit/repliable.ts";
import { choixMoyens, choixServices, choixStatuts, moyenChoisi, statutChoisi } from "./choix.ts";

function ouvrir(C: DonneesCaisse, { ref, client, montant, statut }: Encaissement) {
  const dit = statutDe(C, statut)?.libelle ?? statut;
  return {
    lien: adressePage("detail", ref),
    libelle: `${ref}, ${client}, ${milliers(montant)} FCFA, statut de démonstration ${dit}. Voir le détail`,
  };
}

function badgeStatut(C: DonneesCaisse, statut: CodeStatut): HTMLElement {
  const { libelle = statut, court = libelle } = statutDe(C, statut) ?? {};
  return badge(court, tonStatut(C, statut));
}

function resumeListe(C: DonneesCaisse, liste: readonly Encaissement[], toutes: boolean): string {
  const t = totaux(liste);
  return joindre(
    toutes ? "Toutes les journées" : `Journée du ${dateJournee(C)}`,
    compte(t.nb, "encaissement"),
    `confirmés (démo) : ${montant(t.valide)} (${t.nbValides})`,
    `en attente : ${montant(t.attente)} (${t.nbAttente})`,
    `échoués : ${montant(t.echoue)} (${t.nbEchoue})`,
    `annulés : ${montant(t.annule)} (${t.nbAnnule})`,
  );
}

/** Panel that lists the means of payment, and the statuses that at least one payment has. */
function legende(ctx: ContexteGestionCaisse, { moyens, statuts, encaissements }: DonneesCaisse): HTMLElement {
  if (!moyens?.length || !statuts?.length) throw new Error("catalogues des moyens et des statuts absents");
  const titre = (texte: string) => el("h4", "tb-caisse-legende-titre", texte);
  const portes = statuts.filter(({ id }) => encaissements.some(({ statut }) => statut === id));
  const pastilles = moyens.map(({ id, libelle }) => {
    const moyen = el("li", "tb-caisse-moyen", libelle);
    moyen.dataset.moyen = id;
    return moyen;
  });
  const panneau = ctx.UI.panneau({ titre: "Moyens de paiement et statuts", icone: "billet" }, [
    titre("Moyens de paiement pris en charge"),
    el("ul", "tb-caisse-moyens", ...pastilles),
    titre("Statuts de démonstration"),
    el("ul", "tb-caisse-moyens", ...portes.map(({ libelle, ton }) => el("li", null, badge(libelle, ton)))),
    ctx.UI.note("Un statut « Confirmé (démonstration) » n’est jamais une confirmation bancaire réelle."),
  ]);
  panneau.classList.add("tb-caisse-legende");
  return repliable(ctx, panneau, { type: "info" });
}

/** Page that lists the clients' payments. */
export function construireEncaissements(ctx: ContexteGestionCaisse, page: PageCaisse): HTMLElement {
  const C = jeuCaisse();
  const filtres = barreFiltres(
    "caisse-encaissements-filtres",
    "caisse-enc",
    {
      recherche: { libelle: "Rechercher", indication: "Référence, client, objet…" },
      journee: {
        libelle: "Période",
        options: [
          [C.journee.id, "Journée en cours"],
          ["toutes", "Toutes"],
        ],
      },
      service: { libelle: "Service", options: choixServices(C) },
      statut: { libelle: "Statut", options: choixStatuts(C) },
      mode: { libelle: "Moyen de paiement", options: choixMoyens(C) },
      tri: { libelle: "Trier par", options: TRIS },
    },
    () => garnir(retenus()),
  );
  const { valeur, texte, actif, decrire } = filtres;
  const { zone, maj } = filtresEnFenetre(ctx, filtres, {
    id: "caisse-enc",
    titre: "Filtrer les paiements clients",
    resume: () =>
      joindre(
        decrire("recherche"),
        actif("journee") ? "Toutes les journées" : "Journée en cours",
        decrire("service", "Service : "),
        decrire("statut", "Statut : "),
        decrire("mode", "Moyen : "),
        `Tri : ${texte("tri").toLowerCase()}`,
      ),
  });
  const resume = annonce("tb-caisse-resume", "caisse-enc-resume");
  /** Returns the payments that the filters keep, and updates the summary shown above the list. */
  const retenus = (): Encaissement[] => {
    maj();
    const liste = filtrer(C, {
      texte: valeur("recherche"),
      journee: valeur("journee"),
      service: valeur("service"),
      statut: statutChoisi(C, valeur("statut")),
      mode: moyenChoisi(C, valeur("mode")),
      tri: valeur("tri"),
    });
    resume.replaceChildren(...faits(resumeListe(C, liste, actif("journee"))));
    return liste;
  };
  const { racine: table, garnir } = tableAGarnir({
    id: "caisse-enc-liste",
    idCadre: "caisse-enc-cadre",
    libelle: "Paiements clients",
    lignes: retenus(),
    colonnes: {
      Date: (paiement) => datePaiement(C, paiement, dateCourte(C.journee.date)),
      Référence: ({ ref }) => ref,
      Heure: ({ heure }) => heure,
      Client: ({ client }) => client,
      Objet: ({ objet }) => objet,
      Service: ({ service }) => service,
      "Moyen de paiement": (paiement) => libMoyenOperation(C, paiement),
      Montant: (paiement) => montant(paiement.montant),
      Statut: ({ statut }) => badgeStatut(C, statut),
    },
    essentiel: "Montant",
    enTexte: true,
    larges: ["Objet"],
    montant: "Montant",
    attrs: ({ ref }) => ({ "data-ref": ref }),
    ouvrir: (paiement) => ouvrir(C, paiement),
    vide: etatVide("Aucun encaissement", "Aucun encaissement ne correspond à ces critères.", traces.billet),
  });
  return racine(ctx.UI, page, bandeau(MENTION_FICTIF), zone, legende(ctx, C), resume, table);
}
