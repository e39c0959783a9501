declare global {
  interface Window {
    QUORVEL_QR?: {
      /** The QR code of a text, as a vector image of `taille` pixels. */
      svg(texte: string, taille: number): SVGSVGElement;
    };
  }
}

export {};
