import { dansEspace } from "./outils/espace.ts";

/** "Mon profil", with the summary that the personal space will make of the traveller's own stays. */
dansEspace(() =>
  window.QUORVEL_PROFIL_CLIENT?.construire(
    { changerProfil: () => void window.QUORVEL_APP_CLIENT?.deconnecter() },
    {
      nom: "Aya Kouassi",
      initiales: "AK",
      telephone: "",
      email: "",
      identifiant: "A1C9E5F0",
      inscription: "14 mars 2025",
      statut: "Compte actif",
      derniereVisite: "2 novembre 2026",
      niveau: "Argent",
      points: "1\u00a0250",
      terminees: 6,
      suivant: "Or",
      restant: 750,
      progression: 25,
      reservations: 8,
      hotels: 2,
      hotelsListe: [
        { nom: "Hôtel du Port", commune: "Cocody", occupations: 3, montant: "920\u00a0000\u00a0FCFA" },
        {
          nom: "Maison du Gouverneur",
          commune: "Grand Bassam",
          occupations: 2,
          montant: "210\u00a0000\u00a0FCFA",
        },
      ],
    },
  ),
);
