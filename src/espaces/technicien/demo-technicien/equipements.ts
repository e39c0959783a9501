import type { Equipement, EtatEquipement, Localisation } from "./publie.ts";

export const ETATS_EQUIPEMENT = ["En service", "À contrôler", "En panne", "Hors service"] as const;

const equipement = (
  numero: string,
  nom: string,
  categorie: string,
  type: Localisation["type"],
  valeur: string,
  etat: EtatEquipement,
): Equipement => ({
  ref: `EQP-DEMO-${numero}`,
  nom,
  categorie,
  localisation: { type, valeur },
  etat,
  suivi: [],
});

export const equipements = (): Equipement[] => [
  equipement("001", "Climatiseur mural", "Climatisation", "Chambre", "113", "À contrôler"),
  equipement("002", "Lavabo et siphon", "Plomberie", "Chambre", "309", "En panne"),
  equipement("003", "Téléviseur", "Équipement électrique", "Chambre", "216", "En panne"),
  equipement("004", "Éclairage de chevet", "Électricité", "Chambre", "302", "En panne"),
  equipement("005", "Armoire penderie", "Mobilier technique", "Chambre", "110", "En service"),
  equipement("006", "Chauffe-eau collectif", "Plomberie", "Zone", "Étage 1", "En service"),
  equipement("007", "Tableau électrique", "Électricité", "Zone", "Étage 2", "En service"),
  equipement("008", "Climatiseur du hall", "Climatisation", "Espace commun", "Hall d’accueil", "En service"),
  equipement("009", "Ascenseur principal", "Autre", "Espace commun", "Ascenseur", "À contrôler"),
  equipement(
    "010",
    "Groupe électrogène",
    "Équipement électrique",
    "Espace commun",
    "Extérieur",
    "Hors service",
  ),
];
