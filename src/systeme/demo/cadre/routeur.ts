import { el, phrase } from "../../../commun/elements.ts";
import { signaler } from "../../../commun/signaler.ts";
import { afficherResultatResaG } from "../../../espaces/gerant/reservations/decision.ts";
import { ouvrirStockGerant } from "../../../espaces/stock/demandes/gerant.ts";
import { recomposerAccueil } from "../ecrans/allure-accueil.ts";
import { contexteDepannage } from "../ecrans/contextes.ts";
import { compacterEntete, contenuIndisponible, enteteModule } from "../ecrans/entete.ts";
import { type Page, pageDe } from "../ecrans/pages.ts";
import { trouverEspace } from "../espaces.ts";
import { APP_CLIENT, etat } from "../etat.ts";
import { aLaFermeture, fermerSiOuvert } from "../fenetres/dialogue.ts";
import { tenirSaisie } from "../fenetres/saisie.ts";
import { construireNavBas, majAvatarBarre } from "../menus/barres.ts";
import { fermerMenu, majMenuPermanent } from "../menus/ouverture.ts";
import { construireMenu } from "../menus/tiroir.ts";
import { PAGE } from "../page.ts";
import {
  type Acces,
  controlerAcces,
  espaceProfil,
  estRacineProfil,
  nomProfil,
  routeConsultable,
} from "./acces.ts";
import { adresseCourante, lireRoute } from "./adresses.ts";
import { annoncerConsultation, marquerLiensRefuses } from "./consultation.ts";
import { majPuceProfil } from "./profil.ts";
import { tenirPlace } from "./remplacant.ts";
import { visiter } from "./visites.ts";

/** Closes everything that covers the page, before another one is drawn. */
function fermerCouches(): void {
  const comportements = window.QUORVEL_UI_COMPORTEMENTS;
  comportements?.fermerVisionneuse();
  comportements?.fermerGrilleChambres(false);
  fermerMenu();
  // Drops what was to run when the window closes: the page is about to be drawn again.
  aLaFermeture(null);
  fermerSiOuvert();
}

/** Checks the access to the current address. A redirection replaces the address at once. */
function acceder(): Acces {
  const acces = controlerAcces(adresseCourante());
  if (acces.mode !== "redirection") return acces;
  if (acces.sansProfil) {
    etat.messageProfil = "Profil non défini : choisissez votre espace. La page demandée n’a pas été ouverte.";
  }
  history.replaceState(history.state, "", acces.redirection);
  return { mode: "normal" };
}

/**
 * Draws a page. If this throws, shows the page's header and a message: otherwise, the previous page would stay under
 * the new address.
 */
function dessiner({ titre, idEspace, dessiner }: Page): HTMLElement {
  try {
    return dessiner();
  } catch (erreur) {
    signaler(`Écran non affiché (${adresseCourante()})`, erreur);
    const espace = trouverEspace(idEspace);
    return el(
      "section",
      "ecran",
      espace ? enteteModule({ espace, titre, type: "" }) : el("h1", "entete-titre", titre),
      contenuIndisponible("Cet écran ne peut pas être affiché pour le moment."),
    );
  }
}

/** Adds the classes by which style sheets adapt to what the page holds. */
function marquer(ecran: HTMLElement): void {
  ecran.querySelector(".tb-client-onglets")?.classList.add("a-segmente");
  ecran.classList.toggle(
    "a-liste-resas",
    ecran.querySelector(".tb-client-resas-liste, .tb-client-resa") !== null,
  );
  ecran.classList.toggle("a-plan", ecran.querySelector(".tb-plan-grille") !== null);
}

function composer(page: Page, acces: Acces): HTMLElement {
  const ecran = dessiner(page);
  const entete = ecran.querySelector<HTMLElement>(":scope > .entete-module:not(.entete-compacte)");
  if (entete?.querySelector(".entete-titre")?.textContent === page.titre) {
    compacterEntete(entete, entete.querySelector(".statut.indispo") !== null);
  }
  const [premier, id, module] = lireRoute();
  const espace = premier === "e" ? trouverEspace(id) : undefined;
  if (espace) ecran.classList.add("a-espace");
  if (espace && !module && acces.mode !== "refus") recomposerAccueil(ecran, espace);
  marquer(ecran);
  if (acces.mode === "consultation") annoncerConsultation(ecran, acces.consultation);
  marquerLiensRefuses(ecran);
  return ecran;
}

function majBarres({ titre, sousTitre, idEspace }: Page, acces: Acces): void {
  const enConsultation = acces.mode === "consultation";
  PAGE.titre.replaceChildren(el("span", null, ...phrase(titre)));
  // The content gets the focus when a page opens: screen readers then say this title.
  PAGE.contenu.ariaLabel = titre;
  PAGE.sousTitre.textContent = enConsultation ? `${nomProfil()} · consultation` : sousTitre;
  // Hides the subtitle when the profile beside it has the same name. Its line stays, so that every bar is equally high.
  const repete = !APP_CLIENT && PAGE.sousTitre.textContent === nomProfil();
  PAGE.sousTitre.style.visibility = repete ? "hidden" : "";
  majPuceProfil();
  const accueil = idEspace === null || estRacineProfil();
  PAGE.retour.hidden = accueil;
  PAGE.accueil.hidden = accueil;
  // While reading another workspace, users keep the menus of their own.
  const espace = trouverEspace(enConsultation ? espaceProfil() : idEspace);
  construireMenu(espace?.id ?? idEspace);
  const propre = espace ?? trouverEspace(espaceProfil());
  construireNavBas(propre?.id);
  majAvatarBarre();
  const racine = document.documentElement;
  racine.dataset.charte = "prestige";
  // "Mon espace" keeps the application's own colour.
  if (propre && propre.id !== "client") racine.style.setProperty("--espace", propre.couleur);
  else racine.style.removeProperty("--espace");
  majMenuPermanent();
}

/**
 * After a redraw, shows the result of the manager's last decision, or opens again the window where they were working,
 * even in a workspace that they only read. If several windows open, only the last one stays.
 */
function reprendreGerant(): void {
  const { resultatResaG, stockGerantARouvrir } = etat;
  etat.resultatResaG = null;
  etat.stockGerantARouvrir = false;
  if (resultatResaG) afficherResultatResaG(resultatResaG);
  if (stockGerantARouvrir) ouvrirStockGerant();
  try {
    window.QUORVEL_TABLEAU_TECHNICIEN?.reprendreSectionGerant(contexteDepannage("gerant"));
  } catch (erreur) {
    signaler("Fenêtre de dépannage non rouverte (gérant)", erreur);
  }
}

/** Draws the page of the current address. `reprendre`: keeps the scroll position, the focus and what is being typed. */
export function routeur(reprendre = false): void {
  if (APP_CLIENT && !/^#\/(e\/|apropos)/.test(location.hash)) return fermerCouches();
  const { routeAffichee: precedente, retourGerant } = etat;
  if (!routeConsultable(retourGerant, adresseCourante())) etat.retourGerant = null;
  const acces = acceder();
  etat.accesCourant = acces;
  etat.consultationCourante = acces.mode === "consultation" ? acces.consultation : null;
  const comportements = window.QUORVEL_UI_COMPORTEMENTS;
  if (precedente) comportements?.memoriser(precedente);
  fermerCouches();
  const reprendreSaisie = reprendre ? tenirSaisie() : null;
  const reprendrePlace = reprendre ? tenirPlace() : null;

  etat.menuTableau = null;
  const page = pageDe(acces);
  // Replaces an address that names no page by the address of the workspace's home page. Not while the user reads
  // another workspace: its home page is closed to them.
  if (page.adresse && acces.mode === "normal") history.replaceState(history.state, "", page.adresse);
  const adresse = adresseCourante();
  const revient = visiter(adresse, reprendre);
  const ecran = composer(page, acces);
  majBarres(page, acces);
  PAGE.contenu.replaceChildren(ecran);
  document.documentElement.toggleAttribute("data-etapes", ecran.querySelector(".etapes-nav") !== null);
  etat.routeAffichee = adresse;
  reprendreSaisie?.();
  if (reprendrePlace) reprendrePlace();
  else {
    if (comportements) comportements.restaurer(precedente, adresse, revient);
    else scrollTo(0, 0);
    PAGE.contenu.focus({ preventScroll: true });
  }
  if (espaceProfil() === "gerant") reprendreGerant();
}
