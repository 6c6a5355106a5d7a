#include <cstdio>
#include <filesystem>

#include "engine/Console.h"
#include "engine/Engine.h"
#include "engine/files.h"
#include "kernel/text.h"
#include "practice/packFolder.h"
#include "practice/tableFile.h"
#include "tables/XMLManager.h"

namespace fs = std::filesystem;

// The tables that are written as XML, by their names in the packed data file.
static std::map<std::string, std::string> tablesIn(const std::string& folder) {
  std::map<std::string, std::string> files;
  for (const std::string& path : eng::listFiles(folder, "*.xml")) {
    const std::string name = fs::path(path).stem();
    const auto table = GameData::XMLManager::find(name);
    if (!table) throw Error("there is no table " + name);
    files["data/pbufs/" + name + ".pbuf"] = tableFile(table->row, eng::readFile(path));
  }
  return files;
}

// One bundle with all scripts: "ui/main.lua" is "ui.main.bytes" there.
static std::string scriptBundle(const std::string& folder) {
  ZipWriter bundle;
  for (const std::string& path : eng::listFiles(folder, "*.lua", true)) {
    const std::string module = path.substr(folder.size() + 1, path.size() - folder.size() - 5);
    bundle.add(lower(replace(module, "/", ".")) + ".bytes", eng::readFile(path));
  }
  return bundle.finish();
}

static void pack(const std::string& content, const std::string& installed) {
  eng::Options options;
  options.packagedDir = content;
  options.writableDir = installed + "/pack.run";
  options.prefs = "memory";
  eng::echoConsole(false);
  eng::Engine engine(options);
  packFolder(content + "/data", installed + "/pkg", tablesIn(content + "/tables"));
  eng::replaceFile(installed + "/Resources/luaasset/practice.folder", scriptBundle(content + "/scripts"));
  fs::remove_all(options.writableDir);
}

// pack CONTENT FOLDER: installs the practice content as updates would: its data in one packed file, its scripts in a
// bundle. The key is that of its keys.ini.
//   pack practice run.d/RuntimeResource
int main(int argc, char** argv) {
  if (argc != 3) return std::fprintf(stderr, "pack CONTENT FOLDER\n"), 2;
  try {
    pack(fs::canonical(argv[1]), fs::absolute(argv[2]));
  } catch (const std::exception& e) {
    return std::fprintf(stderr, "%s\n", e.what()), 1;
  }
}
