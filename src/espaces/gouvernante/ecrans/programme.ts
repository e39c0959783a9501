import { bouton, el, faits } from "../../../commun/elements.ts";
import type { ContexteGouvernante } from "../../../commun/espaces/contexte.ts";
import { empecher } from "../../../commun/espaces/reserve.ts";
import {
  alerteErreur,
  groupeChamp,
  listeDe,
  retenirValeur,
  surChoix,
} from "../../../commun/formulaires/champ.ts";
import { compte } from "../../../commun/typographie.ts";
import { dateDe, isoDe } from "../modele/jours.ts";
import { MODES, programmeInitial, programmer } from "../modele/programme.ts";
import { donnees } from "./page.ts";
import { vueParJour, vueParSemaine } from "./vues-programme.ts";

const date = (decalage: number) => {
  const champ = el("input");
  champ.type = "date";
  champ.value = isoDe(decalage);
  return champ;
};

/** The page of the cleaning programme: who is on duty each day, and a form that makes a new programme. */
export function construireProgramme(ctx: ContexteGouvernante): HTMLElement {
  const { G } = donnees(ctx);
  const { UI, acteur, consultation } = ctx;
  const initial = programmeInitial(G);

  const debut = groupeChamp(date(initial.debut), {
    id: "gouvernante-programme-debut",
    libelle: "Date de début",
  });
  const fin = groupeChamp(date(initial.fin), { id: "gouvernante-programme-fin", libelle: "Date de fin" });
  const mode = groupeChamp(listeDe(Object.entries(MODES), initial.mode), {
    id: "gouvernante-programme-mode",
    libelle: "Programme",
  });
  const affichage = groupeChamp(
    listeDe([
      ["jour", "Par jour"],
      ["semaine", "Par semaine"],
    ]),
    {
      id: "gouvernante-programme-vue",
      libelle: "Affichage",
    },
  );
  const erreur = alerteErreur("gouvernante-programme-erreur", debut.controle, fin.controle);
  const etablir = bouton("Établir le programme", "bouton", () => {
    const recu = programmer(
      G,
      {
        debut: debut.controle.value,
        fin: fin.controle.value,
        mode: mode.controle.value,
        graine: Date.now() % 100_000,
      },
      acteur,
    );
    erreur.signaler(recu.ok ? null : recu.erreur);
    if (!recu.ok) return;
    for (const { controle } of [debut, fin, mode]) retenirValeur(controle);
    afficher();
  });
  if (consultation) empecher(etablir, consultation);

  const information = el("p", "tb-note");
  information.ariaLive = "polite";
  const vue = el("div");
  const afficher = () => {
    const programme = programmeInitial(G);
    const { debut: premier, fin: dernier, jours, par } = programme;
    const nature = MODES[programme.mode].toLowerCase();
    information.replaceChildren(
      ...faits(
        `Programme ${nature} du ${dateDe(premier)} au ${dateDe(dernier)} · ${compte(jours.length, "jour")} · établi par ${par}`,
      ),
    );
    const dessiner = affichage.controle.value === "semaine" ? vueParSemaine : vueParJour;
    vue.replaceChildren(dessiner(G, programme, ctx.fenetre));
  };
  surChoix(affichage.controle, afficher);
  afficher();

  const champs = el(
    "form",
    "formulaire gouvernante-programme",
    debut.groupe,
    fin.groupe,
    mode.groupe,
    affichage.groupe,
    etablir,
  );
  champs.addEventListener("submit", (evenement) => evenement.preventDefault());
  const filles = G.fillesDeChambre.length;
  const page = UI.tableau("gouvernante-programme-page");
  page.append(
    UI.panneau({ titre: "Période et type de programme", icone: "calendrier", note: "Gouvernante" }, [
      champs,
      erreur.ligne,
    ]),
    information,
    UI.panneau(
      { titre: "Filles de chambre de programme", icone: "client", note: `${filles} filles de chambre` },
      [vue],
    ),
    UI.note(
      "Prédéfini : chaque fille de chambre a un jour de repos fixe dans la semaine (rotation). Aléatoire : tirage reproductible, au moins une fille de chambre par jour. Démonstration : programme en mémoire, rien n’est transmis.",
    ),
  );
  return page;
}
