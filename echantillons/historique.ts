import { lireReservations } from "../src/commun/serveur/reservation.ts";
import { historique } from "../src/voyageur/sejours/tableau.ts";

/** Sample page of a traveller's bookings: every state, the longest names, the largest amounts. */
const sejour = (reference: string, etat: string, nom: string, plus: object = {}) => ({
  reference,
  etat,
  etablissement: { code: "HTL-01", nom },
  type_chambre: "Chambre familiale avec vue sur la lagune",
  arrivee: "2026-12-23",
  depart: "2026-12-26",
  nuits: 3,
  total: 157_500,
  reste: 0,
  cree_le: "2026-12-01 10:00:00",
  ...plus,
});

const { element, montrer } = historique();
montrer(
  lireReservations({
    en_cours: [
      sejour("K26-7QXB-M000001043", "DEMANDEE", "LES PAILLOTES DE L’EMBOUCHURE", { reste: 157_500 }),
      sejour("K26-7QXB-M000001044", "CONFIRMEE", "Hôtel du Port", { paye_valide: 57_500, reste: 100_000 }),
      sejour("K26-7QXB-M000001045", "EN_SEJOUR", "Maison du Gouverneur", {
        chambre: "112",
        paye_valide: 157_500,
      }),
    ],
    passees: [
      sejour("K26-7QXB-M000001046", "TERMINEE", "Tour Ébrié", { nuits: 28, total: 12_345_678 }),
      sejour("K26-7QXB-M000001047", "PASSEE", "Le Vitré"),
      sejour("K26-7QXB-M000001048", "ANNULEE", "Villa Bougainvillée"),
    ],
  }),
);
document.getElementById("app")?.append(element);
