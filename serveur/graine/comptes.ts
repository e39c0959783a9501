import type { Monde } from "../monde.ts";
import { hacher } from "../mots-de-passe.ts";

/** Account to try the application with: `npm start` prints it. */
export const VOYAGEUR = { identifiant: "0707123456", motDePasse: "bienvenue" };

export function semerComptes(monde: Monde): void {
  monde.comptes.set("a1c9e5f0-voyageur", {
    id: "a1c9e5f0-voyageur",
    nom_complet: "Aya Kouassi",
    telephone: VOYAGEUR.identifiant,
    email: "aya.kouassi@exemple.ci",
    statut: "ACTIF",
    inscription: "2025-03-14",
    motDePasse: hacher(VOYAGEUR.motDePasse),
    favoris: ["HTL-03", "HTL-06"],
  });
  monde.profils.set("a1c9e5f0-voyageur", {
    piece: { type: "CNI", numero: "CI0047812093", expire_le: "2029-06-30" },
    infos: {
      civilite: "MME",
      nom: "Kouassi",
      prenoms: "Aya",
      date_naissance: "1994-03-12",
      lieu_naissance: "Bouaké",
      nationalite: "Ivoirienne",
      adresse: "Rue des Jardins",
      ville: "Cocody",
      pays: "Côte d’Ivoire",
    },
    images: new Map(),
  });
}
