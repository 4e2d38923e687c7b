/*
 * Checks the way from text to an expense: what is typed, the text of a receipt and the QR code of
 * one each have to end up as the same form fields. The reading of the form gives either a value to
 * save or errors by field, and the filling gives only the fields that it found. The formatting of
 * keys and the check of government addresses are tested here too.
 */
import { fillFrom, fillFromQr, newForm, readExpenseForm } from './expenseForm';
import { fmtKey, isTaxOffice, parseNfce } from './nfce';

const blank = newForm({}, '2027-03-05');
const KEY = '31270312345678000190650010000012341000012345';

test.each([
  ['12.50', 12.5],
  ['1.500', 1500],
])('an expense of %s', (typed, value) => {
  const read = readExpenseForm({ ...blank, value: typed, description: ' Tinta ', nfeKey: KEY });
  expect(read).toMatchObject({ value: { value, description: 'Tinta', nfeKey: KEY, nfeUrl: null } });
});

// The last date has the right shape but names a day that February lacks, so a check of the pattern
// alone would let it through.
test.each([
  [{ value: '0' }, { value: 'Informe o valor.' }],
  [{ value: '-50' }, { value: 'Informe o valor.' }],
  [{ value: 'dez' }, { value: 'Informe o valor.' }],
  [{ value: '10', date: '2027-02-30' }, { date: 'Data inválida.' }],
])('an expense that is none: %j', (typed, errors) => {
  expect(readExpenseForm({ ...blank, ...typed })).toEqual({ errors });
});

test('a receipt fills the form, and leaves what was typed as the description', () => {
  const receipt = 'MERCADO BOM\nCNPJ 12.345.678/0001-90\nTOTAL R$ 57,30\nTROCO 2,70';
  expect(fillFrom(receipt, blank, '2027-03-05')).toEqual({
    receipt,
    value: '57,30',
    category: 'Produtos',
    description: 'MERCADO BOM (CNPJ 12.345.678/0001-90)',
    status: 'Preenchido: valor, categoria, estabelecimento. Confira antes de salvar.',
  });
  // Here the description is already typed, so the shop is neither returned nor named in the
  // status. A key set to undefined would wipe "Café" once the result is spread over the form.
  const typed = fillFrom('Loja 1\nTOTAL 9,90', { ...blank, description: 'Café' }, '2027-03-05');
  expect(typed).toMatchObject({ status: 'Preenchido: valor. Confira antes de salvar.' });
  expect(typed).not.toHaveProperty('description');
});

// The key is found in chNFe, in the first piece of p before the bar, or in bare digits, of which
// those after the 44th are dropped.
test.each([
  [` https://sefaz.mg.gov.br/nfce?chNFe=${KEY}&vNF=12.50 `, { key: KEY, value: 12.5 }],
  [`https://sefaz.mg.gov.br/nfce?p=${KEY}|2|1|1|ABC`, { key: KEY, value: undefined }],
  [`${KEY}99`, { key: KEY, url: undefined }],
  ['HTTPS://exemplo.com', { key: undefined, url: 'HTTPS://exemplo.com' }],
])('the code %s', (code, said) => {
  expect(parseNfce(code)).toMatchObject(said);
});

test('the code of a receipt fills in what it says, and leaves the rest of the form', () => {
  expect(fillFromQr(parseNfce(`https://sefaz.gov.br/x?p=${KEY}&vNF=55.90`))).toMatchObject({
    value: '55,90',
    nfeKey: KEY,
  });
  expect(fillFromQr(parseNfce('nada'))).toEqual({});
});

test('a key in groups, as it is printed', () => {
  expect(fmtKey(KEY).split(' ')).toHaveLength(11);
  expect(fmtKey('12345')).toBe('1234 5');
});

// The host decides, not gov.br somewhere in the path or after a #. URL parsers read the backslash
// as a slash, so that host ends at exemplo.com. The last address is refused although its host ends
// in gov.br, because something stands before the @.
test.each([
  ['https://www.sefaz.mg.gov.br/x?p=1', true],
  ['http://nfce.fazenda.sp.gov.br', true],
  ['https://gov.br.exemplo.com/', false],
  ['https://exemplo.com/.gov.br', false],
  ['https://exemplo.com#.gov.br', false],
  ['https://exemplo.com\\@sefaz.mg.gov.br', false],
  ['https://a@exemplo.com:b@sefaz.mg.gov.br/', false],
])('%s belongs to the government: %s', (url, belongs) => {
  expect(isTaxOffice(url)).toBe(belongs);
});
