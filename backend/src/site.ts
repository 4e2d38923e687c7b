import { readFile } from 'node:fs/promises';
import path from 'node:path';

import { Hono } from 'hono';
import { html } from 'hono/html';

import { page } from './page';

/** Pages to which the app leads. Whoever runs the server may write them: `public/privacidade.html` is built into `dist`. */
const PAGES = {
  '/quem-faz': 'Quem faz o Velmora',
  '/privacidade': 'Privacidade e LGPD',
  '/seguranca': 'Segurança',
};

/** A page that nobody wrote says who answers for an app that runs here, and leads to the terms that the app itself has. */
export function siteRoutes(dist = ''): Hono {
  const app = new Hono();
  for (const [address, title] of Object.entries(PAGES))
    app.get(address, async (c) => {
      const own = await readFile(path.join(dist, `${address}.html`), 'utf8').catch(() => null);
      return c.html(own ?? standIn(title));
    });
  return app;
}

const standIn = (title: string) =>
  page(
    title,
    html`<p>${ABSENT}</p>
      <div class="card">
        <p>${SUMMARY}</p>
        <a class="main" href="/termos">Ler termos e privacidade</a>
      </div>`,
  );

const ABSENT =
  'Esta página fica no site do Velmora, que não faz parte deste servidor. Aqui, quem cuida do servidor responde pelo ' +
  'app e pelos dados guardados nele.';
const SUMMARY = 'O app traz um resumo: quais dados ele guarda, quem os vê e os seus direitos.';
