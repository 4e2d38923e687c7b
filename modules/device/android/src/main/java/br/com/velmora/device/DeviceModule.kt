package br.com.velmora.device

import android.content.Context
import android.content.Intent
import android.graphics.Bitmap
import android.graphics.Canvas
import android.graphics.Color
import android.graphics.PorterDuff
import android.net.Uri
import android.os.Build
import android.view.WindowManager
import androidx.core.view.WindowCompat
import androidx.core.view.WindowInsetsCompat
import androidx.core.view.WindowInsetsControllerCompat
import com.google.mlkit.vision.common.InputImage
import com.tom_roush.pdfbox.android.PDFBoxResourceLoader
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.sharedobjects.SharedRef
import java.io.File
import java.io.FileNotFoundException
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

/** What only the phone can do well and no package does for this app. `native/device.ts` is its other side. */
class DeviceModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  @Volatile private var shared: Intent? = null

  override fun definition() = ModuleDefinition {
    Name("VelmoraDevice")

    AsyncFunction("pbkdf2") Coroutine { password: String, salt: ByteArray, rounds: Int ->
      withContext(Dispatchers.Default) { pbkdf2(password, salt, rounds) }
    }

    AsyncFunction("pdfPageCount") Coroutine { uri: String ->
      withContext(Dispatchers.IO) { pdfPageCount(pdfAt(uri)) }
    }

    AsyncFunction("pdfText") Coroutine { uri: String, first: Int, last: Int ->
      withContext(Dispatchers.IO) { pdfText(pdfAt(uri), first, last) }
    }

    AsyncFunction("pdfOcrPage") Coroutine { uri: String, page: Int ->
      withContext(Dispatchers.IO) { pdfOcrPage(pdfAt(uri), page) }
    }

    Function("whiteGround") { picture: SharedRef<Bitmap> ->
      if (picture.ref.isMutable) Canvas(picture.ref).drawColor(Color.WHITE, PorterDuff.Mode.DST_OVER)
    }

    AsyncFunction("imageText") Coroutine { uri: String ->
      withContext(Dispatchers.IO) { recognize(InputImage.fromFilePath(context, Uri.parse(uri))).text }
    }

    AsyncFunction("setShortcuts") Coroutine { shortcuts: List<Shortcut> ->
      withContext(Dispatchers.IO) { setShortcuts(context, shortcuts) }
    }

    Events("onShare")

    // What opened the app is known to the activity alone, what reached it later only to this listener.
    OnNewIntent { intent ->
      if (isShare(intent)) {
        shared = intent
        sendEvent("onShare")
      }
    }

    Function("takeShared") {
      sequenceOf(shared, appContext.currentActivity?.intent)
        .filterNotNull()
        .mapNotNull { takeShared(it, context.contentResolver) }
        .firstOrNull()
    }

    AsyncFunction("keepScreenOn") Coroutine { on: Boolean -> withContext(Dispatchers.Main) { keepScreenOn(on) } }

    AsyncFunction("hideInRecents") Coroutine { on: Boolean -> withContext(Dispatchers.Main) { hideInRecents(on) } }

    AsyncFunction("setImmersive") Coroutine { on: Boolean -> withContext(Dispatchers.Main) { setImmersive(on) } }
  }

  /** The library looks for its fonts among the app's files. */
  private fun pdfAt(uri: String): File {
    PDFBoxResourceLoader.init(context)
    return File(Uri.parse(uri).path ?: throw FileNotFoundException(uri))
  }

  private fun keepScreenOn(on: Boolean): Boolean {
    val window = appContext.throwingActivity.window
    if (on) window.addFlags(WindowManager.LayoutParams.FLAG_KEEP_SCREEN_ON)
    else window.clearFlags(WindowManager.LayoutParams.FLAG_KEEP_SCREEN_ON)
    return true
  }

  /** Older phones have one switch for that list and for all pictures of the screen. */
  private fun hideInRecents(on: Boolean): Boolean {
    val activity = appContext.throwingActivity
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) activity.setRecentsScreenshotEnabled(!on)
    else if (on) activity.window.addFlags(WindowManager.LayoutParams.FLAG_SECURE)
    else activity.window.clearFlags(WindowManager.LayoutParams.FLAG_SECURE)
    return true
  }

  /** A swipe from the edge shows the bars of the system for a moment. */
  private fun setImmersive(on: Boolean): Boolean {
    val window = appContext.throwingActivity.window
    val bars = WindowCompat.getInsetsController(window, window.decorView)
    bars.systemBarsBehavior = WindowInsetsControllerCompat.BEHAVIOR_SHOW_TRANSIENT_BARS_BY_SWIPE
    if (on) bars.hide(WindowInsetsCompat.Type.systemBars()) else bars.show(WindowInsetsCompat.Type.systemBars())
    return true
  }
}
