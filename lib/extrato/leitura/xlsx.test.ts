/*
 * Zips small workbooks in memory from a few XML parts and reads them back, to check how cells
 * become text and how the first sheet is found. The zip library has to be loaded before any of
 * them is built.
 */
import { loadZip, zipLib } from '@/lib/format/zip';

import { readXlsx } from './xlsx';

beforeAll(loadZip);

/** A workbook of these parts, inside "xl/". */
function workbook(parts: Record<string, string>): Uint8Array {
  const { zipSync, strToU8 } = zipLib();
  return zipSync(
    Object.fromEntries(Object.entries(parts).map(([name, xml]) => [`xl/${name}`, strToU8(xml)])),
  );
}

test('cells of all kinds', () => {
  // B2 and D2 leave gaps that must be filled with blanks, and the empty row 3 disappears. Entities
  // are decoded once, so &amp;lt; ends as &lt;. In the last row tags have a prefix, and string 9
  // does not exist.
  const sheet = `
    <row r="2"><c r="B2" t="s"><v>0</v></c><c r="D2" t="inlineStr"><is><t>a &amp;lt; b</t></is></c></row>
    <row r="3"/>
    <row r="4"><c s="1"><v>45306</v></c><c s="1"><v>45306.75</v></c><c s="2"><v>45306.75</v></c><c s="3"><v>45306</v></c>
      <c s="4"><v>-1.5</v></c></row>
    <x:row><x:c t="b"><x:v>1</x:v></x:c><x:c t="b"><x:v>0</x:v></x:c><x:c t="s"><x:v>9</x:v></x:c><x:c s="1"/></x:row>`;
  // Cells count styles within cellXfs only: 1 and 3 are days, 2 and 4 are not. The d in [Red] and
  // the quoted one must not make style 4 a date.
  const styles = `
    <numFmts><numFmt numFmtId="164" formatCode="dd/mm/yyyy"/><numFmt numFmtId="165" formatCode="[Red]0.00&quot;d&quot;"/></numFmts>
    <cellStyleXfs><xf numFmtId="14"/></cellStyleXfs>
    <cellXfs><xf/><xf numFmtId="14"/><xf numFmtId="4"/><xf numFmtId="164"/><xf numFmtId="165"/></cellXfs>`;
  const sharedStrings = '<sst><si><r><t>Pix </t></r><r><t xml:space="preserve">recebido</t></r></si></sst>';
  const parts = { 'worksheets/sheet1.xml': sheet, 'styles.xml': styles, 'sharedStrings.xml': sharedStrings };
  expect(readXlsx(workbook(parts))).toEqual([
    ['', 'Pix recebido', '', 'a &lt; b'],
    ['2024-01-15', '2024-01-15 18:00', '45306.75', '2024-01-15', '-1.5'],
    ['VERDADEIRO', 'FALSO', '', ''],
  ]);
});

const sheet = (text: string) => `<row><c t="str"><v>${text}</v></c></row>`;
/**
 * The first sheet is rId7, though its link comes second; rId1 leads to the styles.
 */
const linkTo = (target: string) => ({
  'workbook.xml': '<sheets><sheet name="Extrato" r:id="rId7"/><sheet r:id="rId1"/></sheets>',
  '_rels/workbook.xml.rels': `<Relationships><Relationship Target="styles.xml" Id="rId1"/><Relationship Target="${target}" Id="rId7"/></Relationships>`,
});

// The missing target falls back to the first name in text order, where sheet10 precedes sheet3.
test.each([
  ['worksheets/sheet3.xml', 'three'],
  ['./worksheets/sheet3.xml', 'three'],
  ['/xl/worksheets/sheet3.xml', 'three'],
  ['worksheets/gone.xml', 'ten'],
])('the first sheet is at %s', (target, found) => {
  const sheets = { 'worksheets/sheet3.xml': sheet('three'), 'worksheets/sheet10.xml': sheet('ten') };
  expect(readXlsx(workbook({ ...linkTo(target), ...sheets }))).toEqual([[found]]);
});

test('a workbook without a sheet', () =>
  expect(() => readXlsx(workbook(linkTo('x')))).toThrow('Planilha vazia ou formato não reconhecido.'));
