import { el } from "../../../commun/elements.ts";
import type { Espace } from "../../../commun/espaces/catalogue.ts";
import { contenuIndisponible, enteteModule } from "./entete.ts";
import { essayer, type PageGestion } from "./espaces/ecran.ts";

/** A page of a space that isn't one of its modules. */
export const ecranGestion = (espace: Espace, page: PageGestion): HTMLElement =>
  el(
    "section",
    "ecran",
    enteteModule({ espace, titre: page.titre, type: page.type }),
    essayer(page, undefined) ?? contenuIndisponible(page.explication),
  );
