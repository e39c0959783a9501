import type * as Bibliotheque from "leaflet";
import type { CircleMarker, Layer, Map as Vue } from "leaflet";
import { el, svg } from "./elements.ts";
import { autreAdresse, recevoir, tenter } from "./pieces.ts";
import type { Position } from "./serveur/etablissement.ts";

declare global {
  interface Window {
    L?: typeof Bibliotheque;
  }
}

interface OptionsCarte {
  centre: Position;
  zoom: number;
  /** Shows zoom buttons. Two fingers zoom without them. */
  boutons?: boolean;
  /** Highest zoom for which the server has tiles. Absent: 19. */
  zoomMax?: number;
  /** The map can't be moved or zoomed. */
  fixe?: boolean;
}

/** A map on the screen. Each function that adds something returns the function that removes it. */
export interface CarteOuverte {
  centrer(position: Position, zoom: number): void;
  /** Moves and zooms the map to show all the positions, `marge` pixels from its edges. */
  cadrer(positions: Position[], marge?: number): void;
  cercle(centre: Position, metres: number): () => void;
  /** Adds a pin that shows `nom` when tapped. The name is never read as HTML. */
  epingle(position: Position, nom: string): () => void;
  /** Adds the dot that shows where the phone is. */
  repere(position: Position, texte: string): () => void;
  detruire(): void;
}

const SCRIPT = "lib/leaflet.js";
const FIN_DE_ZOOM = 300;

/** How many times the library has failed to load. */
let pertes = 0;
let enRoute: Promise<boolean> | null = null;

async function demander(): Promise<boolean> {
  const src = autreAdresse(SCRIPT, "relance", pertes);
  const venue = await recevoir(Object.assign(el("script"), { src }), () => window.L !== undefined);
  if (!venue) pertes++;
  return venue;
}

/**
 * Loads the map library, which is heavy, only when a first map needs it. Maps opened meanwhile wait for the same load.
 */
async function charger(): Promise<typeof Bibliotheque | null> {
  if (!window.L) {
    enRoute ??= tenter(demander).finally(() => {
      enRoute = null;
    });
    await enRoute;
  }
  return window.L ?? null;
}

const couple = ({ latitude, longitude }: Position): [number, number] => [latitude, longitude];

function dessinEpingle(): SVGSVGElement {
  return svg(
    "svg",
    { viewBox: "-19 -48 38 52", width: 38, height: 52, "aria-hidden": "true", focusable: "false" },
    svg("ellipse", { rx: 9, ry: 3.5, fill: "#12211f", opacity: 0.22 }),
    svg("path", {
      d: "M0 0C-9-11-17-19-17-29a17 17 0 0 1 34 0C17-19 9-11 0 0z",
      fill: "#0d4a43",
      stroke: "#fff",
      "stroke-width": 2.5,
    }),
    svg("path", { d: "M0-36l7 7-7 7-7-7z", fill: "#efd3a2" }),
  );
}

/**
 * Opens a map in `zone`. null: the map can't be loaded, or the screen has gone meanwhile. The map is removed by itself
 * once the traveller has left its screen.
 */
export async function ouvrirCarte(zone: HTMLElement, options: OptionsCarte): Promise<CarteOuverte | null> {
  // With this class, the refresh doesn't draw this screen again.
  zone.classList.add("vue-carte");
  const L = await charger();
  const tuiles = window.QUORVEL_CLIENT_CONFIG?.tuiles;
  if (!L || !tuiles || !zone.isConnected) {
    zone.classList.remove("vue-carte");
    return null;
  }
  const mobile = !options.fixe;
  const vue: Vue = L.map(zone, {
    zoomControl: false,
    // Zooms by half steps: with whole steps, `cadrer` may show its positions at half the possible size.
    zoomSnap: 0.5,
    dragging: mobile,
    scrollWheelZoom: mobile,
    touchZoom: mobile,
    doubleClickZoom: mobile,
    keyboard: mobile,
  }).setView(couple(options.centre), options.zoom);
  vue.attributionControl.setPrefix(false);
  if (options.boutons) {
    L.control.zoom({ zoomInTitle: "Agrandir", zoomOutTitle: "Réduire" }).addTo(vue);
  }
  vue.on("popupopen", ({ popup }) => {
    popup.getElement()?.querySelector(".leaflet-popup-close-button")?.setAttribute("aria-label", "Fermer");
  });
  L.tileLayer(tuiles, { maxZoom: options.zoomMax ?? 19, attribution: "© OpenStreetMap" }).addTo(vue);

  const poser = (couche: Layer) => {
    couche.addTo(vue);
    return () => void couche.remove();
  };
  let finie = false;
  const detruire = () => {
    if (finie) return;
    finie = true;
    removeEventListener("hashchange", surveiller);
    // Waits for the end of a zoom: the library would go on moving the removed map.
    setTimeout(() => vue.remove(), FIN_DE_ZOOM);
  };
  // Waits for the router, which draws the next screen on the same event.
  const surveiller = () => setTimeout(() => zone.isConnected || detruire());
  addEventListener("hashchange", surveiller);

  const repere = (position: Position): CircleMarker =>
    L.circleMarker(couple(position), {
      radius: 8.5,
      weight: 3,
      color: "#fff",
      fillColor: "#1d7a6c",
      fillOpacity: 1,
    });
  return {
    centrer: (position, zoom) => void vue.setView(couple(position), zoom),
    cadrer: (positions, marge = 36) =>
      void vue.fitBounds(L.latLngBounds(positions.map(couple)), { padding: [marge, marge] }),
    cercle: (centre, metres) =>
      poser(
        L.circle(couple(centre), {
          radius: metres,
          weight: 1.5,
          color: "#0d4a43",
          fillColor: "#1d7a6c",
          fillOpacity: 0.09,
        }),
      ),
    epingle: (position, nom) => {
      const dessin = el("div", null, dessinEpingle());
      const icon = L.divIcon({
        html: dessin,
        className: "carte-epingle",
        iconSize: [38, 52],
        iconAnchor: [19, 48],
      });
      return poser(
        L.marker(couple(position), { icon, title: nom, alt: nom }).bindPopup(el("span", null, nom), {
          offset: [0, -38],
        }),
      );
    },
    repere: (position, texte) => poser(repere(position).bindPopup(el("span", null, texte))),
    detruire,
  };
}
