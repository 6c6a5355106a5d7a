#pragma once
#include <iosfwd>
#include <memory>
#include <string>
#include <string_view>

// MD5 over data that comes in pieces.
class Md5 {
 public:
  Md5();
  ~Md5();
  void add(std::string_view bytes);
  std::string finish();  // the 16 bytes; ends the use of this object

 private:
  struct State;
  std::unique_ptr<State> state_;
};
std::string md5(std::string_view bytes);     // 16 bytes
std::string md5Hex(std::string_view bytes);  // 32 lower-case digits
std::string md5Hex(std::istream& stream);    // of all that is left in it; a read error throws FileError

// DES in CBC mode with PKCS#7 padding; key and start value have 8 bytes each. Keys that would leave the text readable
// and data that this key didn't encrypt throw FormatError.
std::string desEncrypt(std::string_view plain, std::string_view key, std::string_view start);
std::string desDecrypt(std::string_view encrypted, std::string_view key, std::string_view start);

std::string toBase64(std::string_view bytes);
std::string fromBase64(std::string_view text);  // blanks and line breaks are skipped; damage throws FormatError

// For one part of an address: all but letters, digits and "-._~" becomes "%C3%A9" and the like.
std::string escapeUri(std::string_view text);
std::string unescapeUri(std::string_view text);  // a "%" that begins no such byte stays

std::string randomBytes(size_t count);  // from the system: unpredictable, and never repeated by a seed
std::string newGuid();                  // "f81d4fae-7dec-41d0-a765-00a0c91e6bf6"
