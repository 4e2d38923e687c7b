const { withMainActivity } = require('expo/config-plugins');

const BEFORE_CREATE = `    // Android starts an app that it had ended with the intent of last time, which was used then.
    val isOld = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isOld) setIntent(Intent(Intent.ACTION_MAIN))
`;

const NEW_INTENT = `
  /** The toolkit drops what comes before it has started, and then asks for the activity's intent. */
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

/** Lets links, shares and the app's shortcuts arrive once each, also when Android had ended the app. */
module.exports = (config) =>
  withMainActivity(config, (change) => {
    const { modResults } = change;
    modResults.contents = [
      ['import android.os.Build\n', (line) => `import android.content.Intent\n${line}`],
      ['    super.onCreate(null)\n  }\n', (end) => BEFORE_CREATE + end + NEW_INTENT],
    ].reduce(put, modResults.contents);
    return change;
  });

function put(code, [place, around]) {
  if (!code.includes(place)) throw new Error(`The generated MainActivity no longer has "${place.trim()}"`);
  // It may be the project of an earlier time, with all of this in it.
  return code.includes(around(place)) ? code : code.replace(place, around);
}
