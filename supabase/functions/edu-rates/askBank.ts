/** In percent a year, and TR in percent a month. */
export interface Rates {
  selic: number;
  cdi: number;
  ipca: number;
  tr: number;
  /** Of the Selic, AAAA-MM-DD. */
  date: string;
}

/** Numbers of the bank's public series. */
const SERIES = { selic: 432, cdi: 4389, ipca: 13522, tr: 226 };
/** Inflation comes once a month, weeks after its month. */
const DAYS = 100;
const DAY = 24 * 3_600_000;
const PATIENCE = 10_000;

/** Today's rates from the central bank. Fails when one of them is missing: rates of different days don't compare. */
export async function askBank(bank: string): Promise<Rates> {
  const span = `dataInicial=${dayBefore(DAYS)}&dataFinal=${dayBefore(0)}`;
  const last = async (series: number) => {
    const address = `${bank}/dados/serie/bcdata.sgs.${series}/dados?formato=json&${span}`;
    const answer = await fetch(address, { signal: AbortSignal.timeout(PATIENCE) });
    if (!answer.ok) throw new Error(`Series ${series} answered ${answer.status}`);
    const values = (await answer.json()) as { data: string; valor: string }[];
    const { data = '', valor } = values.at(-1) ?? {};
    const value = Number.parseFloat(valor ?? '');
    if (!Number.isFinite(value)) throw new Error(`Series ${series} has no value`);
    return { value, date: data.split('/').reverse().join('-') };
  };
  const [selic, cdi, ipca, tr] = await Promise.all([
    last(SERIES.selic),
    last(SERIES.cdi),
    last(SERIES.ipca),
    last(SERIES.tr),
  ]);
  return { selic: selic.value, cdi: cdi.value, ipca: ipca.value, tr: tr.value, date: selic.date };
}

/** 05/11/2026, in Brazil. The Selic is published ahead, so that the days have to end at today. */
const dayBefore = (days: number): string =>
  new Date(Date.now() - days * DAY).toLocaleDateString('pt-BR', {
    timeZone: 'America/Sao_Paulo',
    day: '2-digit',
    month: '2-digit',
    year: 'numeric',
  });
