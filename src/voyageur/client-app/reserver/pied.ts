import { el, faits } from "../../../commun/elements.ts";
import { blocEnvoi, occuper } from "../../../commun/formulaires/bloc-envoi.ts";
import { dire, effacerSurPlace, ligneErreur } from "../../../commun/formulaires/erreurs.ts";
import { icone } from "../icones.ts";

const CONFIRMER = "Confirmer la réservation";

/** Creates the error line of the booking screen. */
export function erreurReservation(message = ""): HTMLElement {
  const ligne = ligneErreur(message);
  ligne.id = "qc-res-erreur";
  return ligne;
}

/** Adds the error line, the button "Confirmer la réservation", and a reminder that nothing is paid now. */
export function poserPied(formulaire: HTMLFormElement, message: string): void {
  const erreur = erreurReservation(message);
  const envoi = el("button", "demarrage-bouton principal qr-confirmer", CONFIRMER);
  envoi.id = "qc-confirmer";
  const mention = el(
    "p",
    "qr-mention",
    icone("calendrierCoche", 15),
    el("span", null, ...faits("Confirmée par l’établissement · sans paiement en ligne")),
  );
  formulaire.append(blocEnvoi(...formulaire.childNodes, erreur, envoi, mention));
  formulaire.addEventListener("change", () => effacerSurPlace(erreur));
}

/** Disables the form inside `zone` while it is being sent. */
export function montrerEnvoi(zone: Element | null, enRoute: boolean): void {
  const envoi = zone?.querySelector("#qc-confirmer") ?? null;
  occuper(envoi, enRoute);
  envoi?.replaceChildren(enRoute ? "Envoi de la demande…" : CONFIRMER);
}

/** Shows an error on the form inside `zone`; an empty message clears it. `champ`: the field at fault. */
export function direRefus(zone: Element | null, message: string, champ?: Element | null): void {
  const erreur = zone?.querySelector("#qc-res-erreur") ?? null;
  dire(erreur, message, champ);
  if (message) erreur?.scrollIntoView({ block: "center" });
}
