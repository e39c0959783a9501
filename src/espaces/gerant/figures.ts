import { lireMontant } from "../../commun/argent.ts";
import type { SectionGerant } from "../../commun/espaces/ecrans.ts";
import { contexteDepannage } from "../../systeme/demo/ecrans/contextes.ts";
import { elementsDe } from "../../systeme/demo/ecrans/tableau/sources.ts";
import type {} from "../caisse/demo-caisse/publie.ts";
import type { SituationCaisse } from "../caisse/tableau-caisse/modele/situation.ts";
import type {} from "../caisse/tableau-caisse/publie.ts";
import type { Plat } from "../cuisine/demo-cuisine/publie.ts";
import type { EtatTache } from "../menage/demo-menage/publie.ts";
import type {} from "../menage/tableau-menage/publie.ts";
import { libresTypeR } from "../reception/arrivee/fiche.ts";
import type { Chambre, PlanHotel, Sejour } from "../reception/demo-reception/publie.ts";
import { modeleReception } from "../reception/modele.ts";
import type { ArticleStock } from "../stock/demo-stock/publie.ts";
import type { CompteursStock } from "../stock/tableau-stock/modele/articles.ts";
import type {} from "../stock/tableau-stock/publie.ts";
import type {} from "../technicien/demo-technicien/publie.ts";
import type {} from "../technicien/tableau-technicien/publie.ts";

export interface DepartChambre {
  sejour: Sejour;
  chambre: Chambre;
}

/** Debt of a client. `montant` is null when it can't be read. */
interface Creance {
  titre: string;
  etat: string;
  montant: number | null;
}

/** Figures of the manager's home page, computed at each drawing. A figure is absent when its data are missing. */
export interface DonneesGerant {
  reception: ReturnType<ReturnType<typeof modeleReception>["regles"]["calculer"]>;
  R: PlanHotel;
  /** Departures on a day (0 is today). Rooms that the guest should already have left come first. */
  departs(jour: number): DepartChambre[];
  libresParType(type: string): number;
  caisse?: SituationCaisse;
  creances: Creance[];
  stock?: CompteursStock;
  alertesStock?: ArticleStock[];
  cuisine?: { ruptures: Plat[]; attente: number };
  menage?: Partial<Record<EtatTache, number>>;
  sections?: SectionGerant[];
  depannage?: { ouvertes: number };
}

const departs =
  ({ sejours, chambres }: PlanHotel) =>
  (jour: number): DepartChambre[] =>
    sejours
      .filter(({ depart }) => depart === jour)
      .flatMap((sejour) => {
        const chambre = chambres.find(({ numero }) => numero === sejour.chambre);
        return chambre ? [{ sejour, chambre }] : [];
      })
      .sort(
        (a, b) =>
          Number(Boolean(b.sejour.aLiberer)) - Number(Boolean(a.sejour.aLiberer)) ||
          Number(a.chambre.numero) - Number(b.chambre.numero),
      );

const creances = (): Creance[] =>
  elementsDe("caisse/creances").map(({ titre, etat, sous }) => ({ titre, etat, montant: lireMontant(sous) }));

/**
 * Computes the figures. Throws when the reception's data are missing, or when a workspace's own rules find its data
 * inconsistent.
 */
export function donneesGerant(): DonneesGerant {
  const { plan, regles } = modeleReception();
  const donnees: DonneesGerant = {
    reception: regles.calculer(plan),
    R: plan,
    departs: departs(plan),
    libresParType: libresTypeR,
    creances: creances(),
  };
  const { QUORVEL_CAISSE: caisse, QUORVEL_TABLEAU_CAISSE: reglesCaisse } = window;
  const { QUORVEL_STOCK: stock, QUORVEL_TABLEAU_STOCK: reglesStock } = window;
  const { QUORVEL_TECHNICIEN: technicien, QUORVEL_TABLEAU_TECHNICIEN: reglesTechnicien } = window;
  const { QUORVEL_CUISINE: cuisine, QUORVEL_MENAGE: menage, QUORVEL_TABLEAU_MENAGE: reglesMenage } = window;
  if (caisse && reglesCaisse?.calculer) donnees.caisse = reglesCaisse.calculer(caisse);
  if (stock && reglesStock) {
    donnees.stock = reglesStock.compter(stock);
    donnees.alertesStock = reglesStock.alertes(stock);
  }
  if (cuisine) {
    const { plats, commandes = [] } = cuisine;
    donnees.cuisine = {
      ruptures: plats.filter(({ rupture }) => rupture),
      attente: commandes.filter(({ etat }) => etat === "En attente").length,
    };
  }
  if (menage && reglesMenage) donnees.menage = reglesMenage.compter(menage);
  if (technicien && reglesTechnicien?.sectionsGerant) {
    donnees.sections = reglesTechnicien.sectionsGerant(contexteDepannage("gerant"));
  }
  if (technicien && reglesTechnicien?.compter) donnees.depannage = reglesTechnicien.compter(technicien);
  return donnees;
}

/** Sections where the manager decides on repairs. "creation" is left out: the manager asks for a repair there. */
export const decisionsDepannage = (sections: readonly SectionGerant[]): SectionGerant[] =>
  sections.filter(({ id }) => id !== "creation");

export const aDecider = (sections: readonly SectionGerant[]): number =>
  decisionsDepannage(sections).reduce((total, { nombre }) => total + nombre, 0);
