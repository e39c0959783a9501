import type { CarteVisite } from "../../src/commun/serveur/carte-visite.ts";
import type { ProgrammeFidelite } from "../../src/commun/serveur/fidelite.ts";
import { sansAccent } from "../../src/commun/typographie.ts";
import type { Partiel } from "../contrat.ts";
import type { EtablissementSeme } from "./etablissements.ts";

/** This file makes what an establishment says of itself: contacts, hours, assistant, loyalty programme. */

export type CarteServeur = Partiel<CarteVisite>;

const domaine = (nom: string): string =>
  sansAccent(nom)
    .replace(/[^a-z\d]+/g, "-")
    .replace(/^-|-$/g, "");

/**
 * Five kinds of assistant take turns: with a paid voice, with opening hours, always open, answering without the server,
 * none. Some open by day and some by night: at any moment, a few are closed.
 */
function assistant(rang: number): CarteServeur["ia"] {
  const commun = { disponible: true, mode: "IA", vocal: true, horaires: { h24: true } };
  switch (rang % 5) {
    case 0:
      return {
        ...commun,
        nom: "Yao",
        genre: "M",
        accueil: "Akwaba ! Ici Yao. Que puis-je pour vous ?",
        voix: { type: "PAYANTE", payante: true },
      };
    case 1:
      return {
        ...commun,
        nom: "Koffi",
        genre: "M",
        horaires:
          rang % 2
            ? { h24: false, debut: "08:00", fin: "20:00" }
            : { h24: false, debut: "20:00", fin: "08:00" },
      };
    case 2:
      return { ...commun, nom: "Awa", genre: "F" };
    case 3:
      return { ...commun, nom: "Mariam", genre: "F", mode: "INFOS_PUBLIQUES", vocal: false };
    default:
      return { disponible: false };
  }
}

export function carteVisite(
  seme: EtablissementSeme,
  telephone: string,
  chambres: number,
  rang: number,
): CarteServeur {
  const site = domaine(seme.nom);
  return {
    telephones: seme.standing > 2 ? [telephone, telephone.replace("+225 27", "+225 07")] : [telephone],
    ...(seme.standing > 1 ? { email: `reception@${site}.example` } : {}),
    liens: seme.standing > 2 ? { site: `https://${site}.example`, facebook: `facebook.com/${site}` } : {},
    ...(seme.standing > 3 ? { boite_postale: `01 BP ${1000 + rang * 7} Abidjan 01` } : {}),
    categorie: seme.standing,
    nombre_chambres: chambres,
    formules: { sejour: true, nuitee: true, passage: seme.standing <= 3 },
    horaires: {
      sejour: { arrivee: "12:00", depart: "12:00" },
      nuitee: { arrivee: "20:00", depart: seme.standing > 2 ? "10:00" : "" },
    },
    ia: assistant(rang),
  };
}

/** One establishment in three has no loyalty programme. The others reward by thresholds or by a rate. */
export function programmeFidelite(rang: number): ProgrammeFidelite | null {
  if (rang % 3 === 2) return null;
  return rang % 3 === 0
    ? {
        methode: "TRANCHES",
        tranches: [
          { seuil: 100_000, bonus: 5_000 },
          { seuil: 250_000, bonus: 15_000 },
          { seuil: 400_000, bonus: 30_000 },
        ],
        taux: 0,
        resume: "Un crédit à chaque palier de dépenses, à utiliser sur votre prochaine note.",
      }
    : {
        methode: "UNIVERSELLE",
        tranches: [],
        taux: 4,
        resume: "Un crédit à chaque séjour, à utiliser sur votre prochaine note.",
      };
}
