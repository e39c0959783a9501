import { accepter, privee, type Route } from "../http.ts";

export const restaurant: Route[] = [
  privee("GET", "clients/moi/restaurant/commandes", () => accepter({ commandes: [] })),
];
