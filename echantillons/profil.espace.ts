/** "Mon profil", in the running application, until the personal space draws it from the traveller's own stays. */
const zone = document.getElementById("app");
const profil = window.QUORVEL_PROFIL_CLIENT;
if (zone && profil) {
  zone.replaceChildren(
    profil.construire(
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
}
