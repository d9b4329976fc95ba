/** A rule of a whole form: whether it holds, and what a person is told to do while it doesn't. */
export type Demand = readonly [holds: boolean, message: string];

/** Of the demands in their order, the first that isn't met yet. */
export const unmetDemand = (demands: readonly Demand[]) => demands.find(([holds]) => !holds)?.[1];
