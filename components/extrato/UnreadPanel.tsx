import { Button, Panel, ShowMore, T, usePaged } from '@/components/ui';
import type { Unread } from '@/lib/extrato/unread';
import { counted } from '@/lib/format/words';

const PAGE = 5;

type Props = {
  lines: readonly Unread[] | undefined;
  /** What the file has, one and many. */
  noun?: readonly [one: string, many: string];
  /** Lets the person say where a table has what. */
  onColumns?: () => void;
};

/** What of a file did not arrive, and why; nothing where all did. */
export function UnreadPanel({ lines = [], noun = ['linha', 'linhas'], onColumns }: Props) {
  const { shown, rest } = usePaged(lines, PAGE, lines);
  if (lines.length === 0) return null;
  const verb = lines.length === 1 ? 'ficou' : 'ficaram';
  return (
    <Panel title={`${counted(lines.length, ...noun)} ${verb} de fora`}>
      {shown.map(({ text, why }, place) => (
        <T key={place} size={14} tone="muted" style={{ marginBottom: 6 }}>
          {`${text || 'Sem texto'} — ${why}`}
        </T>
      ))}
      <ShowMore {...rest} noun={noun[1]} />
      {onColumns && <Button small variant="secondary" label="Quais são as colunas?" onPress={onColumns} />}
    </Panel>
  );
}
