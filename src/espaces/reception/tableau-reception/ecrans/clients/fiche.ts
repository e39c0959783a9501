import { borner } from "../../../../../commun/bornes.ts";
import { dateEntiere } from "../../../../../commun/dates.ts";
import { bouton, el, type Ligne } from "../../../../../commun/elements.ts";
import type { ContexteFichesClients } from "../../../../../commun/espaces/contexte.ts";
import { remonter } from "../../../../../commun/espaces/defilement.ts";
import { fiche } from "../../../../../commun/fiche.ts";
import { repereEtapes } from "../../../../../commun/formulaires/parcours.ts";
import type { CotePiece, FicheClient } from "../../../demo-reception/publie.ts";
import { ageDe, type EntreeRegistre, estPartielle, nomComplet, pieceExpiree } from "../../modele/registre.ts";
import { SEXES } from "../../modele/vocabulaire.ts";

function lignesCompletes(client: FicheClient): Ligne[] {
  const { piece, naissance, ajout } = client;
  const expiree = pieceExpiree(client);
  return [
    ["Type de pièce", piece.type],
    ["N° de la pièce", piece.numero],
    ["Nom et Prénoms", nomComplet(client)],
    ["Date de naissance", `${dateEntiere(naissance)} (${ageDe(naissance)} ans)`],
    ["Lieu de naissance", client.lieuNaissance],
    ["Nationalité", client.nationalite],
    [
      "Date d’expiration",
      dateEntiere(piece.expiration) + (expiree ? " · expirée" : ""),
      expiree ? "rc-expiree" : undefined,
    ],
    ["Sexe", SEXES[client.sexe]],
    ["Fonction", client.fonction],
    ["Téléphone", client.telephone],
    ...(ajout
      ? ([
          ["E-mail", client.email ?? ""],
          ["Fiche ajoutée", `${dateEntiere(ajout.date)} par ${ajout.par}`],
        ] as const)
      : []),
  ];
}

function informations(entree: EntreeRegistre): HTMLElement {
  const lignes: Ligne[] = estPartielle(entree)
    ? [
        ["Type de pièce", entree.piece.type],
        ["N° de la pièce", entree.piece.numero],
        ["Nom et Prénoms", nomComplet(entree)],
        ["Téléphone", entree.telephone],
        ["E-mail", entree.email],
        ["Origine", `${entree.origine} — identité partielle, fiche à compléter à l’arrivée`],
      ]
    : lignesCompletes(entree);
  return fiche(lignes.map(([libelle, valeur, ton]) => [libelle, valeur || "Non renseigné", ton ?? ""]));
}

function photoPiece(entree: EntreeRegistre, cote: CotePiece): HTMLElement {
  const adresse = estPartielle(entree) ? null : entree.piece[cote];
  if (!adresse) {
    return el("p", "tb-vide tb-indisponible", `Aucune photo du ${cote} de la pièce enregistrée.`);
  }
  const { type } = entree.piece;
  const specimen = "ajout" in entree ? "" : " (spécimen de démonstration)";
  const image = el("img");
  image.src = adresse;
  image.alt = `${type} de ${nomComplet(entree)}, ${cote}${specimen}`;
  return el("figure", "rc-piece-photo", image, el("figcaption", null, `${type} · ${cote}`));
}

/** Opens a client's record in three steps: the details, then both sides of the identity document. */
export function ouvrirClient(
  { fenetre }: Pick<ContexteFichesClients, "fenetre">,
  entree: EntreeRegistre,
  etapeInitiale = 0,
): void {
  const { tete, marquer } = repereEtapes(["Fiche complète", "Recto de la pièce", "Verso de la pièce"]);
  const etapes = [informations(entree), photoPiece(entree, "recto"), photoPiece(entree, "verso")];
  let courante = 0;
  const montrer = (voulue: number) => {
    courante = Math.min(Math.max(voulue, 0), etapes.length - 1);
    for (const [rang, etape] of etapes.entries()) etape.hidden = rang !== courante;
    marquer(courante);
    borner(precedent, suivant, courante === 0, courante === etapes.length - 1);
    remonter(tete);
  };
  const precedent = bouton("Précédent", "bouton secondaire", () => montrer(courante - 1));
  const suivant = bouton("Suivant", "bouton", () => montrer(courante + 1));
  montrer(etapeInitiale);
  fenetre(`Fiche client · ${nomComplet(entree)}`, [
    tete,
    ...etapes,
    el("div", "rc-client-nav dialogue-suite", precedent, suivant),
  ]);
}
