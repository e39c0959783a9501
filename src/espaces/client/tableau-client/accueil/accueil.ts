import { pourVoyageur } from "../../../../commun/configuration.ts";
import { el } from "../../../../commun/elements.ts";
import type { ContexteAccueilClient } from "../../../../commun/espaces/contexte.ts";
import { reservationsCompte } from "../compte.ts";
import { preparer, synthetiser } from "../figures.ts";
import { jeuClient } from "../jeu.ts";
import { fenetresSections, SECTIONS } from "../sections/sections.ts";
import { PERIODE_INITIALE } from "../vocabulaire.ts";
import type { VueAccueil } from "../vue.ts";
import { acces } from "./acces.ts";
import { activite } from "./activite.ts";
import { entete } from "./entete.ts";
import { favoris } from "./favoris.ts";
import { recherche } from "./recherche.ts";
import { services } from "./services.ts";

const NOTE =
  "Le détail (réservations, graphiques, préférences, fidélité, activité, services du séjour) est dans le menu.";

/** Home page of "Mon espace". Throws before drawing anything if the data are incomplete. */
export function construire(ctx: ContexteAccueilClient): HTMLElement {
  const C = jeuClient();
  const attendues = reservationsCompte(C);
  let donnees = preparer(C);
  const vue: VueAccueil = {
    ctx,
    C,
    chiffree: !attendues,
    tout: synthetiser(donnees, "tout"),
    periode: synthetiser(donnees, PERIODE_INITIALE.id),
  };
  const { ouvrir: ouvrirSection, actualiser } = fenetresSections(vue);
  const indicateurs = activite(vue, ({ id }) => {
    vue.periode = synthetiser(donnees, id);
    montrer();
  });
  const racine = el(
    "div",
    "tb tb-client",
    entete(vue),
    recherche(ctx),
    ...favoris(vue),
    ...indicateurs.elements,
    ctx.UI.sectionTitre("Accès rapides", "chevron"),
    acces(
      vue,
      [
        {
          libelle: "Rechercher une chambre",
          lien: pourVoyageur() ? "#/catalogue" : "#/e/client/recherche",
          icone: "oeil",
        },
        { libelle: "Mes réservations", lien: "#/e/client/reservations", icone: "liste" },
        { libelle: "Mon historique de séjours", section: "historique", icone: "lit" },
        { libelle: "Ma fidélité", lien: "#/e/client/fidelite", icone: "graphique" },
        { libelle: "Mes préférences", section: "preferences", icone: "client" },
        { libelle: "Mon profil", lien: "#/e/client/profil", icone: "client" },
      ],
      ouvrirSection,
    ),
    ...services(vue, ouvrirSection),
    ctx.UI.note(pourVoyageur() ? NOTE : `Valeurs fictives de démonstration. ${NOTE}`),
  );
  racine.id = "tableau-client";
  const montrer = () => {
    racine.dataset.periode = vue.periode.periode.id;
    indicateurs.maj();
  };
  montrer();
  attendues?.then((recues) => {
    if (!recues) return;
    donnees = recues;
    vue.chiffree = true;
    vue.tout = synthetiser(donnees, "tout");
    vue.periode = synthetiser(donnees, vue.periode.periode.id);
    montrer();
    actualiser();
  });
  ctx.menu(SECTIONS.map(({ id, titre, icone }) => ({ id, titre, icone, ouvrir: () => ouvrirSection(id) })));
  return racine;
}
