import { garderSecondAppui } from "../../commun/double-appui.ts";
import { icone } from "../../commun/icones-metier.ts";
import { montrerArrets } from "../../commun/tabulation.ts";
import { dansEspace } from "./cadre/adresses.ts";
import { montrerChamp, recentrerChamp } from "./cadre/clavier.ts";
import {
  choisirParLien,
  refuserLien,
  retenirRetourGerant,
  suivreLiensRefuses,
} from "./cadre/consultation.ts";
import { aller, garderSaisie } from "./cadre/depart.ts";
import { suivreHistorique } from "./cadre/historique.ts";
import { choisirProfil, publierProfil } from "./cadre/profil.ts";
import { dessinerAvec } from "./cadre/redessiner.ts";
import { cibleParente, echappement, quorvelRetour } from "./cadre/retour.ts";
import { routeur } from "./cadre/routeur.ts";
import { quorvelConstruireTableau } from "./ecrans/declaratif.ts";
import { APP_CLIENT, VERSION } from "./etat.ts";
import { ouvrirAssistant } from "./fenetres/aide.ts";
import { garderFocus } from "./fenetres/dessus.ts";
import { quitterFenetre } from "./fenetres/dialogue.ts";
import { ouvrirDemarrage } from "./menus/demarrage.ts";
import { fermerMenu, majMenuPermanent, menuOuvert, ouvrirMenu } from "./menus/ouverture.ts";
import { PAGE } from "./page.ts";

declare global {
  interface Window {
    /** When the page sets `actif`, this engine doesn't start. */
    QUORVEL_CONNECTE?: { actif?: boolean };
  }
}

/** Tells the style sheets how high the bar is: the profile's name may take several lines, more with large letters. */
function suivreHauteurBarre(): void {
  const barre = PAGE.retour.parentElement;
  if (!barre) return;
  new ResizeObserver(() => {
    document.documentElement.style.setProperty("--haut-barre", `${barre.offsetHeight}px`);
  }).observe(barre);
}

function ecouter(): void {
  PAGE.dialogue.addEventListener("click", ({ target }) => {
    if (target === PAGE.dialogue) quitterFenetre();
  });
  PAGE.assistant.addEventListener("click", () => {
    fermerMenu();
    ouvrirAssistant("ecran");
  });
  matchMedia("(min-width: 1024px)").addEventListener("change", majMenuPermanent);
  PAGE.menu.addEventListener("click", () => (menuOuvert() ? fermerMenu() : ouvrirMenu()));
  PAGE.voile.addEventListener("click", fermerMenu);
  PAGE.tiroirFermer.addEventListener("click", fermerMenu);
  // Travellers stay in their own workspace: no link is refused to them. Most of their screens hide this bar: its height
  // would be 0.
  if (!APP_CLIENT) {
    suivreLiensRefuses();
    suivreHauteurBarre();
  }
  document.addEventListener("focusin", montrerChamp);
  addEventListener("resize", recentrerChamp);

  // The traveller's application has already called both.
  if (!window.QUORVEL_APP_CLIENT) {
    garderSecondAppui();
    montrerArrets();
  }
  // `true`: these listeners run before the page's own. Their order counts: if one of them refuses a link, the next ones
  // ignore it.
  for (const ecouteur of [choisirParLien, refuserLien, retenirRetourGerant, garderSaisie]) {
    document.addEventListener("click", ecouteur, true);
  }
  PAGE.retour.addEventListener("click", () => aller(cibleParente()));
  PAGE.accueil.addEventListener("click", () => aller("#/"));
  document.addEventListener("keydown", echappement);
  document.addEventListener("keydown", garderFocus);
  addEventListener("hashchange", () => routeur());
}

/** Opens "Mon espace" or, in the demonstration, the choice of a workspace. */
function premierEcran(): void {
  if (!window.QUORVEL_APP_CLIENT) {
    suivreHistorique();
    routeur();
    return ouvrirDemarrage();
  }
  choisirProfil(window.QUORVEL_DROITS?.roleEspace("client") ?? null);
  if (!dansEspace(location.hash, "client")) history.replaceState(null, "", "#/e/client");
  // Removes `data-ecran` before drawing the page, so that it is laid out only once, between the engine's bars.
  delete document.documentElement.dataset.ecran;
  routeur();
}

function demarrer(): void {
  globalThis.QUORVEL_OUVERTURE ??= Date.now();
  window.QUORVEL_UI?.configurer({ icone });
  PAGE.tiroirVersion.textContent = `Version ${VERSION} · démonstration`;
  dessinerAvec(routeur);
  premierEcran();
  // Listens only after the first drawing. If the drawing throws, the page can load this script again, which would add
  // every listener twice.
  ecouter();
  publierProfil();
  window.quorvelConstruireTableau = quorvelConstruireTableau;
  window.quorvelRetour = quorvelRetour;
}

if (!window.QUORVEL_CONNECTE?.actif) demarrer();
