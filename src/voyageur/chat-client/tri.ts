import type { Echange, MessageEchange } from "./echange.ts";
import { TYPES, type TypeEchange, typeEchange } from "./sujets.ts";

/** Most recent first; an exchange without a time comes last. */
export const parRecence = (liste: readonly Echange[]): Echange[] =>
  [...liste].sort((un, autre) => (un.maj < autre.maj ? 1 : un.maj > autre.maj ? -1 : 0));

/** The subjects of the exchanges in `liste`, with how many each has. */
export const sujetsPresents = (liste: readonly Echange[]): { type: TypeEchange; nombre: number }[] =>
  TYPES.map((type) => ({
    type,
    nombre: liste.filter((echange) => typeEchange(echange.type) === type).length,
  })).filter(({ nombre }) => nombre > 0);

/** Keeps the exchanges whose title or last message contains `recherche`. `sujet` null: all subjects. */
export function filtrer(liste: readonly Echange[], sujet: TypeEchange | null, recherche: string): Echange[] {
  const cherche = recherche.trim().toLowerCase();
  return liste.filter(
    (echange) =>
      (sujet === null || typeEchange(echange.type) === sujet) &&
      `${echange.titre} ${echange.messages.at(-1)?.texte ?? ""}`.toLowerCase().includes(cherche),
  );
}

/** Text of a message in the list. Before the traveller's own messages: 🕓 kept on the phone, ✓ sent. */
export function apercu(message: MessageEchange | undefined): string {
  const marque = message?.de !== "moi" ? "" : message.etat === "local" ? "🕓 " : "✓ ";
  return marque + (message?.texte || "Nouvel échange");
}
