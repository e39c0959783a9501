import { el } from "../../../../commun/elements.ts";
import { compte, pluriel } from "../../../../commun/typographie.ts";
import type { LigneDevis } from "../../demo-technicien/publie.ts";
import {
  type LigneSaisie,
  type PrevisionDevis,
  previsionDevis,
  sousTotaux,
  totalTropEleve,
} from "../modele/devis.ts";
import { LIGNES_MAX } from "../modele/limites.ts";
import { fcfa } from "../modele/textes.ts";
import { rangeeDevis } from "./ligne-devis.ts";
import { lignesMobiles } from "./lignes-mobiles.ts";
import { groupeNomme } from "./photos.ts";

/** The subtotals and the total of a quote, then why the total is incomplete or refused. */
function textesTotaux(prevision: PrevisionDevis): HTMLElement[] {
  const { invalides, total, depasse } = prevision;
  const textes = [
    ...sousTotaux(prevision).map(([libelle, montant]) => el("p", null, `${libelle} : ${montant}`)),
    el("p", "technicien-total", el("span", null, "Total calculé"), " ", el("b", null, fcfa(total ?? 0))),
  ];
  if (invalides > 0) {
    const exclues = `${compte(invalides, "ligne")} ${pluriel(invalides, "incomplète")}`;
    textes.push(el("p", "aide-champ", `${exclues} : non ${pluriel(invalides, "comptée")} dans le total.`));
  }
  if (depasse) textes.push(el("p", "message-erreur", totalTropEleve()));
  return textes;
}

interface LignesSaisies {
  groupe: HTMLElement;
  lire: () => LigneSaisie[];
  remplir: (lignes: readonly LigneDevis[]) => void;
}

/** The priced lines of a quote. The amounts and the totals follow what is typed. */
export function lignesSaisies(ref: string): LignesSaisies {
  const tete = el(
    "div",
    "technicien-lignes-tete",
    ...["Désignation", "Qté", "Prix Unit.", "M. Total", "Action"].map((nom) => el("span", null, nom)),
  );
  tete.ariaHidden = "true";
  const corps = el("ol", "technicien-lignes");
  const totaux = el("div", "technicien-totaux");
  totaux.ariaLive = "polite";

  const lire = () => lignes.map((ligne) => ligne.lire());
  const actualiser = () => {
    const prevision = previsionDevis({ lignes: lire() });
    for (const [rang, ligne] of lignes.entries()) ligne.montrer(prevision.montants[rang] ?? null);
    tete.hidden = lignes.length === 0;
    totaux.replaceChildren(...textesTotaux(prevision));
  };
  const { lignes, ajouter, remplir } = lignesMobiles(corps, {
    libelle: "Ajouter une ligne",
    max: LIGNES_MAX,
    creer: (ligne: LigneDevis | undefined, retirer) => rangeeDevis(ref, ligne, actualiser, retirer),
    premier: ({ premier }) => premier,
    surChange: actualiser,
  });
  return { groupe: groupeNomme("Lignes du devis", tete, corps, ajouter, totaux), lire, remplir };
}
