import { pourVoyageur } from "../../../../commun/configuration.ts";
import { el, lien } from "../../../../commun/elements.ts";
import { badge } from "../../../../commun/espaces/elements.ts";
import { compte, joindre } from "../../../../commun/typographie.ts";
import type { Reclamation } from "../../demo-client/publie.ts";
import { recentes } from "../formats.ts";
import { PAR_SEJOUR } from "../reclamations/liste.ts";
import { servicesClient } from "../services.ts";
import type { VueAccueil } from "../vue.ts";

function carte({ ref, motif, statut, sejour, hotel, date, description }: Reclamation): HTMLElement {
  const element = el(
    "div",
    "tb-client-resto-commande",
    el("div", "tb-client-histo-l1", el("b", null, `${ref} · ${motif}`), badge(statut, "attente")),
    el("p", null, joindre(sejour, hotel, date)),
    el("p", "tb-client-rec-description", description),
  );
  element.dataset.ref = ref;
  return element;
}

export function reclamations({ ctx: { UI, D }, C }: VueAccueil): HTMLElement[] {
  const reclamer = lien("#/e/client/reclamation", "bouton secondaire", "Faire une réclamation");
  const panneau = { titre: "Mes réclamations", icone: "question" } as const;
  if (pourVoyageur()) return [UI.panneau(panneau, [UI.indisponible(PAR_SEJOUR), reclamer])];
  const { nouvelles, reclamations: recues } = servicesClient(C, D);
  const envoyees = recentes(recues);
  const liste = el("div", "tb-client-rec-mes", ...envoyees.map(carte));
  liste.id = "client-historique-reclamations";
  return [
    UI.panneau({ ...panneau, note: compte(envoyees.length, "réclamation") }, [
      UI.kpis([
        { libelle: "Réclamations", valeur: envoyees.length, icone: "question" },
        {
          libelle: "Nouvelles",
          valeur: nouvelles,
          icone: "alerte",
          ...(nouvelles > 0 && { etat: "avert" }),
        },
      ]),
      envoyees.length > 0 ? liste : UI.indisponible("Aucune réclamation envoyée."),
      UI.note(
        "Réclamations transmises au gérant depuis l’application ; le statut est celui donné par le gérant.",
      ),
      reclamer,
    ]),
  ];
}
