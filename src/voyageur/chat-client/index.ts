import { adresseCourante } from "../../commun/adresse.ts";
import { lireAdresse } from "./adresses.ts";
import { pleinEcran } from "./cadre.ts";
import { conversation } from "./conversation.ts";
import { liste } from "./liste.ts";
import "./publie.ts";

window.QUORVEL_CHAT = {
  route(adresse) {
    const lue = lireAdresse(adresse);
    if (!lue) return false;
    if (lue.id === null) liste(lue.code);
    else conversation(lue.code, lue.id);
    return true;
  },
};

// Before the router hears of the change: no other screen is ever drawn under the conversation's mark.
addEventListener("hashchange", () => {
  if (!lireAdresse(adresseCourante())?.id) pleinEcran(false);
});
