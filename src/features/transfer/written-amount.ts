/** An amount as the server writes it, "1 000" or "12,500.50", as a decimal text without grouping. */
export const ungrouped = (amount = ''): string =>
  amount.replace(/\s|,(?=\d{3}(?!\d))/g, '').replace(',', '.');
