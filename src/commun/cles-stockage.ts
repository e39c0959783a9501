/** Where the phone keeps what several scripts read. */

/** The reservations that the follow-up has seen, by reference. */
export const CLE_SUIVI = "quorvel-client-suivi";
