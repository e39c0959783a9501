import { pourVoyageur } from "../../../../commun/configuration.ts";
import { heureMinutes, jourIso } from "../../../../commun/dates.ts";
import { bouton, el } from "../../../../commun/elements.ts";
import type { ContexteServicesClient } from "../../../../commun/espaces/contexte.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import { prochaineRef } from "../../../../commun/espaces/references.ts";
import { fiche } from "../../../../commun/fiche.ts";
import { groupeChamp, listeChoix } from "../../../../commun/formulaires/champ.ts";
import { parcours } from "../../../../commun/formulaires/parcours.ts";
import { champProfil } from "../champs.ts";
import { calculer } from "../figures.ts";
import { dateHeure } from "../formats.ts";
import { jeuClient } from "../jeu.ts";
import { MOTIFS_RECLAMATION } from "../vocabulaire.ts";
import { mesReclamations } from "./liste.ts";
import { champPhoto } from "./photo.ts";
import { versSejours } from "./sejours.ts";

const id = (partie: string) => `client-reclamation-${partie}`;

const REFUS = "Réclamation non enregistrée";

export function construireReclamation(ctx: ContexteServicesClient): HTMLElement {
  const C = jeuClient();
  const { D, UI } = ctx;
  const sejours = calculer(C, D, "tout").historique.filter(({ statut }) => statut !== "Annulée");

  const sejour = groupeChamp(
    listeChoix(
      "Choisissez le séjour concerné",
      sejours.map(({ ref, hotelNom, arriveeLe }) => [
        ref,
        `${ref} · ${hotelNom} · ${arriveeLe.slice(0, 10)}`,
      ]),
    ),
    {
      id: id("sejour"),
      libelle: "Séjour concerné (obligatoire)",
      aide: "Le séjour ou la réservation objet de la réclamation.",
    },
  );
  if (pourVoyageur() && sejours.length === 0) sejour.groupe.append(versSejours(C));
  const motif = groupeChamp(
    listeChoix(
      "Choisissez le motif",
      MOTIFS_RECLAMATION.map((un) => [un, un]),
    ),
    { id: id("motif"), libelle: "Motif (obligatoire)" },
  );
  const texte = el("textarea");
  texte.rows = 5;
  texte.maxLength = 1000;
  const description = groupeChamp(texte, {
    id: id("description"),
    libelle: "Description (obligatoire)",
    aide: "10 à 1000 caractères : ce qui s’est passé, quand, où.",
  });
  const photo = champPhoto();

  const champs = [
    { champ: sejour, erreur: "Choisissez le séjour concerné.", valide: () => sejour.controle.value !== "" },
    {
      champ: motif,
      erreur: "Choisissez le motif de la réclamation.",
      valide: () => motif.controle.value !== "",
    },
    {
      champ: description,
      erreur: "Décrivez la réclamation : 10 à 1000 caractères.",
      valide: () => texte.value.trim().length >= 10,
    },
  ];
  for (const { champ, erreur, valide } of champs) champ.suivre(() => (valide() ? null : erreur));
  const effacerErreurs = () => {
    for (const { champ } of champs) champ.signaler(null);
  };
  const verifier = (rang: number): boolean => {
    effacerErreurs();
    const demande = champs[rang];
    if (!demande || demande.valide()) return true;
    demande.champ.signaler(demande.erreur);
    demande.champ.controle.focus();
    return false;
  };

  const resume = el("div");
  const resumer = () => {
    const lignes = fiche([
      ["Séjour", sejour.controle.selectedOptions[0]?.text ?? ""],
      ["Motif", motif.controle.value],
      ["Description", texte.value.trim()],
      ["Photo", photo.photo()?.nom ?? "Aucune"],
    ]);
    lignes.id = id("resume");
    resume.replaceChildren(lignes);
  };
  const envoyer = bouton("Envoyer la réclamation", "bouton", () => enregistrer());
  envoyer.id = id("envoyer");

  const formulaire = el("form", "formulaire tb-client-rec-form");
  formulaire.id = id("form");
  formulaire.noValidate = true;
  formulaire.addEventListener("submit", (evenement) => evenement.preventDefault());
  const etapes = parcours(
    formulaire,
    [
      { titre: "Séjour concerné", contenu: [sejour.groupe] },
      { titre: "Motif", contenu: [motif.groupe] },
      {
        titre: "Description",
        contenu: [description.groupe, el("p", "etiquette", "Photo (facultative)"), ...photo.noeuds],
      },
      {
        titre: "Résumé",
        contenu: [
          el("p", "aide-champ", "Vérifiez votre réclamation avant de l’envoyer au gérant."),
          resume,
          envoyer,
        ],
      },
    ],
    {
      attendre: photo.quandLue,
      verifier,
      surEtape: (rang) => {
        effacerErreurs();
        if (rang === champs.length) resumer();
      },
    },
  );
  etapes.precedent.id = id("precedent");
  etapes.suivant.id = id("suivant");

  const succes = el("p", "ligne-succes tb-client-resto-succes");
  succes.id = id("succes");
  succes.setAttribute("role", "status");
  succes.tabIndex = -1;
  succes.hidden = true;
  const liste = el("div", "tb-client-rec-mes", ...mesReclamations(C.reclamations));
  liste.id = id("liste");

  const enregistrer = () => {
    // Ignores the second click of a double tap: the first one has sent the claim and emptied the form.
    if (etapes.courant() !== champs.length || !champs.every(({ valide }) => valide())) return;
    const concerne = sejours.find(({ ref }) => ref === sejour.controle.value);
    const choisi = MOTIFS_RECLAMATION.find((un) => un === motif.controle.value);
    if (!concerne || !choisi) return;
    const droit = controlerDroit(ctx.acteur, "client.reclamer");
    if (!droit.ok) return ctx.informer(REFUS, droit.erreur);
    const client = champProfil(D, C.profil.sourceNom);
    if (!client)
      return ctx.informer(REFUS, "Votre nom manque dans « Mon profil » : aucune réclamation enregistrée.");

    const maintenant = new Date();
    const ref = prochaineRef(C.reclamations, "REC-DEMO-");
    C.reclamations.push({
      ref,
      date: dateHeure(jourIso(maintenant), heureMinutes(maintenant)),
      client,
      sejour: concerne.ref,
      hotel: concerne.hotelNom,
      motif: choisi,
      description: texte.value.trim(),
      photo: photo.photo(),
      statut: "Nouvelle",
    });
    succes.textContent = `Réclamation ${ref} transmise au gérant (statut « Nouvelle »).`;
    succes.hidden = false;
    for (const { champ } of champs) champ.controle.value = "";
    photo.retirer();
    etapes.montrer(0);
    liste.replaceChildren(...mesReclamations(C.reclamations));
    succes.focus();
  };

  const racine = el(
    "div",
    "tb tb-client-rec",
    formulaire,
    succes,
    UI.panneau({ titre: "Mes réclamations", icone: "liste" }, [liste]),
    pourVoyageur()
      ? null
      : UI.note(
          "Démonstration locale : la réclamation est visible dans l’espace Gérant de cette démonstration ; rien n’est envoyé au serveur.",
        ),
  );
  racine.id = "client-reclamation";
  return racine;
}
