import type { tableauGouvernante } from "../../gouvernante/tableau.ts";
import type { tableauMenage } from "./tableau.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_MENAGE?: ReturnType<typeof tableauMenage>;
    QUORVEL_TABLEAU_GOUVERNANTE?: ReturnType<typeof tableauGouvernante>;
  }
}
