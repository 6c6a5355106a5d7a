/*
 * Turns the lines of a small file into start-up texts and builds messages from them, falling back
 * to "" or the bare content where a text is missing or malformed.
 */
#include "loading/bootTexts.h"

#include "kernel/format.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"

std::string bootText(int32_t line) {
  const auto& all = SystemConfig::langList;
  return line >= 0 && size_t(line) < all.size() ? all[line] : "";
}

std::string bootTip(int32_t line, const std::string& content) {
  const std::string format = bootText(line);
  try {
    return format.empty() ? content : fmt(format, content);
  } catch (const FormatError&) {
    return content;
  }
}

std::string withStorageFault(const std::string& text, const std::string& error) {
  if (contains(error, "Disk full")) return text + "\n" + bootText(2);
  // Quotes the error from the phrase to the end of its line: "open: Permission denied" adds
  // "Permission denied".
  for (const char* fault : {"Read-only file system", "Permission denied"})
    if (const size_t at = error.find(fault); at != error.npos)
      return text + "\n" + error.substr(at, error.find('\n', at) - at);
  return text;
}

std::vector<std::string> parseBootTexts(const std::string& file, Keyless keyless) {
  std::vector<std::string> texts;
  for (const std::string& line : split(file, "\n")) {
    const size_t colon = line.find(':');
    const bool isText = colon != line.npos || keyless == Keyless::WholeLine;
    // A line without a text still pushes "", as texts go by line number. "a:b:c" gives "b:c";
    // without a colon npos + 1 wraps to 0, so substr takes the whole line.
    texts.push_back(isText ? replace(line.substr(colon + 1), "\\n", "\n") : "");
  }
  return texts;
}
