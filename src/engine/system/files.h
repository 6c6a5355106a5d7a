#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace eng {

// Files and folders, for any thread. Backslashes in names count as slashes. What goes wrong throws FileError; callers
// look for "Disk full" and "Sharing violation on path" in its text.

// The folders of this run: absolute, without a slash at the end.
const std::string& writableDir();
const std::string& packagedDir();  // shipped files: a name that differs from a stored one only in letter case finds it
const std::string& programDir();

std::string normalPath(std::string_view path);                         // with slashes
std::string joinPath(std::string_view folder, std::string_view name);  // an absolute name stands alone

bool fileExists(std::string_view path);
bool folderExists(std::string_view path);
int64_t fileSize(std::string_view path);

std::string readFile(std::string_view path);
std::optional<std::string> readFileIfAny(std::string_view path);  // none when there is no such file

// Whoever reads the file finds the old content or the new one, never a part, also when the disk is full or the process
// ends meanwhile. The folder is made when missing. `durable`: on the disk when it returns, so that a power cut does no
// harm either; that takes milliseconds.
void replaceFile(std::string_view path, std::string_view bytes, bool durable = false);

void copyFile(std::string_view from, std::string_view to);  // replaces `to` in the same way
void moveFile(std::string_view from, std::string_view to);  // replaces `to`
void deleteFile(std::string_view path);                     // a missing one is no failure
void deleteFolder(std::string_view path);                   // with all that is in it
void deleteUnfinished(std::string_view folder);  // what replaceFile and copyFile of killed processes left there
void makeFolders(std::string_view path);

// Sorted paths; none when the folder is missing. "*" stands for any characters, "?" for one, letter case is ignored;
// "*.*" is every file.
std::vector<std::string> listFiles(std::string_view folder, std::string_view pattern = "*.*", bool deep = false);
std::vector<std::string> listFolders(std::string_view folder);

// An open file. Others may read and write it meanwhile, and see at once what was written: nothing is kept back.
class File {
 public:
  enum Mode { Read, Write, Append, Truncate };  // all but Read make the file when missing, and can read too
  explicit File(std::string_view path, Mode mode = Read);
  File(File&& other) noexcept;
  File& operator=(File&& other) noexcept;
  ~File();

  size_t read(void* into, size_t most);  // less only at the end
  std::string read(size_t most);
  void write(std::string_view bytes);
  int64_t size() const;
  int64_t position() const;
  void seek(int64_t position);
  void truncate(int64_t size);
  void sync();  // to the disk

  const std::string& path() const { return path_; }

 private:
  std::string path_;
  int descriptor_ = -1;
};

}  // namespace eng
