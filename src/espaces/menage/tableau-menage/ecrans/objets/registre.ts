import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteObjets } from "../../../../../commun/espaces/contexte.ts";
import { badge, etatVide } from "../../../../../commun/espaces/elements.ts";
import { entree } from "../../../../../commun/espaces/entree.ts";
import { operer } from "../../../../../commun/espaces/operer.ts";
import { fiche } from "../../../../../commun/fiche.ts";
import * as traces from "../../../../../commun/traces.ts";
import type { ObjetTrouve, StatutObjet } from "../../../demo-menage/publie.ts";
import { journee } from "../../modele/journee.ts";
import { changerStatutObjet, lignesObjet, objets, statutSuivant } from "../../modele/objets.ts";
import { TON_OBJET } from "../../modele/vocabulaire.ts";
import { uneSeuleFois } from "../elements.ts";
import { galerie } from "../galerie.ts";
import { noteBas, panneauNote } from "../kit.ts";

const TRANSMETTRE = "Transmettre le registre des objets trouvés à la réception";

interface Message {
  texte: string;
  role: "status" | "alert";
}

function consulter(ctx: ContexteObjets, objet: ObjetTrouve): void {
  const { ref, lieu, photos } = objet;
  const lignes = lignesObjet(objet);
  if (photos.length === 0) return ctx.consulter("Objet trouvé", lignes, lieu.libelle);
  const decrire = (rang: number, nom: string) => `Objet ${ref}, photo ${rang} : ${nom}`;
  ctx.fenetre(`Objet trouvé · ${lieu.libelle}`, [fiche(lignes), galerie(photos, decrire)]);
}

/**
 * Panel with the declared objects. A button gives an object its next status, until the last one. `surStatut` runs after
 * a change.
 */
export function panneauRegistre(
  ctx: ContexteObjets,
  surStatut: (objet: ObjetTrouve) => void,
): { panneau: HTMLElement; actualiser: () => void } {
  const liste = el("div", "menage-registre");
  liste.id = "menage-obj-registre";
  const { panneau, noter } = panneauNote(
    { titre: "Registre des objets trouvés", icone: "oeil", note: "Vide" },
    [
      liste,
      noteBas("Registre de démonstration local : aucun objet n’est réellement transmis, remis ou restitué."),
    ],
  );

  const avancer = (objet: ObjetTrouve, statut: StatutObjet) => {
    const { ref } = objet;
    demander(
      "Changer le statut",
      `Marquer l’objet ${ref} « ${statut} » ? Statut indiqué dans la démonstration : aucune remise ni restitution n’est vérifiée, personne n’est averti.`,
      () => {
        const recu = operer(
          () => changerStatutObjet(journee(), ref, statut, null, { role: ctx.role }),
          "Statut non modifié : données de démonstration incohérentes.",
        );
        if (recu.ok) surStatut(objet);
        actualiser(
          recu.ok
            ? {
                texte: `Statut de ${ref} : « ${statut} » (modification locale de démonstration ; aucune remise vérifiée).`,
                role: "status",
              }
            : { texte: recu.erreur ?? "", role: "alert" },
        );
      },
    );
  };
  const un = (objet: ObjetTrouve) => {
    const { ref, description, lieu, statut, date, heure } = objet;
    const suivant = statutSuivant(objet);
    return el(
      "div",
      "menage-objet",
      entree({
        titre: ref,
        marque: badge(statut, TON_OBJET[statut]),
        lignes: [description, `${lieu.libelle} · ${date} à ${heure}`],
        libelle: `${ref}, ${description}, ${lieu.libelle}, statut ${statut}. Consulter`,
        ouvrir: () => consulter(ctx, objet),
      }),
      suivant &&
        bouton(`Marquer « ${suivant.replace(" (déclaré)", "")} »`, "bouton secondaire", () =>
          avancer(objet, suivant),
        ),
    );
  };
  const demander = uneSeuleFois(ctx.confirmer);

  function actualiser(message?: Message): void {
    const tous = objets(journee());
    noter(tous.length > 0 ? String(tous.length) : "Vide");
    const dit = message
      ? el("p", message.role === "alert" ? "message-erreur" : "menage-retour", message.texte)
      : null;
    dit?.setAttribute("role", message?.role ?? "status");
    liste.replaceChildren(
      ...(dit ? [dit] : []),
      ...(tous.length > 0
        ? [
            ...tous.map(un),
            bouton("Transmettre le registre à la réception", "bouton secondaire", () =>
              ctx.confirmerServeur(TRANSMETTRE),
            ),
          ]
        : [
            etatVide(
              "Aucun objet déclaré",
              "Le registre est vide : déclarez un objet avec le formulaire ci-dessus.",
              traces.oeil,
            ),
          ]),
    );
    // The message may be far above the button that was pressed.
    dit?.scrollIntoView({ block: "center" });
  }
  actualiser();
  return { panneau, actualiser: () => actualiser() };
}
