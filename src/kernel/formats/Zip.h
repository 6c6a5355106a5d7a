#pragma once
#include <cstdint>
#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "kernel/MaybeText.h"

struct zip;

struct ZipEntry {
  std::string name;
  bool isFolder;
  uint64_t size;    // unpacked
  uint64_t packed;  // what it takes in the archive
  bool isEncrypted;
};

// The name of an entry as a path below the folder that it is unpacked to, with "/" between its parts; none when it
// would lead anywhere else ("/etc", "C:\x", "a/../../b") or names nothing.
Text safeRelativePath(std::string_view name);

// An archive to read. Damage, lying sizes and a wrong password throw FormatError with the name of the entry.
class ZipReader {
 public:
  static ZipReader openFile(const std::string& path, const std::string& password = "");
  static ZipReader fromBytes(std::string bytes, const std::string& password = "");

  const std::vector<ZipEntry>& entries() const { return entries_; }  // in the order of the archive
  std::string read(size_t entry, uint64_t limit = uint64_t(1) << 30) const;
  // In pieces, for entries of any size.
  void read(size_t entry, const std::function<void(std::string_view)>& take) const;

 private:
  ZipReader(std::string name, std::unique_ptr<std::string> bytes, const std::string& password);
  struct Close {
    void operator()(zip* archive) const;
  };
  std::string name_;
  std::unique_ptr<std::string> bytes_;  // the archive reads from here
  std::unique_ptr<zip, Close> archive_;
  std::vector<ZipEntry> entries_;
};

// Makes an archive in memory.
class ZipWriter {
 public:
  explicit ZipWriter(std::string password = "", int level = 6);  // levels 0 (stored) to 9 (smallest)
  ~ZipWriter();
  void add(const std::string& name, std::string bytes);
  void addFile(const std::string& name, const std::string& path);  // read when the archive is finished
  void addFolder(const std::string& name);
  std::string finish();

 private:
  void add(const std::string& name, struct zip_source* source);
  std::string password_;
  int level_;
  std::deque<std::string> contents_;  // the archive reads them when it is finished
  struct zip_source* output_;
  zip* archive_;
};
