import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import type { Signalement } from "../../../menage/demo-menage/publie.ts";
import type { DonneesTechnicien, Intervention } from "../../demo-technicien/publie.ts";
import { enregistrerCreation } from "./creation.ts";
import { chambre, demandeDe, signalement } from "./registre.ts";
import { type ChampCreation, erreursCreation, type SaisieDepannage } from "./saisie-demande.ts";
import { verifier } from "./verifier/verifier.ts";

/** This file makes a request in one call, without the steps of the form. */

type Controle = ResultatAction<{ signalement: Signalement }> & { signalement?: Signalement };

/** Checks that a request can be made from a reported fault. */
export function controlerDemande(T: DonneesTechnicien, ref: string): Controle {
  verifier(T);
  const repris = signalement(ref);
  if (!repris) return { ok: false, erreur: "Signalement introuvable : aucune demande créée." };
  const porteuse = demandeDe(T, ref);
  if (porteuse) {
    return {
      ok: false,
      signalement: repris,
      erreur: `Le signalement ${ref} est déjà lié à la demande ${porteuse.ref} : aucune nouvelle demande.`,
    };
  }
  return chambre(repris.chambre)
    ? { ok: true, signalement: repris }
    : {
        ok: false,
        signalement: repris,
        erreur: `Chambre ${repris.chambre} inconnue du plan des chambres : aucune demande créée.`,
      };
}

/** Makes a request from a reported fault, whose details it copies. */
export function creerDemande(
  T: DonneesTechnicien,
  ref: string,
  heure?: Date | null,
  options?: OptionsAction,
): ResultatAction<{ intervention: Intervention; signalement: Signalement }, ChampCreation> {
  const droit = controlerDroit(options, "depannage.creer");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const controle = controlerDemande(T, ref);
  if (!controle.ok) return controle;
  const resultat = enregistrerCreation(T, droit.role, { signalement: ref }, "enregistrer", heure);
  return resultat.ok ? { ...resultat, signalement: controle.signalement } : resultat;
}

type SaisieChambre = Pick<SaisieDepannage, "type" | "priorite" | "description" | "chambre" | "equipement">;

/** Errors in a request about a room, without photos. The key `chambre` replaces the key `lieu` of `erreursCreation`. */
export function erreursNouvelleDemande(
  T: DonneesTechnicien,
  saisie: SaisieChambre,
): Partial<Record<ChampCreation | "chambre", string>> {
  const { lieu, ...erreurs } = erreursCreation(T, { ...saisie, lieu: "chambre" }, true);
  return lieu ? { ...erreurs, chambre: lieu } : erreurs;
}

export function creerDemandeTechnicien(
  T: DonneesTechnicien,
  saisie: SaisieChambre,
  heure?: Date | null,
  options?: OptionsAction,
): ResultatAction<{ intervention: Intervention }, ChampCreation | "chambre"> {
  const droit = controlerDroit(options, "depannage.creer");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  verifier(T);
  const erreurs = erreursNouvelleDemande(T, saisie);
  const [erreur] = Object.values(erreurs);
  if (erreur) return { ok: false, erreurs, erreur };
  return enregistrerCreation(T, droit.role, { ...saisie, lieu: "chambre" }, "enregistrer", heure);
}
