#include "storage/keys.h"

#include "engine/Engine.h"
#include "engine/system/files.h"
#include "kernel/text.h"

namespace {

std::string bytes(const std::string& hex) {
  if (hex.size() != 16) throw FormatError("it needs 16 hexadecimal digits");
  std::string all;
  for (size_t i = 0; i < hex.size(); i += 2) all += char(parseHex(hex.substr(i, 2)));
  return all;
}

constexpr std::pair<std::string_view, std::string Keys::*> kTexts[] = {
    {"voiceUpload", &Keys::voiceUpload},   {"voiceDownload", &Keys::voiceDownload},
    {"voiceAppId", &Keys::voiceAppId},     {"voiceAppKey", &Keys::voiceAppKey},
    {"speechUrl", &Keys::speechUrl},       {"speechTokenUrl", &Keys::speechTokenUrl},
    {"speechId", &Keys::speechId},         {"speechSecret", &Keys::speechSecret}};

void set(Keys& keys, const std::string& name, const std::string& value) {
  for (const auto& [text, member] : kTexts)
    if (text == name) return void(keys.*member = value);
  if (name == "index")
    keys.index = bytes(value);
  else if (name == "packs")
    keys.packs = bytes(value);
  else if (name == "mask")
    keys.mask = parse<int32_t>(value);
  else if (name == "packets")
    for (auto& number : split(value, ",")) keys.packets.push_back(parse<int16_t>(number));
  else
    throw MissingKey("it is unknown");
}

struct Stored : Keys {
  Stored() {
    const std::string path = eng::joinPath(eng::packagedDir(), "keys.ini");
    for (auto& line : splitNonEmpty(eng::readFile(path), "\n")) {
      if (trimmed(line).empty() || trimmed(line).front() == '#') continue;
      const size_t equals = std::min(line.find('='), line.size() - 1);
      const std::string name = trim(line.substr(0, equals));
      try {
        set(*this, name, trim(line.substr(equals + 1)));
      } catch (const Error&) {  // its message may show the value
        throw FormatError(path + ": the key \"" + name + "\" can't be used");
      }
    }
    if (index.empty() || packs.empty() || !mask || packets.empty()) throw MissingKey(path + " lacks a key");
  }
};

}  // namespace

const Keys& keys() { return eng::single<Stored>(); }
