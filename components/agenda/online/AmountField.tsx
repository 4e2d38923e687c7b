import type { ComponentProps } from 'react';

import { Field } from '@/components/ui';
import type { AmountType } from '@/lib/perfil/records';

type Props = Omit<ComponentProps<typeof Field>, 'label'> & {
  name: string;
  type: Exclude<AmountType, 'none'>;
  /** For reais and for a percentage. */
  examples: [fixed: string, percent: string];
};

/** An amount in reais or as a part of the price. */
export function AmountField({ name, type, examples: [fixed, percent], ...input }: Props) {
  return (
    <Field
      {...input}
      label={`${name} (${type === 'fixed' ? 'R$' : '%'})`}
      placeholder={type === 'fixed' ? fixed : percent}
      keyboardType="decimal-pad"
    />
  );
}
