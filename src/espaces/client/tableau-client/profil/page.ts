import { montant, somme } from "../../../../commun/argent.ts";
import { el, tableau } from "../../../../commun/elements.ts";
import type { Briques } from "../../../../commun/espaces/composants.ts";
import type { ContexteProfilClient } from "../../../../commun/espaces/contexte.ts";
import { cadreDefilant } from "../../../../commun/espaces/elements.ts";
import { fiche } from "../../../../commun/fiche.ts";
import { initiales } from "../../../../commun/noms.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import { compte, milliers, pluriel } from "../../../../commun/typographie.ts";
import { versNiveau } from "../elements.ts";
import { dateLongue } from "../formats.ts";
import type { HotelFrequente } from "../publie.ts";
import type { Profil } from "./profil.ts";

function tete(A: Briques, { changerProfil }: ContexteProfilClient, { nom, figures }: Profil): HTMLElement {
  const reserver = { texte: "Réserver", lien: "#/e/client/recherche" };
  const actions = A.barreActions(
    changerProfil ? [{ texte: "Changer de profil", action: changerProfil }, reserver] : [reserver],
  );
  actions.classList.add("a-profil-actions");
  const element = el(
    "section",
    "a-profil",
    A.avatar(initiales(nom), true),
    el("h2", "a-profil-nom", nom || "Mon profil"),
    el("p", "a-profil-role", `Client · Niveau ${figures.fidelite.palier.nom}`),
    el("span", "badge ok a-profil-badge", "Profil de démonstration"),
    actions,
  );
  element.id = "client-profil-tete";
  element.setAttribute("aria-label", "Mon profil");
  return element;
}

function activite(A: Briques, { figures, hotels }: Profil): HTMLElement {
  const titre = el("h2", "a-profil-section", "Mon activité");
  titre.id = "client-profil-activite-titre";
  const tuiles = A.tuiles([
    { libelle: "Réservations", valeur: figures.totalReservations, icone: "billet" },
    { libelle: "Points", valeur: milliers(figures.fidelite.solde), icone: "graphique" },
    { libelle: "Hôtels", valeur: hotels.length, icone: "lit" },
  ]);
  tuiles.id = "client-profil-tuiles";
  const element = el("section", "a-profil-activite", titre, tuiles);
  element.setAttribute("aria-labelledby", titre.id);
  return element;
}

function reglages(A: Briques, aide: ContexteProfilClient["aide"]): HTMLElement {
  const element = A.reglages("Réglages et informations", [
    { libelle: "Mes réservations", icone: "billet", lien: "#/e/client/reservations" },
    { libelle: "Aide", icone: "aide", action: aide },
    { libelle: "À propos de la démonstration", icone: "info", lien: "#/apropos" },
  ]);
  element.id = "client-profil-reglages";
  return element;
}

function donnees({ C, nom, telephone, email, figures }: Profil): HTMLElement {
  const { identifiant, inscription, statutCompte } = C.profil;
  const { derniereVisite } = figures;
  const element = fiche([
    ["Nom complet", nom || "Non renseigné"],
    ["Téléphone", telephone || "Non renseigné"],
    ["E-mail", email || "Non renseigné"],
    ["Identifiant client", identifiant],
    ["Inscription", dateLongue(inscription)],
    ["Statut du compte", statutCompte],
    ["Dernière visite", derniereVisite ? dateLongue(derniereVisite) : NON_DISPONIBLE],
  ]);
  element.id = "client-profil-donnees";
  return element;
}

function score(UI: ContexteProfilClient["UI"], { figures }: Profil): HTMLElement {
  const { fidelite, termineesTout } = figures;
  const points = el("span", null, milliers(fidelite.solde));
  points.id = "client-profil-points";
  const terminees = termineesTout.length;
  const element = el(
    "div",
    "tb-client-score",
    el("p", "tb-client-score-valeur", points, el("span", "tb-client-score-unite", " points")),
    el(
      "p",
      "tb-client-score-niveau",
      `Niveau ${fidelite.palier.nom} · ${compte(terminees, "séjour")} ${pluriel(terminees, "terminé")}`,
    ),
    versNiveau(UI, fidelite),
  );
  element.id = "client-profil-score";
  return element;
}

function tableHotels(hotels: readonly HotelFrequente[]): HTMLElement {
  const table = tableau(["Nom hôtel", "Commune", "Nb occupations", "M. total"]);
  table.className = "tb-caisse-dt tb-client-hotels";
  table.id = "client-profil-hotels";
  const corps = table.createTBody();
  for (const { nom, commune, occupations, montant: paye } of hotels) {
    corps
      .insertRow()
      .append(...[nom, commune, occupations, montant(paye)].map((texte) => el("td", null, texte)));
  }
  const titre = el("td", null, "Total");
  titre.colSpan = 2;
  const total = table.createTFoot().insertRow();
  total.className = "tb-client-hotels-total";
  total.append(
    titre,
    el(
      "td",
      null,
      somme(hotels, ({ occupations }) => occupations),
    ),
    el("td", null, montant(somme(hotels, (hotel) => hotel.montant))),
  );
  const cadre = cadreDefilant(table, "Hôtels fréquentés", "tb-caisse-dt-cadre tb-client-hotels-cadre");
  cadre.id = "client-profil-hotels-cadre";
  return cadre;
}

/** Profile page of the demonstration. It is read-only. */
export function page(ctx: ContexteProfilClient, profil: Profil): HTMLElement {
  const { UI, aide } = ctx;
  const A = window.QUORVEL_A;
  const { C, figures, hotels } = profil;
  const racine = el(
    "div",
    "tb tb-client-profil",
    ...(A ? [tete(A, ctx, profil), activite(A, profil), reglages(A, aide)] : []),
    UI.panneau({ titre: "Mes données personnelles", icone: "client", note: C.profil.identifiant }, [
      donnees(profil),
    ]),
    UI.panneau({ titre: "Mon score", icone: "graphique", note: `Niveau ${figures.fidelite.palier.nom}` }, [
      score(UI, profil),
    ]),
    UI.panneau({ titre: "Hôtels fréquentés", icone: "lit", note: compte(hotels.length, "hôtel") }, [
      tableHotels(hotels),
      UI.note("Occupations : séjours terminés. Montants payés, en FCFA. Données fictives de démonstration."),
    ]),
  );
  racine.id = "client-profil-vue";
  return racine;
}
