import { join } from "node:path";
import { ouvrirBureau } from "../serveur/bureau.ts";
import { VOYAGEUR } from "../serveur/graine/comptes.ts";
import { demarrerServeur } from "../serveur/index.ts";
import { assembler } from "./construction/assembler.ts";
import { RACINE } from "./construction/modules.ts";

const dossier = join(RACINE, ".local", "application");
await assembler(dossier);
const serveur = await demarrerServeur(dossier, { application: 8080, api: 8090 });
const { adresse } = serveur;
ouvrirBureau(() => serveur.monde);

console.log(`
  L’application : ${adresse}   (largeur d’un téléphone : 360 à 430 px)
  La démonstration des espaces : ${adresse}demonstration.html
  Les échantillons : ${adresse}echantillons/
  Compte d’essai : ${VOYAGEUR.identifiant}, mot de passe « ${VOYAGEUR.motDePasse} »
`);
