import { adresseCourante } from "../../commun/adresse.ts";
import { outilsPresents } from "../../commun/coque.ts";
import { objet, texte } from "../../commun/lecture.ts";
import type { GreffonPush } from "./greffon.ts";

const PERIODE = 2000;

/** A notification only leads to a plain address of this application. */
const ADRESSE = /^#\/[A-Za-z0-9/_-]+$/;

/** The last token that the server took, or that is on its way to it. */
let jetonEnvoye = "";
let ecouteurs = false;
/** Where a tapped notification leads, until a session is open. */
let ecranAOuvrir = "";
let inscrit = false;

async function envoyerJeton(jeton: string): Promise<void> {
  const application = outilsPresents();
  if (!application?.connecte() || !jeton || jeton === jetonEnvoye) return;
  jetonEnvoye = jeton;
  const cle = `push-${Date.now().toString(36)}${Math.random().toString(36).slice(2, 10)}`;
  const reponse = await application
    .appeler("PUT", "clients/moi/appareil/push", { jeton, fournisseur: "FCM" }, { "Idempotency-Key": cle })
    .catch(() => null);
  // The next registration event tries again.
  if (!reponse?.success && jetonEnvoye === jeton) jetonEnvoye = "";
}

function ouvrir(adresse: string): void {
  if (!ADRESSE.test(adresse)) return;
  const application = outilsPresents();
  if (!application?.connecte()) ecranAOuvrir = adresse;
  else if (adresse !== adresseCourante()) application.aller(adresse);
}

async function ecouter(greffon: GreffonPush): Promise<void> {
  if (ecouteurs) return;
  ecouteurs = true;
  await Promise.all([
    greffon.addListener("registration", (jeton) => void envoyerJeton(texte(objet(jeton).value))),
    greffon.addListener("pushNotificationActionPerformed", (appui) =>
      ouvrir(texte(objet(objet(objet(appui).notification).data).ecran)),
    ),
  ]);
}

/** Who has refused notifications is not asked again. */
async function inscrire(greffon: GreffonPush): Promise<void> {
  await ecouter(greffon);
  let { receive } = await greffon.checkPermissions();
  if (receive !== "granted" && receive !== "denied") ({ receive } = await greffon.requestPermissions());
  if (receive === "granted") await greffon.register();
}

/** Follows the session: nothing announces that one opens or ends. */
function suivre(greffon: GreffonPush): void {
  const application = outilsPresents();
  if (!application) return;
  if (!application.connecte()) {
    inscrit = false;
    jetonEnvoye = "";
    return;
  }
  if (!inscrit) {
    inscrit = true;
    inscrire(greffon).catch(() => {});
  }
  const adresse = ecranAOuvrir;
  ecranAOuvrir = "";
  ouvrir(adresse);
}

const greffon = window.Capacitor?.Plugins?.PushNotifications;
if (greffon) {
  ecouter(greffon).catch(() => {});
  setInterval(() => suivre(greffon), PERIODE);
}
