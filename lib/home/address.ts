import type { ExpoRouter, Href } from 'expo-router';

import type { ClientPageName } from '@/supabase/functions/_shared/clientPages';

type Pathname = ExpoRouter.__routes['hrefInputParams']['pathname'];
/** What the router lists beside the screens: tabs once more, with their group, its own pages, and other sites. */
type Other = `/(tabs)${string}` | `/_${string}` | `/+${string}` | `//${string}`;
type ClientPage = `/${ClientPageName}` | `/${ClientPageName}/${string}`;

type PlaceOf<P> = P extends Other | ClientPage
  ? never
  : P extends `${infer Place}/[${string}]`
    ? Place
    : P extends `/${string}`
      ? P
      : never;

/** Where a screen of the app lies, without the id at its end. */
export type Address = PlaceOf<Pathname>;

/** The same as a text leads there, with an id or parameters. */
export type Link = Extract<Href, string>;
