import { dansEspace } from "./outils/espace.ts";

/** "Ma fidélité". */
dansEspace(() => window.QUORVEL_FIDELITE_CLIENT?.page());
