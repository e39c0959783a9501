import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { marquerOnglet, rangeeOnglets } from "../../../commun/onglets.ts";
import { ligneVide } from "../../../commun/remplir.ts";
import { reprise } from "../../../commun/reprise.ts";
import type { DossierReservation } from "../../../commun/serveur/dossier-reservation.ts";
import { estCopie, vivant } from "../../../commun/vivant.ts";
import { chargement } from "../chargement.ts";
import { sansSaut } from "../detail/defilement.ts";
import { montrerOnglet } from "../detail/dessin.ts";
import { panneau } from "../detail/elements.ts";
import { lireComplet } from "../detail/lecture.ts";
import { type CleOnglet, type Travail, travailDe } from "../detail/travail.ts";
import { accorderEvaluation } from "../evaluation/commentaire.ts";
import { ongletEvaluation } from "../evaluation/onglets.ts";
import { majSynthese } from "../evaluation/synthese.ts";
import { accorderReclamation } from "../reclamation/accord.ts";
import { ongletReclamation } from "../reclamation/onglet.ts";
import { ongletDetails, ongletFacturation, ongletHebergement, ongletRestauration } from "./contenus.ts";

/**
 * This file draws the tabs that show what the server has recorded about a booking, with the forms for a claim and a
 * rating.
 */

const ONG: readonly (readonly [CleOnglet, string])[] = [
  ["details", "Détails"],
  ["hebergement", "Hébergement"],
  ["restauration", "Restauration"],
  ["facturation", "Facturation"],
  ["reclamation", "Réclamation"],
  ["note", "Note"],
  ["commentaire", "Commentaire"],
];

function contenuOnglet(actif: CleOnglet, dossier: DossierReservation, z: HTMLElement): HTMLElement[] {
  const { detail } = travailDe(z);
  switch (actif) {
    case "details":
      return [ongletDetails(dossier)];
    case "hebergement":
      return [ongletHebergement(dossier, detail?.etat)];
    case "restauration":
      return ongletRestauration(dossier, detail?.etablissement.code);
    case "facturation":
      return ongletFacturation(dossier);
    case "reclamation":
      return ongletReclamation(dossier, z);
    default:
      return ongletEvaluation(actif, dossier, z);
  }
}

/**
 * Scrolls the bar to the active tab, without moving the page. Skips the hidden copy that a refresh draws: measuring it
 * is slow.
 */
function centrer(barre: HTMLElement): void {
  if (estCopie(barre)) return;
  const actif = barre.querySelector<HTMLElement>(".actif");
  if (actif) barre.scrollLeft = actif.offsetLeft - (barre.clientWidth - actif.offsetWidth) / 2;
}

function onglets(
  barre: HTMLElement,
  contenu: HTMLElement,
  dossier: DossierReservation,
  actif: CleOnglet,
): void {
  const nombres: Partial<Record<CleOnglet, number>> = {
    restauration: dossier.restauration.length,
    reclamation: dossier.reclamations.length,
  };
  const focus = barre.contains(document.activeElement);
  barre.replaceChildren(
    ...ONG.map(([cle, libelle]) => {
      const onglet = bouton(libelle, null, () => montrerOnglet(cle));
      onglet.id = `qs-onglet-${cle}`;
      const nombre = nombres[cle];
      if (nombre) onglet.append(" ", el("span", "nb", nombre));
      if (dossier.evaluation.disponible && (cle === "note" || cle === "commentaire")) {
        onglet.append(el("i", "point"));
      }
      return onglet;
    }),
  );
  const rang = ONG.findIndex(([cle]) => cle === actif);
  marquerOnglet(barre, rang, [contenu]);
  if (focus) barre.querySelector<HTMLElement>(".actif")?.focus({ preventScroll: true });
  centrer(barre);
}

/** Shows why `dossier` can't be read, in place of the tab's content. */
function montrerEchec(contenu: HTMLElement, z: HTMLElement, echec: string): void {
  // Don't replace the button if it is already there, nor a field that is being filled in.
  if (contenu.querySelector(".qs-reessayer, input:focus, textarea:focus, select:focus")) return;
  const reessayer = bouton("Réessayer", "demarrage-bouton secondaire qs-reessayer", () => {
    vivant(contenu)?.replaceChildren(chargement());
    void montrerLu(z);
  });
  contenu.replaceChildren(ligneVide(echec), reessayer);
}

/** Draws the tabs and the rating card from `travail.dossier`, or says why it couldn't be read. */
export function rendre(z: HTMLElement): void {
  const barre = z.querySelector<HTMLElement>("#qs-complet .onglets-defile");
  const contenu = z.querySelector<HTMLElement>("#qs-complet .qs-contenu");
  const { dossier, lectures, onglet } = travailDe(z);
  if (!barre || !contenu) return;
  if (dossier) onglets(barre, contenu, dossier, onglet);
  if (lectures.echec) montrerEchec(contenu, z, lectures.echec);
  else if (dossier) sansSaut(contenu, () => contenu.replaceChildren(...contenuOnglet(onglet, dossier, z)));
  accorderReclamation(z);
  accorderEvaluation(z);
  majSynthese(z);
}

/** Reads once what the tabs show (`travail.dossier`), then draws the tabs or says why they can't be read. */
async function montrerLu(z: HTMLElement): Promise<void> {
  const travail = travailDe(z);
  travail.lectures.echec = await lireComplet(travail);
  const zone = vivant(z);
  if (zone) rendre(zone);
}

/** Calls `montrerLu` until the reading succeeds, waiting longer each time. Stops if the traveller leaves. */
async function charger(z: HTMLElement): Promise<void> {
  const { lectures } = travailDe(z);
  await montrerLu(z);
  if (!lectures.echec) return;
  await reprise();
  const zone = vivant(z);
  if (lectures.echec && zone) void charger(zone);
}

/**
 * Called after a refresh, which has drawn the tabs from the old data. Reads the data again and, if they have changed,
 * asks for another refresh.
 */
async function relire(z: HTMLElement, travail: Travail): Promise<void> {
  const { lectures } = travail;
  if (lectures.aMontrer) {
    // This is the refresh asked for below. Don't read again: if the data changed each time, this would never end.
    lectures.aMontrer = false;
    return;
  }
  const vu = () => JSON.stringify([travail.dossier, lectures.echec]);
  const avant = vu();
  const echec = await lireComplet(travail);
  // The reading has failed, and the booking has changed: the old tabs would contradict it. `charger` tries again, and
  // shows the reason in their place if it fails too.
  if (echec && !lectures.echec && lectures.detail !== JSON.stringify(travail.detail)) return charger(z);
  if (vu() === avant || !vivant(z)) return;
  lectures.aMontrer = true;
  outils().rafraichir();
}

export function blocComplet(z: HTMLElement): HTMLElement {
  const bloc = panneau("Détail de la réservation", "qs-complet");
  const contenu = el("div", "qs-contenu", chargement());
  contenu.id = "qs-contenu";
  bloc.append(rangeeOnglets("onglets-defile", "Détail de la réservation"), contenu);
  const travail = travailDe(z);
  // During a refresh, read `dossier` a moment later: the refresh would wait for a request sent while it draws.
  if (estCopie(z) && travail.dossier) setTimeout(relire, 0, z, travail);
  else void charger(z);
  return bloc;
}
