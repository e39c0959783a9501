/** Speech recognition, which many web views don't offer. */
interface Reconnaissance extends EventTarget {
  lang: string;
  interimResults: boolean;
  continuous: boolean;
  onstart: (() => void) | null;
  onresult: ((evenement: Event & { readonly results: SpeechRecognitionResultList }) => void) | null;
  onerror: ((evenement: Event & { readonly error: string }) => void) | null;
  onend: (() => void) | null;
  start(): void;
  stop(): void;
  abort(): void;
}

declare global {
  interface Window {
    SpeechRecognition?: new () => Reconnaissance;
    webkitSpeechRecognition?: new () => Reconnaissance;
  }
}

interface Dictee {
  /** A tap on the microphone: starts listening, or stops. */
  basculer(): void;
  /** Stops listening, and ignores what is still being recognised. */
  abandonner(): void;
}

/** Writes what the traveller says into `champ`. `aide`: the line that says what the dictation is doing. */
export function dictee(
  champ: HTMLTextAreaElement,
  micro: HTMLButtonElement,
  aide: HTMLElement,
  surTexte: () => void,
): Dictee {
  let courante: Reconnaissance | null = null;
  let effacement = 0;

  const dire = (phrase: string, duree?: number) => {
    clearTimeout(effacement);
    aide.textContent = phrase;
    aide.hidden = false;
    if (duree) effacer(duree);
  };
  const effacer = (delai: number) => {
    clearTimeout(effacement);
    effacement = window.setTimeout(() => {
      aide.hidden = true;
    }, delai);
  };
  const finir = () => {
    courante = null;
    micro.classList.remove("ecoute");
    effacer(1500);
  };
  const abandonner = () => {
    const abandonnee = courante;
    if (!abandonnee) return;
    finir();
    abandonnee.abort();
  };

  const ecouter = (reconnaissance: Reconnaissance) => {
    const ecrit = champ.value.trimEnd();
    const base = ecrit && `${ecrit} `;
    reconnaissance.lang = "fr-FR";
    reconnaissance.interimResults = true;
    reconnaissance.continuous = false;
    // An abandoned recognition still sends its last events: ignore them.
    const siCourante = (suite: () => void) => {
      if (courante === reconnaissance) suite();
    };
    reconnaissance.onstart = () =>
      siCourante(() => {
        micro.classList.add("ecoute");
        dire("🎙️ Parlez… touchez 🎤 pour arrêter");
      });
    reconnaissance.onresult = ({ results }) =>
      siCourante(() => {
        const dit = Array.from(results, ([meilleure]) => meilleure?.transcript ?? "").join("");
        champ.value = (base + dit).slice(0, champ.maxLength);
        surTexte();
      });
    reconnaissance.onerror = ({ error }) =>
      siCourante(() =>
        dire(
          error === "not-allowed"
            ? "Micro refusé : autorisez le micro pour dicter."
            : `Dictée interrompue (${error}).`,
        ),
      );
    reconnaissance.onend = () =>
      siCourante(() => {
        finir();
        champ.focus();
      });
    courante = reconnaissance;
    reconnaissance.start();
  };

  return {
    abandonner,
    basculer() {
      const Reconnaissance = window.SpeechRecognition ?? window.webkitSpeechRecognition;
      if (!Reconnaissance) {
        dire(
          "La dictée n’est pas disponible dans ce navigateur. Astuce : utilisez le micro 🎤 du clavier de votre téléphone.",
          5000,
        );
        return;
      }
      if (courante) {
        courante.stop();
        return;
      }
      try {
        ecouter(new Reconnaissance());
      } catch {
        courante = null;
        dire("Dictée impossible pour le moment.");
      }
    },
  };
}
