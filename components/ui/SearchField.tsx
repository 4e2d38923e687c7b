import { startTransition, useState, type ComponentProps } from 'react';

import { Field } from './Field';

type Props = Omit<ComponentProps<typeof Field>, 'label' | 'value' | 'onChangeText'> & {
  label?: string;
  onSearch: (text: string) => void;
};

/** Shows each letter at once; the list, which is slower to draw, follows as soon as it can. */
export function SearchField({ label = 'Buscar', onSearch, ...input }: Props) {
  const [text, setText] = useState('');
  const type = (typed: string) => {
    setText(typed);
    startTransition(() => onSearch(typed));
  };
  return <Field autoCorrect={false} {...input} label={label} value={text} onChangeText={type} />;
}
