import { chiffresCommandes, lireCommandes } from "../../commun/serveur/commande.ts";
import { construire } from "./page.ts";
import "./publie.ts";
import { historique } from "./suivi/historique.ts";

window.QUORVEL_RESTO_CLIENT = { construire, historique, lireCommandes, chiffresCommandes };
