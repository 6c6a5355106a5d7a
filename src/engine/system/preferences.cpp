/*
 * Keeps the values as texts in a sorted map, which the constructor fills from a JSON file and save
 * writes back whole after changes. Numbers go through the text form both ways. When the option
 * prefs isn't "file", nothing is read or written, and the values end with the process.
 */
#include "engine/system/preferences.h"

#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "kernel/formats/json.h"
#include "kernel/numbers.h"

namespace eng {

Preferences& preferences() { return single<Preferences>(); }

static bool onFile() { return engine().options.prefs == "file"; }
static std::string path() { return writableDir() + "/preferences.json"; }

Preferences::Preferences() {
  auto stored = onFile() ? readFileIfAny(path()) : std::nullopt;
  if (!stored) return;
  try {
    auto map = fromJson<Map<std::string, std::string>>(*stored);
    for (auto& entry : *map) values_[entry.key] = entry.value;
  } catch (...) {
    printCurrentError("the preferences are damaged; they begin anew, the old ones are kept as " + path() + ".damaged");
    values_.clear();
    // Moved away, since the next save would replace the file and its content would be lost.
    moveFile(path(), path() + ".damaged");
  }
}

void Preferences::save() const {
  if (!onFile()) return;
  auto stored = make<Map<std::string, std::string>>();
  for (auto& [key, value] : values_) stored->entries.set(key, value);
  try {
    replaceFile(path(), toJson(*stored, 2));
  } catch (const FileError&) {
    printCurrentError("the preferences can't be stored; they hold for this run");
  }
}

int32_t Preferences::getInt(const std::string& key, int32_t otherwise) const {
  std::string text = getText(key);
  if (auto whole = tryParse<int32_t>(text)) return *whole;
  auto real = tryParse<double>(text);
  // "2.7" fails as a whole number and is cut to 2. "5000000000" fits no int32_t and isn't below
  // 2^31 as a real number either, so it gives `otherwise`.
  return real && std::abs(*real) < 0x1p31 ? trunc32(*real) : otherwise;
}
float Preferences::getFloat(const std::string& key, float otherwise) const {
  return tryParse<float>(getText(key)).value_or(otherwise);
}
std::string Preferences::getText(const std::string& key, const std::string& otherwise) const {
  auto found = values_.find(key);
  return found == values_.end() ? otherwise : found->second;
}

void Preferences::setInt(const std::string& key, int32_t value) { setText(key, toText(value)); }
void Preferences::setFloat(const std::string& key, float value) { setText(key, toText(value)); }
void Preferences::setText(const std::string& key, const std::string& value) {
  auto [entry, added] = values_.try_emplace(key, value);
  // try_emplace leaves an existing entry alone; setting the same value again costs no write.
  if (!added && entry->second == value) return;
  entry->second = value;
  save();
}
void Preferences::remove(const std::string& key) {
  if (values_.erase(key)) save();
}
void Preferences::clear() {
  values_.clear();
  save();
}

}  // namespace eng
