/*
 * Checks the strings a business hands out, mostly at their edges: empty input, a link that already
 * has a query, characters that HTML would read as markup.
 */
import { posterHtml } from '@/lib/impressos/bookingPoster';

import { canalLink, embedSnippet, whatsBookText } from './promotion';

// An empty link must stay empty, not turn into a bare "?origem=google".
test.each([
  ['https://v.example/agendar/ana', 'https://v.example/agendar/ana?origem=google'],
  ['https://v.example/agendar/ana?tema=1', 'https://v.example/agendar/ana?tema=1&origem=google'],
  ['', ''],
])('the link "%s" says where it hangs', (link, expected) => {
  expect(canalLink(link, 'google')).toBe(expected);
});

test('a business without a name or colour leaves no gaps', () => {
  // What remains is the sentence and the link: an empty name takes its line break with it.
  expect(whatsBookText('', 'L').split('\n')).toHaveLength(2);
  expect(whatsBookText('Ana', 'L').split('\n').slice(1)).toEqual(['Ana', 'L']);
  expect(embedSnippet('https://v.example', 'ana')).toBe(
    '<script src="https://v.example/embed.js" data-slug="ana" data-texto="Agendar horário" async></script>',
  );
});

test('a poster names six services at most, and its address can be typed', () => {
  const link = 'https://v.example/agendar/ana?origem=cartaz';
  const html = posterHtml({ name: 'Ana & <Lu>', link, color: 'teal', services: [...'ABCDEFG'] });
  expect(html).toContain('<title>Cartaz — Ana &amp; &lt;Lu&gt;</title>');
  expect(html).toContain('<b>v.example/agendar/ana</b>');
  // Seven go in; the "<" right after F shows that the list ends there, without G.
  expect(html).toContain('A · B · C · D · E · F<');
  expect(html).toContain('14mm solid #0F766E');
  expect(posterHtml({ name: 'Ana', link, color: '#abcdef' })).toContain('14mm solid #abcdef');
});
