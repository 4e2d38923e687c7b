package br.com.velmora.device

import javax.crypto.Mac
import javax.crypto.spec.SecretKeySpec
import kotlin.experimental.xor

private const val DIGEST = "HmacSHA256"
private val FIRST_BLOCK = byteArrayOf(0, 0, 0, 1)

/** A key of 32 bytes. The system's own function takes no other letters than those of ASCII on older phones. */
internal fun pbkdf2(password: String, salt: ByteArray, rounds: Int): ByteArray {
  val mac = Mac.getInstance(DIGEST).apply { init(SecretKeySpec(password.toByteArray(), DIGEST)) }
  var block = mac.doFinal(salt + FIRST_BLOCK)
  val key = block.copyOf()
  repeat(rounds - 1) {
    block = mac.doFinal(block)
    for (place in key.indices) key[place] = key[place] xor block[place]
  }
  return key
}
