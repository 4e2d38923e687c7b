/** The day that a spreadsheet keeps as a number, with its time if it has one: 45306.75 is 2024-01-15 18:00. */
export function excelSerialToIso(serial: number): string {
  const moment = new Date(Math.round((serial - DAYS_TO_1970) * 86_400_000));
  if (Number.isNaN(moment.getTime())) return '';
  const text = moment.toISOString();
  const hasTime = serial - Math.floor(serial) > ONE_SECOND;
  return hasTime ? text.slice(0, 16).replace('T', ' ') : text.slice(0, 10);
}

const DAYS_TO_1970 = 25_569;
const ONE_SECOND = 0.0000116;
