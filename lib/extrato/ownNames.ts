import type { Profile } from '@/lib/perfil/records';

import type { ImportContext } from './conciliacao/records';

/** How banks call the person. */
export const namesOf = ({ name, pix }: Profile): Pick<ImportContext, 'ownNames' | 'holder'> => ({
  ownNames: name ? [name] : [],
  holder: pix?.name,
});
