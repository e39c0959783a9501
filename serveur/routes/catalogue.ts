import type { ResumeEtablissement } from "../../src/commun/serveur/etablissement.ts";
import { publierAssistant } from "../assistant/ouverture.ts";
import type { Partiel } from "../contrat.ts";
import { type FicheServeur, TYPES } from "../graine/catalogue.ts";
import { accepter, type Demande, type Donnees, type Envoye, type Route, refuser, route } from "../http.ts";
import { correspond, destinationsDe, nomsDe, photoDe, reduire } from "../lieux.ts";

type Resume = Envoye<Partiel<ResumeEtablissement>>;

export function resume(fiche: FicheServeur): Resume {
  const {
    photos: _photos,
    presentation: _presentation,
    equipements: _equipements,
    types_chambre: _types,
    carte_visite: _carte,
    fidelite: _fidelite,
    telephone_reception: _telephone,
    adresse: _adresse,
    ...gardes
  } = fiche;
  return gardes;
}

type DemandeCatalogue = Demande<"GET catalogue/etablissements">;

/** Kilometres between two points of the globe. */
function distance(lat: number, lng: number, vers: { latitude: number; longitude: number }): number {
  const rad = Math.PI / 180;
  const dLat = (vers.latitude - lat) * rad;
  const dLng = (vers.longitude - lng) * rad;
  const a =
    Math.sin(dLat / 2) ** 2 + Math.cos(lat * rad) * Math.cos(vers.latitude * rad) * Math.sin(dLng / 2) ** 2;
  return 12_742 * Math.asin(Math.sqrt(a));
}

const ORDRES: Record<string, (un: FicheServeur, autre: FicheServeur) => number> = {
  note: (un, autre) => (autre.note_publique ?? 0) - (un.note_publique ?? 0),
  prix: (un, autre) =>
    (un.prix_nuit_a_partir_de ?? Number.MAX_SAFE_INTEGER) -
    (autre.prix_nuit_a_partir_de ?? Number.MAX_SAFE_INTEGER),
  nom: (un, autre) => (un.nom ?? "").localeCompare(autre.nom ?? "", "fr", { sensitivity: "base" }),
};

function proches(fiches: FicheServeur[], requete: DemandeCatalogue["requete"]): Resume[] {
  const lat = Number(requete.get("lat"));
  const lng = Number(requete.get("lng"));
  const rayon = Number(requete.get("rayon"));
  return fiches
    .flatMap((fiche) => {
      const km = fiche.coordonnees ? distance(lat, lng, fiche.coordonnees) : Number.POSITIVE_INFINITY;
      return km <= rayon ? [{ ...resume(fiche), distance_km: Number(km.toFixed(km < 1 ? 2 : 1)) }] : [];
    })
    .sort((un, autre) => un.distance_km - autre.distance_km);
}

function chercher({ monde, requete }: DemandeCatalogue): Donnees<"GET catalogue/etablissements"> {
  const texte = requete.get("q") ?? "";
  const type = requete.get("type");
  const noteMin = Number(requete.get("note_min") ?? 0);
  const retenues = Array.from(monde.etablissements.values()).filter(
    (fiche) =>
      (!texte ||
        correspond(texte, fiche.nom, nomsDe(monde, fiche.commune ?? ""), fiche.adresse) ||
        // Only a country's whole name counts: its first letters are also those of many towns.
        reduire(texte) === reduire(fiche.pays ?? "")) &&
      (!type || fiche.type?.code === type) &&
      (fiche.note_publique ?? 0) >= noteMin,
  );
  const tri = requete.get("tri") ?? "note";
  const toutes =
    tri === "proximite" ? proches(retenues, requete) : retenues.sort(ORDRES[tri] ?? ORDRES.note).map(resume);
  const parPage = Math.min(50, Math.max(1, Number(requete.get("par_page")) || 20));
  const page = Math.max(1, Number(requete.get("page")) || 1);
  return { etablissements: toutes.slice((page - 1) * parPage, page * parPage), total: toutes.length };
}

function compterPar(valeurs: (string | undefined)[]): [string, number][] {
  const comptes = new Map<string, number>();
  for (const valeur of valeurs) if (valeur) comptes.set(valeur, (comptes.get(valeur) ?? 0) + 1);
  return Array.from(comptes).sort(([un, a], [autre, b]) => b - a || un.localeCompare(autre, "fr"));
}

export const catalogue: Route[] = [
  route("GET catalogue/filtres", ({ monde }) => {
    const fiches = Array.from(monde.etablissements.values());
    return accepter({
      villes: compterPar(
        fiches.flatMap(({ commune }) => (commune ? destinationsDe(monde, commune) : [])),
      ).map(([nom, nombre]) => ({ nom, valeur: nom, nombre, photo: photoDe(monde, nom) ?? null })),
      total: fiches.length,
    });
  }),
  route("GET catalogue/types", ({ monde }) => {
    const comptes = new Map(compterPar(Array.from(monde.etablissements.values(), ({ type }) => type?.code)));
    return accepter({
      types: Object.entries(TYPES).map(([code, libelle]) => ({
        code,
        libelle,
        nombre: comptes.get(code) ?? 0,
      })),
    });
  }),
  route("GET catalogue/etablissements", (demande) => accepter(chercher(demande))),
  route("GET catalogue/etablissements/{code}", ({ monde, parametres, maintenant }) => {
    const fiche = monde.etablissements.get(parametres.code ?? "");
    return fiche
      ? accepter(publierAssistant(fiche, maintenant))
      : refuser(404, "Cet établissement n’est pas (ou plus) publié.");
  }),
];
