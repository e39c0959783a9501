import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteObjets } from "../../../../../commun/espaces/contexte.ts";
import { groupeChamp, listeChoix } from "../../../../../commun/formulaires/champ.ts";
import type { PhotoJointe } from "../../../../../commun/photos.ts";
import { zonePhotosRemise } from "../../../../gouvernante/photos.ts";
import { journee } from "../../modele/journee.ts";
import { controlerObjet, enregistrerObjet, nombrePhotos } from "../../modele/objets.ts";
import {
  CONS_MAX,
  ESPACES_COMMUNS,
  OBJ_DESC_MAX,
  OBJ_DESC_MIN,
  TYPES_LIEU,
} from "../../modele/vocabulaire.ts";
import { formulaireGuide } from "../formulaire-guide.ts";
import { noteBas } from "../kit.ts";
import { panneauRegistre } from "./registre.ts";

/** The place of each kind, in the order of the kinds. */
const LIEUX = ["chambre", "espace", "precision"] as const;

const texte = (longueur: number) => {
  const champ = el("input");
  champ.type = "text";
  champ.maxLength = longueur;
  return champ;
};

/** An object found during the rounds: where, what it is and where it is kept; below, those already declared. */
export function construireObjets(ctx: ContexteObjets): HTMLElement {
  const { module, role, confirmer } = ctx;
  const M = journee();
  const [nomLieu, nomDescription, ...reste] = "champs" in module ? (module.champs ?? []) : [];
  if (!nomLieu || !nomDescription || reste.length > 0)
    throw new Error("champs des objets trouvés inattendus");

  const requis = (libelle: string) => `${libelle} (obligatoire)`;
  const valeurs = (textes: readonly string[]) => textes.map((un) => [un, un] as const);
  const zone = el("textarea");
  zone.rows = 3;
  zone.maxLength = OBJ_DESC_MAX;
  const champs = {
    lieu: groupeChamp(listeChoix("Choisissez le type de lieu", valeurs(TYPES_LIEU)), {
      id: "champ-objets-0",
      libelle: requis(nomLieu.nom),
      aide: "Chambre de votre liste, espace commun ou autre lieu à préciser.",
    }),
    chambre: groupeChamp(
      listeChoix(
        "Choisissez la chambre",
        M.taches.map(({ ref, chambre }) => [ref, `Chambre ${chambre}`]),
      ),
      { id: "menage-obj-chambre", libelle: requis("Chambre") },
    ),
    espace: groupeChamp(listeChoix("Choisissez l’espace commun", valeurs(ESPACES_COMMUNS)), {
      id: "menage-obj-espace",
      libelle: requis("Espace commun"),
    }),
    precision: groupeChamp(texte(80), {
      id: "menage-obj-precision",
      libelle: requis("Lieu précis"),
      aide: "Par exemple : local technique du 2e étage.",
    }),
    description: groupeChamp(zone, {
      id: "champ-objets-1",
      libelle: requis(nomDescription.nom),
      aide: `${OBJ_DESC_MIN} à ${OBJ_DESC_MAX} caractères : nature, couleur, signes distinctifs.`,
    }),
    conservation: groupeChamp(texte(CONS_MAX), {
      id: "menage-obj-conservation",
      libelle: requis("Où l’objet est conservé"),
      aide: "Pour pouvoir le retrouver : par exemple « local entretien, étagère 2 ».",
    }),
  };
  const groupes = Object.values(champs);
  const { lieu, chambre, espace, precision, description, conservation } = champs;
  window.QUORVEL_A?.choixEnPastilles(lieu.controle);
  const montrerLieu = () => {
    for (const [rang, cle] of LIEUX.entries()) {
      champs[cle].groupe.hidden = TYPES_LIEU[rang] !== lieu.controle.value;
    }
  };
  lieu.controle.addEventListener("change", montrerLieu);
  montrerLieu();

  const photos: PhotoJointe[] = [];
  const zonePrises = el("div", "groupe");
  zonePrises.id = "menage-obj-photos";
  const prises = zonePhotosRemise(zonePrises, photos, {
    base: "menage-obj",
    libelle: "Photos de l’objet (facultatives, plusieurs prises possibles)",
    sujet: "de l’objet",
    surChange: () => guide.resumer(),
  });

  const saisie = () => ({
    typeLieu: lieu.controle.value,
    tache: chambre.controle.value,
    espace: espace.controle.value,
    precision: precision.controle.value,
    description: zone.value,
    conservation: conservation.controle.value,
    photos: [...photos],
  });
  const controle = () => controlerObjet(M, saisie());

  const guide = formulaireGuide({
    base: "menage-obj",
    etapes: [
      {
        titre: nomLieu.nom,
        contenu: [lieu.groupe, chambre.groupe, espace.groupe, precision.groupe],
        champs: { lieu, chambre, espace, precision },
      },
      {
        titre: nomDescription.nom,
        contenu: [description.groupe, conservation.groupe, zonePrises],
        champs: { description, conservation, photos: prises },
      },
    ],
    resume: {
      titre: "Résumé de la déclaration",
      note: "Enregistrement local de démonstration : la déclaration reste en mémoire jusqu’au rechargement ; rien n’est transmis.",
      envoyer: ("action" in module && module.action) || "Enregistrer l’objet",
      lignes: () => [
        { libelle: nomLieu.nom, valeur: controle().lieu?.libelle ?? "", etape: 0, champ: lieu.controle },
        { libelle: nomDescription.nom, valeur: zone.value.trim(), etape: 1, champ: zone },
        {
          libelle: "Où l’objet est conservé",
          valeur: conservation.controle.value.trim(),
          etape: 1,
          champ: conservation.controle,
        },
        { libelle: "Photos de l’objet", valeur: nombrePhotos(photos), etape: 1, champ: prises.choisir },
      ],
    },
    controler: () => controle().erreurs,
    question: () => {
      const { description: objet, lieu: trouve } = controle();
      return [
        "Enregistrer l’objet trouvé",
        `Enregistrer la déclaration « ${objet} » (${trouve?.libelle}) ? Elle restera locale à la démonstration : personne n’est averti.`,
      ];
    },
    enregistrer: () => enregistrerObjet(M, saisie(), null, { role }),
    incoherent: "Objet non enregistré : données de démonstration incohérentes.",
    confirmer,
    attendre: prises.quandLues,
    surSucces: ({ objet }, resultat) => {
      prises.vider();
      registre.actualiser();
      resultat.montrer(
        "Objet déclaré",
        `Déclaration ${objet.ref} enregistrée : ${objet.description} (${objet.lieu.libelle}), statut « ${objet.statut} ».`,
        noteBas(
          "Enregistrement local de démonstration : l’objet n’est transmis ni à la réception ni à la gouvernante.",
        ),
        bouton("Déclarer un autre objet", "bouton secondaire", () => {
          for (const { controle: champ, signaler } of groupes) {
            champ.value = "";
            signaler(null);
          }
          lieu.controle.aPastilles?.synchroniser();
          montrerLieu();
          guide.retenir();
          resultat.cacher();
          guide.formulaire.hidden = false;
          guide.aller(0, lieu.controle);
        }),
      );
    },
  });
  const registre = panneauRegistre(ctx);
  return el("div", "menage-formulaire", guide.formulaire, guide.resultat.zone, registre.panneau);
}
