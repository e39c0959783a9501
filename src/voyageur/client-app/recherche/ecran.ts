import type { NomIcone } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { marquerOnglet, rangeeOnglets } from "../../../commun/onglets.ts";
import { estCopie, vivant } from "../../../commun/vivant.ts";
import { entete, page } from "../cadre.ts";
import { icone } from "../icones.ts";
import { corrigerAdresse, paramsRoute } from "../navigation/adresses.ts";
import { detruireCarte } from "./carte-proche.ts";
import { type Criteres, memoriserRecherche, R } from "./criteres.ts";
import { RECHERCHE } from "./etat.ts";
import { retenirDates, zoneRapide } from "./formulaire.ts";
import { zoneProche } from "./proche.ts";
import { zoneResultats } from "./zone-resultats.ts";

interface Onglet {
  code: Criteres["onglet"];
  libelle: string;
  dessin: NomIcone;
}

const ONGLETS: Onglet[] = [
  { code: "rapide", libelle: "Recherche", dessin: "loupe" },
  { code: "proche", libelle: "Autour de moi", dessin: "pin" },
];

function boutonOnglet({ code, libelle, dessin }: Onglet, choisir: () => void): HTMLButtonElement {
  const onglet = bouton("", "qc-onglet", () => {
    R.onglet = code;
    memoriserRecherche();
    choisir();
  });
  onglet.id = `qc-onglet-${code}`;
  onglet.append(icone(dessin, 18), libelle);
  return onglet;
}

let premier = true;

/** Chooses the tab and the destination that the screen opens with. Returns whether the address names a destination. */
function commencer(): boolean {
  if (premier) {
    premier = false;
    R.onglet = "rapide";
    memoriserRecherche();
  }
  const ville = paramsRoute().get("ville");
  if (ville === undefined) return false;
  R.destination = ville;
  R.onglet = "rapide";
  memoriserRecherche();
  corrigerAdresse("#/catalogue");
  return true;
}

export function ecranCatalogue(): void {
  const ecran = page("explorer");
  const etat = RECHERCHE.de(ecran);
  const aLancer = commencer();

  const onglets = rangeeOnglets(
    "segments",
    "Façons de chercher",
    ONGLETS.map((onglet) => boutonOnglet(onglet, () => dessiner())),
  );
  const zoneOnglet = el("div", "qc-onglet-zone");
  zoneOnglet.id = "qc-onglet-zone";
  const resultats = zoneResultats(etat, () => {
    // The traveller tapped a destination, not the form's button: the dates chosen in the form must be used too.
    if (!retenirDates(etat.saisie)) return;
    memoriserRecherche();
    dessiner();
    resultats.lancer();
  });
  ecran.append(entete("Rechercher"), el("div", "qc-recherche", onglets, zoneOnglet), ...resultats.elements);

  /** Draws the chosen tab, and the results that go with it. */
  const dessiner = () => {
    const zone = vivant(zoneOnglet);
    const rangee = vivant(onglets);
    if (!zone || !rangee) return;
    const choisi = ONGLETS.findIndex(({ code }) => code === R.onglet);
    marquerOnglet(rangee, choisi, [zone]);
    detruireCarte();
    zone.replaceChildren();
    if (R.onglet === "proche") {
      resultats.vider();
      zoneProche(zone);
      return;
    }
    if (!estCopie(zone)) etat.saisie.clients = false;
    zoneRapide(zone, resultats.lancer, resultats.retirer);
    resultats.reprendre();
  };

  dessiner();
  if (aLancer) resultats.lancer();
}
