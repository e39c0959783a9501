import { el, lien } from "../../../../commun/elements.ts";
import type { ContexteHistoriqueMenage } from "../../../../commun/espaces/contexte.ts";
import { badge, etatVide } from "../../../../commun/espaces/elements.ts";
import { entree } from "../../../../commun/espaces/entree.ts";
import { filtre } from "../../../../commun/espaces/filtre.ts";
import { compte } from "../../../../commun/typographie.ts";
import type { EvenementMenage } from "../../demo-menage/publie.ts";
import { evenements, lignesEvenement } from "../modele/historique.ts";
import { journee } from "../modele/journee.ts";
import { TON_EVT, TYPES_EVT } from "../modele/vocabulaire.ts";
import { noteBas, panneauNote } from "./kit.ts";

const NOTE_HISTO =
  "Historique local de démonstration : il disparaît au rechargement ; ce n’est ni une preuve durable ni un journal du serveur.";
const TOUS = "tous";

function ligne(evenement: EvenementMenage, { consulter }: ContexteHistoriqueMenage): HTMLElement {
  const { ref, type, action, cible, resultat, date, heure, element } = evenement;
  const quand = `${date} à ${heure}`;
  const carte = entree({
    titre: ref,
    marque: badge(action, TON_EVT[type]),
    lignes: [cible ? `${cible} · ${resultat}` : resultat, `${quand} · ${element}`],
    libelle: `${[ref, action, cible ?? "", resultat, quand].join(", ")}. Consulter le détail`,
    ouvrir: () => consulter("Événement de l’historique", lignesEvenement(evenement), action),
  });
  carte.dataset.ref = ref;
  carte.dataset.type = type;
  return carte;
}

/** Draws the history of the day, newest first, with a filter. */
export function construireHistorique(ctx: ContexteHistoriqueMenage): HTMLElement {
  const M = journee();
  const note = el("p", "tb-caisse-fictif", NOTE_HISTO);
  note.setAttribute("role", "note");
  const bloc = el("div", "menage-liste menage-histo", note);
  bloc.id = "menage-histo";
  const tous = evenements(M);
  if (tous.length === 0) {
    bloc.append(
      etatVide(
        "Aucune action aujourd’hui",
        "L’historique est vide : aucune action n’a encore été effectuée dans cette démonstration (tâche, compte rendu, signalement, objet trouvé ou réapprovisionnement).",
      ),
    );
    return bloc;
  }
  const resume = el("p", "tb-caisse-resume");
  resume.ariaLive = "polite";
  const liste = el("div", "cartes");
  const afficher = (type: string) => {
    const montres = evenements(M, type);
    resume.textContent = `${compte(montres.length, "événement")} sur ${tous.length}, du plus récent au plus ancien`;
    liste.replaceChildren(
      ...(montres.length > 0
        ? montres.map((un) => ligne(un, ctx))
        : [etatVide("Aucun événement", "Aucun événement de ce type.")]),
    );
  };
  const types = Object.entries(TYPES_EVT).flatMap(([type, libelle]) => {
    const nombre = tous.filter((un) => un.type === type).length;
    return nombre > 0 ? [[type, `${libelle} (${nombre})`] as const] : [];
  });
  bloc.append(
    filtre(
      {
        id: "menage-histo-type",
        libelle: "Type d’action",
        options: [[TOUS, `Toutes les actions (${tous.length})`], ...types],
        valeur: TOUS,
      },
      afficher,
    ),
    resume,
    liste,
  );
  afficher(TOUS);
  return bloc;
}

/** Panel with the last three events, and a link to all of them. */
export function panneauHistorique(ctx: ContexteHistoriqueMenage): HTMLElement {
  const tous = evenements(journee());
  return panneauNote(
    {
      titre: "Historique de la journée",
      icone: "liste",
      note: tous.length > 0 ? compte(tous.length, "action") : "Aucune",
    },
    [
      tous.length > 0
        ? el("div", "cartes", ...tous.slice(0, 3).map((un) => ligne(un, ctx)))
        : el("p", "aide-champ", "Aucune action effectuée aujourd’hui dans cette démonstration."),
      lien("#/e/menage/historique", "bouton secondaire", "Voir l’historique de la journée"),
      noteBas(NOTE_HISTO),
    ],
  ).panneau;
}
