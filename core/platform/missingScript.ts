/** An installed app brought all of its scripts along. */
export const startsAnewWithout = async (_failure: unknown): Promise<boolean> => false;
