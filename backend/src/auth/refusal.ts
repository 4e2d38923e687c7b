/** Answers of the hosted service, word for word: the app recognises them by these texts. */
const refusals = {
  bad_jwt: [401, 'Invalid or expired API key or token'],
  email_not_confirmed: [400, 'Email not confirmed'],
  // Hosted it is a 500, of which the client drops the words.
  email_not_sent: [400, 'Error sending the mail'],
  invalid_credentials: [400, 'Invalid login credentials'],
  otp_expired: [403, 'Token has expired or is invalid'],
  over_email_send_rate_limit: [429, 'Email rate limit exceeded'],
  over_request_rate_limit: [429, 'Request rate limit reached'],
  phone_provider_disabled: [400, 'Unsupported phone provider'],
  provider_disabled: [400, 'Unsupported provider: provider is not enabled'],
  reauthentication_needed: [400, 'Password update requires reauthentication'],
  reauthentication_not_valid: [422, 'Nonce has expired or is invalid'],
  refresh_token_already_used: [400, 'Invalid Refresh Token: Already Used'],
  refresh_token_not_found: [400, 'Invalid Refresh Token: Refresh Token Not Found'],
  same_password: [422, 'New password should be different from the old password.'],
  session_not_found: [403, 'Session from session_id claim in JWT does not exist'],
  unsupported_grant_type: [400, 'Unsupported grant type'],
  validation_failed: [400, 'Unable to validate email address: invalid format'],
  weak_password: [422, 'Password should be at least 8 characters.'],
} as const;

/**
 * An error that carries its own HTTP answer. Code anywhere below a route throws it with a key of
 * `refusals`, and `authRoutes` sends it with the matching status; the compiler rejects keys that
 * aren't in the table.
 */
export class Refusal extends Error {
  readonly status: (typeof refusals)[keyof typeof refusals][0];

  /**
   * `code` is the key, such as `weak_password`, and not the number that the answer calls `code`.
   */
  constructor(readonly code: keyof typeof refusals) {
    super(refusals[code][1]);
    this.status = refusals[code][0];
  }

  /**
   * Called by `JSON.stringify` when the error is sent; an error's message would otherwise be left
   * out. `weak_password` gives `code` 422, `error_code` `weak_password` and the text as `msg`.
   */
  toJSON() {
    return { code: this.status, error_code: this.code, msg: this.message };
  }
}
