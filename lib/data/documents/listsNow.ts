interface Listed {
  current(): unknown[];
}

/** The lists of these stores as they are at this moment, under the same names. */
export const listsNow = <Stores extends Record<keyof Stores, Listed>>(stores: Stores) =>
  Object.fromEntries(Object.entries<Listed>(stores).map(([name, store]) => [name, store.current()])) as {
    [Name in keyof Stores]: ReturnType<Stores[Name]['current']>;
  };
