#include <cstdio>
#include <filesystem>

#include "boot/Driver.h"
#include "engine/Console.h"
#include "engine/Engine.h"
#include "engine/files.h"
#include "practice/packMap.h"
#include "practice/packSkin.h"
#include "practice/server/packing.h"

namespace fs = std::filesystem;

static void pack(const std::string& content, const std::string& installed) {
  eng::Options options;
  options.packagedDir = content;
  options.writableDir = installed + "/pack.run";
  options.prefs = "memory";
  eng::echoConsole(false);
  eng::Engine engine(options);
  practice::writePackedFile(installed + "/pkg", practice::dataFiles(content));
  for (const auto& [name, bytes] : practice::scriptBundle(content)) eng::replaceFile(installed + "/" + name, bytes);
  packAtlas(installed + "/Resources", Driver::Language);
  packTones(installed + "/Resources");
  for (const auto& [name, bytes] : mapBundles(content)) eng::replaceFile(installed + "/" + name, bytes);
  fs::remove_all(options.writableDir);
}

// pack CONTENT FOLDER: installs a content folder as updates would: its data in one packed file, its scripts in a
// bundle, its skin as an atlas and sounds, its maps with their navigation meshes. The key is that of its keys.ini.
//   pack practice run.d/RuntimeResource
int main(int argc, char** argv) {
  try {
    if (argc != 3) throw Error("usage: pack CONTENT FOLDER");
    pack(fs::canonical(argv[1]), fs::absolute(argv[2]));
  } catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
  }
}
