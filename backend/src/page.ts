/*
 * Builds a complete HTML document around a title and a piece of markup, with its styles inline, so
 * a page needs no stylesheet request. Hono's `html` escapes plain strings: a title `a < b` reaches
 * both the title element and the heading as `a &lt; b`. Content is already marked as escaped and
 * goes in unchanged, so callers must build it with `html` too. Colours are custom properties
 * redefined for the dark scheme; a rule with a fixed colour would look the same in both. The
 * classes `muted`, `card`, `code` and `main` are for the content to use.
 */
import { html } from 'hono/html';
import type { HtmlEscapedString } from 'hono/utils/html';

/**
 * Both forms are accepted because `html` gives a promise as soon as one value placed in it is a
 * promise. A page around pending content is therefore pending itself: its result has to be
 * awaited, or handed to something that awaits it, such as Hono's `c.html`. A plain string doesn't
 * fit this type, so the compiler stops unescaped text from being passed as content by mistake.
 */
type Html = HtmlEscapedString | Promise<HtmlEscapedString>;

/** The frame of the few pages that stand in, on this machine, for services of others. */
export const page = (title: string, content: Html) =>
  html`<!doctype html>
    <html lang="pt-BR">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <meta name="color-scheme" content="light dark" />
        <title>${title} · Velmora</title>
        <style>
          :root {
            --bg: #f6f8f5;
            --surface: #ffffff;
            --border: #c8d3cc;
            --text: #08130d;
            --muted: #3a4740;
            --accent: #00724a;
            --on-accent: #ffffff;
            --soft: rgba(0, 114, 74, 0.12);
          }
          @media (prefers-color-scheme: dark) {
            :root {
              --bg: #121212;
              --surface: #1e1e1e;
              --border: #404040;
              --text: #fafafa;
              --muted: #c2c2c2;
              --accent: #2ee59d;
              --on-accent: #00261a;
              --soft: rgba(46, 229, 157, 0.16);
            }
          }
          * {
            box-sizing: border-box;
          }
          body {
            margin: 0 auto;
            max-width: 560px;
            padding: 24px 16px 48px;
            background: var(--bg);
            color: var(--text);
            font:
              16px/1.5 system-ui,
              sans-serif;
            overflow-wrap: anywhere;
          }
          h1 {
            margin: 0 0 8px;
            font-size: 26px;
            line-height: 1.2;
          }
          h2 {
            margin: 0;
            font-size: 18px;
            line-height: 1.3;
          }
          p {
            margin: 0;
            white-space: pre-line;
          }
          .muted {
            color: var(--muted);
            font-size: 14px;
          }
          .card {
            display: grid;
            gap: 12px;
            margin-top: 16px;
            padding: 16px;
            background: var(--surface);
            border: 1px solid var(--border);
            border-radius: 16px;
          }
          .code {
            padding: 12px;
            border-radius: 12px;
            background: var(--soft);
            color: var(--accent);
            font:
              700 32px/1.2 ui-monospace,
              monospace;
            letter-spacing: 0.15em;
            text-align: center;
            user-select: all;
          }
          label {
            font-weight: 600;
          }
          input,
          button,
          .main {
            display: block;
            width: 100%;
            min-height: 48px;
            padding: 11px 16px;
            border: 1px solid var(--border);
            border-radius: 12px;
            background: var(--surface);
            color: var(--text);
            font: inherit;
            text-align: center;
          }
          input {
            text-align: left;
          }
          button {
            margin-top: 8px;
            cursor: pointer;
          }
          .main {
            margin: 0;
            border-color: var(--accent);
            background: var(--accent);
            color: var(--on-accent);
            font-weight: 600;
            text-decoration: none;
          }
          :focus-visible {
            outline: 3px solid var(--accent);
            outline-offset: 2px;
          }
        </style>
      </head>
      <body>
        <h1>${title}</h1>
        ${content}
      </body>
    </html>`;
