// Asks the app on each day of a year what it tells a made-up hairdresser by itself, and counts the days of each false alarm.
//   node questions/days.mjs [--since 2023-01-03] [--seed 7]
//   node questions/days.mjs 2027-03-01 07:30
// With "since", the business is older. With a moment, all that is told then is printed: is it true on that day, and of use?
import { install, runNode } from '../scripts/setup.mjs';

install();
runNode(['--import', 'tsx', 'questions/days/tell.ts', ...process.argv.slice(2)]);
