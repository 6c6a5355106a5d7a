#include "engine/system/ownFolders.h"

#include <algorithm>
#include <filesystem>

#include "engine/Engine.h"
#include "kernel/Error.h"

namespace eng {

namespace fs = std::filesystem;

// Where a path leads. What is still missing at its end would be made there; a link may lead to such a file, too.
static fs::path followed(const std::string& path) {
  fs::path real = fs::weakly_canonical(fs::absolute(path));
  for (int links = 0; fs::is_symlink(real); links++) {
    if (links == 40) throw FileError("Links without end: " + path);
    real = fs::weakly_canonical(real.parent_path() / fs::read_symlink(real));
  }
  return real.has_filename() ? real : real.parent_path();
}

static bool isBelow(const fs::path& path, const fs::path& folder) {
  return std::mismatch(folder.begin(), folder.end(), path.begin(), path.end()).first == folder.end();
}

namespace {
struct OwnFolders {
  OwnFolders() {
    const Options& options = engine().options;
    written = stated({options.writableDir, options.programDir + "/Resources", options.shots});
    onlyRead = stated({options.packagedDir, options.font, options.spareFont});
  }
  // An option may be left empty: no pictures, no spare font.
  static std::vector<fs::path> stated(const std::vector<std::string>& places) {
    std::vector<fs::path> all;
    for (const std::string& place : places)
      if (!place.empty()) all.push_back(followed(place));
    return all;
  }
  static bool isIn(const std::vector<fs::path>& places, const fs::path& path) {
    return std::ranges::any_of(places, [&](const fs::path& place) { return isBelow(path, place); });
  }
  bool canWrite(const fs::path& path) const { return isIn(written, path); }
  bool canRead(const fs::path& path) const { return isIn(written, path) || isIn(onlyRead, path); }

  std::vector<fs::path> written, onlyRead;
};
}  // namespace

void keepToOwnFolders() { single<OwnFolders>(); }

static std::string allowed(std::string path, bool isWritten) {
  if (!singlePlace<OwnFolders>()) return path;
  const auto& own = single<OwnFolders>();
  try {
    if (isWritten ? own.canWrite(followed(path)) : own.canRead(followed(path))) return path;
  } catch (const fs::filesystem_error& e) {
    throw FileError(e.what());
  }
  throw FileError("The game keeps to its own folders: " + path);
}

std::string readable(std::string path) { return allowed(std::move(path), false); }
std::string writable(std::string path) { return allowed(std::move(path), true); }

}  // namespace eng
