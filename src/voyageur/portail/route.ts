import { decoder } from "../../commun/adresse.ts";
import { lireFichePortail, lireVille } from "../../commun/serveur/portail.ts";
import { apercu } from "./pages/apercu.ts";
import { charger } from "./pages/cadre.ts";
import { collection } from "./pages/collection.ts";
import { rendreFiche } from "./pages/fiche.ts";
import { rendreVille } from "./pages/ville.ts";

/** Server's route for each kind of page, by the first word of its address. */
const FICHES = new Map([
  ["lieu", "lieux"],
  ["service", "services"],
  ["pays", "pays"],
]);

const JETON = /^[\da-f]{64}$/;

/** Draws the page of one of the portal's addresses. */
export function route(adresse: string): void {
  const [chemin = ""] = adresse.replace(/^#\//, "").split("?");
  const [genre = "", brute = ""] = chemin.split("/");
  // A malformed key stays as typed: the server then says that it doesn't know it.
  const cle = decoder(brute) ?? brute;
  const fiches = FICHES.get(genre);
  if (genre === "ville") {
    charger(`portail/villes/${encodeURIComponent(cle)}`, lireVille, rendreVille);
  } else if (fiches) {
    charger(`portail/${fiches}/${encodeURIComponent(cle)}`, lireFichePortail, (fiche, corps) =>
      rendreFiche(genre, fiche, corps),
    );
  } else if (genre === "collection") {
    collection(cle);
  } else if (genre === "apercu" && JETON.test(cle)) {
    apercu(cle);
  } else {
    // Replaces the unknown address in the history: otherwise Back would open it, and it would lead to the search again.
    location.replace("#/catalogue");
  }
}
