package br.com.velmora.device

import android.content.Context
import android.content.Intent
import android.net.Uri
import androidx.core.content.pm.ShortcutInfoCompat
import androidx.core.content.pm.ShortcutManagerCompat
import androidx.core.graphics.drawable.IconCompat
import expo.modules.kotlin.records.Field
import expo.modules.kotlin.records.Record

internal class Shortcut : Record {
  @Field val id: String = ""
  @Field val title: String = ""
  /** Name of a picture among the resources. */
  @Field val icon: String = ""
  @Field val link: String = ""
}

/** They take the place of those set before. Some phones show fewer, and refuse a longer list. */
internal fun setShortcuts(context: Context, shortcuts: List<Shortcut>): Boolean {
  val most = ShortcutManagerCompat.getMaxShortcutCountPerActivity(context)
  return ShortcutManagerCompat.setDynamicShortcuts(context, shortcuts.take(most).map { infoOf(context, it) })
}

private fun infoOf(context: Context, shortcut: Shortcut): ShortcutInfoCompat {
  val open = Intent(Intent.ACTION_VIEW, Uri.parse(shortcut.link)).setPackage(context.packageName)
  val icon = context.resources.getIdentifier(shortcut.icon, "drawable", context.packageName)
  return ShortcutInfoCompat.Builder(context, shortcut.id)
    .setShortLabel(shortcut.title)
    .setIcon(IconCompat.createWithResource(context, icon))
    .setIntent(open)
    .build()
}
