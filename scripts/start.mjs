import { buildWhenOutdated, install } from './prepare.mjs';

install();
if (!process.argv.includes('--dev')) buildWhenOutdated();

const { register } = await import('tsx/esm/api');
register();
await import('../server/main.ts');
