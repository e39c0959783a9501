import { noteEcran } from "../../commun/espaces/elements.ts";
import { avatar } from "./briques/avatar.ts";
import { barreActions, sectionTete, tuiles } from "./briques/blocs.ts";
import { bande, carte, defile } from "./briques/carte.ts";
import { pastilles, segments } from "./briques/choix.ts";
import { ligne, liste, reglages } from "./briques/lignes.ts";
import { choixEnPastilles } from "./briques/liste-en-pastilles.ts";
import { recherche } from "./briques/recherche.ts";
import { configurer } from "./icones.ts";
import "./publie.ts";
import { accesRapides } from "./tableau-de-bord/acces.ts";
import { activites } from "./tableau-de-bord/activites.ts";
import { alertes } from "./tableau-de-bord/alertes.ts";
import { anneau } from "./tableau-de-bord/anneau.ts";
import { barres } from "./tableau-de-bord/barres.ts";
import { heros } from "./tableau-de-bord/heros.ts";
import { kpi, kpis } from "./tableau-de-bord/indicateurs.ts";
import { panneau } from "./tableau-de-bord/panneau.ts";
import { progression } from "./tableau-de-bord/progression.ts";
import { legende, repartition } from "./tableau-de-bord/repartition.ts";
import { indisponible, sectionTitre, tableau } from "./tableau-de-bord/textes.ts";

window.QUORVEL_UI = {
  configurer,
  tableau,
  heros,
  sectionTitre,
  kpi,
  kpis,
  panneau,
  repartition,
  legende,
  anneau,
  barres,
  progression,
  alertes,
  activites,
  accesRapides,
  note: noteEcran,
  indisponible,
};

window.QUORVEL_A = {
  avatar,
  recherche,
  pastilles,
  choixEnPastilles,
  segments,
  sectionTete,
  bande,
  carte,
  defile,
  ligne,
  liste,
  tuiles,
  reglages,
  barreActions,
};
