import { applyBrandToHtml } from '@/lib/theme/colors';

import { markup, Markup } from './markup';

/** Paper, in points of 1/72 inch, with its margin in millimetres. */
export interface Page {
  width: number;
  height: number;
  margin: number;
}

export const A4: Page = { width: 595, height: 842, margin: 16 };
export const A5: Page = { width: 420, height: 595, margin: 14 };

export interface Sheet {
  /** Names the file that a browser makes of it. */
  title: string;
  page: Page;
  /** The colour of the business, for all that `style` draws in `var(--accent)`. */
  brand?: string | null;
  /** Rules of style beside those that every document has. */
  style?: string;
  body: Markup;
}

/** A bare page: for labels, posters and the paper of a till. Letters, receipts and reports are a `letter`. */
export function sheet({ title, page, brand, style = '', body }: Sheet): string {
  const { width, height, margin } = page;
  // Only the style is coloured: a paint called "#0B7480" keeps its name.
  const rules = applyBrandToHtml(
    `@page{size:${width}pt ${height}pt;margin:${margin}mm}${BASE}${style}`,
    brand,
  );
  return markup`<!doctype html>
<html lang="pt-BR">
<head>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; img-src data:; style-src 'unsafe-inline'">
<title>${title}</title>
<style>${new Markup(rules)}</style>
</head>
<body>
${body}
</body>
</html>`.text;
}

const BASE = `
:root{--accent:#0B7480;--ink:#10191B;--soft:#5C686C;--line:#D9E0E1}
*{box-sizing:border-box}
html,body{height:100%}
body{margin:0;color:var(--ink);background:#fff;font:10pt/1.5 Roboto,"Helvetica Neue","Segoe UI",Arial,sans-serif;
font-variant-numeric:lining-nums tabular-nums;overflow-wrap:anywhere;-webkit-print-color-adjust:exact;print-color-adjust:exact}
h1,h2,p,dl,dd,table{margin:0;font:inherit}
b{font-weight:700}`;
