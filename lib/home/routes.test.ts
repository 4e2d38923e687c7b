/*
 * Checks how a path finds its screen, whatever id, query or closing slash comes after it, and
 * which areas that screen needs open.
 */
import { areaOfPath, areasShownAt } from './routes';

// `/produto/42?aba=estoque/x` loses its query first, slash and all; then `/produto/42` is cut back
// to `/produto`.
test.each([
  ['/', 'servicos'],
  ['', 'servicos'],
  ['/pessoal/metas', 'pessoal'],
  ['/produto/42?aba=estoque/x', 'loja'],
  ['/agenda/', 'servicos'],
  ['/extrato/importar', 'pessoal'],
  ['/ajustes/aparencia', null],
  ['/tudo', null],
  ['/mais', null],
])('%s belongs to %s', (path, area) => {
  expect(areaOfPath(path)).toBe(area);
});

// `/cliente/42` falls back on its own area, while `/cobrar` belongs to none and still names
// `loja`.
test.each([
  ['/cliente/42', ['servicos']],
  ['/lembretes-amanha', ['servicos']],
  ['/remarcar/42?dia=1', ['servicos']],
  ['/aprender', []],
  ['/aprender/meu-dinheiro/', ['servicos', 'loja', 'pessoal']],
  ['/fluxo-de-caixa', ['servicos', 'loja', 'pessoal']],
  ['/cobrar', ['loja']],
  ['/pessoal/mei', ['servicos', 'loja', 'pessoal']],
  ['/extrato', ['servicos', 'loja', 'pessoal']],
  ['/pessoal/relatorio', ['servicos', 'loja', 'pessoal']],
  ['/ajustes/bloqueio', []],
])('%s shows records of %j', (path, areas) => expect(areasShownAt(path)).toEqual(areas));
