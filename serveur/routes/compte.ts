import { accepter, privee, type Route } from "../http.ts";

export const compte: Route[] = [
  privee("GET clients/moi", ({ monde, compte }) =>
    accepter({
      id: compte.id,
      nom_complet: compte.nom_complet,
      telephone: compte.telephone,
      email: compte.email,
      statut: compte.statut,
      inscription: compte.inscription,
      photo: monde.profils.get(compte.id)?.images.has("photo") ?? false,
    }),
  ),
];
