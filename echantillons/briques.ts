import { el } from "../src/commun/elements.ts";
import { A, cas, chapitre, duo } from "./outils/planche.ts";

/** Sample page of the bricks that screens are made of, in each of their forms. */
const journal = el("output", null, "Rien encore.");
journal.id = "journal";
const noter = (quoi: string) => () => {
  journal.textContent = quoi;
};
const dire = (valeur: string) => {
  journal.textContent = valeur;
};

const liste = (id: string, libelle: string, options: string[], desactivee = false) => {
  const champ = el("select", "champ");
  champ.id = id;
  champ.disabled = desactivee;
  champ.append(...options.map((option) => new Option(option)));
  champ.addEventListener("change", () => dire(champ.value));
  const etiquette = el("label", "etiquette", libelle);
  etiquette.htmlFor = id;
  const groupe = el("div", "groupe", etiquette, champ);
  A.choixEnPastilles(champ);
  return groupe;
};

chapitre(
  "Recherche et choix",
  journal,
  A.recherche({
    id: "recherche",
    libelle: "Rechercher une réservation",
    indication: "Référence, hôtel, chambre…",
    surSaisie: dire,
    filtres: { libelle: "Filtrer les réservations", action: noter("Filtres") },
  }),
  A.pastilles({
    libelle: "Type de séjour",
    choix: ["Séjour", "Passage", "Nuitée"].map((libelle) => ({ libelle, valeur: libelle })),
    valeur: "Séjour",
    surChoix: dire,
  }),
  A.segments({
    libelle: "Séjours",
    choix: ["En cours", "Terminés", "Annulés"].map((libelle) => ({ libelle, valeur: libelle })),
    valeur: "En cours",
    surChoix: dire,
  }),
);

chapitre(
  "Liste montrée en pastilles",
  liste("periode", "Période", ["Aujourd’hui", "Cette semaine", "Ce mois"]),
  liste("moyen", "Moyen de paiement", ["Espèces", "Mobile money"], true),
  liste("mois", "Mois (six options : la liste reste)", ["Janv.", "Févr.", "Mars", "Avril", "Mai", "Juin"]),
  el("form", "formulaire-etapes", liste("categorie", "Dans un parcours", ["Séjour", "Passage", "Nuitée"])),
);

const confort = { src: "images/chambres/confort.svg", alt: "Chambre confort" };
const bande = [
  { libelle: "Personnes", valeur: "3" },
  { libelle: "Surface", valeur: "26 m²" },
  { libelle: "Libres", valeur: "5" },
];

chapitre(
  "Carte illustrée",
  A.carte({
    image: confort,
    badges: ["Confort"],
    compteur: "1 / 3",
    actionImage: { libelle: "Photo suivante", action: noter("Photo suivante") },
    montant: "45 000",
    unite: "FCFA / nuit",
    titre: "Chambre 111",
    lieu: "Étage 1",
    bande,
    bouton: { texte: "Réserver", action: noter("Réserver") },
  }),
  A.defile("Autres chambres", [
    A.carte({
      image: { src: "images/chambres/suite.svg" },
      titre: "Suite",
      montant: "85 000",
      unite: "FCFA",
      lien: "#suite",
    }),
    A.carte({
      image: { src: "images/chambres/standard.svg" },
      titre: "Standard",
      lieu: "Étage 2",
      lien: "#standard",
    }),
  ]),
);

chapitre(
  "Listes",
  A.sectionTete("Articles", { action: noter("Voir tout") }),
  A.liste("Articles", [
    A.ligne({
      image: { src: "images/articles/riz.svg" },
      titre: "Riz 25 kg",
      montant: "14 sacs",
      detail: "Magasin central",
      etat: { texte: "Disponible", ton: "actif" },
      action: noter("Riz"),
    }),
    A.ligne({
      image: { src: "images/articles/huile.svg" },
      titre: "Huile de palme raffinée en bidon de 5 L",
      montant: "2 bidons",
      detail: "Magasin central",
      etat: { texte: "Critique", ton: "alerte" },
      lien: "#huile",
    }),
    A.ligne({ icone: "depart", titre: "Demande DEMO-T-0045", detail: "Central → Cuisine", lien: "#demande" }),
    A.ligne({ titre: "Sans image, sans suite" }),
  ]),
);

chapitre(
  "Activité et réglages",
  duo(cas("« a-avatar »", A.avatar("AK")), cas("« grand »", A.avatar("AK", true))),
  A.tuiles([
    { icone: "billet", libelle: "Réservations", valeur: 8 },
    { icone: "graphique", libelle: "Points", valeur: "1 250" },
    { icone: "lit", libelle: "Hôtels", valeur: 3 },
  ]),
  A.reglages("Réglages", [
    { icone: "billet", libelle: "Mes réservations", lien: "#reservations" },
    { icone: "aide", libelle: "Aide", action: noter("Aide") },
    { libelle: "À propos de la démonstration", lien: "#apropos" },
  ]),
  cas("Une seule action", A.barreActions([{ texte: "Réserver", action: noter("Seule") }])),
  A.barreActions([
    { texte: "Se déconnecter", action: noter("Se déconnecter") },
    { texte: "Réserver", lien: "#reserver" },
  ]),
);
