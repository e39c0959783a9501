/** Beginning of the address of each kind of page. */
const LIENS = { ville: "#/ville/", lieu: "#/lieu/", service: "#/service/", pays: "#/pays/" };

export const adressePage = (genre: keyof typeof LIENS, cle: string): string =>
  LIENS[genre] + encodeURIComponent(cle);

export const adresseCollection = (slug: string): string => `#/collection/${encodeURIComponent(slug)}`;
