/*
 * Edits the points programme: whether it is on, how many points a real gives, and the rewards with
 * their cost. Changes go into the `loyalty` object of the profile, which the visit card shares, so
 * each write is laid over what is there. The switch and the rate are written at once, a new reward
 * on its button. Removing a reward can be undone.
 */
import { View } from 'react-native';

import { Button, Field, Panel, SwitchRow, T } from '@/components/ui';
import { cleanRewards } from '@/lib/clientes/loyalty';
import { addReward, NEW_REWARD, rateForm, readRate } from '@/lib/clientes/loyaltyForm';
import { putBack } from '@/lib/clientes/placed';
import { useForm } from '@/lib/form/useForm';
import { maskAmount } from '@/lib/format/money';
import { digits } from '@/lib/format/search';
import { counted } from '@/lib/format/words';
import type { LoyaltySettings, PointsReward } from '@/lib/perfil/areaSettings';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { RemovableRow } from './RemovableRow';

/** What each real gives, and what the points buy. */
export function PointsSettings() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { sp } = useTheme();
  const { pointsEnabled = false, rewards: stored } = profile.loyalty ?? {};
  // Rows and places count in this cleaned list, so later changes have to start from a cleaned list
  // as well.
  const rewards = cleanRewards(stored);
  const rate = useForm(rateForm(profile.loyalty), readRate);
  const perReal = rate.field('perReal', maskAmount);

  // Merges at the top level of the settings: the visit card's fields stay, but a given `rewards`
  // replaces the whole list.
  const save = (change: LoyaltySettings) => update(({ loyalty }) => ({ loyalty: { ...loyalty, ...change } }));
  const turn = (on: boolean) => {
    save({ pointsEnabled: on });
    show(on ? 'Pontos ativados.' : 'Pontos desativados.');
  };
  /** Kept at once: a field that is not left before the next tap has its say, too. */
  const typeRate = (text: string) => {
    perReal.onChangeText(text);
    // The field masks the text for its own state; the same mask is applied here, so that what is
    // read matches what the field shows.
    const read = readRate({ perReal: maskAmount(text) });
    // Text that does not read as a rate is not written, so the last good rate stays in the profile
    // while the user is still typing.
    if ('value' in read) save(read.value);
  };
  const remove = (removed: PointsReward, place: number) => {
    // Both the removal and its undo go through here and work on the list as it is at that moment,
    // so a reward added between the two is not lost.
    const change = (next: (now: PointsReward[]) => PointsReward[]) =>
      update(({ loyalty }) => ({
        loyalty: { ...loyalty, rewards: next(cleanRewards(loyalty?.rewards)) },
      }));
    change((now) => now.filter(({ name }) => name !== removed.name));
    // `place` is the one before the removal. With three rewards, removing the second notes place
    // 1, and the undo puts it back there.
    show('Recompensa removida.', { undo: () => change((now) => putBack(now, place, removed)) });
  };
  return (
    <Panel title="Pontos de fidelidade">
      <SwitchRow
        title="Ativar pontos"
        accessibilityLabel="Ativar pontos de fidelidade"
        value={pointsEnabled}
        onChange={turn}
      />
      <Field
        {...perReal}
        label="Pontos por R$ 1 pago"
        keyboardType="decimal-pad"
        onChangeText={typeRate}
        onBlur={() => void rate.submit(keptAlready)}
      />
      {rewards.map((reward, place) => (
        <RemovableRow
          key={place}
          title={reward.name}
          subtitle={`${counted(reward.cost, 'ponto')}`}
          noun={`recompensa ${reward.name}`}
          onRemove={() => remove(reward, place)}
        />
      ))}
      <NewReward rewards={rewards} onSave={(more) => save({ rewards: more })} />
      <T size={13} tone="muted" style={{ marginTop: sp(12) }}>
        O cliente vê o saldo e resgata pela página do horário. Você confirma a entrega no perfil dele.
      </T>
    </Panel>
  );
}

/**
 * On leaving the field the form is submitted for its own reading of the text; `typeRate` has
 * already stored the value, so there is nothing left to do with it.
 */
const keptAlready = () => undefined;

type NewRewardProps = { rewards: PointsReward[]; onSave: (rewards: PointsReward[]) => void };

/**
 * Holds the form for one more reward. It does not write to the profile itself, but gives the
 * caller the list to be kept.
 */
function NewReward({ rewards, onSave }: NewRewardProps) {
  const { show } = useToast();
  const { sp } = useTheme();
  // `addReward` gets the present rewards along with what was typed, because the result passed to
  // `onSave` is the whole new list and not the single reward.
  const { field, submit } = useForm(NEW_REWARD, (typed) => addReward(rewards, typed));
  const add = async () => {
    // The toast waits for a successful submit, so a refused reward is not announced as added.
    if (await submit(onSave)) show('Recompensa adicionada.');
  };
  return (
    <>
      <View style={{ height: sp(16) }} />
      <Field {...field('name')} label="Recompensa" placeholder="Hidratação grátis" maxLength={80} />
      <Field {...field('cost', digits)} label="Custo em pontos" keyboardType="number-pad" />
      <Button variant="secondary" icon="add" label="Adicionar recompensa" onPress={() => void add()} />
    </>
  );
}
