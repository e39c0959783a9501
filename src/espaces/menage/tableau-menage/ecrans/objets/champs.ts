import { el } from "../../../../../commun/elements.ts";
import { groupeChamp, listeChoix } from "../../../../../commun/formulaires/champ.ts";
import type { DonneesMenage } from "../../../demo-menage/publie.ts";
import {
  CONS_MAX,
  ESPACES_COMMUNS,
  OBJ_DESC_MAX,
  OBJ_DESC_MIN,
  TYPES_LIEU,
} from "../../modele/vocabulaire.ts";

/** For each type of place, the field that names the exact place. */
const COMPLEMENTS = {
  Chambre: "chambre",
  "Espace commun": "espace",
  "Autre lieu": "precision",
} as const satisfies Record<(typeof TYPES_LIEU)[number], string>;

const ligneTexte = (longueur: number) => {
  const champ = el("input");
  champ.type = "text";
  champ.maxLength = longueur;
  return champ;
};

/** Fields of a found object: where it was found, what it is, where it is kept. */
export function champsObjet(M: DonneesMenage, nomLieu: string, nomDescription: string) {
  const requis = (libelle: string) => `${libelle} (obligatoire)`;
  const valeurs = (textes: readonly string[]) => textes.map((un) => [un, un] as const);
  const chambres = M.taches.map(({ ref, chambre }) => [ref, `Chambre ${chambre}`] as const);
  const zone = el("textarea");
  zone.rows = 3;
  zone.maxLength = OBJ_DESC_MAX;
  const champs = {
    lieu: groupeChamp(listeChoix("Choisissez le type de lieu", valeurs(TYPES_LIEU)), {
      id: "champ-objets-0",
      libelle: requis(nomLieu),
      aide: "Chambre de votre liste, espace commun ou autre lieu à préciser.",
    }),
    chambre: groupeChamp(listeChoix("Choisissez la chambre", chambres), {
      id: "menage-obj-chambre",
      libelle: requis("Chambre"),
    }),
    espace: groupeChamp(listeChoix("Choisissez l’espace commun", valeurs(ESPACES_COMMUNS)), {
      id: "menage-obj-espace",
      libelle: requis("Espace commun"),
    }),
    precision: groupeChamp(ligneTexte(80), {
      id: "menage-obj-precision",
      libelle: requis("Lieu précis"),
      aide: "Par exemple : local technique du 2e étage.",
    }),
    description: groupeChamp(zone, {
      id: "champ-objets-1",
      libelle: requis(nomDescription),
      aide: `${OBJ_DESC_MIN} à ${OBJ_DESC_MAX} caractères : nature, couleur, signes distinctifs.`,
    }),
    conservation: groupeChamp(ligneTexte(CONS_MAX), {
      id: "menage-obj-conservation",
      libelle: requis("Où l’objet est conservé"),
      aide: "Pour pouvoir le retrouver : par exemple « local entretien, étagère 2 ».",
    }),
  };
  const type = champs.lieu.controle;
  window.QUORVEL_A?.choixEnPastilles(type);
  const montrerComplement = () => {
    for (const lieu of TYPES_LIEU) champs[COMPLEMENTS[lieu]].groupe.hidden = lieu !== type.value;
  };
  type.addEventListener("change", montrerComplement);
  montrerComplement();
  return {
    champs,
    lire: () => ({
      typeLieu: type.value,
      tache: champs.chambre.controle.value,
      espace: champs.espace.controle.value,
      precision: champs.precision.controle.value,
      description: zone.value,
      conservation: champs.conservation.controle.value,
    }),
    vider: () => {
      for (const { controle, signaler } of Object.values(champs)) {
        controle.value = "";
        signaler(null);
      }
      type.aPastilles?.synchroniser();
      montrerComplement();
    },
  };
}
