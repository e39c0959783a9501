import { bouton, el } from "../../../commun/elements.ts";
import { etat } from "../etat.ts";
import { boiteDialogue, ouvrir } from "../fenetres/dialogue.ts";

/** Wallpapers in the order shown: file name, then title. */
const FONDS: ReadonlyMap<string, string> = new Map([
  ["soie-verte", "Soie verte"],
  ["bulles-vertes", "Bulles vertes"],
  ["verre-menthe", "Verre menthe"],
  ["trefles-ciel", "Trèfles et ciel"],
  ["mur-feuillage", "Mur de feuillage"],
  ["route-foret", "Route en forêt"],
  ["allee-vallee", "Allée de la vallée"],
  ["bouleaux-collines", "Bouleaux et collines"],
  ["porte-bleue-mer", "Porte bleue sur la mer"],
  ["ruelle-bleue", "Ruelle bleue fleurie"],
  ["terrasse-ocean", "Terrasse sur l’océan"],
  ["escalier-turquoise", "Escalier turquoise"],
  ["salon-marbre-menthe", "Salon marbre menthe"],
  ["chambre-marbre-bleu", "Chambre marbre bleu"],
  ["salon-blanc-etoile", "Salon blanc étoilé"],
  ["salon-coucher-soleil", "Salon au coucher du soleil"],
  ["salon-panorama-ville", "Salon panorama ville"],
  ["salon-domotique", "Salon connecté"],
  ["salon-marbre-jaune", "Salon marbre jaune"],
  ["salon-dore", "Salon doré"],
  ["couloir-vert", "Couloir vert"],
  ["couloir-blanc", "Couloir blanc"],
  ["salle-de-bain-verte", "Salle de bain verte"],
]);

function couche(): HTMLElement {
  const presente = document.getElementById("fond-ecran");
  if (presente) return presente;
  const nouvelle = el("div", "a-fond-ecran");
  nouvelle.id = "fond-ecran";
  nouvelle.setAttribute("aria-hidden", "true");
  document.body.prepend(nouvelle);
  return nouvelle;
}

/** Shows a wallpaper behind the whole application, until the page is reloaded. An unknown name removes it. */
function appliquerFond(id: string | null): void {
  const fond = id !== null && FONDS.has(id) ? id : null;
  etat.fondActif = fond;
  const element = couche();
  element.style.backgroundImage = fond ? `url("images/fonds/${fond}.jpg")` : "";
  element.hidden = !fond;
  if (fond) document.documentElement.dataset.fond = fond;
  else delete document.documentElement.dataset.fond;
}

function vignette(id: string): HTMLElement {
  const image = el("img");
  image.src = `images/fonds/miniatures/${id}.jpg`;
  image.alt = "";
  image.loading = "lazy";
  return el("span", "a-fond-vignette", image);
}

/** Opens the choice of a wallpaper. It stays open after a tap, so that several can be tried. */
export function ouvrirChoixFond(): void {
  const presser = () => {
    for (const tuile of tuiles) tuile.ariaPressed = String(tuile.dataset.fond === (etat.fondActif ?? ""));
  };
  const tuile = (id: string, nom: string): HTMLButtonElement => {
    const element = bouton("", id ? "a-fond-tuile" : "a-fond-tuile aucun", () => {
      appliquerFond(id || null);
      presser();
    });
    element.dataset.fond = id;
    element.append(id ? vignette(id) : el("span", "a-fond-aucun", "Aa"), el("span", "a-fond-nom", nom));
    return element;
  };
  const tuiles = [tuile("", "Aucun fond"), ...Array.from(FONDS, ([id, nom]) => tuile(id, nom))];
  presser();
  const groupe = el("div", "a-fonds", ...tuiles);
  groupe.id = "fonds-choix";
  groupe.setAttribute("role", "group");
  groupe.setAttribute("aria-label", "Fonds d’écran");
  ouvrir(
    boiteDialogue(
      "consultation",
      "Fond d’écran",
      [
        el(
          "p",
          "dialogue-texte",
          "Touchez une image : le fond change aussitôt, le contenu s’affiche dans des blocs translucides.",
        ),
        groupe,
        el(
          "p",
          "dialogue-note",
          "Démonstration : choix conservé pendant la session (aucun stockage sur l’appareil).",
        ),
      ],
      [{ texte: "Terminé" }],
    ),
  );
}
