import { Button } from './Button';
import type { ButtonProps } from './buttonLook';

type Props = Omit<ButtonProps<never>, 'icon' | 'variant'>;

/** Whatever takes something away looks like this, wherever it stands. */
export const DeleteButton = (props: Props) => <Button {...props} variant="danger" icon="trash-outline" />;
