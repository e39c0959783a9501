import type { Outils } from "../../commun/coque.ts";

declare global {
  interface Window {
    QUORVEL_APP_CLIENT?: { outils: Outils; deconnecter(): Promise<void> };
  }
}
