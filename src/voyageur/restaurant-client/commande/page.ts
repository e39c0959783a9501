import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { ContexteServicesClient } from "../../../commun/espaces/contexte.ts";
import { hexadecimal } from "../../../commun/hasard.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { categories } from "../../../commun/restaurant/categories.ts";
import { type LignePanier, Panier, resume, total } from "../../../commun/restaurant/panier.ts";
import { sansReponse } from "../../../commun/serveur/reponse.ts";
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

interface CommandePerdue {
  contenu: string;
  /** References of the orders that the kitchen had before. */
  connues: ReadonlySet<string>;
  lieu: string;
  lignes: LignePanier<PlatCarte>[];
}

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
  /** The order whose answer was lost, and those that the kitchen had before it. */
  let perdue: CommandePerdue | null = null;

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

  const reussir = (reference: string, lieu: string, servies: LignePanier<PlatCarte>[]) => {
    cle = null;
    perdue = null;
    for (const { plat, quantite } of servies) panier.ajouter(plat, -quantite);
    maj();
    succes.hidden = false;
    succes.textContent = `Commande ${reference} envoyée en cuisine · ${lieu}.`;
    succes.scrollIntoView({ block: "center" });
    commandes.charger();
  };

  const envoyer = async (mode: ModeService, table: string, lignes: LignePanier<PlatCarte>[]) => {
    cle ??= `rc-${hasard()}`;
    enEnvoi = true;
    maj();
    const corps = {
      mode: mode.code,
      table: mode.code === "TABLE" ? table : null,
      lignes: lignes.map(({ plat, quantite }) => ({ article: plat.id, quantite })),
    };
    const contenu = JSON.stringify(corps);
    const injoignable = () => {
      enEnvoi = false;
      maj();
      contexte.informer("Commande non envoyée", "Serveur injoignable : rien n’a été envoyé.");
    };
    if (perdue && perdue.contenu !== contenu) {
      // Under the same key the server would answer the first version: has the kitchen got it?
      const { connues, lieu, lignes: premieres } = perdue;
      const listees = await commandes.lire();
      if (!listees) return injoignable();
      perdue = null;
      const arrivee = listees.find(
        (commande) => !connues.has(commande.reference) && commande.total === total(premieres),
      );
      if (arrivee) {
        enEnvoi = false;
        return reussir(arrivee.reference, lieu, premieres);
      }
    }
    const connues = perdue?.connues ?? commandes.connues();
    const reponse = await outils()
      .appeler("POST", `${route}/commandes`, corps, { "Idempotency-Key": cle })
      .catch(() => null);
    perdue = sansReponse(reponse) ? { contenu, connues, lieu: mode.lieu(table), lignes } : null;
    if (!reponse) return injoignable();
    enEnvoi = false;
    if (!reponse.success) {
      maj();
      contexte.informer("Commande non envoyée", reponse.message || "La commande n’a pas pu être envoyée.");
      return;
    }
    panier.vider();
    reussir(texte(objet(reponse.data).reference), mode.lieu(table), []);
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
