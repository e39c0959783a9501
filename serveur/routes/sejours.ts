import { accepter, privee, type Route, refuser } from "../http.ts";
import { reserver } from "../reservations.ts";

export const sejours: Route[] = [
  privee("GET", "clients/moi/reservations", () => accepter({ en_cours: [], passees: [] })),
  privee("POST", "clients/moi/reservations", ({ monde, compte, corps, maintenant }) => {
    const faite = reserver(monde, compte, corps, maintenant);
    if (typeof faite === "string") return refuser(422, faite);
    const { reference, qr, etablissement, type_chambre, arrivee, depart, nuits, personnes } = faite;
    return accepter({
      reference,
      qr,
      etablissement: { nom: etablissement.nom },
      type_chambre: { nom: type_chambre },
      arrivee,
      depart,
      nuits,
      personnes,
      tarif_nuit: faite.tarif_nuit,
      total: faite.total,
    });
  }),
  privee("GET", "clients/moi/codes", () => accepter({ codes: [] })),
];
