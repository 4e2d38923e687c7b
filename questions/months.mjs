// Plays made-up months through the app, what was typed and what the banks write, and says how far it is from the paper book.
//   node questions/months.mjs [business] [--count 300] [--from 1] [--undo]
//   node questions/months.mjs --seed 7 [--cause "Pix between the couple"]
// Each month is a household with a business; "business" plays salons, teachers, photographers and shops with their clients.
// A seed tells one month in words; with a cause, the shortest that shows it. --undo takes each import back, too.
import { install, runNode } from '../scripts/setup.mjs';

install();
runNode(['--import', 'tsx', 'questions/months/tell.ts', ...process.argv.slice(2)]);
