import { bouton, el } from "../../../commun/elements.ts";
import { alerteErreur } from "../../../commun/formulaires/champ.ts";
import { icone, type NomIcone } from "../../../commun/icones-metier.ts";
import { redessiner } from "../../../systeme/demo/cadre/redessiner.ts";
import { boiteDialogue, corpsDialogue, ouvrir } from "../../../systeme/demo/fenetres/dialogue.ts";
import { formulaireReference } from "../../reception/arrivee/reference.ts";
import { modeleReception } from "../../reception/modele.ts";
import type { DonneesGerant } from "../figures.ts";
import { ficheReservationG } from "./fiche.ts";

/** Explains that the camera can't be used here, and offers to type the reference. */
function expliquerScan(donnees: DonneesGerant): void {
  ouvrir(
    boiteDialogue(
      "information",
      "Scanner un QR code",
      [
        ...corpsDialogue(
          "La lecture d’un QR code par la caméra n’est pas disponible dans cette démonstration : aucun accès à la caméra n’est demandé.",
        ),
        ...corpsDialogue("Saisissez la référence de la réservation (par exemple DEMO-R-1043)."),
      ],
      [{ texte: "Saisir la référence", action: () => ouvrirValidationResaG(donnees, true) }],
    ),
  );
}

/** Opens the window that finds a booking by its reference. */
function ouvrirValidationResaG(donnees: DonneesGerant, saisir = false): void {
  const champ = el("input");
  const { ligne, signaler } = alerteErreur("gerant-resa-erreur", champ);
  const formulaire = formulaireReference("gerant-resa-ref", champ, ligne, (reference) => {
    const { plan, regles } = modeleReception();
    const trouvee = regles.trouverReservation(plan, reference);
    signaler(trouvee.ok ? null : trouvee.erreur);
    if (!trouvee.ok) return;
    // A booking made in "Mon espace" has just joined the hotel's plan: the page below must count it.
    if (trouvee.importee) redessiner();
    ficheReservationG(donnees, trouvee.reservation);
  });
  formulaire.id = "gerant-resa-form";
  formulaire.lastElementChild?.setAttribute("id", "gerant-resa-rechercher");

  const methode = (id: string, nom: NomIcone, texte: string, agir: () => void) => {
    const element = bouton("", "bouton secondaire", agir);
    element.id = id;
    element.append(icone(nom, 20), el("span", null, texte));
    return element;
  };
  const scanner = methode("gerant-resa-qr", "oeil", "Scanner un QR code", () => expliquerScan(donnees));
  scanner.ariaHasPopup = "dialog";
  const contenu = el(
    "div",
    null,
    ...corpsDialogue(
      "Retrouvez une réservation, examinez sa fiche, puis confirmez-la ou refusez-la. Aucune décision n’est automatique.",
    ),
    el(
      "div",
      "tb-gerant-methodes",
      scanner,
      methode("gerant-resa-saisir", "loupe", "Saisir une référence", () => champ.focus()),
    ),
    formulaire,
  );
  contenu.id = "gerant-validation-fenetre";
  const boite = boiteDialogue(
    "consultation",
    "Validation des réservations",
    [contenu],
    [{ texte: "Fermer", classe: "bouton secondaire" }],
  );
  boite.id = "gerant-validation-boite";
  ouvrir(boite);
  if (saisir) champ.focus();
}

/** Main button of the manager's home page, with the number of bookings that wait for a decision. */
export function blocValidationResaG(donnees: DonneesGerant): HTMLElement {
  const { regles } = modeleReception();
  const ouvertes = donnees.R.reservations.filter((une) => regles.raisonSansDecision(une) === null);
  const compteur = el("span", "tb-cta-sous", `${ouvertes.length} en attente`);
  compteur.id = "gerant-validation-compteur";
  const element = bouton("", "tb-cta tb-gerant-validation", () => ouvrirValidationResaG(donnees));
  element.id = "gerant-validation";
  element.ariaHasPopup = "dialog";
  element.append(
    icone("formulaire", 22),
    el("span", "tb-cta-titre", "Validation des réservations"),
    compteur,
    icone("chevron", 20),
  );
  return element;
}
