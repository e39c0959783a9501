import { publier } from "../../../commun/publier.ts";
import { chambres } from "./chambres.ts";
import { clients } from "./clients.ts";
import "./publie.ts";
import { reservations } from "./reservations.ts";
import { sejours } from "./sejours.ts";

publier("QUORVEL_RECEPTION", () => ({
  joursHistorique: 7,
  chambres: chambres(),
  sejours: sejours(),
  clients: clients(),
  reservations: reservations(),
}));
