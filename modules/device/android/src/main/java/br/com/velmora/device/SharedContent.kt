package br.com.velmora.device

import android.content.ContentResolver
import android.content.Intent
import android.net.Uri
import android.provider.OpenableColumns
import androidx.core.content.IntentCompat
import org.json.JSONObject

private const val TAKEN = "br.com.velmora.TAKEN"

internal fun isShare(intent: Intent) = intent.action == Intent.ACTION_SEND

/** What another app has shared with this intent, as JSON; null when that was nothing, or it was given out before. */
internal fun takeShared(intent: Intent, resolver: ContentResolver): String? {
  // The list of recent apps opens the app with the intent of last time.
  val isOld = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
  if (!isShare(intent) || isOld || intent.hasExtra(TAKEN)) return null
  intent.putExtra(TAKEN, true)

  // A plain path could name a file of this app, which the sender has no right to.
  val file = IntentCompat.getParcelableExtra(intent, Intent.EXTRA_STREAM, Uri::class.java)
    ?.takeIf { it.scheme == ContentResolver.SCHEME_CONTENT }
  val text = intent.getCharSequenceExtra(Intent.EXTRA_TEXT)?.toString()
  if (file == null && text == null) return null
  return JSONObject()
    .put("type", file?.let(resolver::getType) ?: intent.type ?: "text/plain")
    .put("text", text)
    .put("file", file?.toString())
    .put("name", file?.let { nameOf(it, resolver) })
    .toString()
}

private fun nameOf(file: Uri, resolver: ContentResolver): String? =
  resolver.query(file, arrayOf(OpenableColumns.DISPLAY_NAME), null, null, null)?.use { row ->
    if (row.moveToFirst()) row.getString(0) else null
  }
