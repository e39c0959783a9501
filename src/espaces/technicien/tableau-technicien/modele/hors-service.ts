import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { type EtatChambre, LIB_ETAT } from "../../../../commun/espaces/chambres.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import type { Chambre } from "../../../reception/demo-reception/publie.ts";
import type { DonneesTechnicien, PeriodeHorsService } from "../../demo-technicien/publie.ts";
import { tracer } from "./historique.ts";
import { erreurMotif } from "./limites.ts";
import { aHeure, horodatage, maintenant } from "./moments.ts";
import { projeter } from "./projection.ts";
import { chambre, intervention, ouverte, periodeOuverte, referenceHS } from "./registre.ts";
import { lieuMin, texte } from "./textes.ts";
import { modifier } from "./transaction.ts";
import { verifier } from "./verifier/verifier.ts";

/** Fields of the form that puts a room out of service. */
interface SaisieMiseHS {
  chambre?: string;
  motif?: string;
  /** Reference of the repair for which the room is put out of service. */
  intervention?: string | null;
}

type Champ = "chambre" | "motif" | "intervention";

function erreurChambre(numero: string | undefined): string | null {
  if (!numero) return "Choisissez la chambre.";
  const visee = chambre(numero);
  if (!visee) return "Chambre inconnue du plan des chambres.";
  if (visee.etat === "hors-service") return `La chambre ${numero} est déjà hors service.`;
  return visee.etat === "occupee"
    ? `La chambre ${numero} est occupée : sa mise hors service doit être organisée avec la réception (aucun séjour n’est modifié ici).`
    : null;
}

function erreurIntervention(T: DonneesTechnicien, ref: string, numero: string | undefined): string | null {
  const liee = intervention(T, ref);
  if (!liee) return "Dépannage inconnu.";
  if (!ouverte(liee)) return `Dépannage ${ref} « ${liee.statut} » : choisissez un dépannage ouvert.`;
  return chambre(numero ?? null) && liee.chambre !== numero
    ? `Dépannage ${ref} : il concerne la ${lieuMin(liee)}, pas la chambre ${numero}.`
    : null;
}

export function erreursMiseHS(T: DonneesTechnicien, saisie: SaisieMiseHS): Partial<Record<Champ, string>> {
  const surChambre = erreurChambre(saisie.chambre);
  const surMotif = erreurMotif(saisie.motif, "Indiquez le motif de la mise hors service.");
  const surDemande = saisie.intervention ? erreurIntervention(T, saisie.intervention, saisie.chambre) : null;
  return {
    ...(surChambre && { chambre: surChambre }),
    ...(surMotif && { motif: surMotif }),
    ...(surDemande && { intervention: surDemande }),
  };
}

/** Puts a room out of service: it can't be sold until `remettreEnService`. */
export function mettreHorsService(
  T: DonneesTechnicien,
  saisie: SaisieMiseHS,
  heure?: Date | null,
  options?: OptionsAction,
): ResultatAction<{ periode: PeriodeHorsService }, Champ> {
  const droit = controlerDroit(options, "depannage.hors-service");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur, erreurs: {} };
  verifier(T);
  const erreurs = erreursMiseHS(T, saisie);
  const [erreur] = Object.values(erreurs);
  const visee = chambre(saisie.chambre ?? null);
  if (erreur || !visee) return { ok: false, erreur, erreurs };
  const liee = intervention(T, saisie.intervention ?? null);
  const quand = maintenant(T, heure);
  const { numero, etat } = visee;
  const motif = texte(saisie.motif);
  return modifier(T, [visee, ...(liee ? [liee] : [])], () => {
    const ref = referenceHS(T);
    const { ref: evenement } = tracer(T, quand, {
      type: "mise-hors-service",
      chambre: numero,
      intervention: liee?.ref,
      de: LIB_ETAT[etat],
      vers: LIB_ETAT["hors-service"],
      resultat: `Période ${ref} ouverte ; motif : ${motif}`,
    });
    const periode: PeriodeHorsService = {
      ref,
      chambre: numero,
      motif,
      intervention: liee?.ref ?? null,
      etatAvant: etat,
      debut: { ...horodatage(quand, T.technicien), evenement },
      fin: null,
    };
    T.misesHorsService = [...T.misesHorsService, periode];
    visee.etat = "hors-service";
    if (liee) liee.horsService = true;
    projeter(undefined, T);
    return {
      ok: true,
      periode,
      message: `Chambre ${numero} mise hors service (${ref}) : indisponible à la vente dans le plan des chambres de la réception.`,
    };
  });
}

export function controlerRemise(
  T: DonneesTechnicien,
  numero: string,
):
  | { ok: true; chambre: Chambre; periode: PeriodeHorsService }
  | (Echec & { chambre?: Chambre; periode?: PeriodeHorsService }) {
  verifier(T);
  const visee = chambre(numero);
  if (!visee) return { ok: false, erreur: "Chambre inconnue : aucune modification." };
  const periode = periodeOuverte(T, numero);
  if (!periode) {
    return {
      ok: false,
      erreur: `La chambre ${numero} n’est pas hors service (état : ${LIB_ETAT[visee.etat].toLowerCase()}) : aucune modification.`,
    };
  }
  const bloque = T.interventions.find((i) => i.chambre === numero && i.horsService && ouverte(i));
  return bloque
    ? {
        ok: false,
        chambre: visee,
        periode,
        erreur: `Dépannage ${bloque.ref} non clôturé (« ${bloque.statut} ») : la chambre ${numero} ne peut pas être remise en service. Aucune modification.`,
      }
    : { ok: true, chambre: visee, periode };
}

/** Puts a room back into service. It still has to be cleaned before it can be sold. */
export function remettreEnService(
  T: DonneesTechnicien,
  numero: string,
  heure?: Date | null,
  options?: OptionsAction,
): ResultatAction<{ periode: PeriodeHorsService }> {
  const droit = controlerDroit(options, "depannage.hors-service");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const controle = controlerRemise(T, numero);
  if (!controle.ok) return controle;
  const { chambre: visee, periode } = controle;
  const quand = maintenant(T, heure);
  return modifier(T, [visee, periode], () => {
    const { ref: evenement } = tracer(T, quand, {
      type: "remise-en-service",
      chambre: numero,
      intervention: periode.intervention,
      de: LIB_ETAT["hors-service"],
      vers: LIB_ETAT.entretien,
      resultat: `Période ${periode.ref} close ; chambre « À nettoyer » (nettoyage non validé).`,
    });
    visee.etat = "entretien";
    periode.fin = { ...horodatage(quand, T.technicien), etat: "entretien", evenement };
    projeter(undefined, T);
    return {
      ok: true,
      periode,
      message: `Chambre ${numero} remise en service : état « À nettoyer » dans le plan des chambres de la réception. Le nettoyage reste à faire ; la chambre n’est pas disponible pour autant.`,
    };
  });
}

const libelleEtat = (etat: EtatChambre | null | undefined): string => (etat ? LIB_ETAT[etat] : "");

export function lignesPeriode(T: DonneesTechnicien, periode: PeriodeHorsService): LigneFiche[] {
  const { chambre: numero, debut, fin } = periode;
  const concernee = chambre(numero);
  const liee = intervention(T, periode.intervention);
  const { date, heure, par } = debut;
  return [
    ["Chambre", `Chambre ${numero} · ${concernee?.type} · étage ${concernee?.etage}`],
    ["État technique actuel", libelleEtat(concernee?.etat)],
    ["Motif", periode.motif],
    ["Référence", periode.ref],
    [
      "Dépannage associé",
      liee ? `${liee.ref} (${texte(liee.type).toLowerCase()}, « ${liee.statut} »)` : "Aucune",
    ],
    ["État avant", libelleEtat(periode.etatAvant)],
    ["Mise hors service", `${date && heure ? aHeure({ date, heure }) : "Date non connue"} · par ${par}`],
    ["Remise en service", fin ? `${aHeure(fin)} · par ${fin.par} · passée « À nettoyer »` : "Non effectuée"],
  ];
}
