import { compareLines } from '../preview';
import type { ImportContext, PreviewLine } from '../records';

/**
 * Lines as they would be shown now: since the preview, another phone may have typed or imported something. What the person
 * said of a line stands, and so does a tick that they set; all lines are compared, for each entry stands for one.
 */
export async function comparedAnew(
  shown: readonly PreviewLine[],
  context: ImportContext,
  corrected: readonly PreviewLine[],
): Promise<PreviewLine[]> {
  const said = new Set(corrected.map(({ i }) => i));
  const rows = shown.map(({ row }) => row);
  return (await compareLines(rows, context)).map((now, place) => {
    const line = shown[place]!;
    const { dup, like } = now;
    const isNewlyThere = dup === 'repetido' && line.dup !== 'repetido';
    const isTicked = line.include === !line.dup ? now.include : line.include;
    const include = isTicked && !isNewlyThere;
    return said.has(line.i) || line.isAnswered ? { ...line, dup, like, include } : { ...now, include };
  });
}
