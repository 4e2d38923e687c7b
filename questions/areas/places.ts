// What somebody new finds, by trade and areas in use: where the app opens, what "Mais" and the search have, whether each place
// that a text names is there, and whether each answer of the assistant leads to a screen that exists and is in use.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Asking } from '../ask';
import { recordsOf } from '../trades';

type Area = 'servicos' | 'loja' | 'pessoal';
const SETS: Area[][] = [
  ['servicos', 'pessoal'],
  ['loja', 'pessoal'],
  ['loja', 'servicos', 'pessoal'],
  ['servicos'],
  ['loja'],
  ['servicos', 'loja'],
  ['pessoal'],
];

/** What a business looks for in its first month, as it would type it, and where that is. */
const WANTED: Record<string, string> = {
  'equipe|comissão|funcionária|vendedor': '/equipe',
  'pix|chave': '/ajustes/pix',
  'cobrar|devendo|fiado': '/cobrancas',
  'despesa|despesas|aluguel|nota fiscal': '/despesa/nova',
  'produtos|estoque|vender|etiqueta': '/produtos',
  'caixa|troco': '/caixa',
  'cardápio|catálogo|pedidos': '/ajustes/catalogo',
  fornecedor: '/fornecedores',
  'turma|alunos|mensalidade': '/turmas',
  'fila|recepção': '/recepcao',
  orçamento: '/orcamentos',
  'quilometragem|rota|combustível': '/deslocamentos',
  'promoção|aniversário|campanha': '/campanhas',
  'pin|digital|bloqueio': '/ajustes/bloqueio',
  'feriado|férias|folga': '/ajustes/folgas',
  'preço|tabela de preços': '/ajustes/servicos',
  'horário de atendimento|sinal|agenda online': '/ajustes/agenda-online',
  'cupom|fidelidade': '/ajustes/fidelidade',
  'contador|relatório': '/contador',
  'mensagem|whatsapp': '/ajustes/mensagens',
};

const files = (folder: string): string[] =>
  readdirSync(folder, { withFileTypes: true }).flatMap((one) =>
    one.isDirectory() ? files(join(folder, one.name)) : [join(folder, one.name)],
  );
const sources = () =>
  ['components', 'lib', 'screens'].flatMap(files).filter((file) => /(?<!test)\.tsx?$/.test(file));

/** "Mais › Pix", and where it is said. A text that leads there itself is right for everybody. */
const placesNamed = () =>
  sources().flatMap((file) => {
    const text = readFileSync(file, 'utf8').replace(/\s*\n\s*/g, ' ');
    const isLink = ({ index }: RegExpExecArray) =>
      text.lastIndexOf('<TextLink', index) > text.lastIndexOf('</TextLink', index) ||
      /^[^']*'\); router\.push\(/.test(text.slice(index));
    return [...text.matchAll(/\bMais › ([A-ZÀ-Ú][^.,;:)'`“”(<‹›]*)/g)]
      .filter((named) => !isLink(named))
      .map(([, place]) => ({ file, place: place!.trim() }));
  });

export async function questions({ app, ask, check }: Asking): Promise<void> {
  const { menuOf, withinReach } = await app('lib/home/menu');
  const { MENU_GROUPS } = await app('lib/home/menuGroups');
  const { extraEntries, SAFETY_ENTRIES } = await app('lib/home/menuExtras');
  const { searchMenu } = await app('lib/home/searchRecords');
  const { menuHighlights, homeShortcuts } = await app('lib/perfil/kits/menu');
  const { PROF_OPTIONS } = await app('lib/perfil/kits/options');
  const { areasForKind } = await app('lib/perfil/onboarding/flow');
  const { firstActions, firstPrefs } = await app('lib/perfil/onboarding/firstActions');
  const { tabsShown, currentTab } = await app('lib/home/tabs');
  const { startHref, prefsForAreas, toggleArea } = await app('lib/theme/areas');
  const { areaOfPath } = await app('lib/home/routes');
  const { replyTo } = await app('lib/assistant/replyTo');
  const { INTENTS } = await app('lib/assistant/intents');
  const { lifeOf } = await app('lib/life/lifeOf');
  const { shownToday } = await app('lib/life/shownToday');

  const titleIn = (rest: string) =>
    MENU_GROUPS.flatMap(({ entries }: any) => entries)
      .map(({ title }: any) => title)
      .filter((title: string) => rest.startsWith(title))
      .sort((a: string, b: string) => b.length - a.length)[0] ?? rest.split(' ').slice(0, 4).join(' ');

  const named = placesNamed();
  // As `screens/busca.tsx` has them.
  const functions = [...MENU_GROUPS, { title: 'Privacidade e segurança', entries: SAFETY_ENTRIES }];
  const SCREENS = new Set(
    files('screens').map((file) =>
      file
        .replace(/^screens/, '')
        .replace('/(tabs)', '')
        .replace(/(\/index)?\.tsx$/, '')
        .replace(/\/\[.*$/, ''),
    ),
  );
  const isScreen = (href: string) => {
    const path = href.split('?')[0]!.replace('/(tabs)', '').replace(/\/$/, '');
    const above = path.slice(0, path.lastIndexOf('/'));
    return SCREENS.has(path) || (above !== '' && SCREENS.has(above));
  };

  const who = [...PROF_OPTIONS.map(({ label, kind }: any) => [label, kind]), ['', 'casa']];
  for (const [trade, kind] of who)
    for (const areas of SETS) {
      const isDefault = [...areas].sort().join() === [...areasForKind(kind)].sort().join();
      const label = `${trade || 'só casa'}${isDefault ? ' *' : ''} with ${areas.join('+')}`;
      const prefs = firstPrefs(areas, trade);
      const home = prefs.workspace;
      const menu = menuOf(prefs, menuHighlights(trade));
      const inMenu: any[] = [...menu.shown, ...menu.rest].flatMap(({ entries }: any) => entries);
      const below = [...extraEntries(prefs, false), ...SAFETY_ENTRIES];
      const opens = startHref(prefs) ?? '/';
      const tabs = tabsShown(currentTab(['(tabs)', opens.slice(1) || 'index']), prefs);
      const finds = (words: string): string[] =>
        searchMenu(words, withinReach(functions, prefs)).map(({ route }: any) => route);

      await ask('opens', label, () => ({
        opens,
        tabs: tabs.map(({ title }: any) => title).join(' '),
        first: firstActions(areas, trade)[0].title,
        shortcuts:
          home === 'servicos'
            ? homeShortcuts(trade)
                .map(({ id }: any) => id)
                .join(' ')
            : undefined,
      }));
      await check('opens in the area of its first step', label, () => {
        const area = areaOfPath(firstActions(areas, trade)[0].href);
        return area === (areaOfPath(opens) ?? 'servicos') ? [] : [`opens ${opens}, first step in ${area}`];
      });
      const hasBusiness = areas.some((one) => one !== 'pessoal');
      const wanted = hasBusiness ? Object.entries(WANTED) : [];
      await check('the search finds it', label, () =>
        wanted.flatMap(([words, route]) => words.split('|').filter((word) => !finds(word).includes(route))),
      );
      await check('a place that a text names is there', label, () => {
        const titles = [...inMenu, ...below].map(({ title }) => title);
        return [
          ...new Set(
            named.flatMap(({ place, file }) =>
              !hasBusiness ||
              place.startsWith('Ativar outra') ||
              // Only who has services reads this.
              (/(Messages|Ready)Step/.test(file) && !areas.includes('servicos')) ||
              titles.some((title) => place.startsWith(title))
                ? []
                : [`${titleIn(place)} (${file})`],
            ),
          ),
        ];
      });
    }

  // The assistant, asked by who has the records of a trade.
  for (const areas of SETS)
    for (const of of ['cabelo']) {
      const records: any = { ...recordsOf(of), areas };
      const [today, now] = ['2027-01-01', '16:30'];
      const life = await lifeOf({ ...records, today }, now, async () => {});
      const context = {
        ...records,
        appts: records.appointments,
        today,
        now,
        monthlyGoal: records.profile.monthlyGoal,
      };
      // The household's money is told to everybody.
      const off = (href = '/') => {
        const area = areaOfPath(href);
        return area && area !== 'pessoal' && !areas.includes(area) ? area : null;
      };
      for (const { title } of INTENTS) {
        const label = `${title} with ${areas.join('+')}`;
        const reply = () => replyTo(title, context).answer;
        await ask('assistant', label, () => {
          const one = reply();
          return one && `${one.a} → ${one.href ?? ''}`;
        });
        await check('the assistant leads to a screen in use', label, () => {
          const { href } = reply() ?? {};
          if (!href) return [];
          return isScreen(href) ? (off(href) ? [`${href} of ${off(href)}`] : []) : [`${href} is no screen`];
        });
      }
      await check('"Hoje na sua vida" leads to what is in use', areas.join('+'), () =>
        [...shownToday(life, 'tudo').items, ...life.answers]
          .filter(({ href }: any) => off(href))
          .map(({ id, href }: any) => `${id} → ${href}`),
      );
    }
  await check('each address in the code is a screen', 'all', () =>
    sources().flatMap((file) =>
      [
        ...readFileSync(file, 'utf8').matchAll(
          /(?:href: |push\(|replace\(|backOr\(|pathname: )['"`](\/[a-z][^'"`?#${]*)/g,
        ),
      ]
        .map(([, href]) => href!)
        .filter((href) => !isScreen(href))
        .map((href) => `${href} (${file})`),
    ),
  );
  await check('switching', 'a shop that adds Serviços, a salon that adds Loja', () => {
    const shop = { workspace: 'loja', areas: ['loja', 'pessoal'] };
    const after = { ...shop, ...prefsForAreas(shop as any, toggleArea(shop.areas as any, 'servicos')) };
    return startHref(after as any) === '/loja' ? [] : [`opens ${startHref(after as any)}`];
  });
}
