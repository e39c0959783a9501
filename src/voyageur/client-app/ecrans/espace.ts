import { adresseCourante } from "../../../commun/adresse.ts";
import { el, lien } from "../../../commun/elements.ts";
import { indisponible } from "../../../commun/indisponible.ts";
import { enAttente } from "../../../commun/remplir.ts";
import type {} from "../../../systeme/demo/cadre/retour.ts";
import { entete, page } from "../cadre.ts";
import { remplirDonnees } from "../espace/donnees.ts";
import { E } from "../etat.ts";
import { aller, ESPACE } from "../navigation/adresses.ts";
import { detruireCarte } from "../recherche/carte-proche.ts";
import { exigerConnexion } from "../session/session.ts";

/** The build adds what tells this file from an older one: "?v=…". */
const MOTEUR = "demo.js";

let enRoute = false;
let essais = 0;

/** The web view remembers what it was given: each new try has an address of its own. */
function adresseEssai(fichier: string): string {
  const adresse = new URL(fichier, document.baseURI);
  if (essais) adresse.searchParams.set("essai", String(essais));
  return adresse.href;
}

/** The shell's own bars stay around the waiting: the page's belong to the engine, which fills them. */
function ecranAttente(contenu: HTMLElement): void {
  page("compte").append(entete("Mon espace"), contenu);
}

function ecranPanne(): void {
  const panne = indisponible("Votre espace n’a pas pu être chargé : vérifiez votre connexion.", () =>
    aller(adresseCourante()),
  );
  panne.append(lien("#/accueil", "lien-action", "Revenir à l’accueil"));
  ecranAttente(panne);
}

function charger(element: HTMLLinkElement | HTMLScriptElement): Promise<boolean> {
  return new Promise((fait) => {
    element.addEventListener("load", () => fait(true));
    element.addEventListener("error", () => {
      element.remove();
      fait(false);
    });
    document.head.append(element);
  });
}

/** The sheets of the workspaces stand in the page, asleep, for the travellers who never open one. */
async function habiller(): Promise<boolean> {
  const endormies = document.querySelectorAll<HTMLLinkElement>('link[rel="stylesheet"][disabled]');
  const arrivees = await Promise.all(
    Array.from(endormies, (feuille) => {
      const arrivee = new Promise<boolean>((fait) => {
        feuille.addEventListener("load", () => fait(true), { once: true });
        feuille.addEventListener("error", () => fait(false), { once: true });
      });
      if (essais) feuille.href = adresseEssai(feuille.href);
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
 * Once it runs, the engine takes the page over, whatever it shows: it is fetched first, then run only if the
 * traveller is still waiting for it. Otherwise the next visit finds it at hand.
 */
async function lancerMoteur(): Promise<void> {
  if (enRoute) return;
  enRoute = true;
  const adresse = adresseEssai(MOTEUR);
  const [script, tenue] = await Promise.all([
    charger(Object.assign(el("link"), { rel: "preload", as: "script", href: adresse })),
    habiller(),
  ]);
  const recu = script && tenue;
  let echec = !recu;
  if (ESPACE.test(adresseCourante())) {
    const lance = recu && (await charger(Object.assign(el("script"), { src: adresse })));
    // A script that stopped with an error has loaded too: only an engine that runs answers the Back key.
    E.moteurPret = lance && window.quorvelRetour !== undefined;
    if (E.moteurPret) delete document.documentElement.dataset.ecran;
    else ecranPanne();
    echec = !E.moteurPret;
  }
  if (echec) essais++;
  enRoute = false;
}

/** Hands the personal space over to the workspace engine, which is loaded the first time. */
export function ouvrirEspace(): void {
  if (!exigerConnexion(adresseCourante(), "espace")) return;
  remplirDonnees();
  if (E.moteurPret) {
    detruireCarte();
    // The engine hears of the new address after the shell, and draws it.
    delete document.documentElement.dataset.ecran;
    return;
  }
  ecranAttente(enAttente("Chargement de votre espace…"));
  void lancerMoteur();
}
