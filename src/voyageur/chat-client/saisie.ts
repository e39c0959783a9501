import { Brouillon, type Saisies, suivreSaisies } from "../../commun/brouillon.ts";
import { bouton, el } from "../../commun/elements.ts";
import { dictee } from "./dictee.ts";
import { imageReduite } from "./photo.ts";

const HAUTEUR = 110;

const MESSAGE = new Brouillon<Saisies>(() => []);

function outil(symbole: string, titre: string, action: () => void): HTMLButtonElement {
  const element = bouton(symbole, null, action);
  element.title = titre;
  element.setAttribute("aria-label", titre);
  return element;
}

/**
 * Adds the form for writing a message, with dictation and photos. The text stays in its field if `envoyer` returns
 * false.
 */
export function saisie(
  section: HTMLElement,
  envoyer: (texte: string, image: string | null) => boolean,
): void {
  const champ = el("textarea");
  champ.rows = 1;
  champ.maxLength = 1000;
  champ.placeholder = "Votre message";
  champ.setAttribute("aria-label", "Votre message");
  const ajuster = () => {
    champ.style.height = "";
    champ.style.height = `${Math.min(champ.scrollHeight, HAUTEUR)}px`;
  };
  champ.addEventListener("input", ajuster);

  const aide = el("p", "qk-aide");
  aide.hidden = true;
  aide.setAttribute("role", "status");
  const micro = outil("🎤", "Dicter le message", () => ecoute.basculer());
  const changer = () => champ.dispatchEvent(new Event("input"));
  const ecoute = dictee(champ, micro, aide, changer);
  // Stop the dictation when the traveller leaves the screen.
  addEventListener("hashchange", ecoute.abandonner, { once: true });

  const partir = (image: string | null) => {
    const texte = champ.value.trim();
    if (!texte && !image) return;
    ecoute.abandonner();
    if (!envoyer(texte, image)) return;
    champ.value = "";
    changer();
  };

  const fichier = el("input");
  fichier.type = "file";
  fichier.accept = "image/*";
  fichier.hidden = true;
  fichier.addEventListener("change", () => {
    const choisi = fichier.files?.[0];
    // Empty the field: otherwise, choosing the same picture again would do nothing.
    fichier.value = "";
    if (choisi) imageReduite(choisi).then(partir, (erreur: Error) => alert(erreur.message));
  });

  const depart = el("button", "qk-envoyer", "➤");
  depart.setAttribute("aria-label", "Envoyer");
  // The button must not take the focus from the field: the phone's keyboard would close.
  depart.addEventListener("mousedown", (evenement) => evenement.preventDefault());
  const formulaire = el(
    "form",
    "qk-saisie",
    outil("📎", "Joindre une image", () => fichier.click()),
    fichier,
    champ,
    micro,
    depart,
  );
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    partir(null);
    champ.focus();
  });
  champ.addEventListener("keydown", (evenement) => {
    if (evenement.key !== "Enter" || evenement.shiftKey || evenement.isComposing) return;
    evenement.preventDefault();
    formulaire.requestSubmit();
  });
  section.append(aide, formulaire);
  suivreSaisies(MESSAGE.de(section), champ);
  if (champ.value) ajuster();
}
