import { contexteDepannage } from "../contextes.ts";
import type { EcransEspace } from "./ecran.ts";
import { tableau } from "./technicien.ts";

export const admin: EcransEspace<"admin"> = {
  avant: {
    comptes: {
      panne: "Demandes de dépannage non affichées (admin/comptes)",
      dessiner: () => tableau()?.construireValidationAdmin(contexteDepannage("administrateur")),
    },
  },
};
