import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteObjets } from "../../../../../commun/espaces/contexte.ts";
import type { PhotoJointe } from "../../../../../commun/photos.ts";
import { zonePhotosRemise } from "../../../../gouvernante/photos.ts";
import type { ObjetTrouve } from "../../../demo-menage/publie.ts";
import { journee } from "../../modele/journee.ts";
import { controlerObjet, enregistrerObjet, nombrePhotos } from "../../modele/objets.ts";
import { formulaireGuide } from "../formulaire-guide.ts";
import { noteBas } from "../kit.ts";
import { champsObjet } from "./champs.ts";
import { panneauRegistre } from "./registre.ts";

/** Draws the page of the found objects: a form to declare one, then those already declared. */
export function construireObjets(ctx: ContexteObjets): HTMLElement {
  const { module, role, confirmer } = ctx;
  const M = journee();
  const [nomLieu, nomDescription, ...reste] = "champs" in module ? (module.champs ?? []) : [];
  if (!nomLieu || !nomDescription || reste.length > 0)
    throw new Error("champs des objets trouvés inattendus");

  const { champs, vider, lire: textes } = champsObjet(M, nomLieu.nom, nomDescription.nom);
  const { lieu, chambre, espace, precision, description, conservation } = champs;

  const photos: PhotoJointe[] = [];
  const zonePrises = el("div", "groupe");
  zonePrises.id = "menage-obj-photos";
  const prises = zonePhotosRemise(zonePrises, photos, {
    base: "menage-obj",
    libelle: "Photos de l’objet (facultatives, plusieurs prises possibles)",
    sujet: "de l’objet",
  });

  const lire = () => ({ ...textes(), photos: [...photos] });
  const controle = () => controlerObjet(M, lire());

  let declare = "";
  const dire = ({ ref, description: objet, lieu: trouve, statut }: ObjetTrouve) =>
    `Déclaration ${ref} enregistrée : ${objet} (${trouve.libelle}), statut « ${statut} ».`;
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
        {
          libelle: nomDescription.nom,
          valeur: description.controle.value.trim(),
          etape: 1,
          champ: description.controle,
        },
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
    enregistrer: () => enregistrerObjet(M, lire(), null, { role }),
    incoherent: "Objet non enregistré : données de démonstration incohérentes.",
    confirmer,
    attendre: prises.quandLues,
    surSucces: ({ objet }, resultat) => {
      prises.vider();
      registre.actualiser();
      declare = objet.ref;
      resultat.montrer(
        "Objet déclaré",
        dire(objet),
        noteBas(
          "Enregistrement local de démonstration : l’objet n’est transmis ni à la réception ni à la gouvernante.",
        ),
        bouton("Déclarer un autre objet", "bouton secondaire", () => {
          vider();
          guide.retenir();
          resultat.cacher();
          guide.formulaire.hidden = false;
          guide.aller(0, lieu.controle);
        }),
      );
    },
  });
  const registre = panneauRegistre(ctx, (objet) => {
    if (objet.ref === declare) guide.resultat.remplacerTexte(dire(objet));
  });
  return el("div", "menage-formulaire", guide.resultat.zone, guide.formulaire, registre.panneau);
}
