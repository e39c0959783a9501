import { decoder } from "../../../commun/adresse.ts";
import { el } from "../../../commun/elements.ts";
import { tarifsNuitee } from "../../../commun/espaces/tarifs.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { lireRoute } from "../../../systeme/demo/cadre/adresses.ts";
import { catalogue } from "../../../systeme/demo/etat.ts";
import { champDe, type ModuleFormulaire } from "../../../systeme/demo/formulaires/champs.ts";
import type { NavigationEtapes, ParcoursDedie } from "../../../systeme/demo/formulaires/etapes.ts";
import type { HotelClient } from "../demo-client/publie.ts";
import { ouvrirChambre } from "./chambre.ts";
import { blocChambres } from "./chambres.ts";
import { type Demande, nouvelleReference, referenceDuChoix, retenirChoix } from "./demande.ts";
import { dessinerPrix } from "./detail-prix.ts";
import { blocEtablissements } from "./etablissements.ts";
import { sectionPersonnes } from "./personnes.ts";
import { dessinerQr, dessinerRecapitulatif } from "./recapitulatif.ts";
import { sectionSejour } from "./sejour.ts";

function trouverChamps(module: ModuleFormulaire, formulaire: HTMLFormElement): Demande["champs"] | null {
  const noms = module.champs.map(({ nom }) => nom);
  const [arrivee, depart, personnes, type] = ["Arrivée", "Départ", "Personnes", "Type de chambre"].map(
    (nom) => champDe(module, formulaire, noms.lastIndexOf(nom)),
  );
  return arrivee && depart && personnes && type ? { arrivee, depart, personnes, type } : null;
}

/** Hides the page's title, and adds icons and classes to the note and the buttons at the end of the form. */
function habiller(bloc: HTMLElement, formulaire: HTMLFormElement): void {
  bloc.classList.add("recherche-sejour");
  bloc.querySelector(":scope > .entete-module")?.classList.add("masque-visuel");
  const note = formulaire.querySelector(":scope > .note");
  note?.classList.add("rs-note");
  note?.prepend(icone("cadenas", 16));
  const rechercher = formulaire.querySelector('.pile-boutons [type="submit"]');
  rechercher?.classList.add("rs-envoyer");
  rechercher?.prepend(icone("loupe", 20));
  formulaire.querySelector(".pile-boutons .secondaire")?.classList.add("rs-effacer");
}

/** The summary of the booking: what is chosen, its QR code and the details of the price. */
function blocResume(demande: Demande) {
  const recapitulatif = el("div", "rs-recap");
  recapitulatif.ariaLive = "polite";
  const qr = el("figure", "rs-recap-qr");
  qr.id = "rs-recap-qr";
  const prix = el("section", "rs-prix");
  prix.ariaLabel = "Détail du prix";
  prix.ariaLive = "polite";
  return {
    resume: el("div", "rs-resume-haut", recapitulatif, prix),
    qr,
    dessiner: () => {
      dessinerRecapitulatif(demande, recapitulatif, qr);
      dessinerPrix(demande, prix);
    },
  };
}

/**
 * Turns the room search form into an online booking in four steps, then a summary with the price and the payment. The
 * form's own fields stay, some of them hidden. Returns undefined when the form lacks one of the four fields needed.
 */
export function presenterRechercheSejour(
  module: ModuleFormulaire,
  bloc: HTMLElement,
  formulaire: HTMLFormElement,
): ParcoursDedie | undefined {
  const champs = trouverChamps(module, formulaire);
  if (!champs) return undefined;
  const hotels = window.QUORVEL_CLIENT?.hotels ?? [];
  // The address "#/e/client/recherche/<hotel>" opens the form with this hotel already chosen.
  const code = decoder(lireRoute()[3] ?? "");
  const voulu = hotels.find(({ id }) => id === code);
  const demande: Demande = {
    champs,
    tarifs: tarifsNuitee(catalogue()),
    hotel: voulu ?? hotels[0],
    chambre: undefined,
    reference: nouvelleReference(),
    faites: [],
  };
  let navigation: NavigationEtapes | undefined;

  const { resume, qr, dessiner } = blocResume(demande);
  const maj = () => {
    demande.reference = referenceDuChoix(demande);
    formulaire.dataset.reference = demande.reference;
    sejour.maj();
    dessiner();
  };

  const choisirEtablissement = (hotel: HotelClient) => {
    demande.hotel = hotel;
    if (demande.chambre && !hotel.chambres.includes(demande.chambre)) demande.chambre = undefined;
    etablissements.marquer(hotel);
    etablissements.signaler();
    chambres.signaler();
    chambres.dessiner();
    maj();
  };
  /** Takes the room type from the form's field, unless the establishment doesn't offer it. */
  const relireChambre = () => {
    if (!demande.hotel) return maj();
    const type = champs.type.value;
    demande.chambre = demande.hotel.chambres.includes(type) ? type : undefined;
    choisirEtablissement(demande.hotel);
  };
  const choisirChambre = (type: string) => {
    champs.type.value = type;
    champs.type.dispatchEvent(new Event("change", { bubbles: true }));
    navigation?.aller(2);
  };

  const etablissements = blocEtablissements(hotels, (hotel) => {
    choisirEtablissement(hotel);
    navigation?.aller(1);
  });
  const chambres = blocChambres(demande, (type) => ouvrirChambre(demande, type, () => choisirChambre(type)));
  const sejour = sectionSejour(demande, module.id);
  const personnes = sectionPersonnes(demande);
  const groupeType = champs.type.closest<HTMLElement>(".groupe") ?? champs.type;
  groupeType.hidden = true;

  habiller(bloc, formulaire);
  champs.type.addEventListener("change", relireChambre);
  for (const champ of [champs.arrivee, champs.depart]) champ.addEventListener("change", maj);
  champs.personnes.addEventListener("input", maj);
  formulaire.addEventListener("quorvel-resume", () => dessinerQr(demande, qr));
  formulaire.addEventListener("reset", () =>
    setTimeout(() => {
      retenirChoix(demande);
      relireChambre();
    }),
  );
  relireChambre();

  return {
    etapes: [
      {
        titre: "Établissement",
        noeuds: [etablissements.bloc],
        valider: () => etablissements.signaler(demande.hotel ? undefined : "Choisissez un établissement."),
      },
      {
        titre: "Chambre",
        noeuds: [chambres.bloc, groupeType],
        valider: () =>
          chambres.signaler(
            demande.chambre
              ? undefined
              : `Choisissez une chambre proposée par ${demande.hotel?.nom ?? "l’établissement"} (touchez une chambre, puis « Choisir cette chambre »).`,
          ),
      },
      { titre: "Votre séjour", noeuds: [sejour.section], valider: sejour.valider },
      { titre: "Personnes", noeuds: [personnes] },
    ],
    resume,
    relier: (etapes) => {
      navigation = etapes;
      if (voulu) etapes.aller(1);
    },
  };
}
