import type { Catalogue, ElementListe } from "../../../../commun/espaces/catalogue.ts";
import { LIB_CHAMBRES } from "../../../../commun/espaces/chambres.ts";
import type { CleModule } from "../../../../commun/espaces/cles.ts";
import { trouverModule } from "../../../../commun/espaces/modules.ts";
import type { DonneesTechnicien, Intervention } from "../../demo-technicien/publie.ts";
import { chambres, enregistree, horsService, interventionHS, periodeOuverte } from "./registre.ts";
import { TON } from "./statuts.ts";
import { lieuDe, texte } from "./textes.ts";
import { verifier } from "./verifier/verifier.ts";

const CONSULTER = "Voir le détail";

/** A repair as a row of the catalogue's lists. */
export const elementIntervention = (i: Intervention): ElementListe => ({
  titre: `${i.ref} · ${lieuDe(i)}`,
  sous: [
    i.type,
    `priorité ${texte(i.priorite).toLowerCase()}`,
    i.technicien ?? "non attribuée",
    i.signalement && `signalement ${i.signalement}`,
  ]
    .filter(Boolean)
    .join(" · "),
  etat: i.statut,
  ton: TON[i.statut],
  ref: i.ref,
  actions: [CONSULTER],
});

function elementHorsService(T: DonneesTechnicien, numero: string): ElementListe {
  const cause = interventionHS(T, numero);
  return {
    titre: `Chambre ${numero}`,
    sous: `Motif : ${periodeOuverte(T, numero)?.motif}${cause ? ` · ${cause.ref}` : ""}`,
    etat: "Hors service",
    ton: "alerte",
    actions: [CONSULTER],
  };
}

/** Writes the repairs, the rooms out of service and the reception's figures into the catalogue. */
export function projeter(
  D: Catalogue | undefined = window.QUORVEL_DEMO,
  T: DonneesTechnicien | undefined = window.QUORVEL_TECHNICIEN,
): { horsService: ElementListe[]; interventions: ElementListe[] } {
  verifier(T);
  const module = (cle: CleModule) => D && trouverModule(D, cle);
  const fermees = module("technicien/hors-service");
  const demandes = module("technicien/interventions");
  if (!T || fermees?.type !== "liste" || demandes?.type !== "liste") {
    throw new Error("modules du technicien introuvables");
  }
  const reception = module("reception/tableau");
  if (reception?.type !== "indicateurs") throw new Error("tableau de bord hébergement introuvable");
  const tuiles = Object.entries(LIB_CHAMBRES).map(([etat, libelle]) => {
    const tuile = reception.tuiles.find((une) => une.libelle === libelle);
    if (!tuile) throw new Error(`tuile introuvable : ${libelle}`);
    return { tuile, nombre: chambres().filter((une) => une.etat === etat).length };
  });
  // Write only from here on, when nothing can throw any more: a throw makes the caller undo its operation.
  fermees.elements = horsService().map(({ numero }) => elementHorsService(T, numero));
  demandes.elements = T.interventions.filter(enregistree).map(elementIntervention);
  for (const { tuile, nombre } of tuiles) tuile.valeur = String(nombre);
  return { horsService: fermees.elements, interventions: demandes.elements };
}
