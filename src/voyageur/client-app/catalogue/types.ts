import { lireTypes, type TypeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { appeler } from "../api.ts";
import { E } from "../etat.ts";

/** The types of establishment, asked for once. Never fails: without a reply the next call asks again. */
export async function chargerTypes(): Promise<TypeEtablissement[]> {
  if (E.types) return E.types;
  try {
    const reponse = await appeler("GET", "catalogue/types");
    E.types = reponse.success ? lireTypes(reponse.data) : [];
    return E.types;
  } catch {
    return [];
  }
}
