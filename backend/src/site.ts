import { Hono } from 'hono';
import { html } from 'hono/html';

import { page } from './page';

/** Pages to which the app leads on the web site of Velmora. That site is no part of this server. */
const PAGES = {
  '/quem-faz': 'Quem faz o Velmora',
  '/privacidade': 'Privacidade e LGPD',
  '/seguranca': 'Segurança',
};

/** Says who answers for an app that runs here, and leads to the terms that the app itself has. */
export function siteRoutes(): Hono {
  const app = new Hono();
  for (const [path, title] of Object.entries(PAGES)) app.get(path, (c) => c.html(standIn(title)));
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
