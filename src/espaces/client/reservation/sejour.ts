import { jourCourt, minuit } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { ouvrirCalendrier } from "./calendrier.ts";
import { type Demande, denombrer, nuitsDe } from "./demande.ts";

const ORDRE = "La date de départ doit suivre la date d’arrivée.";

/** Duration of the stay in words, or what is wrong with its dates. */
function duree(nuits: number | null): { classe: string; texte: string } {
  if (nuits === null) return { classe: "", texte: "Choisissez vos dates d’arrivée et de départ." };
  if (nuits <= 0) return { classe: "erreur", texte: ORDRE };
  return { classe: "ok", texte: `Durée du séjour : ${denombrer(nuits, "nuit")}` };
}

function partie(libelle: string, iso: string): HTMLElement {
  return el(
    "span",
    iso ? "rs-periode-partie" : "rs-periode-partie vide",
    el("span", "rs-periode-libelle", libelle),
    el("span", "rs-periode-valeur", iso ? jourCourt(minuit(iso)) : "Choisir"),
  );
}

/** Third step of the booking: the dates. One button replaces the form's two date fields, and opens a calendar. */
export function sectionSejour(demande: Demande, idModule: string) {
  const { arrivee, depart } = demande.champs;
  const periode = bouton("", "rs-periode", () => ouvrirCalendrier(arrivee, depart, periode));
  periode.id = `periode-${idModule}`;
  periode.setAttribute("aria-haspopup", "dialog");
  const ligne = el("p", "rs-duree");
  ligne.ariaLive = "polite";

  const dates = [arrivee, depart].flatMap((champ) => champ.closest<HTMLElement>(".groupe") ?? []);
  for (const groupe of dates) {
    groupe.hidden = true;
    // The help assistant sends this event to show a date field. The delay lets its own window close first.
    groupe.addEventListener("quorvel-montrer-champ", () => setTimeout(() => periode.click()));
  }

  const maj = () => {
    const [du, au] = [arrivee.value, depart.value];
    periode.replaceChildren(
      el("span", "rs-periode-icone", icone("calendrier", 22)),
      partie("Arrivée", du),
      el("span", "rs-periode-fleche", "→"),
      partie("Départ", au),
    );
    periode.ariaLabel =
      du && au
        ? `Dates du séjour : du ${jourCourt(minuit(du))} au ${jourCourt(minuit(au))}, modifier`
        : "Choisir les dates du séjour";
    const { classe, texte } = duree(nuitsDe(demande));
    ligne.className = `rs-duree ${classe}`.trim();
    ligne.textContent = texte;
  };
  const legende = el("legend", null, el("span", "rs-etape", "3"), icone("calendrier", 20), "Votre séjour");
  const section = el("fieldset", "rs-section", legende, ...dates, periode, ligne);
  return { section, maj, valider: () => (nuitsDe(demande) === 0 ? ORDRE : undefined) };
}
