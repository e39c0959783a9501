/** A line of text or a control, as drawn on the screen, with its element. */
interface Trace {
  element: Element;
  nom: string;
  cadre: DOMRect;
  /** Middle of `cadre`, measured from the element's corner so that it stays true when the page scrolls. */
  milieu: { x: number; y: number };
  /** Whether `element` is a control. A control may stick out of the coloured box behind it; a text may not. */
  commande: boolean;
}

function tracer(element: Element, nom: string, cadre: DOMRect, commande = false): Trace {
  const coin = element.getBoundingClientRect();
  const milieu = { x: cadre.x + cadre.width / 2 - coin.x, y: cadre.y + cadre.height / 2 - coin.y };
  return { element, nom, cadre, milieu, commande };
}

const dire = ({ element, nom }: Trace, faute: string): string => `${nommer(element)} ${nom} : ${faute}`;

/** Part of a text's box, above and below, that its letters don't fill. */
const CREUX = 0.22;
const MARGE = 2;

const surPlusieursLignes = (cadres: DOMRect[]): boolean =>
  cadres.some(({ top }) => top - (cadres[0]?.top ?? 0) > 4);

const extrait = (texte: string): string => {
  const lu = texte.trim().replace(/\s+/g, " ");
  return lu.length > 40 ? `${lu.slice(0, 39)}…` : lu;
};

function nommer(element: Element): string {
  const classe = element.classList[0];
  return element.id ? `#${element.id}` : element.localName + (classe ? `.${classe}` : "");
}

/** Returns the element, or its closest ancestor, whose style passes `genre`. */
function proche(element: Element, genre: (style: CSSStyleDeclaration) => boolean): Element | null {
  for (let boite: Element | null = element; boite; boite = boite.parentElement) {
    if (genre(getComputedStyle(boite))) return boite;
  }
  return null;
}

/** The open window, or the whole page if no window is open. What lies behind a window can't be read or touched. */
const ouverte = (): Element => [...document.querySelectorAll('[aria-modal="true"]')].pop() ?? document.body;

export const aUnePlace = (element: Element): boolean => element.getClientRects().length > 0;

/** Whether an element can be seen. Texts for screen readers only can't: they are clipped away. */
const visible = (element: Element): boolean =>
  ouverte().contains(element) &&
  aUnePlace(element) &&
  getComputedStyle(element).visibility === "visible" &&
  !element.closest("[inert], option, svg, details:not([open]) > :not(summary)") &&
  !proche(element, ({ clipPath, opacity }) => clipPath === "inset(50%)" || opacity === "0");

/** Every line of text that is meant to be read. */
function textes(): Trace[] {
  const traces: Trace[] = [];
  const zone = document.createRange();
  const noeuds = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let noeud = noeuds.nextNode(); noeud; noeud = noeuds.nextNode()) {
    const element = noeud.parentElement;
    const texte = noeud.textContent ?? "";
    // Skip texts without a letter or a digit, such as an arrow: their size depends on the machine's fonts.
    if (!element || !/[\p{L}\p{N}]/u.test(texte) || !visible(element)) continue;
    zone.selectNodeContents(noeud);
    for (const cadre of zone.getClientRects()) {
      // Texts for screen readers only are one pixel wide.
      if (cadre.width < 3) continue;
      const creux = cadre.height * CREUX;
      const lettres = new DOMRect(cadre.x, cadre.y + creux, cadre.width, cadre.height - 2 * creux);
      traces.push(tracer(element, `« ${extrait(texte)} »`, lettres));
    }
  }
  return traces;
}

const commandes = (): Trace[] =>
  [...document.querySelectorAll("button, a, input, select, textarea, [role=button]")]
    .filter(visible)
    .map((element) => {
      const nom = element.getAttribute("aria-label") ?? element.textContent ?? "";
      return tracer(element, `« ${extrait(nom)} »`, element.getBoundingClientRect(), true);
    })
    .filter(({ cadre }) => cadre.width > 2 && cadre.height > 2);

/** Ancestors that can cut an element, the closest first. A `fixed` or `absolute` element escapes some of them. */
function* boites(element: Element): Generator<{ boite: Element; style: CSSStyleDeclaration }> {
  let { position } = getComputedStyle(element);
  for (let boite = element.parentElement; boite && boite !== document.body; boite = boite.parentElement) {
    if (position === "fixed") return;
    const style = getComputedStyle(boite);
    if (position === "absolute" && style.position === "static" && style.transform === "none") continue;
    yield { boite, style };
    position = style.position;
  }
}

/** "vu": on the screen. "ailleurs": out of sight on purpose, as in a list that scrolls. `perte`: lost, and why. */
type Sort = "vu" | "ailleurs" | { perte: string };

const aUnFond = ({ backgroundColor, backgroundImage }: CSSStyleDeclaration): boolean =>
  backgroundImage !== "none" || !/^rgba\(.*, 0(\.\d+)?\)$|^transparent$/.test(backgroundColor);

const defile = (valeur: string): boolean => valeur === "auto" || valeur === "scroll";
const coupe = (valeur: string): boolean => valeur === "hidden" || valeur === "clip";

/** Whether two boxes overlap by more than their edges. */
const touche = (un: DOMRect, autre: DOMRect): boolean =>
  Math.min(un.right, autre.right) - Math.max(un.left, autre.left) > 3 * MARGE &&
  Math.min(un.bottom, autre.bottom) - Math.max(un.top, autre.top) > 3 * MARGE;

function sortDe({ element, cadre, commande }: Trace): Sort {
  let fond = commande;
  const propre = { boite: element, style: getComputedStyle(element) };
  for (const { boite, style } of [propre, ...boites(element)]) {
    if (style.display === "inline" || style.display === "contents") continue;
    const bord = boite.getBoundingClientRect();
    const large = cadre.right - bord.right > MARGE || bord.left - cadre.left > MARGE;
    const haut = cadre.bottom - bord.bottom > MARGE || bord.top - cadre.top > MARGE;
    if ((large || haut) && !fond && aUnFond(style) && style.overflow === "visible") {
      return { perte: `déborde de ${nommer(boite)}` };
    }
    fond ||= aUnFond(style);
    const abrege = style.textOverflow === "ellipsis" || style.webkitLineClamp !== "none";
    if ((large && defile(style.overflowX)) || (haut && defile(style.overflowY))) return "ailleurs";
    if ((large && coupe(style.overflowX)) || (haut && coupe(style.overflowY))) {
      // Two cuts are no fault: an ellipsis shows that the text goes on, and an element wholly outside the box is hidden
      // on purpose.
      return abrege || !touche(element.getBoundingClientRect(), bord)
        ? "ailleurs"
        : { perte: `coupé en ${large ? "largeur" : "hauteur"} par ${nommer(boite)}` };
    }
  }
  const dehors = Math.max(cadre.right - document.documentElement.clientWidth, -cadre.left);
  return dehors > MARGE ? { perte: `hors de l’écran de ${Math.round(dehors)} px` } : "vu";
}

/** Finds words broken over two lines without a hyphen. Codes and web addresses may break. */
function motsCoupes(): string[] {
  const fautes: string[] = [];
  const zone = document.createRange();
  const noeuds = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let noeud = noeuds.nextNode(); noeud; noeud = noeuds.nextNode()) {
    const texte = noeud.textContent ?? "";
    if (!texte.trim() || !noeud.parentElement || !visible(noeud.parentElement)) continue;
    zone.selectNodeContents(noeud);
    if (!surPlusieursLignes([...zone.getClientRects()])) continue;
    for (const { 0: mot, index } of texte.matchAll(/(?<![^\s(«-])\p{L}[\p{L}’]{2,}(?![\d@/._])/gu)) {
      zone.setStart(noeud, index);
      zone.setEnd(noeud, index + mot.length);
      if (surPlusieursLignes([...zone.getClientRects()])) {
        fautes.push(`${nommer(noeud.parentElement)} « ${extrait(texte)} » : mot coupé, ${mot}`);
      }
    }
  }
  return fautes;
}

/** Finds texts too long for their field: a list, or the placeholder of an empty field, shows only one line. */
function champsCoupes(): string[] {
  const crayon = document.createElement("canvas").getContext("2d");
  return [...document.querySelectorAll<HTMLInputElement | HTMLSelectElement>("input, select")].flatMap(
    (champ) => {
      const texte =
        champ instanceof HTMLSelectElement
          ? (champ.selectedOptions[0]?.label ?? "")
          : champ.value
            ? ""
            : champ.placeholder;
      if (!crayon || !texte || !visible(champ)) return [];
      const style = getComputedStyle(champ);
      if (style.textOverflow === "ellipsis") return [];
      crayon.font = style.font;
      const place =
        champ.clientWidth - Number.parseFloat(style.paddingLeft) - Number.parseFloat(style.paddingRight);
      const manque = crayon.measureText(texte).width - place;
      return manque > MARGE
        ? [`${nommer(champ)} « ${extrait(texte)} » : il manque ${Math.round(manque)} px`]
        : [];
    },
  );
}

/** Whether an element draws something, and so hides what lies under it. */
const peint = (element: Element): boolean => {
  if (getComputedStyle(element).opacity === "0") return false;
  return (
    element.matches("img, svg, svg *, canvas, video, input, select, textarea") ||
    aUnFond(getComputedStyle(element)) ||
    [...element.childNodes].some((enfant) => enfant.nodeType === Node.TEXT_NODE && enfant.textContent?.trim())
  );
};

/** Returns what covers the middle of a text or control. */
function couvrant({ element, milieu }: Trace): Element | "rien" | "hors de l’écran" {
  const place = element.getBoundingClientRect();
  const x = place.x + milieu.x;
  const y = place.y + milieu.y;
  if (y < 0 || y > innerHeight || x < 0 || x > innerWidth) return "hors de l’écran";
  const dessus = document.elementFromPoint(x, y);
  // An element that lets taps through would always seem covered: `elementFromPoint` never returns it.
  if (getComputedStyle(element).pointerEvents === "none") return "rien";
  if (!dessus || dessus.contains(element) || element.contains(dessus) || !peint(dessus)) return "rien";
  // An invisible `::after` may spread a link over its whole card. Outside its own box, the link hides nothing.
  const boite = dessus.getBoundingClientRect();
  return boite.left <= x && x <= boite.right && boite.top <= y && y <= boite.bottom ? dessus : "rien";
}

/** Finds texts and controls that stay covered wherever the page is scrolled to. */
function couverts(traces: Trace[]): string[] {
  const couvertures = new Map<Trace, Element | "rien">();
  const bas = document.documentElement.scrollHeight - innerHeight;
  for (let haut = 0; ; haut = Math.min(haut + innerHeight / 2, bas)) {
    scrollTo({ top: haut, behavior: "instant" });
    for (const trace of traces) {
      if (couvertures.get(trace) === "rien") continue;
      const dessus = couvrant(trace);
      if (dessus !== "hors de l’écran") couvertures.set(trace, dessus);
    }
    if (haut >= bas) break;
  }
  return [...couvertures].flatMap(([trace, dessus]) =>
    dessus === "rien" ? [] : [dire(trace, `couvert par ${nommer(dessus)}`)],
  );
}

/** The fixed or sticky element, such as a bar, that contains `element`. Its texts may pass over the page's texts. */
const couche = (element: Element): Element | null =>
  proche(element, ({ position }) => /fixed|sticky/.test(position));

/** Smallest gap between the texts of two controls, in pixels. */
const AIR = 2;

const commandeDe = (element: Element): Element | null => element.closest("button, a, [role=button]");

/** Finds lines of text that overlap. A control's text may not even touch a text outside this control. */
function superposes(traces: Trace[]): string[] {
  const fautes: string[] = [];
  const lignes = traces.sort((une, autre) => une.cadre.top - autre.cadre.top);
  for (const [rang, une] of lignes.entries()) {
    for (let suivant = rang + 1; suivant < lignes.length; suivant++) {
      const autre = lignes[suivant];
      if (!autre || autre.cadre.top > une.cadre.bottom - MARGE) break;
      const large = Math.min(une.cadre.right, autre.cadre.right) - Math.max(une.cadre.left, autre.cadre.left);
      const permis = commandeDe(une.element) === commandeDe(autre.element) ? MARGE : -AIR;
      if (large > permis && couche(une.element) === couche(autre.element)) {
        fautes.push(dire(une, `sur ${autre.nom}`));
      }
    }
  }
  return fautes;
}

/** Selector of a control inside another one. The Tab key stops on both, and screen readers read the inner one twice. */
export const IMBRIQUEE =
  ":is(a, button, summary, [role=button]) :is(a, button, input, select, textarea, [role=button], [tabindex='0'])";

const imbriquees = (): string[] =>
  [...document.querySelectorAll(IMBRIQUEE)]
    .filter(aUnePlace)
    .map((element) => `${nommer(element)} dans une autre commande`);

/**
 * Runs in the page: returns a line for each fault of the screen shown, such as a text that is cut or covered, or a
 * button inside another.
 */
export function trouverFautes(): string[] {
  const toutDessiner = new CSSStyleSheet();
  toutDessiner.replaceSync("* { content-visibility: visible !important }");
  document.adoptedStyleSheets = [toutDessiner];
  scrollTo({ top: 0, behavior: "instant" });
  const { scrollWidth, clientWidth } = document.documentElement;
  const fautes = scrollWidth > clientWidth + 1 ? [`page trop large de ${scrollWidth - clientWidth} px`] : [];
  const vus: Trace[] = [];
  const lignes = textes();
  for (const trace of [...lignes, ...commandes()]) {
    const sort = sortDe(trace);
    if (sort === "vu") vus.push(trace);
    else if (sort !== "ailleurs") fautes.push(dire(trace, sort.perte));
  }
  fautes.push(
    ...superposes(lignes.filter((ligne) => vus.includes(ligne))),
    ...couverts(vus),
    ...imbriquees(),
    ...motsCoupes(),
    ...champsCoupes(),
  );
  scrollTo({ top: 0, behavior: "instant" });
  return [...new Set(fautes)];
}
