import { bouton, el, marquerChoisi } from "../../../commun/elements.ts";
import { feuille } from "../../../commun/feuille.ts";
import { parCode } from "../../../commun/serveur/etat.ts";
import { compte } from "../../../commun/typographie.ts";
import type { StatutTable, TablePlan } from "../donnees.ts";
import { planSVG } from "./dessin.ts";
import { disposer, type Emplacement } from "./disposition.ts";

const PLAN_LIB = parCode<StatutTable, string>({
  libre: "Libre",
  occupee: "Occupée",
  reservee: "Réservée",
});

const libelle = ({ statut }: TablePlan): string => PLAN_LIB.get(statut) ?? statut;

/** Filters by zone, if the plan has several. `choisir` gets the zone; null: all of them. */
function zones(plan: readonly TablePlan[], choisir: (zone: string | null) => void): HTMLElement | null {
  const noms = Array.from(new Set(plan.map(({ zone }) => zone).filter(Boolean)));
  if (noms.length < 2) return null;
  const puces = [null, ...noms].map((zone) =>
    bouton(zone ?? "Toutes les zones", "qc-puce", ({ currentTarget }) => {
      activer(puces.find((puce) => puce === currentTarget));
      choisir(zone);
    }),
  );
  const activer = (active: HTMLElement | undefined) => {
    for (const puce of puces) marquerChoisi(puce, puce === active);
  };
  activer(puces[0]);
  return el("div", "qc-puces", ...puces);
}

function tableDessinee({ table, ...cadre }: Emplacement, choisie: boolean, toucher: () => void): HTMLElement {
  const element = bouton("", "rc-plan-table", toucher);
  element.innerHTML = planSVG(table);
  const dessin = element.querySelector("svg");
  if (dessin) element.style.setProperty("--unite", String(dessin.viewBox.baseVal.width / cadre.largeur));
  element.dataset.statut = table.statut;
  element.setAttribute(
    "aria-label",
    `Table ${table.numero}, ${compte(table.places, "place")}, ${libelle(table)}`,
  );
  element.setAttribute("aria-pressed", String(choisie));
  if (choisie) {
    element.classList.add("choisie");
    element.append(el("i", null, "✓"));
  }
  element.style.left = `${cadre.gauche}px`;
  element.style.top = `${cadre.haut}px`;
  element.style.width = `${cadre.largeur}px`;
  element.style.height = `${cadre.hauteur}px`;
  return element;
}

/** Opens the plan of the dining room. `surChoix` gets the number of the table that the traveller confirms. */
export function ouvrirPlan(
  plan: readonly TablePlan[],
  dejaChoisie: string,
  surChoix: (numero: string) => void,
): void {
  let choisie = dejaChoisie;
  let zone: string | null = null;
  let hauteur = 0;

  const toile = el("div", "rc-plan-toile");
  const salle = el("div", "rc-plan", toile);
  const information = el("p", "qc-note", "Touchez une table libre pour la choisir.");
  information.setAttribute("role", "status");
  const dire = (texte: string, classe: string) => {
    information.className = classe;
    information.textContent = texte;
  };
  const valider = bouton("", "demarrage-bouton principal", () => {
    surChoix(choisie);
    fermer();
  });
  const ecrirePied = () => {
    valider.textContent = choisie ? `Valider la table ${choisie}` : "Valider la table";
    valider.disabled = !choisie;
  };

  const toucher = (table: TablePlan) => {
    const { numero, places, statut } = table;
    if (statut === "reservee") {
      return dire(
        `La table ${numero} est réservée : choisissez une table libre ou adressez-vous au serveur.`,
        "ligne-erreur",
      );
    }
    if (
      statut !== "libre" &&
      !confirm(
        `La table ${numero} est ${libelle(table).toLowerCase()}. Choisissez-la seulement si vous y êtes déjà installé.`,
      )
    ) {
      return;
    }
    choisie = numero;
    const faits = [`Table ${numero}`, compte(places, "place"), table.zone, libelle(table).toLowerCase()];
    dire(faits.filter(Boolean).join(" · "), "ligne-succes");
    ecrirePied();
    dessiner();
    toile.querySelector<HTMLElement>(".choisie")?.focus({ preventScroll: true });
  };

  const dessiner = () => {
    const disposition = disposer(
      plan.filter((table) => zone === null || table.zone === zone),
      salle.clientWidth,
    );
    toile.style.width = `${disposition.largeur}px`;
    toile.style.height = `${disposition.hauteur}px`;
    // Keep the height of the whole plan. A filtered plan is shorter: the filters would move under the finger.
    hauteur = Math.max(hauteur, salle.offsetHeight);
    salle.style.minHeight = `${hauteur}px`;
    toile.replaceChildren(
      ...disposition.emplacements.map((emplacement) =>
        tableDessinee(emplacement, emplacement.table.numero === choisie, () => toucher(emplacement.table)),
      ),
    );
    salle.scrollLeft = Math.max(0, disposition.centre(choisie) - salle.clientWidth / 2);
  };

  const legende = el(
    "p",
    "rc-plan-legende",
    ...Array.from(PLAN_LIB, ([statut, texte]) => el("span", statut, texte)),
  );
  const filtre = zones(plan, (voulue) => {
    zone = voulue;
    dessiner();
  });
  ecrirePied();
  const comptes = Array.from(PLAN_LIB, ([statut, texte]) =>
    compte(plan.filter((table) => table.statut === statut).length, texte.toLowerCase()),
  );
  const fermer = feuille(
    "Choisissez votre table",
    comptes.join(" · "),
    [legende, filtre, salle, information],
    [valider],
  );
  // The window must be open first: the plan needs its width.
  dessiner();
}
