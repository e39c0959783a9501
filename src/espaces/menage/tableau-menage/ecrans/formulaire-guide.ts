import { bouton, el } from "../../../../commun/elements.ts";
import type { ConfirmerQuestion } from "../../../../commun/espaces/contexte.ts";
import { operer } from "../../../../commun/espaces/operer.ts";
import type { ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { alerteErreur, type Controle, retenirValeur } from "../../../../commun/formulaires/champ.ts";
import {
  type EtapeParcours,
  type OptionsParcours,
  type Parcours,
  parcours,
} from "../../../../commun/formulaires/parcours.ts";
import { ligneResume, titreResume } from "../../../../commun/formulaires/resume.ts";
import { uneSeuleFois, type ZoneResultat, zoneResultat } from "./elements.ts";

/** A field, or a group of photos, for which the model may return an error. */
interface ChampGuide {
  controle?: Controle;
  signaler: (erreur: string | null | undefined) => void;
  /** If the field shows an error, checks it again with `controler` at each change. */
  suivre?: (controler: () => string | undefined) => void;
}

interface EtapeGuide<C extends string> extends EtapeParcours {
  champs: Partial<Record<C, ChampGuide>>;
}

interface LigneGuide {
  libelle: string;
  valeur: string;
  /** Rank of the step that "Modifier" leads back to. */
  etape: number;
  champ?: HTMLElement;
}

interface OptionsGuide<C extends string, R> extends Pick<OptionsParcours, "attendre"> {
  /** Start of the identifiers that this form sets itself: "menage-obj" gives "menage-obj-form". */
  base: string;
  etapes: readonly EtapeGuide<C>[];
  resume: { titre: string; note: string; envoyer: string; lignes: () => readonly LigneGuide[] };
  /** Returns the error message of each faulty field. */
  controler: () => Partial<Record<C, string>>;
  /** Question asked before saving. */
  question: () => [titre: string, texte: string];
  enregistrer: () => ResultatAction<R, C>;
  /** Message shown when `enregistrer` throws. */
  incoherent: string;
  surSucces: (resultat: { ok: true } & R, zone: ZoneResultat) => void;
  confirmer: ConfirmerQuestion;
}

interface Guide extends Parcours {
  formulaire: HTMLFormElement;
  resultat: ZoneResultat;
  /** Marks the fields as unchanged: the user can then leave the page without being asked. */
  retenir: () => void;
}

/**
 * Draws a form in steps, then a summary. `controler` checks each step before the next one opens, and all of them before
 * the user is asked to confirm.
 */
export function formulaireGuide<C extends string, R>(options: OptionsGuide<C, R>): Guide {
  const { base, etapes, resume, controler, attendre } = options;
  const formulaire = el("form", "formulaire");
  formulaire.id = `${base}-form`;
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";
  const resultat = zoneResultat(`${base}-resultat`);
  const generale = alerteErreur(`${base}-erreur`);
  const lignes = el("dl", "etapes-resume");
  lignes.id = `${base}-resume`;
  const envoyer = bouton(resume.envoyer, "bouton");
  envoyer.type = "submit";
  envoyer.id = `${base}-enregistrer`;

  const champs = etapes.map((etape) => entrees(etape.champs));

  /** Shows the errors of step `rang`, or of all steps, and goes to the first error. Returns true if all is right. */
  const verifier = (rang?: number): boolean => {
    const erreurs = controler();
    const vues = champs.map((siens, autre) => (rang === undefined || rang === autre ? siens : []));
    for (const [cle, { signaler }] of vues.flat()) signaler(erreurs[cle]);
    const fautive = vues.findIndex((siens) => siens.some(([cle]) => erreurs[cle]));
    const faute = vues[fautive]?.find(([cle]) => erreurs[cle]);
    if (!faute) return true;
    const [, { controle }] = faute;
    if (controle) chemin.aller(fautive, controle);
    else chemin.montrer(fautive);
    return false;
  };

  const resumer = () =>
    lignes.replaceChildren(
      ...resume
        .lignes()
        .map(({ libelle, valeur, etape, champ }) =>
          ligneResume(libelle, valeur, () => chemin.aller(etape, champ)),
        ),
    );

  const chemin = parcours(
    formulaire,
    [
      ...etapes,
      {
        titre: "Résumé",
        contenu: [
          titreResume(resume.titre),
          el(
            "p",
            "etapes-resume-texte",
            "Vérifiez les informations avant d’enregistrer. «\u00a0Modifier\u00a0» ramène à l’étape concernée.",
          ),
          lignes,
          el("p", "note", resume.note),
          generale.ligne,
          envoyer,
        ],
      },
    ],
    { attendre, verifier, surEtape: (rang) => rang === etapes.length && resumer() },
  );

  const demander = uneSeuleFois(options.confirmer);
  const enregistrer = () => {
    const recu = operer(options.enregistrer, options.incoherent);
    if (recu.ok) {
      retenir();
      formulaire.hidden = true;
      return options.surSucces(recu, resultat);
    }
    const { general, ...autres } = recu.erreurs ?? {};
    generale.signaler(general ?? recu.erreur ?? Object.values(autres).join(" "));
  };
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    generale.signaler(null);
    if (verifier()) demander(...options.question(), enregistrer);
  });
  for (const [cle, { suivre }] of champs.flat()) suivre?.(() => controler()[cle]);

  const retenir = () => {
    for (const [, { controle }] of champs.flat()) if (controle) retenirValeur(controle);
  };
  return { ...chemin, formulaire, resultat, retenir };
}

function entrees<C extends string>(champs: Partial<Record<C, ChampGuide>>): [C, ChampGuide][] {
  const presents: [C, ChampGuide][] = [];
  for (const cle in champs) {
    const champ = champs[cle];
    if (champ) presents.push([cle, champ]);
  }
  return presents;
}
