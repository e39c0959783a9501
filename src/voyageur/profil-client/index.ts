import { appliquer, get, set, surveiller, synchroniser } from "./photo/service.ts";
import { source } from "./photo/source.ts";
import { construire } from "./profil/page.ts";
import "./publie.ts";

window.QUORVEL_PHOTO = { get, set, appliquer, synchroniser, source };
window.QUORVEL_PROFIL_CLIENT = { construire };

// Scripts are deferred: the document is complete when this one runs.
surveiller();
