import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteChambres } from "../../../../../commun/espaces/contexte.ts";
import { detail } from "../../../../../commun/espaces/elements.ts";
import type { ResultatAction } from "../../../../../commun/espaces/resultat.ts";
import {
  alerteErreur,
  focaliser,
  groupeChamp,
  listeChoix,
  retenirValeur,
} from "../../../../../commun/formulaires/champ.ts";
import { journee } from "../../modele/journee.ts";
import {
  type ChampSignalement,
  controlerSignalement,
  enregistrerSignalement,
} from "../../modele/signalements.ts";
import { tache } from "../../modele/taches.ts";
import { DESC_MAX, DESC_MIN, PRIORITES, TYPES_ANOMALIE } from "../../modele/vocabulaire.ts";
import { prendre } from "../../transmission.ts";
import { titreBloc, uneSeuleFois, zoneResultat } from "../elements.ts";
import { noteBas } from "../kit.ts";
import { ouvrirSignalements } from "./page.ts";

const ORDRE: readonly ChampSignalement[] = ["chambre", "type", "priorite", "description"];

/** An anomaly in a room of the list: typed, summed up, then confirmed. It takes the place of the list. */
export function construireSignalement(ctx: ContexteChambres): HTMLElement {
  const M = journee();
  const prepare = prendre("signalement");

  const zone = el("textarea");
  zone.rows = 4;
  zone.maxLength = DESC_MAX;
  zone.value = prepare?.description ?? "";
  const options = (valeurs: readonly string[]) => valeurs.map((valeur) => [valeur, valeur] as const);
  const groupe = {
    chambre: groupeChamp(
      listeChoix(
        "Choisissez une chambre",
        M.taches.map(({ ref, chambre, etat }) => [ref, `Chambre ${chambre} · ${etat.toLowerCase()}`]),
        prepare?.tache ?? "",
      ),
      {
        id: "menage-sig-chambre",
        libelle: "Chambre (obligatoire)",
        aide: "Chambres de votre liste.",
      },
    ),
    type: groupeChamp(listeChoix("Choisissez le type", options(TYPES_ANOMALIE)), {
      id: "menage-sig-type",
      libelle: "Type d’anomalie (obligatoire)",
    }),
    priorite: groupeChamp(listeChoix("Choisissez la priorité", options(PRIORITES)), {
      id: "menage-sig-priorite",
      libelle: "Priorité (obligatoire)",
      aide: "Urgente : risque pour la sécurité ou chambre inutilisable.",
    }),
    description: groupeChamp(zone, {
      id: "menage-sig-description",
      libelle: "Description (obligatoire)",
      aide: `${DESC_MIN} à ${DESC_MAX} caractères : lieu précis, élément concerné, constat.`,
    }),
  };
  window.QUORVEL_A?.choixEnPastilles(groupe.priorite.controle);
  const groupes = ORDRE.map((cle) => groupe[cle]);
  for (const { controle } of groupes) controle.required = true;
  const saisie = () => ({
    tache: groupe.chambre.controle.value,
    type: groupe.type.controle.value,
    priorite: groupe.priorite.controle.value,
    description: zone.value,
    origine: prepare?.origine ?? null,
  });

  const generale = alerteErreur("menage-sig-erreur");
  const verifier = bouton("Vérifier le signalement", "bouton");
  verifier.type = "submit";
  const titre = titreBloc("Signaler une anomalie");
  const formulaire = el(
    "form",
    "formulaire",
    titre,
    el(
      "p",
      "note",
      "Signalement de démonstration : il est enregistré localement et n’est transmis à personne.",
    ),
    ...groupes.map((un) => un.groupe),
    generale.ligne,
    el(
      "div",
      "pile-boutons",
      verifier,
      bouton("Retour à la liste des chambres", "bouton secondaire", ctx.retour),
    ),
  );
  formulaire.id = "menage-sig-form";
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";

  const titreRecap = titreBloc("Récapitulatif du signalement");
  const releve = el("div");
  const modifier = () => {
    recap.hidden = true;
    formulaire.hidden = false;
    verifier.focus();
  };
  const recap = el(
    "section",
    "tb-caisse-recap",
    titreRecap,
    releve,
    noteBas(
      "Après confirmation, le signalement est enregistré localement (démonstration) ; aucun technicien n’est averti.",
    ),
    el(
      "div",
      "pile-boutons",
      bouton("Enregistrer le signalement", "bouton", () => demanderEnregistrement()),
      bouton("Modifier", "bouton secondaire", modifier),
    ),
  );
  recap.id = "menage-sig-recap";
  recap.hidden = true;
  const resultat = zoneResultat("menage-sig-resultat");

  const signaler = (erreurs: Partial<Record<ChampSignalement, string>>) => {
    for (const cle of ORDRE) groupe[cle].signaler(erreurs[cle]);
    const fautif = ORDRE.find((cle) => erreurs[cle]);
    if (fautif) focaliser(groupe[fautif].controle);
  };
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    generale.signaler(null);
    const controle = controlerSignalement(M, saisie());
    signaler(controle.erreurs);
    if (!controle.ok) return;
    const { tache: concernee, type, priorite, description } = controle;
    releve.replaceChildren(
      detail([
        ["Chambre", `Chambre ${concernee.chambre} (tâche ${concernee.ref})`, "large"],
        ["Type", type],
        ["Priorité", priorite],
        ["Description", description, "large"],
      ]),
    );
    formulaire.hidden = true;
    recap.hidden = false;
    titreRecap.focus();
  });

  const demander = uneSeuleFois(ctx.confirmer);
  const demanderEnregistrement = () => {
    const chambre = tache(M, saisie().tache)?.chambre;
    demander(
      "Enregistrer le signalement",
      `Enregistrer ce signalement pour la chambre ${chambre} ? Il restera local à la démonstration : aucun technicien ne sera averti.`,
      () => {
        if (!recap.hidden) enregistrer();
      },
    );
  };
  const enregistrer = () => {
    let recu: ResultatAction<
      { signalement: { ref: string; chambre: string; priorite: string } },
      ChampSignalement
    >;
    try {
      recu = enregistrerSignalement(M, saisie(), null, { role: ctx.role });
    } catch (cause) {
      console.error(cause);
      recu = {
        ok: false,
        erreur: "Signalement non enregistré : données de démonstration incohérentes.",
      };
    }
    if (!recu.ok) {
      modifier();
      signaler(recu.erreurs ?? {});
      return generale.signaler(recu.erreurs?.general ?? recu.erreur);
    }
    for (const { controle } of groupes) retenirValeur(controle);
    recap.hidden = true;
    const { ref, chambre, priorite } = recu.signalement;
    resultat.montrer(
      "Signalement enregistré",
      `Signalement ${ref} enregistré pour la chambre ${chambre} (priorité ${priorite.toLowerCase()}).`,
      noteBas("Enregistrement local de démonstration : aucun technicien ni responsable n’a été averti."),
      bouton("Voir mes signalements", "bouton secondaire", () => {
        ctx.retour();
        ouvrirSignalements(ctx);
      }),
    );
  };
  return el("div", "menage-formulaire", formulaire, recap, resultat.zone);
}
