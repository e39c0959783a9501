import { adresseCourante } from "../../commun/adresse.ts";
import { outilsPresents } from "../../commun/coque.ts";
import { objet, texte } from "../../commun/lecture.ts";
import type { GreffonPush } from "./greffon.ts";

const PERIODE = 2000;

/** Addresses that a notification may open: only plain ones of this application. */
const ADRESSE = /^#\/[A-Za-z0-9/_-]+$/;

/** Last token sent to the server. Empty: none, or the server didn't accept it. */
let jetonEnvoye = "";
let ecouteurs = false;
/** Address of a tapped notification, kept until a session is open. */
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
  // Forget a token that the server didn't accept: the next "registration" event sends it again.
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

/** Registers the phone for notifications. Asks for the permission first, unless it is already granted or denied. */
async function inscrire(greffon: GreffonPush): Promise<void> {
  await ecouter(greffon);
  let { receive } = await greffon.checkPermissions();
  if (receive !== "granted" && receive !== "denied") ({ receive } = await greffon.requestPermissions());
  if (receive === "granted") await greffon.register();
}

/** Called every 2 seconds to see whether a session has begun or ended: no event says so. */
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
    // A phone without notifications can do all the rest: the traveller isn't told.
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
