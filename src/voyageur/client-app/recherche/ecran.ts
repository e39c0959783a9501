import type { NomIcone } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { defilerVers } from "../../../commun/mouvement.ts";
import { marquerOnglet, rangeeOnglets } from "../../../commun/onglets.ts";
import { estCopie, vivant } from "../../../commun/vivant.ts";
import { entete, page } from "../cadre.ts";
import { icone } from "../icones.ts";
import { paramsRoute, taire } from "../navigation/adresses.ts";
import { vieAnnuler } from "../vie/rafraichissement.ts";
import { detruireCarte } from "./carte-proche.ts";
import { type Criteres, memoriserRecherche, R } from "./criteres.ts";
import { RECHERCHE } from "./etat.ts";
import { type Lancer, retenirDates, zoneRapide } from "./formulaire.ts";
import { inviter } from "./invitation.ts";
import { zoneProche } from "./proche.ts";
import { chercher } from "./resultats.ts";
import { critere } from "./textes.ts";

/** Typing and choosing are gathered before the results zone changes. */
const REPIT = 250;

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

export function ecranCatalogue(): void {
  const ecran = page("explorer");
  const etat = RECHERCHE.de(ecran);
  if (premier) {
    premier = false;
    R.onglet = "rapide";
    memoriserRecherche();
  }
  const ville = paramsRoute().get("ville");
  if (ville !== undefined) {
    R.destination = ville;
    R.onglet = "rapide";
    memoriserRecherche();
    taire("#/catalogue");
  }

  const onglets = rangeeOnglets(
    "segments",
    "Façons de chercher",
    ONGLETS.map((onglet) => boutonOnglet(onglet, () => dessiner())),
  );
  const zoneOnglet = el("div", "qc-onglet-zone");
  zoneOnglet.id = "qc-onglet-zone";
  const resultats = el("div", "qc-resultats");
  resultats.id = "qc-resultats";
  resultats.tabIndex = -1;
  const nombre = el("p", "qc-lu");
  nombre.setAttribute("role", "status");
  ecran.append(entete("Rechercher"), el("div", "qc-recherche", onglets, zoneOnglet), resultats, nombre);

  /** The number read out is that of the list shown: it comes with the list, and goes with it. */
  const taireNombre = () => vivant(nombre)?.replaceChildren();

  /** Draws the results zone and brings a search just launched into view; a copy draws what the shown one holds. */
  const montrer = (amener = false) => {
    const zone = vivant(resultats);
    if (!zone) return;
    if (!estCopie(zone)) {
      vieAnnuler();
      etat.affichage = critere() ? (etat.lance ? "resultats" : "attente") : undefined;
    }
    taireNombre();
    if (etat.affichage === "resultats") void chercher(zone, true);
    else inviter(zone, relancer, etat.affichage);
    if (!amener) return;
    defilerVers(zone);
    zone.focus({ preventScroll: true });
  };

  const lancer: Lancer = (mode) => {
    clearTimeout(etat.minuteur);
    if (mode !== "init") etat.lance = mode === "go";
    etat.minuteur = window.setTimeout(() => montrer(mode === "go"), mode ? 0 : REPIT);
  };

  const relancer = () => {
    // The dates chosen in the form go with the destination touched below it.
    if (!retenirDates(etat.saisie)) return;
    memoriserRecherche();
    dessiner();
    lancer("go");
  };

  const dessiner = () => {
    const zone = vivant(zoneOnglet);
    const rangee = vivant(onglets);
    if (!zone || !rangee) return;
    const choisi = ONGLETS.findIndex(({ code }) => code === R.onglet);
    marquerOnglet(rangee, choisi, [zone]);
    detruireCarte();
    zone.replaceChildren();
    if (R.onglet === "proche") {
      clearTimeout(etat.minuteur);
      etat.affichage = undefined;
      vivant(resultats)?.replaceChildren();
      taireNombre();
      zoneProche(zone);
    } else if (estCopie(zone)) {
      zoneRapide(zone, lancer);
      montrer();
    } else {
      etat.saisie.clients = false;
      zoneRapide(zone, lancer);
      lancer("init");
    }
  };

  dessiner();
  if (ville !== undefined) lancer("go");
}
