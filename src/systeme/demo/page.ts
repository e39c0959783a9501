function fixe(id: string): HTMLElement {
  const element = document.getElementById(id);
  if (!element) throw new Error(`La page n’a pas d’élément « ${id} ».`);
  return element;
}

/** The elements that the page always has: the engine fills, shows and hides them. */
export const PAGE = {
  retour: fixe("retour"),
  marque: fixe("barre-marque"),
  avatar: fixe("barre-avatar"),
  titre: fixe("titre"),
  sousTitre: fixe("sous-titre"),
  accueil: fixe("accueil"),
  assistant: fixe("assistant"),
  contenu: fixe("app"),
  navBas: fixe("nav-bas"),
  onglets: fixe("nav-bas-onglets"),
  menu: fixe("menu"),
  voile: fixe("voile"),
  tiroir: fixe("tiroir"),
  tiroirVersion: fixe("tiroir-version"),
  tiroirFermer: fixe("tiroir-fermer"),
  tiroirListe: fixe("tiroir-liste"),
  dialogue: fixe("dialogue"),
};
