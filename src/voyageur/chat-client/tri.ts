import type { Echange, MessageEchange } from "./echange.ts";
import { TYPES, type TypeEchange, typeEchange } from "./sujets.ts";

/** Most recent first; an exchange without a time comes last. */
export const parRecence = (liste: readonly Echange[]): Echange[] =>
  [...liste].sort((un, autre) => (un.maj < autre.maj ? 1 : un.maj > autre.maj ? -1 : 0));

/** The subjects that have exchanges, with how many. */
export const sujetsPresents = (liste: readonly Echange[]): { type: TypeEchange; nombre: number }[] =>
  TYPES.map((type) => ({
    type,
    nombre: liste.filter((echange) => typeEchange(echange.type) === type).length,
  })).filter(({ nombre }) => nombre > 0);

/** Those of a subject (all without one) whose title or last message holds the text searched for. */
export function filtrer(liste: readonly Echange[], sujet: TypeEchange | null, recherche: string): Echange[] {
  const cherche = recherche.trim().toLowerCase();
  return liste.filter(
    (echange) =>
      (sujet === null || typeEchange(echange.type) === sujet) &&
      `${echange.titre} ${echange.messages.at(-1)?.texte ?? ""}`.toLowerCase().includes(cherche),
  );
}

/** A message in one line of the list, with what became of it when it is the traveller's. */
export function apercu(message: MessageEchange | undefined): string {
  const marque = message?.de !== "moi" ? "" : message.etat === "local" ? "🕓 " : "✓ ";
  return marque + (message?.texte || "Nouvel échange");
}
