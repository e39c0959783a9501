import type { CleModule, IdEspace } from "../../commun/espaces/cles.ts";
import { publier } from "../../commun/publier.ts";
import { admin } from "./admin.ts";
import { caisse } from "./caisse.ts";
import { client } from "./client.ts";
import { cuisine } from "./cuisine.ts";
import { gerant } from "./gerant.ts";
import { gouvernante } from "./gouvernante.ts";
import { menage } from "./menage.ts";
import type { ConfigTableau } from "./publie.ts";
import { reception } from "./reception.ts";
import { stock } from "./stock.ts";
import { technicien } from "./technicien.ts";

publier(
  "QUORVEL_TABLEAUX",
  () =>
    ({
      "gerant/indicateurs": gerant(),
      "reception/tableau": reception(),
      "caisse/session": caisse(),
      "cuisine/kds": cuisine(),
      menage: menage(),
      "gouvernante/rapport": gouvernante(),
      "stock/tableau": stock(),
      "technicien/hors-service": technicien(),
      "admin/comptes": admin(),
      "client/reservations": client(),
    }) satisfies Partial<Record<CleModule | IdEspace, ConfigTableau>>,
);
