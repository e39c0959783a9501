import { join } from "node:path";
import { VOYAGEUR } from "../serveur/graine/comptes.ts";
import { demarrerServeur } from "../serveur/index.ts";
import { assembler } from "./construction/assembler.ts";
import { RACINE } from "./construction/modules.ts";

const dossier = join(RACINE, ".local", "application");
await assembler(dossier);
const { adresse } = await demarrerServeur(dossier, { application: 8080, api: 8090 });

console.log(`
  L’application : ${adresse}   (largeur d’un téléphone : 360 à 430 px)
  Les échantillons : ${adresse}echantillons/
  Compte d’essai : ${VOYAGEUR.identifiant}, mot de passe « ${VOYAGEUR.motDePasse} »
`);
