import { hacher, type Monde } from "../monde.ts";

/** The traveller that a newcomer signs in as; the start prints it. */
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
}
