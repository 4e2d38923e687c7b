package br.com.velmora.device

import android.content.Context
import android.content.Intent
import android.net.Uri
import android.view.WindowManager
import androidx.core.view.WindowCompat
import androidx.core.view.WindowInsetsCompat
import androidx.core.view.WindowInsetsControllerCompat
import com.google.android.gms.tasks.Tasks
import com.google.mlkit.vision.common.InputImage
import com.google.mlkit.vision.text.TextRecognition
import com.google.mlkit.vision.text.latin.TextRecognizerOptions
import com.tom_roush.pdfbox.android.PDFBoxResourceLoader
import com.tom_roush.pdfbox.pdmodel.PDDocument
import com.tom_roush.pdfbox.text.PDFTextStripper
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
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

    AsyncFunction("pdfText") Coroutine { uri: String, password: String ->
      withContext(Dispatchers.IO) { pdfText(Uri.parse(uri), password) }
    }

    AsyncFunction("imageText") Coroutine { uri: String ->
      withContext(Dispatchers.IO) { imageText(Uri.parse(uri)) }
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

    AsyncFunction("setImmersive") Coroutine { on: Boolean -> withContext(Dispatchers.Main) { setImmersive(on) } }
  }

  /** The lines of a table stay together, as they stand on the page. */
  private fun pdfText(uri: Uri, password: String): String {
    PDFBoxResourceLoader.init(context)
    val stream = context.contentResolver.openInputStream(uri) ?: throw FileNotFoundException(uri.toString())
    return stream.use { PDDocument.load(it, password) }.use { document ->
      PDFTextStripper().apply { sortByPosition = true }.getText(document)
    }
  }

  private fun imageText(uri: Uri): String =
    TextRecognition.getClient(TextRecognizerOptions.DEFAULT_OPTIONS).use { recognizer ->
      Tasks.await(recognizer.process(InputImage.fromFilePath(context, uri))).text
    }

  private fun keepScreenOn(on: Boolean): Boolean {
    val window = appContext.throwingActivity.window
    if (on) window.addFlags(WindowManager.LayoutParams.FLAG_KEEP_SCREEN_ON)
    else window.clearFlags(WindowManager.LayoutParams.FLAG_KEEP_SCREEN_ON)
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
