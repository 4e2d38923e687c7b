import { Panel, ShowMore, T, usePaged } from '@/components/ui';
import type { Unread } from '@/lib/extrato/unread';
import { counted } from '@/lib/format/words';

const PAGE = 5;

type Props = {
  lines: readonly Unread[] | undefined;
  /** What the file has, one and many. */
  noun?: readonly [one: string, many: string];
};

/** What of a file did not arrive, and why; nothing where all did. */
export function UnreadPanel({ lines = [], noun = ['linha', 'linhas'] }: Props) {
  const { shown, more, showMore } = usePaged(lines, PAGE, lines);
  if (lines.length === 0) return null;
  const verb = lines.length === 1 ? 'ficou' : 'ficaram';
  return (
    <Panel title={`${counted(lines.length, ...noun)} ${verb} de fora`}>
      {shown.map(({ text, why }, place) => (
        <T key={place} size={14} tone="muted" style={{ marginBottom: 6 }}>
          {`${text || 'Sem texto'} — ${why}`}
        </T>
      ))}
      <ShowMore more={more} page={PAGE} noun={noun[1]} onPress={showMore} />
    </Panel>
  );
}
