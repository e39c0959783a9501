import { bouton, el, faits, lien } from "../../../commun/elements.ts";
import type { ContexteProfilClient } from "../../../commun/espaces/contexte.ts";
import { nommerJauge } from "../../../commun/jauge.ts";
import { selonReponse } from "../../../commun/selon.ts";
import { NON_DISPONIBLE } from "../../../commun/textes.ts";
import { compte, joindre, pluriel } from "../../../commun/typographie.ts";
import { icone } from "../icones.ts";
import type { SyntheseProfil } from "../publie.ts";
import { ligneAvis } from "./avis.ts";
import { reprendreCommence } from "./commence.ts";
import { entete } from "./entete.ts";
import { sectionInfos } from "./infos.ts";
import { sectionPiece } from "./piece.ts";

function score(synthese: SyntheseProfil | null): HTMLElement {
  const points = el("p", null, "Mon score");
  points.append(el("b", null, synthese ? `${synthese.points} points` : NON_DISPONIBLE));
  if (!synthese) return el("section", "panneau", el("div", "pc-score", points));
  const niveau = el("span", "pc-niveau");
  niveau.append(icone("etoile", 15), ` ${synthese.niveau}`);
  const section = el("section", "panneau", el("div", "pc-score", points, niveau));
  if (synthese.suivant) {
    const barre = el("div", "pc-progression");
    const part = Math.min(100, Math.max(2, synthese.progression));
    const remplie = el("span");
    remplie.style.width = `${part}%`;
    barre.append(remplie);
    nommerJauge(barre, `Progression vers le niveau ${synthese.suivant}`, part);
    const { terminees } = synthese;
    section.append(
      barre,
      el(
        "p",
        "qc-aide",
        ...faits(
          `Encore ${synthese.restant} points pour le niveau ${synthese.suivant} · ${compte(terminees, "séjour")} ${pluriel(terminees, "terminé")}`,
        ),
      ),
    );
  }
  return section;
}

function hotels(synthese: SyntheseProfil | null): HTMLElement {
  const section = el("section", "panneau");
  section.id = "client-profil-hotels";
  section.append(el("div", "pc-titre", el("h3", null, "Hôtels fréquentés")));
  if (!synthese) {
    section.append(el("p", "qc-vide", NON_DISPONIBLE));
    return section;
  }
  const { hotelsListe } = synthese;
  if (hotelsListe.length === 0) {
    const vide = el(
      "p",
      "qc-vide pc-sans-hotel",
      icone("lit", 20),
      el("span", null, "Vos hôtels apparaîtront ici après votre premier séjour."),
    );
    section.append(vide);
  }
  for (const hotel of hotelsListe) {
    const ligne = el("div", "pc-hotel");
    const textes = el(
      "span",
      null,
      el("b", null, hotel.nom),
      ...faits(joindre(hotel.commune, compte(hotel.occupations, "séjour"))),
    );
    ligne.append(textes, el("em", null, hotel.montant));
    section.append(ligne);
  }
  return section;
}

/** The page "Mon profil". It is returned at once, and its sections fill as the server answers. */
export function construire(
  contexte: Pick<ContexteProfilClient, "changerProfil">,
  synthese: SyntheseProfil,
  chiffree?: Promise<SyntheseProfil | null>,
): HTMLElement {
  const selon = selonReponse(synthese, chiffree);
  const commence = reprendreCommence();
  const { manque } = commence;
  const avis = ligneAvis();
  const tete = entete(synthese, selon, avis);
  const actions = el(
    "div",
    "pc-fin",
    lien("#/catalogue", "demarrage-bouton principal", "Réserver un séjour"),
  );
  const { changerProfil } = contexte;
  if (changerProfil) {
    const sortir = bouton("", "demarrage-bouton secondaire", () => changerProfil());
    sortir.append(icone("sortie", 20), "Se déconnecter");
    actions.append(sortir);
  }
  const racine = el("div", "pc-page");
  racine.id = "client-profil-vue";
  racine.append(
    tete.element,
    avis.element,
    sectionPiece(commence.piece, tete.puce, avis),
    sectionInfos(commence.infos, synthese, selon, avis, tete.renommer),
    selon(score),
    selon(hotels),
    actions,
  );
  if (manque) avis.rappeler(manque, `${manque} : votre session s’est terminée avant.`);
  return racine;
}
