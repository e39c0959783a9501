/** Resolves with null after `duree` milliseconds. In `Promise.race`, it limits how long an answer may take. */
export const attendre = (duree: number): Promise<null> =>
  new Promise((fait) => setTimeout(fait, duree, null));
