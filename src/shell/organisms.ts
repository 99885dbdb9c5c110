// What blocks register about themselves: their placeholders now, their views when a page first names them.
import.meta.glob('../organisms/*/*/register.ts', { eager: true });
