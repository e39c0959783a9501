import { adresseChat, decoder } from "../../commun/adresse.ts";

const CHAT = /^#\/chat\/([^/?]+)(?:\/([^/?]+))?/;

export const adresseConversation = (code: string, id: string): string =>
  `${adresseChat(code)}/${encodeURIComponent(id)}`;

/**
 * The establishment of a chat address, and the exchange of a conversation's. An address of another kind, or that
 * can't be decoded, is left to the other screens.
 */
export function lireAdresse(adresse: string): { code: string; id: string | null } | null {
  const [, codeLu, idLu] = CHAT.exec(adresse) ?? [];
  const code = decoder(codeLu ?? "");
  const id = decoder(idLu ?? "");
  return code && id !== null ? { code, id: id || null } : null;
}
