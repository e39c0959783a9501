import { jourIso } from "../../src/commun/dates.ts";
import type { ChampInfo } from "../../src/commun/serveur/profil.ts";
import { accepter, type Donnees, privee, type Route, refuser } from "../http.ts";
import type { Monde } from "../monde.ts";

const FACES = ["photo", "recto", "verso"] as const;
type Nature = (typeof FACES)[number];

type Infos = Record<ChampInfo, string | null>;

export interface ProfilServeur {
  piece: { type: string; numero: string; expire_le: string | null };
  infos: Partial<Infos>;
  /** JPEG images, as they were sent. */
  images: Map<Nature, Buffer>;
}

const TYPES = {
  CNI: "Carte nationale d’identité",
  PASSEPORT: "Passeport",
  PERMIS: "Permis de conduire",
  CONSULAIRE: "Carte consulaire",
  ATTESTATION: "Attestation d’identité",
};

function profilDe(monde: Monde, compte: string): ProfilServeur {
  let profil = monde.profils.get(compte);
  if (!profil) {
    profil = { piece: { type: "", numero: "", expire_le: null }, infos: {}, images: new Map() };
    monde.profils.set(compte, profil);
  }
  return profil;
}

function piece(
  { piece: tenue, images }: ProfilServeur,
  maintenant: Date,
): Donnees<"GET clients/moi/piece">["piece"] {
  const recto = images.has("recto");
  const verso = images.has("verso");
  return {
    types: TYPES,
    ...tenue,
    recto,
    verso,
    complete: Boolean(tenue.type && tenue.numero && recto && (verso || tenue.type === "PASSEPORT")),
    expiree: tenue.expire_le !== null && tenue.expire_le < jourIso(maintenant),
  };
}

const infos = (lire: (champ: ChampInfo) => string | null): Infos => ({
  civilite: lire("civilite"),
  nom: lire("nom"),
  prenoms: lire("prenoms"),
  date_naissance: lire("date_naissance"),
  lieu_naissance: lire("lieu_naissance"),
  nationalite: lire("nationalite"),
  profession: lire("profession"),
  adresse: lire("adresse"),
  ville: lire("ville"),
  pays: lire("pays"),
});

const estNature = (nature: string | undefined): nature is Nature => FACES.some((face) => face === nature);

const estJpeg = (image: Buffer): boolean => image[0] === 0xff && image[1] === 0xd8 && image[2] === 0xff;

const enTexte = (valeur: unknown): string | null =>
  typeof valeur === "string" && valeur.trim() ? valeur.trim() : null;

export const profil: Route[] = [
  privee("GET clients/moi/piece", ({ monde, compte, maintenant }) =>
    accepter({ piece: piece(profilDe(monde, compte.id), maintenant) }),
  ),
  privee("PUT clients/moi/piece", ({ monde, compte, corps, maintenant }) => {
    const type = enTexte(corps.type);
    const numero = enTexte(corps.numero);
    if (!type || !Object.hasOwn(TYPES, type)) return refuser(422, "Ce type de pièce n’est pas accepté.");
    if (!numero || numero.length < 4) return refuser(422, "Le numéro de la pièce est trop court.");
    const tenu = profilDe(monde, compte.id);
    tenu.piece = { type, numero, expire_le: enTexte(corps.expire_le) };
    return accepter({ piece: piece(tenu, maintenant) });
  }),
  privee("GET clients/moi/infos", ({ monde, compte }) =>
    accepter({
      ...infos((champ) => profilDe(monde, compte.id).infos[champ] ?? null),
      telephone: compte.telephone,
      email: compte.email,
    }),
  ),
  privee("PUT clients/moi/infos", ({ monde, compte, corps, maintenant }) => {
    const lues = infos((champ) => enTexte(corps[champ]));
    for (const champ of ["nom", "prenoms"] as const) {
      if (!lues[champ]) return refuser(422, "Le nom et les prénoms sont obligatoires.", { champ });
    }
    const majorite = `${maintenant.getFullYear() - 16}${jourIso(maintenant).slice(4)}`;
    const ne = lues.date_naissance;
    if (ne && (!/^\d{4}-\d\d-\d\d$/.test(ne) || ne < "1900-01-01" || ne > majorite)) {
      return refuser(422, "Vérifiez la date de naissance : 16 ans au moins.", { champ: "date_naissance" });
    }
    profilDe(monde, compte.id).infos = lues;
    compte.nom_complet = `${lues.prenoms} ${lues.nom}`;
    return accepter({
      ...lues,
      telephone: compte.telephone,
      email: compte.email,
      nom_complet: compte.nom_complet,
    });
  }),
  privee("GET clients/moi/fichiers/{nature}", ({ monde, compte, parametres }) => {
    const { nature } = parametres;
    const image = estNature(nature) && profilDe(monde, compte.id).images.get(nature);
    return image
      ? accepter({ image: `data:image/jpeg;base64,${image.toString("base64")}` })
      : refuser(404, "Aucune image enregistrée.");
  }),
  privee("PUT clients/moi/fichiers/{nature}", ({ monde, compte, parametres, brut, maintenant }) => {
    const { nature } = parametres;
    if (!estNature(nature)) return refuser(404, "Image inconnue.");
    if (!estJpeg(brut)) return refuser(422, "Cette image n’est pas un JPEG.");
    if (brut.length > 4_000_000) return refuser(413, "Cette image est trop lourde.");
    const tenu = profilDe(monde, compte.id);
    tenu.images.set(nature, brut);
    return accepter({
      image: `data:image/jpeg;base64,${brut.toString("base64")}`,
      profil: { piece: piece(tenu, maintenant) },
    });
  }),
  privee("DELETE clients/moi/fichiers/photo", ({ monde, compte }) => {
    profilDe(monde, compte.id).images.delete("photo");
    return accepter({});
  }),
];
