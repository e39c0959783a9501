import { outilsPresents } from "../../commun/coque.ts";
import { el, lien } from "../../commun/elements.ts";
import type { ProgrammeFidelite } from "../../commun/serveur/fidelite.ts";
import { paliers, presents, taux } from "./paliers.ts";

export function encart(programme: ProgrammeFidelite): HTMLElement {
  const tete = el("div", "qf-tete");
  const etoile = el("span", "qf-etoile");
  etoile.setAttribute("aria-hidden", "true");
  etoile.append(el("span", null, "★"));
  const textes = el(
    "div",
    null,
    el("h3", null, "Programme de fidélité"),
    el("small", null, "Gagnez du crédit à chaque séjour"),
  );
  tete.append(etoile, textes);
  return el(
    "section",
    "qf-encart",
    tete,
    ...presents([
      programme.resume ? el("p", null, programme.resume) : null,
      taux(programme),
      paliers(programme, 0),
    ]),
    outilsPresents()?.connecte()
      ? lien("#/e/client/fidelite", "lien-action", "Voir mon crédit fidélité →")
      : el("p", "qf-invitation", "Créez votre compte et réservez ici pour commencer à cumuler."),
  );
}
