import { join } from "node:path";
import type { Page } from "@playwright/test";
import { build } from "esbuild";
import { RACINE } from "./construction/modules.ts";

/**
 * Calls, inside the browser's page, a function that a file of `outils/` exports: `dansPage(page, "a/b.ts", "f(1)")`.
 */
export async function dansPage<T>(page: Page, fichier: string, appel: string): Promise<T> {
  const { outputFiles } = await build({
    entryPoints: [join(RACINE, "outils", fichier)],
    bundle: true,
    format: "iife",
    globalName: "outil",
    write: false,
  });
  return page.evaluate<T>(`${outputFiles[0]?.text} outil.${appel}`);
}
