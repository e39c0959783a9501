import { expect, test } from "@playwright/test";
import { jourIso } from "../../src/commun/dates.ts";
import { lireFiche } from "../../src/commun/serveur/fiche.ts";
import {
  datesProposees,
  demandeDe,
  fauteDe,
  typesReservables,
} from "../../src/voyageur/client-app/reserver/choix.ts";

const [suite, sansId] = typesReservables(
  lireFiche({
    types_chambre: [
      { id: "T0", nom: "Passage", tarifs: { passage: 8_000, nuit: 0 } },
      { id: "T1", nom: "Suite", capacite: 30, tarifs: { nuit: 35_000 } },
      { nom: "Studio", tarifs: { nuit: 20_000 } },
    ],
  }),
);
const choix = { type: suite, arrivee: "2026-12-10", depart: "2026-12-12", personnes: 20 };

test("un choix complet fait une demande", () => {
  expect(fauteDe(choix)).toBe("");
  expect(demandeDe("A", choix)).toEqual({
    etablissement: "A",
    type_chambre: "T1",
    arrivee: "2026-12-10",
    depart: "2026-12-12",
    personnes: 20,
  });
});

for (const [manque, message] of [
  [{ type: undefined }, /^Choisissez un type/],
  [{ depart: "" }, /^Choisissez un type/],
  [{ depart: "2026-12-10" }, /^Choisissez un type/],
  [{ type: sansId }, /^Les informations de l’établissement ont changé/],
  [{ personnes: 21 }, /entre 1 et 20\.$/],
  [{ personnes: 1.5 }, /entre 1 et 20\.$/],
] as const) {
  test(`refusé avant l’envoi : ${JSON.stringify({ ...manque })}`, () => {
    expect(fauteDe({ ...choix, ...manque })).toMatch(message);
  });
}

test("des dates passées ou absentes deviennent aujourd’hui et demain", () => {
  const demain = new Date();
  demain.setDate(demain.getDate() + 1);
  const proposees = { arrivee: jourIso(new Date()), depart: jourIso(demain) };
  expect(datesProposees({ arrivee: "2020-01-01", depart: "2020-01-05" })).toEqual(proposees);
  expect(datesProposees({ arrivee: "", depart: "" })).toEqual(proposees);
});
