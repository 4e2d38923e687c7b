/*
 * Draws a one-page poster with the business's name, a QR code and the same link in letters, for
 * those who cannot scan it. It goes straight to `sheet` and so has no letterhead or small print.
 */
import { qrSvgString } from '@/lib/cobrancas/qr';

import { markup, Markup } from './markup';
import { A4, sheet } from './sheet';

/** Hangs at the entrance: whoever comes without an appointment takes their number with the phone. */
export const queuePoster = (business: string, link: string, brand?: string | null): string =>
  sheet({
    title: 'Fila de espera',
    page: A4,
    brand,
    style: STYLE,
    body: markup`<main>
<h1>${business}</h1>
<h2>Entre na fila pelo celular</h2>
${new Markup(qrSvgString(link, 360))}
<p>Aponte a câmera para o código e acompanhe a sua vez.</p>
<p class="link">${link}</p>
</main>`,
  });

/**
 * The full height is what lets `justify-content` centre the content on the page from top to
 * bottom.
 */
const STYLE = `
main{display:flex;flex-direction:column;align-items:center;justify-content:center;height:100%;text-align:center}
h1{font-size:20pt;color:var(--soft)}
h2{margin:8pt 0 20pt;font-size:34pt;line-height:1.15;font-weight:800;color:var(--accent);text-wrap:balance}
p{margin-top:20pt;font-size:16pt}
.link{margin-top:8pt;font-size:10pt;color:var(--soft)}`;
