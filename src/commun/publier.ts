type Publie<N extends keyof Window> = NonNullable<Window[N]>;

function poser<N extends keyof Window>(nom: N, valeur: Window[N]): void {
  Object.defineProperty(window, nom, { value: valeur, writable: true, enumerable: true, configurable: true });
}

/**
 * Publishes an object on `window`, but builds it only when it is first read. Every traveller's phone loads the
 * workspaces' scripts, and few ever open a workspace.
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
 * Runs `action` on a published object when it is first read, or at once if it already was. Use it to add records to the
 * object of another script.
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
      // Builds the object first: `action` may read it too.
      lire.call(window);
      appliquer();
      return window[nom];
    },
    set: (valeur: Window[N]) => poser(nom, valeur),
    enumerable: true,
    configurable: true,
  });
}
