/** "Ma fidélité", in the running application, until the personal space draws it. */
const zone = document.getElementById("app");
const fidelite = window.QUORVEL_FIDELITE_CLIENT;
if (zone && fidelite) zone.replaceChildren(fidelite.page());
