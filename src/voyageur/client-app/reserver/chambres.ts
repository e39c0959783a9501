import { montant } from "../../../commun/argent.ts";
import { bouton, el, faits, marquerChoisi, photo } from "../../../commun/elements.ts";
import { surServeur } from "../../../commun/images.ts";
import { glisser } from "../../../commun/mouvement.ts";
import { propre } from "../../../commun/noms.ts";
import { joindre } from "../../../commun/typographie.ts";
import { icone } from "../icones.ts";
import type { TypeReservable } from "./choix.ts";

const BORD = 16;

function image(type: TypeReservable): HTMLElement {
  const adresse = surServeur(type.photos[0]?.url);
  if (!adresse) return el("span", "qr-chambre-image vide", icone("lit", 30));
  return el("span", "qr-chambre-image", photo(adresse));
}

function carte(type: TypeReservable, choisir: () => void): HTMLButtonElement {
  const element = bouton("", "qr-chambre", choisir);
  element.dataset.type = type.nom;
  const prix = el("b", null, montant(type.tarifs.nuit));
  const details = joindre(type.capacite && `${type.capacite} pers. max`, type.surface) || "Chambre";
  const coche = el("span", "qr-coche", "✓");
  coche.setAttribute("aria-hidden", "true");
  element.append(
    image(type),
    coche,
    el("span", "qr-chambre-nom", propre(type.nom)),
    el("small", null, ...faits(details)),
    el("span", "qr-chambre-prix", prix, " ", el("span", null, "/ nuit")),
  );
  return element;
}

/** Creates the row of room cards. A tap chooses the room type in `liste` and fires its `change` event. */
export function rangeeChambres(
  types: TypeReservable[],
  liste: HTMLSelectElement,
): { element: HTMLElement; marquer(): void; cadrer(): void } {
  const element = el("div", "qr-chambres");
  const cartes = types.map((type) => {
    const faite = carte(type, () => {
      liste.value = type.nom;
      liste.dispatchEvent(new Event("change", { bubbles: true }));
      glisser(element, faite.offsetLeft - (element.clientWidth - faite.offsetWidth) / 2);
    });
    return faite;
  });
  element.append(...cartes);
  return {
    element,
    marquer: () => {
      for (const faite of cartes) marquerChoisi(faite, faite.dataset.type === liste.value);
    },
    cadrer: () => {
      const choisie = cartes.find((faite) => faite.classList.contains("actif"));
      if (choisie) element.scrollLeft = choisie.offsetLeft - BORD;
    },
  };
}
