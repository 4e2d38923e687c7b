/*
 * Checks the Portuguese texts shown about a backup: its row counts, its size, why a file is
 * refused, and the summary before a restore.
 */
import type { BackupFile } from './backupFile';
import { inventoryRows, sizeLabel } from './inventory';
import { fileOf, readBackup } from './readBackup';
import { aboutBackup, missingText } from './texts';

// Neither loja_moves nor loja_cash has a label, so 30 + 4 makes the 34 of the last row. Rows with
// zero are dropped, the collective one too.
test('what has a name is counted by it, the rest together', () => {
  const rows = inventoryRows({ loja_moves: 30, loja_products: 12, clients: 0, loja_cash: 4 });
  expect(rows.map(({ label, n }) => [label, n])).toEqual([
    ['Produtos', 12],
    ['Outros registros', 34],
  ]);
  expect(inventoryRows({ clients: 0, loja_cash: 0 })).toEqual([]);
});

// Kilobytes are rounded whole, so 1536 / 1024 = 1.5 gives 2; megabytes keep one decimal, with a
// comma.
test.each([
  [1023, '1023 B'],
  [1024, '1 KB'],
  [1536, '2 KB'],
  [1048576, '1,0 MB'],
  [2621440, '2,5 MB'],
])('%d characters are %s', (size, label) => expect(sizeLabel(size)).toBe(label));

// The blanks are longer than the first piece of 2 ** 21 bytes, so readOutline gives up after
// seeing no brace at the start. The envelope lacks a data place, so isEncrypted rejects it and the
// later check of enc answers.
test.each([
  ['abc', 'Não foi possível ler o arquivo (JSON inválido).'],
  ['"backup', 'Não foi possível ler o arquivo (JSON inválido).'],
  ['null', 'Arquivo não é um backup do Velmora.'],
  ['{"app":"outro","clients":[],"appointments":[]}', 'Arquivo não é um backup do Velmora.'],
  // An envelope with nothing in it.
  ['{"app":"velmora","enc":"aes-256-gcm"}', 'Este backup é protegido por senha.'],
  [' '.repeat(3_000_000), 'Não foi possível ler o arquivo (JSON inválido).'],
])('%.50s is refused', async (text, why) =>
  expect(await readBackup(fileOf(text), () => undefined)).toEqual({ kind: 'refused', why }),
);

test('what a backup holds is said before it is restored', () => {
  const backup: BackupFile = {
    app: 'velmora',
    version: 2,
    exportedAt: '2027-03-01T12:00:00.000Z',
    profile: {},
    clients: [],
    appointments: [],
  };
  const photo = {} as NonNullable<BackupFile['media']>[number];
  expect(aboutBackup(backup)).toBe('De 01/03/2027 09:00: 0 clientes, 0 atendimentos, 0 fotos.');
  // Two stores are given but one list is expected, as quotes is empty.
  expect(
    aboutBackup({ ...backup, exportedAt: 'x', media: [photo], stores: { trips: [{}], quotes: [] } }),
  ).toBe('De data desconhecida: 0 clientes, 0 atendimentos, 1 foto, 1 outra lista.');
  expect(missingText(1)).toBe(' Sem 1 foto: não deu para baixar da nuvem agora.');
});
