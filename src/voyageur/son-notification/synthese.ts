import { MOTIFS, type TypeSon } from "./motifs.ts";

const VOLUME = 0.9;
const SILENCE = 0.0001;
const ATTAQUE = 0.012;

/** Each note is a soft bell: a fundamental and two partials above it. */
const PARTIELS = [
  { rang: 1, onde: "triangle", niveau: 1 },
  { rang: 2, onde: "sine", niveau: 0.35 },
  { rang: 3, onde: "sine", niveau: 0.12 },
] as const;

let moteur: AudioContext | null = null;

/** Returns the phone's audio engine, or null if it has none. It is suspended until the page is touched. */
function prendreMoteur(): AudioContext | null {
  try {
    moteur ??= new AudioContext();
  } catch {
    return null;
  }
  if (moteur.state === "suspended") moteur.resume().catch(() => {});
  return moteur;
}

/** Plays a silent sample after a touch: the phone then allows later sounds without a touch. */
export function debloquer(): void {
  const audio = prendreMoteur();
  if (!audio) return;
  const source = audio.createBufferSource();
  source.buffer = audio.createBuffer(1, 1, 22_050);
  source.connect(audio.destination);
  source.start(0);
}

function programmer(
  audio: AudioContext,
  sortie: AudioNode,
  frequence: number,
  debut: number,
  duree: number,
): void {
  for (const { rang, onde, niveau } of PARTIELS) {
    const oscillateur = audio.createOscillator();
    const gain = audio.createGain();
    oscillateur.type = onde;
    oscillateur.frequency.value = frequence * rang;
    gain.gain.setValueAtTime(SILENCE, debut);
    gain.gain.exponentialRampToValueAtTime(VOLUME * niveau, debut + ATTAQUE);
    gain.gain.exponentialRampToValueAtTime(SILENCE, debut + duree);
    oscillateur.connect(gain).connect(sortie);
    oscillateur.start(debut);
    oscillateur.stop(debut + duree + 0.05);
  }
}

/** Plays the notes of a type. Returns false if the phone can't. */
export function sonner(type: TypeSon): boolean {
  const audio = prendreMoteur();
  if (!audio) return false;
  try {
    const compresseur = audio.createDynamicsCompressor();
    compresseur.threshold.value = -10;
    compresseur.knee.value = 6;
    compresseur.ratio.value = 4;
    compresseur.attack.value = 0.002;
    compresseur.release.value = 0.2;
    const general = audio.createGain();
    general.gain.value = 1;
    compresseur.connect(general).connect(audio.destination);
    const depart = audio.currentTime + 0.02;
    for (const [frequence, debut, duree] of MOTIFS[type]) {
      programmer(audio, compresseur, frequence, depart + debut, duree);
    }
    return true;
  } catch {
    return false;
  }
}
