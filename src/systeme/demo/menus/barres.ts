import { el, lien } from "../../../commun/elements.ts";
import { embleme } from "../../../commun/embleme.ts";
import type { Espace } from "../../../commun/espaces/catalogue.ts";
import type { IdEspace, IdModule } from "../../../commun/espaces/cles.ts";
import { valeurChamp } from "../../../commun/espaces/modules.ts";
import { icone, type NomIcone } from "../../../commun/icones-metier.ts";
import { initiales as initialesNom } from "../../../commun/noms.ts";
import { nomProfil } from "../cadre/acces.ts";
import { adresseEspace, adresseModule, lireRoute } from "../cadre/adresses.ts";
import { trouverEspace } from "../espaces.ts";
import { APP_CLIENT, catalogue, etat } from "../etat.ts";
import { PAGE } from "../page.ts";

/**
 * A tab: the module it opens ("" for the workspace's home page), its short label, its icon, and its label for screen
 * readers.
 */
type Onglet<E extends IdEspace> = readonly [
  module: IdModule<E> | "",
  libelle: string,
  icone: NomIcone,
  lu?: string,
];

/** Tabs of each workspace: the pages that its users open most. */
const ONGLETS: { readonly [E in IdEspace]: readonly Onglet<E>[] } = {
  client: [
    ["", "Accueil", "accueil"],
    ["recherche", "Réserver", "loupe"],
    ["reservations", "Séjours", "calendrier"],
    ["profil", "Profil", "client"],
  ],
  reception: [
    ["", "Accueil", "accueil"],
    ["reservations", "Séjours", "calendrier"],
    ["occupations", "Chambres", "lit"],
    ["clients", "Clients", "client"],
  ],
  caisse: [
    ["", "Accueil", "accueil"],
    ["session", "Session", "caisse"],
    ["creances", "Créances", "billet"],
    ["recus", "Reçus", "liste"],
  ],
  gerant: [
    ["", "Accueil", "accueil"],
    ["indicateurs", "Stats", "indicateurs"],
    ["finances", "Finances", "graphique"],
    ["tarifs", "Tarifs", "billet"],
  ],
  menage: [
    ["", "Accueil", "accueil"],
    ["chambres", "Chambres", "lit"],
    ["compte-rendu", "Rapports", "formulaire"],
    ["consommables", "Consom.", "stock", "Consommables"],
  ],
  gouvernante: [
    ["", "Accueil", "accueil"],
    ["programme", "Programme", "calendrier"],
    ["inspection", "Contrôle", "oeil"],
    ["zones", "Zones", "gouvernante"],
  ],
  cuisine: [
    ["", "Cuisine", "cuisine"],
    ["commandes", "Cmdes", "liste", "Cmdes : commandes"],
    ["recettes", "Recettes", "formulaire"],
    ["ruptures", "Ruptures", "alerte"],
  ],
  stock: [
    ["", "Accueil", "accueil"],
    ["articles", "Articles", "stock"],
    ["transferts", "Transferts", "depart"],
    ["entree", "Entrée", "arrivee"],
  ],
  technicien: [
    ["", "Accueil", "accueil"],
    ["interventions", "Dépann.", "technicien", "Dépannages"],
    ["hors-service", "Indispon.", "alerte", "Indispon. : hors service"],
    ["historique", "Historique", "liste"],
  ],
  admin: [
    ["", "Accueil", "accueil"],
    ["comptes", "Comptes", "client"],
    ["roles", "Rôles", "cadenas"],
    ["modules", "Modules", "indicateurs"],
  ],
};

interface Destination {
  adresse: string;
  libelle: string;
  icone: NomIcone;
  lu?: string | undefined;
  courante: boolean;
}

function ongletsEspace(espace: Espace): Destination[] {
  const [premier, ici, page = ""] = lireRoute();
  const offerts: readonly Onglet<IdEspace>[] = ONGLETS[espace.id];
  return offerts
    .filter(([cle]) => !cle || espace.modules.some(({ id, type }) => id === cle && type !== "absent"))
    .map(([cle, libelle, icone, lu]) => ({
      adresse: cle ? adresseModule(espace.id, cle) : adresseEspace(espace.id),
      libelle,
      icone,
      lu,
      courante: premier === "e" && ici === espace.id && page === cle,
    }));
}

const ongletsSansEspace = (): Destination[] => [
  { adresse: "#/", libelle: "Espaces", icone: "accueil", courante: lireRoute().length === 0 },
  { adresse: "#/apropos", libelle: "À propos", icone: "info", courante: location.hash === "#/apropos" },
];

function onglet({ adresse, libelle, icone: nom, lu, courante }: Destination): HTMLAnchorElement {
  const element = lien(adresse, "nav-bas-onglet");
  element.append(icone(nom, 24), el("span", "nav-bas-libelle", libelle));
  if (lu) element.setAttribute("aria-label", lu);
  if (courante) {
    element.classList.add("actif");
    element.setAttribute("aria-current", "page");
  }
  return element;
}

/** Draws the tabs of a workspace; without a workspace, the tabs "Espaces" and "À propos". */
export function construireNavBas(idEspace?: string | null): void {
  const espace = trouverEspace(idEspace);
  const onglets = espace ? ongletsEspace(espace) : ongletsSansEspace();
  PAGE.onglets.replaceChildren(...onglets.map(onglet));
  // Highlights the menu button when no tab leads to the current page.
  const [premier, ici] = lireRoute();
  const parMenu = premier === "e" && ici === espace?.id && !onglets.some(({ courante }) => courante);
  PAGE.menu.classList.toggle("actif", parMenu);
  PAGE.navBas.hidden = false;
  document.documentElement.classList.add("avec-nav-bas");
}

const MOTS_VIDES = new Set(["", "de", "d", "du", "la", "le", "des"]);

/** Initials of a role: "Agent d’entretien" gives "AE". */
const initiales = (nom: string): string =>
  nom
    .split(/[\s'’-]+/)
    .filter((mot) => !MOTS_VIDES.has(mot.toLowerCase()))
    .slice(0, 2)
    .map((mot) => mot.charAt(0).toUpperCase())
    .join("");

function remplirMarque(): void {
  const { marque } = PAGE;
  if (marque.hasChildNodes()) return;
  marque.append(embleme(30, undefined, "marque"));
  if (!APP_CLIENT) return;
  marque.setAttribute("role", "link");
  marque.title = "Accueil";
  marque.tabIndex = 0;
  marque.addEventListener("click", () => {
    location.hash = "#/accueil";
  });
  marque.addEventListener("keydown", ({ key }) => {
    if (key === "Enter") marque.click();
  });
}

/** Initials for the avatar: of the traveller's name, or of the staff member's role. */
export function initialesProfil(): string {
  const nom = APP_CLIENT && valeurChamp(catalogue(), "client/profil", "Nom complet");
  return nom ? initialesNom(nom) : initiales(nomProfil());
}

export function majAvatarBarre(): void {
  const { avatar } = PAGE;
  avatar.className = `barre-avatar ${etat.profilActif ? "initiales" : "emblematique"}`;
  avatar.replaceChildren(etat.profilActif ? initialesProfil() : embleme(26));
  remplirMarque();
}
