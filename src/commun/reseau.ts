/** Set against a call, it says how long the answer may take: null then comes in its place. */
export const attendre = (duree: number): Promise<null> =>
  new Promise((fait) => setTimeout(fait, duree, null));
