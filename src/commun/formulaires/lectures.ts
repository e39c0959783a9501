/** What a form waits for: files that the phone is still reading. */
export interface Lectures {
  /** Counts a reading as under way until it ends; it answers whether the file could be read. */
  suivre: (lecture: Promise<boolean>) => Promise<void>;
  /**
   * Runs the action once everything is read: at once when nothing is being read, only the last one asked, and unless the
   * form was left meanwhile. A file that can't be read drops it: that is to be seen first.
   */
  quandLues: (action: () => void) => void;
}

export function attendreLectures(zone: Element): Lectures {
  let enCours = 0;
  let apres: (() => void) | null = null;
  return {
    suivre: async (lecture) => {
      enCours++;
      if (!(await lecture)) apres = null;
      enCours--;
      if (enCours > 0) return;
      const action = apres;
      apres = null;
      if (zone.isConnected) action?.();
    },
    quandLues: (action) => {
      if (enCours > 0) apres = action;
      else action();
    },
  };
}
