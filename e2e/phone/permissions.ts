export type Permission = 'notices' | 'contacts';

/** What the person lets the app do. A new phone has been asked for nothing. */
export class Permissions {
  given = new Set<Permission>();
  /** The answer to the next question. */
  allows = true;
  /** What the phone has asked, in its order. */
  asked: Permission[] = [];

  /** The methods by which a device package asks. Whether it was ever asked for notices, Android doesn't tell. */
  methods(name: Permission) {
    const state = async () => {
      const granted = this.given.has(name);
      const canAskAgain = granted || this.asked.filter((one) => one === name).length < 2;
      return { granted, canAskAgain, status: granted ? 'granted' : 'denied' };
    };
    return {
      getPermissionsAsync: state,
      requestPermissionsAsync: async () => {
        if (!this.given.has(name) && (await state()).canAskAgain) {
          this.asked.push(name);
          if (this.allows) this.given.add(name);
        }
        return state();
      },
    };
  }
}
