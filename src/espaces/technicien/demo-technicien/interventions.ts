import { constructeurs, IDENTITES, ligne, photo } from "./construction.ts";
import type { Intervention } from "./publie.ts";

/** Repairs that exist when the application opens: at least one in every status except "Brouillon". */
export function interventions(ouverture: Date): Intervention[] {
  const { intervention, validee, version, approbations, decisionDevis, signe, moment, fin, decisionFin } =
    constructeurs(ouverture);
  const deLaReception = { origine: "Demande de la réception" } as const;
  const comptoir = intervention({
    ref: "INT-DEMO-014",
    endroit: "Hall d’accueil — comptoir de la réception",
    type: "Électricité",
    priorite: "Normale",
    description: "Prise du comptoir d’accueil sans courant.",
    statut: "Demande à confirmer",
    technicien: null,
    demandeLe: [0, 8, 50],
  });
  comptoir.demande.photos.push(
    photo("PHO-DEMO-005", "panne-comptoir.svg", "Prise du comptoir sans courant", "panne"),
  );
  return [
    intervention({
      ref: "INT-DEMO-001",
      chambre: "309",
      type: "Plomberie",
      priorite: "Urgente",
      description: "Fuite d’eau sous le lavabo : chambre inutilisable.",
      statut: "En attente de pièce",
      demandeLe: [-3, 8, 15],
      validation: validee([-3, 9, 0]),
      devis: [
        version(
          "001",
          [
            ligne("Pièce", "Siphon de lavabo PVC 32 mm", 1, 8500),
            ligne("Main-d’œuvre", "Remplacement du siphon (1 h)", 1, 6000),
          ],
          [-3, 9, 10],
          [-3, 9, 20],
          approbations(-3),
        ),
      ],
      debut: signe([-2, 8, 30]),
      attente: { motif: "Siphon de lavabo commandé auprès du fournisseur.", ...moment([-2, 10, 0]) },
      horsService: true,
      equipement: "EQP-DEMO-002",
    }),
    intervention({
      ref: "INT-DEMO-002",
      chambre: "113",
      type: "Climatisation",
      priorite: "Normale",
      description: "Climatiseur bruyant au démarrage.",
      statut: "Travaux en cours",
      demandeLe: [-2, 9, 10],
      validation: validee([-2, 9, 40]),
      devis: [
        version(
          "002",
          [
            ligne("Pièce", "Filtre à air pour climatiseur mural", 1, 12000),
            ligne("Main-d’œuvre", "Nettoyage du ventilateur (1 h 30)", 1, 9000),
          ],
          [-2, 10, 0],
          [-2, 10, 20],
          approbations(-1),
        ),
      ],
      debut: signe([-1, 14, 0]),
    }),
    intervention({
      ...deLaReception,
      ref: "INT-DEMO-003",
      chambre: "216",
      type: "Équipement",
      priorite: "Normale",
      description: "Télévision sans signal.",
      statut: "Devis approuvé — travaux à démarrer",
      demandeLe: [-2, 15, 0],
      validation: validee([-2, 16, 0]),
      devis: [
        version(
          "003",
          [
            ligne("Pièce", "Câble coaxial 5 m", 1, 4500),
            ligne("Main-d’œuvre", "Contrôle de l’antenne et raccordement", 1, 5000),
          ],
          [-1, 8, 0],
          [-1, 8, 15],
          approbations(-1),
        ),
      ],
    }),
    intervention({
      ...deLaReception,
      ref: "INT-DEMO-004",
      chambre: "302",
      type: "Électricité",
      priorite: "Faible",
      description: "Lampe de chevet hors d’usage.",
      statut: "Demande à valider",
      technicien: null,
      demandeLe: [0, 7, 45],
    }),
    intervention({
      ref: "INT-DEMO-005",
      chambre: "110",
      type: "Mobilier",
      priorite: "Faible",
      description: "Porte d’armoire mal fixée.",
      statut: "Clôturée",
      demandeLe: [-6, 8, 0],
      validation: validee([-6, 8, 30]),
      devis: [
        version(
          "005",
          [ligne("Main-d’œuvre", "Refixation de la charnière de la porte", 1, 4000)],
          [-6, 9, 0],
          [-6, 9, 10],
          approbations(-6),
        ),
      ],
      debut: signe([-5, 9, 0]),
      fins: [
        fin(
          [-5, 10, 15],
          "Charnière haute de la porte d’armoire refixée et réglée ; fermeture contrôlée.",
          photo("PHO-DEMO-001", "fin-armoire-110.svg", "Armoire de la chambre 110 réparée", "fin"),
        ),
      ],
      decisionsFin: [decisionFin([-5, 16, 0])],
      equipement: "EQP-DEMO-005",
      rapport: {
        ref: "RAP-DEMO-001",
        intervention: "INT-DEMO-005",
        chambre: "110",
        diagnostic: "Charnière haute de la porte d’armoire desserrée.",
        cause: "Vis desserrées par l’usage.",
        travaux: "Charnière de la porte d’armoire refixée et réglée.",
        pieces: [],
        observations: null,
        test: "Concluant",
        date: null,
        heure: null,
        par: IDENTITES.technicien,
        modifie: null,
      },
    }),
    intervention({
      ref: "INT-DEMO-006",
      chambre: "205",
      type: "Électricité",
      priorite: "Normale",
      description: "Prise électrique du bureau sans courant.",
      statut: "Dépannage validé — devis à établir",
      demandeLe: [-1, 16, 20],
      validation: validee([0, 8, 0]),
    }),
    intervention({
      ...deLaReception,
      ref: "INT-DEMO-007",
      chambre: "211",
      type: "Climatisation",
      priorite: "Normale",
      description: "Télécommande du climatiseur sans effet.",
      statut: "Devis en préparation",
      demandeLe: [-1, 18, 0],
      validation: validee([0, 8, 5]),
      devis: [
        version(
          "007",
          [ligne("Pièce", "Télécommande universelle de climatiseur", 1, 7500)],
          [0, 9, 10],
          null,
        ),
      ],
    }),
    intervention({
      ref: "INT-DEMO-008",
      chambre: "104",
      type: "Plomberie",
      priorite: "Normale",
      description: "Chasse d’eau qui fuit en continu.",
      statut: "Devis soumis",
      demandeLe: [-1, 11, 30],
      validation: validee([-1, 12, 0]),
      devis: [
        version(
          "008",
          [
            ligne("Pièce", "Mécanisme de chasse d’eau", 1, 9500),
            ligne("Main-d’œuvre", "Remplacement du mécanisme (45 min)", 1, 4500),
          ],
          [0, 9, 0],
          [0, 9, 30],
          [],
          [photo("PHO-DEMO-002", "devis-papier-104.svg", "Devis papier du fournisseur", "devis")],
        ),
      ],
    }),
    intervention({
      ...deLaReception,
      ref: "INT-DEMO-009",
      chambre: "214",
      type: "Équipement",
      priorite: "Faible",
      description: "Sèche-cheveux hors d’usage.",
      statut: "Devis en attente de décision",
      demandeLe: [-1, 10, 0],
      validation: validee([-1, 10, 30]),
      devis: [
        version(
          "009",
          [
            ligne("Pièce", "Sèche-cheveux mural", 1, 18000),
            ligne("Main-d’œuvre", "Pose et raccordement", 1, 3000),
          ],
          [-1, 14, 0],
          [-1, 14, 20],
          [decisionDevis("administrateur", [0, 8, 45])],
        ),
      ],
    }),
    intervention({
      ref: "INT-DEMO-010",
      chambre: "304",
      type: "Mobilier",
      priorite: "Normale",
      description: "Tiroir de commode cassé.",
      statut: "Devis refusé — correction requise",
      demandeLe: [-2, 13, 0],
      validation: validee([-2, 13, 30]),
      devis: [
        version(
          "010",
          [
            ligne("Pièce", "Coulisses de tiroir (paire)", 2, 6000),
            ligne("Main-d’œuvre", "Remplacement des coulisses", 1, 5000),
          ],
          [-2, 15, 0],
          [-2, 15, 20],
          [
            decisionDevis(
              "administrateur",
              [-1, 9, 0],
              "Une seule paire de coulisses suffit : quantité à corriger.",
            ),
          ],
        ),
      ],
    }),
    intervention({
      ref: "INT-DEMO-011",
      chambre: "108",
      type: "Électricité",
      priorite: "Normale",
      description: "Luminaire de salle de bain clignotant.",
      statut: "Fin des travaux déclarée",
      demandeLe: [-2, 8, 40],
      validation: validee([-2, 9, 0]),
      devis: [
        version(
          "011",
          [
            ligne("Pièce", "Tube LED 60 cm", 1, 3500),
            ligne("Main-d’œuvre", "Remplacement du tube et contrôle", 1, 3000),
          ],
          [-2, 9, 5],
          [-2, 9, 15],
          approbations(-2),
        ),
      ],
      debut: signe([-1, 9, 0]),
      fins: [
        fin(
          [-1, 10, 5],
          "Tube LED remplacé et starter contrôlé ; éclairage stable.",
          photo("PHO-DEMO-003", "fin-luminaire-108.svg", "Luminaire de la chambre 108 réparé", "fin"),
        ),
      ],
    }),
    intervention({
      ref: "INT-DEMO-012",
      chambre: "116",
      type: "Plomberie",
      priorite: "Urgente",
      description: "Baignoire qui se vide lentement.",
      statut: "Clôture refusée — reprise nécessaire",
      demandeLe: [-3, 17, 0],
      validation: validee([-3, 17, 20]),
      devis: [
        version(
          "012",
          [ligne("Main-d’œuvre", "Débouchage de la canalisation", 1, 7000)],
          [-3, 17, 40],
          [-3, 17, 50],
          approbations(-2),
        ),
      ],
      debut: signe([-2, 11, 0]),
      fins: [
        fin(
          [-2, 12, 0],
          "Canalisation de la baignoire débouchée au furet.",
          photo("PHO-DEMO-004", "fin-baignoire-116.svg", "Baignoire de la chambre 116", "fin"),
        ),
      ],
      decisionsFin: [
        decisionFin([-1, 9, 30], "Écoulement encore lent au contrôle : reprendre le débouchage."),
      ],
    }),
    intervention({
      ...deLaReception,
      ref: "INT-DEMO-013",
      chambre: "307",
      type: "Autre",
      priorite: "Faible",
      description: "Demande de déplacement d’un meuble.",
      statut: "Demande refusée",
      technicien: null,
      demandeLe: [-1, 15, 0],
      validation: {
        decision: "Refusée",
        motif: "Hors périmètre technique : à traiter par l’entretien.",
        ...signe([-1, 15, 30], "administrateur"),
      },
    }),
    comptoir,
  ];
}
