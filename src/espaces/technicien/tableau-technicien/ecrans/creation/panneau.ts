import { el } from "../../../../../commun/elements.ts";
import { compte } from "../../../../../commun/typographie.ts";
import type { RoleDepannage } from "../../../demo-technicien/publie.ts";
import { CREATEURS } from "../../modele/createurs.ts";
import { aHeure } from "../../modele/moments.ts";
import { brouillonsDe, donnees } from "../../modele/registre.ts";
import { libelleBrouillon } from "../../modele/textes.ts";
import { boutonAction, ligne } from "../briques.ts";
import type { ContexteEcran } from "../contexte.ts";
import { assistantCreation } from "./assistant.ts";

export const CREER = "Créer un dépannage";

/** The panel where the manager or the administrator makes a request, and finds their drafts. */
export function panneauCreation(ctx: ContexteEcran, role: RoleDepannage, id: string): HTMLElement {
  const brouillons = brouillonsDe(donnees(), role);
  const creer = boutonAction(CREER, "principal", "", () => assistantCreation(ctx, role));
  creer.id = `${id}-creer`;
  const liste = el(
    "div",
    "cartes",
    ...brouillons.map((brouillon) =>
      ligne({
        ref: brouillon.ref,
        etat: "Brouillon",
        ton: "neutre",
        titre: libelleBrouillon(brouillon),
        infos: [`Mis au brouillon le ${aHeure(brouillon.demande)}`],
        libelle: `${brouillon.ref}, brouillon. Reprendre`,
        ouvrir: () => assistantCreation(ctx, role, brouillon.ref),
      }),
    ),
  );
  liste.id = `${id}-brouillons`;
  const panneau = ctx.UI.panneau(
    {
      titre: CREER,
      icone: "technicien",
      ...(brouillons.length > 0 && { note: compte(brouillons.length, "brouillon") }),
    },
    [
      creer,
      el("p", "aide-champ", `Circuit après l’enregistrement : ${CREATEURS[role].circuit}.`),
      ...(brouillons.length > 0 ? [el("p", "etiquette", "Mes brouillons (non transmis)"), liste] : []),
    ],
  );
  panneau.id = id;
  return panneau;
}
