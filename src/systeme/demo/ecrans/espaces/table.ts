import type { IdEspace } from "../../../../commun/espaces/cles.ts";
import { admin } from "./admin.ts";
import { caisse } from "./caisse.ts";
import { client } from "./client.ts";
import { cuisine } from "./cuisine.ts";
import type { EcransEspace } from "./ecran.ts";
import { gerant } from "./gerant.ts";
import { gouvernante } from "./gouvernante.ts";
import { menage } from "./menage.ts";
import { reception } from "./reception.ts";
import { stock } from "./stock.ts";
import { technicien } from "./technicien.ts";

/** Pages that each workspace draws itself; the engine draws all the others. */
const ESPACES: { readonly [E in IdEspace]: EcransEspace<E> } = {
  client,
  reception,
  caisse,
  menage,
  gouvernante,
  cuisine,
  stock,
  technicien,
  gerant,
  admin,
};

export const ecransDe = (id: IdEspace): EcransEspace => ESPACES[id];
