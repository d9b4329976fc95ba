/** An installed app contains all of its scripts. */
export const reloadForMissingScript = async (_failure: unknown): Promise<boolean> => false;
