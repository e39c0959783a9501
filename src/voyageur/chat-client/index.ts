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

// Shows the navigation again when a conversation is left. This listener runs before the router draws the next screen.
addEventListener("hashchange", () => {
  if (!lireAdresse(adresseCourante())?.id) pleinEcran(false);
});
