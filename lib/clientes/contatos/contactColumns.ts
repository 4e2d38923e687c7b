import { cellOf, columnsOf, headerIn, isMostly, isShortened } from '@/lib/format/columns';
import { isMobileE164, toE164 } from '@/lib/format/e164';
import { digits } from '@/lib/format/search';

import { numbersIn } from './contactPhone';

type Rows = readonly (readonly string[])[];

/** Where the row is that names the columns; -1 when there is none, and the first row is somebody. */
export function contactHeader(table: readonly string[][]): number {
  const hasPhone = (row: readonly string[]) => columnsOf(row).all(PHONE, KIND).length > 0;
  const found = headerIn(table, (row) => {
    const { ranked } = columnsOf(row);
    const hasNames = ranked([NAME, ...NAME_PARTS]).length > 0;
    return !isData(row) && (hasNames || (ranked(NAMES, NO_NAME).length > 0 && hasPhone(row)));
  });
  if (found >= 0) return found;
  const unnamed = headerIn(table, (row) => !isData(row) && hasPhone(row));
  if (unnamed >= 0) return unnamed;
  const { all, ranked } = columnsOf(table[0] ?? []);
  const isTitled = ranked([...NAMES, ...OTHER_NAMES], NO_NAME).length + all(PHONE, KIND).length > 0;
  return isTitled && !isData(table[0]!) ? 0 : -1;
}

/** Finds the columns of a table of people by their titles; those of names and numbers also by what they hold. */
export function contactColumns(titles: readonly string[], rows: Rows) {
  const { all, first, ranked } = columnsOf(titles);
  const phones = phoneColumns(titles, rows);
  const name = nameColumn(titles, rows, phones);
  const isOwner = name !== undefined && all(OWNER).includes(name);
  return {
    name,
    /** First, middle and last name, where they have columns of their own. */
    nameParts: ranked(NAME_PARTS),
    phones,
    /** Each belongs to the number behind it. */
    areaCodes: all(/\bddd\b|\barea\b|prefixo/),
    emails: all(/e-?mail/, KIND),
    // An animal's birthday is no day to congratulate its owner on.
    birthday: first(
      /\baniv|niver|nasc|birth|^dn$/,
      isOwner ? /^(?!.*(tutor|don[oa]|client))/ : /local|cidade/,
    ),
    notes: first(/obs|nota|notes|anotac/),
    service: first(/servi|procedimento/),
  };
}

function nameColumn(titles: readonly string[], rows: Rows, phones: readonly number[]): number | undefined {
  const { all, ranked } = columnsOf(titles);
  const isName = (column: number) =>
    !phones.includes(column) &&
    isMostly(rows, column, (cell) => /\p{L}{2}/u.test(cell) && !cell.includes('@'));
  const best = (columns: number[]) => columns.find(isName) ?? columns[0];
  if (titles.length === 0) return best(columnsIn(rows));
  const named = best(ranked(NAMES, NO_NAME));
  if (named !== undefined || ranked(NAME_PARTS).length > 0) return named;
  const others = ranked(OTHER_NAMES, NO_NAME);
  // "Noiva": only beside a number, or a list of goods or bills would bring clients.
  const known = all(NO_PERSON);
  const first = phones.length > 0 ? columnsIn(rows).filter((column) => !known.includes(column)) : [];
  return others.find(isName) ?? first.find(isName) ?? others[0];
}

/** "Contato" and "Número" may be anything: without another title, those in which most cells are numbers have them. */
function phoneColumns(titles: readonly string[], rows: Rows): number[] {
  const { all } = columnsOf(titles);
  const isNumber = (cell: string) => digits(cell).length >= 8 || isShortened(cell);
  const titled = all(PHONE, KIND).filter((column) => rows.some((row) => isNumber(cellOf(row, column))));
  if (titled.length > 0) return titled;
  const others = all(NO_PHONE);
  return columnsIn(rows).filter((column) => !others.includes(column) && isMostly(rows, column, isPhone));
}

const columnsIn = (rows: Rows): number[] => [
  ...Array(rows.reduce((most, row) => Math.max(most, row.length), 0)).keys(),
];

const isPhone = (cell: string): boolean =>
  numbersIn(cell).some((number) => toE164(number) !== null || isMobileE164(toE164(number, '11')));

/** "Ana (cliente antiga)" has a number beside it. */
const isData = (row: readonly string[]): boolean => row.some((cell) => digits(cell).length >= 8);

const PHONE = /\b(tel|cel)(?![a-z])|telef|celul|whats|\bzap|\bwpp|fone|phone|mobile|movel/;
const NO_PHONE = /cpf|cnpj|\brg\b|\bcep\b|cod|\bid\b|doc|matric|inscri|cart[ao]/;
/** Columns that tell what kind of number or address stands in another one, and numbers of other people. */
const KIND = /type|tipo|label|rotulo|phonetic|operadora|emergencia|assist|indic|vendedor|d[oa] profission/;

/** Who brings an animal pays for it, and is written to. */
const OWNER = /tutor|\bdon[oa]\b|proprietari/;
const NAME = /^(nome|name|nome completo|full name|display name)$/;
const PERSON = 'client|customer|pacient|patient|crianca|alun|student|hospede|associad|assinante';
const NAMES = [
  OWNER,
  NAME,
  new RegExp(`\\b(nome|name)\\b.*(${PERSON})|(${PERSON}).*\\b(nome|name)\\b|^(${PERSON})[a-z()/]*$`),
];
/** Of no client, where no title names one. */
const NO_PERSON =
  /fornec|produto|conta\b|boleto|obs|nota|servi|procedimento|data|dia|cidade|bairro|endere|categ|grupo|tipo|status|situac/;
const NAME_PARTS = [
  /^(first name|given name|primeiro nome)$/,
  /^(middle name|additional name|nome do meio|segundo nome)$/,
  /^(last name|family name|sobrenome)$/,
];
const OTHER_NAMES = [/nome|name|client/, /razao social|responsavel|contato/];
/** What else such titles name: "Nome da empresa", "Código do cliente". */
const NO_NAME =
  /servi|empresa|company|organi|phonetic|file|cod|tipo|status|situac|cidade|endere|grupo|categ|plano|profiss|convenio|\bpet\b|animal|usuario/;
