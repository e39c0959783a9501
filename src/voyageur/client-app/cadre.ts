import { adresseCourante, reculer } from "../../commun/adresse.ts";
import type { NomIcone, Onglet, Sol } from "../../commun/coque.ts";
import { bouton, el, lien } from "../../commun/elements.ts";
import { embleme } from "../../commun/embleme.ts";
import { animer } from "../../commun/mouvement.ts";
import { initiales } from "../../commun/noms.ts";
import { E } from "./etat.ts";
import { icone } from "./icones.ts";
import { aller } from "./navigation/adresses.ts";
import { detruireCarte } from "./recherche/carte-proche.ts";
import { connecte, exigerConnexion } from "./session/session.ts";
import { contenu, VIE } from "./vie/etat.ts";

interface OngletNavigation {
  adresse: string;
  libelle: string;
  icone: NomIcone;
  cle: Onglet;
}

const libelleCompte = (): string => (connecte() ? "Mon espace" : "Compte");

function onglets(): OngletNavigation[] {
  return [
    { adresse: "#/accueil", libelle: "Accueil", icone: "accueil", cle: "accueil" },
    { adresse: "#/catalogue", libelle: "Rechercher", icone: "loupe", cle: "explorer" },
    { adresse: "#/favoris", libelle: "Favoris", icone: "coeur", cle: "favoris" },
    { adresse: "#/sejours", libelle: "Séjours", icone: "calendrier", cle: "sejours" },
    { adresse: "#/e/client", libelle: libelleCompte(), icone: "client", cle: "compte" },
  ];
}

function navigation(actif: Onglet): HTMLElement {
  const barre = el("nav", "qc-nav");
  barre.setAttribute("aria-label", "Navigation principale");
  for (const onglet of onglets()) {
    const element = lien(
      onglet.adresse,
      "qc-nav-onglet",
      icone(onglet.icone, 22),
      el("span", null, onglet.libelle),
    );
    if (onglet.cle === actif) {
      element.classList.add("actif");
      element.setAttribute("aria-current", "page");
    }
    barre.append(element);
  }
  return barre;
}

/** Starts a screen above the application's navigation bar, and returns the section to fill. */
export function page(actif: Onglet, sol: Sol = "blanc"): HTMLElement {
  document.documentElement.dataset.ecran = "catalogue";
  document.documentElement.dataset.sol = sol;
  const section = el("section", "qc-page");
  if (!VIE.vrai) {
    detruireCarte();
    // Scrolls before the content changes: afterwards, the browser would lay the page out twice.
    scrollTo(0, 0);
  }
  contenu().replaceChildren(section, navigation(actif));
  if (!VIE.vrai) {
    animer(
      section,
      [
        { opacity: 0, transform: "translateY(8px)" },
        { opacity: 1, transform: "none" },
      ],
      220,
    );
  }
  return section;
}

function lienCompte(avecRetour: boolean): HTMLAnchorElement {
  if (connecte()) {
    const compte = lien("#/e/client", "qc-compte");
    compte.setAttribute("aria-label", "Mon espace");
    compte.append(el("span", "qc-avatar", initiales(E.moi?.nom_complet ?? "")));
    return compte;
  }
  const adresse = adresseCourante();
  const connexion = lien(`#/connexion?retour=${encodeURIComponent(adresse)}`, "qc-compte");
  connexion.addEventListener("click", (evenement) => {
    evenement.preventDefault();
    // If a session has opened since this bar was drawn, the screen is only drawn again.
    if (exigerConnexion(adresse)) aller(adresse);
  });
  connexion.append(icone("client", 18), el("span", avecRetour ? "qc-lu" : null, "Se connecter"));
  return connexion;
}

/** Updates the account's link and tab when a session has opened or ended. The rest of the screen stays as it is. */
export function accorderBarres(): void {
  const ecran = VIE.vrai ?? contenu();
  const compte = ecran.querySelector(".qc-entete .qc-compte");
  compte?.replaceWith(lienCompte(compte.parentElement?.querySelector(".qc-retour") !== null));
  const onglet = ecran.querySelector('.qc-nav [href="#/e/client"] span');
  if (onglet) onglet.textContent = libelleCompte();
}

/**
 * Top bar of a screen that `page` has started. `retour`: adds a Back button, which opens this address if the history is
 * empty.
 */
export function entete(titre?: string | null, retour?: string | null): HTMLElement {
  const barre = el("header", "qc-entete");
  if (retour) {
    const arriere = bouton("", "qc-retour", () => reculer(retour, aller));
    arriere.setAttribute("aria-label", "Retour");
    arriere.append(icone("retour", 22));
    barre.append(arriere);
  }
  const accueil = lien("#/accueil", "qc-entete-marque");
  accueil.setAttribute("aria-label", "Accueil");
  accueil.append(embleme(retour ? 30 : 32, retour ? "avec-retour" : undefined, "marque"));
  barre.append(accueil);
  if (titre) barre.append(el("span", "qc-entete-titre", titre));
  barre.append(lienCompte(Boolean(retour)));
  return barre;
}

/** Sets `data-defile` while the page is scrolled: the style sheet then draws a line under the top bar. */
export function suivreDefilement(): void {
  addEventListener(
    "scroll",
    () => {
      const defile = scrollY > 4;
      if (defile !== "defile" in document.documentElement.dataset) {
        document.documentElement.toggleAttribute("data-defile", defile);
      }
    },
    { passive: true },
  );
}
