import { lireTypes, type TypeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { enPanne } from "../../../commun/serveur/reponse.ts";
import { appeler } from "../api.ts";
import { E } from "../etat.ts";

/** Types of establishment, asked for once. Returns an empty list if the server fails: the next call then asks again. */
export async function chargerTypes(): Promise<TypeEtablissement[]> {
  if (E.types) return E.types;
  const reponse = await appeler("GET", "catalogue/types").catch(() => null);
  if (!enPanne(reponse)) E.types = reponse?.success ? lireTypes(reponse.data) : [];
  return E.types ?? [];
}
