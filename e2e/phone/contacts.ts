import type { Permissions } from './permissions';
import { Emitter } from './standIns';

/** A person in the phone's address book; the birthday as the phone stores it, which may be any text. */
export interface Person {
  name: string;
  phone: string;
  birthday?: string;
}

/** The native side of the package for contacts. Like that, it fails for all people at once when one date is odd. */
export function contactsModule(book: Person[], permissions: Permissions): object {
  const read = (people: Person[], fields: string[]) => {
    if (!permissions.given.has('contacts')) throw new Error('Missing android.permission.READ_CONTACTS');
    return people.map((person) => detailsOf(person, fields));
  };

  class Contact extends Emitter {
    constructor(public person: Person) {
      super();
    }
    static async getAllDetails(fields: string[], { offset = 0, limit = Infinity } = {}) {
      return read(book.slice(offset, offset + limit), fields);
    }
    /** The person chooses the last one. */
    static async presentPicker() {
      return new Contact(book.at(-1)!);
    }
    async getDetails(fields: string[]) {
      return read([this.person], fields)[0];
    }
  }
  return { Contact, ...permissions.methods('contacts') };
}

function detailsOf({ name, phone, birthday }: Person, fields: string[]) {
  const details = { id: name, fullName: name, phones: [{ label: 'mobile', number: phone }], emails: [] };
  if (!fields.includes('dates')) return details;
  if (birthday === undefined) return { ...details, dates: [] };
  const [, year, month, day] = /^(?:(\d{4})|-)-(\d\d)-(\d\d)$/.exec(birthday) ?? [];
  if (!day) throw new Error(`Invalid date format. Expected '--MM-DD' or 'YYYY-MM-DD', but was '${birthday}'`);
  const date = { year: year && Number(year), month: Number(month), day: Number(day) };
  return { ...details, dates: [{ label: 'birthday', date }] };
}
