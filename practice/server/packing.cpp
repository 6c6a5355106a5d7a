#include "practice/server/packing.h"

#include <filesystem>

#include "engine/files.h"
#include "kernel/Regex.h"
#include "kernel/text.h"
#include "kernel/Zip.h"
#include "practice/tableFile.h"
#include "storage/TessikFileSystem.h"
#include "tables/XMLManager.h"

namespace practice {

static void addData(Files& files, const std::string& name, const std::string& bytes) {
  if (!name.ends_with(".pbuf")) {
    files[name] = bytes;
    return;
  }
  ZipWriter archive;
  archive.add(name.substr(name.rfind('/') + 1), bytes);
  files[name] = archive.finish();
}

Files filesBelow(const std::string& folder) {
  Files files;
  for (const std::string& path : eng::listFiles(folder, "*.*", true))
    addData(files, path.substr(folder.rfind('/') + 1), eng::readFile(path));
  return files;
}

Files dataFiles(const std::string& content) {
  Files files = filesBelow(content + "/data");
  for (const std::string& path : eng::listFiles(content + "/tables", "*.xml")) {
    const std::string name = std::filesystem::path(path).stem();
    const auto table = GameData::XMLManager::find(name);
    if (!table) throw Error(path + ": the client has no table " + name);
    addData(files, "data/pbufs/" + name + ".pbuf", tableFile(table->row, eng::readFile(path)));
  }
  return files;
}

void writePackedFile(const std::string& path, const Files& files) {
  const std::string unfinished = path + ".new";
  eng::deleteFile(unfinished);
  TessikFileSystem package;
  package.Init(unfinished);
  for (const auto& [name, bytes] : files) {
    auto info = package.BeginSaveFile(name, int64_t(bytes.size()));
    package.WriteFile(info, bytes, 0, int32_t(bytes.size()));
    package.EndSaveFile(info);
  }
  package.SaveIndexInfo();
  package.CleanBackUpIndex();
  eng::moveFile(unfinished, path);
}

// "ui/main.lua" is "ui.main.bytes" there.
Files scriptBundle(const std::string& content) {
  const std::string folder = content + "/scripts";
  ZipWriter bundle;
  for (const std::string& path : eng::listFiles(folder, "*.lua", true)) {
    const std::string module = path.substr(folder.size() + 1, path.size() - folder.size() - 5);
    bundle.add(lower(replace(module, "/", ".")) + ".bytes", eng::readFile(path));
  }
  const auto names = Regex("[a-zA-Z_0-9]+").all(eng::readFile(content + "/data/lua/lua.txt"));
  if (names.empty()) throw FormatError(content + "/data/lua/lua.txt names no bundle for the scripts");
  return {{"Resources/luaasset/" + names[0].text + ".folder", bundle.finish()}};
}

}  // namespace practice
