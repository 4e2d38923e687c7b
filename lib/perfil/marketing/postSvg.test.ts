/*
 * Checks the text that goes onto a post's picture: what is removed from it, how it is broken into
 * lines, and where it lands in the SVG.
 */
import { imageText, wrap } from './imageWords';
import { postSvg } from './postSvg';

// An emoji becomes a full stop only between a letter, digit or ")" and a capital: after "vaga!" it
// just goes.
test.each([
  ['Tem vaga! 😍 Me chama: https://v.app/agendar/ana', 'Tem vaga! Me chama'],
  ['Nota 5 ⭐ Corra ⏳', 'Nota 5. Corra'],
  ['Faz o meu dia 🥰 Obrigado!', 'Faz o meu dia. Obrigado!'],
  ['Chegou ✂️  assim,\nsaiu assim 👩‍🍳 —', 'Chegou assim, saiu assim'],
])('"%s" goes on a picture without links and emoji', (text, expected) => {
  expect(imageText(text)).toBe(expected);
});

// The width includes the "…". Each fancy letter takes two places, so a cut after five would split
// the third one.
test.each([
  ['um dois tres', 8, 3, ['um dois', 'tres']],
  ['um dois', 7, 1, ['um dois']],
  ['um dois, tres', 8, 1, ['um dois…']],
  ['um dois tres', 7, 1, ['um doi…']],
  ['abcdefghij um', 5, 3, ['abcd…', 'um']],
  ['𝓐𝓷𝓪𝓑', 6, 1, ['𝓐𝓷…']],
  ['', 5, 2, []],
])('"%s" in lines of %i, at most %i', (text, width, most, expected) => {
  expect(wrap(text, width, most)).toEqual(expected);
});

test('the caption follows the title, and a post without a tag has no pill', () => {
  const post = { title: 'Uma linha', caption: 'Tom & <Jerry>', brand: 'Ana', dark: true };
  const svg = postSvg(post);
  // One title line puts the caption at 300 + 96 + 30 = 426.
  expect(svg).toMatch(/<text x="90" y="426" [^>]*fill="#B8B8B8">Tom &amp; &lt;Jerry&gt;</);
  expect(svg).not.toContain('rx="28"');
  expect(postSvg({ ...post, tag: 'Dia das Mães' })).toContain('>DIA DAS MÃES<');
});
