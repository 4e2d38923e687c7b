/*
 * Checks the kits as data and the functions that apply them to a profile. Small helpers build a
 * profile from the defaults plus a few fields, and patchOf asks kitPatch what it would change. The
 * tests then hold two promises against each other: stock texts and settings give way to the trade,
 * and what the person wrote or chose stays. Tests that run over PRESETS or PROF_OPTIONS take in a
 * new entry without being edited.
 */
import { DEFAULT_PROFILE } from '../defaults';
import { VELMORA_BY_KIND, VELMORA_DEFAULT } from '../inviteTexts';
import { profKind } from '../professions';
import type { Profile } from '../records';
import { DEFAULT_TEMPLATES, PLACEHOLDERS } from '../templates';

import { inviteTemplate } from './inviteTemplate';
import { kitPatch, kitPending } from './kitPatch';
import { homeShortcuts, menuHighlights } from './menu';
import { PROF_OPTIONS } from './options';
import { firstServices, PRESETS } from './presets';

const kits = Object.values(PRESETS);
const business = (fields: Partial<Profile>): Profile => ({ ...DEFAULT_PROFILE, ...fields });
const withTexts = (texts: Partial<Profile['templates']>) => ({ ...DEFAULT_TEMPLATES, ...texts });
/**
 * Services are left out unless asked for, as in kitPatch itself, so most tests see just texts and
 * booking.
 */
const patchOf = (fields: Partial<Profile>, addServices = false) =>
  kitPatch(business(fields), DEFAULT_TEMPLATES, { addServices });
const service = (name: string) => ({ id: name, name, price: 10, frequencyDays: 30 });

// The profession is stored as text and its kind is read back from it, so a label that profKind did
// not recognise would give the person the wrong kit.
test.each(PROF_OPTIONS)('"$label" is of the kind $kind', ({ label, kind }) => {
  expect(profKind(label)).toBe(kind);
});

test('the texts of the kits use placeholders that the app fills', () => {
  const texts = kits.flatMap((kit) => [kit.velmora, kit.sumido, kit.aniversario, kit.boasvindas, kit.marco]);
  // The closing brace is optional in the pattern so that a placeholder someone forgot to close is
  // caught too, and then fails because the list has no such entry.
  const used = new Set(texts.join(' ').match(/\{[^}]*\}?/g));
  expect([...used].filter((placeholder) => !PLACEHOLDERS.split(' ').includes(placeholder))).toEqual([]);
});

// The kit for nails already holds the usual shortcuts, so nothing is added to it. The one for food
// lacks just 'agendar', which comes last. Without a profession the ten usual ones remain and there
// are no highlights.
test('each trade has its shortcuts, then the usual ones that it lacks', () => {
  const ids = (profession: string) => homeShortcuts(profession).map(({ id }) => id);
  expect(ids('')).toHaveLength(10);
  expect(ids('Manicure')).toEqual(PRESETS.unhas.shortcuts);
  expect(ids('Confeiteira')).toEqual([...PRESETS.alimentacao.shortcuts, 'agendar']);
  expect(menuHighlights('Sobrancelha e cílios')?.title).toBe('Para seu estúdio');
  expect(menuHighlights('')).toBeNull();
});

// 'degrade ' lacks the accent and ends in a space, yet counts as Degradê, so five of the six
// services are left, in the order of the kit.
test('a kit adds only the services that are missing, however they were written', () => {
  const { services } = patchOf({ profession: 'Barbeiro(a)', services: [service('degrade ')] }, true);
  expect(services.map(({ name }) => name)).toEqual([
    'Corte',
    'Barba',
    'Corte + barba',
    'Pezinho (acabamento)',
    'Sobrancelha na navalha',
  ]);
});

test('a price list comes with a trade that was chosen, not with one in own words', () => {
  expect(firstServices('Diarista')).toEqual(PRESETS.autonomo.services);
  expect(firstServices('Fotógrafo')).toEqual([]);
  expect(patchOf({ profession: 'Fotógrafo' }).templates.velmora).toBe(PRESETS.autonomo.velmora);
});

test('a kit replaces the texts of another trade and keeps those of the person', () => {
  const templates = withTexts({
    velmora: VELMORA_BY_KIND.salao,
    sumido: 'Volta, {nome}!',
    marco: PRESETS.pets.marco,
  });
  // sumido is absent because the person wrote it. The other four are stock: two come from other
  // trades and two are the defaults.
  const { velmora, aniversario, boasvindas, marco } = PRESETS.barbearia;
  const patch = patchOf({ profession: 'Barbeiro(a)', templates });
  expect(patch.templates).toEqual({ velmora, aniversario, boasvindas, marco });
  // toMatchObject lets further keys pass, so it is changed: 1 that proves no other text is
  // touched. Going back to 'Outro' resets the invitation alone.
  expect(patchOf({ profession: 'Outro', templates })).toMatchObject({
    templates: { velmora: VELMORA_DEFAULT },
    booking: null,
    changed: 1,
  });
});

// A saved booking still counts as untouched while it is closed, has no slug and keeps the default
// times. One of these changed is enough for the kit to keep its hands off.
test.each([
  ['never set', undefined, true],
  ['as it was', { enabled: false, step: 30 }, true],
  ['open', { enabled: true }, false],
  ['with an address', { slug: 'ana' }, false],
  ['with times of its own', { step: 15 }, false],
])('online booking %s: the kit sets it up: %s', (_name, booking, setsUp) => {
  expect(patchOf({ profession: 'Barbeiro(a)', booking }).booking).toEqual(
    setsUp ? PRESETS.barbearia.booking : null,
  );
});

// Applies the patch by hand, then asks again. If a text, service or time did not match itself the
// second time, the app would go on proposing the same kit.
test.each(kits)('taken up once, the kit $kind has nothing more to change', (kit) => {
  // Each kind but 'outro' needs an entry in PROF_OPTIONS, otherwise reading the label fails here.
  const profession = kit.kind === 'outro' ? '' : PROF_OPTIONS.find(({ kind }) => kind === kit.kind)!.label;
  const first = patchOf({ profession }, true);
  const after = business({
    profession,
    services: first.services.map((added) => ({ ...added, id: added.name })),
    templates: withTexts(first.templates),
    booking: first.booking ?? undefined,
  });
  expect(kitPending(business({ profession }), DEFAULT_TEMPLATES)).toBe(kit.kind !== 'outro');
  expect(kitPending(after, DEFAULT_TEMPLATES)).toBe(false);
  expect(kitPatch(after, DEFAULT_TEMPLATES, { addServices: true }).changed).toBe(0);
});

// The text for pets is replaced at the moment of sending, without the kit having been taken up,
// because inviteTemplate treats a text of any kit as stock.
test.each([
  [PRESETS.pets.boasvindas, PRESETS.unhas.boasvindas],
  ['', PRESETS.unhas.boasvindas],
  ['Obrigada!', 'Obrigada!'],
])('a manicure with the welcome "%s" sends "%s"', (boasvindas, sent) => {
  const profile = business({ profession: 'Manicure', templates: withTexts({ boasvindas }) });
  expect(inviteTemplate(profile, 'boasvindas')).toBe(sent);
});
