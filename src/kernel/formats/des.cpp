/*
 * Encrypts and decrypts DES in CBC mode. Encryption is one call to mbedTLS, because each block
 * depends on the encrypted one before it. Decryption has no such chain: desDecrypt() has the data
 * cut into slices for several threads, decrypt() takes each slice four blocks at a time through
 * tables built at compile time, and mbedTLS does the remaining blocks. Both ways use the key
 * schedule that Context sets up. The padding is checked and removed once all slices are done.
 */
#include <atomic>
#include <bit>
#include <future>
#include <thread>

#include "kernel/Error.h"
#include "kernel/formats/digests.h"
#include "kernel/formats/mbedtls.h"

static const uint8_t* octets(std::string_view bytes) { return reinterpret_cast<const uint8_t*>(bytes.data()); }
static uint8_t* octets(std::string& bytes) { return reinterpret_cast<uint8_t*>(bytes.data()); }

namespace {

// The checks come before mbedtls_des_init, so a refused key leaves nothing to free.
struct Context : mbedtls_des_context {
  Context(std::string_view key, std::string_view start, bool encrypt) {
    if (key.size() != 8 || start.size() != 8) throw FormatError("DES takes a key and a start value of 8 bytes each");
    // The weak keys are listed with odd parity, so the comparison needs a copy brought to that
    // form: eight bytes FF become FE and are found. The schedule takes the key as given, since DES
    // ignores the parity bits.
    std::string odd(key);
    mbedtls_des_key_set_parity(octets(odd));
    if (mbedtls_des_key_check_weak(octets(odd))) throw FormatError("this DES key protects nothing");
    mbedtls_des_init(this);
    (encrypt ? mbedtls_des_setkey_enc : mbedtls_des_setkey_dec)(this, octets(key));
  }
  ~Context() { mbedtls_des_free(this); }
};

// ---- Decryption of four blocks at a time, in 0.4 of the library's time: the rounds of one block have to wait for each
// other, those of four don't.

constexpr std::string_view kBoxes[8] = {"e4d12fb83a6c59070f74e2d1a6cb953841e8d62bfc973a50fc8249175b3ea06d",
                                        "f18e6b34972dc05a3d47f28ec01a69b50e7ba4d158c6932fd8a13f42b67c05e9",
                                        "a09e63f51dc7b428d709346a285ecbf1d6498f30b12c5ae71ad069874fe3b52c",
                                        "7de3069a1285bc4fd8b56f03472c1ae9a690cb7df13e52843f06a1d8945bc72e",
                                        "2c417ab6853fd0e9eb2c47d150fa3986421bad78f9c5630eb8c71e2d6f09a453",
                                        "c1af92680d34e75baf427c9561de0b389ef528c3704a1db6432c95fabe17608d",
                                        "4b2ef08d3c975a61d0b7491ae35c2f8614bdc37eaf6805926bd814a7950fe23c",
                                        "d2846fb1a93e50c71fd8a374c56b0e927b419ce206adf35821e74a8dfc90356b"};
constexpr uint8_t kPermutation[32] = {16, 7, 20, 21, 29, 12, 28, 17, 1,  15, 23, 26, 5,  18, 31, 10,
                                      2,  8, 24, 14, 32, 27, 3,  9,  19, 13, 30, 6,  22, 11, 4,  25};
// What each box gives for its six bits, with the permutation behind it done.
constexpr auto kTables = [] {
  std::array<std::array<uint32_t, 64>, 8> tables{};
  for (uint32_t box = 0; box < 8; box++)
    for (uint32_t bits = 0; bits < 64; bits++) {
      // The outer two of the six bits choose a row of 16 digits, the inner four the column: 37 is
      // 100101 in binary and gives 32 + 16 + 2 = digit 50.
      const char digit = kBoxes[box][(bits >> 5 << 5) + ((bits & 1) << 4) + (bits >> 1 & 15)];
      const uint32_t value = uint32_t(digit <= '9' ? digit - '0' : digit - 'a' + 10) << (28 - 4 * box);
      // Positions count from 1 at the highest bit. For i = 0 the entry is 16, so the bit is
      // fetched by a shift of 32 - 16 and put at the top.
      for (uint32_t i = 0; i < 32; i++) tables[box][bits] |= (value >> (32 - kPermutation[i]) & 1) << (31 - i);
      // decryptFour() keeps both halves rotated left by one during the rounds, so the tables have
      // to be rotated too.
      tables[box][bits] = std::rotl(tables[box][bits], 1);
    }
  return tables;
}();

// Exchanges the bits of b under the mask with those of a that stand `shift` places higher. With a
// = 0xF0, b = 0, shift 4 and mask 0x0F, `different` is 0x0F, b becomes 0x0F and a becomes 0.
void swapBits(uint32_t& a, uint32_t& b, int shift, uint32_t mask) {
  const uint32_t different = (a >> shift ^ b) & mask;
  b ^= different;
  a ^= different << shift;
}

// The round function. As the half is rotated by one, each byte of it, and of its copy turned by
// four, ends in the six neighbouring bits for one box, so no separate expansion is needed. The
// boxes fill different bits of the result, and XOR joins them.
uint32_t mix(uint32_t half, const uint32_t* keys) {
  const uint32_t a = half ^ keys[0], b = std::rotr(half, 4) ^ keys[1];
  return kTables[7][a & 63] ^ kTables[5][a >> 8 & 63] ^ kTables[3][a >> 16 & 63] ^ kTables[1][a >> 24 & 63] ^
         kTables[6][b & 63] ^ kTables[4][b >> 8 & 63] ^ kTables[2][b >> 16 & 63] ^ kTables[0][b >> 24 & 63];
}

uint64_t readBlock(const uint8_t* from) {
  uint64_t block;
  std::memcpy(&block, from, 8);
  return __builtin_bswap64(block);
}

// `before` holds the encrypted block that precedes each input block. It is read after earlier
// output is written, so the output must not overlap the input.
void decryptFour(const uint32_t* keys, const uint8_t* input, const uint8_t* before, uint8_t* output) {
  uint32_t x[4], y[4];
  for (int i = 0; i < 4; i++) {
    const uint64_t block = readBlock(input + 8 * i);
    x[i] = uint32_t(block >> 32);
    y[i] = uint32_t(block);
    // The initial permutation as a chain of exchanges, which leaves both halves rotated left by
    // one.
    swapBits(x[i], y[i], 4, 0x0F0F0F0F);
    swapBits(x[i], y[i], 16, 0x0000FFFF);
    swapBits(y[i], x[i], 2, 0x33333333);
    swapBits(y[i], x[i], 8, 0x00FF00FF);
    y[i] = std::rotl(y[i], 1);
    swapBits(x[i], y[i], 0, 0xAAAAAAAA);
    x[i] = std::rotl(x[i], 1);
  }
  // Each pass does two rounds and so spares the swap of the halves: 8 passes with 4 key words each
  // use up the 32 words of the schedule.
  for (int round = 0; round < 8; round++, keys += 4) {
    x[0] ^= mix(y[0], keys);
    x[1] ^= mix(y[1], keys);
    x[2] ^= mix(y[2], keys);
    x[3] ^= mix(y[3], keys);
    y[0] ^= mix(x[0], keys + 2);
    y[1] ^= mix(x[1], keys + 2);
    y[2] ^= mix(x[2], keys + 2);
    y[3] ^= mix(x[3], keys + 2);
  }
  for (int i = 0; i < 4; i++) {
    // The same exchanges backwards. The halves trade roles here, because DES swaps them after the
    // last round.
    y[i] = std::rotr(y[i], 1);
    swapBits(y[i], x[i], 0, 0xAAAAAAAA);
    x[i] = std::rotr(x[i], 1);
    swapBits(x[i], y[i], 8, 0x00FF00FF);
    swapBits(x[i], y[i], 2, 0x33333333);
    swapBits(y[i], x[i], 16, 0x0000FFFF);
    swapBits(y[i], x[i], 4, 0x0F0F0F0F);
    const uint64_t block = __builtin_bswap64((uint64_t(y[i]) << 32 | x[i]) ^ readBlock(before + 8 * i));
    std::memcpy(output + 8 * i, &block, 8);
  }
}

// Each block needs only itself and the one before it.
void decrypt(std::string_view input, std::string_view key, std::string_view start, uint8_t* output) {
  Context context(key, start, false);
  // The first group has no predecessor in the input, so the start value and the first three blocks
  // are joined: 8 + 24 = 32 bytes.
  const std::string first = std::string(start).append(input.substr(0, 24));
  size_t at = 0;
  for (; at + 32 <= input.size(); at += 32)
    decryptFour(context.sk, octets(input) + at, at ? octets(input) + at - 8 : octets(std::string_view(first)), output + at);
  // At most three blocks are left. The chain goes on from the encrypted block before them, in a
  // copy because mbedTLS writes to it.
  std::string before(at ? input.substr(at - 8, 8) : start);
  mbedtls_des_crypt_cbc(&context, MBEDTLS_DES_DECRYPT, input.size() - at, octets(before), octets(input) + at, output + at);
}

}  // namespace

std::string desEncrypt(std::string_view plain, std::string_view key, std::string_view start) {
  // Data that already fills its blocks gets a whole one more: 13 bytes get 3 bytes of value 3, 16
  // bytes get 8 of value 8.
  const size_t padding = 8 - plain.size() % 8;
  std::string bytes = std::string(plain).append(padding, char(padding)), before(start);
  Context context(key, start, true);
  mbedtls_des_crypt_cbc(&context, MBEDTLS_DES_ENCRYPT, bytes.size(), octets(before), octets(bytes), octets(bytes));
  return bytes;
}

// All cores share long data.
static std::string decryptShared(std::string_view encrypted, std::string_view key, std::string_view start) {
  // Has to be a multiple of 8, so that slices begin with a block.
  constexpr size_t kSlice = 1 << 16;
  std::string plain(encrypted.size(), '\0');
  std::atomic<size_t> next = 0;
  auto work = [&] {
    // fetch_add gives each slice to one thread only, and each slice has its own part of `plain`,
    // so no lock is needed.
    for (size_t at; (at = next.fetch_add(kSlice)) < encrypted.size();)
      decrypt(encrypted.substr(at, kSlice), key, at ? encrypted.substr(at - 8, 8) : start, octets(plain) + at);
  };
  // 200,000 bytes make four slices and get at most three helpers beside the calling thread; less
  // than 64 KB gets none.
  std::vector<std::future<void>> helpers(
      std::min<size_t>(encrypted.size() / kSlice, std::thread::hardware_concurrency()));
  for (auto& helper : helpers) helper = std::async(std::launch::async, work);
  work();
  // Passes on what a helper threw. If work() throws above, the futures still wait for their
  // threads when destroyed, which happens before `next` and `plain` go.
  for (auto& helper : helpers) helper.get();
  return plain;
}

std::string desDecrypt(std::string_view encrypted, std::string_view key, std::string_view start) {
  if (encrypted.empty() || encrypted.size() % 8) throw FormatError("encrypted data has the wrong length");
  std::string plain = decryptShared(encrypted, key, start);
  const size_t padding = uint8_t(plain.back());
  // The last byte that differs must stand before the padding: in 16 bytes with padding 3, index 12
  // passes (15 < 16) and 13 fails. If none differs, npos + 8 wraps to 7, so a single block of
  // eights is valid and gives an empty text.
  if (padding < 1 || padding > 8 || plain.find_last_not_of(plain.back()) + padding >= plain.size())
    throw FormatError("encrypted data is damaged or belongs to another key");
  plain.erase(plain.size() - padding);
  return plain;
}
