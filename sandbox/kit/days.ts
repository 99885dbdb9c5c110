/**
 * Gives moments counted from now in days of 24 hours.
 */
export const DAY = 86_400_000;

export const inDays = (days: number) => new Date(Date.now() + days * DAY);

export const daysAgo = (days: number) => inDays(-days);
