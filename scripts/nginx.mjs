// Runs a command with NGINX_PATH naming that web server, which is installed when it is missing.
import { existsSync } from 'node:fs';

import { installProgram, run } from './setup.mjs';

const NGINX_PATH = '/usr/sbin/nginx';
if (!existsSync(NGINX_PATH)) installProgram('nginx');
const [command, ...args] = process.argv.slice(2);
run(command, args, { NGINX_PATH });
