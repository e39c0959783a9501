import { bouton, el } from "../../../commun/elements.ts";
import { vivant } from "../../../commun/vivant.ts";
import { E } from "../etat.ts";
import { champ } from "./champ.ts";
import { memoriserRecherche, R } from "./criteres.ts";

const COMMUNES_SITE = [
  "Yopougon",
  "Abobo",
  "Cocody",
  "Bingerville",
  "Plateau",
  "Treichville",
  "Marcory",
  "Koumassi",
  "Songon",
  "Port Bouet",
  "Gonzagueville",
  "Anyama",
  "Attécoubé",
  "Grand Bassam",
];

/** Fills the list of destinations that the field proposes: the fixed ones, and the communes of earlier results. */
export function proposerCommunes(liste: HTMLDataListElement): void {
  // Names that differ only by their accents or capitals are one commune: records often come in capitals.
  const noms = new Intl.Collator("fr", { sensitivity: "base" });
  const communes = [...COMMUNES_SITE, ...E.communes]
    .filter((nom, rang, tous) => nom && tous.findIndex((autre) => noms.compare(autre, nom) === 0) === rang)
    .sort(noms.compare);
  liste.replaceChildren(
    ...communes.map((nom) => {
      const option = el("option");
      option.value = nom;
      return option;
    }),
  );
}

export function champDestination(changer: () => void): HTMLElement {
  const saisie = el("input", "qc-champ-saisie");
  saisie.id = "qc-destination";
  saisie.type = "text";
  saisie.placeholder = "Toute la Côte d’Ivoire";
  saisie.autocomplete = "off";
  saisie.enterKeyHint = "search";
  saisie.value = R.destination;
  saisie.addEventListener("input", () => {
    R.destination = saisie.value.trim();
    memoriserRecherche();
    changer();
  });

  const liste = el("datalist");
  liste.id = "qc-communes";
  saisie.setAttribute("list", liste.id);
  proposerCommunes(liste);

  const effacer = bouton("×", "qc-effacer", () => {
    const montree = vivant(saisie);
    if (!montree) return;
    montree.value = "";
    montree.focus();
  });
  effacer.setAttribute("aria-label", "Effacer la destination");

  const etiquette = el("label", null, "Destination");
  etiquette.htmlFor = saisie.id;
  const bloc = champ("qc-champ-destination", "pin", etiquette, saisie, liste, effacer);
  window.QUORVEL_PORTAIL?.suggestions(saisie, bloc);
  return bloc;
}
