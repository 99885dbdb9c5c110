import { install, run } from './prepare.mjs';

install();
run('npm', 'run', 'check');
run('npx', 'vitest', 'run');
run('npm', 'run', 'build');
run('npx', 'playwright', 'test');
