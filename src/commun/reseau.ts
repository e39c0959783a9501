/** Resolves with null after `duree` milliseconds. In `Promise.race`, it limits how long an answer may take. */
export const attendre = (duree: number): Promise<null> =>
  new Promise((fait) => setTimeout(fait, duree, null));

/** Longest wait for a server that accepts a request and never answers. */
const PATIENCE = 10_000;

/** Rejects if a call hasn't ended after `PATIENCE`. The call itself goes on. */
export function avecPatience<T>(appel: Promise<T>): Promise<T> {
  return new Promise((accepter, refuser) => {
    const limite = setTimeout(() => refuser(new Error("Serveur sans réponse.")), PATIENCE);
    appel.then(accepter, refuser).finally(() => clearTimeout(limite));
  });
}

/** Milliseconds to wait for what became of a lost request: the traveller has already waited for its answer. */
const BREF = 5000;

/** Signal that gives up the search for a lost request after `BREF`. Pass it to `appeler`. */
export function signalBref(): AbortSignal {
  const controle = new AbortController();
  setTimeout(() => controle.abort(), BREF);
  return controle.signal;
}
