import { dessinerPartie } from "../../../commun/partie.ts";
import { VIE } from "./etat.ts";

/** Classes that scripts add to an element once it is shown. The comparison with its hidden copy ignores them. */
const MARQUES = /(^|\s)(charge|avec-photo)(?=\s|$)/g;

/** Controls replaced whole when the hidden copy has a different one: the new control has its own listeners. */
const ENTIERS = new Set(["BUTTON", "A", "SELECT", "INPUT", "TEXTAREA"]);

const SVG = "http://www.w3.org/2000/svg";

const classes = (element: Element): string =>
  (element.getAttribute("class") ?? "").replace(MARQUES, "").trim();

/** Whether a style property is the photo of an avatar, which the photo script sets: the merge leaves it alone. */
const peint = (element: Element, propriete: string): boolean =>
  propriete.startsWith("background") && element.classList.contains("avec-photo");

/**
 * Whether an attribute isn't compared like the others, because the traveller or a script may change it on the shown
 * element.
 */
const aPart = (element: Element, nom: string): boolean =>
  nom === "class" || nom === "style" || (nom === "open" && element.nodeName === "DETAILS");

type Dessine = HTMLElement | SVGElement;
const dessine = (element: Element): element is Dessine =>
  element instanceof HTMLElement || element instanceof SVGElement;

function proprietes(element: Element): string[] {
  return dessine(element) && element.hasAttribute("style")
    ? Array.from(element.style).filter((propriete) => !peint(element, propriete))
    : [];
}

function memeStyle(montre: Element, neuf: Element): boolean {
  if (montre.getAttribute("style") === neuf.getAttribute("style")) return true;
  if (!dessine(montre) || !dessine(neuf)) return false;
  const voulues = proprietes(neuf);
  return (
    proprietes(montre).length === voulues.length &&
    voulues.every(
      (propriete) => montre.style.getPropertyValue(propriete) === neuf.style.getPropertyValue(propriete),
    )
  );
}

function memesAttributs(montre: Element, neuf: Element): boolean {
  let communs = 0;
  for (const { name, value } of neuf.attributes) {
    if (aPart(neuf, name)) continue;
    if (montre.getAttribute(name) !== value) return false;
    communs++;
  }
  let presents = 0;
  for (const { name } of montre.attributes) if (!aPart(montre, name)) presents++;
  return communs === presents && memeStyle(montre, neuf);
}

/** Whether a part made by `partieDe` is up to date. `gabarit` stands for it in the hidden copy, with the new data. */
function inchangee(montre: Element, gabarit: HTMLTemplateElement): boolean {
  if (gabarit.quorvelSuite === montre) return true;
  if (montre.quorvelDonnees === undefined) return false;
  if (JSON.stringify(montre.quorvelDonnees) !== JSON.stringify(gabarit.quorvelDonnees)) return false;
  // Keeps the result, so that the data aren't compared a second time.
  gabarit.quorvelSuite = montre;
  return true;
}

/**
 * Draws the parts for which the hidden copy holds only a `template` (see `partieDe`), before `neuf` goes into the page.
 */
function achever(neuf: ChildNode): ChildNode {
  if (!(neuf instanceof Element)) return neuf;
  if (neuf instanceof HTMLTemplateElement && neuf.quorvelDessin) {
    return dessinerPartie(neuf.quorvelDonnees, neuf.quorvelDessin);
  }
  for (const gabarit of neuf.querySelectorAll("template")) gabarit.replaceWith(achever(gabarit));
  return neuf;
}

/**
 * Whether two nodes and all their descendants are equal. Typed text and the classes that scripts add (`MARQUES`) don't
 * count. Parts that update themselves (`rendreAutonome`) always count as equal.
 */
function pareils(montre: Node, neuf: Node): boolean {
  // `isEqualNode` is fast and settles most of a screen. The nodes that it finds different are compared below, without
  // the classes of `MARQUES`.
  if (montre.isEqualNode(neuf)) return true;
  if (!(montre instanceof Element) || !(neuf instanceof Element)) return false;
  if (neuf instanceof HTMLTemplateElement) return inchangee(montre, neuf);
  if (montre.nodeName !== neuf.nodeName) return false;
  if (montre.quorvelAutonome && neuf.quorvelAutonome) return true;
  // A part that the server didn't fill replaces the part shown only if the traveller asked for the screen again.
  if (neuf.quorvelRefusee && !VIE.formes) return true;
  if (classes(montre) !== classes(neuf) || !memesAttributs(montre, neuf)) return false;
  let ancien = montre.firstChild;
  let nouveau = neuf.firstChild;
  while (ancien && nouveau) {
    if (!pareils(ancien, nouveau)) return false;
    ancien = ancien.nextSibling;
    nouveau = nouveau.nextSibling;
  }
  return !ancien && !nouveau;
}

/** Whether two elements at the same place show the same thing, such as the same establishment or link. */
const memeSujet = (un: Element, autre: Element): boolean =>
  un.nodeName === autre.nodeName &&
  un.id === autre.id &&
  un.getAttribute("data-code") === autre.getAttribute("data-code") &&
  un.getAttribute("href") === autre.getAttribute("href");

/**
 * Makes `vivant(parti)` return `reste`. If `parti` was filled by a later request than `reste`, `reste` takes over the
 * time of this request (`quorvelDemandee`): the answers to earlier requests are then ignored.
 */
function succeder(parti: Element, reste: Element): void {
  parti.quorvelSuite = reste;
  const { quorvelDemandee = 0, quorvelRefusee } = parti;
  if (!quorvelRefusee && quorvelDemandee > (reste.quorvelDemandee ?? 0))
    reste.quorvelDemandee = quorvelDemandee;
}

/**
 * Calls `succeder` for `parti`, which goes, and `reste`, which stays in its place, then for their descendants, pair by
 * pair. Two elements that show different things are left out, with their descendants.
 */
function relier(parti: Element, reste: Element, alArrivee?: (parti: Element, reste: Element) => void): void {
  if (!memeSujet(parti, reste)) return;
  succeder(parti, reste);
  alArrivee?.(parti, reste);
  let un = parti.firstElementChild;
  let autre = reste.firstElementChild;
  while (un && autre) {
    relier(un, autre, alArrivee);
    un = un.nextElementSibling;
    autre = autre.nextElementSibling;
  }
}

/** Copies to the new element what the traveller did to the old one: text typed, box ticked, section opened. */
function reprendre(parti: Element, reste: Element): void {
  if (parti instanceof HTMLImageElement && reste instanceof HTMLImageElement) {
    if (parti.src === reste.src && parti.classList.contains("charge")) reste.classList.add("charge");
  } else if (parti instanceof HTMLDetailsElement && reste instanceof HTMLDetailsElement) {
    reste.open = parti.open;
  } else if (VIE.formes) {
    return;
  } else if (parti instanceof HTMLInputElement && reste instanceof HTMLInputElement) {
    if (parti.checked !== parti.defaultChecked) reste.checked = parti.checked;
    if (parti.type !== "file" && parti.value !== parti.defaultValue) reste.value = parti.value;
  } else if (parti instanceof HTMLTextAreaElement && reste instanceof HTMLTextAreaElement) {
    if (parti.value !== parti.defaultValue) reste.value = parti.value;
  } else if (parti instanceof HTMLSelectElement && reste instanceof HTMLSelectElement) {
    if (Array.from(reste.options).some((option) => option.value === parti.value)) reste.value = parti.value;
  }
}

function remplacer(montre: Element, neuf: Element): void {
  achever(neuf);
  const focus = montre.contains(document.activeElement) ? document.activeElement : null;
  relier(montre, neuf, reprendre);
  montre.replaceWith(neuf);
  const suite = focus?.quorvelSuite;
  if (suite instanceof HTMLElement) suite.focus({ preventScroll: true });
}

function accorderAttributs(montre: Element, neuf: Element): void {
  for (const { name } of Array.from(montre.attributes)) {
    if (!aPart(montre, name) && !neuf.hasAttribute(name)) montre.removeAttribute(name);
  }
  for (const { name, value } of neuf.attributes) {
    if (!aPart(neuf, name) && montre.getAttribute(name) !== value) montre.setAttribute(name, value);
  }
  if (!dessine(montre) || !dessine(neuf) || memeStyle(montre, neuf)) return;
  // Uses the style object: the page's security policy ignores a `style` attribute written as text.
  for (const propriete of proprietes(montre)) {
    if (!neuf.style.getPropertyValue(propriete)) montre.style.removeProperty(propriete);
  }
  for (const propriete of proprietes(neuf)) {
    montre.style.setProperty(
      propriete,
      neuf.style.getPropertyValue(propriete),
      neuf.style.getPropertyPriority(propriete),
    );
  }
}

/** Merges a rebuilt node into the one shown at its place. */
function morphNoeud(montre: ChildNode, neuf: ChildNode): void {
  if (neuf instanceof HTMLTemplateElement) {
    if (!pareils(montre, neuf)) morphNoeud(montre, achever(neuf));
    return;
  }
  if (montre.nodeType !== neuf.nodeType || montre.nodeName !== neuf.nodeName) {
    montre.replaceWith(achever(neuf));
    return;
  }
  if (!(montre instanceof Element) || !(neuf instanceof Element)) {
    if (montre.nodeValue !== neuf.nodeValue) montre.nodeValue = neuf.nodeValue;
    return;
  }
  montre.quorvelDonnees = neuf.quorvelDonnees;
  if (pareils(montre, neuf)) {
    relier(neuf, montre);
    return;
  }
  if (
    classes(montre) !== classes(neuf) ||
    !memeSujet(montre, neuf) ||
    (VIE.formes && montre.nodeName === "FORM") ||
    ENTIERS.has(montre.nodeName)
  ) {
    remplacer(montre, neuf);
    return;
  }
  succeder(neuf, montre);
  accorderAttributs(montre, neuf);
  if (montre.namespaceURI === SVG) montre.replaceChildren(...neuf.childNodes);
  else morphEnfants(montre, neuf);
}

/**
 * Merges the children of a rebuilt element into the children shown, pair by pair. When some were added or removed,
 * finds the unchanged ones again: they stay on the page, with their pictures and scroll positions.
 */
export function morphEnfants(montre: Element, neuf: Element): void {
  const anciens = Array.from(montre.childNodes);
  const nouveaux = Array.from(neuf.childNodes);
  let enTrop = anciens.length - nouveaux.length;
  /** Number of new children to insert before the next one shown. */
  let venus = 0;
  for (const [rang, nouveau] of nouveaux.entries()) {
    if (enTrop > 0) {
      const saut = anciens.slice(0, enTrop + 1).findIndex((ancien) => pareils(ancien, nouveau));
      if (saut > 0) {
        enTrop -= saut;
        for (const parti of anciens.splice(0, saut)) parti.remove();
      }
    }
    const [ancien] = anciens;
    if (ancien && enTrop < 0 && venus <= 0) {
      venus = nouveaux.slice(rang, rang + 1 - enTrop).findIndex((autre) => pareils(ancien, autre));
    }
    if (!ancien) montre.append(achever(nouveau));
    else if (venus > 0) {
      ancien.before(achever(nouveau));
      venus--;
      enTrop++;
    } else {
      anciens.shift();
      morphNoeud(ancien, nouveau);
    }
  }
  for (const ancien of anciens) ancien.remove();
}
