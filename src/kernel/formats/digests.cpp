/*
 * Computes MD5 through mbedTLS, converts bytes to and from Base64 and percent escapes, and draws
 * random bytes from the system, also for GUIDs. Raw bytes travel in std::string. Only Md5 keeps
 * state between calls, from its constructor through add() to finish(); the other functions stand
 * alone.
 */
#include "kernel/formats/digests.h"

#include <sys/random.h>

#include <istream>

#include "kernel/Error.h"
#include "kernel/formats/mbedtls.h"
#include "kernel/text.h"

static const uint8_t* data(std::string_view bytes) { return reinterpret_cast<const uint8_t*>(bytes.data()); }
static uint8_t* data(std::string& bytes) { return reinterpret_cast<uint8_t*>(bytes.data()); }

struct Md5::State {
  State() { mbedtls_md5_init(&context); }
  ~State() { mbedtls_md5_free(&context); }
  mbedtls_md5_context context;
};
Md5::Md5() : state_(std::make_unique<State>()) { mbedtls_md5_starts(&state_->context); }
// Has to stand where State is complete, or unique_ptr couldn't delete it.
Md5::~Md5() = default;
void Md5::add(std::string_view bytes) { mbedtls_md5_update(&state_->context, data(bytes), bytes.size()); }
std::string Md5::finish() {
  std::string digest(16, '\0');
  mbedtls_md5_finish(&state_->context, data(digest));
  return digest;
}

std::string md5(std::string_view bytes) {
  std::string digest(16, '\0');
  mbedtls_md5(data(bytes), bytes.size(), data(digest));
  return digest;
}
std::string md5Hex(std::string_view bytes) { return toHex(md5(bytes)); }
std::string md5Hex(std::istream& stream) {
  Md5 digest;
  std::string block(1 << 16, '\0');
  do {
    stream.read(block.data(), std::streamsize(block.size()));
    // The last read usually comes up short and fails the stream, but its gcount() bytes still
    // belong to the digest.
    digest.add({block.data(), size_t(stream.gcount())});
  } while (stream);
  if (!stream.eof()) throw FileError("a file can't be read to its end");
  return toHex(digest.finish());
}

static constexpr std::string_view base64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string toBase64(std::string_view bytes) {
  std::string text;
  text.reserve((bytes.size() + 2) / 3 * 4);
  for (size_t i = 0; i < bytes.size(); i += 3) {
    size_t count = std::min<size_t>(3, bytes.size() - i);
    uint32_t bits = 0;
    for (size_t k = 0; k < 3; k++) bits = bits << 8 | (k < count ? uint8_t(bytes[i + k]) : 0);
    // `count` bytes fill count + 1 digits and "=" the rest: "A" gives the bits 0x410000, the
    // digits 16 and 16, and so "QQ==".
    for (size_t k = 0; k < 4; k++) text += k <= count ? base64Digits[bits >> (18 - 6 * k) & 63] : '=';
  }
  return text;
}

std::string fromBase64(std::string_view text) {
  static constexpr auto values = [] {
    std::array<int8_t, 256> table{};
    table.fill(-1);
    for (int i = 0; i < 64; i++) table[uint8_t(base64Digits[i])] = int8_t(i);
    return table;
  }();
  std::string bytes;
  bytes.reserve(text.size() / 4 * 3);
  uint32_t bits = 0;
  size_t digits = 0, padding = 0;
  for (char c : text) {
    if (c == ' ' || (c >= '\t' && c <= '\r')) continue;
    int value = values[uint8_t(c)];
    // At most two "=" may come, and no digit after them.
    if (c == '=' ? ++padding > 2 : value < 0 || padding) throw FormatError("the text is no Base64");
    bits = bits << 6 | (value & 63);
    if (++digits % 4) continue;
    // Digits of earlier groups are still in the upper bits; the conversion to char cuts them off.
    // The filler bits that "=" brought lie in the bytes left out here.
    for (size_t k = 0; k < 3 - padding; k++) bytes += char(bits >> (16 - 8 * k));
  }
  if (digits % 4) throw FormatError("a Base64 text is incomplete");
  return bytes;
}

std::string escapeUri(std::string_view text) {
  std::string escaped;
  for (char c : text) {
    // `c | 32` folds capitals to small letters; bytes of characters beyond ASCII fall outside the
    // range and are escaped one by one.
    bool plain = isDigit(c) || ((c | 32) >= 'a' && (c | 32) <= 'z') || contains("-._~", {&c, 1});
    if (plain)
      escaped += c;
    else
      escaped.append("%").append(upper(toHex({&c, 1})));
  }
  return escaped;
}

std::string unescapeUri(std::string_view text) {
  std::string plain;
  // Gives -1 for no digit and behind the end. `| 32` accepts capitals but would also turn the
  // control character 0x10 into "0", which the comparison with '0' rules out.
  auto digit = [&](size_t i) {
    size_t value = i < text.size() ? std::string_view("0123456789abcdef").find(char(text[i] | 32)) : text.npos;
    return value == text.npos || text[i] < '0' ? -1 : int(value);
  };
  for (size_t i = 0; i < text.size(); i++) {
    bool escaped = text[i] == '%' && digit(i + 1) >= 0 && digit(i + 2) >= 0;
    plain += escaped ? char(digit(i + 1) << 4 | digit(i + 2)) : text[i];
    if (escaped) i += 2;
  }
  // Checked as a whole, since one character may be spread over several escapes.
  return validText(plain);
}

std::string randomBytes(size_t count) {
  std::string bytes(count, '\0');
  for (size_t at = 0; at < count; at += 256)  // the system hands out so many at a time
    if (getentropy(&bytes[at], std::min<size_t>(256, count - at))) throw Error("the system gives no random bytes");
  return bytes;
}

std::string newGuid() {
  std::string bytes = randomBytes(16);
  bytes[6] = char((bytes[6] & 0x0F) | 0x40);  // marks a random one
  // The top bits 10 mark the standard layout, so the fourth group begins with 8, 9, a or b.
  bytes[8] = char((bytes[8] & 0x3F) | 0x80);
  std::string text = toHex(bytes);
  // Each place counts the dashes already inserted: 8, 12 + 1, 16 + 2, 20 + 3.
  for (size_t at : {8, 13, 18, 23}) text.insert(at, "-");
  return text;
}
