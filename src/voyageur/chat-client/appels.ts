import { outils } from "../../commun/coque.ts";
import { attendre } from "../../commun/reseau.ts";
import { routeFiche } from "../../commun/serveur/fiche.ts";
import type { ReponseApi } from "../../commun/serveur/reponse.ts";

/** Asks the establishment's assistant on the server. null: no answer came within `patience` milliseconds. */
export function solliciter(
  code: string,
  service: "chat" | "voix",
  corps: object,
  patience: number,
): Promise<ReponseApi | null> {
  return Promise.race([
    outils()
      .appeler("POST", `${routeFiche(code)}/${service}`, corps)
      .catch(() => null),
    attendre(patience),
  ]);
}
