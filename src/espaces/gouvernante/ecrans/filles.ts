import { dateEntiere } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { ContexteGouvernante, Fenetre } from "../../../commun/espaces/contexte.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import type {} from "../../../systeme/composants/publie.ts";
import { chambresDe, espacesDe, etages, initialesFille, nomComplet } from "../modele/equipe.ts";
import { dateDe, nomJour } from "../modele/jours.ts";
import { MODES, programmeInitial } from "../modele/programme.ts";
import type { DonneesGouvernante, FilleDeChambre } from "../publie.ts";
import { details, etatChambre, section } from "./elements.ts";

const TITRE = "Filles de chambre";

const note = (texte: string) => el("p", "tb-note", texte);

/** A maid's initials in place of a photo, hidden from screen readers. */
export function avatar(fille: FilleDeChambre, grand = false): HTMLElement {
  const initiales = initialesFille(fille);
  const rond = window.QUORVEL_A?.avatar(initiales, grand) ?? el("span", "a-avatar", initiales);
  rond.ariaHidden = "true";
  return rond;
}

const badgeStatut = ({ statut }: FilleDeChambre) => badge(statut, statut === "En service" ? "ok" : "neutre");

/** One card per maid of the team. With `fenetre`, a tap opens her details. */
export function fillesDeChambre(G: DonneesGouvernante, fenetre?: Fenetre): HTMLElement[] {
  const cartes = G.fillesDeChambre.map((fille) => {
    const nom = nomComplet(fille);
    const carte = bouton("", "gouvernante-fille", () => fenetre && ouvrirFille(G, fille, fenetre));
    carte.append(
      avatar(fille, true),
      el("b", null, nom),
      el("span", null, fille.service),
      badgeStatut(fille),
    );
    carte.ariaLabel = `${nom}, ${fille.statut}, service ${fille.service}. Voir le détail`;
    carte.ariaHasPopup = "dialog";
    return carte;
  });
  const liste = el("div", "gouvernante-filles", ...cartes);
  liste.id = "gouvernante-filles";
  return [
    liste,
    note(
      "Touchez une fille de chambre pour afficher tous ses détails. Données fictives de démonstration (initiales à la place des photos).",
    ),
  ];
}

const ouvrirFilles = (G: DonneesGouvernante, fenetre: Fenetre) => fenetre(TITRE, fillesDeChambre(G, fenetre));

export function ouvrirFille(G: DonneesGouvernante, fille: FilleDeChambre, fenetre: Fenetre): void {
  fenetre(nomComplet(fille), ficheFille(G, fille), [
    { texte: "Retour à la liste", classe: "bouton secondaire", action: () => ouvrirFilles(G, fenetre) },
    { texte: "Fermer" },
  ]);
}

/** Door plates of the rooms in a maid's charge, floor by floor. */
function chambresAffectees(numeros: readonly string[]): HTMLElement[] {
  if (numeros.length === 0) return [note("Aucune chambre affectée.")];
  return etages(window.QUORVEL_RECEPTION).flatMap(({ etage, chambres }) => {
    const siennes = chambres.filter(({ numero }) => numeros.includes(numero));
    if (siennes.length === 0) return [];
    return [
      el("p", "tb-caisse-legende-titre", `Étage ${etage} · ${siennes.length}`),
      el(
        "div",
        "gouvernante-plaques",
        ...siennes.map(({ numero, etat }) =>
          el("span", `gouvernante-plaque tb-plan-${etat}`, el("b", null, numero), etatChambre(etat)),
        ),
      ),
    ];
  });
}

/** Everything known of a maid: who she is, what she is in charge of, when she works. */
export function ficheFille(G: DonneesGouvernante, fille: FilleDeChambre): HTMLElement[] {
  const nom = nomComplet(fille);
  const chambres = chambresDe(G, nom);
  const espaces = espacesDe(G, nom);
  const { debut, fin, mode, jours } = programmeInitial(G);
  const repos = jours.filter(({ filles }) => !filles.includes(nom));
  const attributions = G.attributions.filter(({ filles }) => filles.includes(nom));
  const derniere = attributions.at(-1);
  return [
    el(
      "div",
      "gouvernante-fiche",
      el(
        "header",
        "gouvernante-fiche-tete",
        avatar(fille, true),
        el(
          "div",
          null,
          el("b", null, nom),
          el("p", null, `${fille.ref} · Fille de chambre`),
          badgeStatut(fille),
        ),
      ),
      section(
        "Identité",
        details([
          ["Référence", fille.ref],
          ["Nom", fille.nom],
          ["Prénoms", fille.prenoms],
          ["Fonction", "Fille de chambre"],
          ["Statut", fille.statut],
        ]),
      ),
      section("Contact", details([["Téléphone", fille.telephone]])),
      section(
        "Service",
        details([
          ["Équipe", fille.service],
          ["Horaire", fille.horaire],
        ]),
      ),
      section(`Chambres affectées (${chambres.length})`, ...chambresAffectees(chambres)),
      section(
        `Environnement de l’hôtel (${espaces.length})`,
        espaces.length > 0
          ? el("ul", "gouvernante-liste", ...espaces.map((espace) => el("li", null, espace.nom)))
          : note("Aucun espace affecté."),
      ),
      section(
        "Programme de nettoyage",
        details([
          ["Période", `Du ${dateDe(debut)} au ${dateDe(fin)} (${MODES[mode].toLowerCase()})`],
          ["Jours de service", `${jours.length - repos.length} sur ${jours.length}`],
          [
            "Jours de repos",
            repos.map(({ decalage }) => `${nomJour(decalage)} ${dateDe(decalage)}`).join(", ") || "Aucun",
          ],
        ]),
      ),
      section(
        "Attributions de la démonstration",
        details([
          ["Nombre", String(attributions.length)],
          [
            "Dernière",
            derniere ? `${derniere.ref} · ${dateEntiere(derniere.date)} ${derniere.heure}` : "Aucune",
          ],
        ]),
      ),
    ),
    note("Données fictives de démonstration : téléphone fictif, initiales à la place de la photo."),
  ];
}

export function boutonFilles(
  { fenetre }: Pick<ContexteGouvernante, "fenetre">,
  G: DonneesGouvernante,
): HTMLElement {
  const ouvrir = bouton(`Voir les filles de chambre (${G.fillesDeChambre.length})`, "bouton secondaire", () =>
    ouvrirFilles(G, fenetre),
  );
  ouvrir.ariaHasPopup = "dialog";
  return ouvrir;
}
