import { operer } from "../../../../../commun/espaces/operer.ts";
import { alerteErreur } from "../../../../../commun/formulaires/champ.ts";
import { noterRetour } from "../../memoire.ts";
import { enregistrerCreation, type ModeCreation } from "../../modele/creation.ts";
import { donnees } from "../../modele/registre.ts";
import type { SaisieDepannage } from "../../modele/saisie-demande.ts";
import { boutonAction, listerErreurs } from "../briques.ts";
import type { ContexteEcran } from "../contexte.ts";
import type { Redaction } from "./resume.ts";

const AUTRE_PROFIL =
  "Enregistrement refusé : le profil actif n’est pas celui de l’émetteur de cette demande. Aucun dépannage enregistré.";

interface Enregistrement {
  enregistrer: HTMLButtonElement;
  brouillon: HTMLButtonElement;
  /** Line that says why the request wasn't saved. */
  erreurs: HTMLElement;
}

/** The buttons that save a request or keep it as a draft, and the line for their errors. */
export function enregistrement(
  ctx: ContexteEcran,
  { role, modification }: Redaction,
  lire: () => SaisieDepannage,
): Enregistrement {
  const { ligne: erreurs } = alerteErreur("technicien-cr-erreurs");
  let fini = false;
  const finir = (mode: ModeCreation) => {
    if (fini) return;
    if (ctx.acteur !== role) return listerErreurs(erreurs, [AUTRE_PROFIL]);
    const resultat = operer(
      () => enregistrerCreation(donnees(), role, lire(), mode, null, { photoObligatoire: true }),
      "Demande non enregistrée : données de démonstration incohérentes. Aucune modification n’a été effectuée.",
    );
    if (!resultat.ok) {
      const messages = Object.values(resultat.erreurs ?? {});
      return listerErreurs(erreurs, messages.length > 0 ? messages : [resultat.erreur ?? ""]);
    }
    fini = true;
    noterRetour(resultat);
    ctx.fermer();
    ctx.rafraichir();
  };
  return {
    enregistrer: modification
      ? boutonAction("Enregistrer les modifications", "principal", "", () => finir("modifier"))
      : boutonAction("Enregistrer la demande", "principal", "", () => finir("enregistrer")),
    brouillon: boutonAction("Mettre au brouillon", "secondaire", "", () => finir("brouillon")),
    erreurs,
  };
}
