/*
 * Lays out the figures of one month as a letter: four cards, a line of further counts and, where
 * weeks are given, a table of what each brought in. The figures arrive already worked out; here
 * they are just rounded and formatted. What is left of the options after `label` and `weeks` is
 * the letterhead, passed on whole to `letter`.
 */
import { fmtBR, today } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import type { MonthFigures } from '@/lib/negocio/relatorios/monthReport';

import { letter, type Letterhead } from './letter';
import { markup } from './markup';
import { A4 } from './sheet';

interface Options extends Letterhead {
  /** "Março 2027" */
  label: string;
  /** What came in in each week. */
  weeks?: number[];
}

export function monthReportHtml(figures: MonthFigures, { label, weeks = [], ...from }: Options): string {
  const { total, noShows, noShowRate, received, pending, scheduled, cancelled, atRisk } = figures;
  // `noShowRate` is a fraction: 0.125 is printed as 13%. A count of 0 stays visible, since
  // `markup` blanks false, null and undefined but not zero.
  const cards = [
    ['Atendimentos', total],
    ['Faltas', `${noShows} (${Math.round(noShowRate * 100)}%)`],
    ['Recebido', brl(received)],
    ['Pendente', brl(pending)],
  ] as const;
  return letter({
    page: A4,
    title: `Relatório ${label}`,
    from,
    label: ['Relatório mensal', label],
    smallPrint: `Relatório gerado pelo app Velmora em ${fmtBR(today())}.`,
    style: STYLE,
    body: markup`<h2 class="headline">RESUMO DO MÊS</h2>
<div class="cards">
${cards.map(([name, value]) => markup`<p class="box">${name}<br><b>${value}</b></p>`)}
</div>
<p class="box">Agendados: ${scheduled} · Cancelados: ${cancelled} · Clientes em risco de não voltar: ${atRisk.length}</p>
${
  weeks.length > 0 &&
  markup`<table>
<thead><tr><th>RECEBIDO POR SEMANA</th><th>VALOR</th></tr></thead>
<tbody>${weeks.map((amount, place) => markup`<tr><td>Semana ${place + 1}</td><td>${brl(amount)}</td></tr>`)}</tbody>
</table>`
}`,
  });
}

/**
 * `letter` puts this after its own style, so at equal weight these rules win.
 */
const STYLE = `
.cards{display:flex;gap:8pt;margin:10pt 0 8pt}
.cards p{flex:1;font-size:8.5pt;color:var(--soft)}
.cards b{font-size:15pt;line-height:1.4;letter-spacing:-.015em;color:var(--ink);white-space:nowrap}
table{margin-top:20pt}`;
