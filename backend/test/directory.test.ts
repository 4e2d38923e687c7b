/*
 * Opens businesses on a test backend and searches the directory for them by text, city and
 * profession, without a login. The searches build on one another: a business stays for all that
 * follow it, so Paulo and Rita are opened only after the professions are counted.
 */
import { startBackend, type TestBackend } from './backend';
import { call, openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => void (backend = await startBackend()));
afterAll(() => backend.stop());

test('the directory has who wants to be in it, and finds texts as they are typed', async () => {
  const vitrine = { listed: true };
  await openBusiness(backend, {
    name: 'Ana 100% Natural',
    profession: 'Estética',
    city: 'São Paulo',
    vitrine,
  });
  await openBusiness(backend, { name: 'Bia', profession: 'estetica', city: 'Recife', vitrine });
  await openBusiness(backend, { name: 'Oculta', profession: 'Barbeiro' });
  // Here vitrine is a string instead of an object, and the city is null: such a business must
  // neither show up nor break the search.
  await openBusiness(backend, { name: 'Quebrada', vitrine: 'listed', city: null, profession: '' });
  const search = async (args: object) => {
    const { items, total } = await call(backend.client(), 'get_directory', args);
    expect(total).toBe(items.length);
    return items.map(({ name }) => name);
  };
  expect(await search({})).toEqual(['Ana 100% Natural', 'Bia']);
  expect(await search({ p_q: '%' })).toEqual(['Ana 100% Natural']);
  expect(await search({ p_q: 'corte', p_city: 'sao' })).toEqual(['Ana 100% Natural']);
  expect(await search({ p_profession: 'Estética', p_city: 'recife' })).toEqual(['Bia']);
  // 'Estética' and 'estetica' count as one, and the professions of businesses that are not shown
  // are left out.
  expect((await call(backend.client(), 'get_directory', {})).professions).toHaveLength(1);

  await openBusiness(backend, {
    name: 'Paulo',
    profession: 'Cabeleireiro(a)',
    city: 'Feira de Santana',
    vitrine,
  });
  await openBusiness(backend, { name: 'Rita', profession: 'Maquiadora', city: 'Santana - SP', vitrine });
  expect(await search({ p_q: 'cabeleireira' })).toEqual(['Paulo']);
  expect(await search({ p_q: 'Paulo cabeleireiros' })).toEqual(['Paulo']);
  // The ending may differ in a profession, as above, but not in a name.
  expect(await search({ p_q: 'paula' })).toEqual([]);
  expect(await search({ p_q: 'maquiador' })).toEqual(['Rita']);
  expect(await search({ p_city: 'Feira de Santana, BA' })).toEqual(['Paulo']);
  // Paulo's city names no state, so 'sp' does not rule him out. Rita's says SP, so '/ba' below
  // does rule her out.
  expect(await search({ p_city: 'santana sp' })).toEqual(['Paulo', 'Rita']);
  expect(await search({ p_city: 'santana/ba' })).toEqual(['Paulo']);
});
