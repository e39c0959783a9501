import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import { hexadecimal } from "../../../commun/hasard.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { categories } from "../../../commun/restaurant/categories.ts";
import { type LignePanier, Panier, resume } from "../../../commun/restaurant/panier.ts";
import type { CarteRestaurant, PlatCarte } from "../donnees.ts";
import { photoPlat } from "../images.ts";
import { nomJoli } from "../noms.ts";
import { choixTable } from "../plan/choix.ts";
import { listeCommandes } from "../suivi/liste.ts";
import { bande } from "./bande.ts";
import type { ModeService } from "./modes.ts";
import { plats } from "./plats.ts";
import { ticket } from "./ticket.ts";

const hasard = (): string => hexadecimal(10);

/** The ordering page of one establishment: its basket, mode, table and order key live and end with it. */
export function rendre(
  contexte: ContexteServicesClient,
  code: string,
  carte: CarteRestaurant,
  choisirEtablissement: () => void,
): HTMLElement[] {
  const route = `clients/moi/restaurant/${encodeURIComponent(code)}`;
  const panier = new Panier(carte.plats);
  let majFenetre = () => {};
  let enEnvoi = false;
  /** Kept until an order succeeds: the server then knows a second try of one that it has already taken. */
  let cle: string | null = null;

  const changer = () => {
    if (panier.lignes().length === 0) return choisirEtablissement();
    const texteConfirmation = "Votre panier sera vidé : une commande est passée à un seul établissement.";
    contexte.confirmer(
      "Changer d’établissement ?",
      [el("p", "dialogue-texte", texteConfirmation)],
      "Changer",
      choisirEtablissement,
    );
  };
  const choix = choixTable(contexte, route, carte.modes);
  const service = bande(carte, choix, changer);

  const menu = categories(
    carte.categories.map((nom) => ({ nom, plats: carte.plats.filter(({ categorie }) => categorie === nom) })),
    panier,
    (aMontrer) => photoPlat(aMontrer.find(({ image }) => image)),
    (categorie) => {
      const fenetre = plats(categorie.plats, panier, () => maj());
      majFenetre = fenetre.maj;
      contexte.fenetre(nomJoli(categorie.nom), fenetre.contenu, [{ texte: "Valider mes choix" }]);
    },
  );
  const succes = el("p", "ligne-succes");
  succes.id = "client-restaurant-succes";
  succes.setAttribute("role", "status");
  succes.hidden = true;
  const commandes = listeCommandes(code);

  const resumePanier = el("span");
  const commander = bouton("Commander", "demarrage-bouton principal", () => confirmer());
  commander.id = "client-restaurant-commander";
  const barre = el("div", "tb-client-resto-panier", resumePanier, commander);
  barre.id = "client-restaurant-panier";
  const maj = () => {
    const lignes = panier.lignes();
    majFenetre();
    menu.maj();
    resumePanier.textContent = resume(lignes);
    commander.disabled = enEnvoi || lignes.length === 0;
    commander.setAttribute("aria-busy", String(enEnvoi));
  };

  const confirmer = () => {
    const lignes = panier.lignes();
    const mode = service.mode();
    const table = choix.liste.value;
    if (lignes.length === 0) return;
    if (mode.code === "TABLE" && !table) return void choix.ouvrir();
    contexte.confirmer(
      "Confirmer la commande ?",
      ticket(carte.etablissement.nom, mode, table, lignes),
      "Commander",
      () => void envoyer(mode, table, lignes),
    );
  };

  const envoyer = async (mode: ModeService, table: string, lignes: LignePanier<PlatCarte>[]) => {
    cle ??= `rc-${hasard()}`;
    enEnvoi = true;
    maj();
    const reponse = await outils()
      .appeler(
        "POST",
        `${route}/commandes`,
        {
          mode: mode.code,
          table: mode.code === "TABLE" ? table : null,
          lignes: lignes.map(({ plat, quantite }) => ({ article: plat.id, quantite })),
        },
        { "Idempotency-Key": cle },
      )
      .catch(() => null);
    enEnvoi = false;
    if (!reponse?.success) {
      maj();
      contexte.informer(
        "Commande non envoyée",
        reponse
          ? reponse.message || "La commande n’a pas pu être envoyée."
          : "Serveur injoignable : rien n’a été envoyé.",
      );
      return;
    }
    cle = null;
    panier.vider();
    maj();
    succes.hidden = false;
    succes.textContent = `Commande ${texte(objet(reponse.data).reference)} envoyée en cuisine · ${mode.lieu(table)}.`;
    succes.scrollIntoView({ block: "center" });
    commandes.charger();
  };

  const disponibles = carte.plats.filter(({ disponible }) => disponible).length;
  const { panneau } = contexte.UI;
  maj();
  commandes.charger();
  return [
    service.element,
    panneau({ titre: "Carte du restaurant", icone: "cuisine", note: `${disponibles} plats disponibles` }, [
      menu.element,
    ]),
    succes,
    panneau({ titre: "Mes commandes", icone: "liste" }, [commandes.element]),
    barre,
  ];
}
