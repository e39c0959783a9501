import { bouton, el } from "../../../../commun/elements.ts";
import { estFautif, marquerFaute } from "../../../../commun/envoi.ts";
import { detail } from "../../../../commun/espaces/elements.ts";
import {
  alerteErreur,
  type Controle,
  type GroupeChamp,
  groupeChamp,
  listeChoix,
} from "../../../../commun/formulaires/champ.ts";
import type { Intervention, RapportDepannage } from "../../demo-technicien/publie.ts";
import { noterRetour } from "../memoire.ts";
import {
  type ChampTexte,
  erreursPiece,
  erreursRapport,
  RESULTATS_TEST,
  type SaisieRapport,
} from "../modele/champs-rapport.ts";
import { BORNES, PIECES_MAX, QTE_MAX } from "../modele/limites.ts";
import { enregistrerRapport, lignesRapport, recapRapport } from "../modele/rapport.ts";
import { donnees } from "../modele/registre.ts";
import { lieuDe } from "../modele/textes.ts";
import { boutonSoumettre, champTexte, formulaire, titreFormulaire, zoneTexte } from "./briques.ts";
import { type ContexteEcran, operer } from "./contexte.ts";
import {
  alerteLigne,
  champNombre,
  champNumerote,
  type LigneMobile,
  lignesMobiles,
  lireEntier,
} from "./lignes-mobiles.ts";
import { groupeNomme } from "./photos.ts";

export const voirRapport = ({ consulter }: ContexteEcran, i: Intervention, rapport: RapportDepannage): void =>
  consulter("Rapport de dépannage", lignesRapport(rapport, i), `${i.ref} · ${lieuDe(i)}`);

type PieceRapport = RapportDepannage["pieces"][number];

interface LignePiece extends LigneMobile {
  controles: readonly [designation: HTMLInputElement, quantite: HTMLInputElement];
  lire: () => PieceRapport;
}

function lignePiece(
  ref: string,
  piece: PieceRapport | undefined,
  retirer: (appui: MouseEvent) => void,
): LignePiece {
  const designation = champNumerote(champTexte(BORNES.designation[1], piece?.designation));
  const quantite = champNumerote(champNombre(1, QTE_MAX, String(piece?.quantite ?? 1)));
  const { ligne: erreur, signaler, suivre, revoir } = alerteLigne();
  const oter = bouton("", "bouton secondaire", retirer);
  let numero = 1;
  const controler = () => {
    const erreurs = erreursPiece(ligne.lire(), numero);
    marquerFaute(designation.controle, erreur, Boolean(erreurs.designation));
    marquerFaute(quantite.controle, erreur, Boolean(erreurs.quantite));
    return Object.values(erreurs).join(" ");
  };
  suivre(controler);
  const ligne: LignePiece = {
    element: el("div", "technicien-piece", designation.groupe, quantite.groupe, erreur, oter),
    controles: [designation.controle, quantite.controle],
    numeroter: (rang) => {
      numero = rang + 1;
      designation.nommer(`technicien-rap-piece-${numero}-${ref}`, `Pièce ${numero} : désignation`);
      quantite.nommer(`technicien-rap-qte-${numero}-${ref}`, `Pièce ${numero} : quantité`);
      oter.textContent = `Retirer la pièce ${numero}`;
    },
    verifier: () => signaler(controler()),
    revoir,
    lire: () => ({ designation: designation.controle.value, quantite: lireEntier(quantite.controle) }),
  };
  return ligne;
}

const CHAMPS = ["diagnostic", "cause", "travaux", "observations", "test"] as const;

/** The form that writes a repair's technical report, or completes it. */
export function formulaireRapport(ctx: ContexteEcran, hote: HTMLElement, i: Intervention): void {
  const { rapport } = i;
  const requis = (controle: HTMLTextAreaElement) => {
    controle.required = true;
    return controle;
  };
  const texteLong = (cle: ChampTexte, libelle: string, aide: string, obligatoire = false): GroupeChamp => {
    const zone = zoneTexte(3, BORNES[cle][1], rapport?.[cle] ?? "");
    return groupeChamp(obligatoire ? requis(zone) : zone, {
      id: `technicien-rap-${cle}-${i.ref}`,
      libelle: `${libelle} ${obligatoire ? "(obligatoire)" : "(facultatif)"}`,
      aide,
    });
  };
  const choixTest = listeChoix(
    "",
    [["", "Non renseigné"], ...RESULTATS_TEST.map((un) => [un, un] as const)],
    rapport?.test ?? "",
  );
  choixTest.options[0]?.remove();
  choixTest.value = rapport?.test ?? "";
  const champs: Record<(typeof CHAMPS)[number], GroupeChamp> = {
    diagnostic: texteLong(
      "diagnostic",
      "Diagnostic constaté",
      "Constat technique (10 à 500 caractères).",
      true,
    ),
    cause: texteLong("cause", "Cause probable", "Si elle est connue (5 à 300 caractères)."),
    travaux: texteLong("travaux", "Travaux effectués", "Réparation réalisée (10 à 500 caractères).", true),
    observations: texteLong("observations", "Observations complémentaires", "5 à 500 caractères."),
    test: groupeChamp<Controle>(choixTest, {
      id: `technicien-rap-test-${i.ref}`,
      libelle: "Résultat du test après réparation (facultatif)",
    }),
  };

  const zonePieces = el("div", "technicien-pieces");
  const { ligne: erreurPieces, signaler: signalerPieces } = alerteErreur(
    `technicien-rap-pieces-${i.ref}-erreur`,
  );
  const {
    lignes: pieces,
    ajouter,
    remplir,
  } = lignesMobiles(zonePieces, {
    libelle: "Ajouter une pièce",
    max: PIECES_MAX,
    creer: (piece: PieceRapport | undefined, retirer) => lignePiece(i.ref, piece, retirer),
    premier: ({ controles }) => controles[0],
  });
  remplir(rapport?.pieces ?? []);

  const lire = (): SaisieRapport => ({
    rapport: rapport?.ref ?? null,
    diagnostic: champs.diagnostic.controle.value,
    cause: champs.cause.controle.value,
    travaux: champs.travaux.controle.value,
    observations: champs.observations.controle.value,
    test: champs.test.controle.value || null,
    pieces: pieces.map((ligne) => ligne.lire()),
  });

  for (const cle of CHAMPS) champs[cle].suivre(() => erreursRapport(lire())[cle]);

  const titre = titreFormulaire(rapport ? `Compléter le rapport ${rapport.ref}` : "Rapport de dépannage");
  const form = formulaire(
    "technicien-rapport",
    titre,
    detail([
      ["Dépannage", i.ref],
      ["Statut actuel", i.statut],
      ["Lieu", `${lieuDe(i)} · ${i.type}`, "large"],
      ["Rapport", rapport?.ref ?? "Nouveau (référence attribuée à l’enregistrement)", "large"],
    ]),
    champs.diagnostic.groupe,
    champs.cause.groupe,
    champs.travaux.groupe,
    groupeNomme(
      "Pièces utilisées (facultatif)",
      zonePieces,
      erreurPieces,
      ajouter,
      el(
        "p",
        "aide-champ",
        `Déclaration seulement : aucun stock n’est diminué (aucun stock réel raccordé). ${PIECES_MAX} pièces au plus.`,
      ),
    ),
    champs.observations.groupe,
    champs.test.groupe,
    el(
      "div",
      "pile-boutons",
      boutonSoumettre("Vérifier le rapport"),
      bouton("Annuler", "bouton secondaire", () => form.remove()),
    ),
    el("p", "note", "Rapport local de démonstration : il n’est pas transmis à QUORVEL PC."),
  );

  const verifier = (saisie: SaisieRapport): boolean => {
    const erreurs = erreursRapport(saisie);
    for (const cle of CHAMPS) champs[cle].signaler(erreurs[cle]);
    signalerPieces(erreurs.pieces);
    for (const piece of pieces) piece.verifier();
    const controles = [
      ...CHAMPS.map((cle) => champs[cle].controle),
      ...pieces.flatMap(({ controles: siens }) => siens),
    ];
    controles.find(estFautif)?.focus();
    return Object.keys(erreurs).length === 0;
  };
  form.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    const saisie = lire();
    if (!verifier(saisie)) return;
    ctx.confirmer(
      rapport ? "Compléter le rapport" : "Enregistrer le rapport",
      recapRapport(i, saisie, rapport?.ref),
      () => {
        const resultat = operer(
          () => enregistrerRapport(donnees(), i.ref, saisie, null, { role: ctx.acteur }),
          "Rapport non enregistré : données de démonstration incohérentes.",
        );
        noterRetour(resultat);
        ctx.rafraichir();
        if (!resultat.ok) ctx.informer("Rapport non enregistré", resultat.erreur ?? "");
      },
    );
  });
  hote.append(form);
  titre.focus();
}
