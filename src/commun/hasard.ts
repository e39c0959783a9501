/** Returns random bytes from `crypto`, as hexadecimal digits. */
export function hexadecimal(octets: number): string {
  return Array.from(crypto.getRandomValues(new Uint8Array(octets)), (octet) =>
    octet.toString(16).padStart(2, "0"),
  ).join("");
}

/** 24 random hexadecimal digits, for the phone's identifier and the idempotency keys. */
export const hasard = (): string => hexadecimal(12);
