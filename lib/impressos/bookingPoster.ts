import { qrSvgString } from '@/lib/cobrancas/qr';
import { isHex } from '@/lib/theme/colors';
import { legible } from '@/lib/theme/light';

import { markup, Markup } from './markup';
import { A4, sheet } from './sheet';

interface Poster {
  name: string;
  /** Where clients book. */
  link: string;
  profession?: string | null;
  /** "#" and six hexadecimal digits. */
  color?: string | null;
  /** Names; the first six have room. */
  services?: string[];
}

/** For the counter, the mirror or the door: clients point their camera at it and book. */
export function posterHtml({ name, link, profession, color, services = [] }: Poster): string {
  const accent = isHex(color) ? color : '#0F766E';
  return sheet({
    title: `Cartaz — ${name}`,
    page: { ...A4, margin: 0 },
    style: styleIn(accent),
    body: markup`<main>
<h1${name.length > LONG && new Markup(' class="long"')}>${name}</h1>
<h2>${profession}</h2>
<p class="call">Agende pelo celular</p>
${new Markup(qrSvgString(link, 360))}
<p class="link">Aponte a câmera para o código ou acesse<br><b>${readable(link)}</b></p>
${services.length > 0 && markup`<p class="services">${services.slice(0, 6).join(' · ')}</p>`}
<footer>Horários livres na hora · confirmação pelo WhatsApp</footer>
</main>`,
  });
}

/** A name that would push the services off the page. */
const LONG = 40;

/** As people type it. */
const readable = (link: string): string => link.replace(/^https?:\/\//, '').replace(/\?.*/s, '');

const styleIn = (accent: string): string => `
@page{size:A4;margin:0}
body{font-family:Arial,Helvetica,sans-serif;color:#111}
main{display:flex;flex-direction:column;align-items:center;width:210mm;height:297mm;padding:22mm 18mm;
border-top:14mm solid ${accent};text-align:center;line-height:1.2;overflow:hidden}
main>*{max-width:100%}
h1{margin:8mm 0 2mm;font-size:34pt;font-weight:700;text-wrap:balance}
h1.long{font-size:26pt}
h2{margin-bottom:10mm;font-size:16pt;color:#444}
.call{margin-bottom:8mm;font-size:28pt;font-weight:700;color:${legible(accent, '#FFFFFF', '#111111', 3)}}
svg{flex:none;width:95mm;height:95mm}
.link{margin-top:6mm;font-size:13pt;line-height:1.4}
.services{margin-top:8mm;font-size:13pt;line-height:1.4;color:#333;text-wrap:balance}
footer{margin-top:auto;padding-top:4mm;font-size:10pt;color:#777}`;
