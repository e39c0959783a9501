import type { Page } from "@playwright/test";
import type { Serveur } from "../serveur/index.ts";
import type { Echange } from "../src/voyageur/chat-client/echange.ts";
import { expect, figerHeure, retenir, test } from "./outils/application.ts";
import { nouvelEchange } from "./outils/chat.ts";

const CHAT = "POST catalogue/etablissements/{code}/chat";
const VOIX = "POST catalogue/etablissements/{code}/voix";

/** Sets an establishment's assistant, and renames the establishment "HOTEL DE LA PAIX". */
function assister(serveur: Serveur, code: string, ia: object): void {
  const fiche = serveur.monde.etablissements.get(code);
  if (fiche) Object.assign(fiche, { nom: "HOTEL DE LA PAIX", carte_visite: { ...fiche.carte_visite, ia } });
}

const AWA = {
  disponible: true,
  mode: "IA",
  nom: "Awa",
  horaires: { debut: "08:00", fin: "20:00", h24: false },
};

const appels = ({ journal }: Serveur, fin: string) => journal.filter(({ route }) => route.endsWith(fin));

async function ecrire(page: Page, texte: string): Promise<void> {
  await page.getByLabel("Votre message").fill(texte);
  await page.keyboard.press("Enter");
}

const echanges = (page: Page, code: string): Promise<Echange[]> =>
  page.evaluate((cle) => JSON.parse(localStorage.getItem("quorvel-client-chats") ?? "{}")[cle], code);

test("un échange commence, et l’assistant ferme en cours de route", async ({
  page,
  serveur,
  application,
}) => {
  await figerHeure(page, "2025-12-05T10:00:00");
  serveur.regler(new Date(2025, 11, 5, 10));
  assister(serveur, "HTL-01", AWA);
  await application.ouvrir("#/chat/HTL-01");
  await nouvelEchange(page, "Restaurant");
  await expect(page.locator(".qk-tete b")).toHaveText("Restaurant · 05 déc.");
  await expect(page.locator(".qk-tete small")).toHaveText("🍽️ Restaurant · Hotel De La Paix · Awa en ligne");
  const recus = page.locator(".qk-bulle.ia:not(.qk-tape) p");
  await expect(recus).toHaveText([
    "Bonjour ! Je suis Awa de Hotel De La Paix. Je peux vous renseigner sur les chambres, les tarifs, les " +
      "horaires, l’adresse et les contacts.",
  ]);

  serveur.regler(new Date(2025, 11, 5, 21));
  await ecrire(page, "Quels sont vos prix ?");
  await expect(recus).toHaveCount(2);
  await expect(page.locator(".qk-tete small")).toContainText("hors horaires");
  for (const reponse of [3, 4]) {
    await ecrire(page, "Quels sont vos prix ?");
    await page.clock.runFor(690);
    await expect(page.locator(".qk-tape")).toBeVisible();
    await page.clock.runFor(20);
    await expect(recus).toHaveCount(reponse);
  }
  const [, seuls = "", avertis = "", encore = ""] = await recus.allTextContents();
  expect(seuls).toMatch(/^Voici nos tarifs :\n/);
  expect(avertis).toBe(
    "Awa est disponible de 08:00 à 20:00. En dehors de ces horaires, je vous donne les informations de base de " +
      `l’établissement.\n\n${seuls}`,
  );
  expect(encore).toBe(seuls);
  expect(appels(serveur, "/chat")).toHaveLength(1);
});

test("le téléphone prend la parole quand le serveur ne l’a pas", async ({ page, serveur, application }) => {
  await figerHeure(page);
  await application.ouvrir("#/chat/HTL-01");
  await nouvelEchange(page, "Informations");
  await expect(page.locator(".qk-tete small")).toContainText("en ligne");
  const recus = page.locator(".qk-bulle.ia:not(.qk-tape)");
  const demander = async (attente: number) => {
    const avant = await recus.count();
    await ecrire(page, "Merci");
    await page.clock.runFor(attente);
    await expect(recus).toHaveCount(avant + 1);
    return recus.last().locator("p").textContent();
  };
  const LOCALE = "Avec plaisir ! N’hésitez pas si vous avez une autre question.";
  serveur.perturber(CHAT, { reseau: "coupe" });
  expect(await demander(0)).toBe(LOCALE);
  serveur.perturber(CHAT, { reponse: { http: 503, success: false, message: "Maintenance" } });
  expect(await demander(0)).toBe(LOCALE);
  serveur.perturber(CHAT, { reseau: "muet", fois: 1 });
  expect(await demander(30_000)).toBe(LOCALE);
  serveur.monde.creditsIa.set("HTL-01", 1);
  expect(await demander(0)).toBe("Avec plaisir ! Je reste là si une autre question vous vient.");
  expect(await demander(700)).toBe(LOCALE);
  expect(appels(serveur, "/chat")).toHaveLength(4);
});

test("une réponse tardive rejoint son échange, et lui seul", async ({ page, serveur, application }) => {
  const repondre = retenir(page, serveur, CHAT);
  await application.ouvrir("#/chat/HTL-01");
  await nouvelEchange(page, "Séjour");
  await expect(page.locator(".qk-tete small")).toContainText("en ligne");
  await ecrire(page, "Bonjour");
  await expect(page.locator(".qk-tape")).toBeVisible();
  await page.getByRole("link", { name: "Retour" }).click();
  await nouvelEchange(page, "Autre");
  await repondre();
  await expect
    .poll(async () => (await echanges(page, "HTL-01")).map(({ messages }) => messages.length))
    .toEqual([3, 1]);
  await expect(page.locator(".qk-bulle")).toHaveCount(1);
  await expect(page.locator("html")).toHaveClass(/qk-plein/);
  for (const ailleurs of ["#/chat/%E0/c1", "#/catalogue"]) {
    await page.evaluate((adresse) => {
      location.hash = adresse;
    }, ailleurs);
    await expect(page.locator(".qc-nav")).toBeVisible();
    await page.goBack();
    await expect(page.locator(".qk-bulle")).toHaveCount(1);
  }
});

test("une question posée avant la fiche l’attend, puis a sa réponse", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/chat/HTL-01");
  await nouvelEchange(page, "Informations");
  const recus = page.locator(".qk-bulle.ia:not(.qk-tape)");
  const fiche = "GET catalogue/etablissements/{code}";
  const rouvrir = async (reseau?: "coupe") => {
    const repondre = retenir(page, serveur, fiche, reseau && { reseau });
    await page.reload();
    await page.evaluate(() => document.getElementById("demarrage")?.click());
    return repondre;
  };
  const venir = await rouvrir();
  await ecrire(page, "Vous avez le wifi ?");
  await ecrire(page, "Et une piscine ?");
  await expect(page.locator(".qk-bulle.moi", { hasText: "🕓" })).toHaveCount(2);
  await expect(page.locator(".qk-note")).toHaveCount(0);
  await venir();
  await expect(recus).toHaveCount(3);
  await expect(page.locator(".qk-bulle.moi", { hasText: "✓✓" })).toHaveCount(2);
  const posees = appels(serveur, "/chat").map(({ corps }) =>
    (corps as { messages: unknown[] }).messages.at(-1),
  );
  expect(posees).toEqual(
    ["Vous avez le wifi ?", "Et une piscine ?"].map((content) => ({ role: "user", content })),
  );

  // The establishment's record is lost: the question waits until the record comes, even after a reload.
  for (const [dejaRecus, revenir] of [
    [3, () => page.evaluate(() => dispatchEvent(new Event("online")))],
    [4, () => page.reload()],
  ] as const) {
    const perdre = await rouvrir("coupe");
    await ecrire(page, "Il y a quelqu’un ?");
    await perdre();
    await expect(recus).toHaveCount(dejaRecus);
    await revenir();
    await expect(recus).toHaveCount(dejaRecus + 1);
  }
  await expect(page.locator(".qk-note")).toHaveCount(0);
});

test("le clavier qui s’ouvre ne cache pas le dernier message", async ({ page, application }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await application.ouvrir("#/chat/HTL-01");
  await nouvelEchange(page, "Séjour");
  const recus = page.locator(".qk-bulle.ia:not(.qk-tape)");
  for (const nombre of [2, 3, 4]) {
    await ecrire(page, "Quels sont vos prix ?");
    await expect(recus).toHaveCount(nombre);
  }
  await page.setViewportSize({ width: 360, height: 420 });
  await expect(recus.last().locator(".qk-pied")).toBeInViewport({ ratio: 1 });
});

test("sans assistant, les messages restent sur le téléphone", async ({ page, serveur, application }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.addInitScript(() => localStorage.setItem("quorvel-client-chats", '{"HTL-01":null}'));
  assister(serveur, "HTL-01", { disponible: false });
  await application.ouvrir("#/chat/HTL-01");
  await expect(page.locator(".etat-ecran h2")).toHaveText("Aucun échange pour le moment");
  await expect(page.locator(".qk-contacts a")).toHaveCount(2);
  await nouvelEchange(page, "Réclamation");
  await ecrire(page, "Il manque une serviette");
  await ecrire(page, "Et un savon");
  await expect(page.locator(".qk-note")).toHaveCount(2);
  const bandeau = page.getByText("Assistant IA non activé");
  await expect(bandeau).toBeInViewport({ ratio: 1 });
  expect((await echanges(page, "HTL-01"))[0]?.messages.map(({ de }) => de)).toEqual([
    "systeme",
    "moi",
    "systeme",
    "moi",
  ]);
  expect(appels(serveur, "/chat")).toHaveLength(0);
  // The banner "Assistant IA non activé" leaves only when the keyboard opens.
  await page.setViewportSize({ width: 360, height: 420 });
  await expect(bandeau).toBeHidden();
  await page.setViewportSize({ width: 360, height: 740 });
  await expect(bandeau).toBeInViewport({ ratio: 1 });
});

test("sans réseau, la liste le dit, et se montre quand il revient", async ({
  page,
  serveur,
  application,
}) => {
  await application.connecter();
  serveur.perturber("GET catalogue/etablissements/{code}", { reseau: "coupe", fois: 1 });
  await application.ouvrir("#/chat/HTL-01");
  await expect(page.getByRole("alert")).toHaveText("Serveur injoignable.");
  await application.rafraichir();
  await expect(page.getByRole("button", { name: "Nouvel échange" })).toBeVisible();
});

test("un message n’entre que s’il laisse de la place au reste de l’application", async ({
  page,
  serveur,
  application,
}) => {
  await application.ouvrir("#/chat/HTL-01");
  await nouvelEchange(page, "Informations");
  await expect(page.locator(".qk-tete small")).toContainText("en ligne");
  const laisser = (place: number) =>
    page.evaluate((libre) => {
      localStorage.removeItem("plein");
      // Storage that Chromium gives a site, in characters, keys included.
      const place = 5 * 1024 * 1024 - "plein".length;
      const pris = Object.entries(localStorage).reduce((somme, paire) => somme + paire.join("").length, 0);
      localStorage.setItem("plein", "x".repeat(place - pris - libre));
    }, place);

  const alertes: string[] = [];
  page.on("dialog", (alerte) => {
    alertes.push(alerte.message());
    return alerte.accept();
  });
  await laisser(60_000);
  await ecrire(page, "Bonjour");
  await expect
    .poll(() => alertes)
    .toEqual([
      "Mémoire de l’application pleine : supprimez d’anciens échanges ou envoyez une image plus petite.",
    ]);
  await expect(page.locator(".qk-bulle")).toHaveCount(1);
  expect(appels(serveur, "/chat")).toHaveLength(0);
  await page.getByRole("link", { name: "Retour" }).click();
  await nouvelEchange(page, "Séjour");
  await expect.poll(() => alertes[1]).toMatch(/l’échange n’a pas pu commencer/);
  await laisser(80_000);
  await page.getByRole("button", { name: "Démarrer" }).click();
  await ecrire(page, "Bonjour");
  await expect(page.locator(".qk-bulle:not(.qk-tape)")).toHaveCount(3);
});

test("l’adresse d’un échange inconnu mène à la liste, et « Retour » à l’écran d’avant", async ({
  page,
  application,
}) => {
  await application.ouvrir("#/accueil");
  await page.evaluate(() => {
    location.hash = "#/chat/HTL-01/inconnu";
  });
  await expect(page.getByRole("button", { name: "Nouvel échange" })).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/#\/accueil$/);
});

test("une photo se range réduite, sur fond blanc", async ({ page, serveur, application }) => {
  await application.ouvrir("#/chat/HTL-01");
  await nouvelEchange(page, "Informations");
  await expect(page.locator(".qk-tete small")).toContainText("en ligne");
  const transparente = await page.evaluate(() => {
    const surface = document.createElement("canvas");
    Object.assign(surface, { width: 3000, height: 2000 });
    return surface.toDataURL().split(",")[1] ?? "";
  });
  await page.locator("input[type=file]").setInputFiles({
    name: "photo.png",
    mimeType: "image/png",
    buffer: Buffer.from(transparente, "base64"),
  });
  await expect(page.locator(".qk-bulle.ia").last()).toContainText("Merci pour l’image.");
  expect(appels(serveur, "/chat")).toHaveLength(0);
  await page.getByRole("button", { name: "Image envoyée" }).click();
  const seule = page.getByRole("dialog", { name: "Image envoyée" });
  const vue = await seule.locator("img").evaluate(async (image: HTMLImageElement) => {
    await image.decode();
    const surface = document.createElement("canvas");
    const dessin = surface.getContext("2d");
    dessin?.drawImage(image, 0, 0);
    const point = Array.from(dessin?.getImageData(5, 5, 1, 1).data ?? []);
    return [image.src.slice(0, 15), image.naturalWidth, image.naturalHeight, ...point];
  });
  expect(vue).toEqual(["data:image/jpeg", 1024, 683, 255, 255, 255, 255]);
  await seule.click();
  await expect(seule).toHaveCount(0);

  const alerte = page.waitForEvent("dialog");
  await page
    .locator("input[type=file]")
    .setInputFiles({ name: "faux.png", mimeType: "image/png", buffer: Buffer.from("non") });
  expect((await alerte).message()).toBe("Image illisible.");
  await (await alerte).accept();
});

/** Records what the phone's voice reads aloud and counts the sounds played. The function returned gives both. */
async function ecouter(page: Page): Promise<() => Promise<{ dits: string[]; joues: number }>> {
  await page.addInitScript(() => {
    const entendu = { dits: [] as string[], joues: 0 };
    Object.assign(window, { entendu });
    speechSynthesis.speak = ({ text }) => void entendu.dits.push(text);
    HTMLMediaElement.prototype.play = async () => void entendu.joues++;
  });
  return () =>
    page.evaluate(() => (window as unknown as { entendu: { dits: string[]; joues: number } }).entendu);
}

test("chaque lecture a la voix de son établissement, et la dernière demandée l’emporte", async ({
  page,
  serveur,
  application,
}) => {
  const entendu = await ecouter(page);
  assister(serveur, "HTL-01", {
    ...AWA,
    horaires: {},
    vocal: true,
    voix: { type: "PAYANTE", payante: true },
  });
  assister(serveur, "HTL-02", { ...AWA, horaires: {}, vocal: true, accueil: "Ici • HTL-02" });
  await application.ouvrir("#/chat/HTL-01");
  await nouvelEchange(page, "Informations");
  const ecoute = page.getByRole("button", { name: "Écouter" });

  const lirePremiere = retenir(page, serveur, VOIX);
  await ecoute.click();
  await expect.poll(() => appels(serveur, "/voix")).toHaveLength(1);
  await ecoute.click();
  await expect.poll(entendu).toEqual({ dits: [], joues: 1 });
  await lirePremiere();
  expect(await entendu()).toEqual({ dits: [], joues: 1 });

  // The answer comes while another establishment's exchange is shown. The server's voice fails: the phone's own voice
  // reads the answer.
  await page.getByRole("button", { name: "Lecture automatique des réponses" }).click();
  await expect.poll(entendu).toEqual({ dits: [], joues: 2 });
  const repondre = retenir(page, serveur, CHAT, {
    reponse: { http: 200, success: true, data: { texte: "a".repeat(2000) } },
  });
  serveur.perturber(VOIX, { reseau: "coupe" });
  await ecrire(page, "Bonjour");
  await page.evaluate(() => {
    location.hash = "#/chat/HTL-02";
  });
  await nouvelEchange(page, "Informations");
  await repondre();
  const longue = "a".repeat(2000);
  await expect.poll(entendu).toEqual({ dits: [longue], joues: 2 });
  await ecoute.click();
  await expect.poll(entendu).toEqual({ dits: [longue, "Ici   HTL-02"], joues: 2 });
  const demandes = appels(serveur, "/voix");
  expect(demandes.map(({ route }) => route)).toEqual(Array(4).fill("catalogue/etablissements/HTL-01/voix"));
  expect(demandes.at(-1)?.corps).toEqual({ texte: "a".repeat(1500) });
});

test("la dictée remplit le champ, et s’arrête quand le message part", async ({ page, application }) => {
  await page.addInitScript(() => {
    class Reconnaissance extends EventTarget {
      onstart = () => {};
      onend = () => {};
      onresult = (_: object) => {};
      onerror = (_: object) => {};
      start() {
        Object.assign(window, { reconnaissance: this });
        setTimeout(() => this.onstart());
      }
      stop() {
        this.onend();
      }
      abort() {
        this.onerror({ error: "aborted" });
        this.onend();
      }
    }
    Object.assign(window, { SpeechRecognition: Reconnaissance });
  });
  const entendre = (geste: "onresult" | "onerror" | "onend", evenement: object = {}) =>
    page.evaluate(
      ([nom, donnees]) => {
        const { reconnaissance } = window as unknown as {
          reconnaissance: Record<string, (e: object) => void>;
        };
        reconnaissance[nom]?.(donnees);
      },
      [geste, evenement] as const,
    );
  await application.entrer("#/chat/HTL-01");
  await nouvelEchange(page, "Informations");
  const champ = page.getByLabel("Votre message");
  const micro = page.getByRole("button", { name: "Dicter le message" });
  const aide = page.locator(".qk-aide");
  await champ.fill("Demain   ");
  await micro.click();
  await expect(aide).toHaveText("🎙️ Parlez… touchez 🎤 pour arrêter");
  await application.rafraichir();
  await expect(micro).toHaveClass("ecoute");
  await entendre("onresult", { results: [[{ transcript: "un " }], [{ transcript: "taxi" }]] });
  await expect(champ).toHaveValue("Demain un taxi");
  await page.getByRole("button", { name: "Envoyer" }).click();
  await entendre("onresult", { results: [[{ transcript: "un taxi" }]] });
  await expect(champ).toHaveValue("");
  await expect(micro).not.toHaveClass("ecoute");

  await micro.click();
  await expect(micro).toHaveClass("ecoute");
  await entendre("onerror", { error: "not-allowed" });
  await expect(aide).toHaveText("Micro refusé : autorisez le micro pour dicter.");

  // During a dictation, the message about another failure waits.
  await page.evaluate(() =>
    window.QUORVEL_APP_CLIENT?.outils.annoncerManque({
      titre: "Commande non envoyée",
      raison: "",
      adresse: "#/e/client/restaurant",
      retour: "Revenir",
    }),
  );
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await entendre("onend");
  await expect(page.getByRole("dialog", { name: "Commande non envoyée" })).toBeVisible();
});
