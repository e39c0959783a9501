import { estJour, jourLong, minuit } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { LigneFiche } from "../../../commun/espaces/catalogue.ts";
import { presenterRechercheSejour } from "../../../espaces/client/reservation/parcours.ts";
import { estConsultation } from "../espaces.ts";
import { confirmerPuisInformer } from "../fenetres/confirmation.ts";
import { consulter } from "../fenetres/fiche.ts";
import { PAGE } from "../page.ts";
import { champDe, groupeDe, type ModuleFormulaire } from "./champs.ts";
import { type EtapeFormulaire, etapesFormulaire } from "./etapes.ts";
import { completerReservation } from "./reservation.ts";

const CRITERES =
  "Recherche de démonstration : aucune recherche n’est lancée, aucun résultat réel n’est disponible sans le serveur.";

/** Sends and stores nothing. A search shows its criteria; any other action goes through `confirmerPuisInformer`. */
function soumettre(module: ModuleFormulaire, formulaire: HTMLFormElement): void {
  if (!estConsultation(module.action)) return confirmerPuisInformer(module.action);
  const lignes = module.champs.map(({ nom, type }, rang): LigneFiche => {
    const valeur = champDe(module, formulaire, rang)?.value.trim() ?? "";
    const enLettres = module.presentation === "recherche-sejour" && type === "date" && estJour(valeur);
    return [nom, enLettres ? jourLong(minuit(valeur)) : valeur];
  });
  consulter(module.nom, lignes, "Critères saisis");
  PAGE.dialogue.querySelector(".dialogue-note")?.replaceChildren(CRITERES);
}

/** One step for each field. */
const etapesSimples = (module: ModuleFormulaire, groupes: readonly HTMLElement[]): EtapeFormulaire[] =>
  groupes.map((groupe, rang) => ({ titre: module.champs[rang]?.nom ?? "", noeuds: [groupe] }));

function mettreEnPastilles(formulaire: HTMLFormElement): void {
  const listes = Array.from(formulaire.querySelectorAll<HTMLSelectElement>("select.champ"));
  for (const liste of listes) window.QUORVEL_A?.choixEnPastilles(liste);
  formulaire.addEventListener("reset", () =>
    setTimeout(() => {
      for (const { aPastilles } of listes) aPastilles?.synchroniser();
    }),
  );
}

/** Draws a form described in the catalogue. */
export function rendreFormulaire(module: ModuleFormulaire, bloc: HTMLElement): void {
  const envoyer = el("button", "bouton", module.action);
  envoyer.type = "submit";
  const formulaire = el("form", "formulaire");
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";
  const groupes = module.champs.map((champ, rang) => groupeDe(module, champ, rang));
  formulaire.append(
    ...groupes,
    el("p", "note", "Les valeurs saisies ne sont ni enregistrées ni envoyées."),
    el(
      "div",
      "pile-boutons",
      envoyer,
      bouton("Effacer les champs", "bouton secondaire", () => formulaire.reset()),
    ),
  );
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    soumettre(module, formulaire);
  });
  bloc.append(formulaire);
  completerReservation(module, formulaire);

  const parcours =
    module.presentation === "recherche-sejour"
      ? presenterRechercheSejour(module, bloc, formulaire)
      : undefined;
  const etapes = parcours?.etapes ?? etapesSimples(module, groupes);
  const navigation = etapesFormulaire(module, formulaire, etapes, parcours?.resume);
  if (parcours && navigation) parcours.relier(navigation);
  if (parcours) return;
  mettreEnPastilles(formulaire);
  if (estConsultation(module.action)) formulaire.setAttribute("role", "search");
}
