// Written by backend/src/schemaTypes.ts out of the migrations.

export type Json = string | number | boolean | null | { [key: string]: Json | undefined } | Json[];

/** `Needed` names the columns that a new row must give. */
type Table<Row, Needed extends keyof Row> = {
  /**
   * A row read whole: each column is present, and an empty one is null rather than missing.
   */
  Row: Row;
  /**
   * The intersection keeps a column required if either side requires it. A new row of
   * `push_tokens` must give `kind`, `platform` and `token`, while `failures`, `updated_at` and
   * `user_id` may be left out, though a row that is read has them filled.
   */
  Insert: Pick<Row, Needed> & Partial<Row>;
  /**
   * A column that is left out keeps its stored value. Null is accepted only where `Row` accepts
   * it, so `{ name: null }` compiles for `photos` and not for `clients`.
   */
  Update: Partial<Row>;
  /**
   * No relations are described, so a select that embeds another table finds nothing here that
   * would give the embedded rows a type.
   */
  Relationships: [];
};

/**
 * Has the form that the Supabase client takes as its type parameter: `Tables` types the rows for
 * `from`, `Functions` the arguments and results for `rpc`. Names are sent to the backend as they
 * stand, so one changed here alone still compiles but matches nothing there. A change starts in
 * the migrations, since this text is written out of them. At run time nothing of it is left, and
 * no incoming value is checked against it.
 */
export type Database = {
  public: {
    Tables: {
      accountant_shares: Table<
        {
          /**
           * `Json` says that the value can be written as JSON and no more. The fields inside are
           * unknown to the compiler, so code has to narrow the value before it reads one.
           */
          data: Json;
          last_viewed_at: string | null;
          revoked: boolean;
          token: string;
          /**
           * A text here, while each table with a `versions` column has `updated_at` as a number.
           * The two forms have to be brought to one before they are compared.
           */
          updated_at: string;
          user_id: string;
          views: number;
        },
        'token' | 'updated_at'
      >;
      app_events: Table<
        {
          area: string | null;
          at: string;
          detail: string | null;
          /**
           * A number that an insert may leave out, whereas a table such as `clients` needs a text
           * id from whoever writes the row.
           */
          id: number;
          kind: string;
          name: string;
          platform: string;
          /**
           * Filled in a row that is read, yet not needed in a new one: an insert without it
           * compiles. The same holds for `user_id` in the other tables that have one.
           */
          user_id: string;
          version: string | null;
        },
        'at' | 'kind' | 'name' | 'platform'
      >;
      appointments: Table<
        {
          /**
           * Moments have two forms within this row. This one, `checked_in_at`,
           * `deposit_reported_at`, `rated_at` and `responded_at` are texts; `created_at`,
           * `started_at`, `synced_at` and `updated_at` are numbers. `new Date` takes either, but a
           * subtraction across the two does not compile.
           */
          accepted_policy_at: string | null;
          auto_confirmed: boolean;
          booked_as: string | null;
          checked_in_at: string | null;
          client_id: string;
          client_message: string | null;
          client_note: string | null;
          client_response: string | null;
          club_member_id: string | null;
          confirm_token: string;
          coupon: string | null;
          created_at: number;
          date: string | null;
          /**
           * The mark is a column like the others, so a row that is read may be one marked as
           * deleted. Code that wants the rest has to look at it.
           */
          deleted: boolean;
          deposit: number | null;
          deposit_reported_at: string | null;
          deposit_status: string | null;
          /**
           * Can go into a sum as it is. `deposit`, `gift_amount` and `noshow_fee` first need a
           * case for null, which is a different value from 0.
           */
          discount: number;
          duration_min: number;
          gift_amount: number | null;
          gift_card_id: string | null;
          id: string;
          member_id: string | null;
          noshow_fee: number | null;
          nps: number | null;
          package_id: string | null;
          /**
           * `Json` already contains null, so `Json | null` is the same type as `Json`. To the
           * compiler this column is no different from `club_members.payments`; the written null
           * tells the reader of the code, and no check follows from it.
           */
          parts: Json | null;
          payment: string;
          pending_approval: boolean;
          price_before_fee: number | null;
          rated_at: string | null;
          rating: number | null;
          rating_comment: string | null;
          rating_hidden: boolean;
          rating_public: boolean;
          responded_at: string | null;
          sample: boolean;
          service: string | null;
          source: string;
          started_at: number | null;
          status: string;
          survey_answer: string | null;
          /**
           * Kept apart from `updated_at`: to let server time pass, the tests' `letPass` lowers
           * `synced_at` in the tables it reaches and leaves `updated_at` as it was.
           */
          synced_at: number;
          /**
           * Cannot be null, while `date` can. A row with a time may therefore have no day, and
           * code that joins the two has to check `date` first.
           */
          time: string;
          updated_at: number;
          user_id: string;
          value: number | null;
          /**
           * Typed as numbers and not as `Json`, so the entries can be used without narrowing. The
           * list may be empty as far as the type goes, and then `versions[0]` is undefined.
           */
          versions: number[];
          video_url: string | null;
        },
        'id' | 'updated_at'
      >;
      auto_rules: Table<
        {
          category: string | null;
          created_at: number;
          deleted: boolean;
          enabled: boolean;
          /**
           * An id is a plain string to the compiler. The id of a row from another table would
           * compile here too, so the caller has to take care which one is passed.
           */
          goal_id: string | null;
          id: string;
          /**
           * A plain string and not a union of the possible kinds: a misspelt one compiles, and a
           * `switch` over it needs a default branch.
           */
          kind: string;
          match: string | null;
          pct: number | null;
          scope: string | null;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      automation_settings: Table<
        {
          birthday_push: boolean;
          created_at: number;
          daily_enabled: boolean;
          /**
           * There is an hour whatever `daily_enabled` says, so a filled hour is no sign that the
           * flag is on. `prolabore_day` has no such flag beside it and can itself be null.
           */
          daily_hour: number;
          deleted: boolean;
          id: string;
          invite_push: boolean;
          prolabore_day: number | null;
          return_push: boolean;
          stock_push: boolean;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
          weekly_enabled: boolean;
        },
        'id' | 'updated_at'
      >;
      card_sales: Table<
        {
          batch_id: string | null;
          created_at: number;
          date: string;
          deleted: boolean;
          ext_id: string | null;
          fee: number;
          /**
           * `gross`, `fee` and `net` are three stored numbers that the type does not tie together.
           * An update may give one without the others, so whoever changes one decides about all
           * three.
           */
          gross: number;
          id: string;
          /**
           * A number here, while `fin_transactions.installment` is a text or null; a value cannot
           * go from one to the other without conversion.
           */
          installments: number;
          key: string;
          method: string;
          net: number;
          payout_date: string;
          payout_tx_id: string | null;
          provider: string;
          sale_id: string | null;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      cash_sessions: Table<
        {
          /**
           * `closed_at`, `counted` and `expected` can each be null by themselves. A check of one
           * does not narrow the others, so each needs its own before it is used in a sum.
           */
          closed_at: number | null;
          counted: number | null;
          created_at: number;
          date: string;
          deleted: boolean;
          expected: number | null;
          id: string;
          moves: Json;
          notes: string | null;
          opened_at: number;
          opening: number;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      class_bookings: Table<
        {
          /**
           * A text or null, while `sales.canceled` is a boolean. A comparison with `true` fits
           * that column and does not compile for this one.
           */
          canceled_at: string | null;
          created_at: number;
          date: string | null;
          deleted: boolean;
          group_id: string;
          id: string;
          name: string;
          phone: string;
          promoted_at: string | null;
          status: string;
          synced_at: number;
          /**
           * May be left out of a new row here, while `accountant_shares` and `push_tokens` need
           * their token from the writer.
           */
          token: string;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      class_groups: Table<
        {
          attendance: Json;
          capacity: number;
          created_at: number;
          /**
           * A list, an object and a single word are all `Json`, so a value of another form
           * compiles. Reader and writer have to agree on the form outside these types.
           */
          days: Json;
          deleted: boolean;
          id: string;
          members: Json;
          name: string;
          online: boolean;
          synced_at: number;
          time: string;
          updated_at: number;
          user_id: string;
          versions: number[];
          wait: Json;
        },
        'id' | 'updated_at'
      >;
      clients: Table<
        {
          avg_value: number | null;
          birthday: string | null;
          created_at: number;
          deleted: boolean;
          deposit_waived: boolean;
          email: string | null;
          email_opt_out: boolean;
          form_answers: Json;
          frequency_days: number | null;
          id: string;
          intake: Json | null;
          invite_log: Json;
          loyalty_redeemed: number;
          name: string;
          notes: string | null;
          /**
           * Filled in each row here, but `suppliers.phone`, `team_members.phone` and
           * `walkins.phone` can be null, so code shared between them has to take null.
           */
          phone: string;
          referral_code: string | null;
          referral_rewards: Json;
          referred_by: string | null;
          /**
           * A number or null, while `return_snooze_until` is a text or null. Compare it with null
           * instead of testing its truth: 0 is a number too, and would count as missing.
           */
          return_contacted_at: number | null;
          return_log: Json;
          return_snooze_until: string | null;
          sample: boolean;
          service: string | null;
          source: string | null;
          special_dates: Json;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      club_members: Table<
        {
          /**
           * A day without a month. Code that makes a date of it has to handle months that are too
           * short: `new Date(2023, 1, 31)` means 31 February and gives 3 March.
           */
          bill_day: number;
          client_id: string;
          created_at: number;
          deleted: boolean;
          id: string;
          pauses: Json;
          payments: Json;
          plan_name: string;
          price: number;
          reminders: Json;
          services: string | null;
          sessions: number;
          start_date: string;
          status: string;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      edu_progress: Table<
        {
          created_at: number;
          deleted: boolean;
          done: Json;
          id: string;
          last_summary_month: string | null;
          pct: number | null;
          quizzes: Json;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      /**
       * The one table here without a `user_id`: its type names nobody to whom a row belongs.
       */
      edu_rates: Table<
        {
          asked_at: string;
          /**
           * `cdi`, `ipca` and `tr` can be null while `selic` cannot, so a row may hold a part of
           * the rates. A null is a rate that is not there, which a fallback to 0 would turn into a
           * real value.
           */
          cdi: number | null;
          date: string;
          /**
           * A boolean has two values, so this id can tell at most two rows apart. A new row may
           * leave it out.
           */
          id: boolean;
          ipca: number | null;
          selic: number;
          tr: number | null;
        },
        'date' | 'selic'
      >;
      expenses: Table<
        {
          category: string;
          created_at: number;
          date: string;
          deleted: boolean;
          description: string;
          id: string;
          nfe_key: string | null;
          nfe_url: string | null;
          synced_at: number;
          updated_at: number;
          user_id: string;
          /**
           * Filled in each row, unlike `appointments.value`. A sum over both tables needs a case
           * for null on the side of the appointments.
           */
          value: number;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      external_busy: Table<
        {
          /**
           * Both ends are needed in a new row. As texts they sort by time only if they are written
           * in the same format and the same zone; otherwise they have to be parsed first.
           */
          ends_at: string;
          id: number;
          starts_at: string;
          user_id: string;
        },
        'ends_at' | 'starts_at'
      >;
      /**
       * No column is needed. `Pick<Row, never>` is an empty type, so `Insert` comes down to
       * `Partial<Row>`, and even `{}` compiles as a new row.
       */
      external_calendars: Table<
        {
          error: string | null;
          events: number;
          /**
           * A text or null, whereas the tables with `versions` have a `synced_at` that is a number
           * and filled. Code written for those does not fit this table.
           */
          synced_at: string | null;
          url: string | null;
          user_id: string;
        },
        never
      >;
      fin_accounts: Table<
        {
          /**
           * Independent of `deleted`: the type allows all four combinations of the two, so a
           * filter on one does not cover the other.
           */
          archived: boolean;
          color: string | null;
          created_at: number;
          deleted: boolean;
          id: string;
          kind: string;
          known_on: string | null;
          name: string;
          opening: number;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      fin_bills: Table<
        {
          account_id: string | null;
          active: boolean;
          amount: number;
          auto_pay: boolean;
          barcode: string | null;
          category: string | null;
          created_at: number;
          deleted: boolean;
          id: string;
          name: string;
          next_due: string;
          notified_for: string | null;
          /**
           * Both this and `barcode` can be null, and null equals null. A bare comparison of the
           * two says "the same" for a bill that has neither.
           */
          paid_barcode: string | null;
          recurrence: string;
          remind_days: number;
          scope: string;
          split: Json;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      fin_budgets: Table<
        {
          amount: number;
          /**
           * Filled here, while `fin_transactions.category` can be null. Matched by equality, a
           * transaction without a category belongs to no budget.
           */
          category: string;
          created_at: number;
          deleted: boolean;
          id: string;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      fin_cards: Table<
        {
          account_id: string | null;
          archived: boolean;
          /**
           * `closing_day` and `due_day` are bare numbers. A closing day of 25 with a due day of 5
           * fits the type, so code cannot take the due day to be the larger one.
           */
          closing_day: number;
          created_at: number;
          credit_limit: number;
          deleted: boolean;
          due_day: number;
          id: string;
          name: string;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      fin_goals: Table<
        {
          created_at: number;
          deadline: string | null;
          deleted: boolean;
          /**
           * Seen from here it is just `Json`: numbers inside have to be narrowed before they can
           * be added up and compared with `target`. `done` is a column of its own and does not
           * follow from them in the type.
           */
          deposits: Json;
          done: boolean;
          id: string;
          name: string;
          scope: string;
          synced_at: number;
          target: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      fin_settings: Table<
        {
          created_at: number;
          das_day: number;
          das_value: number;
          deleted: boolean;
          id: string;
          /**
           * Has three states. `!mei_enabled` puts null and false together; `mei_enabled === false`
           * keeps them apart.
           */
          mei_enabled: boolean | null;
          mei_limit: number;
          prolabore_pct: number;
          reserve_pct: number;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      fin_transactions: Table<
        {
          account_id: string | null;
          amount: number;
          batch_id: string | null;
          bill_id: string | null;
          card_id: string | null;
          category: string | null;
          created_at: number;
          date: string;
          deleted: boolean;
          description: string;
          id: string;
          import_id: string | null;
          installment: string | null;
          match_ref: string | null;
          note: string | null;
          paid: boolean;
          scope: string;
          synced_at: number;
          /**
           * `account_id`, `card_id` and `to_account_id` can each be null independently. A row with
           * none of them fits the type as well, so code that follows one needs an answer for its
           * absence.
           */
          to_account_id: string | null;
          type: string;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      gift_cards: Table<
        {
          amount: number;
          buyer: string | null;
          code: string;
          created_at: number;
          deleted: boolean;
          /**
           * The compiler refuses to compare it with a date text by `<` while it can be null, so
           * the card without a date has to be decided first.
           */
          expires: string | null;
          id: string;
          message: string | null;
          method: string | null;
          paid: boolean;
          recipient: string | null;
          recipient_phone: string | null;
          /**
           * No column holds what is left of `amount`. The redemptions are plain `Json`, so their
           * numbers have to be narrowed before they can be subtracted.
           */
          redemptions: Json;
          service: string | null;
          sold_at: string;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      import_batches: Table<
        {
          account_id: string | null;
          /**
           * The ids are held as `Json` and not as `string[]`, so an entry has to be narrowed to a
           * text before it serves in a lookup. `count` is stored separately, and the type does not
           * tie it to the length of a list.
           */
          card_sale_ids: Json;
          count: number;
          created_at: number;
          deleted: boolean;
          file_name: string | null;
          id: string;
          keys: Json;
          kind: string;
          matched: number;
          reverts: Json;
          sale_ids: Json;
          scope: string;
          source: string | null;
          synced_at: number;
          total_in: number;
          total_out: number;
          tx_ids: Json;
          undone: boolean;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      import_presets: Table<
        {
          created_at: number;
          deleted: boolean;
          id: string;
          kind: string;
          label: string | null;
          mapping: Json;
          signature: string;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      intake_requests: Table<
        {
          answered_at: string | null;
          client_id: string;
          /**
           * A text, as in `loyalty_redemptions`, whereas the tables with `versions` have a number.
           * Rows of both kinds can be sorted together only after conversion.
           */
          created_at: string;
          form_id: string | null;
          questions: Json;
          /**
           * A boolean or null here, while `import_presets.signature` is a text and `submit_intake`
           * takes `p_signature` as a text.
           */
          signature: boolean | null;
          title: string | null;
          token: string;
          user_id: string;
        },
        'client_id' | 'questions'
      >;
      loyalty_redemptions: Table<
        {
          client_id: string;
          created_at: string;
          /**
           * An insert may leave it out, and then has to ask for the row back to learn it: the
           * Supabase client gives no data for `insert` without `select`.
           */
          id: string;
          points: number;
          reward: string;
          source: string;
          status: string;
          updated_at: string;
          user_id: string;
        },
        'client_id' | 'points' | 'reward'
      >;
      message_templates: Table<
        {
          body: string;
          created_at: number;
          deleted: boolean;
          id: string;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      month_closings: Table<
        {
          closed_at: string;
          /**
           * The row has no `id`, so it has to be found by other columns, such as this one together
           * with `user_id`.
           */
          month: string;
          pending: number;
          summary: Json;
          user_id: string;
        },
        'closed_at' | 'month' | 'summary'
      >;
      packages: Table<
        {
          client_id: string;
          created_at: number;
          deleted: boolean;
          expires_on: string | null;
          id: string;
          name: string;
          paid: boolean;
          parts: Json | null;
          price: number;
          /**
           * Just the total: no number column here counts the sessions already used.
           */
          sessions_total: number;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      photos: Table<
        {
          client_id: string | null;
          created_at: number;
          deleted: boolean;
          duration_ms: number | null;
          id: string;
          kind: string;
          mime: string;
          name: string | null;
          /**
           * Neither `owner_id` nor `owner_type` can be null, and both are plain texts. The
           * compiler does not see which table an id belongs to, so the two have to be read
           * together.
           */
          owner_id: string;
          owner_type: string;
          size: number | null;
          /**
           * Can be null in a row that is otherwise filled, so code that fetches the file needs a
           * case for a photo without a path.
           */
          storage_path: string | null;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      products: Table<
        {
          active: boolean;
          barcode: string | null;
          category: string | null;
          cost: number;
          created_at: number;
          deleted: boolean;
          id: string;
          /**
           * The row has the minimum but no column for the present stock, so a comparison with it
           * needs a number from elsewhere.
           */
          min_stock: number;
          name: string;
          online: boolean;
          photo: string | null;
          price: number;
          sku: string | null;
          supplier_id: string | null;
          synced_at: number;
          unit: string;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      /**
       * A new row needs `synced_at` and `updated_at` here, and not `id`, unlike the other tables
       * with `versions`. An object with `id` and `updated_at` compiles as a new row of `clients`,
       * but not of this table.
       */
      profiles: Table<
        {
          address: string | null;
          bio: string | null;
          birthday_coupon: Json;
          booking_auto_confirm: boolean;
          booking_enabled: boolean;
          booking_slug: string | null;
          brand_color: string | null;
          busy_hide_pct: number;
          calendar_token: string | null;
          cancel_hours: number;
          cancel_policy: string | null;
          checkin_enabled: boolean;
          city: string | null;
          contact_phone: string | null;
          coupons: Json;
          created_at: number;
          days_ahead: number;
          deleted: boolean;
          /**
           * Filled even where `deposit_value` is null, so a type does not promise a value.
           * `noshow_fee_type` and `noshow_fee_value` stand in the same relation.
           */
          deposit_type: string;
          deposit_value: number | null;
          deposit_waive_visits: number;
          forms: Json;
          google_review_url: string | null;
          id: string;
          instagram: string | null;
          intake_questions: Json;
          loyalty: Json;
          min_notice_hours: number;
          monthly_goal: number | null;
          name: string;
          noshow_fee_type: string;
          noshow_fee_value: number | null;
          onboarded: boolean;
          page_style: Json | null;
          photo: string | null;
          photo_path: string | null;
          pix_city: string | null;
          pix_key: string | null;
          pix_key_type: string | null;
          pix_name: string | null;
          profession: string;
          queue_enabled: boolean;
          referral: Json;
          rotation: Json;
          service_goals: Json;
          /**
           * The type admits 0 and negative numbers. A loop that moves forward by this step ends
           * only if the step is above 0.
           */
          slot_step: number;
          survey: Json;
          synced_at: number;
          time_off: Json;
          /**
           * Any text compiles, but `Intl.DateTimeFormat` throws a RangeError for a zone name that
           * it does not know.
           */
          timezone: string;
          updated_at: number;
          user_id: string;
          versions: number[];
          vitrine: Json;
          working_hours: Json | null;
        },
        'synced_at' | 'updated_at'
      >;
      push_tokens: Table<
        {
          failures: number;
          kind: string;
          platform: string;
          token: string;
          updated_at: string;
          user_id: string;
        },
        'kind' | 'platform' | 'token'
      >;
      quotes: Table<
        {
          appointment_id: string | null;
          /**
           * `client_id`, `client_name` and `client_phone` can each be null. A quote may have an id
           * without a name or a name without an id, so showing it needs a last fallback.
           */
          client_id: string | null;
          client_name: string | null;
          client_phone: string | null;
          created_at: number;
          deleted: boolean;
          discount: number;
          id: string;
          items: Json;
          notes: string | null;
          responded_at: string | null;
          response_message: string | null;
          response_name: string | null;
          status: string;
          synced_at: number;
          title: string | null;
          token: string;
          /**
           * Stored beside `items` and `discount` and not tied to them by the type: an update of
           * `items` alone compiles and leaves out the total.
           */
          total: number;
          updated_at: number;
          user_id: string;
          valid_until: string | null;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      sales: Table<
        {
          canceled: boolean;
          change: number | null;
          client_id: string | null;
          created_at: number;
          date: string;
          deleted: boolean;
          discount: number;
          id: string;
          items: Json;
          member_id: string | null;
          method: string;
          note: string | null;
          /**
           * Separate from `id`: a new row must give the text id, but may leave out this number.
           */
          number: number;
          paid: boolean;
          parts: Json | null;
          received: number | null;
          session_id: string | null;
          subtotal: number;
          synced_at: number;
          time: string;
          total: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      services: Table<
        {
          consumption: Json;
          created_at: number;
          deleted: boolean;
          duration_min: number | null;
          frequency_days: number | null;
          id: string;
          name: string;
          names: Json;
          /**
           * Two services may have the same position as far as the type goes. A sort that must come
           * out the same on each device needs a second key, such as `id`.
           */
          position: number;
          /**
           * Null and 0 are both allowed and differ. A truth test would treat a service that costs
           * 0 like one without a price.
           */
          price: number | null;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      stock_moves: Table<
        {
          counted: number | null;
          created_at: number;
          date: string;
          deleted: boolean;
          id: string;
          kind: string;
          note: string | null;
          product_id: string;
          /**
           * A number even where `counted` is filled, so the two can stand side by side and neither
           * can be told from the absence of the other.
           */
          qty: number;
          sale_id: string | null;
          synced_at: number;
          unit_cost: number | null;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      suppliers: Table<
        {
          created_at: number;
          deleted: boolean;
          doc: string | null;
          email: string | null;
          id: string;
          /**
           * Of the columns that describe the supplier this one cannot be null; `doc`, `email`,
           * `notes` and `phone` each need a case for it.
           */
          name: string;
          notes: string | null;
          phone: string | null;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      team_members: Table<
        {
          active: boolean;
          created_at: number;
          deleted: boolean;
          id: string;
          name: string;
          online: boolean;
          payouts: Json;
          pct_product: number;
          pct_service: number;
          phone: string | null;
          /**
           * Easily confused with `pct_service`, which is a number. Where a number is expected the
           * compiler refuses this one, but a number is valid `Json`, so the reverse mistake
           * compiles.
           */
          service_pct: Json;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      trips: Table<
        {
          appointment_id: string | null;
          cost_per_km: number;
          created_at: number;
          date: string;
          deleted: boolean;
          destination: string | null;
          id: string;
          /**
           * Filled even where `odo_start` and `odo_end` are null. A distance taken from those two
           * needs both: 1200 and 1250 give 50, and one alone gives nothing.
           */
          km: number;
          odo_end: number | null;
          odo_start: number | null;
          origin: string | null;
          purpose: string | null;
          scope: string;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      waitlist: Table<
        {
          client_id: string;
          created_at: number;
          /**
           * Either end can be null without the other, so a range may be open on one side or on
           * both.
           */
          date_from: string | null;
          date_to: string | null;
          deleted: boolean;
          done: boolean;
          id: string;
          note: string | null;
          offered_at: number | null;
          period: string;
          service: string | null;
          synced_at: number;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
      walkins: Table<
        {
          appointment_id: string | null;
          called_at: number | null;
          created_at: number;
          deleted: boolean;
          done_at: number | null;
          duration_min: number | null;
          id: string;
          /**
           * Filled in each row, so a sort by it needs no case for null, unlike one by `called_at`
           * or `done_at`.
           */
          joined_at: number;
          name: string;
          phone: string | null;
          service: string | null;
          source: string;
          status: string;
          synced_at: number;
          token: string;
          updated_at: number;
          user_id: string;
          versions: number[];
        },
        'id' | 'updated_at'
      >;
    };
    /**
     * A record without keys: there is no view that could be named.
     */
    Views: Record<never, never>;
    /**
     * Arguments are sent by name, so their keys have to be those of the SQL function, and their
     * order does not matter. Each of them accepts null, so the compiler does not stop a call whose
     * value was not found; the caller has to look first.
     */
    Functions: {
      admin_activation: {
        Args: {
          /**
           * Has to be given, if only as null: `{ p_days: null }` compiles and `{}` does not.
           */
          p_days: number | null;
        };
        Returns: Json;
      };
      /**
       * No value fits `never`, so such a function is called by its name alone.
       */
      admin_auth_stats: { Args: never; Returns: Json };
      admin_boot_times: {
        Args: {
          p_days: number | null;
        };
        Returns: Json;
      };
      admin_edu_stats: { Args: never; Returns: Json };
      admin_errors: {
        Args: {
          /**
           * With the `?` it may be left out, and then the default of the SQL function applies.
           * Null is not the same as leaving it out: it is passed on as null.
           */
          p_limit?: number | null;
        };
        Returns: Json;
      };
      admin_overview: { Args: never; Returns: Json };
      admin_set_blocked: {
        Args: {
          p_user: string | null;
          p_blocked: boolean | null;
        };
        /**
         * No data comes back. That the call worked shows in the missing `error` of its result.
         */
        Returns: undefined;
      };
      admin_users: {
        Args: {
          p_search?: string | null;
          p_limit?: number | null;
          p_offset?: number | null;
        };
        Returns: Json;
      };
      /**
       * Takes no user, so it can only go by who calls; `is_blocked` is told the user in `p_user`.
       */
      am_i_blocked: { Args: never; Returns: boolean };
      book_class: {
        Args: {
          p_slug: string | null;
          p_group: string | null;
          p_date: string | null;
          p_name: string | null;
          p_phone: string | null;
          p_key?: string | null;
        };
        Returns: Json;
      };
      cancel_class_booking: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      check_coupon: {
        Args: {
          p_slug: string | null;
          p_service: string | null;
          p_code: string | null;
        };
        Returns: Json;
      };
      checkin: {
        Args: {
          p_slug: string | null;
          p_phone: string | null;
        };
        Returns: Json;
      };
      claim_campaign_mails: {
        Args: {
          p_user: string | null;
          p_campaign: string | null;
          p_clients: string[] | null;
          p_most: number | null;
        };
        Returns: Json;
      };
      client_portal_link: {
        Args: {
          p_client: string | null;
        };
        /**
         * The text itself is the `data` of the call, not an object with the text in a field.
         */
        Returns: string;
      };
      delete_my_account: {
        Args: {
          /**
           * The one argument here without `p_` before its name. Sent as `p_confirm` it would match
           * no parameter.
           */
          confirm: string | null;
        };
        Returns: undefined;
      };
      email_optout: {
        Args: {
          p_slug: string | null;
          p_email: string | null;
        };
        Returns: Json;
      };
      email_quota: { Args: never; Returns: Json };
      ensure_booking_slug: { Args: never; Returns: string };
      ensure_calendar_token: {
        Args: {
          p_rotate?: boolean | null;
        };
        Returns: string;
      };
      files_of_gone: {
        Args: never;
        /**
         * A list of typed rows, where most functions give `Json`: `bucket` and `name` can be read
         * without narrowing. With nothing to report the list is empty.
         */
        Returns: {
          bucket: string;
          name: string;
        }[];
      };
      get_accountant_share: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_booking: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_brand: {
        Args: {
          p_slug: string | null;
        };
        Returns: string;
      };
      get_calendar: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_checkin: {
        Args: {
          p_slug: string | null;
        };
        Returns: Json;
      };
      get_class_booking: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_client_portal: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_directory: {
        Args: {
          /**
           * All four arguments may be left out, so `{}` is enough for a call.
           */
          p_q?: string | null;
          p_city?: string | null;
          p_profession?: string | null;
          p_offset?: number | null;
        };
        Returns: Json;
      };
      get_gift_card: {
        Args: {
          p_code: string | null;
        };
        Returns: Json;
      };
      get_intake: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_loyalty_points: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_page_style: {
        Args: {
          p_slug: string | null;
        };
        Returns: Json;
      };
      get_page_style_by_token: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_picture: {
        Args: {
          p_slug: string | null;
          p_product?: string | null;
        };
        Returns: string;
      };
      get_public_agenda: {
        Args: {
          p_slug: string | null;
        };
        Returns: Json;
      };
      get_public_catalog: {
        Args: {
          p_slug: string | null;
        };
        Returns: Json;
      };
      get_public_classes: {
        Args: {
          p_slug: string | null;
        };
        Returns: Json;
      };
      get_public_slots: {
        Args: {
          p_slug: string | null;
          p_service: string | null;
          p_date: string | null;
          p_member?: string | null;
        };
        /**
         * An empty list is truthy in JavaScript, so whether there is a slot has to be read from
         * its length.
         */
        Returns: string[];
      };
      get_queue: {
        Args: {
          p_slug: string | null;
        };
        Returns: Json;
      };
      get_queue_ticket: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_quote: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      get_rating: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      is_account_deleted: {
        Args: {
          p_user: string | null;
        };
        /**
         * When a call fails, the client gives null as `data`, which is as falsy as false. Look at
         * `error` before taking the answer as a no.
         */
        Returns: boolean;
      };
      is_admin: { Args: never; Returns: boolean };
      is_blocked: {
        Args: {
          p_user: string | null;
        };
        Returns: boolean;
      };
      join_queue: {
        Args: {
          p_slug: string | null;
          p_name: string | null;
          p_phone: string | null;
          p_service?: string | null;
          p_key?: string | null;
        };
        Returns: Json;
      };
      leave_queue: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      rate_booking: {
        Args: {
          p_token: string | null;
          p_stars: number | null;
          p_comment?: string | null;
          p_public?: boolean | null;
          p_nps?: number | null;
          p_answer?: string | null;
        };
        Returns: Json;
      };
      redeem_loyalty_points: {
        Args: {
          p_token: string | null;
          p_reward: string | null;
        };
        Returns: Json;
      };
      replace_external_busy: {
        Args: {
          /**
           * The spans go in as `Json`, so a misspelt key inside one compiles, although the columns
           * of `external_busy` are typed.
           */
          p_spans: Json | null;
          p_url?: string | null;
        };
        Returns: number;
      };
      report_deposit: {
        Args: {
          p_token: string | null;
        };
        Returns: Json;
      };
      request_booking: {
        /**
         * The first six arguments have to be given, the seven from `p_note` on may be left out.
         * Those six are all texts, so the compiler does not notice a date and a time that were
         * exchanged.
         */
        Args: {
          p_slug: string | null;
          p_service: string | null;
          p_date: string | null;
          p_time: string | null;
          p_name: string | null;
          p_phone: string | null;
          p_note?: string | null;
          p_coupon?: string | null;
          p_member?: string | null;
          p_accept?: boolean | null;
          p_ref?: string | null;
          p_key?: string | null;
          p_price?: number | null;
        };
        Returns: Json;
      };
      respond_booking: {
        Args: {
          p_token: string | null;
          p_action: string | null;
          p_message?: string | null;
        };
        Returns: Json;
      };
      respond_quote: {
        Args: {
          p_token: string | null;
          p_action: string | null;
          p_name?: string | null;
          p_message?: string | null;
          /**
           * A text, while the `versions` columns hold numbers; a number taken from one has to be
           * converted before it fits.
           */
          p_version?: string | null;
        };
        Returns: Json;
      };
      settle_campaign_mails: {
        Args: {
          p_user: string | null;
          p_campaign: string | null;
          /**
           * `p_done` and `p_free` have the same type, so exchanging them compiles, and so does one
           * id that stands in both.
           */
          p_done: string[] | null;
          p_free: string[] | null;
        };
        Returns: undefined;
      };
      submit_intake: {
        Args: {
          p_token: string | null;
          p_answers: Json | null;
          p_signature?: string | null;
        };
        /**
         * A false arrives as `data` and not as an `error`, so the caller has to look at both.
         */
        Returns: boolean;
      };
      sync_news: {
        Args: {
          /**
           * Marks and answer are both `Json`: the compiler does not check their form, and a change
           * of it has to be made on both sides together.
           */
          p_marks: Json | null;
        };
        Returns: Json;
      };
    };
  };
};

/** A row of a table, as it is read. */
export type Tables<Name extends keyof Database['public']['Tables']> =
  Database['public']['Tables'][Name]['Row'];
