import { icone } from "../../commun/icones-metier.ts";
import { ouvrirReclamationsGerant } from "../../espaces/client/reclamations-gerant/fenetre.ts";
import { presenterRechercheSejour } from "../../espaces/client/reservation/parcours.ts";
import { outilsArriveeR, rechercheArriveeR } from "../../espaces/reception/arrivee/recherche.ts";
import { ficheReservationR } from "../../espaces/reception/reservations/detail.ts";
import { tableauReservationsR } from "../../espaces/reception/reservations/tableau.ts";
import { choisirParLien, refuserLien, retenirRetourGerant } from "./cadre/consultation.ts";
import { aller, garderSaisie } from "./cadre/depart.ts";
import { choisirProfil, publierProfil } from "./cadre/profil.ts";
import { cibleParente, echappement, quorvelRetour } from "./cadre/retour.ts";
import { routeur } from "./cadre/routeur.ts";
import { quorvelConstruireTableau } from "./ecrans/declaratif.ts";
import { VERSION } from "./etat.ts";
import { ouvrirAssistant } from "./fenetres/aide.ts";
import { fermerDialogue } from "./fenetres/dialogue.ts";
import { garderFocus } from "./fenetres/focus.ts";
import { ECRANS } from "./inscriptions.ts";
import { ouvrirDemarrage } from "./menus/demarrage.ts";
import { fermerMenu, majMenuPermanent, menuOuvert, ouvrirMenu } from "./menus/ouverture.ts";
import { PAGE } from "./page.ts";

declare global {
  interface Window {
    /** A page that is connected in another way does without the engine. */
    QUORVEL_CONNECTE?: { actif?: boolean };
  }
}

function demarrer(): void {
  Object.assign(ECRANS, {
    ouvrirReclamationsGerant,
    presenterRechercheSejour,
    rechercheArriveeR,
    outilsArriveeR,
    tableauReservationsR,
    ficheReservationR,
  } satisfies typeof ECRANS);
  window.QUORVEL_UI?.configurer({ icone });

  PAGE.dialogue.addEventListener("click", ({ target }) => {
    if (target === PAGE.dialogue) fermerDialogue();
  });
  PAGE.assistant.addEventListener("click", () => {
    fermerMenu();
    ouvrirAssistant("ecran");
  });
  matchMedia("(min-width: 1024px)").addEventListener("change", majMenuPermanent);
  PAGE.menu.addEventListener("click", () => (menuOuvert() ? fermerMenu() : ouvrirMenu()));
  PAGE.voile.addEventListener("click", fermerMenu);
  PAGE.tiroirFermer.addEventListener("click", fermerMenu);
  PAGE.tiroirVersion.textContent = `Version ${VERSION} · démonstration`;

  // Ahead of the page's own handlers, and in this order: a link refused by one is nothing for the next.
  for (const ecouteur of [choisirParLien, refuserLien, retenirRetourGerant, garderSaisie]) {
    document.addEventListener("click", ecouteur, true);
  }
  PAGE.retour.addEventListener("click", () => aller(cibleParente()));
  PAGE.accueil.addEventListener("click", () => aller("#/"));
  document.addEventListener("keydown", echappement);
  document.addEventListener("keydown", garderFocus);
  addEventListener("hashchange", routeur);

  publierProfil();
  window.quorvelConstruireTableau = quorvelConstruireTableau;

  if (window.QUORVEL_APP_CLIENT) {
    choisirProfil(window.QUORVEL_DROITS?.roleEspace("client") ?? null);
    if (!/^#\/e\/client(\/|$)/.test(location.hash)) history.replaceState(null, "", "#/e/client");
    routeur();
  } else {
    routeur();
    ouvrirDemarrage();
  }
  // Last: it is the sign that the engine runs.
  window.quorvelRetour = quorvelRetour;
}

if (!window.QUORVEL_CONNECTE?.actif) demarrer();
