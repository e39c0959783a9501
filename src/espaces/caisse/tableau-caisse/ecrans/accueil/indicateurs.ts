import type { CarteIndicateur } from "../../../../../commun/espaces/composants.ts";
import { NON_DISPONIBLE } from "../../../../../commun/textes.ts";
import { milliers } from "../../../../../commun/typographie.ts";
import type { DonneesCaisse, SessionCaisse } from "../../../demo-caisse/publie.ts";
import { ecartSigne, libelleEcart } from "../../modele/montants.ts";
import { calculer, type SituationCaisse } from "../../modele/situation.ts";
import { enFcfaOuRien } from "../kit/elements.ts";

/** Figures of the current session, shown by the home page and by the session's page. */
interface IndicateursCaisse {
  journee: CarteIndicateur;
  session: CarteIndicateur;
  fonds: CarteIndicateur;
  encaissements: CarteIndicateur;
  solde: CarteIndicateur;
  attente: CarteIndicateur;
  ecart: CarteIndicateur;
}

const INCONNU = { valeur: NON_DISPONIBLE, etat: "indisponible" } as const;

/** Amount and unit of a card. null: the card is greyed and says "Non disponible". */
const montant = (
  somme: number | null,
  etat: CarteIndicateur["etat"],
): Pick<CarteIndicateur, "valeur" | "unite" | "etat"> =>
  somme === null ? INCONNU : { valeur: milliers(somme), unite: "FCFA", ...(etat && { etat }) };

function depuis({ etat, cloture, ouverture, caissier }: SessionCaisse): string {
  if (etat === "En attente de validation") {
    return `Clôture soumise à ${cloture?.soumission.heure} · non validée`;
  }
  if (etat === "Clôturée" && cloture?.decision) return `Clôture validée à ${cloture.decision.heure}`;
  return etat === "Non ouverte" ? "Aucune session ouverte" : `Depuis ${ouverture} · ${caissier}`;
}

function ecart({ ecart: trouve, comptage }: SituationCaisse): Omit<CarteIndicateur, "libelle"> {
  if (trouve === null || !comptage) return { ...INCONNU, sous: "Aucun comptage effectué" };
  return {
    valeur: ecartSigne(trouve),
    unite: "FCFA",
    etat: trouve === 0 ? "succes" : "erreur",
    sous: `${libelleEcart(trouve)} · comptage de ${comptage.heure}`,
  };
}

export function indicateurs(C: DonneesCaisse): IndicateursCaisse {
  const situation = calculer(C);
  const { journee, session, active, valides, attente, calculable, soldeTheorique } = situation;
  const inconnu = active ? "Statuts non déterminables" : "Session non ouverte";
  return {
    journee: {
      libelle: "Journée d’exploitation",
      icone: "calendrier",
      valeur: journee,
      ...(journee === "Ouverte" && { etat: "succes" as const }),
      sous: `Depuis ${C.journee.ouverture} · ${C.journee.id}`,
    },
    session: {
      libelle: "État de la session",
      icone: "cadenas",
      valeur: session,
      ...(session === "Ouverte" && { etat: "succes" as const }),
      ...(session === "En attente de validation" && { etat: "avert" as const }),
      sous: depuis(C.session),
    },
    fonds: {
      libelle: "Fonds initial",
      icone: "billet",
      ...montant(situation.fondInitial, "accent"),
      sous: active ? "Déclaré à l’ouverture" : "Session non ouverte",
    },
    encaissements: {
      libelle: "Encaissements du jour",
      icone: "billet",
      ...montant(situation.encaisse, "info"),
      sous: calculable ? `${valides.length} encaissements confirmés (démo)` : inconnu,
    },
    solde: {
      libelle: "Solde théorique",
      icone: "caisse",
      ...montant(soldeTheorique, "info"),
      sous: soldeTheorique === null ? inconnu : "Fonds initial + espèces confirmées (démo)",
    },
    attente: {
      libelle: "Opérations en attente",
      icone: "alerte",
      ...(calculable
        ? { valeur: String(attente.length), ...(attente.length > 0 && { etat: "avert" as const }) }
        : INCONNU),
      sous: calculable ? `${enFcfaOuRien(situation.enAttente ?? 0)} à confirmer` : inconnu,
    },
    ecart: { libelle: "Écarts éventuels", icone: "indicateurs", ...ecart(situation) },
  };
}
