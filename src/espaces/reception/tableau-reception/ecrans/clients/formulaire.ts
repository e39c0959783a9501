import { bouton, el } from "../../../../../commun/elements.ts";
import type { ContexteFichesClients } from "../../../../../commun/espaces/contexte.ts";
import {
  alerteErreur,
  type Controle,
  type GroupeChamp,
  groupeChamp,
  listeChoix,
  retenirValeur,
} from "../../../../../commun/formulaires/champ.ts";
import { effacerSurPlace } from "../../../../../commun/formulaires/erreurs.ts";
import { parcours } from "../../../../../commun/formulaires/parcours.ts";
import type { FicheClient, PhotoPiece } from "../../../demo-reception/publie.ts";
import { planHotel } from "../../modele/plan.ts";
import {
  ajouterClient,
  type ChampClient,
  controlerClient,
  type ErreursClient,
  nomComplet,
  type SaisieClient,
} from "../../modele/registre.ts";
import { SEXES, TYPES_PIECE_ID } from "../../modele/vocabulaire.ts";
import { zonePieces } from "../pieces.ts";

interface ChampFiche {
  cle: ChampClient;
  libelle: string;
  facultatif?: true;
  type?: "date" | "tel" | "email";
  choix?: readonly (readonly [valeur: string, texte: string])[];
}

const etapesFiche = (): { titre: string; legende?: string; champs: ChampFiche[] }[] => [
  {
    titre: "Identité",
    champs: [
      { cle: "nom", libelle: "Nom" },
      { cle: "prenoms", libelle: "Prénoms" },
      { cle: "sexe", libelle: "Sexe", choix: Object.entries(SEXES) },
      { cle: "naissance", libelle: "Date de naissance", type: "date" },
      { cle: "lieuNaissance", libelle: "Lieu de naissance", facultatif: true },
      { cle: "nationalite", libelle: "Nationalité" },
      { cle: "fonction", libelle: "Fonction", facultatif: true },
    ],
  },
  {
    titre: "Pièce d’identité",
    champs: [
      { cle: "typePiece", libelle: "Type de pièce", choix: TYPES_PIECE_ID.map((type) => [type, type]) },
      { cle: "numeroPiece", libelle: "N° de la pièce" },
      { cle: "expiration", libelle: "Date d’expiration", type: "date" },
    ],
  },
  {
    titre: "Contact",
    champs: [
      { cle: "telephone", libelle: "Téléphone", type: "tel" },
      { cle: "email", libelle: "E-mail", type: "email", facultatif: true },
    ],
  },
  { titre: "Photos de la pièce", legende: "Photos de la pièce (facultatives)", champs: [] },
];

function controleDe({
  type = "text" as const,
  choix,
}: Pick<ChampFiche, "choix"> & { type?: string }): Controle {
  if (choix) return listeChoix("Choisir…", choix);
  const champ = el("input");
  champ.type = type;
  champ.enterKeyHint = "next";
  return champ;
}

const aCorriger = (nombre: number): string => `${nombre} champ(s) à corriger.`;

/** Opens the form that adds a client, step by step. `apres` is called once the client is added. */
export function formulaireClient(
  { acteur, fenetre, fermer, informer }: ContexteFichesClients,
  apres: (client: FicheClient) => void,
): HTMLFormElement {
  const plan = planHotel();
  const etapes = etapesFiche();
  const photos: PhotoPiece[] = [];
  const groupes = new Map<ChampClient, GroupeChamp>();
  const zonePhotos = el("div");
  const quandLues = zonePieces(zonePhotos, photos, el);

  const formulaire = el("form", "formulaire");
  formulaire.id = "reception-client-form";
  formulaire.noValidate = true;
  formulaire.autocomplete = "off";
  const { ligne: erreur, signaler } = alerteErreur("reception-client-erreur");

  const lire = (): SaisieClient =>
    Object.fromEntries(Array.from(groupes, ([cle, { controle }]) => [cle, controle.value]));
  /** Shows the errors of these fields, and returns the faulty ones in order. */
  const montrerErreurs = (champs: Iterable<ChampClient>, erreurs: ErreursClient): Controle[] =>
    Array.from(champs).flatMap((cle) => {
      const groupe = groupes.get(cle);
      groupe?.signaler(erreurs[cle]);
      return groupe && erreurs[cle] ? [groupe.controle] : [];
    });

  const annuler = bouton("Annuler", "bouton secondaire", () => fermer());
  const enregistrer = el("button", "bouton", "Enregistrer le client");
  const chemin = parcours(
    formulaire,
    etapes.map(({ titre, legende = titre, champs }) => {
      const contenu = champs.map(({ cle, libelle, facultatif, ...nature }) => {
        const texte = facultatif ? libelle : `${libelle} *`;
        const groupe = groupeChamp(controleDe(nature), { id: `reception-client-${cle}`, libelle: texte });
        groupe.suivre(() => controlerClient(plan, lire())[cle]);
        groupes.set(cle, groupe);
        return groupe.groupe;
      });
      const dedans = contenu.length > 0 ? contenu : [zonePhotos];
      return { titre, contenu: [el("fieldset", null, el("legend", null, legende), ...dedans)] };
    }),
    {
      verifier: (rang) => {
        const { titre = "", champs = [] } = etapes[rang] ?? {};
        const fautifs = montrerErreurs(
          champs.map(({ cle }) => cle),
          controlerClient(plan, lire()),
        );
        signaler(fautifs.length > 0 ? `${titre} : ${aCorriger(fautifs.length)}` : null);
        fautifs[0]?.focus();
        return fautifs.length === 0;
      },
      surEtape: (rang) => {
        signaler(null);
        annuler.hidden = rang > 0;
        enregistrer.hidden = rang < etapes.length - 1;
      },
    },
  );
  chemin.precedent.before(annuler);
  chemin.suivant.after(enregistrer);
  chemin.precedent.parentElement?.before(
    erreur,
    el(
      "p",
      "aide-champ",
      "* Champs obligatoires. Fiche enregistrée en mémoire seulement (démonstration) ; rien n’est transmis.",
    ),
  );

  const enregistrerFiche = () => {
    const resultat = ajouterClient(plan, lire(), photos, acteur);
    const fautifs = montrerErreurs(groupes.keys(), (!resultat.ok && resultat.erreurs) || {});
    if (!resultat.ok) {
      if (fautifs[0]) chemin.aller(chemin.rangDe(fautifs[0]), fautifs[0]);
      return signaler(resultat.erreur ?? `Fiche incomplète : ${aCorriger(fautifs.length)}`);
    }
    const { client } = resultat;
    for (const { controle } of groupes.values()) retenirValeur(controle);
    fermer();
    apres(client);
    informer(
      "Client ajouté",
      `Fiche ${client.ref} enregistrée : ${nomComplet(client)}. Ajout local de démonstration : rien n’est transmis.`,
    );
  };
  formulaire.addEventListener("input", () => {
    if (!formulaire.querySelector('[aria-invalid="true"]')) effacerSurPlace(erreur);
  });
  formulaire.addEventListener("submit", (evenement) => {
    evenement.preventDefault();
    quandLues(enregistrerFiche);
  });
  fenetre("Ajouter un client", [formulaire], []);
  return formulaire;
}
