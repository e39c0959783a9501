import { texte as lireTexte, objet } from "../../commun/lecture.ts";
import type { ReglagesIa } from "../../commun/serveur/carte-visite.ts";
import { solliciter } from "./appels.ts";
import { reglagesConnus } from "./fiches.ts";

type Voix = ReglagesIa["voix"];

/** Maximum number of characters that the server reads aloud. The phone's own voice reads the whole text. */
const LIMITE = 1500;
const PATIENCE = 10_000;

/** Recording from the server, while it plays. */
let AUDIO: HTMLAudioElement | null = null;

/**
 * Number of the current reading. It goes up at each new text, and when the voice is stopped: a late answer for an
 * earlier text is then ignored.
 */
let lecture = 0;

export const voixPresente = (): boolean => "speechSynthesis" in window;

function choisirVoix(preferee: string): SpeechSynthesisVoice | undefined {
  const voix = speechSynthesis.getVoices();
  return (
    (preferee && voix.find(({ name }) => name === preferee)) ||
    voix.find(({ lang }) => lang.toLowerCase().startsWith("fr"))
  );
}

/** Reads a text with the phone's own voice. Returns false if the phone can't. */
function lireAppareil(texte: string, voix?: Voix): boolean {
  if (!voixPresente()) return false;
  try {
    speechSynthesis.cancel();
    const parole = new SpeechSynthesisUtterance(texte.replace(/[•›]/g, " "));
    const choisie = choisirVoix(voix?.type === "GRATUITE" ? voix.nom : "");
    parole.lang = choisie?.lang ?? "fr-FR";
    if (choisie) parole.voice = choisie;
    speechSynthesis.speak(parole);
    return true;
  } catch {
    return false;
  }
}

/** Stops the phone's voice, and cancels a reading that hasn't begun. */
export function taireAppareil(): void {
  lecture++;
  if (voixPresente()) speechSynthesis.cancel();
}

async function jouer(adresse: string): Promise<boolean> {
  AUDIO = new Audio(adresse);
  try {
    await AUDIO.play();
    return true;
  } catch {
    return false;
  }
}

/** Reads a text aloud, with the voice chosen by the establishment for its assistant. */
export async function lire(texte: string, code: string): Promise<void> {
  AUDIO?.pause();
  AUDIO = null;
  taireAppareil();
  const numero = lecture;
  const voix = reglagesConnus(code)?.voix;
  if (voix?.payante) {
    const reponse = await solliciter(code, "voix", { texte: texte.slice(0, LIMITE) }, PATIENCE);
    if (numero !== lecture) return;
    const { audio, format } = objet(reponse?.success ? reponse.data : null);
    const son = lireTexte(audio);
    if (son && (await jouer(`data:${lireTexte(format) || "audio/mpeg"};base64,${son}`))) return;
    if (numero !== lecture) return;
  }
  lireAppareil(texte, voix);
}
