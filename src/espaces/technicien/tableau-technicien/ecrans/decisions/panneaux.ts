import { el } from "../../../../../commun/elements.ts";
import { compte } from "../../../../../commun/typographie.ts";
import type { DecisionDevis, Intervention, Statut } from "../../../demo-technicien/publie.ts";
import { LIB_MODE, totauxDevis } from "../../modele/devis.ts";
import { lignesIntervention } from "../../modele/lignes.ts";
import { aHeure } from "../../modele/moments.ts";
import { devisCourant, donnees, finCourante, identite } from "../../modele/registre.ts";
import { A_CONFIRMER, A_VALIDER, DEVIS_ATTENTE, DEVIS_SOUMIS, TERMINE_TECH } from "../../modele/statuts.ts";
import { fcfa, lieuDe, lieuMin, texte } from "../../modele/textes.ts";
import { galerie } from "../briques.ts";
import type { ContexteEcran } from "../contexte.ts";
import { voirDevis } from "../devis.ts";
import { voirFin } from "../fin.ts";
import { compteurDecisions, dernieresDecisions, listeDecisions, rangeeDecision } from "./rangee.ts";

const enStatut = (statut: Statut): Intervention[] =>
  donnees().interventions.filter((i) => i.statut === statut);

const voirDemande = ({ consulter }: ContexteEcran, i: Intervention): void =>
  consulter("Demande de dépannage", lignesIntervention(i), lieuDe(i));

const sujet = (i: Intervention): string => `${lieuDe(i)} · ${i.type}`;

const priorite = (i: Intervention): string => `Priorité ${texte(i.priorite).toLowerCase()}`;

/** "1 version précédente refusée"; empty when there is none. */
const precedentes = (nombre: number, nom: string): string[] =>
  nombre > 0 ? [nombre > 1 ? `${nombre} ${nom}s précédentes refusées` : `1 ${nom} précédente refusée`] : [];

const panneau = (
  { UI }: ContexteEcran,
  titre: string,
  nombre: number,
  contenu: readonly Node[],
): HTMLElement => UI.panneau({ titre, icone: "technicien", note: `${nombre} en attente` }, [...contenu]);

const note = (role: "administrateur" | "gerant", suite: string): HTMLElement =>
  el("p", "note", `Démonstration locale : vous agissez comme ${identite(donnees(), role)} ; ${suite}`);

/** The panel where the manager confirms or refuses new requests. */
export function panneauConfirmation(ctx: ContexteEcran): HTMLElement {
  const demandes = enStatut(A_CONFIRMER);
  return panneau(ctx, "Demandes à confirmer", demandes.length, [
    compteurDecisions(demandes.length, "demande à confirmer", "demandes à confirmer"),
    listeDecisions(
      demandes.map((i) =>
        rangeeDecision(ctx, "gerant", i, {
          ref: i.ref,
          titre: sujet(i),
          infos: [
            `${priorite(i)} · enregistrée le ${aHeure(i.demande)} par ${i.demande.par}`,
            i.description,
            `${compte(i.demande.photos.length, "photo")} de la panne`,
          ],
          libelle: `${i.ref}, ${lieuMin(i)}, ${i.type}, à confirmer. Consulter`,
          ouvrir: () => voirDemande(ctx, i),
          galerie: galerie(
            `Photos de la panne de ${i.ref}`,
            i.demande.photos,
            (rang, nom) => `Photo ${rang} de la panne : ${nom}`,
          ),
          sujet: `Décision sur ${i.ref}`,
        }),
      ),
      "Aucune demande à confirmer.",
    ),
    note(
      "gerant",
      "une demande confirmée passe à la validation de l’administrateur, un refus exige un motif. Rien n’est transmis.",
    ),
  ]);
}

/** The panel where the administrator validates or refuses the requests that the manager confirmed. */
export function panneauValidation(ctx: ContexteEcran): HTMLElement {
  const demandes = enStatut(A_VALIDER);
  return panneau(ctx, "Demandes de dépannage à valider", demandes.length, [
    compteurDecisions(
      demandes.length,
      "demande en attente de validation",
      "demandes en attente de validation",
    ),
    listeDecisions(
      demandes.map((i) => {
        const { demande, confirmation } = i;
        const doffice = confirmation?.auto ? " (création par le gérant)" : "";
        return rangeeDecision(ctx, "administrateur", i, {
          ref: i.ref,
          titre: sujet(i),
          infos: [
            `${priorite(i)} · demandée le ${aHeure(demande)}`,
            `Demandeur : ${demande.demandeur ?? "non renseigné"} · ${demande.source}`,
            `Confirmée par ${confirmation?.par} le ${aHeure(confirmation)}${doffice}`,
            i.description,
          ],
          libelle: `${i.ref}, ${lieuMin(i)}, ${i.type}, ${priorite(i).toLowerCase()}, à valider. Consulter`,
          ouvrir: () => voirDemande(ctx, i),
          sujet: `Décision sur ${i.ref}`,
        });
      }),
      "Aucune demande en attente de validation.",
    ),
    ...dernieresDecisions(
      "Dernières décisions",
      donnees().interventions.flatMap((i) => {
        const { ref, validation: decision } = i;
        return decision
          ? {
              i,
              ref,
              decision,
              titre: sujet(i),
              libelle: `${ref}, demande ${decision.decision.toLowerCase()} le ${aHeure(decision)}. Consulter`,
              ouvrir: () => voirDemande(ctx, i),
            }
          : [];
      }),
    ),
    note(
      "administrateur",
      "la décision est simulée sur cet appareil, aucun envoi réel n’a lieu et les données disparaissent au rechargement.",
    ),
  ]);
}

interface Examen {
  statut: Statut;
  titre: string;
  vide: string;
  note: string;
}

/** For each role that approves quotes: the status of the repairs whose quote it examines, and the panel's texts. */
const EXAMEN: Readonly<Record<DecisionDevis["role"], Examen>> = {
  administrateur: {
    statut: DEVIS_SOUMIS,
    titre: "Devis à examiner",
    vide: "Aucun devis soumis en attente d’examen.",
    note: "un devis approuvé passe ensuite à l’examen du gérant. ",
  },
  gerant: {
    statut: DEVIS_ATTENTE,
    titre: "Devis à approuver",
    vide: "Aucun devis approuvé par l’administrateur en attente de votre décision.",
    note: "seuls les devis approuvés par l’administrateur vous sont présentés. ",
  },
};

export function panneauDevis(ctx: ContexteEcran, role: DecisionDevis["role"]): HTMLElement {
  const examen = EXAMEN[role];
  const examines = enStatut(examen.statut).flatMap((i) => {
    const version = devisCourant(i);
    return version ? [{ i, version }] : [];
  });
  return panneau(ctx, examen.titre, examines.length, [
    compteurDecisions(
      examines.length,
      "devis en attente de votre décision",
      "devis en attente de votre décision",
    ),
    listeDecisions(
      examines.map(({ i, version }) => {
        const { ref, mode, photos, soumis, decisions } = version;
        const { total } = totauxDevis(version);
        const contenu =
          total === null ? `total non calculé (${compte(photos.length, "photo")})` : `total ${fcfa(total)}`;
        const accord = role === "gerant" ? decisions[0] : undefined;
        return rangeeDecision(ctx, role, i, {
          ref,
          titre: `${i.ref} · ${sujet(i)}`,
          infos: [
            `${LIB_MODE[mode]} · version ${version.version} · ${contenu}`,
            `Soumis le ${aHeure(soumis)} par ${soumis?.par}`,
            ...(accord ? [`Approuvé par ${accord.par} le ${aHeure(accord)}`] : []),
            ...precedentes(i.devis.length - 1, "version"),
          ],
          libelle: `${ref}, ${i.ref}, ${lieuMin(i)}, en attente de votre décision. Consulter le devis`,
          ouvrir: () => voirDevis(ctx, i, version),
          sujet: `Décision sur ${ref}`,
          precision: `${ref}, ${i.ref}, ${lieuMin(i)}`,
          voir: { libelle: "Voir le devis", cle: "voir", lu: `Voir le devis : ${ref}, ${i.ref}` },
        });
      }),
      examen.vide,
    ),
    ...dernieresDecisions(
      "Dernières décisions sur les devis",
      donnees().interventions.flatMap((i) =>
        i.devis.flatMap((version) =>
          version.decisions
            .filter((decision) => decision.role === role)
            .map((decision) => ({
              i,
              ref: version.ref,
              decision,
              titre: `${i.ref} · ${sujet(i)}`,
              libelle: `${version.ref}, ${decision.decision.toLowerCase()} le ${aHeure(decision)}. Consulter le devis`,
              ouvrir: () => voirDevis(ctx, i, version),
            })),
        ),
      ),
    ),
    note(
      role,
      `${examen.note}Le refus exige un motif ; la décision est simulée sur cet appareil, rien n’est transmis.`,
    ),
  ]);
}

/** The panel where the manager accepts the end of the works, or sends the repair back to the technician. */
export function panneauFins(ctx: ContexteEcran): HTMLElement {
  const declarees = enStatut(TERMINE_TECH).flatMap((i) => {
    const fin = finCourante(i);
    return fin ? [{ i, fin }] : [];
  });
  return panneau(ctx, "Fins de travaux à confirmer", declarees.length, [
    compteurDecisions(
      declarees.length,
      "fin de travaux en attente de votre décision",
      "fins de travaux en attente de votre décision",
    ),
    listeDecisions(
      declarees.map(({ i, fin }) =>
        rangeeDecision(ctx, "gerant", i, {
          ref: i.ref,
          titre: sujet(i),
          infos: [
            `Résumé : « ${fin.resume} »`,
            `Technicien : ${fin.par}`,
            `Demande le ${aHeure(i.demande)} · travaux commencés le ${aHeure(i.debut)} · fin déclarée le ${aHeure(fin)}`,
            `Photos justificatives : ${fin.photos.map(({ ref }) => ref).join(", ")}`,
            ...precedentes(i.fins.length - 1, "déclaration"),
          ],
          libelle: `${i.ref}, ${lieuMin(i)}, fin déclarée le ${aHeure(fin)}, en attente de votre décision. Consulter la déclaration`,
          ouvrir: () => voirFin(ctx, i, fin),
          galerie: galerie(
            `Photos justificatives de ${i.ref}`,
            fin.photos,
            (rang, nom) => `Photo justificative ${rang} de ${i.ref} : ${nom}`,
          ),
          sujet: `Décision sur la clôture de ${i.ref}`,
          voir: { libelle: "Voir la déclaration de fin", cle: "voir-fin" },
        }),
      ),
      "Aucune fin de travaux en attente de votre décision.",
    ),
    ...dernieresDecisions(
      "Dernières décisions de clôture",
      donnees().interventions.flatMap((i) =>
        i.decisionsFin.flatMap((decision, rang) => {
          const fin = i.fins[rang];
          return fin
            ? {
                i,
                ref: i.ref,
                decision,
                titre: sujet(i),
                libelle: `${i.ref}, clôture ${decision.decision.toLowerCase()} le ${aHeure(decision)}. Consulter la déclaration`,
                ouvrir: () => voirFin(ctx, i, fin),
              }
            : [];
        }),
      ),
    ),
    note(
      "gerant",
      "le refus exige un motif et renvoie le dépannage au technicien, la clôture confirmée est définitive. Décision simulée sur cet appareil, rien n’est transmis.",
    ),
  ]);
}
