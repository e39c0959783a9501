import { dateEntiere } from "../../../../../commun/dates.ts";
import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteFichesClients } from "../../../../../commun/espaces/contexte.ts";
import { noteEcran } from "../../../../../commun/espaces/elements.ts";
import { reserver } from "../../../../../commun/espaces/reserve.ts";
import { tableAGarnir } from "../../../../../commun/espaces/table-donnees.ts";
import { compte } from "../../../../../commun/typographie.ts";
import { planHotel } from "../../modele/plan.ts";
import { type EntreeRegistre, estPartielle, nomComplet, registreClients } from "../../modele/registre.ts";
import { verifierClients } from "../../modele/verifier.ts";
import { SEXES } from "../../modele/vocabulaire.ts";
import { ouvrirClient } from "./fiche.ts";
import { formulaireClient } from "./formulaire.ts";

interface OptionsRegistre {
  /** Start of the identifiers of the table's elements. */
  id: string;
  /** Called when a client is tapped, or has just been added. Absent: a tap opens the client's record. */
  choisir?: (entree: EntreeRegistre, ligne: HTMLTableRowElement) => void;
}

interface TableauClients {
  racine: HTMLElement;
  /** Draws the rows again. `nouveau` is the reference of a new client to highlight. */
  remplir: (nouveau?: string) => void;
}

const naissance = (entree: EntreeRegistre) => (estPartielle(entree) ? "—" : dateEntiere(entree.naissance));
const sexe = (entree: EntreeRegistre) => (estPartielle(entree) ? "—" : SEXES[entree.sexe]);

/** Table of all the hotel's clients, to open a record or to choose a client. */
export function tableauClients(
  contexte: ContexteFichesClients,
  { id, choisir }: OptionsRegistre,
): TableauClients {
  const plan = planHotel();
  verifierClients(plan);
  const entrees = registreClients(plan);
  const { racine: grille, garnir } = tableAGarnir({
    id: `${id}-tableau`,
    idCadre: `${id}-cadre`,
    libelle: choisir ? "Choix du client" : "Fiches clients",
    lignes: entrees,
    colonnes: {
      "Nom et Prénoms": nomComplet,
      "Type de pièce": ({ piece }) => piece.type,
      DDN: naissance,
      Sexe: sexe,
    },
    larges: ["Type de pièce"],
    attrs: (entree) => ({
      "data-ref": entree.ref,
      ...(estPartielle(entree) && { "data-partielle": "" }),
      ...(choisir && { "aria-haspopup": "false", "aria-selected": "false" }),
    }),
    ouvrir: (entree) => ({
      libelle: [nomComplet(entree), entree.piece.type, naissance(entree), sexe(entree)].join(", "),
      action: (ligne) => (choisir ? choisir(entree, ligne) : ouvrirClient(contexte, entree)),
    }),
    rechercheSeule: true,
  });
  const corps = grille.querySelector("tbody");
  const recherche = grille.querySelector<HTMLInputElement>("[type='search']");
  if (recherche) {
    recherche.placeholder = "Nom, prénoms, type de pièce…";
    // Enter in the search must not send the form around the table.
    recherche.addEventListener("keydown", (evenement) => {
      if (evenement.key === "Enter") evenement.preventDefault();
    });
  }

  const nombre = el("p", "compteur", compte(entrees.length, "client"));
  nombre.id = `${id}-nombre`;
  nombre.ariaLive = "polite";

  const trouver = (ref: string) => Array.from(corps?.rows ?? []).find((ligne) => ligne.dataset.ref === ref);

  const remplir = (nouveau?: string) => {
    const tous = registreClients(plan);
    garnir(tous);
    nombre.textContent = compte(tous.length, "client");
    const ligne = nouveau ? trouver(nouveau) : null;
    ligne?.classList.add("rc-nouvelle");
    ligne?.scrollIntoView({ block: "nearest" });
  };

  const ajouter = bouton("+ Ajouter un client", "bouton secondaire court", () =>
    formulaireClient(contexte, (client) => {
      remplir(client.ref);
      const ligne = trouver(client.ref);
      if (ligne) choisir?.(client, ligne);
    }),
  );
  ajouter.id = `${id}-ajouter`;
  ajouter.ariaHasPopup = "dialog";
  if (contexte.consultation) reserver(ajouter, contexte.consultation);

  const racine = el(
    "div",
    "rc-clients",
    el("div", "rc-clients-outils", nombre, ajouter),
    grille,
    noteEcran(
      choisir
        ? "Touchez un client pour le choisir. Absent du tableau ? « Ajouter un client », il sera choisi d’office. Identités fictives de démonstration."
        : "Touchez un client : fiche complète, puis recto et verso de sa pièce. Les titulaires de réservation sans fiche apparaissent avec une identité partielle. Identités et pièces fictives (spécimens de démonstration).",
    ),
  );
  return { racine, remplir };
}

export function construireClients(contexte: ContexteFichesClients): HTMLElement {
  const { racine } = tableauClients(contexte, { id: "reception-clients" });
  racine.id = "reception-clients";
  return racine;
}
