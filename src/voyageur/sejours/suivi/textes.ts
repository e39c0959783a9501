import { adresseSejour } from "../../../commun/adresse.ts";
import { montant } from "../../../commun/argent.ts";
import { propre } from "../../../commun/noms.ts";
import { choisirRestaurant, PAGE_RESTAURANT } from "../../../commun/restaurant/choix.ts";
import type { CommandeRestaurant, ModeCommande } from "../../../commun/serveur/commande.ts";
import type { ResumeReservation } from "../../../commun/serveur/reservation.ts";
import { compte } from "../../../commun/typographie.ts";
import { dateLongue } from "../formats.ts";
import type { AnnonceSuivi, TypeReservation } from "./annonces.ts";

export type TonBulle = "ok" | "ko" | "info";

/** Text of a bubble, and the address that a tap on it opens. */
export interface TexteBulle {
  titre: string;
  ton: TonBulle;
  /** The establishment, with the room type or the order's number. */
  sujet: string;
  message: string;
  detail: string;
  adresse: string;
  /** Runs before `adresse` opens, to choose what that page shows. */
  preparer?: () => void;
  restaurant: boolean;
}

const OP = new Map([
  ["WAVE", "Wave"],
  ["ORANGE", "Orange Money"],
  ["MTN", "MTN MoMo"],
  ["MOOV", "Moov Money"],
]);

const RESERVATION: Record<
  TypeReservation,
  (c: ResumeReservation, avant?: string) => [string, TonBulle, string]
> = {
  nouvelle: ({ etat }) => [
    "Réservation enregistrée",
    "info",
    etat === "CONFIRMEE"
      ? "Votre chambre est confirmée par l’établissement."
      : "En attente de la confirmation de l’établissement.",
  ],
  confirmee: ({ chambre }) => [
    "Réservation confirmée",
    "ok",
    chambre ? `Chambre attribuée : n° ${chambre}` : "La chambre vous sera attribuée à l’arrivée.",
  ],
  chambre: ({ chambre }) => ["Chambre attribuée", "ok", `Votre chambre : n° ${chambre}`],
  chambre_changee: ({ chambre }, avant) => [
    "Chambre modifiée",
    "info",
    `Nouvelle chambre : n° ${chambre}${avant ? ` (au lieu du n° ${avant})` : ""}`,
  ],
  rejetee: ({ motif }) => [
    "Réservation rejetée",
    "ko",
    motif ? `Motif : ${motif}` : "L’établissement n’a pas pu accepter votre demande.",
  ],
  arrivee: ({ chambre }) => [
    "Bienvenue !",
    "info",
    `Votre séjour a commencé${chambre ? ` · chambre n° ${chambre}` : ""}.`,
  ],
  terminee: () => ["Séjour terminé", "info", "Merci de votre visite. À bientôt !"],
  annulee_client: () => [
    "Réservation annulée",
    "info",
    "Votre annulation est enregistrée : la chambre est libérée.",
  ],
  ann_annulee: () => [
    "Annulation acceptée",
    "ok",
    "L’établissement a validé votre demande : le remboursement va être effectué.",
  ],
  ann_remboursee: () => [
    "Remboursement effectué",
    "ok",
    "Votre remboursement a été envoyé. Détail dans la réservation.",
  ],
  ann_refusee: () => [
    "Demande d’annulation refusée",
    "ko",
    "Votre réservation est maintenue. Motif dans la réservation.",
  ],
};

type AnnonceCommande = Extract<AnnonceSuivi, { r: CommandeRestaurant }>;

/** Announcements whose bubble shows the dates of the stay. */
const AVEC_DATES = new Set<AnnonceSuivi["type"]>(["nouvelle", "confirmee", "chambre", "chambre_changee"]);

/** For each way of serving: where the order goes, then texts of the bubbles "Commande prête" and "Commande servie". */
const MODES: Record<ModeCommande, (numero: string) => { lieu: string; prete: string; servie: string }> = {
  CHAMBRE: (numero) => ({
    lieu: `livraison en chambre ${numero}`,
    prete: `Elle part vers votre chambre ${numero}.`,
    servie: "Commande livrée",
  }),
  TABLE: (numero) => ({
    lieu: `table ${numero}`,
    prete: "Elle va être servie à votre table.",
    servie: "Commande servie",
  }),
  EMPORTER: () => ({
    lieu: "à emporter",
    prete: "Vous pouvez la retirer au comptoir.",
    servie: "Commande servie",
  }),
};
const textes = ({ mode, lieu }: CommandeRestaurant) => MODES[mode](lieu);

const RESTAURANT: Record<AnnonceCommande["type"], (r: CommandeRestaurant) => [string, TonBulle, string]> = {
  resto_recue: (r) => [
    "Commande reçue",
    "info",
    `Votre commande est transmise en cuisine (${textes(r).lieu}).`,
  ],
  resto_preparation: () => ["Commande en préparation", "info", "La cuisine prépare votre commande."],
  resto_prete: (r) => ["Commande prête", "ok", textes(r).prete],
  resto_servie: (r) => [textes(r).servie, "ok", "Bon appétit !"],
  resto_payee: () => ["Commande réglée", "ok", "Merci : votre règlement est enregistré."],
  resto_annulee: () => ["Commande annulée", "ko", "Le restaurant a annulé cette commande."],
};

function texteRestaurant({ type, r }: AnnonceCommande): TexteBulle {
  const [titre, ton, message] = RESTAURANT[type](r);
  const plats = r.lignes.slice(0, 3).map(({ quantite, nom }) => `${quantite}× ${propre(nom)}`);
  return {
    titre,
    ton,
    message,
    sujet: `${propre(r.etablissement.nom) || "Restaurant"} · commande n° ${r.reference.slice(-6)}`,
    detail: [plats.join(", ") + (r.lignes.length > 3 ? "…" : ""), montant(r.total)]
      .filter(Boolean)
      .join(" · "),
    adresse: PAGE_RESTAURANT,
    preparer: () => {
      if (r.etablissement.code) choisirRestaurant(r.etablissement.code);
    },
    restaurant: true,
  };
}

function texteReservation(annonce: Exclude<AnnonceSuivi, AnnonceCommande>): [string, TonBulle, string] {
  if (!("p" in annonce)) return RESERVATION[annonce.type](annonce.c, annonce.avant);
  const { c, p } = annonce;
  return annonce.type === "paie_ok"
    ? [
        "Paiement validé",
        "ok",
        `${montant(p.montant)} par ${OP.get(p.operateur) ?? p.operateur} · reste ${montant(c.reste)}`,
      ]
    : ["Paiement refusé", "ko", `${montant(p.montant)} · ${p.motif || "non retrouvé par l’établissement"}`];
}

export function texteBulle(annonce: AnnonceSuivi): TexteBulle {
  if ("r" in annonce) return texteRestaurant(annonce);
  const { c, type } = annonce;
  const [titre, ton, message] = texteReservation(annonce);
  return {
    titre,
    ton,
    message,
    sujet: `${propre(c.etablissement.nom)} · ${c.type_chambre}`,
    detail: AVEC_DATES.has(type)
      ? `${dateLongue(c.arrivee)} → ${dateLongue(c.depart)} · ${compte(c.nuits, "nuit")} · ${montant(c.total)}`
      : `Réf. ${c.reference}`,
    adresse: adresseSejour(c.etablissement.code, c.reference),
    restaurant: false,
  };
}
