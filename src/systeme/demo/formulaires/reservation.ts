import { el } from "../../../commun/elements.ts";
import { tarifsChambres } from "../../../commun/espaces/tarifs.ts";
import { signaler } from "../../../commun/signaler.ts";
import type {} from "../../../espaces/reception/tableau-reception/publie.ts";
import { lireRoute } from "../cadre/adresses.ts";
import { contexteClients } from "../ecrans/contextes.ts";
import { catalogue } from "../etat.ts";
import { champDe, type ModuleFormulaire } from "./champs.ts";

/** Runs `ajouter`. If it throws, logs it and returns false: the rest of the form stays usable. */
function essayer(quoi: string, ajouter: () => void): boolean {
  try {
    ajouter();
    return true;
  } catch (erreur) {
    signaler(quoi, erreur);
    return false;
  }
}

/** Adds to the reception's form "nouvelle" a choice of clients, the free rooms, and a summary with the amount. */
export function completerReservation(module: ModuleFormulaire, formulaire: HTMLFormElement): void {
  const { QUORVEL_RECEPTION, QUORVEL_TABLEAU_RECEPTION } = window;
  const concerne = lireRoute()[1] === "reception" && module.id === "nouvelle";
  if (!concerne || !QUORVEL_RECEPTION || !QUORVEL_TABLEAU_RECEPTION) return;
  const { selecteurClient, relierChoixChambre, syntheseReservation } = QUORVEL_TABLEAU_RECEPTION;

  const [client, type, chambre] = [0, 4, 5].map((rang) => champDe(module, formulaire, rang));
  if (client instanceof HTMLInputElement) {
    essayer("Choix du client non affiché (reception/nouvelle)", () =>
      client.closest(".groupe")?.append(selecteurClient(contexteClients(), client)),
    );
  }
  if (type instanceof HTMLSelectElement && chambre instanceof HTMLSelectElement) {
    essayer("Choix de la chambre non disponible (reception/nouvelle)", () =>
      relierChoixChambre(type, chambre),
    );
  }
  formulaire.addEventListener("quorvel-resume", ({ detail }) => {
    const faite = essayer("Synthèse de la réservation non affichée", () =>
      syntheseReservation(formulaire, detail, { el, tarifs: tarifsChambres(catalogue()) }),
    );
    // This class hides the plain summary, so it is only set when the detailed one was drawn.
    formulaire.classList.toggle("rc-nouvelle-resa", faite);
  });
}
