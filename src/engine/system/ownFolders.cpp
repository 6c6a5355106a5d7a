#include "engine/system/ownFolders.h"

#include <algorithm>
#include <filesystem>

#include "engine/Engine.h"
#include "kernel/Error.h"

namespace eng {

namespace fs = std::filesystem;

// Where a path leads. What is still missing at its end would be made there; a link may lead to such a file, too. Behind
// "missing/.." links are only seen by another look.
static fs::path followed(const std::string& path) {
  if (path.find('\0') != path.npos) throw FileError("The system reads a path only to its zero byte: " + path);
  fs::path real = fs::absolute(path), before;
  for (int looks = 0; real != before; looks++) {
    if (looks == 40) throw FileError("Links without end: " + path);
    before = real;
    real = fs::weakly_canonical(real);
    if (fs::is_symlink(real)) real = real.parent_path() / fs::read_symlink(real);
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
  // An option may be left empty: no pictures, no spare font. Links that are there at the start are the player's own,
  // who has more room on another disk, or the author's, who shares a folder: what they lead to belongs to the place.
  static std::vector<fs::path> stated(const std::vector<std::string>& places) {
    std::vector<fs::path> all;
    for (const std::string& place : places) {
      if (place.empty()) continue;
      all.push_back(followed(place));
      std::error_code failure;
      for (const fs::directory_entry& entry : fs::directory_iterator(place, failure)) {
        if (!entry.is_symlink()) continue;
        if (const fs::path target = fs::canonical(entry.path(), failure); !failure) all.push_back(target);
      }
    }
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
