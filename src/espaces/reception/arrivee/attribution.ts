import { dateJour } from "../../../commun/dates.ts";
import { bouton, el } from "../../../commun/elements.ts";
import type { LigneFiche } from "../../../commun/espaces/catalogue.ts";
import { autorise } from "../../../commun/espaces/controle.ts";
import { cases } from "../../../commun/espaces/elements.ts";
import { chambreReservee } from "../../../commun/espaces/reservations.ts";
import { alerteErreur, focaliser, groupeChamp } from "../../../commun/formulaires/champ.ts";
import { compteLie, joindre, pluriel } from "../../../commun/typographie.ts";
import { roleActeur } from "../../../systeme/demo/cadre/acces.ts";
import { executer } from "../../../systeme/demo/cadre/executer.ts";
import { redessiner } from "../../../systeme/demo/cadre/redessiner.ts";
import { aLaFermeture, corpsDialogue, noteDialogue } from "../../../systeme/demo/fenetres/dialogue.ts";
import type { Chambre, Reservation } from "../demo-reception/publie.ts";
import { modeleReception } from "../modele.ts";

/** "Chambre 111", or "" while the guest has no room. */
export function chambreDe(reservation: Reservation): string {
  const chambre = chambreReservee(modeleReception().plan, reservation);
  return chambre ? `Chambre ${chambre}` : "";
}

function attribuee({ client, arrivee, nuits, attribution }: Reservation, chambre: Chambre): Node[] {
  const { numero, type, etage } = chambre;
  const lignes: LigneFiche[] = [
    ["Chambre", joindre(numero, type, `étage ${etage}`)],
    ["Client", client],
    ["Séjour", `${compteLie(nuits, "nuit")} · départ ${dateJour(arrivee + nuits).toLowerCase()}`],
    ["Attribuée par", attribution ? `${attribution.par} le ${attribution.date} à ${attribution.heure}` : ""],
  ];
  const titre = el("h3", null, "Chambre attribuée");
  titre.tabIndex = -1;
  const suite =
    arrivee <= 0
      ? "La chambre est désormais « occupée » sur le plan des chambres."
      : `Chambre réservée à ce client pour son arrivée (${dateJour(arrivee).toLowerCase()}) : elle n’est plus proposée pour une autre réservation.`;
  return [
    titre,
    cases(lignes),
    noteDialogue(`${suite} Démonstration : modification locale, rien n’est transmis.`),
  ];
}

/** List of the free rooms of the type booked, with the button that gives the chosen one. */
function choix(section: HTMLElement, { ref, type }: Reservation, quandAttribuee?: () => void): Node[] {
  const { plan, regles } = modeleReception();
  const libres = regles.chambresDisponibles(plan, type);
  const nombre = libres.length;
  if (nombre === 0) {
    const texte = `Aucune chambre ${type} libre et prête pour le moment : attribution à faire plus tard.`;
    return corpsDialogue(texte);
  }
  const liste = el(
    "select",
    null,
    new Option(`Choisir (${nombre} ${pluriel(nombre, "libre")})`, ""),
    ...libres.map(({ numero }) => new Option(`Chambre ${numero} · Disponible`, numero)),
  );
  const { groupe } = groupeChamp(liste, { id: "rc-attribution-chambre", libelle: "Chambre" });
  const { ligne, signaler } = alerteErreur("rc-attribution-erreur", liste);
  const attribuer = () => {
    if (!liste.value) {
      signaler("Choisissez une chambre.");
      return focaliser(liste);
    }
    const resultat = regles.attribuerChambre(plan, ref, liste.value, roleActeur());
    if (!resultat.ok) return signaler(resultat.erreur);
    section.replaceChildren(...attribuee(resultat.reservation, resultat.chambre));
    quandAttribuee?.();
    // The button that had the focus is gone: give the focus to the title.
    section.querySelector("h3")?.focus();
    aLaFermeture(redessiner);
  };
  return [
    ...corpsDialogue(
      `${compteLie(nombre, "chambre")} ${type} libre(s) et prête(s). Choisissez la chambre du client.`,
    ),
    // The list and its button stay at the bottom together: on a small phone, the button alone would cover the list.
    el(
      "div",
      "dialogue-suite",
      groupe,
      ligne,
      bouton("Attribuer la chambre", "bouton", () => executer("Chambre non attribuée", attribuer)),
    ),
  ];
}

/** Section of a window where a confirmed booking is given its room. */
export function zoneAttributionR(reservation: Reservation, quandAttribuee?: () => void): HTMLElement {
  const section = el("section", "rc-attribution dialogue-section");
  const permis = autorise(roleActeur(), "reservation.attribuer-chambre");
  const raison =
    modeleReception().regles.raisonSansAttribution(reservation) ??
    (permis ? null : "Attribution réservée au réceptionniste et au gérant.");
  section.append(
    el("h3", null, "Attribuer une chambre"),
    ...(raison ? corpsDialogue(raison) : choix(section, reservation, quandAttribuee)),
  );
  return section;
}
