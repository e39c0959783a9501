import { propre } from "../../src/commun/noms.ts";
import type { GenrePage } from "../contrat.ts";
import { accepter, type Gestionnaire, type Route, refuser, route } from "../http.ts";
import { correspond, nomsDe } from "../lieux.ts";
import type { Monde } from "../monde.ts";
import { accueil, ficheExperience, ficheLieu, fichePays, pageCatalogue, pageVille } from "../portail.ts";
import { heure } from "../reservations.ts";

const ABSENT = "Contenu introuvable.";

const publier = <Data>(contenu: NoInfer<Data> | null) =>
  contenu ? accepter<Data>(contenu) : refuser(404, ABSENT);

/** Functions that return a published record, by its kind, for the previews. */
const FICHES: Readonly<Record<GenrePage, (monde: Monde, cle: string) => object | null>> = {
  accueil,
  catalogue: (monde, slug) => pageCatalogue(monde, slug, 1),
  ville: pageVille,
  lieu: ficheLieu,
  service: ficheExperience,
  pays: fichePays,
};

const UNE_HEURE = 3_600_000;

const apercu: Gestionnaire<"GET portail/apercu/{jeton}"> = ({ monde, parametres, maintenant }) => {
  const vu = monde.portail.apercus.get(parametres.jeton ?? "");
  const contenu = vu && FICHES[vu.objet](monde, vu.cle);
  if (!vu || !contenu) return refuser(410, "Cet aperçu a expiré : ouvrez-en un autre depuis l’éditeur.");
  const expire = new Date(maintenant.getTime() + UNE_HEURE);
  return accepter({ objet: vu.objet, version: 3, expire_le: heure(expire), contenu });
};

const suggestions: Gestionnaire<"GET portail/recherche"> = ({ monde, requete }) => {
  const texte = requete.get("q")?.trim();
  if (!texte) return accepter({ suggestions: [] });
  const { destinations, lieux, experiences } = monde.portail;
  const publies = [
    ...Array.from(destinations.values(), ({ slug, nom, region }) => ({
      element: "ville",
      nom,
      slug,
      contexte: region,
    })),
    { element: "pays", nom: "Côte d’Ivoire", code: "CI", contexte: "Afrique de l’Ouest" },
    ...Array.from(lieux.values(), ({ slug, nom, categorie }) => ({
      element: "lieu",
      nom,
      slug,
      contexte: categorie,
    })),
    ...Array.from(experiences.values(), ({ slug, nom, categorie }) => ({
      element: "service",
      nom,
      slug,
      contexte: categorie,
    })),
  ].filter(({ nom, contexte }) => correspond(texte, nom, contexte));
  const etablissements = Array.from(monde.etablissements.values())
    .filter(({ nom, commune = "" }) => correspond(texte, nom, nomsDe(monde, commune)))
    .map(({ code, nom = code, commune = "" }) => ({
      element: "etablissement",
      nom,
      code,
      contexte: propre(commune),
    }));
  return accepter({ suggestions: [...publies, ...etablissements].slice(0, 12) });
};

export const portail: Route[] = [
  route("GET portail/accueil", ({ monde }) => accepter(accueil(monde))),
  route("GET portail/villes/{cle}", ({ monde, parametres }) =>
    publier(pageVille(monde, parametres.cle ?? "")),
  ),
  route("GET portail/lieux/{cle}", ({ monde, parametres }) =>
    publier(ficheLieu(monde, parametres.cle ?? "")),
  ),
  route("GET portail/services/{cle}", ({ monde, parametres }) =>
    publier(ficheExperience(monde, parametres.cle ?? "")),
  ),
  route("GET portail/pays/{cle}", ({ monde, parametres }) => publier(fichePays(monde, parametres.cle ?? ""))),
  route("GET portail/catalogues/{slug}", ({ monde, parametres, requete }) =>
    publier(pageCatalogue(monde, parametres.slug ?? "", Math.max(1, Number(requete.get("page")) || 1))),
  ),
  route("GET portail/apercu/{jeton}", apercu),
  route("GET portail/recherche", suggestions),
];
