import { commander, commandesDe, salle, sejourEnCours } from "../commandes.ts";
import { accepter, privee, type Route, refuser } from "../http.ts";

const RESTAURANT = "clients/moi/restaurant";

export const restaurant: Route[] = [
  privee(`GET ${RESTAURANT}/etablissements`, ({ monde, compte }) =>
    accepter({
      etablissements: Array.from(monde.restaurants.keys(), (code) => {
        const fiche = monde.etablissements.get(code);
        return {
          code,
          nom: fiche?.nom ?? code,
          photo: fiche?.photo ?? null,
          chambre: sejourEnCours(monde, compte, code)?.chambre ?? null,
          commune: fiche?.commune ?? null,
        };
      }),
    }),
  ),
  privee(`GET ${RESTAURANT}/commandes`, ({ monde, compte, requete, maintenant }) =>
    accepter({ commandes: commandesDe(monde, compte, requete.get("etab"), maintenant) }),
  ),
  privee(`GET ${RESTAURANT}/{code}/carte`, ({ monde, compte, parametres: { code = "" } }) => {
    const restaurant = monde.restaurants.get(code);
    if (!restaurant) return refuser(404, "Ce restaurant ne prend plus de commande depuis l’application.");
    const { plats, categories, tables } = restaurant;
    return accepter({
      etablissement: { nom: monde.etablissements.get(code)?.nom ?? code },
      plats,
      categories,
      modes: {
        chambre: sejourEnCours(monde, compte, code)?.chambre ?? null,
        tables,
        plan: salle(monde, code, restaurant),
      },
    });
  }),
  privee(
    `POST ${RESTAURANT}/{code}/commandes`,
    ({ monde, compte, parametres: { code = "" }, corps, maintenant }) => {
      const commande = commander(monde, compte, code, corps, maintenant);
      return typeof commande === "string"
        ? refuser(422, commande)
        : accepter({ reference: commande.reference });
    },
  ),
];
