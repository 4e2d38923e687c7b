import { setPendingShare, takePendingFile } from '@/lib/home/pending';

import { sharedByLink, takeShared } from './received';

test('a text is given out once, a PDF goes to the statement import', () => {
  setPendingShare({ type: 'text/plain', text: 'antes' });
  setPendingShare({ type: 'text/plain', text: 'Pix' });
  expect([takeShared(), takeShared()]).toEqual([{ type: 'text/plain', text: 'Pix' }, null]);

  setPendingShare({ type: 'application/pdf', file: 'file:///x.pdf' });
  expect([takeShared(), takePendingFile(), takePendingFile()]).toEqual([
    'statement',
    { name: 'extrato.pdf', uri: 'file:///x.pdf' },
    null,
  ]);
});

test.each([
  [{ title: 'Banco', text: 'Pix de R$ 5', url: 'https://x' }, 'Banco\nPix de R$ 5\nhttps://x'],
  [{ text: 'Pix' }, 'Pix'],
  [{ url: 'https://x' }, undefined],
])('the link %j carries "%s"', (link, text) => {
  expect(sharedByLink(link)?.text).toBe(text);
});
