import { el } from "../../../commun/elements.ts";
import type { TicketCuisine } from "../../../commun/espaces/catalogue.ts";
import { platsCommandes, resume } from "../../../commun/espaces/commande.ts";
import {
  ETAPE_CUISINE,
  LIBELLES_CUISINE,
  RUPTURE_POSSIBLE,
  TON_CUISINE,
} from "../../../commun/espaces/cuisine.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import { boutonMetier } from "../../../systeme/demo/cadre/acces.ts";
import { FERMER_SECONDAIRE, fenetre } from "../../../systeme/demo/ecrans/contextes.ts";
import { confirmerPuisInformer } from "../../../systeme/demo/fenetres/confirmation.ts";
import { noteDialogue, suiteDialogue } from "../../../systeme/demo/fenetres/dialogue.ts";
import { detailCommandeCuisine } from "./detail.ts";

export const badgeEtape = ({ etat }: TicketCuisine): HTMLElement =>
  badge(LIBELLES_CUISINE[etat] ?? etat, TON_CUISINE[etat]);

function etapes({ etat }: TicketCuisine): HTMLElement | null {
  const suivante = ETAPE_CUISINE[etat];
  const action = (texte: string, classe: string) =>
    boutonMetier(texte, classe, () => confirmerPuisInformer(texte));
  const boutons = [
    ...(suivante ? [suiteDialogue(action(suivante, "bouton cui-etape"))] : []),
    ...(RUPTURE_POSSIBLE.includes(etat) ? [action("Signaler une rupture", "bouton secondaire")] : []),
  ];
  return boutons.length > 0 ? el("div", "dialogue-section", ...boutons) : null;
}

/** Opens the window of an order to prepare: its dishes, and a button for the next step. */
export function ouvrirCommandeCuisine(ticket: TicketCuisine): void {
  const { ref, plats } = ticket;
  const detail = detailCommandeCuisine(ticket);
  const contenu = [
    resume([
      ["Référence", detail?.code ?? ref],
      ["Lieu", detail?.lieu ?? ref.split(" · ")[0] ?? ref],
      ["Heure", detail?.heure ?? "Non renseignée"],
      ["Statut", badgeEtape(ticket)],
    ]),
    platsCommandes(detail?.lignes ?? plats, detail?.total ?? null),
    etapes(ticket),
    noteDialogue("Chaque étape demande une confirmation ; aucune opération réelle."),
  ];
  fenetre(
    `Commande ${ref}`,
    contenu.filter((noeud) => noeud !== null),
    [FERMER_SECONDAIRE],
  );
}
