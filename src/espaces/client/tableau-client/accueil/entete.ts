import { francs } from "../../../../commun/argent.ts";
import { pourVoyageur } from "../../../../commun/configuration.ts";
import { outilsPresents } from "../../../../commun/coque.ts";
import { jourIso } from "../../../../commun/dates.ts";
import { bouton, el, lien } from "../../../../commun/elements.ts";
import { fiche } from "../../../../commun/fiche.ts";
import { nombre, objet } from "../../../../commun/lecture.ts";
import { initiales } from "../../../../commun/noms.ts";
import { insister } from "../../../../commun/reprise.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import { champProfil } from "../champs.ts";
import { dateLongue } from "../formats.ts";
import type { VueAccueil } from "../vue.ts";

function ouvrirProfil({ ctx, C, chiffree, tout }: VueAccueil, nom: string): void {
  const { identifiant, inscription, statutCompte, sourceTelephone } = C.profil;
  const { derniereVisite, dernierHotel, fidelite } = tout;
  const note = "Démonstration — données fictives. Profil de démonstration, sans lien avec un compte réel.";
  ctx.fenetre(
    "Mon profil",
    [
      nom ? el("p", "dialogue-texte consultation-sujet", nom) : null,
      fiche(
        [
          ["Identifiant client", identifiant],
          ["Téléphone", champProfil(ctx.D, sourceTelephone) || "Non renseigné"],
          ["Inscription", dateLongue(inscription)],
          ["Dernière visite", derniereVisite ? dateLongue(derniereVisite) : NON_DISPONIBLE],
          ["Dernier hôtel", dernierHotel ?? NON_DISPONIBLE],
          ["Statut du compte", statutCompte],
          ["Fidélité", chiffree ? `Niveau ${fidelite.palier.nom}` : NON_DISPONIBLE],
        ],
        "fiche",
      ),
      pourVoyageur() ? null : el("p", "dialogue-note", note),
      lien("#/e/client/profil", "bouton tb-profil-lien-fiche", "Ouvrir « Mon profil »"),
    ].filter((noeud) => noeud !== null),
  );
}

/** Link to the loyalty page. Once the server has answered, the link shows the account's total loyalty credit. */
function lienFidelite(): HTMLElement {
  const element = lien("#/e/client/fidelite", "tb-badge tb-badge-fidelite", "★ Fidélité");
  void insister("clients/moi/fidelite", () => element.isConnected).then((reponse) => {
    if (!reponse?.success) return;
    element.textContent = `★ Crédit fidélité : ${francs(nombre(objet(reponse.data).total_solde))}`;
  });
  return element;
}

export function entete(vue: VueAccueil): HTMLElement {
  const { ctx, C, tout } = vue;
  const nom = champProfil(ctx.D, C.profil.sourceNom);
  const avatar = el("span", "tb-profil-avatar", initiales(nom));
  avatar.setAttribute("aria-hidden", "true");

  const detail = bouton("", "tb-profil-detail", () => ouvrirProfil(vue, nom));
  detail.id = "detail-profil";
  detail.title = "Voir le détail du profil";
  detail.setAttribute("aria-label", detail.title);
  detail.setAttribute("aria-haspopup", "dialog");
  detail.append(ctx.icone("info", 22));

  const element = el(
    "section",
    "tb-profil",
    el(
      "div",
      "tb-profil-tete",
      avatar,
      el(
        "div",
        "tb-profil-ident",
        el("p", "tb-profil-surtitre", `Espace client · ${dateLongue(jourIso(new Date()))}`),
        el("h2", "tb-profil-nom", nom ? `Bonjour, ${nom}` : "Bonjour"),
        el(
          "div",
          "tb-heros-badges",
          el(
            "span",
            "tb-badge accent",
            pourVoyageur() ? C.profil.statutCompte || "Compte actif" : "Démonstration",
          ),
          pourVoyageur() && outilsPresents()
            ? lienFidelite()
            : el("span", "tb-badge", `Niveau ${tout.fidelite.palier.nom}`),
        ),
      ),
      detail,
    ),
  );
  element.setAttribute("aria-label", "Profil du client");
  return element;
}
