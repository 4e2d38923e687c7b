// npm start: the app, its public pages and its backend at one address.
import { checkDatabase, checkPlace } from './checks.mjs';
import { build, install, startNode } from './setup.mjs';

await checkPlace();
install();
await checkDatabase();
build();
startNode(['--import', 'tsx', 'backend/src/main.ts']).on('exit', (code) => process.exit(code ?? 0));
