import { readFile } from 'node:fs/promises';

export type Configuration = Record<string, unknown> & { base_url?: string };

export async function readConfiguration(): Promise<Configuration> {
  const file = new URL('./cfg/ci_prod_env.json', import.meta.url);
  return JSON.parse(await readFile(file, 'utf8'));
}
