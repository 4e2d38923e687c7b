/*
 * Pins down the text handling around video links: what a new room's address looks like, which link
 * comes out of typed or pasted text, and which service a link is shown as. The tables pair an
 * input with its expected result; null stands for text without a usable link.
 */
import { jitsiUrl, normalizeVideoUrl, videoProvider } from './videoCall';

test('a new room has a name of its own, easy to read out', () => {
  const rooms = Array.from({ length: 200 }, () => jitsiUrl());
  expect(new Set(rooms).size).toBe(200);
  for (const room of rooms) expect(room).toMatch(/^https:\/\/meet\.jit\.si\/Velmora-[a-hjkmnp-z2-9]{12}$/);
  // A random value just below 1 has to pick the last character of the alphabet, 9, and not run
  // past its end.
  expect(jitsiUrl(() => 0.9999)).toMatch(/-9{12}$/);
});

test.each([
  ['meet.google.com/abc-defg-hij', 'https://meet.google.com/abc-defg-hij'],
  ['HTTP://Zoom.us/j/1?pwd=A', 'https://zoom.us/j/1?pwd=A'],
  [' https://zoom.us/\n j/12 ', 'https://zoom.us/j/12'],
  [
    'https://us02web.zoom.us/j/82\n312345678?pwd=aB\nEfGh',
    'https://us02web.zoom.us/j/82312345678?pwd=aBEfGh',
  ],
  [
    'Link da videochamada: https://meet.google.com/abc-defg-hij\nOu disque: (BR) +55 11 4560-9817',
    'https://meet.google.com/abc-defg-hij',
  ],
  ['meet.google.com/abc-defg-hij às 15h', 'https://meet.google.com/abc-defg-hij'],
  [
    'Ana está convidando você.\n\nEntrar na reunião Zoom\nhttps://us02web.zoom.us/j/823?pwd=a.1\n\nID da reunião: 823',
    'https://us02web.zoom.us/j/823?pwd=a.1',
  ],
  [
    'Precisa de ajuda? <https://aka.ms/ajuda>\nIngressar<https://teams.microsoft.com/l/1>',
    'https://teams.microsoft.com/l/1',
  ],
  ['me liga amanhã', null],
  ['whereby.com', 'https://whereby.com/'],
  ['reuniao', null],
  ['192.168.0.1/sala', null],
  ['javascript:alert(1)', null],
  [`https://zoom.us/${'a'.repeat(300)}`, null],
  ['  ', null],
  [undefined, null],
])('%j becomes %j', (text, link) => {
  expect(normalizeVideoUrl(text)).toBe(link);
});

test.each([
  ['https://meet.google.com/abc', 'Google Meet'],
  ['https://us02web.zoom.us/j/1', 'Zoom'],
  ['https://notzoom.us/j/1', 'Chamada de vídeo'],
  ['https://zoom.us.example.com/j/1', 'Chamada de vídeo'],
  ['https://zoom.us@example.com/j/1', 'Chamada de vídeo'],
  ['https://teams.live.com/meet/1', 'Microsoft Teams'],
  [jitsiUrl(), 'Jitsi Meet'],
  ['?', 'Chamada de vídeo'],
  ['', ''],
])('%s is %s', (link, name) => {
  expect(videoProvider(link)).toBe(name);
});
