#pragma once
#include "engine/system/files.h"
#include "kernel/Error.h"

namespace practice {

// What a reader makes of a file of the author's. The reader tells the line of a mistake, and this the file.
//   const auto rows = contentFile(path, XmlElement::parse);
template<class Reader> auto contentFile(const std::string& path, const Reader& read) {
  const std::string text = eng::readFile(path);
  try {
    return read(text);
  } catch (const FormatError& e) {
    throw FormatError(path + ": " + e.message());
  }
}

}  // namespace practice
