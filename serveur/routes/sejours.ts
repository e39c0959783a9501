import { accepter, privee, type Route } from "../http.ts";

export const sejours: Route[] = [
  privee("GET", "clients/moi/reservations", () => accepter({ en_cours: [], passees: [] })),
  privee("GET", "clients/moi/codes", () => accepter({ codes: [] })),
];
