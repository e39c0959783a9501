import { adresseChat, decoder } from "../../commun/adresse.ts";

const CHAT = /^#\/chat\/([^/?]+)(?:\/([^/?]+))?/;

export const adresseConversation = (code: string, id: string): string =>
  `${adresseChat(code)}/${encodeURIComponent(id)}`;

/** Reads the establishment's code, and the exchange's identifier if there is one. null: not an address of the chat. */
export function lireAdresse(adresse: string): { code: string; id: string | null } | null {
  const [, codeLu, idLu] = CHAT.exec(adresse) ?? [];
  const code = decoder(codeLu ?? "");
  const id = decoder(idLu ?? "");
  return code && id !== null ? { code, id: id || null } : null;
}
