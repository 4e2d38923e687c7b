import type { TestUser } from '@/backend/test/backend';
import type { DocumentKind } from '@/lib/data/documents/documentRows';
import { columnOf } from '@/lib/data/documents/kindOf';
import type { Stamped } from '@/lib/data/records';

import { openDocuments } from './documents';
import { mayStand, type Edit, type Story } from './histories';

/** Makes a line of a list inside a document, known by this id. */
export type Line = (id: string) => object;

const IDS = ['a', 'b'];
const anyLine: Line = (id) => ({ id, at: 1, amount: 1 });

/**
 * Some documents of one kind: people change a text in them, add lines to a list or a table inside them and delete one now and
 * then. They come from the backend, where each column has a value from the start.
 */
export async function sharedDocuments(
  user: TestUser,
  kind: object,
  text: string,
  list?: string,
  line = anyLine,
): Promise<Story> {
  const documentKind = kind as DocumentKind<Stamped>;
  const rows = IDS.map((id) => ({ id, [columnOf(text)]: 'first', updated_at: 1 }));
  await user.client.from(documentKind.table).insert(rows).throwOnError();
  const edits: (Edit & { id: string })[] = IDS.map((id) => ({ id, value: 'first', at: 1, kept: true }));
  const kept: { id: string; line: object }[] = [];
  const deleted = new Set<string>();

  return {
    async open({ account, syncers, client }) {
      const documents = await openDocuments({ account, syncers, client }, documentKind);
      const fieldsOf = (id: string) =>
        documents.current().find((one) => one.id === id) as (Stamped & Record<string, unknown>) | undefined;
      return {
        shows: () => Object.fromEntries(IDS.map((id) => [id, fieldsOf(id)])),
        edit(step, random) {
          const id = IDS[random(2)]!;
          const before = fieldsOf(id);
          if (!before) return;
          if (random(10) === 0) {
            deleted.add(id);
            const edit = { id, value: undefined, at: Infinity, kept: false };
            edits.push(edit);
            documents.remove(id);
            return async () => {
              const sql = 'select at from deletions where store = ? and id = ?';
              const [row] = await account.sql.all<{ at: number }>(sql, [
                (kind as DocumentKind<Stamped>).key,
                id,
              ]);
              Object.assign(edit, { at: row?.at, kept: true });
            };
          }
          if (list && random(3) > 0) {
            const added = line(`${step}`);
            const lines = before[list] as object[] | Record<string, object>;
            const more = Array.isArray(lines) ? [...lines, added] : { ...lines, [`${step}`]: added };
            documents.update(id, { [list]: more });
            return async () => void kept.push({ id, line: added });
          }
          const { updatedAt } = documents.update(id, { [text]: `text ${step}` })!;
          const edit = { id, value: `text ${step}`, at: updatedAt, kept: false };
          edits.push(edit);
          return async () => void (edit.kept = true);
        },
      };
    },

    check(shown) {
      const fields = shown as Record<string, Record<string, unknown> | undefined>;
      for (const added of kept) {
        // Nobody asks for what is in a document that someone deleted.
        if (!deleted.has(added.id))
          expect(Object.values(fields[added.id]?.[list!] ?? {})).toContainEqual(added.line);
      }
      // Whoever changed the list later may bring along an earlier text.
      if (list) return;
      for (const id of IDS)
        expect(mayStand(edits.filter((edit) => edit.id === id))).toContain(fields[id]?.[text]);
    },
  };
}
