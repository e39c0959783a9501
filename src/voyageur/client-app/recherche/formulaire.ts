import { el } from "../../../commun/elements.ts";
import { informer } from "../fenetre.ts";
import { icone } from "../icones.ts";
import { champAffiner, champTypes } from "./choix.ts";
import { champClients } from "./clients.ts";
import { memoriserRecherche, R } from "./criteres.ts";
import { champDates, fauteDates } from "./dates.ts";
import { champDestination } from "./destination.ts";
import { RECHERCHE, type Saisie } from "./etat.ts";
import { nomType } from "./textes.ts";

export function boutonRechercher(texte: string): HTMLButtonElement {
  return el("button", "demarrage-bouton principal qc-rechercher", icone("loupe", 18), texte);
}

/** Makes the form's dates the search's criteria. If they are wrong, says why and returns false. */
export function retenirDates(saisie: Saisie): boolean {
  const faute = fauteDates(saisie);
  if (faute) {
    informer("Dates", faute);
    return false;
  }
  R.arrivee = saisie.arrivee;
  R.depart = saisie.depart;
  return true;
}

/**
 * The quick search: five blocks and the button that launches it. `retirer` is called when the destination, the lowest
 * rating or the order changes.
 */
export function zoneRapide(zone: HTMLElement, lancer: () => void, retirer: () => void): void {
  const { saisie } = RECHERCHE.de(zone);
  const formulaire = el("form", "qc-rapide");
  formulaire.id = "qc-recherche-rapide";
  formulaire.noValidate = true;
  const rechercher = boutonRechercher("Rechercher");
  rechercher.id = "qc-rechercher";
  formulaire.append(
    champDestination(retirer),
    champDates(saisie),
    champClients(saisie),
    champTypes(),
    champAffiner(retirer),
    rechercher,
  );
  zone.append(formulaire);
  window.QUORVEL_PORTAIL?.assistantRecherche(formulaire, () => ({ ...R, ...saisie, type: nomType(R) }));

  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    if (!retenirDates(saisie)) return;
    const destination = formulaire.querySelector<HTMLInputElement>("#qc-destination");
    // Closes the phone's keyboard, which would hide the results.
    destination?.blur();
    R.destination = destination?.value.trim() ?? "";
    memoriserRecherche();
    lancer();
  });
}
