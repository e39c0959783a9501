import { montant } from "../../../commun/argent.ts";
import { el } from "../../../commun/elements.ts";
import { compte, insecables, joindre } from "../../../commun/typographie.ts";
import { boiteDialogue, ouvrir } from "../../../systeme/demo/fenetres/dialogue.ts";
import { ficheCompacte } from "../../../systeme/demo/fenetres/fiche.ts";
import type { FicheTypeChambre } from "../demo-client/publie.ts";
import type { Demande } from "./demande.ts";
import { galerieChambre } from "./galerie.ts";

function section(id: string, titre: string, contenu: Node): HTMLElement {
  const entete = el("h3", "tb-client-resa-titre", titre);
  entete.id = `rs-chambre-${id}-titre`;
  const element = el("section", "tb-client-resa-section", entete, contenu);
  element.setAttribute("aria-labelledby", entete.id);
  return element;
}

function photosDe({ photos = [], image }: Partial<FicheTypeChambre>) {
  if (photos.length > 0) return photos;
  return image ? [{ src: image, legende: "La chambre" }] : [];
}

function synthese(
  { hotel }: Demande,
  type: string,
  prix: string,
  fiche: Partial<FicheTypeChambre>,
): HTMLElement {
  const faits: [string, string | number | null | undefined][] = [
    ["Personnes", fiche.capacite],
    ["Surface", fiche.superficie],
    ["Arrivée", hotel?.heureArrivee],
    ["Départ", hotel?.heureDepart],
  ];
  const bloc = el(
    "section",
    "tb-client-resa-synthese rs-chambre-synthese",
    el(
      "div",
      "tb-client-resa-synthese-ligne",
      el("span", "tb-client-resa-synthese-hotel", `Chambre ${type}`),
    ),
    hotel ? el("p", "tb-client-resa-synthese-chambre", joindre(hotel.nom, hotel.commune)) : null,
    prix
      ? el(
          "p",
          "tb-client-resa-synthese-montant",
          el("span", "tb-client-resa-synthese-valeur", insecables(prix)),
          el("span", "tb-client-resa-synthese-unite", " par nuit"),
        )
      : null,
    el(
      "dl",
      "tb-client-resa-bande",
      ...faits.map(([libelle, valeur]) =>
        el("div", null, el("dt", null, libelle), el("dd", null, insecables(valeur ?? "—"))),
      ),
    ),
  );
  bloc.ariaLabel = "Synthèse de la chambre";
  return bloc;
}

function caracteristiques(
  { hotel }: Demande,
  prix: string,
  fiche: Partial<FicheTypeChambre>,
): HTMLElement | null {
  const { heureArrivee, heureDepart } = hotel ?? {};
  const lignes = ficheCompacte([
    ["Établissement", hotel?.nom ?? ""],
    ["Capacité", fiche.capacite ? compte(fiche.capacite, "personne") : ""],
    ["Superficie", fiche.superficie ?? ""],
    ["Literie", fiche.lit ?? ""],
    ["Prix par nuit", prix || "Non renseigné"],
    [
      "Arrivée / départ",
      heureArrivee && heureDepart ? `à partir de ${heureArrivee} / avant ${heureDepart}` : "",
    ],
  ]);
  if (lignes) lignes.id = "rs-chambre-fiche";
  return lignes && section("caracteristiques", "Caractéristiques", lignes);
}

function equipements(liste: readonly string[]): HTMLElement {
  const element = el("ul", "rs-chambre-equipements", ...liste.map((un) => el("li", null, un)));
  element.id = "rs-chambre-equipements";
  return section("equipements", "Équipements", element);
}

/** Opens the window of a room type, which has a button to choose it. */
export function ouvrirChambre(demande: Demande, type: string, choisir: () => void): void {
  const fiche: Partial<FicheTypeChambre> = window.QUORVEL_CLIENT?.typesChambre[type] ?? {};
  const tarif = demande.tarifs.get(type);
  const prix = tarif ? montant(tarif) : "";
  const photos = photosDe(fiche);
  const detail = el(
    "div",
    "rs-chambre-detail",
    photos.length > 0 ? galerieChambre(type, photos) : null,
    synthese(demande, type, prix, fiche),
    fiche.description
      ? section("apropos", "La chambre", el("p", "dialogue-texte rs-chambre-description", fiche.description))
      : null,
    caracteristiques(demande, prix, fiche),
    fiche.equipements?.length ? equipements(fiche.equipements) : null,
    el("p", "dialogue-note", "Description de démonstration ; aucune disponibilité n’est vérifiée."),
  );
  detail.id = "rs-chambre-detail";
  ouvrir(
    boiteDialogue(
      "consultation",
      `Chambre ${type} · ${demande.hotel?.nom ?? ""}`,
      [detail],
      [
        { texte: "Fermer", classe: "bouton secondaire" },
        { texte: "Choisir cette chambre", action: choisir },
      ],
    ),
  );
}
