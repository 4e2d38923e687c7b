/*
 * Checks how lists of clients and products become records: from tables with or without titles,
 * contact files and address books. The text goes through `parseTable` or `parseVCards`, then the
 * columns are told apart and the cells put into one form. After that, the preview drops what is
 * registered already and sums up the rest for the person. Two further tests compare this way with
 * the one for contacts, and cover the first stock of imported products.
 */
import { birthdayIn } from '@/lib/clientes/contatos/birthdayIn';
import { clientOf } from '@/lib/clientes/contatos/contactClient';
import { areaCodeFor } from '@/lib/clientes/contatos/contactPhone';
import { prepareContacts } from '@/lib/clientes/contatos/contacts';
import { parseContactsCsv } from '@/lib/clientes/contatos/contactsCsv';
import type { Client } from '@/lib/data/records';
import { parseTable } from '@/lib/format/parseTable';
import { product } from '@/lib/loja/testing/records';

import { dedupeClients, mapClients, parseVCards } from './importedClients';
import { mapProducts, stockedProducts } from './importedProducts';
import { previewOf, readList, summaryOf } from './importPreview';

const none = { phone: '', birthday: null, notes: '', service: '' };
const clientsIn = (text: string) => mapClients(parseTable(text));

// The numbers end up in one form: the country code 55 and the zero of "(071)" go, and Caio's
// number without an area code gets the 71 of the others. A row may be shorter than the titles, but
// one without a name goes to `unread`.
test('a client list with titles', () => {
  const text = [
    'Nome;Telefone;Aniversário;Observações;Serviço preferido',
    'Ana  Lima;55 71 99999-1234;15/03/90;Alergia;Corte',
    'Bia;(071) 99999-1234;;;',
    'Caio;3333-1234',
    ';(71) 98888-1234',
  ].join('\n');
  expect(clientsIn(text)).toEqual({
    list: [
      {
        name: 'Ana Lima',
        phone: '(71) 99999-1234',
        birthday: '1990-03-15',
        notes: 'Alergia',
        service: 'Corte',
      },
      { ...none, name: 'Bia', phone: '(71) 99999-1234' },
      { ...none, name: 'Caio', phone: '(71) 3333-1234' },
    ],
    unread: [{ text: '(71) 98888-1234', why: 'sem nome' }],
    shortened: [],
  });
});

// Where a person has several numbers, a mobile wins over a landline, and WhatsApp wins over the
// mobile. An area code may stand in a column before the number: Bia's 31 is used for 97777-1234,
// although the cells between them are empty. Lists of products, bills or suppliers must give no
// clients at all, even if they hold names and phone numbers.
test.each([
  [
    'no titles, and a name that sounds like one',
    'Marcelo;71 98888-1234\nAna;',
    ['Marcelo (71) 98888-1234', 'Ana '],
  ],
  ['no titles, and a note that is one', 'Ana (cliente);71988881234', ['Ana (cliente) (71) 98888-1234']],
  [
    'an address book with whole names and their parts',
    'Name,Given Name,Family Name,Phone 1 - Type,Phone 1 - Value\nAna Lima,Ana,Lima,Mobile,+55 71 98888-1234 ::: 3333-1234',
    ['Ana Lima (71) 98888-1234'],
  ],
  [
    'one with a column for each kind of number',
    "First Name,Last Name,Home Phone,Mobile Phone\nAna,Lima,,'+5571988881234",
    ['Ana Lima (71) 98888-1234'],
  ],
  [
    'area codes in columns of their own, each of the number behind it',
    'Nome;DDD;Telefone;DDD;Celular\nAna;11;3333-1234;021;98888-1234\nBia;31;;;97777-1234',
    ['Ana (21) 98888-1234', 'Bia (31) 97777-1234'],
  ],
  [
    'two numbers in a cell, of which the second has the area code of the first',
    'Nome;Fone\nAna;(11) 3333-1234/98888-1234\nBia;(21) 3333-1234 (21) 97777-1234',
    ['Ana (11) 98888-1234', 'Bia (21) 97777-1234'],
  ],
  [
    'titles above the columns and a sum below them',
    'Clientes\nSalão Sol;(71) 3333-1234\nCód. cliente;Nome do cliente;Zap\n12;Ana;11 98888-1234\nTotal de clientes: 1',
    ['Ana (11) 98888-1234'],
  ],
  [
    'who brings an animal, whose birthday is another one',
    'Paciente;Tutor;Nascimento;Contato\nRex;Ana;01/02/2020;11 98888-1234',
    ['Ana (11) 98888-1234'],
  ],
  [
    'a child, beside whom stands who is responsible',
    'Criança;Responsável;Zap\nDavi Lima;Ana;11 98888-1234',
    ['Davi Lima (11) 98888-1234'],
  ],
  ['"Contato" beside a number', 'Contato;Celular\nAna;11 98888-1234', ['Ana (11) 98888-1234']],
  [
    'a number among others that a title does not tell apart',
    'Aluno;CPF;Número\nAna;123.456.789-09;11 98888-1234',
    ['Ana (11) 98888-1234'],
  ],
  [
    'WhatsApp on another number than the mobile',
    'Nome;Celular;WhatsApp\nAna;11 98888-1234;11 97777-1234',
    ['Ana (11) 97777-1234'],
  ],
  [
    'no title for names, below another',
    'Noivas 2027;;\nNoiva;Telefone\nAna;11 98888-1234',
    ['Ana (11) 98888-1234'],
  ],
  ['the same, with numbers called "Contato"', 'Noiva;Contato\nAna;11 98888-1234', ['Ana (11) 98888-1234']],
  ['a list of products', 'Sabor;Preço\nMorango;12,00\nUva;10,00', []],
  ['a list of bills', 'Conta;Vencimento;Valor\nLuz;10/03/2027;180,00', []],
  ['a list of suppliers', 'Fornecedor;Telefone\nBela;11 98888-1234', []],
  ['nothing', '', []],
])('%s', (_, text, clients) =>
  expect(clientsIn(text).list.map(({ name, phone }) => `${name} ${phone}`)).toEqual(clients),
);

// With a year the result is year-month-day, without one month-day. Two digits are put into a
// century, 25 into 2025 and 90 into 1990, and the year 1604 counts as no year. 32947 is the day
// count of a spreadsheet, while 1979 alone gives nothing. Without a year, the day is not held
// against its month: 31/02 stays, 32/01 does not.
test.each([
  ['15/03/25', '2025-03-15'],
  ['5.3.1990', '1990-03-05'],
  ['15-03', '03-15'],
  ['1990-03-15 00:00', '1990-03-15'],
  ['19900315T000000Z', '1990-03-15'],
  ['15/03/1990 00:00', '1990-03-15'],
  ['15/mar', '03-15'],
  ['15 de março de 1990', '1990-03-15'],
  ['5-out-90', '1990-10-05'],
  ['15031990', '1990-03-15'],
  ['32947', '1990-03-15'],
  ['1604-07-19', '07-19'],
  ['--07-09', '07-09'],
  ['31/02', '02-31'],
  ['32/01', null],
  ['0/0/00', null],
  ['março', null],
  ['1979', null],
])('the birthday %s', (cell, birthday) => expect(birthdayIn(cell)).toBe(birthday));

test.each(['Aniv.', 'ANIV', 'DN', 'DataNasc', 'Dt. Nascimento'])('a birthday under "%s"', (title) => {
  expect(clientsIn(`Nome;${title}\nAna;15/03`).list[0]!.birthday).toBe('03-15');
});

// The line above the titles must not be taken for them, nor "Gelados" for the name of the product.
test.each(['Sabor', 'Peça'])('products under "%s"', (title) => {
  const text = `Cardápio 2027;;\nCategoria;${title};Preço\nGelados;Morango;12,00`;
  expect(mapProducts(parseTable(text)).list).toMatchObject([
    { name: 'Morango', price: 12, category: 'Gelados' },
  ]);
});

// The mobile number is taken although the landline comes first, the parts of the name are turned
// round, and the escaped comma and line break of the note are resolved. The second card has no
// name and no end, and adds no client.
test('a contact file, from which the mobile number is taken', () => {
  const text = [
    'BEGIN:VCARD',
    'N:Lima;Ana;;;',
    'TEL;HOME:(71) 3333-1234',
    'TEL;CELL:(71) 98888-1234',
    'BDAY:--0315',
    'NOTE:Alergia\\, ver\\nficha',
    'END:VCARD',
    'BEGIN:VCARD',
    'TEL:123',
  ].join('\n');
  expect(parseVCards(text).list).toEqual([
    { ...none, name: 'Ana Lima', phone: '(71) 98888-1234', birthday: '03-15', notes: 'Alergia, ver\nficha' },
  ]);
});

// "Outra" is Ana by her number, which is registered without the leading 9, and "JOÃO" is Joao
// without regard to case or accent. Beatriz has the number of Bia and "bia" her name, so both
// double a row of the same list. Only the first Bia is left, and four are counted as known.
test('who is a client already is known by number or name, and comes once', () => {
  const person = (name: string, phone = '') => ({ ...none, name, phone });
  const imported = [
    person('Outra', '(71) 98888-1234'),
    person('JOÃO'),
    person('Bia', '(71) 97777-1234'),
    person('Beatriz', '071 97777-1234'),
    person('bia'),
  ];
  const clients = [person('Ana', '71 8888-1234'), person('Joao', '(71) 96666-1234')];
  expect(dedupeClients(imported, clients)).toEqual({ fresh: [imported[2]], dups: 4 });
});

// Only Ana Castro is completed. Bia comes with two different numbers, Caio was not imported, and
// two clients are called Dani, so in none of these cases is a number filled in.
test('clients of a list without numbers get those of the corrected one, where the name tells who it is', () => {
  const client = (name: string, more: Partial<Client> = {}) =>
    ({ id: name, name, phone: '', source: 'import', ...more }) as Client;
  const clients = [
    client('Ana Castro', { notes: 'Alergia', birthday: '03-15' }),
    client('Bia'),
    client('Caio', { source: 'app' }),
    client('Dani'),
    client('Dani', { id: 'other' }),
  ];
  const text =
    'Nome;Fone\nANA CASTRO;11 98888-1234\nBia;11 97777-1234\nBia;11 96666-1234\nCaio;11 95555-1234\nDani;11 94444-1234\nEva;';
  const preview = previewOf(readList(text, 'clientes')!, clients, []);
  expect(preview.completed).toEqual([
    { id: 'Ana Castro', name: 'Ana Castro', phone: '(11) 98888-1234', birthday: '03-15' },
  ]);
  // Of six rows, Eva is new and five are known; the one that was completed is taken off these,
  // which leaves four.
  expect(summaryOf(preview)).toBe('1 cliente novo na planilha. 1 completado. 4 já cadastrados (ignorados).');
});

// The last separator does not always mark decimals: "1.500" is 1500, yet "1,234.50" is 1234.5. A
// cost that is no number becomes 0. A stock of -2 becomes 0 too, but still counts as counted. A
// bar code cut to "7,89E+12" is dropped and reported in `shortened`, since its digits are lost.
test('a product list', () => {
  const text = [
    'Código;Produto;Preço de venda;Preço de custo;Estoque;Estoque mínimo;Cód. EAN;Categoria;Unidade',
    '1;Xampu;R$ 39,90;1.500;12;2;7891234567895;Cabelo;',
    '2;Kit;1.500;abc;-2;1.200;7,89E+12;;cx',
    '3;Óleo;1,234.50',
    '4;Sem preço;;;;;;;',
    '5;;10',
  ].join('\n');
  // What a row gets for cells that are empty or absent. Within this test it hides the imported
  // `product`.
  const product = {
    cost: 0,
    stock: 0,
    isCounted: false,
    minStock: 0,
    barcode: null,
    category: null,
    unit: 'un',
  };
  expect(mapProducts(parseTable(text))).toEqual({
    list: [
      {
        name: 'Xampu',
        price: 39.9,
        cost: 1500,
        stock: 12,
        isCounted: true,
        minStock: 2,
        barcode: '7891234567895',
        category: 'Cabelo',
        unit: 'un',
      },
      { ...product, name: 'Kit', price: 1500, isCounted: true, minStock: 1200, unit: 'cx' },
      { ...product, name: 'Óleo', price: 1234.5 },
    ],
    unread: [
      { text: '4 · Sem preço', why: 'sem preço' },
      { text: '5 · 10', why: 'sem nome' },
    ],
    shortened: ['7,89E+12'],
  });
  // Without any column for prices, each product is reported instead of being imported at 0.
  expect(mapProducts(parseTable('Produto\nXampu')).unread).toEqual([{ text: 'Xampu', why: 'sem preço' }]);
});

// A row without a name belongs to the product above it and takes over what it lacks: size 39 gets
// the name and the 129.90 of the sandal, but has its own stock of 2. A row that only heads its
// sizes is no product itself. The price is that of one piece at the regular rate, so neither the
// total of 80 for two shampoos nor a sale price is taken.
test.each([
  [
    'sizes below the first of them, whose price is not the number of a size',
    'Nome;Valor da variação 1;Custo;Preço promocional;Preço;Valor do estoque;Estoque\nSandália;38;20;99;129,90;519,60;4\n;39;;;;259,80;2',
    ['Sandália · 38 129.9 4 un', 'Sandália · 39 129.9 2 un'],
  ],
  [
    'sizes with the name on each',
    'Lista de preços\nProduto;Tamanho;Preço\nBlusa;P;80\nBlusa;M;90\nCinto;;40',
    ['Blusa · P 80 0 un', 'Blusa · M 90 0 un', 'Cinto 40 0 un'],
  ],
  [
    'what is sold only in sizes',
    'Nome;Variação;Preço\nBlusa;;\n;P;80\n;M;90',
    ['Blusa · P 80 0 un', 'Blusa · M 90 0 un'],
  ],
  [
    'sizes and colours in the place of the name, below a row for all of them',
    'Código;Descrição;Preço;Estoque;Código Pai\nSC;Sandália;90;5;\nSC-36;"Cor:Preto;Tamanho:36";90;5;SC\nSC-37;"Cor:Preto;Tamanho:37";95;0;SC\nC;Cinto;40;1;',
    ['Sandália · Preto · 36 90 5 un', 'Sandália · Preto · 37 95 0 un', 'Cinto 40 1 un'],
  ],
  [
    'rows that are counted, with a sum below',
    'Item;Descrição;Qtd;Valor total;Valor unit.\n1;Xampu;2 un;80;40\n2;Tinta;2,5 kg;50;20\n;;TOTAL;130',
    ['Xampu 40 2 un', 'Tinta 20 2.5 kg'],
  ],
  [
    'the columns of a program in English',
    'Name,Option1 Name,Option1 Value,Sale price,Regular price,In stock?,Stock\nXampu,Size,300ml,30,40,1,12',
    ['Xampu 40 12 un'],
  ],
])('products: %s', (_, text, products) =>
  expect(
    mapProducts(parseTable(text)).list.map(
      ({ name, price, stock, unit }) => `${name} ${price} ${stock} ${unit}`,
    ),
  ).toEqual(products),
);

// A bar code decides before the name. "Xampu novo" is known by its code, and "ÓLEO" without one by
// its name, even though that product is inactive. The second "Óleo" has a code nobody has
// registered, so it counts as new in spite of its name.
test('a product is registered already by its bar code, or without one by its name', () => {
  const text = 'Produto;Preço;EAN\nXampu novo;10;7891234567895\nÓLEO;10\nÓleo;10;7890000000000\nCera;10\n;10';
  const registered = [product({ barcode: '7891234567895' }), product({ name: 'Óleo', active: false })];
  const preview = previewOf(readList(text, 'produtos')!, [], registered);
  expect(preview).toMatchObject({ products: [{ name: 'Óleo' }, { name: 'Cera' }] });
  expect(summaryOf(preview)).toBe(
    '2 produtos novos na planilha. 2 já cadastrados (ignorados). 1 linha sem nome ou preço (ignorada).',
  );
});

test('imported products have what is on hand as a first move, at its cost, also when they are sold out', () => {
  // The name serves as the id here, so that the moves below can be told apart by product.
  const recordsOf = (text: string) => stockedProducts(mapProducts(parseTable(text)).list, ({ name }) => name);
  const { products, moves } = recordsOf(
    'Produto;Preço;Custo;Estoque;Un\nCera;10;4;3;KG\nGel;10;;0;\nCorte;10;;;',
  );
  expect(products.map(({ unit }) => unit)).toEqual(['kg', 'un', 'un']);
  // Gel is sold out but was counted, so it gets a move of 0. The empty cell of Corte says nothing
  // about stock, so there is no move for it.
  expect(moves).toMatchObject([
    { productId: 'Cera', kind: 'entrada', qty: 3, unitCost: 4 },
    { productId: 'Gel', kind: 'entrada', qty: 0 },
  ]);
  // Who has nothing of anything counts nothing.
  expect(recordsOf('Produto;Preço;Estoque\nBolo;10;0\nTorta;10;0').moves).toEqual([]);
});

test('both ways into the client list read an address book alike: mobile, whole name, birthday', () => {
  // The quoted note runs over two lines, which must not end the row. Both mobile numbers lack an
  // area code, and only Ana's landline tells that it is 71.
  const table = parseTable(
    `First Name,Middle Name,Last Name,Phonetic First Name,Notes,Birthday,Phone 1 - Label,Phone 1 - Value,Phone 2 - Label,Phone 2 - Value
Ana,Maria,Souza,,"Alergia:
tinta",--07-09,Home,(71) 3333-1234,Mobile,98888-1234
Bia,,Reis,,,15/03/90,Mobile,97777-1234,,`,
  );
  const [ana, bia] = mapClients(table).list;
  expect(ana).toMatchObject({
    name: 'Ana Maria Souza',
    phone: '(71) 98888-1234',
    birthday: '07-09',
    notes: 'Alergia:\ntinta',
  });
  expect(bia).toMatchObject({ phone: '(71) 97777-1234', birthday: '1990-03-15' });

  const contacts = parseContactsCsv(table);
  const prepared = prepareContacts(contacts, [], areaCodeFor([], contacts));
  // Just the number and the birthday are compared between the two ways; the whole name is checked
  // above, for the client list only.
  expect(prepared.map(clientOf)).toEqual(
    [ana, bia].map((client) => expect.objectContaining({ phone: client!.phone, birthday: client!.birthday })),
  );
});

// Here no other number in the list has an area code. Only a client who is registered already, with
// 11, can supply one; without that, both ways keep the number as it stands instead of making one
// up.
test('a number without an area code is kept as it was written where none can be guessed', () => {
  const table = parseTable('Nome;Celular\nAna;98888-1234');
  expect(mapClients(table).list).toMatchObject([{ phone: '98888-1234' }]);
  expect(mapClients(table, [{ phone: '(11) 97777-1234' }]).list).toMatchObject([
    { phone: '(11) 98888-1234' },
  ]);
  const [contact] = prepareContacts(parseContactsCsv(table), []);
  expect(clientOf(contact!).phone).toBe('98888-1234');
});
