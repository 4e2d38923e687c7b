import { roundCents } from '@/lib/format/money';

/** An amount in words, as a receipt spells it out: "mil e duzentos reais e cinquenta centavos". */
export function extenso(amount: number): string {
  const cents = Math.round(roundCents(amount) * 100);
  const reais = Math.floor(cents / 100);
  const of = reais % 1_000_000 === 0 ? 'de ' : '';
  const written = [
    ...counted(reais, 'real', `${reais > 0 ? of : ''}reais`),
    ...counted(cents % 100, 'centavo', 'centavos'),
  ];
  return written.join(' e ') || 'zero real';
}

const counted = (count: number, one: string, many: string): string[] =>
  count > 0 ? [`${words(count)} ${count === 1 ? one : many}`] : [];

function words(count: number): string {
  if (count < 1000) return hundreds(count);
  const [unit, one, many] = count < 1_000_000 ? [1000, 'mil', 'mil'] : [1_000_000, 'um milhão', 'milhões'];
  const [high, rest] = [Math.floor(count / unit), count % unit];
  const start = high === 1 ? one : `${words(high)} ${many}`;
  if (rest === 0) return start;
  // Only the last group is joined, and only when it is one word: mil e cem, mil duzentos e cinquenta.
  const last = rest % 1000 === 0 ? rest / 1000 : rest;
  return `${start}${last < 100 || (last < 1000 && last % 100 === 0) ? ' e' : ''} ${words(rest)}`;
}

function hundreds(count: number): string {
  if (count === 100) return 'cem';
  const rest = count % 100;
  const written = [HUNDREDS[Math.floor(count / 100)]];
  if (rest < 20) written.push(UNITS[rest]);
  else written.push(TENS[Math.floor(rest / 10)], UNITS[rest % 10]);
  return written.filter(Boolean).join(' e ');
}

const list = (words: string) => ['', ...words.split(' ')];

const UNITS = list(
  'um dois três quatro cinco seis sete oito nove dez onze doze treze quatorze quinze dezesseis dezessete dezoito dezenove',
);
const TENS = ['', ...list('vinte trinta quarenta cinquenta sessenta setenta oitenta noventa')];
const HUNDREDS = list(
  'cento duzentos trezentos quatrocentos quinhentos seiscentos setecentos oitocentos novecentos',
);
