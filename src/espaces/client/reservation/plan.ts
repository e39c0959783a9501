import { svg } from "../../../commun/elements.ts";
import type { HotelClient } from "../demo-client/publie.ts";

const ROUTES = [
  [20, 0, 60, 150],
  [0, 40, 320, 58],
  [150, 0, 170, 150],
  [240, 0, 210, 150],
  [0, 122, 320, 112],
] as const;

const PLACES = [
  [78, 52],
  [214, 70],
  [152, 108],
  [268, 34],
  [40, 112],
] as const;

function repere({ id }: HotelClient, rang: number): SVGGElement {
  const [x, y] = PLACES[rang % PLACES.length] ?? [0, 0];
  const numero = svg("text", { x, y: y + 4, "text-anchor": "middle" });
  numero.textContent = String(rang + 1);
  const groupe = svg("g", { class: "rs-plan-repere" }, svg("circle", { cx: x, cy: y, r: 11 }), numero);
  groupe.dataset.hotel = id;
  return groupe;
}

/** A small invented map, with a numbered mark for each establishment. */
export function plan(hotels: readonly HotelClient[], libelle: string): SVGSVGElement {
  return svg(
    "svg",
    {
      viewBox: "0 0 320 150",
      preserveAspectRatio: "xMidYMid slice",
      class: "rs-plan",
      role: "img",
      "aria-label": libelle,
    },
    svg("rect", { class: "rs-plan-fond", width: 320, height: 150, rx: 14 }),
    svg("path", { class: "rs-plan-eau", d: "M0 98C70 80 120 120 190 92S290 70 320 82" }),
    ...ROUTES.map(([x1, y1, x2, y2]) => svg("line", { class: "rs-plan-route", x1, y1, x2, y2 })),
    ...hotels.map(repere),
  );
}
