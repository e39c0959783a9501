import { outils } from "../../../commun/coque.ts";
import { bouton, el } from "../../../commun/elements.ts";
import { imageRecue } from "../../../commun/images.ts";
import { objet } from "../../../commun/lecture.ts";
import { initiales } from "../../../commun/noms.ts";
import type { Selon } from "../../../commun/selon.ts";
import { NON_DISPONIBLE } from "../../../commun/textes.ts";
import { joindre } from "../../../commun/typographie.ts";
import { icone } from "../icones.ts";
import { choisirFichier, enRoute, envoyer, suivre } from "../photo/envoi.ts";
import { get, nommer, peindre, set, surPhoto } from "../photo/service.ts";
import type { SyntheseProfil } from "../publie.ts";
import type { Avis } from "./avis.ts";

const COTE = 900;
const MANQUE = "Photo de profil non enregistrée";
const REFUSEE = "Photo non enregistrée.";

interface EnteteProfil {
  element: HTMLElement;
  /** Badge that says whether the identity document is complete. */
  puce: HTMLElement;
  renommer(nom: string): void;
}

function chiffres(synthese: SyntheseProfil | null): HTMLElement {
  const bloc = el("div", synthese ? "chiffres-3" : "chiffres-3 inconnus");
  for (const [nombre, libelle] of [
    [synthese?.reservations, "Réservations"],
    [synthese?.points, "Points"],
    [synthese?.hotels, "Hôtels"],
  ] as const) {
    const chiffre = el("span", null, el("b", null, nombre ?? NON_DISPONIBLE), libelle);
    bloc.append(chiffre);
  }
  return bloc;
}

export function entete(
  synthese: SyntheseProfil,
  selon: Selon<SyntheseProfil>,
  { avertir, manquer }: Avis,
): EnteteProfil {
  const avatar = el("div", "pc-avatar");
  const lettres = el("span", "pc-initiales", synthese.initiales);
  const camera = bouton("", "pc-camera");
  camera.setAttribute("aria-label", "Changer ma photo de profil");
  camera.append(icone("photo", 20));
  avatar.append(lettres, camera);
  const retirer = bouton("Retirer la photo", "lien-action");

  const accorder = () => {
    const photo = get();
    peindre(avatar, photo);
    retirer.hidden = !photo;
    // The photo hides the camera button, so the avatar itself becomes the button.
    avatar.tabIndex = photo ? 0 : -1;
    if (photo) {
      avatar.setAttribute("role", "button");
      avatar.setAttribute("aria-label", "Changer ma photo de profil");
    } else {
      avatar.removeAttribute("role");
      avatar.removeAttribute("aria-label");
    }
  };

  const montrerEnvoi = () => {
    retirer.disabled = true;
    void suivre("photo", avatar, ({ success, data, message }) => {
      retirer.disabled = false;
      if (!success) return manquer(MANQUE, message, REFUSEE);
      set(imageRecue(objet(data).image));
      avertir("Photo de profil enregistrée.");
    });
  };
  if (enRoute("photo")) montrerEnvoi();
  const changerPhoto = () => {
    // Wait for the photo that is being sent or removed.
    if (enRoute("photo") || retirer.disabled) return;
    choisirFichier((fichier) => {
      envoyer("photo", fichier, COTE);
      montrerEnvoi();
    }, "user");
  };

  avatar.addEventListener("click", changerPhoto);
  avatar.addEventListener("keydown", (evenement) => {
    if (evenement.target !== avatar || (evenement.key !== "Enter" && evenement.key !== " ")) return;
    evenement.preventDefault();
    changerPhoto();
  });
  retirer.addEventListener("click", async () => {
    outils().occuper(retirer, true);
    const reponse = await outils()
      .appeler("DELETE", "clients/moi/fichiers/photo")
      .catch(() => null);
    outils().occuper(retirer, false);
    if (!reponse?.success) return manquer("Photo de profil non retirée", "", "Photo non retirée.");
    set("");
    avertir("Photo retirée.");
  });
  accorder();
  surPhoto(accorder);

  const nom = el("h2", null, synthese.nom || "Mon profil");
  const puce = el("span", "badge");
  puce.hidden = true;
  const puces = el("div", "pc-puces", el("span", "badge ok", synthese.statut || "Compte actif"), puce);
  const element = el(
    "section",
    "pc-tete",
    avatar,
    nom,
    selon((lus) =>
      el("p", null, joindre("Client", lus && `Niveau ${lus.niveau}`, `inscrit le ${synthese.inscription}`)),
    ),
    puces,
    retirer,
    selon(chiffres),
  );
  return {
    element,
    puce,
    renommer: (nouveau) => {
      if (!nouveau) return;
      nom.textContent = nouveau;
      lettres.textContent = initiales(nouveau);
      nommer(nouveau);
      outils().renommer(nouveau);
    },
  };
}
