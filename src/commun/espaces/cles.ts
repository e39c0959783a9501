/** Identifiers of each workspace's modules (its pages). */
interface ModulesParEspace {
  client: "recherche" | "reservations" | "sejour" | "restaurant" | "fidelite" | "reclamation" | "profil";
  reception: "tableau" | "reservations" | "occupations" | "nouvelle" | "reference" | "qr" | "clients";
  caisse: "session" | "encaissement" | "creances" | "recus" | "remboursement";
  menage: "chambres" | "compte-rendu" | "objets" | "consommables" | "checklist";
  gouvernante: "programme" | "attribution" | "zones" | "inspection" | "rapport";
  cuisine: "kds" | "recettes" | "ruptures" | "articles" | "ventes" | "journal" | "commandes";
  stock: "tableau" | "articles" | "entree" | "transferts" | "fournisseurs" | "inventaire";
  technicien: "interventions" | "hors-service" | "historique";
  gerant: "indicateurs" | "tarifs" | "finances" | "assistant";
  admin: "comptes" | "roles" | "creer" | "etablissement" | "modules";
}

export type IdEspace = keyof ModulesParEspace;

export type IdModule<E extends IdEspace = IdEspace> = ModulesParEspace[E];

/** A module of any workspace, such as "client/profil": two workspaces may use the same identifier. */
export type CleModule<E extends IdEspace = IdEspace> = { [Un in E]: `${Un}/${IdModule<Un>}` }[E];
