import { dateEntiere } from "../../../../../commun/dates.ts";
import { el } from "../../../../../commun/elements.ts";
import type { Ton } from "../../../../../commun/espaces/catalogue.ts";
import type { ContexteRecus } from "../../../../../commun/espaces/contexte.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { entree } from "../../../../../commun/espaces/entree.ts";
import { compte, joindre } from "../../../../../commun/typographie.ts";
import { demandesRecues, etatDemande, lieuDemande, moyenneFille, notesFille } from "../../modele/recus.ts";
import { panneauNote } from "../kit.ts";
import { ouvrirDemande } from "./detail.ts";
import { appreciation, noteEcrite, surCinq } from "./notes.ts";

const TONS: Readonly<Record<ReturnType<typeof etatDemande>, Ton>> = {
  "À nettoyer": "alerte",
  "En cours": "actif",
  Terminée: "ok",
  Propre: "ok",
};

/** Panel with the requests to clean again that the head housekeeper has sent since the application was opened. */
export function panneauDemandes(ctx: ContexteRecus): HTMLElement {
  const { QUORVEL_GOUVERNANTE: G, QUORVEL_MENAGE: M } = window;
  const demandes = demandesRecues(G, M);
  const cartes = demandes.map((remise) => {
    const { motif, date, heure, par, photos } = remise;
    const lieu = lieuDemande(G, remise);
    const etat = etatDemande(G, M, remise);
    return entree({
      titre: lieu,
      marque: badge(etat, TONS[etat]),
      lignes: [
        `« ${motif} »`,
        joindre(`${dateEntiere(date)} à ${heure}`, par, photos.length && compte(photos.length, "photo")),
      ],
      libelle: `Demande de la gouvernante : ${lieu}, ${etat}, motif : ${motif}. Voir le détail`,
      ouvrir: () => ouvrirDemande(ctx, remise),
    });
  });
  return panneauNote(
    {
      titre: "Demandes de la gouvernante",
      icone: "gouvernante",
      note: cartes.length > 0 ? String(cartes.length) : "Aucune",
    },
    [
      cartes.length > 0
        ? el("div", "cartes", ...cartes)
        : el("p", "aide-champ", "Aucune demande de la gouvernante pour le moment."),
    ],
  ).panneau;
}

/** Panel with the ratings that the maid has received since the application was opened. */
export function panneauNotes(_ctx: ContexteRecus): HTMLElement {
  const { QUORVEL_GOUVERNANTE: G, QUORVEL_MENAGE: M } = window;
  const notes = notesFille(G, M?.fille);
  const moyenne = moyenneFille(G, M?.fille);
  const lignes = notes.map((evaluation) => {
    const { note, commentaire, date, heure, par } = evaluation;
    return el(
      "div",
      `menage-note ${appreciation(note)}`,
      el("p", "menage-note-titre", lieuDemande(G, evaluation), el("span", null, noteEcrite(note))),
      el("p", "carte-sous", `${dateEntiere(date)} à ${heure} · ${par}`),
      commentaire ? el("p", "carte-sous", `« ${commentaire} »`) : null,
    );
  });
  return panneauNote(
    {
      titre: "Mes notes",
      icone: "indicateurs",
      note: moyenne === null ? "Aucune" : `Moyenne ${surCinq(moyenne)}`,
    },
    lignes.length > 0
      ? lignes
      : [
          el(
            "p",
            "aide-champ",
            "Aucune note pour le moment : la gouvernante note vos prestations après contrôle.",
          ),
        ],
  ).panneau;
}
