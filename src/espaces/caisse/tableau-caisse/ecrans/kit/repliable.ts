import { bouton, el } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import { dessinerIcone } from "../../../../../commun/icone.ts";
import type { NomIcone } from "../../../../../commun/icones-metier.ts";
import { animer } from "../../../../../commun/mouvement.ts";
import * as traces from "../../../../../commun/traces.ts";

/** Subject of a block, which decides its colour. */
type TypeContenu = "recette" | "depense" | "solde" | "attente" | "info";

const TYPES: readonly (readonly [TypeContenu, RegExp])[] = [
  ["depense", /décaissement|dépense/i],
  ["attente", /clôture|comptage|attente|écart|créance|hors recettes/i],
  ["recette", /encaissement|recette|paiement|chiffre|moyen|service/i],
  ["solde", /solde|total|mouvement|rapport|analyse|restauration|boutique|hébergement|récapitulatif|cumulé/i],
];

const typeContenu = (titre: string): TypeContenu => TYPES.find(([, mots]) => mots.test(titre))?.[0] ?? "info";

interface OptionsRepliable {
  /** Title of the panel built around a block that isn't a panel yet. Absent: the block's own section title. */
  titre?: string;
  icone?: NomIcone;
  note?: string;
  /** Absent: guessed from the words of the title. */
  type?: TypeContenu;
  ouvert?: boolean;
}

function enPanneau(UI: Composants, bloc: HTMLElement, options: OptionsRepliable): HTMLElement {
  if (bloc.classList.contains("tb-panneau")) return bloc;
  const titreBloc = bloc.querySelector(":scope > .tb-section-titre");
  titreBloc?.remove();
  const { titre = titreBloc?.textContent ?? "", icone: dessin = "graphique", note } = options;
  return UI.panneau({ titre, icone: dessin, ...(note && { note }) }, [bloc]);
}

/** Turns a block into a panel that opens and closes when its head is tapped. */
export function repliable(
  { UI }: { UI: Composants },
  bloc: HTMLElement,
  options: OptionsRepliable = {},
): HTMLElement {
  const panneau = enPanneau(UI, bloc, options);
  const tete = panneau.querySelector(":scope > .tb-panneau-tete");
  const corps = panneau.querySelector<HTMLElement>(":scope > .tb-panneau-corps");
  if (!tete || !corps) return panneau;
  const titre = tete.querySelector(".tb-panneau-titre")?.textContent ?? "";
  panneau.classList.add("tb-caisse-repli", `tb-caisse-type-${options.type ?? typeContenu(titre)}`);
  corps.id ||= `repli-${Math.random().toString(36).slice(2, 9)}`;

  const montrer = (ouvert: boolean) => {
    bascule.ariaExpanded = String(ouvert);
    corps.hidden = !ouvert;
    panneau.classList.toggle("ouvert", ouvert);
  };
  const bascule = bouton("", "tb-caisse-repli-tete", () => {
    const ouvrir = corps.hidden !== false;
    montrer(ouvrir);
    if (ouvrir) animer(corps, [{ opacity: 0, transform: "translateY(-6px)" }, {}], 220);
  });
  bascule.setAttribute("aria-controls", corps.id);
  bascule.append(
    ...tete.childNodes,
    el("span", "tb-caisse-repli-chevron", dessinerIcone(traces.chevron, 20)),
  );
  tete.append(bascule);
  montrer(options.ouvert === true);
  return panneau;
}
