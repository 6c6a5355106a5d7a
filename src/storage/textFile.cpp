/*
 * Decodes the bytes of a file to text, with the encoding chosen by its first bytes.
 */
#include "storage/textFile.h"

#include "kernel/text.h"

std::string textOfFile(std::string_view bytes) {
  if (bytes.starts_with("\xEF\xBB\xBF")) return validText(bytes.substr(3));
  const bool littleEndian = bytes.starts_with("\xFF\xFE");
  if (!littleEndian && !bytes.starts_with("\xFE\xFF")) return validText(bytes);
  std::u16string units;
  // Starts behind the mark; an odd last byte is dropped.
  for (size_t i = 2; i + 1 < bytes.size(); i += 2) {
    const uint8_t first = uint8_t(bytes[i]), second = uint8_t(bytes[i + 1]);
    // Little-endian 41 00 gives 0x0041, "A".
    units += char16_t(littleEndian ? second << 8 | first : first << 8 | second);
  }
  return fromU16(units);
}
