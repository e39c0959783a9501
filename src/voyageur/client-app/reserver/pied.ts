import { el, faits } from "../../../commun/elements.ts";
import { blocEnvoi, dire, effacerSurPlace, ligneErreur, occuper } from "../../../commun/envoi.ts";
import { icone } from "../icones.ts";

const CONFIRMER = "Confirmer la réservation";

/** Where the booking screen says why nothing can be sent. */
export function erreurReservation(message = ""): HTMLElement {
  const ligne = ligneErreur(message);
  ligne.id = "qc-res-erreur";
  return ligne;
}

/** Ends the form with its error line, the button that sends it and a reminder that nothing is paid now. */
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

/** Shows on the form inside `zone` whether it is being sent. */
export function montrerEnvoi(zone: Element | null, enRoute: boolean): void {
  const envoi = zone?.querySelector("#qc-confirmer") ?? null;
  occuper(envoi, enRoute);
  envoi?.replaceChildren(enRoute ? "Envoi de la demande…" : CONFIRMER);
}

/** Says on the form inside `zone` why nothing was sent, if anything is to be said; `champ` is the field at fault. */
export function direRefus(zone: Element | null, message: string, champ?: Element | null): void {
  const erreur = zone?.querySelector("#qc-res-erreur") ?? null;
  dire(erreur, message, champ);
  if (message) erreur?.scrollIntoView({ block: "center" });
}
