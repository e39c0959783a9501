import { bouton, el } from "../../../commun/elements.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { ligneVide, remplir } from "../../../commun/remplir.ts";
import { insister } from "../../../commun/reprise.ts";
import type { Selon } from "../../../commun/selon.ts";
import {
  type InfosPersonnelles,
  lireInfos,
  manquantes,
  naissance,
  nomAvecCivilite,
} from "../../../commun/serveur/profil.ts";
import { INJOIGNABLE, NON_DISPONIBLE } from "../../../commun/textes.ts";
import { compte } from "../../../commun/typographie.ts";
import { visiteDe } from "../../../commun/vivant.ts";
import { icone, type NomIcone } from "../icones.ts";
import type { SyntheseProfil } from "../publie.ts";
import type { Avis } from "./avis.ts";
import type { Saisies } from "./commence.ts";
import { formInfos, MANQUE } from "./formulaire-infos.ts";

const ROUTE = "clients/moi/infos";

function lignes(infos: InfosPersonnelles, synthese: SyntheseProfil): [NomIcone, string, string][] {
  const { adresse, ville, pays } = infos;
  return [
    ["id", "Nom et prénoms", nomAvecCivilite(infos) || synthese.nom],
    ["cal", "Date de naissance", infos.date_naissance && naissance(infos.date_naissance)],
    ["horloge", "Lieu de naissance", infos.lieu_naissance],
    ["bouclier", "Nationalité", infos.nationalite],
    ["lit", "Profession", infos.profession],
    ["mail", "Adresse", [adresse, ville, pays].filter(Boolean).join(", ")],
    ["tel", "Téléphone", infos.telephone],
    ["mail", "E-mail", infos.email],
    ["id", "Identifiant client", synthese.identifiant],
    ["cal", "Inscription", synthese.inscription],
  ];
}

const ligne = (dessin: NomIcone, libelle: string, valeur: string, absente = "Non renseigné"): HTMLElement =>
  el(
    "div",
    null,
    icone(dessin, 20),
    el("dt", null, libelle),
    valeur ? el("dd", null, valeur) : el("dd", "vide", absente),
  );

function vue(
  infos: InfosPersonnelles,
  synthese: SyntheseProfil,
  selon: Selon<SyntheseProfil>,
): HTMLElement[] {
  const detail = el(
    "dl",
    "pc-infos",
    ...lignes(infos, synthese).map((une) => ligne(...une)),
    selon((lus) => ligne("horloge", "Dernière visite", lus?.derniereVisite ?? "", NON_DISPONIBLE)),
  );
  const nombre = manquantes(infos);
  if (nombre === 0) return [detail];
  const note = `${compte(nombre, "information")} à compléter : elles facilitent votre enregistrement à l’arrivée à l’hôtel.`;
  return [detail, el("p", "qc-vide", note)];
}

/** Section "Mes informations personnelles", edited in place. `renommer` changes the name in the page's header. */
export function sectionInfos(
  saisies: Saisies,
  synthese: SyntheseProfil,
  selon: Selon<SyntheseProfil>,
  avis: Avis,
  renommer: (nom: string) => void,
): HTMLElement {
  const zone = el("div");
  const modifier = bouton("Modifier", "lien-action");
  modifier.id = "pc-infos-modifier";
  modifier.hidden = true;

  const vueInfos = (infos: InfosPersonnelles) => {
    saisies.clear();
    zone.replaceChildren(...vue(infos, synthese, selon));
    modifier.hidden = false;
    modifier.onclick = () => editer(infos);
  };
  /** Shows information that the server may have just saved, and its name in the page's header. */
  const recevoir = (data: unknown) => {
    const infos = lireInfos(data);
    // Only the answer to a save holds the full name.
    renommer(texte(objet(data).nom_complet) || `${infos.prenoms} ${infos.nom}`.trim());
    vueInfos(infos);
  };
  const enregistrees = (data: unknown) => {
    recevoir(data);
    avis.avertir("Informations personnelles enregistrées.");
  };
  const editer = (infos: InfosPersonnelles) => {
    modifier.hidden = true;
    formInfos(
      zone,
      infos,
      saisies,
      avis,
      (incertain) => {
        vueInfos(infos);
        if (incertain) void relire(zone.firstChild);
      },
      enregistrees,
    );
  };

  /**
   * Reads the information again: the form may have been saved though its answer was lost. Shows it unless `montre` is
   * gone: the traveller has then opened the form again, or left.
   */
  const relire = async (montre: ChildNode | null) => {
    const reponse = await insister(ROUTE, () => montre?.isConnected === true);
    if (reponse?.success) recevoir(reponse.data);
  };

  remplir(zone, {
    route: ROUTE,
    lire: lireInfos,
    dessiner: (_, infos) => {
      if (saisies.size === 0) return vueInfos(infos);
      // Counts what was typed before as begun here: a new name, below, would otherwise draw the page again without it.
      visiteDe(zone).entamee = true;
      editer(infos);
      // The form forgets the texts that the server already has: it may have saved them all, though its answer was lost.
      if (saisies.size === 0) return enregistrees(infos);
      avis.rappeler(MANQUE);
    },
    indisponible: "Informations indisponibles.",
    injoignable: INJOIGNABLE,
    echec: ligneVide,
  });

  const tete = el("div", "pc-titre", el("h3", null, "Mes informations personnelles"), modifier);
  const section = el("section", "panneau");
  section.id = "client-profil-donnees";
  section.append(tete, zone);
  return section;
}
