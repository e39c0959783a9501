import { type ChambreListe, lireChambre } from "../../../commun/chambres.ts";

export interface ChambreGrille extends ChambreListe {
  option: HTMLOptionElement;
}

export function chambres(liste: HTMLSelectElement): ChambreGrille[] {
  return Array.from(liste.options).flatMap((option) => {
    const chambre = lireChambre(option);
    return chambre ? [{ ...chambre, option }] : [];
  });
}

/** Room 1204 lies on floor 12, room 12 on floor 0. */
export function etage(numero: string): string {
  return numero.length > 2 ? numero.slice(0, -2) : "0";
}

/** Rooms grouped by floor, lowest first; on each floor, in the order of the list. */
export function parEtage(liste: ChambreGrille[]): [string, ChambreGrille[]][] {
  const etages = new Map<string, ChambreGrille[]>();
  for (const chambre of liste) {
    const nom = etage(chambre.numero);
    etages.set(nom, [...(etages.get(nom) ?? []), chambre]);
  }
  return Array.from(etages).sort(([un], [autre]) => Number(un) - Number(autre));
}

/** State of a room, read in its details. Unknown words give "neutre", never "disponible". */
export function etatTuile(details: string[]): string {
  const texte = details.join(" · ").toLowerCase();
  if (/hors\s+service/.test(texte)) return "hors-service";
  if (texte.includes("occup")) return "occupee";
  if (/nettoy|entretien/.test(texte)) return "entretien";
  return texte.includes("disponible") ? "disponible" : "neutre";
}
