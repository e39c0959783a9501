import { el } from "../../../commun/elements.ts";
import { remplir } from "../../../commun/remplir.ts";
import {
  type ApercuPortail,
  lireAccueil,
  lireApercu,
  lireFichePortail,
  lireSection,
  lireVille,
} from "../../../commun/serveur/portail.ts";
import { EtatVisite } from "../../../commun/vivant.ts";
import { section } from "../accueil/section.ts";
import { ligne } from "../dessin/blocs.ts";
import { ecran, squelette } from "./cadre.ts";
import { rendreFiche } from "./fiche.ts";
import { rendreVille } from "./ville.ts";

function rendre({ objet, contenu }: ApercuPortail, corps: HTMLElement): void {
  if (objet === "accueil") {
    const { sections } = lireAccueil(contenu);
    if (sections.length === 0) {
      corps.append(el("p", "qc-vide", "Aucune section affichable (catalogues inactifs ou vides)."));
    }
    corps.append(...sections.map((publiee) => section(publiee, { sansVoirTout: true })));
  } else if (objet === "catalogue") {
    corps.append(section(lireSection(contenu), { sansVoirTout: true }));
  } else if (objet === "ville") {
    rendreVille(lireVille(contenu), corps);
  } else {
    rendreFiche(objet, lireFichePortail(contenu), corps);
  }
}

function montrer(lu: ApercuPortail, corps: HTMLElement): void {
  const avis =
    `Aperçu non publié (version ${lu.version}) — visible jusqu’à ${lu.expire_le.slice(11, 16)} ` +
    "par le Super Administrateur seulement.";
  corps.append(ligne("qp-bandeau-apercu", "info", 16, avis));
  rendre(lu, corps);
}

/** The preview loaded during this visit. A refresh doesn't ask for it again: the token may have expired. */
const VISITE = new EtatVisite<{ lu: ApercuPortail | null }>(() => ({ lu: null }));

/** Preview of unpublished content, for the platform's administrator. Its token is valid for a while. */
export function apercu(jeton: string): void {
  const zone = ecran("Aperçu");
  const visite = VISITE.de(zone);
  if (visite.lu) return montrer(visite.lu, zone);
  remplir(zone, {
    route: `portail/apercu/${jeton}`,
    attente: squelette(),
    lire: lireApercu,
    dessiner: (corps, lu) => {
      visite.lu = lu;
      montrer(lu, corps);
    },
    indisponible: "Aperçu indisponible.",
  });
}
