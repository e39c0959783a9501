import { accepter, type Route, route } from "../http.ts";

export const portail: Route[] = [
  route("GET", "portail/accueil", () => accepter({ publie: false, sections: [] })),
];
