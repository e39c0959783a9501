import { privee, type Route, refuser } from "../http.ts";

export const fichiers: Route[] = [
  privee("GET", "clients/moi/fichiers/{nature}", () => refuser(404, "Aucune image enregistrée.")),
];
