import type { Route } from "../http.ts";
import { assistant } from "./assistant.ts";
import { catalogue } from "./catalogue.ts";
import { compte } from "./compte.ts";
import { favoris } from "./favoris.ts";
import { fidelite } from "./fidelite.ts";
import { portail } from "./portail.ts";
import { profil } from "./profil.ts";
import { restaurant } from "./restaurant.ts";
import { sejours } from "./sejours.ts";
import { sessions } from "./sessions.ts";

/** The first route that fits a request answers it. */
export const ROUTES: Route[] = [
  ...sessions,
  ...compte,
  ...favoris,
  ...catalogue,
  ...assistant,
  ...portail,
  ...sejours,
  ...restaurant,
  ...profil,
  ...fidelite,
];
