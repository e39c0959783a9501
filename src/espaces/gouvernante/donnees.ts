import type { DonneesGouvernante, FilleDeChambre } from "./publie.ts";

const MINUTE = 60_000;
const [UNE, DEUX, TROIS] = ["AGENT DÉMO 1", "AGENT DÉMO 2", "AGENT DÉMO 3"];

const fille = (numero: number, service: string, horaire: string): FilleDeChambre => ({
  ref: `FDC-DEMO-0${numero}`,
  nom: "AGENT",
  prenoms: `DÉMO ${numero}`,
  telephone: `+225 00 00 10 0${numero}`,
  service,
  horaire,
  statut: "En service",
});

const affectation = (chambres: readonly string[], ...filles: string[]) =>
  chambres.map((numero): [string, string[]] => [numero, [...filles]]);

/** The head housekeeper's data at the start of the demonstration. `ouverture` is that moment, in milliseconds. */
export const equipeGouvernante = (ouverture: number): DonneesGouvernante => ({
  fillesDeChambre: [
    fille(1, "Matin", "07:00 – 15:00"),
    fille(2, "Matin", "07:00 – 15:00"),
    fille(3, "Après-midi", "13:00 – 21:00"),
  ],
  chambres: Object.fromEntries([
    ...affectation(["101", "102", "103", "104", "105", "106", "107", "108", "112"], UNE, DEUX),
    ...affectation(["201", "202", "203", "204", "206", "207", "214"], TROIS),
  ]),
  environnement: [
    { ref: "ENV-DEMO-01", nom: "Cour de l’hôtel", filles: [] },
    { ref: "ENV-DEMO-02", nom: "Parking", filles: [TROIS] },
    { ref: "ENV-DEMO-03", nom: "Hall et réception", filles: [DEUX] },
    { ref: "ENV-DEMO-04", nom: "Couloirs de l’étage 1", filles: [UNE] },
    { ref: "ENV-DEMO-05", nom: "Couloirs de l’étage 2", filles: [TROIS] },
    { ref: "ENV-DEMO-06", nom: "Couloirs de l’étage 3", filles: [] },
    { ref: "ENV-DEMO-07", nom: "Escaliers et ascenseur", filles: [UNE] },
    { ref: "ENV-DEMO-08", nom: "Restaurant et terrasse", filles: [] },
  ],
  attributions: [],
  remises: [],
  evaluations: [],
  suivi: {
    105: { entretienDepuis: ouverture - 95 * MINUTE },
    113: { entretienDepuis: ouverture - 40 * MINUTE },
    207: { entretienDepuis: ouverture - 130 * MINUTE },
    214: { entretienDepuis: ouverture - 150 * MINUTE, nettoyageDepuis: ouverture - 25 * MINUTE },
    305: { entretienDepuis: ouverture - 15 * MINUTE },
  },
  programme: null,
});
