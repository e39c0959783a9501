import { GERANT } from "../../../commun/espaces/droits.ts";
import { publier } from "../../../commun/publier.ts";
import { commandes, prestations, ventes } from "./facturation.ts";
import { depenses, entreesFonds, listesPC } from "./operations.ts";
import { encaissements, moyens, statuts } from "./paiements.ts";
import type { DonneesCaisse } from "./publie.ts";
import {
  ETATS_JOURNEE,
  ETATS_SESSION,
  JOURNEE,
  recettesActivites,
  sessionRestaurant,
  sessionSuivie,
  sessionsAnterieures,
} from "./sessions.ts";

publier("QUORVEL_CAISSE", (): DonneesCaisse => {
  const session = sessionSuivie();
  return {
    caisse: "Caisse principale",
    etats: {
      journee: [...ETATS_JOURNEE],
      session: [...ETATS_SESSION],
    },
    regles: { cloture: { attente: "signaler", validateur: GERANT, motifMin: 5 } },
    journee: { id: JOURNEE, date: 0, etat: "Ouverte", ouverture: "07:00" },
    sessions: [session, sessionRestaurant()],
    programmes: ["Jour", "Journée", "Nuit"],
    equipes: ["Équipe A", "Équipe B"],
    sessionsAnterieures: sessionsAnterieures(),
    recettesActivites: recettesActivites(),
    prestations: prestations(),
    ventes: ventes(),
    commandes: commandes(),
    depenses: depenses(),
    entreesFonds: entreesFonds(),
    listesPC: listesPC(),
    moyens: moyens(),
    statuts: statuts(),
    encaissements: encaissements(),
    comptage: null,
    comptagesAnterieurs: [],
    session,
  };
});
