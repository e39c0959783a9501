/** The modules of each workspace, by their identifiers. */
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

/** Names a module over all workspaces: the same identifier may occur in two of them. */
export type CleModule<E extends IdEspace = IdEspace> = { [Un in E]: `${Un}/${IdModule<Un>}` }[E];
