/**
 * Browser features that Chromium 92 lacks, and that some phones never get. They are optional here, so the compiler
 * makes you check that they exist. It rejects any other newer feature.
 */

interface FocusOptions {
  focusVisible?: boolean;
}

interface HTMLInputElement {
  showPicker?(): void;
}

interface Window {
  readonly navigation?: {
    readonly currentEntry: { readonly index: number } | null;
    entries(): readonly { readonly url: string | null }[];
  };
}
