import { adresseChat } from "../../commun/adresse.ts";
import { outils } from "../../commun/coque.ts";
import { el } from "../../commun/elements.ts";
import { propre } from "../../commun/noms.ts";
import type { FicheEtablissement } from "../../commun/serveur/fiche.ts";
import { type Question, reponseIa } from "./assistant.ts";
import { bandeau, ecran } from "./cadre.ts";
import type { MessageEchange } from "./echange.ts";
import {
  ajouterMessage,
  marquer,
  marquerEnvoye,
  marquerLu,
  questionsRestees,
  trouverEchange,
} from "./echanges.ts";
import { creerFil } from "./fil.ts";
import { avatarIa, iaActive, nomIa } from "./identite.ts";
import { lectureAuto } from "./lecture-auto.ts";
import { saisie } from "./saisie.ts";
import { typeEchange } from "./sujets.ts";
import { lire } from "./voix.ts";

const MEMOIRE_PLEINE =
  "Mémoire de l’application pleine : supprimez d’anciens échanges ou envoyez une image plus petite.";
const NON_TRANSMIS = "Message non transmis : l’assistant IA de cet établissement n’est pas encore activé.";

const instant = () => new Date().toISOString();

function situer(fiche: FicheEtablissement): string {
  const nom = propre(fiche.nom);
  if (!iaActive(fiche)) return nom;
  return `${nom} · ${fiche.carte_visite.ia.ouvert ? `${nomIa(fiche)} en ligne` : "hors horaires"}`;
}

/** Screen of one exchange with an establishment's assistant. */
export function conversation(code: string, id: string): void {
  const echange = trouverEchange(code, id);
  if (!echange) return outils().aller(adresseChat(code));
  const type = typeEchange(echange.type);
  const titre = echange.titre || type.libelle;
  const sujet = `${type.emoji} ${type.libelle}`;
  const cadre = ecran(code, titre, sujet, adresseChat(code), true);
  if (!cadre) return;
  if (echange.nonLus > 0) marquerLu(code, id);

  let fiche: FicheEtablissement | null = null;
  /** Questions that wait for `fiche`, which says whether the assistant can answer. */
  const enSuspens: Question[] = questionsRestees(echange);
  const reprendre = async () => {
    for (const question of enSuspens.splice(0)) {
      // If the traveller left and came back, two screens hold this question: `marquerEnvoye` lets only one send it.
      if (!iaActive(fiche) || marquerEnvoye(code, id, question.le)) await repondre(question);
    }
  };
  const information = el("div", "qk-information");
  information.hidden = true;
  const fil = creerFil((texte) => lire(texte, code));
  const auto = lectureAuto(code);

  const ajouter = (message: MessageEchange): boolean => {
    const ajoute = ajouterMessage(code, id, message);
    if (!ajoute) alert(MEMOIRE_PLEINE);
    return ajoute;
  };

  const repondre = async (question: Question) => {
    if (!iaActive(fiche)) {
      const { le } = question;
      if (marquer(code, id, "avertiNonTransmis")) ajouter({ de: "systeme", texte: NON_TRANSMIS, le });
      return;
    }
    fil.attendre(true);
    const reponse = await reponseIa(question, fiche, code, id);
    fil.attendre(false);
    ajouter({ de: "ia", texte: reponse, le: instant() });
    auto.lire(reponse);
  };

  const envoyer = (texte: string, image: string | null): boolean => {
    const le = instant();
    if (!ajouter({ de: "moi", texte, image, le, etat: iaActive(fiche) ? "envoye" : "local" })) return false;
    if (fiche) void repondre({ texte, le });
    else {
      enSuspens.push({ texte, le });
      cadre.redemanderFiche();
    }
    return true;
  };

  const presenter = () => {
    if (fiche) cadre.presenter(titre, `${sujet} · ${situer(fiche)}`, avatarIa(fiche));
  };

  cadre.tete.append(auto.interrupteur);
  cadre.section.append(information, fil.element);
  saisie(cadre.section, envoyer);
  fil.montrer(echange.messages);
  cadre.suivre((liste) => {
    // Update the title too: the last answer may have said that the assistant is now closed.
    presenter();
    fil.montrer(liste.find((autre) => autre.id === id)?.messages ?? []);
  });

  cadre.avecFiche(
    (recue) => {
      fiche = recue;
      presenter();
      const ia = recue.carte_visite?.ia;
      if (ia?.vocal) auto.proposer();
      if (!iaActive(recue)) {
        information.append(bandeau(recue));
        information.hidden = false;
      } else if (ia?.accueil && marquer(code, id, "accueilFait")) {
        ajouter({ de: "ia", texte: ia.accueil, le: instant() });
      }
      void reprendre();
    },
    ({ attendue }) => {
      // If the record may still come, keep the questions: the assistant may answer them.
      if (!attendue) void reprendre();
    },
  );
}
