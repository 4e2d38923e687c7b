/*
 * Fills the short cases of the JSON file up to records that code can read, and passes on the name
 * and the expected `covered` of each. A case needs to state only what matters to it.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Package } from '@/lib/clientes/pacotes/records';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import { clubMember } from '@/lib/cobrancas/testing/records';
import type { Appointment } from '@/lib/data/records';
import { parse } from '@/lib/format/dates';

import cases from '../toBeCovered.cases.json';

/** Which booked visits are paid ahead: the client's page has the same rule in SQL, held to the same cases. */
export const COVERED = cases.map(({ name, club, packages, visits, covered }) => ({
  name,
  covered,
  records: {
    today: '2027-03-25',
    club: club ? [clubMember(club as Partial<ClubMember>)] : [],
    packages: packages.map(({ soldOn, ...fields }): Package => {
      const createdAt = parse(soldOn).getTime();
      // A case can replace the price, "paid" or the expiry, as its fields come after these
      // defaults. The stamps come last and follow from `soldOn`, which is no field of a package.
      return {
        clientId: 'ana',
        name: 'Pacote',
        price: 300,
        paid: true,
        expiresOn: null,
        ...fields,
        createdAt,
        updatedAt: createdAt,
      };
    }),
    appointments: visits.map((fields) => visit(fields as Partial<Appointment>)),
  },
}));
