import { montant } from "../../../../../commun/argent.ts";
import { dateLongue, heureMinutes, jourDecale } from "../../../../../commun/dates.ts";
import { bouton, el, faits } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import type { ContexteGestionCaisse } from "../../../../../commun/espaces/contexte.ts";
import { detail } from "../../../../../commun/espaces/elements.ts";
import { INSECABLE, joindre, milliers } from "../../../../../commun/typographie.ts";
import { dureeTravail, fermetureDe } from "../../modele/caisses.ts";
import { type ChiffreAffairesCaisse, chiffreAffaires, type MontantsActivite } from "../../modele/chiffre.ts";
import { type CaisseDatee, caisseDe } from "../../modele/registre.ts";
import { adressePage, type PageCaisse, PERIODES } from "../../modele/vocabulaire.ts";
import { compacterPage } from "../kit/compacter.ts";
import { lienSecondaire, racine } from "../kit/elements.ts";
import { jeuCaisse } from "../kit/jeu.ts";
import { cartesChiffre } from "./marge.ts";
import { rechercheDateChiffre } from "./recherche.ts";

/** Adds a label and its amount to the list. `signe`: "−" before an amount that is deducted, else empty. */
function ligneMontant(liste: HTMLElement, libelle: string, valeur: number, signe: string, cle: string): void {
  const ligne = el(
    "li",
    "tb-caisse-ligne",
    el("span", "tb-caisse-ligne-libelle", libelle),
    el("span", "tb-caisse-ligne-valeur", (signe ? `${signe} ` : "") + montant(valeur)),
  );
  ligne.dataset.cle = cle;
  ligne.classList.toggle("net", cle.endsWith("-net"));
  liste.append(ligne);
}

type Montant = readonly [libelle: string, valeur: number, cle: string];

function activite(
  cle: string,
  titre: string,
  montants: readonly Montant[],
  { remise, depenses, net }: MontantsActivite,
): HTMLElement {
  const liste = el("ul", "tb-caisse-lignes");
  for (const [libelle, valeur, ligne] of montants)
    ligneMontant(liste, libelle, valeur, "", `${cle}-${ligne}`);
  ligneMontant(liste, "Remise", remise, "−", `${cle}-remise`);
  ligneMontant(liste, "Dépenses", depenses, "−", `${cle}-depenses`);
  ligneMontant(liste, "Net", net, "", `${cle}-net`);
  const section = el("section", "tb-caisse-activite", el("h4", "tb-caisse-activite-titre", titre), liste);
  section.dataset.activite = cle;
  return section;
}

function recettes(UI: Composants, ca: ChiffreAffairesCaisse): HTMLElement {
  const { parPeriode, hebergement, boutique, restaurant } = ca;
  const periode = (cle: keyof typeof PERIODES, ligne: string): Montant => [
    `${PERIODES[cle]} (${parPeriode[cle].nb})`,
    parPeriode[cle].montant,
    ligne,
  ];
  const periodes = [periode("PASSAGE", "passage"), periode("SEJOUR", "sejour"), periode("NUITE", "nuitee")];
  const ventes: Montant = [`Ventes (${boutique.nb})`, boutique.brut, "ventes"];
  const commandes: Montant = [`Commandes (${restaurant.nb})`, restaurant.brut, "commandes"];
  const titre = "Détail des recettes";
  return UI.panneau({ titre, icone: "liste", note: "Règles de QUORVEL PC" }, [
    el(
      "div",
      "tb-caisse-activites",
      activite("hebergement", "Hébergement", periodes, hebergement),
      activite("boutique", "Boutique", [ventes], boutique),
      activite("restaurant", "Restaurant", [commandes], restaurant),
    ),
  ]);
}

function parts(UI: Composants, ca: ChiffreAffairesCaisse): HTMLElement {
  const { montantTransaction, hebergement, boutique, restaurant } = ca;
  const part = (nom: string, { brut }: MontantsActivite) => {
    const pourcentage = montantTransaction > 0 ? Math.round((brut * 100) / montantTransaction) : 0;
    return el(
      "li",
      "tb-caisse-ligne",
      el("span", "tb-caisse-ligne-libelle", `${nom} : `),
      el("span", "tb-caisse-ligne-valeur", `${montant(brut)} · ${pourcentage}${INSECABLE}%`),
    );
  };
  const titre = "Répartition des recettes";
  return UI.panneau({ titre, icone: "graphique", note: "Montant des transactions" }, [
    el(
      "ul",
      "tb-caisse-lignes",
      part("Hébergement", hebergement),
      part("Boutique", boutique),
      part("Restaurant", restaurant),
    ),
  ]);
}

function caissier(UI: Composants, { session, date }: CaisseDatee): HTMLElement {
  const { id, caisse, programme, equipe, etat, ouverture } = session;
  return UI.panneau({ titre: "Caisse et caissier", icone: "client", ...(programme && { note: programme }) }, [
    detail([
      ["Caisse", `${id} · ${caisse}`, "large"],
      ["Caissier", session.caissier],
      ["Journée", dateLongue(jourDecale(date)), "large"],
      ["Programme", programme || "Non renseigné"],
      ["Équipe", equipe || "Non renseignée"],
      ["Statut", etat],
      ["Ouverture", ouverture || "—"],
      ["Fermeture", etat === "Ouverte" ? "En cours" : (fermetureDe(session) ?? "—")],
      ["Durée", dureeTravail(session) ?? "—"],
    ]),
  ]);
}

function resume({ session, date }: CaisseDatee): string {
  const duree = dureeTravail(session);
  const fin = session.etat === "Ouverte" ? "en cours" : `fermée à ${fermetureDe(session) ?? "—"}`;
  return joindre(
    session.caissier,
    dateLongue(jourDecale(date)),
    `ouverte à ${session.ouverture || "—"}`,
    fin + (duree ? ` (durée ${duree})` : ""),
  );
}

/** Page of a register's turnover, calculated as in QUORVEL PC, the hotel's own software. */
export function construireChiffre(
  ctx: ContexteGestionCaisse,
  page: PageCaisse,
  parametre: string | null,
): HTMLElement {
  const { UI, actualise } = ctx;
  const C = jeuCaisse();
  const id = parametre || C.session.id;
  const trouvee = caisseDe(C, id);
  const recherche = rechercheDateChiffre(ctx, C, trouvee?.date ?? null);
  if (!trouvee) {
    const introuvable = `Caisse « ${id} » introuvable dans les données de démonstration.`;
    return racine(UI, page, recherche, UI.indisponible(introuvable));
  }
  const { session, anterieure } = trouvee;
  const ca = chiffreAffaires(C, id);

  const avis = el(
    "p",
    "tb-note",
    actualise && `Actualisé à ${actualise} : montants recalculés à partir des opérations de la caisse.`,
  );
  avis.hidden = !actualise;
  avis.tabIndex = -1;
  const actualiser = bouton("Actualiser", "bouton secondaire", () => {
    const rafraichi = { ...ctx, actualise: heureMinutes(new Date()) };
    const nouvelle = compacterPage(rafraichi, page.id, construireChiffre(rafraichi, page, parametre));
    contenu.replaceWith(nouvelle);
    nouvelle.querySelector<HTMLElement>(".tb-caisse-caisse [tabindex='-1']")?.focus();
  });
  const enCours = !anterieure && session.etat === "Ouverte";
  const caisse = UI.panneau({ titre: `Caisse ${id}`, icone: "caisse", note: session.etat }, [
    el("p", "tb-caisse-chiffre-resume", ...faits(resume(trouvee))),
    ...(enCours ? [actualiser, avis] : []),
  ]);
  caisse.classList.add("tb-caisse-caisse");
  const transactions = `Transactions ${milliers(ca.montantTransaction)} − remises ${milliers(ca.remises)}`;
  const contenu = racine(
    UI,
    page,
    recherche,
    caisse,
    UI.kpis(cartesChiffre(ca, transactions)),
    recettes(UI, ca),
    parts(UI, ca),
    caissier(UI, trouvee),
    UI.note(
      "Calcul aligné sur QUORVEL PC : hébergement = durée × prix unitaire ; recette totale = transactions − remises ; marge = transactions − (dépenses + remises). Les statuts de paiement des encaissements ne filtrent pas ce montant : ils servent au comptage et à la clôture. Données fictives de démonstration.",
    ),
    lienSecondaire("Liste des caisses", adressePage("caisses")),
  );
  return contenu;
}
