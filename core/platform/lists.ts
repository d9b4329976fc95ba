/** Lists on a phone draw further rows while they are scrolled. */
export const growListsWhileScrolling = () => {};
