/*
 * Edits one trip in a sheet, or makes a new one when no trip is given. useRecordForm holds the
 * typed strings; saving goes from its submit to the trips store, then to a toast, to the caller by
 * `onSaved`, and last to the closing. The fuel state isn't kept here but passes through from the
 * parent, and the calculator writes its result into the cost field like typed text.
 */
import { View } from 'react-native';

import { DateTimeInput } from '@/components/agenda/DateTimeInput';
import { Button, ChoiceField, DeleteButton, Field, FieldRow, Sheet } from '@/components/ui';
import { useRemove } from '@/lib/data/documents/useRemove';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { maskAmount } from '@/lib/format/money';
import { moneyStr, numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';
import { counted } from '@/lib/format/words';
import type { Trip } from '@/lib/negocio/deslocamentos/records';
import { trips } from '@/lib/negocio/deslocamentos/stores';
import {
  costOf,
  distanceOf,
  formOf,
  newTrip,
  readingsOf,
  readTripForm,
} from '@/lib/negocio/deslocamentos/tripForm';
import { tripCost, TRIP_SCOPES } from '@/lib/negocio/deslocamentos/trips';
import { useToast } from '@/lib/toast/useToast';

import { FuelCalculator, type Fuel } from './FuelCalculator';

type Props = {
  /**
   * The component stays callable while hidden, so closing has to reset the form itself.
   */
  visible: boolean;
  trip?: Trip;
  /** The last cost of a kilometre, as a field shows it. */
  lastCost: string;
  fuel: Fuel;
  onFuel: (fuel: Fuel) => void;
  /**
   * Gets just the date and the cost per kilometre, enough for the parent to carry them over.
   */
  onSaved: (trip: Pick<Trip, 'date' | 'costPerKm'>) => void;
  onClose: () => void;
};

/** The form of one trip; without `trip`, of a new one. */
export function TripSheet({ visible, trip, lastCost, fuel, onFuel, onSaved, onClose }: Props) {
  const { save } = trips.use();
  const remove = useRemove(trips);
  const { show } = useToast();
  const money = useMoney();
  const today = useToday();
  // A stored trip is turned into strings by `formOf`; the blank one starts with today's date and
  // the last cost. `readTripForm` is the way back from strings to a trip.
  const state = useRecordForm(trip, formOf, newTrip(today, lastCost), readTripForm);
  const { id, form, choice, type, field } = state;
  // The four numeric fields share one mask and the decimal keyboard; `as const` keeps
  // 'decimal-pad' a literal type, not a plain string.
  const number = (name: 'km' | 'odoStart' | 'odoEnd' | 'costPerKm') =>
    ({ ...field(name, maskAmount), keyboardType: 'decimal-pad' }) as const;

  // Serves the sheet's own closing as well as saving and deleting, so what was typed doesn't
  // linger into the next opening.
  const close = () => {
    state.reset();
    onClose();
  };
  const keep = () =>
    state.submit((typed) => {
      // The order of the spreads matters: typed values win over stored ones, stored fields that
      // the form lacks survive, and the form's id comes last. For a new trip, spreading undefined
      // adds nothing.
      save({ ...trip, ...typed, id });
      // A trip with no cost per kilometre is announced by its distance alone, without a zero
      // amount.
      const cost = typed.costPerKm === 0 ? '' : ` · ${money(tripCost(typed))}`;
      show(`${counted(typed.km, 'km registrado', 'km registrados')}${cost}.`);
      onSaved(typed);
      close();
    });
  const drop = () => {
    remove(id, 'Deslocamento excluído.');
    close();
  };

  return (
    <Sheet
      visible={visible}
      title={trip ? 'Editar deslocamento' : 'Novo deslocamento'}
      onClose={close}
      footer={
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
          {trip && <DeleteButton label="Excluir" onPress={drop} style={{ flexGrow: 1 }} />}
          <Button icon="checkmark" label="Salvar deslocamento" onPress={keep} style={{ flexGrow: 2 }} />
        </View>
      }
    >
      <DateTimeInput {...field('date')} kind="date" label="Data" />
      <FieldRow>
        <Field {...field('origin')} label="De" placeholder="Ex.: Casa" maxLength={120} />
        <Field {...field('destination')} label="Para" placeholder="Ex.: Cliente Lia" maxLength={120} />
      </FieldRow>
      <Field
        {...number('km')}
        label="Km rodados"
        placeholder={readingsOf(form) ? `${numStr(distanceOf(form))} (pelo odômetro)` : 'Ex.: 12,5'}
      />
      <FieldRow style={{ alignItems: 'flex-start' }}>
        <Field {...number('odoStart')} label="Odômetro início" placeholder="Opcional" />
        <Field {...number('odoEnd')} label="Odômetro fim" placeholder="Opcional" />
      </FieldRow>
      <Field
        {...field('purpose')}
        label="Finalidade (opcional)"
        placeholder="Ex.: Atendimento a domicílio"
        maxLength={200}
      />
      <ChoiceField {...choice('scope')} label="Tipo" options={TRIP_SCOPES} />
      <Field
        {...number('costPerKm')}
        label="Custo por km (R$)"
        placeholder="Ex.: 0,62"
        hint={costOf(form) > 0 ? `Custo desta ida: ${money(costOf(form))}` : undefined}
      />
      <FuelCalculator fuel={fuel} onChange={onFuel} onCost={(cost) => type({ costPerKm: moneyStr(cost) })} />
    </Sheet>
  );
}
