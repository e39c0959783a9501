import { el, faits } from "../../../../../commun/elements.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import type { PageCaisse } from "../../../../../commun/espaces/ecrans.ts";
import { badge, etatVide } from "../../../../../commun/espaces/elements.ts";
import { compte, joindre } from "../../../../../commun/typographie.ts";
import type { DonneesCaisse, Encaissement } from "../../../demo-caisse/publie.ts";
import { dateCourte, dateJournee } from "../../modele/dates.ts";
import { filtrer, TRIS, totaux } from "../../modele/filtres.ts";
import { enFcfa, fcfa } from "../../modele/montants.ts";
import { libMoyenOperation, statutDe } from "../../modele/registre.ts";
import { tonStatut } from "../../modele/tons.ts";
import { adressePage, MENTION_FICTIF } from "../../modele/vocabulaire.ts";
import { annonce, bandeau, racine } from "../kit/elements.ts";
import { barreFiltres, filtresEnFenetre } from "../kit/filtres.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { repliable } from "../kit/repliable.ts";
import { garnir, type LigneTableDonnees, tableDonnees } from "../kit/tables.ts";
import { choixMoyens, choixServices, choixStatuts } from "./choix.ts";

const COLONNES = {
  colonnes: [
    "Date",
    "Référence",
    "Heure",
    "Client",
    "Objet",
    "Service",
    "Moyen de paiement",
    "Montant",
    "Statut",
  ],
  essentiel: 7,
  larges: [4],
  montant: 7,
};

function ligne(C: DonneesCaisse, paiement: Encaissement): LigneTableDonnees {
  const { ref, heure, client, objet, service, montant, statut } = paiement;
  const { libelle = statut, court = libelle } = statutDe(C, statut) ?? {};
  return {
    attrs: { "data-ref": ref },
    lien: adressePage("detail", ref),
    nom: `${ref}, ${client}, ${fcfa(montant)} FCFA, statut de démonstration ${libelle}. Voir le détail`,
    cellules: [
      dateCourte(C.journee.date),
      ref,
      heure,
      client,
      objet,
      service,
      libMoyenOperation(C, paiement),
      enFcfa(montant),
      badge(court, tonStatut(C, statut)),
    ],
  };
}

function resumeListe(C: DonneesCaisse, liste: readonly Encaissement[], toutes: boolean): string {
  const t = totaux(liste);
  return joindre(
    toutes ? "Toutes les journées" : `Journée du ${dateJournee(C)}`,
    compte(t.nb, "encaissement"),
    `confirmés (démo) : ${enFcfa(t.valide)} (${t.nbValides})`,
    `en attente : ${enFcfa(t.attente)} (${t.nbAttente})`,
    `échoués : ${enFcfa(t.echoue)} (${t.nbEchoue})`,
    `annulés : ${enFcfa(t.annule)} (${t.nbAnnule})`,
  );
}

/** What each means and each status looks like in the list. */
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

/** The clients' payments of the day. */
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
    () => montrer(),
  );
  const { valeur, texte, actif, dit } = filtres;
  const { zone, maj } = filtresEnFenetre(
    ctx,
    filtres.barre,
    "caisse-enc",
    "Filtrer les paiements clients",
    () => ({
      n: filtres.nombre(),
      texte: joindre(
        dit("recherche"),
        actif("journee") ? "Toutes les journées" : "Journée en cours",
        dit("service", "Service : "),
        dit("statut", "Statut : "),
        dit("mode", "Moyen : "),
        `Tri : ${texte("tri").toLowerCase()}`,
      ),
    }),
    filtres.vider,
  );
  const resume = annonce("tb-caisse-resume", "caisse-enc-resume");
  const vide = () =>
    etatVide("Aucun encaissement", "Aucun encaissement ne correspond à ces critères.", "billet");

  /** Says what the filters keep, and gives its rows. */
  const filtrees = (): LigneTableDonnees[] => {
    maj();
    const liste = filtrer(C, {
      texte: valeur("recherche"),
      journee: valeur("journee"),
      service: valeur("service"),
      statut: valeur("statut"),
      mode: valeur("mode"),
      tri: valeur("tri"),
    });
    resume.replaceChildren(...faits(resumeListe(C, liste, actif("journee"))));
    return liste.map((paiement) => ligne(C, paiement));
  };
  const table = tableDonnees({
    ...COLONNES,
    id: "caisse-enc-liste",
    idCadre: "caisse-enc-cadre",
    libelle: "Paiements clients",
    lignes: filtrees(),
    vide: vide(),
  });
  const montrer = () => {
    const lignes = table.querySelector("table");
    if (lignes) garnir(lignes, { ...COLONNES, lignes: filtrees(), vide: vide() });
  };
  return racine(ctx.UI, page, bandeau(MENTION_FICTIF), zone, legende(ctx, C), resume, table);
}
