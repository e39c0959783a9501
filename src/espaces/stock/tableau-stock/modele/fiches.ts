import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { joindre, qte } from "../../../../commun/typographie.ts";
import type {
  ArticleStock,
  DemandeRavitaillement,
  DemandeStock,
  DonneesStock,
  EtapeDemande,
} from "../../demo-stock/publie.ts";
import { article, etat } from "./articles.ts";
import { demandee, reliquat, suivie } from "./demandes.ts";
import { ROLES_CREATION } from "./vocabulaire.ts";

export const auteur = ({ par, role }: DemandeRavitaillement): string => `${par} (${ROLES_CREATION[role]})`;

const etape = ({ date, heure, par, action, de, vers, quantite, motif }: EtapeDemande, unite: string) =>
  joindre(
    `${date} ${heure}`,
    action,
    quantite && qte(quantite, unite),
    de ? `« ${de} » → « ${vers} »` : `« ${vers} »`,
    motif && `motif : ${motif}`,
    par,
  );

function lignesSuivi(demande: DemandeRavitaillement, unite: string): LigneFiche[] {
  const { recu, service, date, heure, motif, historique } = demande;
  return [
    ["Quantité reçue", qte(recu, unite)],
    ["Reliquat à recevoir", qte(reliquat(demande), unite)],
    ["Demandée par", auteur(demande)],
    ["Service", service],
    ["Créée le", `${date} à ${heure}`],
    ...(motif ? [["Motif d’annulation", motif] satisfies LigneFiche] : []),
    ...historique.map((une, rang): LigneFiche => [`Historique ${rang + 1}`, etape(une, unite)]),
  ];
}

/** The lines that describe a request. Of its articles, they name only the first. */
export function lignesDemande(S: DonneesStock, demande: DemandeStock): LigneFiche[] {
  const { ref, type, origine, destination, heure, lignes } = demande;
  const [[refArticle] = [""]] = lignes;
  const { nom = refArticle, unite = "" } = article(S, refArticle) ?? {};
  return [
    ["Demande", ref],
    ["Type", type],
    ["Article", `${nom} (${refArticle})`],
    ["État", demande.etat],
    ["Quantité demandée", qte(demandee(demande), unite)],
    ...(suivie(demande)
      ? lignesSuivi(demande, unite)
      : ([
          ["Origine", `${origine} → ${destination}`],
          ["Heure", heure],
        ] satisfies LigneFiche[])),
  ];
}

/** All the details of an article, with the day's movements and the requests for it. */
export function ficheArticle(S: DonneesStock, un: ArticleStock): LigneFiche[] {
  const { ref, nom, emplacement, service, stock, seuil, unite } = un;
  const mouvements = S.mouvements
    .filter((mouvement) => mouvement.article === ref)
    .map(
      ({ heure, type, quantite, detail }): LigneFiche => [
        `Mouvement de ${heure}`,
        joindre(`${type} de ${qte(quantite, unite)}`, detail),
      ],
    );
  const demandes = S.transferts.flatMap((demande) =>
    demande.lignes
      .filter(([article]) => article === ref)
      .map(
        ([, quantite]): LigneFiche => [
          `${demande.type} ${demande.ref}`,
          joindre(
            qte(quantite, unite),
            `${demande.origine} → ${demande.destination}`,
            demande.etat.toLowerCase(),
          ),
        ],
      ),
  );
  return [
    ["Référence", ref],
    ["Article", nom],
    ["État", etat(un)],
    ["Emplacement", emplacement],
    ["Service", service],
    ["Stock", qte(stock, unite)],
    ["Seuil d’alerte", qte(seuil, unite)],
    ...(mouvements.length > 0
      ? mouvements
      : [["Mouvements du jour", "Aucun mouvement aujourd’hui"] satisfies LigneFiche]),
    ...demandes,
  ];
}
