import { blocErreur } from "../../commun/bloc-erreur.ts";
import { bouton, el, faits, photo } from "../../commun/elements.ts";
import type { ContexteServicesClient } from "../../commun/espaces/contexte.ts";
import { surServeur } from "../../commun/images.ts";
import { enAttente, ligneVide, remplir } from "../../commun/remplir.ts";
import { choisirRestaurant, restaurantChoisi } from "../../commun/restaurant/choix.ts";
import { commenceeDe } from "./commande/commencee.ts";
import { rendre } from "./commande/page.ts";
import { type EtablissementRestaurant, lireCarte, lireEtablissements, routeRestaurant } from "./donnees.ts";

const AUCUN = "Aucun établissement ne prend encore de commande au restaurant depuis l’application.";

function ligneEtablissement(
  etablissement: EtablissementRestaurant,
  courant: boolean,
  choisir: () => void,
): HTMLElement {
  const { nom, photo: chemin, chambre, commune } = etablissement;
  const adresse = surServeur(chemin);
  const image = el("span", "rc-etab-image", adresse ? photo(adresse) : null);
  const element = bouton("", courant ? "rc-etab actif" : "rc-etab", choisir);
  element.append(
    image,
    el(
      "span",
      null,
      el("b", null, nom),
      el(
        "small",
        chambre ? "sejour" : null,
        ...faits(chambre ? `Votre séjour en cours · chambre ${chambre}` : commune),
      ),
    ),
  );
  if (courant) element.setAttribute("aria-current", "true");
  return element;
}

/** The page "Commander au restaurant". It is returned at once, and filled when the server answers. */
export function construire(contexte: ContexteServicesClient): HTMLElement {
  const racine = el("div", "rc-page");
  racine.id = "client-restaurant";
  let etablissements: EtablissementRestaurant[] = [];

  /** The focused button is about to disappear: moves the focus to the top, where screen readers go on. */
  const reprendreFocus = () => {
    if (racine.contains(document.activeElement)) {
      document.getElementById("app")?.focus({ preventScroll: true });
    }
  };

  const choisirEtablissement = (courant: EtablissementRestaurant | null) => {
    reprendreFocus();
    // This newer time makes `remplir` ignore a menu that is still being read: it would replace this list.
    racine.quorvelDemandee = performance.now();
    racine.replaceChildren(
      el(
        "div",
        "rc-choix-tete",
        el("h2", null, "Dans quel établissement commandez-vous ?"),
        el(
          "p",
          null,
          "Toute votre commande est préparée et servie par le restaurant de l’établissement choisi.",
        ),
      ),
      ...etablissements.map((etablissement) =>
        ligneEtablissement(etablissement, etablissement === courant, () => {
          choisirRestaurant(etablissement.code);
          page(etablissement);
        }),
      ),
    );
    if (courant) {
      racine.append(bouton(`Garder ${courant.nom}`, "demarrage-bouton secondaire", () => page(courant)));
    }
  };

  const page = (etablissement: EtablissementRestaurant) => {
    const { code } = etablissement;
    reprendreFocus();
    remplir(racine, {
      route: `${routeRestaurant(code)}/carte`,
      attente: enAttente("Chargement de la carte…"),
      lire: lireCarte,
      dessiner: (zone, carte) =>
        zone.append(
          ...rendre(contexte, commenceeDe(zone, code, carte), carte, () =>
            choisirEtablissement(etablissement),
          ),
        ),
      indisponible: "Carte indisponible.",
      echec: (message, reessayer) => {
        if (!reessayer) choisirRestaurant(null);
        const bloc = blocErreur(message, reessayer);
        bloc.append(
          bouton("Choisir un autre établissement", "demarrage-bouton secondaire", () =>
            choisirEtablissement(reessayer ? etablissement : null),
          ),
        );
        return bloc;
      },
    });
  };

  const panneau = (message: string) =>
    contexte.UI.panneau({ titre: "Commander au restaurant", icone: "cuisine" }, [ligneVide(message)]);

  remplir(racine, {
    route: "clients/moi/restaurant/etablissements",
    attente: enAttente("Chargement des restaurants…"),
    lire: lireEtablissements,
    dessiner: (zone, lus) => {
      etablissements = lus;
      const choisi = restaurantChoisi();
      const connu = lus.find(({ code }) => code === choisi);
      if (lus.length === 0) zone.append(panneau(AUCUN));
      else if (connu) page(connu);
      else choisirEtablissement(null);
    },
    indisponible: "Restaurants indisponibles pour le moment.",
    echec: (message, reessayer) => (reessayer ? blocErreur(message, reessayer) : panneau(message)),
  });
  return racine;
}
