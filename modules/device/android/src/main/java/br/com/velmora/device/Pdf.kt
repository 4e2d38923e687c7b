package br.com.velmora.device

import android.graphics.Bitmap
import android.graphics.Color
import android.graphics.pdf.PdfRenderer
import android.os.ParcelFileDescriptor
import com.google.android.gms.tasks.Tasks
import com.google.mlkit.vision.common.InputImage
import com.google.mlkit.vision.text.Text
import com.google.mlkit.vision.text.TextRecognition
import com.google.mlkit.vision.text.latin.TextRecognizerOptions
import com.tom_roush.pdfbox.pdmodel.PDDocument
import com.tom_roush.pdfbox.text.PDFTextStripper
import com.tom_roush.pdfbox.text.TextPosition
import java.io.File
import org.json.JSONArray
import org.json.JSONObject

// What is in the JSON says native/pdf.ts.

internal fun pdfPageCount(file: File): Int = PDDocument.load(file).use { it.numberOfPages }

/** The words that the file holds for these pages, the last one included. */
internal fun pdfText(file: File, first: Int, last: Int): String =
  PDDocument.load(file).use { document ->
    val pages = (first..last).map { JSONObject().put("p", it).put("items", PageWords(it).of(document)) }
    JSONArray(pages).toString()
  }

/** The words in the picture of a page. */
internal fun pdfOcrPage(file: File, page: Int): String {
  val words = JSONArray()
  val lines = recognize(InputImage.fromBitmap(pictureOf(file, page), 0)).textBlocks.flatMap { it.lines }
  lines.forEachIndexed { number, line ->
    for (word in line.elements) {
      val box = word.boundingBox ?: continue
      val top = line.boundingBox?.top ?: box.top
      words.put(itemOf(word.text, box.left, top, box.width(), box.height()).put("line", number))
    }
  }
  return words.toString()
}

internal fun recognize(image: InputImage): Text =
  TextRecognition.getClient(TextRecognizerOptions.DEFAULT_OPTIONS).use { Tasks.await(it.process(image)) }

/** Gathers the words of a page with their places; the class below it only writes them one after the other. */
private class PageWords(page: Int) : PDFTextStripper() {
  private val words = JSONArray()

  init {
    sortByPosition = true
    startPage = page
    endPage = page
  }

  fun of(document: PDDocument): JSONArray {
    getText(document)
    return words
  }

  override fun writeString(text: String, letters: List<TextPosition>) {
    // A printed blank ends no word here, however wide the gap behind it.
    var word = emptyList<TextPosition>()
    for (letter in letters) {
      if (letter.unicode.isBlank()) {
        add(word)
        word = emptyList()
      } else word = word + letter
    }
    add(word)
  }

  private fun add(word: List<TextPosition>) {
    val first = word.firstOrNull() ?: return
    val last = word.last()
    val width = last.xDirAdj + last.widthDirAdj - first.xDirAdj
    val height = word.maxOf { it.heightDir }
    words.put(itemOf(word.joinToString("") { it.unicode }, first.xDirAdj, first.yDirAdj, width, height))
  }
}

private fun itemOf(text: String, x: Number, y: Number, width: Number, height: Number): JSONObject =
  JSONObject().put("s", text).put("x", x).put("y", y).put("w", width).put("h", height)

/** 200 dots to the inch, fewer where a scanner made a page of metres. On white: a page has no colour of its own. */
private fun pictureOf(file: File, page: Int): Bitmap =
  PdfRenderer(ParcelFileDescriptor.open(file, ParcelFileDescriptor.MODE_READ_ONLY)).use { document ->
    document.openPage(page - 1).use {
      val scale = minOf(200f / 72, 3600f / maxOf(it.width, it.height))
      val (width, height) = listOf(it.width, it.height).map { side -> (side * scale).toInt().coerceAtLeast(1) }
      val picture = Bitmap.createBitmap(width, height, Bitmap.Config.ARGB_8888)
      picture.eraseColor(Color.WHITE)
      it.render(picture, null, null, PdfRenderer.Page.RENDER_MODE_FOR_DISPLAY)
      picture
    }
  }
