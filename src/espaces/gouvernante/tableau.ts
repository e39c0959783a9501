import type { Catalogue } from "../../commun/espaces/catalogue.ts";
import type { Acteur } from "../../commun/espaces/droits.ts";
import { type PhotoJointe, photoValide } from "../../commun/photos.ts";
import type { PlanHotel } from "../reception/demo-reception/publie.ts";
import { assistantAttribution } from "./ecrans/assistant-attribution.ts";
import { construireAttribution } from "./ecrans/attribution.ts";
import { construireControle } from "./ecrans/controle.ts";
import { ouvrirControle } from "./ecrans/fenetre-controle.ts";
import { ficheFille, fillesDeChambre, ouvrirFille } from "./ecrans/filles.ts";
import { construireProgramme } from "./ecrans/programme.ts";
import { construireZones } from "./ecrans/zones.ts";
import { attribuer } from "./modele/attribution.ts";
import { type Instant, noterPrestation, type Plan, remettreEnEntretien } from "./modele/controle.ts";
import { chambresDe, espacesDe, nomComplet } from "./modele/equipe.ts";
import { PHOTOS_MAX } from "./modele/photos.ts";
import { genererJours, programmeInitial, programmer } from "./modele/programme.ts";
import { verifier } from "./modele/verifier.ts";
import { zonePhotosRemise } from "./photos.ts";
import type { DonneesGouvernante, TypeCible } from "./publie.ts";

/** The head housekeeper's published rules and pages. Keep those without a caller here: other scripts may call them. */
export const tableauGouvernante = () => ({
  verifier: (G?: DonneesGouvernante | null, D?: Catalogue | null, R?: PlanHotel | null): void =>
    verifier(G, D, R),
  attribuer,
  programmer,
  genererJours,
  programmeInitial,
  chambresDe,
  espacesDe,
  nomComplet,
  fillesDeChambre,
  ficheFille,
  ouvrirFille,
  construireZones,
  assistantAttribution,
  construireAttribution,
  construireProgramme,
  zonePhotos: zonePhotosRemise,
  photoValide,
  PHOTOS_MAX,
  /** The model's `remettreEnEntretien`, but with each detail as a separate argument: other scripts may call it so. */
  remettreEnEntretien: (
    G: DonneesGouvernante,
    R: Plan,
    type: TypeCible,
    id: string,
    motif: string,
    acteur: Acteur,
    maintenant?: Instant,
    photos?: readonly PhotoJointe[] | null,
    filles?: readonly string[] | null,
  ) => remettreEnEntretien(G, R, { type, id, motif, photos, filles }, acteur, maintenant),
  noterPrestation,
  ouvrirControle,
  construireControle,
});
