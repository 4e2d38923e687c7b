/*
 * Feeds small calendar texts to parseIcsBusy and compares the spans it returns, on the clocks of
 * Bahia, with the expected ones. Two tables cover single events and repetition rules through read,
 * which takes the body of one event. Where events affect each other, or share the limit, the tests
 * join several with calendar. All of them use the same window, from March to the end of May 2027.
 */
import { parseIcsBusy } from './busySpans';

const BAHIA = 'America/Bahia';
/** Monday, 1 March 2027, and three months. */
const FROM = Date.parse('2027-03-01T00:00-03:00');
const TO = Date.parse('2027-06-01T00:00-03:00');

/**
 * Takes the properties alone and wraps each body as an event. The lines end in a bare LF, which
 * the parser accepts as well as CRLF.
 */
const calendar = (...events: string[]) =>
  ['BEGIN:VCALENDAR', ...events.map((event) => `BEGIN:VEVENT\n${event}\nEND:VEVENT`), 'END:VCALENDAR'].join(
    '\n',
  );
const read = (event: string, tz = BAHIA) =>
  parseIcsBusy(calendar(event), tz, FROM, TO).map(({ start, end }) => `${start} ${end}`);

const HOUR = 'DURATION:PT1H';

// A span that begins before the window is kept whole, not cut: 23:00 plus two hours stays 28
// February 23:00 to 01:00. One that ends exactly at the window's start, 22:00 plus two hours, is
// dropped.
test.each<[what: string, event: string, spans: string[]]>([
  [
    'a time of its zone',
    'DTSTART;TZID="Europe/Lisbon":20270310T100000\nDTEND:20270310T113000Z',
    ['10T07:00 10T08:30'],
  ],
  ['world time', 'DTSTART:20270310T013000Z\nDURATION:P1DT30M', ['09T22:30 10T23:00']],
  [
    'an unknown zone',
    `DTSTART;TZID=E. South America Standard Time:20270310T1000\n${HOUR}`,
    ['10T10:00 10T11:00'],
  ],
  [
    'a zone with a colon in its name',
    `DTSTART;TZID="(UTC-03:00) Brasília; x":20270310T100000\n${HOUR}`,
    ['10T10:00 10T11:00'],
  ],
  ['a day', 'DTSTART;VALUE=DATE:20270310', ['10T00:00 11T00:00']],
  ['days', 'DTSTART:20270310\nDTEND:20270313', ['10T00:00 13T00:00']],
  ['a start before the window', 'DTSTART:20270228T2300\nDURATION:PT2H', ['02-28T23:00 01T01:00']],
  ['an end before the window', 'DTSTART:20270228T2200\nDURATION:PT2H', []],
  ['no length', 'DTSTART:20270310T100000', []],
  ['a cancelled event', `DTSTART:20270310T1000\n${HOUR}\nSTATUS:cancelled`, []],
  ['free time', `DTSTART:20270310T1000\n${HOUR}\nTRANSP:TRANSPARENT`, []],
  ['no start', HOUR, []],
  [
    'an alarm and a line that goes on',
    `DTSTART:20270310T1000\nBEGIN:VALARM\nDTSTART:20270311T1000\nDURATION:PT9H\nEND:VALARM\nDURA\n TION:PT1H`,
    ['10T10:00 10T11:00'],
  ],
])('%s', (_, event, spans) => {
  // "10T07:00" is short for a day in March; "02-28T23:00" names its month and only gets the year.
  const whole = (time: string) => (/^\d\dT/.test(time) ? `2027-03-${time}` : `2027-${time}`);
  expect(read(event)).toEqual(spans.map((span) => span.split(' ').map(whole).join(' ')));
});

// COUNT runs from the event's first start, not from the window: of the five Mondays by BYSETPOS, 1
// and 22 February use up two, and three are left to see. A date in EXDATE still uses up its place,
// so five days less two give three. Monthly from 31 January counts each month from the start
// itself: February runs over to 3 March, yet March has its 31st again.
test.each<[rule: string, start: string, days: string[], more?: string]>([
  ['FREQ=WEEKLY;BYDAY=MO,WE,FR;COUNT=5', '20270302T1000', ['03-03', '03-05', '03-08', '03-10', '03-12']],
  // In world time it is Tuesday.
  ['FREQ=WEEKLY;BYDAY=MO;UNTIL=20270315T2200', '20270301T2200', ['03-01', '03-08', '03-15']],
  // A week begins on Monday, where the rule doesn't say otherwise.
  ['FREQ=WEEKLY;INTERVAL=2;BYDAY=SU,MO;COUNT=4', '20270301T1000', ['03-01', '03-07', '03-15', '03-21']],
  [
    'FREQ=WEEKLY;INTERVAL=2;BYDAY=SU,MO;COUNT=4;WKST=SU',
    '20270301T1000',
    ['03-01', '03-14', '03-15', '03-28'],
  ],
  ['FREQ=WEEKLY;INTERVAL=4', '20261207T1000', ['03-01', '03-29', '04-26', '05-24']],
  [
    'FREQ=DAILY;COUNT=5',
    '20270308T1000',
    ['03-08', '03-10', '03-12'],
    'EXDATE:20270309T1000\nEXDATE;TZID=Europe/Lisbon:20270311T1300,20270401T1000',
  ],
  ['FREQ=MONTHLY', '20270131T2300', ['03-03', '03-31', '05-01', '05-31']],
  ['FREQ=MONTHLY;BYDAY=2TU', '20270112T1000', ['03-09', '04-13', '05-11']],
  ['FREQ=MONTHLY;BYDAY=-1FR', '20270129T1000', ['03-26', '04-30', '05-28']],
  ['FREQ=MONTHLY;BYDAY=1MO,3MO', '20270201T1000', ['03-01', '03-15', '04-05', '04-19', '05-03', '05-17']],
  ['FREQ=MONTHLY;BYDAY=MO;BYSETPOS=1,-1;COUNT=5', '20270201T1000', ['03-01', '03-29', '04-05']],
  // Only May has five Mondays after March.
  ['FREQ=MONTHLY;BYDAY=5MO', '20270329T1000', ['03-29', '05-31']],
  ['FREQ=MONTHLY;BYMONTHDAY=15,-1', '20270215T1000', ['03-15', '03-31', '04-15', '04-30', '05-15', '05-31']],
  ['FREQ=YEARLY', '20240229T1000', ['03-01']],
  ['FREQ=YEARLY;BYMONTH=4,5;BYMONTHDAY=1', '20250401T1000', ['04-01', '05-01']],
  ['FREQ=YEARLY;BYMONTH=5;BYDAY=2SU', '20200510T1000', ['05-09']],
  ['FREQ=YEARLY;BYMONTH=5', '20200310T1000', ['05-10']],
  ['FREQ=YEARLY;BYDAY=20MO', '20200518T1000', ['05-17']],
  ['FREQ=DAILY;COUNT=0', '20270308T1000', []],
  // Begun twelve years ago: 4,438 days, or 1,901 of these weekdays.
  ['FREQ=DAILY;UNTIL=20270303T1200', '20150105T1200', ['03-01', '03-02', '03-03']],
  ['FREQ=DAILY;BYDAY=MO,FR;UNTIL=20270308T1200', '20150105T1200', ['03-01', '03-05', '03-08']],
  ['FREQ=DAILY;COUNT=4440', '20150105T1200', ['03-01', '03-02']],
  ['FREQ=WEEKLY;BYDAY=MO,TU,FR;COUNT=1904', '20150106T1200', ['03-01', '03-02', '03-05']],
  ['FREQ=HOURLY', '20270308T1000', ['03-08']],
])('%s from %s', (rule, start, days, more = '') => {
  const spans = read(`DTSTART:${start}\n${HOUR}\nRRULE:${rule}\n${more}`);
  expect(spans.map((span) => span.slice(5, 10))).toEqual(days);
  // Characters 11 to 13 are the hour. A repeat on the right day but at a wrong hour fails here;
  // with no days, both sets are empty.
  expect(new Set(spans.map((span) => span.slice(11, 13)))).toEqual(
    new Set(days.map(() => start.slice(9, 11))),
  );
});

test('a meeting that was moved or called off leaves its old time free', () => {
  const series = `UID:yoga\nDTSTART:20270308T1000\n${HOUR}\nRRULE:FREQ=WEEKLY;COUNT=4`;
  // Stands before its series in the text, so the result can't depend on the replaced time being
  // read after the series.
  const moved = `UID:yoga\nRECURRENCE-ID:20270315T1000\nDTSTART:20270316T1400\n${HOUR}`;
  // Being cancelled, it adds no time of its own, but its RECURRENCE-ID still frees the 22nd.
  const off = `UID:yoga\nRECURRENCE-ID;TZID=America/Bahia:20270322T1000\nDTSTART:20270322T1000\n${HOUR}\nSTATUS:CANCELLED`;
  // Starts at the very moment that yoga left. It must stay, because a replaced time counts only
  // for its own UID.
  const another = `UID:lunch\nDTSTART:20270315T1000\n${HOUR}`;
  const spans = parseIcsBusy(calendar(moved, series, off, another), BAHIA, FROM, TO);
  expect(spans.map(({ start }) => start.slice(8))).toEqual(['08T10:00', '15T10:00', '16T14:00', '29T10:00']);
});

test('a day that was moved, or taken out of its series, is free also where that is written with a time', () => {
  // The series covers 8 to 15 March. The three exclusions mean the 9th, 10th and 14th: midnight
  // without a zone, midnight in Bahia written in world time (03:00Z), and midnight of world time,
  // which is taken as the day itself.
  const series =
    'UID:course\nDTSTART;VALUE=DATE:20270308\nRRULE:FREQ=DAILY;COUNT=8\nEXDATE:20270309T000000,20270310T030000Z,20270314T000000Z';
  const moved = ['11T000000', '12T030000Z'].map(
    (day) => `UID:course\nRECURRENCE-ID:202703${day}\nDTSTART:20270320T1000\n${HOUR}`,
  );
  const spans = parseIcsBusy(calendar(series, ...moved), BAHIA, FROM, TO);
  // The 11th and 12th were moved, so 8, 13 and 15 remain, and both replacements fall on the 20th.
  expect(spans.map(({ start }) => start.slice(8, 10))).toEqual(['08', '13', '15', '20', '20']);
});

test('a meeting stays at its hour when its zone changes the clocks', () => {
  const weekly = `DTSTART;TZID=Europe/Lisbon:20270318T1000\n${HOUR}\nRRULE:FREQ=WEEKLY;COUNT=3`;
  // Lisbon goes to summer time on 28 March 2027, while Bahia keeps its clocks: ten o'clock there
  // is 07:00 here before the change and 06:00 after it.
  expect(read(weekly).map((span) => span.slice(0, 16))).toEqual([
    '2027-03-18T07:00',
    '2027-03-25T07:00',
    '2027-04-01T06:00',
  ]);
});

test('one odd event leaves the others of its calendar as they are', () => {
  const good = `DTSTART:20270310T1000\n${HOUR}`;
  // Longer than the century that busyTimes accepts, so it gives no span; formatting an end that
  // far away would throw and lose the whole calendar.
  const endless = 'DTSTART:20270309T1000\nDURATION:P99999999999D';
  // Its second step lies far beyond the window, so only the first start, on the 11th, is found.
  const rare = `DTSTART:20270311T1000\n${HOUR}\nRRULE:FREQ=DAILY;INTERVAL=99999999999`;
  const spans = parseIcsBusy(calendar(endless, rare, good), BAHIA, FROM, TO);
  expect(spans.map(({ start }) => start.slice(5))).toEqual(['03-10T10:00', '03-11T10:00']);
});

test('a rule without an end stops with the window, and a long calendar at its limit', () => {
  const daily = `DTSTART:20260301T1200\n${HOUR}\nRRULE:FREQ=DAILY`;
  const spans = parseIcsBusy(calendar(daily, `DTSTART:20270301T0800\n${HOUR}`), BAHIA, FROM, TO);
  // March, April and May have 31 + 30 + 31 = 92 daily meetings, and the single event makes 93. It
  // comes second in the text but first here, because the spans are sorted by start.
  expect([spans.length, spans[0]?.start, spans.at(-1)?.start]).toEqual([
    93,
    '2027-03-01T08:00',
    '2027-05-31T12:00',
  ]);
  // Only spans inside the window count towards the limit, not the meetings of the year before it.
  expect(parseIcsBusy(calendar(daily), BAHIA, FROM, TO, 10)).toHaveLength(10);
});
