/*
 * Unpacks the input as an update package into a fresh folder and checks the outcome. After success
 * each file in the index must load; after an error the package, opened anew, must list no files.
 * Either way the folder itself may hold only the new file, the target and names that begin with
 * pkg.
 */
#include <filesystem>

#include "kernel/formats/Zip.h"
#include "kernel/text.h"
#include "quietEngine.h"
#include "seeds.h"
#include "storage/keys.h"
#include "storage/packed/PkgFileUtils.h"
#include "storage/packed/TessikFileSystem.h"

static std::string pack(std::initializer_list<const char*> names) {
  quietEngine();
  // The key bytes become decimal text, so 1, 2 and 3 give "1,2,3"; quietEngine must run first, as
  // it writes the keys.
  ZipWriter zip(join(std::vector<uint8_t>(keys().packs.begin(), keys().packs.end()), ","), 6);
  for (const char* name : names) zip.add(name, std::string(700, 'x'));
  return zip.finish();
}
// Besides a plain pack, these hold names that climb out of the folder, a file that is also a
// folder, and names that differ only in case.
SEEDS(pack({"data/a.xml", "Resources/b.u"}), pack({"../../a", "Resources/../../b"}), pack({"a", "a/b", "A"}))

// An update, unpacked beside others: it is taken as a whole or not at all, and touches nothing outside of its folder.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  quietEngine();
  const std::string folder = eng::writableDir() + "/update";
  TessikFileSystem& package = *TessikFileSystem::Instance();
  package.Close();
  std::filesystem::remove_all(folder);
  eng::replaceFile(folder + "/new.pkg", {data, size});
  package.FileFullName = folder + "/pkg";
  package.Init(package.FileFullName);
  try {
    PkgFileUtils::DecompressToTessikFileAndDirectory(folder + "/target", folder + "/new.pkg", nullptr);
    for (const auto& file : *package.fileIndexes())
      if (!package.LoadFile(file.key)) abort();
  } catch (const Error&) {
    package.Init(package.FileFullName);
    if (package.fileIndexes()->size() > 0) abort();
  }
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    const std::string name = entry.path().filename();
    if (!name.starts_with("pkg") && name != "new.pkg" && name != "target") abort();
  }
  return 0;
}
