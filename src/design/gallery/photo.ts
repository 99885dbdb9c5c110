/** A landscape in colours of its own, so that samples need no network. */
export const photo = (hue: number) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300" preserveAspectRatio="xMidYMid slice">
<rect width="400" height="300" fill="hsl(${hue} 70% 75%)"/><circle cx="300" cy="80" r="34" fill="hsl(${hue + 40} 90% 90%)"/>
<path d="M0 220 120 110l90 80 70-50 120 90v70H0z" fill="hsl(${hue} 45% 45%)"/></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
};
