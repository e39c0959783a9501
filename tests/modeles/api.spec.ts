import { expect, test } from "@playwright/test";

/** Runs the server calls without a page. `appels` lists the requests, which the test answers itself. */
async function transport() {
  const appels: { adresse: string; requete: RequestInit; repondre: (reponse: Response | Error) => void }[] =
    [];
  Object.assign(globalThis, {
    window: { QUORVEL_CLIENT_CONFIG: { api: "https://hotels.example/api/" } },
    fetch: (adresse: string, requete: RequestInit) =>
      new Promise<Response>((accepter, refuser) => {
        appels.push({
          adresse,
          requete,
          repondre: (reponse) => (reponse instanceof Error ? refuser(reponse) : accepter(reponse)),
        });
      }),
  });
  const { appeler, surEcriture } = await import("../../src/voyageur/client-app/api.ts");
  const { VIE } = await import("../../src/voyageur/client-app/vie/etat.ts");
  return { appeler, surEcriture, VIE, appels };
}

const json = (corps: unknown, status = 200) => new Response(JSON.stringify(corps), { status });
const attendre = (duree: number) => new Promise((fait) => setTimeout(fait, duree));

test("les appels en vol, les enveloppes et le rafraîchissement après une écriture", async () => {
  const { appeler, surEcriture, VIE, appels } = await transport();
  const ecritures: boolean[] = [];
  surEcriture((acceptee) => ecritures.push(acceptee));

  const un = appeler("GET", "clients/moi", null, { Authorization: "Bearer autre" });
  const deux = appeler("POST", "clients/moi/reservations", { nuits: 2, vue: "mer \ud83c" });
  expect(VIE.enVol).toBe(2);
  appels[0]?.repondre(json({ success: false, message: "Panne" }, 500));
  expect(await un).toMatchObject({ success: false, message: "Panne", http: 500 });
  await attendre(50);
  expect(VIE.enVol).toBe(1);
  appels[1]?.repondre(json({ success: true, data: {} }));
  expect((await deux).success).toBe(true);
  expect(VIE.enVol).toBe(1);
  await attendre(50);
  expect(VIE.enVol).toBe(0);
  expect(ecritures).toEqual([true]);
  expect(appels[0]?.requete.headers).toEqual({ Accept: "application/json", Authorization: "Bearer autre" });
  expect(appels[1]?.requete).toMatchObject({
    body: '{"nuits":2,"vue":"mer \ufffd"}',
    headers: { "Content-Type": "application/json" },
  });

  const illisible = { success: false, message: "Réponse illisible du serveur." };
  for (const [corps, http] of [
    ["<h1>502</h1>", 502],
    ["null", 200],
    ["[1]", 200],
  ] as const) {
    const appel = appeler("DELETE", "clients/moi/favoris/A");
    appels.at(-1)?.repondre(new Response(corps, { status: http }));
    expect(await appel).toMatchObject({ ...illisible, http });
  }
  const session = appeler("POST", "clients/sessions", {});
  appels.at(-1)?.repondre(json({ success: true }));
  await session;
  const perdu = appeler("PUT", "clients/moi/favoris/A");
  appels.at(-1)?.repondre(new TypeError("Réseau absent"));
  await expect(perdu).rejects.toThrow("Réseau absent");
  // The four failed writes add false. The sign-in adds nothing.
  expect(ecritures).toEqual([true, false, false, false, false]);
});

test("une lecture qu’une écriture a dépassée est refaite, deux photos se suivent", async () => {
  const { appeler, appels } = await transport();
  const debut = appels.length;
  const demandes = () =>
    appels
      .slice(debut)
      .map(({ adresse, requete }) => `${requete.method} ${adresse.split("clients/moi/")[1]}`);
  const lue = appeler("GET", "clients/moi/favoris");
  const ecrite = appeler("DELETE", "clients/moi/favoris/A");
  appels[debut + 1]?.repondre(json({ success: true, data: {} }));
  await ecrite;
  appels[debut]?.repondre(json({ success: true, data: { favoris: ["A"] } }));
  await expect.poll(demandes).toEqual(["GET favoris", "DELETE favoris/A", "GET favoris"]);
  appels[debut + 2]?.repondre(json({ success: true, data: { favoris: [] } }));
  expect((await lue).data).toEqual({ favoris: [] });

  const photos = ["PUT", "DELETE", "GET"] as const;
  for (const methode of photos) void appeler(methode, "clients/moi/fichiers/photo");
  for (const [rang, methode] of photos.entries()) {
    await expect.poll(demandes).toHaveLength(4 + rang);
    expect(demandes().at(-1)).toBe(`${methode} fichiers/photo`);
    appels.at(-1)?.repondre(json({ success: true, data: {} }));
  }
});
