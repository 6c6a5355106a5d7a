#include <cstdio>
#include <filesystem>

#include "engine/Console.h"
#include "engine/Engine.h"
#include "practice/packFolder.h"

namespace fs = std::filesystem;

static void pack(const fs::path& folder, const fs::path& file) {
  eng::Options options;
  options.packagedDir = folder.parent_path();
  options.writableDir = file.string() + ".run";
  options.prefs = "memory";
  eng::echoConsole(false);
  eng::Engine engine(options);
  packFolder(folder, file);
  fs::remove_all(options.writableDir);
}

// pack FOLDER FILE: makes a packed data file of a folder with data. Its key is that of the keys.ini beside the folder.
//   pack practice/data run.d/RuntimeResource/pkg
int main(int argc, char** argv) {
  if (argc != 3) return std::fprintf(stderr, "pack FOLDER FILE\n"), 2;
  try {
    pack(fs::canonical(argv[1]), fs::absolute(argv[2]));
  } catch (const std::exception& e) {
    return std::fprintf(stderr, "%s\n", e.what()), 1;
  }
}
