import { bouton, el, lien } from "../../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../../commun/espaces/contexte.ts";
import type {} from "../../../../espaces/gouvernante/publie.ts";
import type {} from "../../../../espaces/menage/tableau-menage/publie.ts";
import { roleActeur } from "../../cadre/acces.ts";
import { base, fenetre, motifConsultation } from "../contextes.ts";
import { dessinerTableau } from "../declaratif.ts";
import type { EcranDedie, EcransEspace } from "./ecran.ts";

/** Functions that draw the head housekeeper's pages; undefined while her data are missing. */
const tableau = () => (window.QUORVEL_GOUVERNANTE ? window.QUORVEL_TABLEAU_GOUVERNANTE : undefined);

/** Panel that leads to the list of maids and to the zones they clean. */
function equipe(): HTMLElement | null {
  const { QUORVEL_GOUVERNANTE: G, QUORVEL_TABLEAU_GOUVERNANTE: gouvernante } = window;
  const filles = gouvernante?.fillesDeChambre;
  if (!G || !filles) return null;
  const nombre = G.fillesDeChambre.length;
  const ouvrir = bouton(`Filles de chambre (${nombre})`, "bouton", () =>
    fenetre("Filles de chambre", filles(G, fenetre)),
  );
  ouvrir.id = "gouvernante-filles-bouton";
  ouvrir.setAttribute("aria-haspopup", "dialog");
  const zones = lien("#/e/gouvernante/zones", "bouton secondaire", "Zones d’entretien");
  zones.id = "gouvernante-zones-lien";
  return base().UI.panneau(
    { titre: "Équipe d’entretien", icone: "client", note: `${nombre} filles de chambre` },
    [el("div", "pile-boutons", ouvrir, zones)],
  );
}

function accueil(): HTMLElement | undefined {
  const config = window.QUORVEL_TABLEAUX?.["gouvernante/rapport"];
  if (!config) return undefined;
  const contenu = dessinerTableau(config);
  const panneau = equipe();
  if (panneau) contenu.append(panneau);
  return contenu;
}

type Constructeur = `construire${"Zones" | "Attribution" | "Programme" | "Controle"}`;

const contexte = (): ContexteGouvernante => ({
  ...base(),
  acteur: roleActeur(),
  consultation: motifConsultation(),
  fenetre,
});

const page = (module: string, constructeur: Constructeur): EcranDedie<unknown> => ({
  panne: `Page de la gouvernante non affichée (gouvernante/${module})`,
  dessiner: () => tableau()?.[constructeur](contexte()),
});

export const gouvernante: EcransEspace<"gouvernante"> = {
  accueil: {
    panne: "Tableau de bord non affiché (accueil de l’espace gouvernante)",
    dessiner: accueil,
  },
  modules: {
    zones: page("zones", "construireZones"),
    attribution: page("attribution", "construireAttribution"),
    programme: page("programme", "construireProgramme"),
    inspection: page("inspection", "construireControle"),
  },
};
