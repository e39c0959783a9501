import { estConnexion } from "../../commun/adresse.ts";
import { el } from "../../commun/elements.ts";
import { MARQUE } from "../../commun/marque.ts";
import { quandVenus } from "../../commun/pieces.ts";
import { avecPatience } from "../../commun/reseau.ts";
import { devancer } from "./api.ts";
import { marque } from "./marque.ts";
import { remplacer } from "./navigation/adresses.ts";
import { routeur } from "./routeur.ts";
import { entrerTard, rattraperSession } from "./session/ouverture.ts";
import { chargerCompte } from "./session/session.ts";
import { vieApresAction } from "./vie/rafraichissement.ts";

const DUREE = 3000;
const FONDU = 220;

/** The brand's name, one element for each letter: the style sheet makes them appear in turn, by `--rang`. */
function mot(): HTMLElement {
  const bloc = el("div", "demarrage-mot");
  bloc.setAttribute("role", "img");
  bloc.setAttribute("aria-label", MARQUE);
  Array.from(MARQUE).forEach((lettre, rang) => {
    const element = el("i", null, lettre);
    element.setAttribute("aria-hidden", "true");
    element.style.setProperty("--rang", String(rang));
    bloc.append(element);
  });
  return bloc;
}

/** Shows the opening screen for three seconds, or until it is tapped; `suite` then runs once. Returns its picture. */
function ouverture(suite: () => void): HTMLImageElement {
  const ecran = el("div", "demarrage");
  ecran.id = "demarrage";
  ecran.setAttribute("role", "dialog");
  ecran.setAttribute("aria-modal", "true");
  ecran.setAttribute("aria-labelledby", "demarrage-titre");
  const image = el("img", "demarrage-image");
  image.alt = "";
  image.src = "images/coque/demarrage.jpg";
  const haut = marque(56);
  haut.append(mot());
  const bas = el("div", "demarrage-bas");
  const titre = el("h1", "demarrage-titre", "L’excellence dans la gestion hôtelière");
  titre.id = "demarrage-titre";
  bas.append(
    titre,
    el("p", "demarrage-texte", "Hôtels et résidences partout en Côte d’Ivoire : réservez, profitez."),
  );
  ecran.append(image, haut, bas);

  let ferme = false;
  const fermer = () => {
    if (ferme) return;
    ferme = true;
    clearTimeout(minuteur);
    // While this screen fades out, it no longer holds back the refresh or screen readers.
    ecran.removeAttribute("aria-modal");
    ecran.setAttribute("aria-hidden", "true");
    ecran.classList.add("ferme");
    setTimeout(() => ecran.remove(), FONDU);
    suite();
  };
  const minuteur = setTimeout(fermer, DUREE);
  ecran.addEventListener("click", fermer);
  document.body.append(ecran);
  return image;
}

/**
 * Loads the top of the home page while the opening screen is shown: its three seconds are enough for a slow network.
 */
function preparerAccueil(image: HTMLImageElement): void {
  if (window.QUORVEL_PORTAIL) devancer("portail/accueil");
  const suivante = new Image();
  image.addEventListener("load", () => {
    suivante.src = "images/coque/accueil.jpg";
  });
}

/** Scripts that public screens can do without. If one comes late, the screen shown is refreshed. */
const COMPLEMENTS = ["QUORVEL_PORTAIL", "QUORVEL_FIDELITE_CLIENT", "QUORVEL_QR"] as const;

function completerEcran(): void {
  for (const script of COMPLEMENTS) {
    if (!(script in window)) quandVenus([script], (venu) => venu && vieApresAction());
  }
}

const versAccueil = (): boolean => /^(#?|#\/|#\/accueil)$/.test(location.hash) || estConnexion(location.hash);

/** Shows the brand while the session is restored, then routes the address that the application opened on. */
export function demarrer(): void {
  document.getElementById("panne")?.remove();
  const racine = document.documentElement;
  racine.dataset.charte = "prestige";
  racine.dataset.application = "client";
  // `revenir` restores the scroll position: the browser would do it too early, while the page is still short.
  history.scrollRestoration = "manual";
  // Tries twice, so that one lost answer doesn't force a new sign-in.
  const restauration = chargerCompte().then((ouverte) => ouverte || chargerCompte());
  const attente = avecPatience(restauration).catch(() => {
    void restauration.then((ouverte) => ouverte && entrerTard());
  });
  void restauration.then((ouverte) => {
    if (!ouverte) void rattraperSession();
  });
  const image = ouverture(async () => {
    await attente;
    addEventListener("hashchange", () => routeur());
    quandVenus(["QUORVEL_SEJOURS"], () => window.QUORVEL_SEJOURS?.demarrer());
    completerEcran();
    if (versAccueil()) remplacer("#/accueil");
    else routeur();
  });
  if (versAccueil()) preparerAccueil(image);
}
