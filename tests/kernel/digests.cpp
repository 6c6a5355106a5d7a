/*
 * Checks the digest, cipher, Base64, URI and GUID helpers against known answers and by round
 * trips. Each codec is also given input that is damaged or oddly shaped. The ciphers and Base64
 * must refuse it with a FormatError, while URI decoding never refuses and leaves what it cannot
 * read in the text.
 */
#include "kernel/formats/digests.h"

#include <gtest/gtest.h>

#include <set>
#include <sstream>

#include "kernel/Error.h"
#include "kernel/text.h"

TEST(Digests, Md5) {
  EXPECT_EQ(md5Hex(""), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(md5Hex("abc"), "900150983cd24fb0d6963f7d28e17f72");
  std::string large(200'000, 'x');
  Md5 pieces;
  // MD5 works on blocks of 64 bytes, and 70001 leaves 49 over, so the second piece has to continue
  // a block that the first one began.
  pieces.add(large.substr(0, 70'001));
  pieces.add(large.substr(70'001));
  EXPECT_EQ(pieces.finish(), md5(large));
  std::istringstream stream(large);
  EXPECT_EQ(md5Hex(stream), md5Hex(large));
}

TEST(Digests, Des) {
  const std::string key = "\x13\x34\x57\x79\x9B\xBC\xDF\xF1", start = "\1\2\3\4\5\6\7\10";
  EXPECT_EQ(toHex(desEncrypt("\x01\x23\x45\x67\x89\xAB\xCD\xEF", key, std::string(8, '\0'))).substr(0, 16),
            "85e813540f0ab405");
  for (size_t length : {0, 1, 7, 8, 9, 16, 31, 40, 1'000'003}) {
    std::string plain(length, '\1');
    std::string encrypted = desEncrypt(plain, key, start);
    // Padding adds 1 to 8 bytes, so 7 bytes become 8, but 8 bytes become 16.
    EXPECT_EQ(encrypted.size(), length / 8 * 8 + 8);
    EXPECT_EQ(desDecrypt(encrypted, key, start), plain);
    // One byte less is no longer a multiple of 8.
    EXPECT_THROW(desDecrypt(encrypted.substr(1), key, start), FormatError);
  }
  EXPECT_THROW(desDecrypt("", key, start), FormatError);
  EXPECT_THROW(desEncrypt("x", "short", start), FormatError);
  EXPECT_THROW(desEncrypt("x", std::string(8, '\0'), start), FormatError);
  // DES ignores the lowest bit of each key byte, so b and c act as one key and the 26 letters give
  // only 14 different ones.
  int refused = 0;  // a wrong key mostly shows in the padding
  for (char c = 'a'; c <= 'z'; c++) {
    try {
      EXPECT_NE(desDecrypt(desEncrypt("secret", key, start), std::string("key1234") + c, start), "secret");
    } catch (const FormatError&) {
      refused++;
    }
  }
  EXPECT_GT(refused, 10);
}

TEST(Digests, Base64) {
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}, {"\xFB\xFF\xFE", "+//+"}};
  for (auto& [bytes, text] : cases) {
    EXPECT_EQ(toBase64(bytes), text);
    EXPECT_EQ(fromBase64(text), bytes);
  }
  EXPECT_EQ(fromBase64(" Zm 9v\r\nYg==\n"), "foob");
  for (std::string_view bad : {"Z", "Zg", "Zg=", "Z===", "Zg==Zg==", "=Zg=", "Zm-v", "Zm9v=", "é"})
    EXPECT_THROW(fromBase64(bad), FormatError) << bad;
}

TEST(Digests, UriParts) {
  EXPECT_EQ(escapeUri("aZ09-._~ é/?&=+%"), "aZ09-._~%20%C3%A9%2F%3F%26%3D%2B%25");
  EXPECT_EQ(unescapeUri("aZ09-._~%20%c3%A9%2F+%"), "aZ09-._~ é/+%");
  // A percent sign without two hexadecimal digits after it stays as it stands.
  EXPECT_EQ(unescapeUri("%4%zz%1"), "%4%zz%1");
  EXPECT_EQ(unescapeUri("%FF"), "\uFFFD");
}

TEST(Digests, GuidsNeverRepeat) {
  std::set<std::string> seen;
  for (int i = 0; i < 1000; i++) seen.insert(newGuid());
  EXPECT_EQ(seen.size(), 1000u);
  std::string guid = *seen.begin();
  EXPECT_EQ(guid.size(), 36u);
  EXPECT_EQ(guid[8], '-');
  EXPECT_EQ(guid[14], '4');
  EXPECT_EQ(randomBytes(1000).size(), 1000u);
}
