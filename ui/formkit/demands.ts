/** A condition for submitting a form, and the message shown while it isn't met. */
export type Demand = readonly [holds: boolean, message: string];

/** The message of the first demand that isn't met. */
export const unmetDemand = (demands: readonly Demand[]) => demands.find(([holds]) => !holds)?.[1];
