type Publie<N extends keyof Window> = NonNullable<Window[N]>;

function poser<N extends keyof Window>(nom: N, valeur: Window[N]): void {
  Object.defineProperty(window, nom, { value: valeur, writable: true, enumerable: true, configurable: true });
}

/**
 * Publishes an object that is there from the start for whoever asks, but is built when it is first asked for: every
 * traveller's phone loads the workspaces' scripts, few open a workspace. Once read or replaced it is a plain property.
 */
export function publier<N extends keyof Window>(nom: N, construire: () => Publie<N>): void {
  Object.defineProperty(window, nom, {
    get: () => {
      const objet = construire();
      poser(nom, objet);
      return objet;
    },
    set: (valeur: Window[N]) => poser(nom, valeur),
    enumerable: true,
    configurable: true,
  });
}

/**
 * Runs when the published object is first asked for, or at once when it already was: for a script that puts its own
 * records into another's. Several run in the order in which they were given.
 */
export function completer<N extends keyof Window>(nom: N, action: (objet: Publie<N>) => void): void {
  const lire = Object.getOwnPropertyDescriptor(window, nom)?.get;
  const appliquer = () => {
    const objet = window[nom];
    if (objet) action(objet);
  };
  if (!lire) return appliquer();
  Object.defineProperty(window, nom, {
    get: () => {
      // Makes it a plain property, which the action may read in its turn.
      lire.call(window);
      appliquer();
      return window[nom];
    },
    set: (valeur: Window[N]) => poser(nom, valeur),
    enumerable: true,
    configurable: true,
  });
}
