/**
 * What the web views of phones never updated lack, and is used where there is: optional, so that each use looks first.
 * The compiler knows nothing else that came after them.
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
