import { el } from "../../../../../commun/elements.ts";
import { compte, pluriel, virgule } from "../../../../../commun/typographie.ts";
import { moyenne, recus } from "../../modele/recus.ts";
import { appreciation, etoiles, muet, notesDe } from "./notes.ts";

/** Card with the maid's mean, over all the ratings from the head housekeeper. */
export function carteMoyenne(): HTMLElement {
  const { QUORVEL_GOUVERNANTE: G, QUORVEL_MENAGE: M } = window;
  const notes = notesDe(recus(G, M));
  const valeur = moyenne(notes);
  const combien = `${compte(notes.length, "prestation")} ${pluriel(notes.length, "notée")}`;
  const carte = el(
    "section",
    "menage-moyenne",
    el("h2", "menage-moyenne-titre", "Ma moyenne générale"),
    el(
      "p",
      "menage-moyenne-valeur",
      valeur === null ? "—" : virgule(valeur),
      el("span", "menage-moyenne-sur", "/5"),
    ),
    muet(etoiles(valeur), "menage-etoiles"),
    el(
      "p",
      "menage-moyenne-detail",
      `${M?.fille || "Fille de chambre"} · ${notes.length > 0 ? `${combien} par la gouvernante` : "aucune prestation notée pour le moment"}`,
    ),
  );
  carte.classList.add(appreciation(valeur));
  carte.id = "menage-moyenne";
  carte.ariaLabel =
    valeur === null
      ? "Ma moyenne générale : aucune note pour le moment"
      : `Ma moyenne générale : ${virgule(valeur)} sur 5, sur ${combien}`;
  return carte;
}
