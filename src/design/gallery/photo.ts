/** A landscape in colours of its own, so that samples need no network. */
export function photo(hue: number): string {
  const canvas = document.createElement('canvas');
  canvas.width = 400;
  canvas.height = 300;
  const brush = canvas.getContext('2d');
  if (!brush) return '';
  brush.fillStyle = `hsl(${hue} 70% 75%)`;
  brush.fillRect(0, 0, 400, 300);
  brush.fillStyle = `hsl(${hue + 40} 90% 90%)`;
  brush.arc(300, 80, 34, 0, 7);
  brush.fill();
  brush.fillStyle = `hsl(${hue} 45% 45%)`;
  brush.fill(new Path2D('M0 220 120 110l90 80 70-50 120 90v70H0z'));
  return canvas.toDataURL('image/jpeg');
}
