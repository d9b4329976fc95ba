/** An installed app contains all of its scripts. */
export const startsAnewWithout = async (_failure: unknown): Promise<boolean> => false;
