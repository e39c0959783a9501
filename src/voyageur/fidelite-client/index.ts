import { encart } from "./encart.ts";
import { page } from "./page.ts";
import "./publie.ts";

window.QUORVEL_FIDELITE_CLIENT = { page, encart };
