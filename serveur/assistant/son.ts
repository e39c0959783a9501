const CADENCE = 8000;
/** Two falling notes: frequency in hertz, length in seconds. */
const NOTES = [
  [660, 0.16],
  [495, 0.3],
] as const;

function echantillons(): number[] {
  return NOTES.flatMap(([frequence, duree]) =>
    Array.from({ length: CADENCE * duree }, (_, rang) => {
      const instant = rang / CADENCE;
      const volume = Math.min(1, instant * 60) * (1 - instant / duree) ** 2;
      return Math.round(128 + 70 * volume * Math.sin(2 * Math.PI * frequence * instant));
    }),
  );
}

/** A short sound in place of a voice, as a WAV file of 8 bits in one channel. */
export function son(): Buffer {
  const donnees = Buffer.from(echantillons());
  const entete = Buffer.alloc(44);
  entete.write("RIFF", 0);
  entete.writeUInt32LE(36 + donnees.length, 4);
  entete.write("WAVEfmt ", 8);
  entete.writeUInt32LE(16, 16);
  entete.writeUInt16LE(1, 20);
  entete.writeUInt16LE(1, 22);
  entete.writeUInt32LE(CADENCE, 24);
  entete.writeUInt32LE(CADENCE, 28);
  entete.writeUInt16LE(1, 32);
  entete.writeUInt16LE(8, 34);
  entete.write("data", 36);
  entete.writeUInt32LE(donnees.length, 40);
  return Buffer.concat([entete, donnees]);
}
