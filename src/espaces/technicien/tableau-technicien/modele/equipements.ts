import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { sansAccent } from "../../../../commun/typographie.ts";
import type { DonneesTechnicien, Equipement, Intervention } from "../../demo-technicien/publie.ts";
import { tracer } from "./historique.ts";
import { aHeure, horodatage, maintenant } from "./moments.ts";
import { equipement, intervention, interventionsDe, ouverte } from "./registre.ts";
import { TERMINE_TECH } from "./statuts.ts";
import { libelleLoc } from "./textes.ts";
import { modifier } from "./transaction.ts";
import { verifier } from "./verifier/verifier.ts";

interface FiltreEquipements {
  /** Words that must all be found in the equipment's record. */
  texte?: string;
  categorie?: string;
  etat?: string;
  /** Type of place, as in `Localisation`. */
  loc?: string;
}

export function filtrerEquipements(T: DonneesTechnicien, filtre: FiltreEquipements = {}): Equipement[] {
  verifier(T);
  const mots = sansAccent(filtre.texte ?? "")
    .split(/\s+/)
    .filter(Boolean);
  return T.equipements.filter(({ ref, nom, categorie, localisation, etat }) => {
    const fiche = sansAccent(
      [ref, nom, categorie, libelleLoc(localisation), localisation.type, etat].join(" "),
    );
    return (
      (!filtre.categorie || categorie === filtre.categorie) &&
      (!filtre.etat || etat === filtre.etat) &&
      (!filtre.loc || localisation.type === filtre.loc) &&
      mots.every((mot) => fiche.includes(mot))
    );
  });
}

export function lignesEquipement(T: DonneesTechnicien, q: Equipement): LigneFiche[] {
  const { type, valeur } = q.localisation;
  return [
    ["Référence", q.ref],
    ["Équipement", q.nom],
    ["Catégorie", q.categorie],
    ["Localisation", type === "Chambre" ? libelleLoc(q.localisation) : `${type} · ${valeur}`],
    ["État", q.etat],
    [
      "Dépannages rattachés",
      interventionsDe(T, q.ref)
        .map(({ ref, statut }) => `${ref} (« ${statut} »)`)
        .join(" ; ") || "Aucune",
    ],
    ["Changements d’état", q.suivi.map((un) => `${un.de} → ${un.vers} (${aHeure(un)})`).join(" ; ")],
    ["Registre", "Fictif, propre à la démonstration : il ne représente pas l’inventaire réel de QUORVEL PC"],
  ];
}

/** Changes the state of a piece of equipment; its room's state stays the same. */
export function changerEtatEquipement(
  T: DonneesTechnicien,
  ref: string,
  etat: string,
  heure?: Date | null,
  options?: OptionsAction,
): ResultatAction<{ equipement: Equipement }> {
  const droit = controlerDroit(options, "depannage.equipement");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  verifier(T);
  const q = equipement(T, ref);
  if (!q) return { ok: false, erreur: "Équipement introuvable : aucune modification." };
  const vers = T.etatsEquipement.find((connu) => connu === etat);
  if (!vers) return { ok: false, erreur: "État inconnu : choisissez un état de la liste." };
  const { etat: de, nom, localisation } = q;
  if (vers === de) {
    return { ok: false, erreur: `L’équipement ${ref} est déjà « ${de} » : aucune modification.` };
  }
  const quand = maintenant(T, heure);
  const sujet = `Équipement ${ref} (${nom})`;
  return modifier(T, [q], () => {
    const { ref: evenement } = tracer(T, quand, {
      type: "equipement-etat",
      equipement: ref,
      [localisation.type === "Chambre" ? "chambre" : "zone"]: localisation.valeur,
      de,
      vers,
      resultat: `${sujet} : « ${de} » → « ${vers} » ; état des chambres non modifié.`,
    });
    q.etat = vers;
    q.suivi = [...q.suivi, Object.freeze({ de, vers, ...horodatage(quand, T.technicien), evenement })];
    return {
      ok: true,
      equipement: q,
      message: `${sujet} : état « ${de} » → « ${vers} ». L’état des chambres n’est pas modifié.`,
    };
  });
}

/** Whether a repair's status still lets equipment be linked to it. */
export const rattachable = (i: Intervention): boolean => ouverte(i) && i.statut !== TERMINE_TECH;

export function rattacherEquipement(
  T: DonneesTechnicien,
  refIntervention: string,
  refEquipement: string,
  options?: OptionsAction,
): ResultatAction<{ intervention: Intervention; equipement: Equipement }> {
  const droit = controlerDroit(options, "depannage.equipement");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  verifier(T);
  const i = intervention(T, refIntervention);
  if (!i) return { ok: false, erreur: "Dépannage introuvable : aucun rattachement." };
  const q = equipement(T, refEquipement);
  if (!q) return { ok: false, erreur: "Équipement introuvable : choisissez un équipement du registre." };
  if (!rattachable(i))
    return { ok: false, erreur: `Dépannage ${i.ref} « ${i.statut} » : aucun rattachement.` };
  if (i.equipement) {
    return {
      ok: false,
      erreur: `Le dépannage ${i.ref} est déjà rattaché à l’équipement ${i.equipement} : aucune modification.`,
    };
  }
  const message = `Équipement ${q.ref} (${q.nom}, ${libelleLoc(q.localisation)}) rattaché au dépannage ${i.ref}.`;
  return modifier(T, [i], () => {
    i.equipement = q.ref;
    tracer(T, maintenant(T), {
      type: "equipement-rattache",
      intervention: i.ref,
      chambre: i.chambre,
      equipement: q.ref,
      resultat: message,
    });
    return { ok: true, intervention: i, equipement: q, message };
  });
}
