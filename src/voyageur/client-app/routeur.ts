import { adresseCourante, adresseInterne, decoder, remonte } from "../../commun/adresse.ts";
import { aujourdhui } from "../../commun/dates.ts";
import { ecranAccueil } from "./ecrans/accueil.ts";
import { ecranConnexion } from "./ecrans/connexion.ts";
import { ouvrirEspace } from "./ecrans/espace.ts";
import { ecranFavoris } from "./ecrans/favoris.ts";
import { ecranFiche } from "./ecrans/fiche.ts";
import { ecranInscription } from "./ecrans/inscription.ts";
import { ecranManquant } from "./ecrans/manquant.ts";
import { ecranReserver } from "./ecrans/reserver.ts";
import { corrigerAdresse, ESPACE, paramsRoute, pendantDispatch, remplacer } from "./navigation/adresses.ts";
import { retirerBarre } from "./navigation/barre.ts";
import { changerEntree, revenir } from "./navigation/retour.ts";
import { visiter } from "./navigation/visites.ts";
import { ecranCatalogue } from "./recherche/ecran.ts";
import { connecte } from "./session/session.ts";
import { contenu, VIE } from "./vie/etat.ts";
import { memeEcran, vieAnnuler, vieRendre } from "./vie/rafraichissement.ts";

const ETABLISSEMENT = /^#\/etablissement\/([^/?]+)/;
const RESERVER = /^#\/reserver\/([^/?]+)/;
const PORTAIL = /^#\/(ville|lieu|service|pays|collection|apercu)\//;

/** Screens drawn by other scripts. `onglet` is the tab shown while the script is missing. */
const AILLEURS = [
  { adresses: PORTAIL, onglet: "explorer", script: "QUORVEL_PORTAIL" },
  { adresses: /^#\/(sejours$|sejour\/)/, onglet: "sejours", script: "QUORVEL_SEJOURS" },
  { adresses: /^#\/chat\//, onglet: "explorer", script: "QUORVEL_CHAT" },
] as const;

/** Decodes an establishment's code. A malformed one stays as typed: the server then says that it doesn't know it. */
const code = (trouve: RegExpExecArray): string => decoder(trouve[1] ?? "") ?? trouve[1] ?? "";

/** Draws a sign-in screen. With a session open, leads on to where the traveller was going instead. */
function ecranSession(ecran: () => void): void {
  if (connecte()) remplacer(adresseInterne(paramsRoute().get("retour")) ?? "#/catalogue");
  else ecran();
}

/** Draws the home page, for its own address and for any unknown one. */
function ecranInconnu(adresse: string): void {
  if (adresse !== "#/accueil") corrigerAdresse("#/accueil");
  ecranAccueil();
}

/** Draws the screen of the current address. The first line that matches it wins. */
export function routeurBrut(): void {
  retirerBarre();
  const adresse = adresseCourante();
  if (ESPACE.test(adresse)) return ouvrirEspace();
  if (remonte(adresse)) return ecranInconnu(adresse);
  const etablissement = ETABLISSEMENT.exec(adresse);
  if (etablissement) return ecranFiche(code(etablissement));
  const reserver = RESERVER.exec(adresse);
  if (reserver) return ecranReserver(code(reserver), paramsRoute().get("type") ?? null);
  if (adresse.startsWith("#/connexion")) return ecranSession(ecranConnexion);
  if (adresse.startsWith("#/inscription")) return ecranSession(ecranInscription);
  const manquant = AILLEURS.find(({ adresses, script }) => adresses.test(adresse) && !(script in window));
  if (manquant) return ecranManquant(manquant.onglet, manquant.script);
  if (window.QUORVEL_PORTAIL && PORTAIL.test(adresse)) return window.QUORVEL_PORTAIL.route(adresse);
  if (window.QUORVEL_SEJOURS?.route(adresse)) return;
  if (window.QUORVEL_CHAT?.route(adresse)) return;
  if (adresse === "#/favoris") return ecranFavoris();
  if (adresse.startsWith("#/catalogue")) return ecranCatalogue();
  ecranInconnu(adresse);
}

/** Runs when the address changes, when the same address is opened again, and for a refresh (`fond`). */
export function routeur(fond = false): void {
  vieAnnuler();
  const adresse = adresseCourante();
  const place = fond ? 0 : changerEntree();
  const meme = memeEcran(adresse);
  if (!fond) VIE.dernier = adresse;
  if (meme) return vieRendre(adresse, fond);
  // A refresh ignores an address that has just changed: the `hashchange` event to come will draw it.
  if (fond) return;
  visiter(contenu(), adresse);
  VIE.jour = aujourdhui();
  pendantDispatch(routeurBrut);
  revenir(place);
  // Moves screen readers and the keyboard to the new screen, after the windows of the old one have closed.
  setTimeout(() => {
    const ecran = contenu();
    const titre = ecran.querySelector(".qc-entete-titre, h1")?.textContent;
    if (titre) ecran.ariaLabel = titre;
    else ecran.removeAttribute("aria-label");
    if (document.activeElement === document.body) ecran.focus({ preventScroll: true });
  });
}
