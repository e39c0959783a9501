import { borner } from "../../../commun/bornes.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { vivant } from "../../../commun/vivant.ts";
import { champ } from "./champ.ts";
import { LIMITES, R } from "./criteres.ts";
import type { Saisie } from "./etat.ts";
import { clientsTexte } from "./textes.ts";

const COMPTEURS = [
  ["adultes", "Adultes"],
  ["enfants", "Enfants"],
  ["chambres", "Chambres"],
] as const;

function compteur([cle, libelle]: (typeof COMPTEURS)[number], changer: () => void): HTMLElement {
  const [min, max] = LIMITES[cle];
  const touche = (signe: string, sens: string, pas: number) => {
    const element = bouton(signe, "qc-compteur-bouton", () => {
      R[cle] = Math.min(max, Math.max(min, R[cle] + pas));
      montrer();
      changer();
    });
    element.setAttribute("aria-label", `${libelle} : ${sens}`);
    return element;
  };
  const moins = touche("−", "moins", -1);
  const plus = touche("+", "plus", 1);
  const valeur = el("span", "qc-compteur-valeur");
  valeur.id = `qc-${cle}`;
  valeur.ariaLive = "polite";
  const montrer = () => {
    (vivant(valeur) ?? valeur).textContent = String(R[cle]);
    borner(vivant(moins) ?? moins, vivant(plus) ?? plus, R[cle] <= min, R[cle] >= max);
  };
  montrer();
  return el("div", "qc-compteur", el("b", null, libelle), moins, valeur, plus);
}

export function champClients(tenue: Saisie): HTMLElement {
  const ouvrir = (ouvert: boolean) => {
    tenue.clients = ouvert;
    const panneauMontre = vivant(panneau);
    if (panneauMontre) panneauMontre.hidden = !ouvert;
    vivant(resume)?.setAttribute("aria-expanded", String(ouvert));
  };
  const resume = bouton(clientsTexte(), "champ qc-champ-valeur", () => ouvrir(!tenue.clients));
  resume.id = "qc-clients";
  const changer = () => {
    const montre = vivant(resume);
    if (montre) montre.textContent = clientsTexte();
  };
  const panneau = el(
    "div",
    null,
    ...COMPTEURS.map((ligne) => compteur(ligne, changer)),
    bouton("Terminé", "demarrage-bouton secondaire court qc-termine", () => ouvrir(false)),
  );
  panneau.id = "qc-panneau-clients";
  panneau.hidden = !tenue.clients;
  resume.setAttribute("aria-controls", panneau.id);
  resume.setAttribute("aria-expanded", String(tenue.clients));
  return champ("qc-champ-clients", "personnes", el("span", null, "Clients"), resume, panneau);
}
