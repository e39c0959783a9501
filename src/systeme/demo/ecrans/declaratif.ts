import type { ConfigTableau } from "../../../donnees/demo-tableaux/publie.ts";
import { rendreTableau } from "./tableau.ts";

/** Description of a dashboard; undefined when there is none, or when it isn't in use yet. */
export function tableauActif(cle: string): ConfigTableau | undefined {
  const config = window.QUORVEL_TABLEAUX?.[cle];
  return config?.actif ? config : undefined;
}

export function dessinerTableau(config: ConfigTableau): HTMLElement {
  const bloc = document.createElement("div");
  rendreTableau(config, bloc);
  const tableau = bloc.firstElementChild;
  if (!(tableau instanceof HTMLElement)) throw new Error("tableau vide");
  return tableau;
}

declare global {
  interface Window {
    /** Draws a dashboard by its key, even one that isn't in use yet; throws for an unknown key. */
    quorvelConstruireTableau?: (cle: string) => HTMLElement;
  }
}

export function quorvelConstruireTableau(cle: string): HTMLElement {
  const config = window.QUORVEL_TABLEAUX?.[cle];
  if (!config) throw new Error(`Tableau de bord inconnu : ${cle}`);
  return dessinerTableau(config);
}
