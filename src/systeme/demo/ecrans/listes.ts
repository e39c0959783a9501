import { champRecherche } from "../../../commun/champ-recherche.ts";
import { el } from "../../../commun/elements.ts";
import type { ElementListe, Module } from "../../../commun/espaces/catalogue.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { compte, INSECABLE, pluriel } from "../../../commun/typographie.ts";
import { APP_CLIENT } from "../etat.ts";
import { pileActions } from "./actions.ts";
import { carte, estChambre } from "./carte.ts";
import { valeurEtUnite } from "./tableau/sources.ts";

/** Draws a module's figures, then the buttons of its actions. */
export function rendreIndicateurs(module: Module, bloc: HTMLElement): void {
  const tuiles = "tuiles" in module ? module.tuiles : [];
  bloc.append(
    el(
      "div",
      "tuiles",
      ...tuiles.map((tuile) => {
        const { valeur, unite } = valeurEtUnite(tuile.valeur);
        const montant = unite ? [`${valeur}${INSECABLE}`, el("small", null, unite)] : [valeur];
        return el(
          "div",
          "tuile",
          el("p", "tuile-libelle", tuile.libelle),
          el("p", "tuile-valeur", ...montant),
        );
      }),
    ),
  );
  if (!APP_CLIENT) bloc.append(el("p", "note", "Valeurs fictives de démonstration."));
  if ("actions" in module && module.actions?.length) bloc.append(pileActions(module.actions));
}

/** Whether an element matches the search, also by its reference, which the card doesn't show. */
const contient = ({ reference = "", titre, sous, etat }: ElementListe, filtre: string): boolean =>
  `${reference} ${titre} ${sous} ${etat}`.toLowerCase().includes(filtre);

const aucunResultat = (): HTMLElement =>
  el(
    "div",
    "etat-vide",
    el("span", "etat-vide-icone", icone("liste", 26)),
    el("span", "etat-vide-titre", "Aucun résultat"),
    "Aucun élément ne correspond à cette recherche.",
  );

/** Draws a list of the catalogue, one card for each element. `liste`: its name, when the module has several lists. */
export function rendreListe(module: Module, bloc: HTMLElement, liste: string = module.id): void {
  const elements = "elements" in module ? module.elements : [];
  const enPlaques = elements.length > 0 && elements.every(estChambre);
  const compteur = el("p", "compteur");
  compteur.ariaLive = "polite";
  const cartes = el("div", enPlaques ? "cartes cartes-chambres" : "cartes");
  const dessiner = (saisie: string) => {
    const filtre = saisie.trim().toLowerCase();
    const trouves = elements.filter((element) => contient(element, filtre));
    compteur.textContent = compte(trouves.length, "élément");
    if (filtre) compteur.append(` ${pluriel(trouves.length, "trouvé")}`);
    cartes.replaceChildren(
      ...(trouves.length > 0
        ? trouves.map((element) => carte(module, element, enPlaques))
        : [aucunResultat()]),
    );
  };
  if ("recherche" in module && module.recherche) {
    bloc.append(champRecherche({ liste, libelle: "Rechercher dans la liste" }, dessiner));
  } else dessiner("");
  bloc.append(compteur, cartes);
}
