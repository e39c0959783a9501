import type { ContexteReception } from "../../../../commun/espaces/contexte.ts";
import type { BlocSuivi } from "../../../../commun/espaces/ecrans.ts";
import { icone } from "../../../../commun/icones-metier.ts";
import { outilsArriveeR, rechercheArriveeR } from "../../../../espaces/reception/arrivee/recherche.ts";
import { tableauReservationsR } from "../../../../espaces/reception/reservations/tableau.ts";
import type {} from "../../../../espaces/reception/tableau-reception/publie.ts";
import { etat } from "../../etat.ts";
import { confirmerPuisInformer } from "../../fenetres/confirmation.ts";
import { consulter } from "../../fenetres/fiche.ts";
import { base, contexteClients, motifConsultation } from "../contextes.ts";
import { type EcransEspace, type PageGestion, present } from "./ecran.ts";

/** Functions that draw the reception's pages; undefined while its data are missing. */
const tableau = () => (window.QUORVEL_RECEPTION ? window.QUORVEL_TABLEAU_RECEPTION : undefined);

const contexte = (bloc: string | null = null): ContexteReception => ({
  ...base(),
  icone,
  consulter,
  confirmer: confirmerPuisInformer,
  bloc,
  consultation: motifConsultation(),
  scannerQr: etat.consultationCourante ? null : () => rechercheArriveeR("qr"),
});

const suiviReception = (bloc: BlocSuivi): PageGestion => ({
  titre: bloc.titre,
  type: "Suivi de la réception",
  panne: `Tableau de bord non affiché (suivi de la réception, ${bloc.id})`,
  explication:
    "Les données de démonstration de la réception sont incomplètes : ce suivi ne peut pas être affiché.",
  dessiner: () => {
    if (!present("QUORVEL_UI") || !present("QUORVEL_RECEPTION"))
      throw new Error("jeu de la réception absent");
    return tableau()?.construire(contexte(bloc.id));
  },
});

export const reception: EcransEspace<"reception"> = {
  accueil: {
    panne: "Tableau de bord non affiché (accueil de l’espace réceptionniste)",
    dessiner: () => tableau()?.construire(contexte()),
  },
  modules: {
    tableau: {
      panne: "Tableau de bord non affiché (reception/tableau, jeu de la réception)",
      dessiner: () => tableau()?.construire(contexte()),
    },
    occupations: {
      panne: "Plan des chambres non affiché (reception/occupations)",
      dessiner: () => tableau()?.plan(contexte()),
    },
    clients: {
      panne: "Fiches clients non affichées (reception/clients)",
      dessiner: () => tableau()?.construireClients(contexteClients()),
    },
    reservations: {
      panne: "Tableau des réservations non affiché (reception/reservations)",
      dessiner: () => tableau() && tableauReservationsR(),
    },
  },
  avant: {
    reservations: {
      panne: "Recherche d’arrivée non affichée (reception/reservations)",
      dessiner: () => tableau() && outilsArriveeR(),
    },
  },
  page: (segment) => {
    const [, id] = /^suivi-(.*)$/.exec(segment) ?? [];
    const bloc = id && window.QUORVEL_TABLEAU_RECEPTION?.bloc(id);
    return bloc ? suiviReception(bloc) : null;
  },
};
