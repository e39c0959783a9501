/** Returns random bytes from `crypto`, as hexadecimal digits. */
export function hexadecimal(octets: number): string {
  return Array.from(crypto.getRandomValues(new Uint8Array(octets)), (octet) =>
    octet.toString(16).padStart(2, "0"),
  ).join("");
}
