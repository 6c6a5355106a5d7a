/*
 * Finds, reads, lists and replaces files, and turns failed system calls into FileError with the
 * path. Names to be read go through locate(), which also finds packaged files stored in another
 * letter case; paths to be written are taken as they are spelled. Replacing and copying fill a new
 * file beside the target and rename it over, so a reader finds either the old content or the whole
 * new one.
 */
#include "engine/system/files.h"

#include <fcntl.h>
#include <fnmatch.h>
#include <sys/stat.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <mutex>
#include <unordered_map>

#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/system/ownFolders.h"
#include "kernel/text.h"

namespace eng {

namespace fs = std::filesystem;

namespace {
[[noreturn]] void fail(const std::string& path, int code) {
  if (code == ENOSPC || code == EDQUOT) throw FileError("Disk full. Path " + path);
  if (code == EBUSY || code == ETXTBSY) throw FileError("Sharing violation on path " + path);
  throw FileError(std::generic_category().message(code) + ": " + path);
}
void check(const std::error_code& failure, const std::string& path) {
  if (failure) fail(path, failure.value());
}
// For calls that return a negative number and set errno; other results pass through. Nothing may
// run between the call and this check, or errno could belong to something else.
template<class T> T check(T result, const std::string& path) {
  if (result < 0) fail(path, errno);
  return result;
}

bool exists(const std::string& path) { return access(path.c_str(), F_OK) == 0; }

// The stored path when exactly one differs from the wanted one in nothing but letter case.
std::optional<std::string> findAnyCase(const std::string& folder, std::string_view wanted) {
  std::string at = folder;
  // Goes down one part at a time. An exact name wins, so a folder is listed only where the
  // spelling differs.
  for (const std::string& part : splitNonEmpty(wanted, "/")) {
    std::string next = at + "/" + part;
    if (!exists(next)) {
      std::vector<std::string> similar;
      std::error_code ignored;
      for (auto& entry : fs::directory_iterator(at, ignored))
        if (equalNoCase(entry.path().filename().native(), part)) similar.push_back(entry.path());
      // With "A.txt" and "a.txt" stored, "a.TXT" could mean either, so neither is taken.
      if (similar.size() != 1) return std::nullopt;
      next = similar[0];
    }
    at = next;
  }
  return at;
}

// Where the named file or folder is.
std::string locate(std::string_view name) {
  std::string path = normalPath(name);
  // hasEngine() comes first, because packagedDir() asks the engine for its options. Only a
  // packaged path that doesn't exist as spelled goes on to the search.
  if (!hasEngine() || !path.starts_with(packagedDir() + "/") || exists(path)) return path;
  static std::mutex lock;
  static std::unordered_map<std::string, std::string> found;
  {
    std::lock_guard guard(lock);
    auto known = found.find(path);
    // A remembered path counts only while its file exists; otherwise the search runs again.
    if (known != found.end() && exists(known->second)) return known->second;
  }
  auto stored = findAnyCase(packagedDir(), std::string_view(path).substr(packagedDir().size()));
  if (!stored) return path;
  // The lock was free during the search, so two threads may have found the same path.
  // insert_or_assign() gives true only for a new entry, and so the warning comes once for each
  // path.
  std::lock_guard guard(lock);
  if (found.insert_or_assign(path, *stored).second) warn("\"" + path + "\" is stored as \"" + *stored + "\"");
  return *stored;
}

std::string folderOf(const std::string& path) {
  std::string folder = fs::path(path).parent_path();
  // A bare "a.txt" has no parent. Without the dot, the new file beside it would get a path that
  // starts at the root.
  return folder.empty() ? "." : folder;
}

// A new file beside the one that it shall replace.
class Replacement {
 public:
  explicit Replacement(std::string target) : target_(std::move(target)) {
    static std::atomic<int> count = 0;
    std::string folder = folderOf(target_);
    makeFolders(folder);
    // The folder is the target's own, since rename() can't cross disks. The process number and the
    // count keep programs and threads apart: the second file of process 41 is ".new-41-2", a form
    // that deleteUnfinished() relies on.
    path = writable(folder + "/.new-" + toText(getpid()) + "-" + toText(int(++count)));
  }
  // After moveOver() this name is gone and unlink() finds nothing. When something threw before, it
  // removes the unfinished file.
  ~Replacement() { unlink(path.c_str()); }
  void moveOver() { check(rename(path.c_str(), target_.c_str()), target_); }

  std::string path;

 private:
  std::string target_;
};

std::vector<std::string> list(std::string_view folder, bool files, std::string pattern, bool deep) {
  // This pattern stands for every name, also one without a dot, which fnmatch() would leave out.
  if (pattern == "*.*") pattern = "*";
  // A bracket would open a set of characters. "a[1]" becomes "a[[]1]", which matches just the name
  // "a[1]".
  pattern = replace(pattern, "[", "[[]");
  std::vector<std::string> found;
  auto take = [&](const fs::directory_entry& entry) {
    std::error_code ignored;
    if (entry.is_directory(ignored) != files &&
        fnmatch(pattern.c_str(), entry.path().filename().c_str(), FNM_NOESCAPE | FNM_CASEFOLD) == 0)
      found.push_back(entry.path());
  };
  std::error_code ignored;
  std::string path = locate(folder);
  if (deep)
    for (auto& entry : fs::recursive_directory_iterator(path, ignored)) take(entry);
  else
    for (auto& entry : fs::directory_iterator(path, ignored)) take(entry);
  // The system lists entries in no certain order.
  std::sort(found.begin(), found.end());
  return found;
}
}  // namespace

const std::string& writableDir() { return engine().options.writableDir; }
const std::string& packagedDir() { return engine().options.packagedDir; }
const std::string& programDir() { return engine().options.programDir; }

std::string normalPath(std::string_view path) {
  std::string normal(path);
  std::replace(normal.begin(), normal.end(), '\\', '/');
  return normal;
}

std::string joinPath(std::string_view folder, std::string_view name) {
  std::string start = normalPath(folder), end = normalPath(name);
  // An absolute name wins over the folder: "a" with "/b" gives "/b", while "a" with "b" gives
  // "a/b".
  if (start.empty() || end.starts_with('/')) return end;
  return start + (start.ends_with('/') || end.empty() ? "" : "/") + end;
}

bool fileExists(std::string_view path) {
  std::error_code ignored;
  return fs::is_regular_file(locate(path), ignored);
}
bool folderExists(std::string_view path) {
  std::error_code ignored;
  return fs::is_directory(locate(path), ignored);
}
int64_t fileSize(std::string_view path) { return File(path).size(); }

std::string readFile(std::string_view path) {
  File file(path);
  return file.read(size_t(file.size()));
}
std::optional<std::string> readFileIfAny(std::string_view path) {
  if (!fileExists(path)) return std::nullopt;
  return readFile(path);
}

void replaceFile(std::string_view path, std::string_view bytes, bool durable) {
  Replacement made(normalPath(path));
  File file(made.path, File::Truncate);
  file.write(bytes);
  // The bytes must be on the disk before the rename, or a power cut could leave the name on an
  // incomplete file. The folder is synced afterwards, so that the rename itself lasts.
  if (durable) file.sync();
  made.moveOver();
  if (durable) File(folderOf(normalPath(path))).sync();
}

void copyFile(std::string_view from, std::string_view to) {
  Replacement copy(normalPath(to));
  File source(from), target(copy.path, File::Truncate);
  // Parts of 1048576 bytes keep the memory small for large files. An empty part is the end: 2.5
  // times that size takes four reads.
  for (std::string part; !(part = source.read(1 << 20)).empty();) target.write(part);
  copy.moveOver();
}

void deleteUnfinished(std::string_view folder) {
  // Files of this process stay, for another thread may be writing them just now. The dash after
  // the number keeps process 41 from taking ".new-412-1" for its own.
  for (const std::string& path : listFiles(folder, ".new-*"))
    if (!contains(path, "/.new-" + toText(getpid()) + "-")) deleteFile(path);
}

void moveFile(std::string_view from, std::string_view to) {
  std::string source = writable(normalPath(from)), target = writable(normalPath(to));
  makeFolders(folderOf(target));
  if (rename(source.c_str(), target.c_str()) == 0) return;
  if (errno != EXDEV) fail(source, errno);
  copyFile(source, target);  // onto another disk
  // Reached only when the copy stands whole under its new name; a failed copy throws and leaves
  // the source.
  deleteFile(source);
}

void deleteFile(std::string_view path) {
  std::string file = writable(normalPath(path));
  // A file that isn't there counts as deleted, also when a part of its path turns out to be a file
  // and no folder.
  if (unlink(file.c_str()) != 0 && errno != ENOENT && errno != ENOTDIR) fail(file, errno);
}

void deleteFolder(std::string_view path) {
  // An empty path, "/" and "../.." have no other characters, so they are refused before anything
  // is removed.
  if (path.find_first_not_of("/\\.") == path.npos) fail(std::string(path), EINVAL);  // made of parts that were empty
  std::error_code failure;
  fs::remove_all(writable(normalPath(path)), failure);
  check(failure, normalPath(path));
}

void makeFolders(std::string_view path) {
  std::error_code failure;
  fs::create_directories(writable(normalPath(path)), failure);
  check(failure, normalPath(path));
}

std::vector<std::string> listFiles(std::string_view folder, std::string_view pattern, bool deep) {
  return list(folder, true, std::string(pattern), deep);
}
std::vector<std::string> listFolders(std::string_view folder) { return list(folder, false, "*", false); }

File::File(std::string_view name, Mode mode)
    : path_(mode == Read ? readable(locate(name)) : writable(normalPath(name))) {
  // Indexed by the mode, so the order must be that of the Mode enum.
  static constexpr int flags[] = {O_RDONLY, O_RDWR | O_CREAT, O_RDWR | O_CREAT | O_APPEND, O_RDWR | O_CREAT | O_TRUNC};
  descriptor_ = check(open(path_.c_str(), flags[mode] | O_CLOEXEC, 0666), path_);
}
// The other one is left with -1, so its destructor closes nothing.
File::File(File&& other) noexcept : path_(std::move(other.path_)), descriptor_(std::exchange(other.descriptor_, -1)) {}
File& File::operator=(File&& other) noexcept {
  // The old descriptor goes to the other object, which closes it when it ends.
  std::swap(path_, other.path_);
  std::swap(descriptor_, other.descriptor_);
  return *this;
}
File::~File() {
  if (descriptor_ >= 0) ::close(descriptor_);
}

size_t File::read(void* into, size_t most) {
  size_t got = 0;
  // One call may give less than was asked for, so only the end of the file makes the result
  // smaller than most.
  while (got < most) {
    ssize_t n = ::read(descriptor_, static_cast<char*>(into) + got, most - got);
    if (n < 0 && errno == EINTR) continue;
    if (check(n, path_) == 0) break;
    got += size_t(n);
  }
  return got;
}

std::string File::read(size_t most) {
  std::string bytes(most, '\0');
  // Cut to what came: 100 asked for with 30 left gives 30 bytes, and the end of the file gives an
  // empty text, at which copyFile() stops.
  bytes.resize(read(bytes.data(), most));
  return bytes;
}

void File::write(std::string_view bytes) {
  while (!bytes.empty()) {
    ssize_t n = ::write(descriptor_, bytes.data(), bytes.size());
    if (n < 0 && errno == EINTR) continue;
    // The system may take only a part: when 4 of 10 bytes went, the next round writes the other 6.
    bytes.remove_prefix(size_t(check(n, path_)));
  }
}

int64_t File::size() const {
  struct stat facts;
  check(fstat(descriptor_, &facts), path_);
  return facts.st_size;
}
int64_t File::position() const { return check(lseek(descriptor_, 0, SEEK_CUR), path_); }
void File::seek(int64_t position) { check(lseek(descriptor_, position, SEEK_SET), path_); }
// A larger size fills the file up with zero bytes. The position stays where it was, even when it
// is now past the end.
void File::truncate(int64_t size) { check(ftruncate(descriptor_, size), path_); }
void File::sync() { check(fsync(descriptor_), path_); }

}  // namespace eng
