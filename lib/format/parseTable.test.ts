/*
 * Checks how pasted or saved tables become rows, from finding the delimiter to joining quoted
 * lines and dropping rows without text.
 */
import { parseTable } from './parseTable';

// In the case of Bolo 12,50 the comma stands between digits and doesn't count, so the next line
// decides for the semicolon. A tab wins over both other delimiters.
test.each([
  [
    'semicolons, though later lines have commas',
    'Nome;Preço\r\nAna;1,50\r\n',
    [
      ['Nome', 'Preço'],
      ['Ana', '1,50'],
    ],
  ],
  [
    'what was copied from a spreadsheet',
    'a\tb\tc;d,e\n1\t2',
    [
      ['a', 'b', 'c;d,e'],
      ['1', '2'],
    ],
  ],
  ['a price, copied without titles', 'Bolo de pote\t12,50', [['Bolo de pote', '12,50']]],
  ['an amount is one cell', 'Bolo 12,50\nPão;3,00', [['Bolo 12,50'], ['Pão', '3,00']]],
  ['one column', '\ufeffNome\nAna', [['Nome'], ['Ana']]],
  ['quotes', 'a,"b, ""c""\nd"\n"e', [['a', 'b, "c"\nd'], ['e']]],
  [
    'inches, which open no quote, so that no product swallows the next',
    'sep=;\nProduto;Preço\nTubo 1/2";5\nJoelho;2\nCano 3/4";9\n"Luva ""G""";3',
    [
      ['Produto', 'Preço'],
      ['Tubo 1/2"', '5'],
      ['Joelho', '2'],
      ['Cano 3/4"', '9'],
      ['Luva "G"', '3'],
    ],
  ],
  ['lines without text', '\n ; ;\n a ; ;b\n\n', [['a', '', 'b']]],
  ['nothing', '', []],
])('%s', (_, text, rows) => expect(parseTable(text)).toEqual(rows));
