import { adresseCourante } from "../../../commun/adresse.ts";
import { blocErreur } from "../../../commun/bloc-erreur.ts";
import { el, lien } from "../../../commun/elements.ts";
import { autreAdresse, estVenue, PATIENCE, quandVenus, recevoir, tenter } from "../../../commun/pieces.ts";
import { enAttente } from "../../../commun/remplir.ts";
import type {} from "../../../systeme/demo/cadre/retour.ts";
import { entete, page } from "../cadre.ts";
import { remplirDonnees } from "../espace/donnees.ts";
import { E } from "../etat.ts";
import { aller, ESPACE } from "../navigation/adresses.ts";
import { detruireCarte } from "../recherche/carte-proche.ts";
import { exigerConnexion } from "../session/session.ts";

/** The build adds the file's version: "?v=…". */
const MOTEUR = "demo.js";

/**
 * Scripts of "Mon espace". If one is missing, "Mon espace" doesn't open: it would show something other than the
 * traveller's account.
 */
const SCRIPTS = [
  "QUORVEL_DEMO",
  "QUORVEL_DROITS",
  "QUORVEL_UI",
  "QUORVEL_A",
  "QUORVEL_CLIENT",
  "QUORVEL_TABLEAU_CLIENT",
  "QUORVEL_SEJOURS",
  "QUORVEL_FIDELITE_CLIENT",
  "QUORVEL_RESTO_CLIENT",
  "QUORVEL_PROFIL_CLIENT",
] as const;

let enRoute = false;
/** Number of failed tries to open "Mon espace". During each, `tenter` may ask for a file several times. */
let essais = 0;

const adresseEssai = (fichier: string, relance: number): string =>
  autreAdresse(autreAdresse(fichier, "essai", essais), "relance", relance);

/** Draws `contenu` between the application's own bars: those of "Mon espace" come with the workspace engine. */
function ecranAttente(contenu: HTMLElement): void {
  page("compte").append(entete("Mon espace"), contenu);
}

function ecranPanne(reessayer: () => void): void {
  const panne = blocErreur("Votre espace n’a pas pu être chargé : vérifiez votre connexion.", reessayer);
  panne.append(lien("#/accueil", "lien-action", "Revenir à l’accueil"));
  ecranAttente(panne);
}

/** Loads the workspaces' style sheets, which stay disabled until a traveller opens "Mon espace". */
async function habiller(relance: number): Promise<boolean> {
  const endormies = document.querySelectorAll<HTMLLinkElement>('link[rel="stylesheet"][disabled]');
  const arrivees = await Promise.all(
    Array.from(endormies, (feuille) => {
      const arrivee = new Promise<boolean>((fait) => {
        feuille.addEventListener("load", () => fait(estVenue(feuille)), { once: true });
        feuille.addEventListener("error", () => fait(false), { once: true });
      });
      if (essais + relance > 0) feuille.href = adresseEssai(feuille.href, relance);
      feuille.disabled = false;
      return arrivee.then((recue) => {
        feuille.disabled = !recue;
        return recue;
      });
    }),
  );
  return arrivees.every(Boolean);
}

/**
 * Fetches the script of the workspace engine, which draws "Mon espace". The engine takes over the whole page, so it
 * runs only if the traveller is still waiting. If they have left, the next visit finds the script in the browser's
 * cache.
 */
async function lancerMoteur(): Promise<void> {
  if (enRoute) return;
  enRoute = true;
  let adresse = "";
  const chercher = (relance: number) => {
    adresse = adresseEssai(MOTEUR, relance);
    const lien = Object.assign(el("link"), { rel: "preload", as: "script", href: adresse });
    return recevoir(lien, () => true);
  };
  const recu = (await Promise.all([tenter(chercher), tenter(habiller)])).every(Boolean);
  let echec = !recu;
  if (ESPACE.test(adresseCourante())) {
    const script = Object.assign(el("script"), { src: adresse });
    // `quorvelRetour` exists only if the engine runs.
    E.moteurPret = recu && (await recevoir(script, () => window.quorvelRetour !== undefined));
    if (E.moteurPret) delete document.documentElement.dataset.ecran;
    else ecranPanne(() => aller(adresseCourante()));
    echec = !E.moteurPret;
  }
  if (echec) essais++;
  enRoute = false;
}

/** Hands "Mon espace" over to the workspace engine, which is loaded the first time. */
export function ouvrirEspace(): void {
  if (!exigerConnexion(adresseCourante(), "espace")) return;
  if (E.moteurPret) {
    remplirDonnees();
    detruireCarte();
    // The engine's own `hashchange` listener runs after this one, and draws the page.
    delete document.documentElement.dataset.ecran;
    return;
  }
  const attente = enAttente("Chargement de votre espace…");
  ecranAttente(attente);
  // Shows an error if the scripts are late. Those that arrive after it still open "Mon espace".
  setTimeout(() => attente.isConnected && ecranPanne(() => location.reload()), PATIENCE);
  quandVenus(SCRIPTS, (venus) => {
    if (!ESPACE.test(adresseCourante())) return;
    if (!venus) return ecranPanne(() => location.reload());
    remplirDonnees();
    void lancerMoteur();
  });
}
