/*
 * Measures a package of many files: reading a large one out of it, and opening it with 50,000
 * small ones inside. Package creates a folder in the temporary directory, fills the package
 * through TessikFileSystem and removes the folder in its destructor.
 */
#include <filesystem>
#include <fstream>

#include "bench.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "storage/packed/TessikFileSystem.h"

namespace {
// A package with so many files of a kilobyte beside the large one.
struct Package {
  Package() {
    std::filesystem::create_directories(folder + "/content");
    std::ofstream(folder + "/content/keys.ini")
        << "index=0123456789abcdef\npacks=fedcba9876543210\nmask=1\npackets=1\n";
  }
  ~Package() { std::filesystem::remove_all(folder); }
  void fill(int count) {
    files.Init(folder + "/pkg");
    files.GetAndBackUpIndexInfo();
    const std::string large(100'000, 'x'), small(1000, 'y');
    eng::replaceFile(folder + "/large", large);
    put("data/pbufs/large.pbuf", large);
    for (int i = 0; i < count; i++) put(fmt("data/pbufs/item_equipment_{0}.pbuf", i), small);
    // The index is saved once, after all the files are in.
    files.SaveIndexInfo();
    files.CleanBackUpIndex();
  }
  void put(const std::string& name, const std::string& content) {
    auto info = files.BeginSaveFile(name, int64_t(content.size()));
    files.WriteFile(info, content, 0, int32_t(content.size()));
    files.EndSaveFile(info);
  }
  static eng::Options options(const std::string& folder) {
    eng::Options o;
    o.prefs = "memory";
    o.writableDir = folder;
    o.packagedDir = folder + "/content";
    return o;
  }

  // Members are initialised from top to bottom, and the engine's options need the folder, so it
  // has to stay first.
  const std::string folder = (std::filesystem::temp_directory_path() / "client-bench-storage").string();
  eng::Engine engine{options(folder)};
  TessikFileSystem& files = *TessikFileSystem::Instance();
};
}  // namespace

BENCH("packed file: read 100 KB, beside a plain file") {
  Package package;
  package.fill(100);
  // The goal is 1.25, so the packed read may take a quarter longer than the plain one.
  compare(
      1 / 0.8, [&] { keep(package.files.LoadFile("data/pbufs/large.pbuf")); },
      [&] { keep(eng::readFile(package.folder + "/large")); });
}

BENCH("packed file: open one of 50,000 files") {
  Package package;
  package.fill(50'000);
  within(0.05, [&] {
    package.files.Close();
    package.files.Init(package.folder + "/pkg");
  });
}
