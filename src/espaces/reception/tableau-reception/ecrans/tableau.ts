import { dateJour } from "../../../../commun/dates.ts";
import { el } from "../../../../commun/elements.ts";
import type { Catalogue } from "../../../../commun/espaces/catalogue.ts";
import type { CleModule } from "../../../../commun/espaces/cles.ts";
import type { AccesRapide } from "../../../../commun/espaces/composants.ts";
import type { ContexteReception } from "../../../../commun/espaces/contexte.ts";
import { trouverModule } from "../../../../commun/espaces/modules.ts";
import type { NomIcone } from "../../../../commun/icones-metier.ts";
import { compteLie, joindre } from "../../../../commun/typographie.ts";
import { calculer, type SyntheseReception } from "../modele/figures.ts";
import { pourcent } from "./mots.ts";
import { panneauOccupation } from "./occupation.ts";
import { blocDef, type IdBloc } from "./suivi/blocs.ts";
import { attention, chambres, disponibilite, hebergement, occupation } from "./suivi/chambres.ts";
import { historique, mouvements, prioritaires } from "./suivi/mouvements.ts";
import { activite, passation, prochaines, repartition, reservations } from "./suivi/reservations.ts";

type Dessin = (S: SyntheseReception, contexte: ContexteReception) => HTMLElement;

const DESSINS: Readonly<Record<IdBloc, Dessin>> = {
  attention,
  hebergement,
  chambres,
  disponibilite,
  mouvements,
  prioritaires,
  historique,
  occupation,
  reservations,
  repartition,
  prochaines,
  passation,
  activite,
};

const ACCES: readonly (readonly [cle: CleModule, icone: NomIcone])[] = [
  ["reception/nouvelle", "formulaire"],
  ["reception/reservations", "arrivee"],
  ["reception/occupations", "depart"],
  ["reception/clients", "client"],
  ["caisse/encaissement", "caisse"],
];

function acces(D: Catalogue, cle: CleModule, icone: NomIcone): AccesRapide {
  const module = trouverModule(D, cle);
  if (!module) throw new Error(`Module introuvable : ${cle}`);
  const principal = cle === "reception/nouvelle";
  return module.type === "absent"
    ? { libelle: module.nom, icone, indisponible: true }
    : { libelle: module.nom, icone, lien: `#/e/${cle}`, principal };
}

/**
 * Shortcuts of the home page. The last one opens the search by QR code; on a read-only page, it is marked as
 * unavailable.
 */
function accesRapides({ D, UI, scannerQr }: ContexteReception): HTMLElement {
  const tuiles = ACCES.map(([cle, icone]) => acces(D, cle, icone));
  const scanner = acces(D, "reception/qr", "loupe");
  if (!scannerQr) return UI.accesRapides([...tuiles, scanner]);
  const { libelle, icone } = scanner;
  const grille = UI.accesRapides([...tuiles, { libelle, icone, lien: "#/e/reception/reservations" }]);
  const lien = grille.lastElementChild;
  lien?.setAttribute("aria-haspopup", "dialog");
  lien?.addEventListener("click", (evenement) => {
    evenement.preventDefault();
    scannerQr();
  });
  return grille;
}

function accueil(S: SyntheseReception, contexte: ContexteReception): HTMLElement {
  const { UI } = contexte;
  const { total, parEtat } = S;
  const traites = S.departsJour.length - S.departsATraiter.length;
  const tableau = UI.tableau("tb-reception");
  tableau.id = "tableau-reception";
  tableau.append(
    UI.heros({
      surtitre: `Réceptionniste · ${dateJour(0)}`,
      titre: "Tableau de bord Réception",
      niveau: "h2",
      texte: "Démonstration — données fictives.",
      badges: [{ texte: "Démonstration", accent: true }, { texte: compteLie(total, "chambre") }],
    }),
    UI.sectionTitre("Aujourd’hui", "graphique"),
    UI.kpis([
      {
        libelle: "Arrivées du jour",
        valeur: S.arriveesJour,
        icone: "arrivee",
        etat: "succes",
        sous: joindre(
          compteLie(S.arriveesEnregistrees.length, "enregistrée"),
          compteLie(S.arriveesAttendues.length, "attendue"),
        ),
      },
      {
        libelle: "Départs du jour",
        valeur: S.departsJour.length,
        icone: "depart",
        etat: "avert",
        sous: joindre(compteLie(traites, "enregistré"), `${S.departsATraiter.length} à traiter`),
      },
      {
        libelle: "Taux d’occupation",
        valeur: pourcent(S.taux),
        icone: "lit",
        etat: "info",
        sous: `${parEtat.occupee} chambres occupées sur ${total}`,
      },
      {
        libelle: "Disponibles",
        valeur: parEtat.disponible,
        icone: "lit",
        etat: "accent",
        sous: `${parEtat.entretien} en entretien`,
      },
    ]),
    panneauOccupation(UI, window.QUORVEL_RECEPTION, "reception-occupation-graphique"),
    UI.sectionTitre("Accès rapides", "chevron"),
    accesRapides(contexte),
    UI.note(
      "Suivi détaillé (points d’attention, chambres, arrivées et départs, réservations, passation, activité) : menu, section « Suivi de la réception ».",
    ),
    UI.note("Valeurs fictives de démonstration."),
  );
  return tableau;
}

/** The receptionist's home page, or the follow-up page that `contexte.bloc` names. */
export function construire(contexte: ContexteReception): HTMLElement {
  const S = calculer(window.QUORVEL_RECEPTION);
  if (!contexte.bloc) return accueil(S, contexte);
  const bloc = blocDef(contexte.bloc);
  if (!bloc) throw new Error(`Bloc du suivi inconnu : ${contexte.bloc}`);
  const page = el(
    "div",
    "tb tb-rc-page",
    DESSINS[bloc.id](S, contexte),
    contexte.UI.note("Valeurs fictives de démonstration."),
  );
  page.id = `reception-bloc-${bloc.id}`;
  return page;
}
