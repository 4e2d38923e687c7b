// npm run types: the types of the app and of the backend's tables, and what is written out of them, also in a fresh clone.
import { install, runNode } from './setup.mjs';

install();
runNode(['node_modules/expo/bin/cli', 'customize', 'tsconfig.json'], { CI: '1' }); // writes the types of the routes
runNode(['node_modules/typescript/bin/tsc', '--noEmit']);
runNode(['--import', 'tsx', 'backend/src/schemaTypes.ts', '--check']);
runNode(['scripts/recordShapes.mjs', '--check']);
