import { outils } from "../../commun/coque.ts";
import { bouton, el, photo } from "../../commun/elements.ts";
import type { ContexteServicesClient } from "../../commun/espaces/contexte.ts";
import { surServeur } from "../../commun/images.ts";
import { indisponible } from "../../commun/indisponible.ts";
import { ecrire, lire } from "../../commun/stockage.ts";
import { SANS_RESEAU } from "../../commun/textes.ts";
import { rendre } from "./commande/page.ts";
import { type EtablissementRestaurant, lireCarte, lireEtablissements } from "./donnees.ts";

const CHOIX = "quorvel-client-resto-etab";

const chargement = (texte: string): HTMLElement => el("p", "qc-chargement", texte);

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
        chambre ? `Votre séjour en cours · chambre ${chambre}` : commune,
      ),
    ),
  );
  if (courant) element.setAttribute("aria-current", "true");
  return element;
}

/** The page "Commander au restaurant". It comes at once and fills as the server answers. */
export function construire(contexte: ContexteServicesClient): HTMLElement {
  const { appeler } = outils();
  const racine = el("div", "rc-page");
  racine.id = "client-restaurant";
  let etablissements: EtablissementRestaurant[] = [];

  const choisirEtablissement = (courant: EtablissementRestaurant | null) => {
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
          ecrire(CHOIX, etablissement.code);
          void page(etablissement);
        }),
      ),
    );
    if (courant) {
      racine.append(bouton(`Garder ${courant.nom}`, "demarrage-bouton secondaire", () => void page(courant)));
    }
  };

  const page = async (etablissement: EtablissementRestaurant) => {
    const { code } = etablissement;
    racine.replaceChildren(chargement("Chargement de la carte…"));
    const reponse = await appeler("GET", `clients/moi/restaurant/${encodeURIComponent(code)}/carte`).catch(
      () => null,
    );
    if (!reponse) {
      racine.replaceChildren(indisponible(SANS_RESEAU, () => void page(etablissement)));
    } else if (!reponse.success) {
      ecrire(CHOIX, null);
      racine.replaceChildren(
        indisponible(
          reponse.message || "Carte indisponible.",
          () => choisirEtablissement(null),
          "Choisir un autre établissement",
        ),
      );
    } else {
      const carte = lireCarte(reponse.data);
      racine.replaceChildren(...rendre(contexte, code, carte, () => choisirEtablissement(etablissement)));
    }
  };

  const ouvrir = async () => {
    racine.replaceChildren(chargement("Chargement des restaurants…"));
    const reponse = await appeler("GET", "clients/moi/restaurant/etablissements").catch(() => null);
    if (!reponse) return racine.replaceChildren(indisponible(SANS_RESEAU, () => void ouvrir()));
    etablissements = reponse.success ? lireEtablissements(reponse.data) : [];
    if (etablissements.length === 0) {
      const message = reponse.success
        ? "Aucun établissement ne prend encore de commande au restaurant depuis l’application."
        : reponse.message || "Restaurants indisponibles pour le moment.";
      const titre = { titre: "Commander au restaurant", icone: "cuisine" };
      return racine.replaceChildren(contexte.UI.panneau(titre, [el("p", "qc-vide", message)]));
    }
    const choisi = lire(CHOIX);
    const connu = etablissements.find(({ code }) => code === choisi);
    if (connu) void page(connu);
    else choisirEtablissement(null);
  };

  void ouvrir();
  return racine;
}
