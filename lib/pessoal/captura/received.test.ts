/*
 * What another app shares is put in the pending store and taken out again, to show which shares
 * come back as they are and which turn into the address of the import.
 */
import { setPendingShare, takePendingFile } from '@/lib/home/pending';

import { sharedByLink, takeShared } from './received';

test('a text is given out once, a file that is no picture goes to the statement import', () => {
  // The second share replaces the first, which is never given out.
  setPendingShare({ type: 'text/plain', text: 'antes' });
  setPendingShare({ type: 'text/plain', text: 'Pix' });
  expect([takeShared(), takeShared()]).toEqual([{ type: 'text/plain', text: 'Pix' }, null]);

  // Without a name the PDF gets "extrato.pdf"; the OFX file below keeps its own.
  setPendingShare({ type: 'application/pdf', file: 'content://x/1' });
  expect([takeShared(), takePendingFile(), takePendingFile()]).toEqual([
    '/extrato/importar?area=pessoal&pdf=1',
    { name: 'extrato.pdf', uri: 'content://x/1' },
    null,
  ]);
  setPendingShare({ type: 'application/x-ofx', file: 'content://x/2', name: 'maio.ofx' });
  expect([takeShared(), takePendingFile()]).toEqual([
    '/extrato/importar?area=pessoal',
    { name: 'maio.ofx', uri: 'content://x/2' },
  ]);
});

// An address alone is no text to read, so the last link gives null.
test.each([
  [{ title: 'Banco', text: 'Pix de R$ 5', url: 'https://x' }, 'Banco\nPix de R$ 5\nhttps://x'],
  [{ text: 'Pix' }, 'Pix'],
  [{ url: 'https://x' }, undefined],
])('the link %j carries "%s"', (link, text) => {
  expect(sharedByLink(link)?.text).toBe(text);
});
