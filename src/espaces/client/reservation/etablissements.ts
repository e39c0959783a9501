import { bouton, el } from "../../../commun/elements.ts";
import { saisieRecherche } from "../../../commun/formulaires/champ.ts";
import { compte, joindre, pluriel } from "../../../commun/typographie.ts";
import { APP_CLIENT } from "../../../systeme/demo/etat.ts";
import type { HotelClient } from "../demo-client/publie.ts";
import { ligneErreur } from "./erreur.ts";
import { plan } from "./plan.ts";

function boutonEtablissement(hotel: HotelClient, rang: number, choisir: () => void): HTMLButtonElement {
  const element = bouton("", "rs-etablissement", choisir);
  element.dataset.hotel = hotel.id;
  element.append(
    el("span", "rs-etablissement-num", rang + 1),
    el("span", "rs-etablissement-nom", hotel.nom),
    el("span", "rs-etablissement-lieu", joindre(hotel.commune, hotel.ville)),
    el("span", "rs-etablissement-choix"),
  );
  return element;
}

const contient = ({ nom, commune, ville }: HotelClient, cherche: string): boolean =>
  `${nom} ${commune ?? ""} ${ville ?? ""}`.toLowerCase().includes(cherche);

/** First step of the booking. A tap on an establishment chooses it. */
export function blocEtablissements(hotels: readonly HotelClient[], choisir: (hotel: HotelClient) => void) {
  const decompte = el("p", "rs-accueil-compte");
  decompte.id = "rs-accueil-compte";
  decompte.ariaLive = "polite";
  const recherche = saisieRecherche("Recherche rapide : hôtel, commune", () => filtrer());
  recherche.id = recherche.className = "rs-accueil-recherche";
  recherche.ariaLabel = "Recherche rapide d’un établissement";
  const boutons = hotels.map((hotel, rang) => boutonEtablissement(hotel, rang, () => choisir(hotel)));
  const liste = el("ul", "rs-etablissements", ...boutons.map((un) => el("li", null, un)));
  liste.id = "rs-etablissements";
  const aucun = el("p", "rs-accueil-aucun", "Aucun établissement ne correspond à cette recherche.");
  const erreur = ligneErreur("rs-etape-erreur-etab");
  const carte = plan(
    hotels,
    APP_CLIENT ? "Plan des établissements" : "Plan de démonstration des établissements",
  );

  let trouves: readonly HotelClient[] = [];
  const filtrer = () => {
    const cherche = recherche.value.trim().toLowerCase();
    trouves = hotels.filter((hotel) => contient(hotel, cherche));
    for (const [rang, hotel] of hotels.entries()) {
      const ligne = boutons[rang]?.parentElement;
      if (ligne) ligne.hidden = !trouves.includes(hotel);
    }
    const etat = pluriel(trouves.length, cherche ? "trouvé" : "disponible");
    decompte.textContent = `${compte(trouves.length, "établissement")} ${etat}`;
    aucun.hidden = trouves.length > 0;
  };
  // Enter chooses the hotel when the search leaves only one.
  recherche.addEventListener("keydown", (evenement) => {
    const [seul, autre] = trouves;
    if (evenement.key !== "Enter" || evenement.isComposing || !seul || autre) return;
    evenement.preventDefault();
    choisir(seul);
  });
  const marquer = (choisi: HotelClient) => {
    for (const element of boutons) {
      const actif = element.dataset.hotel === choisi.id;
      element.ariaPressed = String(actif);
      element.classList.toggle("actif", actif);
      element.lastElementChild?.replaceChildren(actif ? "Choisi" : "Choisir");
    }
    for (const repere of carte.querySelectorAll<SVGGElement>(".rs-plan-repere")) {
      repere.classList.toggle("actif", repere.dataset.hotel === choisi.id);
    }
  };
  filtrer();

  const bloc = el(
    "section",
    "rs-accueil",
    el("h2", null, "Où souhaitez-vous séjourner ?"),
    decompte,
    recherche,
    el(
      "figure",
      "rs-plan-cadre",
      carte,
      el(
        "figcaption",
        null,
        APP_CLIENT ? "Plan · repères numérotés" : "Plan de démonstration · repères numérotés",
      ),
    ),
    liste,
    aucun,
    erreur.ligne,
  );
  bloc.id = "rs-accueil";
  bloc.ariaLabel = "Choix de l’établissement";
  return { bloc, marquer, signaler: erreur.signaler };
}
