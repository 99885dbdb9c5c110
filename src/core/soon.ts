/** After this (ms) the customer would notice that they wait. */
const PATIENCE = 1000;

/** The answer to a question that only improves what comes next: nothing where it takes longer than anybody should wait. */
export const soon = <Value>(answer: Promise<Value>, patience = PATIENCE): Promise<Value | undefined> =>
  Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, patience))]);
