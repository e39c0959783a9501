import type { Intervention } from "../../../demo-technicien/publie.ts";
import type { CleAction } from "../../modele/actions.ts";
import { rattachable } from "../../modele/equipements.ts";
import { action, actionsPossibles } from "../../modele/executer.ts";
import { STATUTS_RAPPORT } from "../../modele/rapport.ts";
import { devisCourant, donnees, finCourante, modifiable } from "../../modele/registre.ts";
import { DEVIS_PREP, REFUSEE, VALIDEE } from "../../modele/statuts.ts";
import { lieuMin } from "../../modele/textes.ts";
import { demanderAction, saisieMotif } from "../action.ts";
import { barreActions, boutonDepannage, type Variante } from "../briques.ts";
import { type ContexteEcran, siConsultation } from "../contexte.ts";
import { assistantCreation } from "../creation/assistant.ts";
import { editeurDevis, voirDevis } from "../devis.ts";
import { formulaireRattachement, RATTACHER } from "../equipement.ts";
import { enFenetre } from "../fenetre.ts";
import { formulaireFin, voirFin } from "../fin.ts";
import { formulaireRapport, voirRapport } from "../rapport.ts";

export const ouvrirEditeur = (ctx: ContexteEcran, i: Intervention): void =>
  enFenetre(ctx, `Devis ${i.ref}`, (hote) => editeurDevis(ctx, hote, i));

/** Shows the submitted quote, opens the editor of a draft, or offers to start a quote. Else says why there is none. */
function ouvrirDevis(ctx: ContexteEcran, i: Intervention): void {
  const version = devisCourant(i);
  if (version?.soumis) return voirDevis(ctx, i, version);
  if (i.statut === DEVIS_PREP) return ouvrirEditeur(ctx, i);
  if (i.statut === VALIDEE) return demanderAction(ctx, i, "etablir-devis");
  ctx.informer(
    "Devis indisponible",
    i.statut === REFUSEE
      ? `La demande ${i.ref} a été refusée : aucun devis ne sera rédigé.`
      : `Le devis de ${i.ref} pourra être rédigé après la validation de la demande par l’administrateur.`,
  );
}

function agir(ctx: ContexteEcran, i: Intervention, cle: CleAction): void {
  const { libelle, saisie, fin } = action(cle);
  if (!saisie && !fin) return demanderAction(ctx, i, cle);
  enFenetre(ctx, `${libelle} — ${i.ref}`, (hote) =>
    fin ? formulaireFin(ctx, hote, i) : saisieMotif(ctx, hote, i, cle),
  );
}

interface Choix {
  libelle: string;
  variante?: Variante;
  /** Key of the action. Absent: the label is used. */
  cle?: string;
  /** End of the button's name, for screen readers. */
  suite?: string;
  /** Set on a button that changes nothing: it stays enabled on a read-only page. */
  aLire?: boolean;
  agir: () => void;
}

function choixWorkflow(ctx: ContexteEcran, i: Intervention): Choix[] {
  return actionsPossibles(donnees(), i, "technicien")
    .filter((cle) => cle !== "etablir-devis")
    .map((cle) => ({ cle, ...action(cle) }))
    .sort((a, b) => Number(a.secondaire ?? false) - Number(b.secondaire ?? false))
    .map(({ cle, libelle, secondaire }) => ({
      libelle,
      cle,
      variante: secondaire ? "secondaire" : "principal",
      agir: () => agir(ctx, i, cle),
    }));
}

function choixRapport(ctx: ContexteEcran, i: Intervention): Choix[] {
  const { rapport } = i;
  if (!STATUTS_RAPPORT.includes(i.statut)) return [];
  const libelle = rapport ? "Compléter le rapport" : "Rédiger le rapport";
  const ecrire = () => enFenetre(ctx, `${libelle} — ${i.ref}`, (hote) => formulaireRapport(ctx, hote, i));
  return [
    { libelle, agir: ecrire },
    ...(rapport
      ? [{ libelle: "Voir le rapport", aLire: true, agir: () => voirRapport(ctx, i, rapport) }]
      : []),
  ];
}

/** Buttons for everything that the technician can do with a repair. */
export function barreIntervention(ctx: ContexteEcran, i: Intervention): HTMLElement {
  const fin = finCourante(i);
  const soumis = Boolean(devisCourant(i)?.soumis);
  const choix: Choix[] = [
    ...choixWorkflow(ctx, i),
    ...(modifiable(donnees(), i, "technicien")
      ? [
          {
            libelle: "Modifier la demande",
            cle: "modifier-demande",
            suite: " (en attente de confirmation)",
            agir: () => assistantCreation(ctx, "technicien", i.ref, true),
          },
        ]
      : []),
    {
      libelle: "Devis",
      cle: "devis",
      variante: i.statut === VALIDEE ? "principal" : "secondaire",
      suite: ` — ${soumis ? "consulter" : "rédiger"}`,
      aLire: soumis,
      agir: () => ouvrirDevis(ctx, i),
    },
    ...(fin
      ? [
          {
            libelle: "Voir la déclaration de fin",
            cle: "voir-fin",
            aLire: true,
            agir: () => voirFin(ctx, i, fin),
          },
        ]
      : []),
    ...choixRapport(ctx, i),
    ...(!i.equipement && rattachable(i)
      ? [
          {
            libelle: RATTACHER,
            agir: () =>
              enFenetre(ctx, `${RATTACHER} — ${i.ref}`, (hote) => formulaireRattachement(ctx, hote, i)),
          },
        ]
      : []),
  ];
  const { ref } = i;
  return barreActions(
    `Actions sur ${ref}`,
    choix.map(({ libelle, variante = "secondaire", cle = libelle, suite = "", aLire, agir: faire }) => {
      const lu = `${libelle} : ${ref}, ${lieuMin(i)}${suite}`;
      const agir = () => {
        ctx.fermer();
        faire();
      };
      const element = boutonDepannage({ ref, cle, libelle, variante, lu, agir });
      return aLire ? element : siConsultation(element, ctx);
    }),
  );
}
