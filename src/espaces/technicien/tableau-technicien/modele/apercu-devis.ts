import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import type { VersionDevis } from "../../demo-technicien/publie.ts";
import type { SaisieDevis } from "./brouillon-devis.ts";
import { LIB_MODE, ligneValide, previsionDevis, sousTotaux, texteLigne } from "./devis.ts";
import { fcfa, texte } from "./textes.ts";

/** Rows that preview a quote as it is typed, before it is saved. */
export function lignesApercu(
  version: VersionDevis,
  { mode, lignes = [], photos = [] }: SaisieDevis,
): LigneFiche[] {
  const prevision = previsionDevis({ lignes });
  const chiffres: LigneFiche[] =
    mode === "photographie"
      ? [["Total", "Non calculé automatiquement : devis photographié"]]
      : [
          ...lignes.map((ligne, rang): LigneFiche => {
            const nettoyee = { ...ligne, designation: texte(ligne.designation) };
            return [
              `Ligne ${rang + 1}`,
              ligneValide(nettoyee) ? texteLigne(nettoyee) : "Incomplète (non comptée)",
            ];
          }),
          ...sousTotaux(prevision),
          ["Total calculé", fcfa(prevision.total ?? 0)],
        ];
  return [
    [
      "Devis",
      `${version.ref} · version ${version.version} (brouillon, modifications non enregistrées comprises)`,
    ],
    ["Type de devis", LIB_MODE[mode]],
    ...chiffres,
    ["Photos jointes", photos.map(({ nom }) => nom).join(" ; ") || "Aucune"],
  ];
}
