import { LIB_ETAT } from "../../../../../commun/espaces/chambres.ts";
import {
  alerteErreur,
  type Controle,
  type GroupeChamp,
  groupeChamp,
  listeChoix,
  listeDe,
} from "../../../../../commun/formulaires/champ.ts";
import { estFautif, marquerFaute } from "../../../../../commun/formulaires/erreurs.ts";
import type { Intervention, RoleDepannage } from "../../../demo-technicien/publie.ts";
import { BORNES } from "../../modele/limites.ts";
import { chambres, donnees, menage, signalement } from "../../modele/registre.ts";
import type { ChampCreation, SaisieDepannage } from "../../modele/saisie-demande.ts";
import { signalementsEnAttente } from "../../modele/suivi-signalements.ts";
import { champTexte, zoneTexte } from "../briques.ts";

type Saisie = Pick<
  SaisieDepannage,
  "signalement" | "type" | "priorite" | "description" | "lieu" | "chambre" | "endroit"
>;

export interface ChampsCreation {
  /** Fields of the steps "Description de la panne" and "Lieu". */
  panne: readonly HTMLElement[];
  lieu: readonly HTMLElement[];
  lire: () => Saisie;
  /** Shows these messages and clears every other one. */
  signaler: (erreurs: Partial<Record<ChampCreation, string>>) => void;
  /** Sets the check made at each change: a message disappears as soon as its field is right. */
  suivre: (controler: () => Partial<Record<ChampCreation, string>>) => void;
  /** The first field at fault. */
  fautif: () => HTMLElement | undefined;
}

const valeurs = (liste: readonly string[]) => liste.map((un) => [un, un] as const);

const champ = <C extends Controle>(
  controle: C,
  cle: string,
  libelle: string,
  aide?: string,
): GroupeChamp<C> => groupeChamp(controle, { id: `technicien-cr-${cle}`, libelle, ...(aide && { aide }) });

/** The list of reported faults that a technician can answer: faults without an answer, and the request's own fault. */
function choixSignalement(
  role: RoleDepannage,
  i: Intervention | null,
): GroupeChamp<HTMLSelectElement> | null {
  if (role !== "technicien") return null;
  const sien = signalement(i?.signalement ?? null);
  const offerts = [...signalementsEnAttente(donnees()), ...(sien ? [sien] : [])];
  if (offerts.length === 0) return null;
  const liste = listeDe(
    [
      ["", "Aucun (saisie directe)"],
      ...offerts.map(({ ref, chambre, type }) => [ref, `${ref} · Chambre ${chambre} · ${type}`] as const),
    ],
    sien?.ref,
  );
  return champ(
    liste,
    "signalement",
    "Signalement de l’agent d’entretien",
    "Facultatif : la demande reprend alors le signalement à l’identique.",
  );
}

/** The fields of the step "Description de la panne". */
const PANNE = ["type", "priorite", "description"] as const;

/** The fields that describe the fault and its place. A reported fault fills them in. */
function champsDemande(i: Intervention | null) {
  const { TYPES_ANOMALIE, PRIORITES } = menage();
  const [min, max] = BORNES.description;
  const [plusCourt, plusLong] = BORNES.endroit;
  return {
    type: champ(
      listeChoix("Choisissez le type", valeurs(TYPES_ANOMALIE), i?.type ?? ""),
      "type",
      "Type de panne (obligatoire)",
    ),
    priorite: champ(
      listeChoix("Choisissez la priorité", valeurs(PRIORITES), i?.priorite ?? ""),
      "priorite",
      "Priorité (obligatoire)",
    ),
    description: champ(
      zoneTexte(3, max, i?.description),
      "description",
      "Description de la panne (obligatoire)",
      `Le dépannage à faire, précisément : « Le robinet du lavabo ne coule plus », « L’interrupteur de l’entrée ne répond pas » (${min} à ${max} caractères).`,
    ),
    lieu: champ(
      listeChoix(
        "",
        [
          ["chambre", "Une chambre"],
          ["autre", "Autre endroit de l’hôtel"],
        ],
        i?.endroit ? "autre" : "chambre",
      ),
      "lieu",
      "Lieu du dépannage (obligatoire)",
    ),
    chambre: champ(
      listeChoix(
        "Choisissez la chambre",
        chambres().map((une) => [une.numero, `Chambre ${une.numero} · ${LIB_ETAT[une.etat]} · ${une.type}`]),
        i?.chambre ?? "",
      ),
      "chambre",
      "Numéro de la chambre",
    ),
    endroit: champ(
      champTexte(plusLong, i?.endroit ?? ""),
      "endroit",
      "Endroit précis dans l’hôtel",
      `Exemples : hall d’accueil, cuisine, parking, couloir du 2e étage (${plusCourt} à ${plusLong} caractères).`,
    ),
  };
}

/**
 * Returns a function that copies a reported fault into the fields and disables them. Without a fault, it restores what
 * was typed.
 */
function copieSignalement(champs: ReturnType<typeof champsDemande>): (ref: string) => void {
  const { type, lieu, chambre, endroit } = champs;
  const copies = Object.values(champs);
  let avant = new Map<Controle, string>();
  return (ref) => {
    const choisi = signalement(ref || null);
    if (choisi) {
      // `lieu` always has a value: it doesn't count as something typed.
      if (!type.controle.disabled && copies.some((un) => un !== lieu && un.controle.value)) {
        avant = new Map(copies.map(({ controle }) => [controle, controle.value]));
      }
      for (const cle of PANNE) champs[cle].controle.value = choisi[cle];
      lieu.controle.value = "chambre";
      chambre.controle.value = choisi.chambre;
      endroit.controle.value = "";
    } else {
      for (const [controle, valeur] of avant) controle.value = valeur;
      avant.clear();
    }
    for (const { controle } of copies) {
      controle.disabled = choisi !== null;
      if (controle instanceof HTMLSelectElement) controle.aPastilles?.synchroniser();
    }
  };
}

/** The fields of a request. A technician can take them from a reported fault. */
export function champsCreation(role: RoleDepannage, i: Intervention | null): ChampsCreation {
  const repris = choixSignalement(role, i);
  const champs = champsDemande(i);
  const { type, priorite, description, lieu, chambre, endroit } = champs;
  const erreurLieu = alerteErreur("technicien-cr-lieu-precis-erreur", chambre.controle, endroit.controle);
  window.QUORVEL_A?.choixEnPastilles(priorite.controle);
  window.QUORVEL_A?.choixEnPastilles(lieu.controle);
  const copier = copieSignalement(champs);

  const montrerLieu = () => {
    const enChambre = lieu.controle.value !== "autre";
    chambre.groupe.hidden = !enChambre;
    endroit.groupe.hidden = enChambre;
  };
  const appliquerSignalement = () => {
    copier(repris?.controle.value ?? "");
    montrerLieu();
  };
  const signaler = (erreurs: Partial<Record<ChampCreation, string>>) => {
    repris?.signaler(erreurs.signalement);
    for (const cle of PANNE) champs[cle].signaler(erreurs[cle]);
    erreurLieu.signaler(erreurs.lieu);
    const vise = lieu.controle.value === "autre" ? endroit.controle : chambre.controle;
    for (const controle of [endroit.controle, chambre.controle]) {
      marquerFaute(controle, erreurLieu.ligne, Boolean(erreurs.lieu) && controle === vise);
    }
  };
  lieu.controle.addEventListener("change", () => {
    montrerLieu();
    // The message was about the other type of place.
    erreurLieu.signaler(null);
  });
  repris?.controle.addEventListener("change", () => {
    appliquerSignalement();
    // All fields have just changed: the messages are out of date.
    signaler({});
  });
  appliquerSignalement();

  return {
    panne: [...(repris ? [repris.groupe] : []), type.groupe, priorite.groupe, description.groupe],
    lieu: [lieu.groupe, chambre.groupe, endroit.groupe, erreurLieu.ligne],
    lire: () => ({
      signalement: repris?.controle.value ?? "",
      type: type.controle.value,
      priorite: priorite.controle.value,
      description: description.controle.value,
      lieu: lieu.controle.value,
      chambre: chambre.controle.value,
      endroit: endroit.controle.value,
    }),
    signaler,
    suivre: (controler) => {
      for (const cle of PANNE) champs[cle].suivre(() => controler()[cle]);
      erreurLieu.suivre(() => controler().lieu);
    },
    fautif: () =>
      [...(repris ? [repris] : []), ...Object.values(champs)].map(({ controle }) => controle).find(estFautif),
  };
}
