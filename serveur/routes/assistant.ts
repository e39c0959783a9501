import { liste, objet, texte } from "../../src/commun/lecture.ts";
import { type FicheEtablissement, lireFiche } from "../../src/commun/serveur/fiche.ts";
import { publierAssistant } from "../assistant/ouverture.ts";
import { repondre } from "../assistant/receptionniste.ts";
import { son } from "../assistant/son.ts";
import type { AssistantAbsent } from "../contrat.ts";
import { type Appel, accepter, type Refusee, type Route, refuser, route } from "../http.ts";

const CREDIT = 200;

/** Returns the establishment, or a refusal when its assistant can't answer now. */
function joindre({ monde, parametres, maintenant }: Appel): FicheEtablissement | Refusee {
  const connue = monde.etablissements.get(parametres.code ?? "");
  if (!connue) return refuser(404, "Cet établissement n’est pas (ou plus) publié.");
  const fiche = lireFiche(publierAssistant(connue, maintenant));
  const ia = fiche.carte_visite?.ia;
  const refus = (code: AssistantAbsent["code"]) =>
    refuser(409, "L’assistant n’est pas disponible.", { code });
  if (!ia?.disponible) return refus("IA_NON_ACTIVE");
  if (!ia.ouvert) return refus("IA_HORS_HORAIRES");
  if (ia.mode !== "IA") return refus("IA_SANS_FOURNISSEUR");
  return monde.creditsIa.get(connue.code) === 0 ? refus("IA_SANS_JETONS") : fiche;
}

export const assistant: Route[] = [
  route("POST catalogue/etablissements/{code}/chat", (demande) => {
    const fiche = joindre(demande);
    if ("success" in fiche) return fiche;
    const { creditsIa } = demande.monde;
    const reste = (creditsIa.get(fiche.code) ?? CREDIT) - 1;
    creditsIa.set(fiche.code, reste);
    const questions = liste(demande.corps.messages, objet)
      .filter(({ role }) => role === "user")
      .map(({ content }) => texte(content));
    return accepter({ texte: repondre(fiche, questions), credit_epuise: reste === 0 });
  }),
  route("POST catalogue/etablissements/{code}/voix", (demande) => {
    const fiche = joindre(demande);
    if ("success" in fiche) return fiche;
    return fiche.carte_visite?.ia?.voix.payante
      ? accepter({ audio: son().toString("base64"), format: "audio/wav" })
      : refuser(409, "Cet établissement n’a pas de voix à lui.");
  }),
];
