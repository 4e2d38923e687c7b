// What differs between the answers of two versions, as lines to read.

/** Longer texts are cut down to where they differ, and an answer to so many parts that do. */
const [WIDTH, CONTEXT, PARTS] = [100, 30, 5];

/** `before` and `now` are what `ask.ts` writes. What differs in the same way is told once, with `most` of its questions. */
export function differences(before, now, most) {
  const had = new Map(before.answers.map((one) => [keyOf(one), one]));
  const pairs = now.answers.flatMap((is) => (had.has(keyOf(is)) ? [[had.get(keyOf(is)), is]] : []));
  const [groups, leftOut] = [new Map(), new Map()];
  for (const [was, is] of pairs) {
    const changed = changesOf(was.answer, is.answer);
    const why = failure(was, is, changed);
    if (why) add(leftOut, why, is.question);
    else if (changed.length > 0) {
      if (!groups.has(is.group)) groups.set(is.group, new Map());
      // Of households out of fixed seeds, the first says enough: of those where the same has come, gone, grown or shrunk.
      const series = /^([a-z]+) \d+$/.exec(is.question)?.[1];
      const way = series ? [series, ...new Set(changed.map(wayOf))].join('\n') : textsOf(changed).join('\n');
      add(groups.get(is.group), way, is.question, { changed, most: series ? 1 : most });
    }
  }
  const ways = [...groups.values()].flatMap((found) => [...found.values()]);
  const lines = [
    ...warnings(before, now),
    ...[...leftOut].map(
      ([why, { questions }]) => `  ${why} (${questions.length} left out, such as "${cut(questions[0])}")`,
    ),
    ...[...groups].flatMap(([group, found]) => [`  ${group}`, ...[...found.values()].flatMap(linesOf)]),
  ];
  const count = (all) => all.reduce((sum, { questions }) => sum + questions.length, 0);
  return {
    lines,
    count: count(ways),
    ways: ways.length,
    missing: count([...leftOut.values()]),
    all: pairs.length,
  };
}

function warnings(before, now) {
  const others = Object.entries(now.takes).filter(([name, count]) => (before.takes[name] ?? count) !== count);
  return [
    before.broken && `  Broke off before: ${before.broken}`,
    now.broken && `  BREAKS OFF: ${now.broken}`,
    ...others.map(
      ([name, count]) =>
        `  ${name} has ${count} parameters now, not ${before.takes[name]}: what differs may be only that`,
    ),
  ].filter(Boolean);
}

function linesOf({ questions, changed, most }) {
  const more = questions.length - most;
  return [
    `    ${questions.slice(0, most).map(cut).join(' | ')}${more > 0 ? ` and ${more} more` : ''}`,
    ...textsOf(changed),
  ];
}

function textsOf(changed) {
  const more = changed.length - PARTS;
  return [...changed.slice(0, PARTS).map(shown), ...(more > 0 ? [`        … ${more} more`] : [])];
}

const keyOf = ({ group, question }) => `${group}\n${question}`;

function add(all, key, question, more) {
  if (!all.has(key)) all.set(key, { questions: [], ...more });
  all.get(key).questions.push(question);
}

/** Why two answers can't be compared. */
function failure(was, is, changed) {
  if (was.fails && is.fails) return `Fails in both: ${is.fails}`;
  if (was.fails) return `Failed before: ${was.fails}`;
  if (is.fails) return `FAILS NOW: ${is.fails}`;
  const [before, now] = [kindOf(was.answer), kindOf(is.answer)];
  return (
    changed.length > 0 && before && now && before !== now && `${is.calls.at(-1)} gives ${now}, not ${before}`
  );
}

const KINDS = { object: 'fields', string: 'a text', number: 'a number', boolean: 'yes or no' };
const kindOf = (value) => (Array.isArray(value) ? 'a list' : value === null ? '' : KINDS[typeof value]);

/** Field by field; of lists, what is gone beside what has come. */
function changesOf(before, now, field = '') {
  if (textOf(before) === textOf(now)) return [];
  if (Array.isArray(before) && Array.isArray(now)) {
    const [gone, come] = [without(before, now), without(now, before)];
    const length = Math.max(gone.length, come.length);
    if (length === 0) return [{ field, before: 'the same', now: 'in another order' }];
    return Array.from({ length }, (_, place) => ({ field, before: gone[place], now: come[place] }));
  }
  if (!isObject(before) || !isObject(now)) return [{ field, before, now }];
  const names = new Set([...Object.keys(before), ...Object.keys(now)]);
  return [...names].flatMap((name) => changesOf(before[name], now[name], field ? `${field} ${name}` : name));
}

function wayOf({ field, before, now }) {
  const [was, is] = [before, now].map(textOf);
  return [field, was === '–', is === '–', parseFloat(is) > parseFloat(was)].join(' ');
}

const isObject = (value) => typeof value === 'object' && value !== null && !Array.isArray(value);

function without(list, others) {
  const left = others.map(textOf);
  return list.filter((one) => {
    const place = left.indexOf(textOf(one));
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}

function textOf(value) {
  if (Array.isArray(value)) return value.map(textOf).join(' ; ') || '–';
  return isObject(value) ? JSON.stringify(value) : String(value ?? '').replace(/\s+/g, ' ') || '–';
}

function shown({ field, before, now }) {
  const [was, is] = around(textOf(before), textOf(now));
  const start = `        ${field && `${field}: `}${was}`;
  return start.length + is.length <= 1.4 * WIDTH ? `${start}  →  ${is}` : `${start}\n          →  ${is}`;
}

/** Both without what long texts share at their beginning. */
function around(before, now) {
  let start = 0;
  while (start < before.length && before[start] === now[start]) start += 1;
  const isLong = Math.max(before.length, now.length) > WIDTH;
  const from = isLong ? Math.max(0, start - CONTEXT) : 0;
  return [before, now].map((text) => (from > 0 ? '…' : '') + cut(text.slice(from)));
}

const cut = (text) => (text.length > WIDTH ? `${text.slice(0, WIDTH - 1)}…` : text);
