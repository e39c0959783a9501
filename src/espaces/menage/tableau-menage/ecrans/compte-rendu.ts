import { bouton, el, lien } from "../../../../commun/elements.ts";
import type { ContexteCompteRendu } from "../../../../commun/espaces/contexte.ts";
import { EQUIPEMENTS } from "../../../../commun/espaces/entretien.ts";
import { fiche } from "../../../../commun/fiche.ts";
import { groupeChamp, listeChoix } from "../../../../commun/formulaires/champ.ts";
import type { CompteRenduEntretien, DonneesMenage } from "../../demo-menage/publie.ts";
import { controlerCompteRendu, enregistrerCompteRendu, lignesCompteRendu } from "../modele/compte-rendu.ts";
import { journee } from "../modele/journee.ts";
import { projeter } from "../modele/projection.ts";
import { tache } from "../modele/taches.ts";
import { OBS_MAX, OBS_MIN } from "../modele/vocabulaire.ts";
import { prendre, preparerSignalement } from "../transmission.ts";
import type { ZoneResultat } from "./elements.ts";
import { formulaireGuide } from "./formulaire-guide.ts";
import { noteBas } from "./kit.ts";

const ADRESSE_CHAMBRES = "#/e/menage/chambres";

/** The report's three fields, named as the page's description says. `choisie`: the cleaning task chosen at first. */
function champsCompteRendu(M: DonneesMenage, noms: readonly string[], choisie: string | undefined) {
  const champ = (rang: number) => ({
    id: `champ-compte-rendu-${rang}`,
    libelle: `${noms[rang]} (obligatoire)`,
  });
  const chambre = groupeChamp(
    listeChoix(
      "Choisissez une chambre",
      M.taches.map(({ ref, chambre, etat, compteRendu }) => [
        ref,
        `Chambre ${chambre} · ${etat.toLowerCase()}${compteRendu ? " · compte rendu enregistré" : ""}`,
      ]),
      choisie,
    ),
    { ...champ(0), aide: "Chambres de votre liste ; une chambre doit être commencée." },
  );
  const zone = el("textarea");
  zone.rows = 4;
  zone.maxLength = OBS_MAX;
  const observations = groupeChamp(zone, {
    ...champ(1),
    aide: `${OBS_MIN} à ${OBS_MAX} caractères (« RAS » si rien à signaler).`,
  });
  const equipements = groupeChamp(
    listeChoix(
      "Choisissez l’état constaté",
      EQUIPEMENTS.map((constat) => [constat, constat]),
    ),
    {
      ...champ(2),
      aide: "Eau, WC et électricité. Le signalement détaillé d’une anomalie se fait par « Signaler une anomalie ».",
    },
  );
  for (const { controle } of [chambre, observations, equipements]) controle.required = true;
  window.QUORVEL_A?.choixEnPastilles(equipements.controle);

  return { chambre, observations, equipements };
}

/** Shows the saved report. If the maid has found an anomaly, a button leads to the form that reports it. */
function montrerEnregistre(compteRendu: CompteRenduEntretien, { montrer }: ZoneResultat): void {
  const { ref, chambre, tache: concernee, observations, equipements } = compteRendu;
  const releve = fiche(lignesCompteRendu(compteRendu));
  releve.id = "menage-cr-fiche";
  const signaler = bouton("Signaler l’anomalie", "bouton", () => {
    preparerSignalement(concernee, observations, ref);
    location.hash = ADRESSE_CHAMBRES;
  });
  signaler.id = "menage-cr-signaler";
  const anomalie = equipements === "Anomalie à signaler";
  montrer(
    "Compte rendu enregistré",
    `Compte rendu ${ref} enregistré pour la chambre ${chambre} et rattaché à la tâche ${concernee}.`,
    releve,
    noteBas("Enregistrement local de démonstration : rien n’est transmis au serveur."),
    anomalie
      ? el(
          "p",
          "aide-champ",
          "Vous avez indiqué une anomalie (eau, WC ou courant) : signalez-la pour en garder la trace.",
        )
      : null,
    anomalie ? signaler : null,
    lien(ADRESSE_CHAMBRES, "bouton secondaire", "Voir la liste des chambres"),
  );
}

/** Draws the form of the cleaning report. The cleaning of the room must have begun. */
export function construireCompteRendu({ module, role, confirmer }: ContexteCompteRendu): HTMLElement {
  const M = journee();
  const noms = "champs" in module ? (module.champs ?? []).map(({ nom }) => nom) : [];
  const [nomChambre, nomObservations, nomEquipements, ...reste] = noms;
  if (!nomChambre || !nomObservations || !nomEquipements || reste.length > 0) {
    throw new Error("champs du compte rendu inattendus");
  }

  const { chambre, observations, equipements } = champsCompteRendu(M, noms, prendre("compteRendu"));
  const lire = () => ({
    tache: chambre.controle.value,
    observations: observations.controle.value,
    equipements: equipements.controle.value,
  });
  const choisie = () => tache(M, chambre.controle.value);

  const guide = formulaireGuide({
    base: "menage-cr",
    etapes: [
      { titre: nomChambre, contenu: [chambre.groupe], champs: { chambre } },
      { titre: nomObservations, contenu: [observations.groupe], champs: { observations } },
      { titre: nomEquipements, contenu: [equipements.groupe], champs: { equipements } },
    ],
    resume: {
      titre: "Résumé du compte rendu",
      note: "Enregistrement local de démonstration : le compte rendu reste en mémoire jusqu’au rechargement ; rien n’est transmis.",
      envoyer: ("action" in module && module.action) || "Enregistrer le compte rendu",
      lignes: () => {
        const une = choisie();
        return [
          {
            libelle: nomChambre,
            valeur: une ? `Chambre ${une.chambre} (tâche ${une.ref}, ${une.etat.toLowerCase()})` : "",
            etape: 0,
            champ: chambre.controle,
          },
          {
            libelle: nomObservations,
            valeur: observations.controle.value.trim(),
            etape: 1,
            champ: observations.controle,
          },
          {
            libelle: nomEquipements,
            valeur: equipements.controle.value,
            etape: 2,
            champ: equipements.controle,
          },
        ];
      },
    },
    controler: () => controlerCompteRendu(M, lire()).erreurs,
    question: () => {
      const une = choisie();
      return [
        "Enregistrer le compte rendu",
        `Enregistrer le compte rendu de la chambre ${une?.chambre} ? Il sera rattaché à la tâche ${une?.ref}.`,
      ];
    },
    enregistrer: () => {
      const resultat = enregistrerCompteRendu(M, lire(), null, { role });
      if (resultat.ok) projeter();
      return resultat;
    },
    incoherent: "Compte rendu non enregistré : données de démonstration incohérentes.",
    confirmer,
    surSucces: ({ compteRendu }, zone) => montrerEnregistre(compteRendu, zone),
  });
  return el("div", "menage-formulaire", guide.resultat.zone, guide.formulaire);
}
