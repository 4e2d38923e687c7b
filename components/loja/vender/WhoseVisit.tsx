/*
 * Asks whose visits a cart settles and warns of what those clients have already paid or get
 * included. WhoseVisit works out the candidates from the cart and the records, Owners shows them
 * as chips, and Along adds a line on each marked client. The choice lives in the cart alone: the
 * first one marked is the payer, the others follow in alsoFor.
 */
import { View } from 'react-native';

import { Chip, ChipBar, T } from '@/components/ui';
import { chipName } from '@/lib/agenda/chipName';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useData } from '@/lib/data/records/DataProvider';
import { timeOf } from '@/lib/format/dates';
import { firstName, firstWords } from '@/lib/format/names';
import { useMoney } from '@/lib/format/useMoney';
import { useMinute } from '@/lib/format/useNow';
import { capital } from '@/lib/format/words';
import { clientOf, totalsOf } from '@/lib/loja/till';
import type { Counter } from '@/lib/loja/useTill';
import { broughtAlong, ownersAsked } from '@/lib/loja/visitsSold';
import { useSums } from '@/lib/negocio/dinheiro/useSums';

type Props = Pick<Counter, 'cart' | 'set'>;

/** Asks who pays for their visit here: nobody else can know, and it would be owed all the same. */
export function WhoseVisit({ cart, set }: Props) {
  const { clientById } = useData();
  const time = timeOf(new Date(useMinute()));
  const payer = clientOf(cart);
  // The totals are laid over the cart because its own discount is text. While there is no result
  // yet, the list is empty and no chips are drawn.
  const ids = useSums((records) => ownersAsked({ ...cart, ...totalsOf(cart) }, records, time, payer)) ?? [];
  // The payer must stand first, since mark splits the list by place. Without a payer nobody counts
  // as marked.
  const marked = payer ? [payer, ...cart.alsoFor] : [];
  // A touch takes a marked client out or puts a new one last. From A and B, touching C gives A, B,
  // C with A still paying; touching A leaves B, who becomes the payer. Taking out the last one
  // gives an empty id and unlinks the client.
  const mark = (id: string) => {
    const [clientId = '', ...alsoFor] = marked.includes(id)
      ? marked.filter((other) => other !== id)
      : [...marked, id];
    set({ linksClient: clientId !== '', clientId, alsoFor });
  };
  return (
    <>
      {marked.map((id) => (
        <Along key={id} cart={cart} of={id} name={firstName(clientById(id)?.name ?? '')} />
      ))}
      <Owners ids={ids} marked={marked} onMark={mark} />
    </>
  );
}

type OwnersProps = { ids: readonly string[]; marked?: readonly string[]; onMark: (id: string) => void };

export function Owners({ ids, marked = [], onMark }: OwnersProps) {
  const { clientById } = useData();
  const { isLocked } = useAreaLock();
  // An id that finds no client gives an empty array, which flatMap drops.
  const clients = ids.flatMap((id) => clientById(id) ?? []);
  // Who is in the agenda today is no business of those who don't know its PIN.
  if (clients.length === 0 || isLocked('servicos')) return null;
  return (
    <View>
      <T size={14} weight="700" style={{ marginBottom: 6 }}>
        De quem é o atendimento?
      </T>
      <ChipBar style={{ marginBottom: 0 }}>
        {clients.map((one) => (
          <Chip
            key={one.id}
            label={chipName(one, clients, firstWords)}
            selected={marked.includes(one.id)}
            onPress={() => onMark(one.id)}
          />
        ))}
      </ChipBar>
    </View>
  );
}

type AlongProps = Pick<Props, 'cart'> & { of: string; name?: string };

/** Tells what a linked client has paid in advance, or needn't pay: they would pay it again. */
export function Along({ cart, of, name }: AlongProps) {
  const money = useMoney();
  // Worked out for one client against the items now in the cart, so the line may change as items
  // come and go.
  const along = useSums((records) => broughtAlong(cart.items, records, of));
  // Parts that are missing, false or 0 are filtered out. With 30 paid and a deposit of 30 the text
  // adds "de sinal"; with 50 paid and the same deposit it doesn't, as more than the deposit came
  // in.
  const said = [
    along?.isIncluded && 'já incluído no pacote ou no clube',
    along?.paid && `já pagou ${money(along.paid)}${along.paid === along.deposit ? ' de sinal' : ''}`,
    along?.discount && `tem ${money(along.discount)} de desconto`,
  ]
    .filter(Boolean)
    .join(', ');
  if (!said) return null;
  // With a name the line stands in a list of several clients and needs no margin; without one, as
  // in the payment panel, it starts with a capital and keeps a distance to what follows.
  return (
    <T size={14} weight="700" tone="warn" style={{ marginBottom: name ? 0 : 12 }}>
      {name ? `${name}: ${said}` : capital(said)}
    </T>
  );
}
