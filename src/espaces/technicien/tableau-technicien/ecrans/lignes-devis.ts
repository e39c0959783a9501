import { bouton, el } from "../../../../commun/elements.ts";
import { listeChoix } from "../../../../commun/formulaires/champ.ts";
import { parmi } from "../../../../commun/lecture.ts";
import { corbeille, formulaire as crayon } from "../../../../commun/traces.ts";
import { compte, pluriel } from "../../../../commun/typographie.ts";
import type { LigneDevis } from "../../demo-technicien/publie.ts";
import {
  erreurLigne,
  type LigneSaisie,
  type PrevisionDevis,
  previsionDevis,
  sousTotaux,
  TYPES_LIGNE,
  totalTropEleve,
} from "../modele/devis.ts";
import { BORNES, LIGNES_MAX, PRIX_MAX, QTE_MAX } from "../modele/limites.ts";
import { fcfa, nombre, texte } from "../modele/textes.ts";
import { boutonIcone, champTexte, nommerIcone } from "./briques.ts";
import {
  alerteLigne,
  champNombre,
  champNumerote,
  type LigneMobile,
  lignesMobiles,
  lireEntier,
} from "./lignes-mobiles.ts";
import { groupeNomme } from "./photos.ts";

const chiffre = (valeur: number | null): string =>
  valeur !== null && Number.isInteger(valeur) ? nombre(valeur) : "—";

interface Rangee extends LigneMobile {
  premier: HTMLElement;
  lire: () => LigneSaisie;
  /** Shows what was typed, and the line's amount. null: the line isn't valid. */
  montrer: (montant: number | null) => void;
}

/** Writes a line into its four cells: designation, quantity, price and amount. */
function ecrire(cases: readonly HTMLElement[], ligne: LigneSaisie, montant: number | null): void {
  const textes = [
    texte(ligne.designation) || "Nouvelle ligne",
    chiffre(ligne.quantite),
    chiffre(ligne.prixUnitaire),
    chiffre(montant),
  ];
  for (const [place, contenu] of cases.entries()) contenu.textContent = textes[place] ?? "";
  if (ligne.type) cases[0]?.append(" ", el("i", "technicien-ligne-type", ligne.type));
}

/** A line of the quote: its values, and below them the fields that change them. */
function rangeeDevis(
  ref: string,
  ligne: LigneDevis | undefined,
  surChange: () => void,
  supprimer: (appui: MouseEvent) => void,
): Rangee {
  const type = champNumerote(
    listeChoix(
      "Choisissez le type",
      TYPES_LIGNE.map((un) => [un, un]),
      ligne?.type,
    ),
  );
  const designation = champNumerote(champTexte(BORNES.designation[1], ligne?.designation));
  const quantite = champNumerote(champNombre(1, QTE_MAX, String(ligne?.quantite ?? 1)));
  const prix = champNumerote(champNombre(0, PRIX_MAX, ligne ? String(ligne.prixUnitaire) : ""));
  const montantSaisi = el("p", "technicien-montant");
  const { ligne: erreur, signaler, suivre, revoir } = alerteLigne();
  let rang = 0;
  const terminer = bouton("", "bouton secondaire", () => {
    rangee.verifier();
    if (!erreur.hidden) return;
    ouvrir(false);
    modifier.focus();
  });
  const saisie = el(
    "div",
    "technicien-ligne-saisie",
    type.groupe,
    designation.groupe,
    quantite.groupe,
    prix.groupe,
    montantSaisi,
    erreur,
    terminer,
  );
  const modifier = boutonIcone("modifier", "", crayon, () => {
    const ouverte = saisie.hidden === true;
    ouvrir(ouverte);
    if (ouverte) type.controle.focus();
  });
  const oter = boutonIcone("supprimer", "", corbeille, supprimer);
  const cases = ["designation", "quantite", "prix", "montant"].map((nom) =>
    el("span", `technicien-ligne-${nom}`),
  );
  const element = el(
    "li",
    "technicien-ligne",
    el("div", "technicien-ligne-affichee", ...cases, el("span", "technicien-ligne-actions", modifier, oter)),
    saisie,
  );
  saisie.addEventListener("input", surChange);
  saisie.addEventListener("change", surChange);

  const ouvrir = (ouverte: boolean) => {
    saisie.hidden = !ouverte;
    modifier.ariaExpanded = String(ouverte);
  };
  const lire = (): LigneSaisie => ({
    type: parmi(type.controle.value, TYPES_LIGNE, ""),
    designation: designation.controle.value,
    quantite: lireEntier(quantite.controle),
    prixUnitaire: lireEntier(prix.controle),
  });
  const controler = () => erreurLigne(lire(), rang);
  suivre(controler);
  const rangee: Rangee = {
    element,
    premier: type.controle,
    lire,
    numeroter: (place) => {
      rang = place;
      const debut = `Ligne ${place + 1} : `;
      const id = (champ: string) => `technicien-devis-${champ}-${place + 1}-${ref}`;
      type.nommer(id("type"), `${debut}type`);
      designation.nommer(id("designation"), `${debut}désignation`);
      quantite.nommer(id("quantite"), `${debut}quantité`);
      prix.nommer(id("prix"), `${debut}prix unitaire (FCFA)`);
      nommerIcone(modifier, `Modifier la ligne ${place + 1}`);
      nommerIcone(oter, `Supprimer la ligne ${place + 1}`);
      terminer.textContent = `Enregistrer la ligne ${place + 1}`;
      erreur.id = id("erreur");
    },
    verifier: () => signaler(controler()),
    revoir,
    montrer: (montant) => {
      ecrire(cases, lire(), montant);
      montantSaisi.textContent = `Montant : ${montant === null ? "—" : fcfa(montant)}`;
      element.classList.toggle("incomplete", montant === null);
    },
  };
  ouvrir(!ligne);
  return rangee;
}

/** The subtotals and the total of a quote, then why the total is incomplete or refused. */
function textesTotaux(prevision: PrevisionDevis): HTMLElement[] {
  const { invalides, total, depasse } = prevision;
  const textes = [
    ...sousTotaux(prevision).map(([libelle, montant]) => el("p", null, `${libelle} : ${montant}`)),
    el("p", "technicien-total", el("span", null, "Total calculé"), " ", el("b", null, fcfa(total ?? 0))),
  ];
  if (invalides > 0) {
    const exclues = `${compte(invalides, "ligne")} ${pluriel(invalides, "incomplète")}`;
    textes.push(el("p", "aide-champ", `${exclues} : non ${pluriel(invalides, "comptée")} dans le total.`));
  }
  if (depasse) textes.push(el("p", "message-erreur", totalTropEleve()));
  return textes;
}

interface LignesSaisies {
  groupe: HTMLElement;
  lire: () => LigneSaisie[];
  remplir: (lignes: readonly LigneDevis[]) => void;
}

/** The priced lines of a quote. The amounts and the totals follow what is typed. */
export function lignesSaisies(ref: string): LignesSaisies {
  const tete = el(
    "div",
    "technicien-lignes-tete",
    ...["Désignation", "Qté", "Prix Unit.", "M. Total", "Action"].map((nom) => el("span", null, nom)),
  );
  tete.ariaHidden = "true";
  const corps = el("ol", "technicien-lignes");
  const totaux = el("div", "technicien-totaux");
  totaux.ariaLive = "polite";

  const lireLignes = () => lignes.map((ligne) => ligne.lire());
  const actualiser = () => {
    const prevision = previsionDevis({ lignes: lireLignes() });
    for (const [rang, ligne] of lignes.entries()) ligne.montrer(prevision.montants[rang] ?? null);
    tete.hidden = lignes.length === 0;
    totaux.replaceChildren(...textesTotaux(prevision));
  };
  const { lignes, ajouter, remplir } = lignesMobiles(corps, {
    libelle: "Ajouter une ligne",
    max: LIGNES_MAX,
    creer: (ligne: LigneDevis | undefined, retirer) => rangeeDevis(ref, ligne, actualiser, retirer),
    premier: ({ premier }) => premier,
    surChange: actualiser,
  });
  return {
    groupe: groupeNomme("Lignes du devis", tete, corps, ajouter, totaux),
    lire: lireLignes,
    remplir,
  };
}
