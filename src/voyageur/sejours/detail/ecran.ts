import { adresseEtablissement, adresseSejour } from "../../../commun/adresse.ts";
import { outils } from "../../../commun/coque.ts";
import { el, lien } from "../../../commun/elements.ts";
import { remplir } from "../../../commun/remplir.ts";
import { type DetailReservation, lireDetail } from "../../../commun/serveur/detail-reservation.ts";
import { routeReservation } from "../../../commun/serveur/reservation.ts";
import { EtatVisite, estCopie, prendreReconnexion } from "../../../commun/vivant.ts";
import { blocAnnulation } from "../annulation/bloc.ts";
import { accorderAnnulation } from "../annulation/envoi.ts";
import { chargement } from "../chargement.ts";
import { blocComplet, rendre } from "../dossier/bloc.ts";
import { payable } from "../etats.ts";
import { accorderPaiement } from "../paiement/accord.ts";
import { blocPaiement } from "../paiement/bloc.ts";
import { dessinerSucces } from "../paiement/succes.ts";
import { brancherDessin } from "./dessin.ts";
import { blocPaiements, blocQr, parcours, tete } from "./presentation.ts";
import { reprendreSaisies, reprendreTravail } from "./reprise.ts";
import { travailDe, ZONE } from "./travail.ts";

const VISITE = new EtatVisite(() => ({ commencee: false }));

/** Draws the detail from the booking that the server has just returned. */
function rendreDetail(z: HTMLElement, c: DetailReservation): void {
  const travail = travailDe(z);
  const visite = VISITE.de(z);
  travail.detail = c;
  if (prendreReconnexion(z)) reprendreSaisies(z);
  else if (!visite.commencee) reprendreTravail(z);
  visite.commencee = true;
  const synthese = el("section", "qs-synthese");
  // The rating card is filled later. For a finished stay, keep its place, or what follows would move under the finger.
  synthese.hidden = c.etat !== "TERMINEE";
  const blocs = [
    tete(c),
    synthese,
    parcours(c),
    blocQr(c),
    payable(c) ? blocPaiement(c, z) : null,
    blocPaiements(c),
    blocAnnulation(c, z),
    blocComplet(z),
    lien(
      adresseEtablissement(c.etablissement.code),
      "demarrage-bouton secondaire qs-fin",
      "Voir l’établissement",
    ),
  ];
  z.replaceChildren(...blocs.filter((bloc) => bloc !== null));
  accorderPaiement(z);
  accorderAnnulation(z);
  rendre(z);
  dessinerSucces(z);
}

brancherDessin({ detail: rendreDetail, onglets: rendre });

/** Screen "Ma réservation". Returns its zone when the traveller arrives; null: a refresh, or no session. */
export function ecranDetail(etab: string, ref: string): HTMLElement | null {
  const { exigerConnexion, page, entete } = outils();
  if (!exigerConnexion(adresseSejour(etab, ref), "reserver")) return null;
  const ecran = page("sejours", "sable");
  const zone = el("div", "qs-ecran");
  zone.id = ZONE;
  ecran.append(entete("Ma réservation", "#/sejours"), zone);
  const route = routeReservation(etab, ref);
  remplir(zone, {
    route,
    attente: chargement(),
    lire: lireDetail,
    dessiner: (z, c) => {
      outils().noterSejoursVus(c.reference);
      travailDe(z).route = route;
      rendreDetail(z, c);
    },
    refus: "Réservation introuvable.",
  });
  return estCopie(ecran) ? null : zone;
}
