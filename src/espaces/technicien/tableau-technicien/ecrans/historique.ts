import { bouton, el } from "../../../../commun/elements.ts";
import type { ContexteHistoriqueTechnicien } from "../../../../commun/espaces/contexte.ts";
import { etatVide } from "../../../../commun/espaces/elements.ts";
import { filtre } from "../../../../commun/espaces/filtre.ts";
import { compte } from "../../../../commun/typographie.ts";
import type { EvenementTechnicien } from "../../demo-technicien/publie.ts";
import { cibleEvt, evenements, type FiltreHistorique, lignesEvenement } from "../modele/evenements.ts";
import { TYPES_EVT } from "../modele/historique.ts";
import { aHeure } from "../modele/moments.ts";
import { donnees } from "../modele/registre.ts";
import { verifier } from "../modele/verifier/verifier.ts";
import { ligne } from "./briques.ts";

/** Filters chosen, kept when the page is redrawn. */
const filtreHist: Required<FiltreHistorique> = { type: "", intervention: "" };

function changement({ de, vers, resultat }: EvenementTechnicien): string {
  if (!de && !vers) return resultat;
  return `${de ? `« ${de} » → ` : ""}« ${vers} »`;
}

/** The page of the history: what was done about repairs since the application was opened, newest first. */
export function construireHistorique({ UI, consulter }: ContexteHistoriqueTechnicien): HTMLElement {
  const T = donnees();
  verifier(T);
  const references = [...new Set(T.historique.map((un) => un.intervention ?? ""))].filter(Boolean).sort();
  if (!references.includes(filtreHist.intervention)) filtreHist.intervention = "";

  const choisir = (cle: keyof FiltreHistorique) => (valeur: string) => {
    filtreHist[cle] = valeur;
    afficher();
  };
  const type = filtre(
    {
      id: "technicien-histo-type",
      libelle: "Type d’événement",
      options: [["", "Tous les types"], ...TYPES_EVT],
      valeur: filtreHist.type,
    },
    choisir("type"),
  );
  const demande = filtre(
    {
      id: "technicien-histo-ref",
      libelle: "Référence de dépannage",
      options: [["", "Tous les dépannages"], ...references.map((ref) => [ref, ref] as const)],
      valeur: filtreHist.intervention,
    },
    choisir("intervention"),
  );
  const compteur = el("p", "tb-caisse-resume");
  compteur.ariaLive = "polite";
  const zone = el("div", "cartes");

  const effacer = () => {
    Object.assign(filtreHist, { type: "", intervention: "" });
    const listes = [type, demande].flatMap((un) => un.querySelector("select") ?? []);
    for (const liste of listes) liste.value = "";
    afficher();
    listes[0]?.focus();
  };
  const rangee = (evenement: EvenementTechnicien) => {
    const { ref, action } = evenement;
    const libelle = action ?? "";
    const cible = cibleEvt(T, evenement);
    const carte = ligne({
      ref,
      etat: libelle,
      ton: "neutre",
      titre: cible,
      infos: [`${aHeure(evenement)} · ${evenement.par}`, changement(evenement)],
      libelle: `${ref}, ${libelle}, ${cible}, ${aHeure(evenement)}. Consulter`,
      ouvrir: () =>
        consulter("Événement de l’historique", lignesEvenement(T, evenement), `${ref} · ${libelle}`),
    });
    carte.dataset.type = evenement.type;
    return carte;
  };
  function afficher(): void {
    const montres = evenements(T, filtreHist);
    const total = T.historique.length;
    compteur.textContent = `${compte(montres.length, "événement")} sur ${total} (du plus récent au plus ancien)`;
    if (montres.length > 0) return zone.replaceChildren(...montres.map(rangee));
    zone.replaceChildren(
      ...(total === 0
        ? [
            etatVide(
              "Aucune action enregistrée",
              "Les actions réussies de la démonstration (demandes, devis, décisions, travaux, rapports, chambres, équipements) apparaîtront ici.",
            ),
          ]
        : [
            etatVide("Aucun événement", "Aucun événement ne correspond aux filtres choisis."),
            bouton("Effacer les filtres", "bouton secondaire", effacer),
          ]),
    );
  }
  afficher();
  const page = el(
    "div",
    "technicien-page",
    type,
    demande,
    compteur,
    zone,
    UI.note(
      "Historique local de démonstration : il est temporaire (effacé au rechargement de l’application) et n’est ni une preuve durable ni un journal serveur. Aucun événement ne peut être supprimé ni modifié.",
    ),
  );
  page.id = "technicien-historique";
  return page;
}
