import { accepter, type Gestionnaire, privee, type Route, refuser } from "../http.ts";
import type { Compte } from "../monde.ts";
import { resume } from "./catalogue.ts";

const liste: Gestionnaire<"GET clients/moi/favoris", { compte: Compte }> = ({ monde, compte }) =>
  accepter({
    favoris: compte.favoris.flatMap((code) => {
      const fiche = monde.etablissements.get(code);
      return fiche ? [resume(fiche)] : [];
    }),
  });

export const favoris: Route[] = [
  privee("GET clients/moi/favoris", liste),
  privee("PUT clients/moi/favoris/{code}", (demande) => {
    const { monde, compte, parametres } = demande;
    const code = parametres.code ?? "";
    if (!monde.etablissements.has(code)) return refuser(404, "Cet établissement n’est plus publié.");
    compte.favoris = [code, ...compte.favoris.filter((autre) => autre !== code)];
    return liste(demande);
  }),
  privee("DELETE clients/moi/favoris/{code}", (demande) => {
    const { compte, parametres } = demande;
    compte.favoris = compte.favoris.filter((autre) => autre !== parametres.code);
    return liste(demande);
  }),
];
