// npm run build: the web app into dist/, for any server that answers unknown addresses with its index.html.
import { build, install } from './setup.mjs';

install();
build();
