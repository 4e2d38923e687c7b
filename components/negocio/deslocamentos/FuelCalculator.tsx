/*
 * Folds a fuel price and a consumption into the cost of a kilometre for another form. The
 * component keeps no state: the typed strings and the open flag live in a Fuel that the caller
 * holds, and each change hands back a whole new one. Closed, it is a single button; open, it shows
 * two fields, and "Usar" reports the result through `onCost`.
 */
import { useState } from 'react';

import { Button, Card, Field, FieldRow } from '@/components/ui';
import { readQty } from '@/lib/format/quantity';
import { costPerKmFrom } from '@/lib/negocio/deslocamentos/trips';

export interface Fuel {
  isOpen: boolean;
  litrePrice: string;
  kmPerLitre: string;
}

/** Lives as long as the screen: one trip after the other is driven with the same fuel. */
export const useFuel = () => useState<Fuel>({ isOpen: false, litrePrice: '', kmPerLitre: '' });

type Props = { fuel: Fuel; onChange: (fuel: Fuel) => void; onCost: (costPerKm: number) => void };

export function FuelCalculator({ fuel, onChange, onCost }: Props) {
  if (!fuel.isOpen) {
    return (
      <Button
        variant="ghost"
        icon="calculator-outline"
        label="Calcular pelo combustível"
        onPress={() => onChange({ ...fuel, isOpen: true })}
      />
    );
  }
  const use = () => {
    // An empty field is to count as 0, and the `|| 0` also covers a reading that is NaN or null.
    const cost = costPerKmFrom(readQty(fuel.litrePrice) || 0, readQty(fuel.kmPerLitre) || 0);
    // With no usable cost the card stays open and `onCost` isn't called, so the caller's field
    // keeps its value.
    if (cost === 0) return;
    onCost(cost);
    // Only the flag changes; both typed strings stay for the next opening.
    onChange({ ...fuel, isOpen: false });
  };
  return (
    <Card>
      <FieldRow>
        <Field
          label="Litro (R$)"
          placeholder="6,19"
          keyboardType="decimal-pad"
          value={fuel.litrePrice}
          onChangeText={(litrePrice) => onChange({ ...fuel, litrePrice })}
        />
        <Field
          label="Km por litro"
          placeholder="10"
          keyboardType="decimal-pad"
          value={fuel.kmPerLitre}
          onChangeText={(kmPerLitre) => onChange({ ...fuel, kmPerLitre })}
        />
      </FieldRow>
      <Button small variant="secondary" label="Usar" onPress={use} />
    </Card>
  );
}
