#pragma once
#include <mutex>
#include <optional>

#include "core/Singleton.h"
#include "storage/packed/PackageBackUp.h"

// The packed data file: most data files of the client in one. Its files lie one behind the other in pages, an
// enciphered index behind them. Names may have slashes or backslashes. Any thread, but one at a time writes.
//
// Files are written in batches:
//   Open, GetAndBackUpIndexInfo, for each file BeginSaveFile, WriteFile ..., EndSaveFile; SaveIndexInfo,
//   CleanBackUpIndex
// Whatever stops a batch before the end of SaveIndexInfo, the next Init finds everything as it was before.
class TessikFileSystem : public Object, public Singleton<TessikFileSystem> {
 public:
  CLASS(TessikFileSystem, Object);
  static constexpr std::string_view FILE_NAME = "pkg";
  static constexpr uint32_t m_pageSize = 512;
  FIELD(0, std::string, FileFullName);  // empty: FILE_NAME in the runtime resource folder
  FIELD(0, bool, IsClosed, true);

  // Reads the index and closes the file again. Where neither the index nor its backup can be read, the file is given
  // up: it goes together with the version file, so that the next start brings the shipped one and its patches, and the
  // call throws.
  void Init();
  void Init(const std::string& fileName);  // leaves the file open; a missing one is made
  void Init(const Bytes& data);            // for scripts: does nothing by itself
  void Open();
  void Close();
  void Clear();  // forgets all files; nothing is written

  Ref<PackageIndex::Files> fileIndexes() const { return index_.files; }
  Ref<List<Ref<IndexInfo>>> DeletedIndexes() const { return index_.deleted; }
  bool IsFileExist(const std::string& fileFullName);
  std::vector<std::string> GetFilesByDirectory(const std::string& path);  // whole names, not of folders below

  Bytes LoadFile(const std::string& fileFullName);  // none without such a file
  // The name must be written as it is stored.
  Bytes LoadFileBlock(const std::string& fileFullName, uint32_t offset, int32_t length);
  std::string LoadTextFile(const std::string& fileFullName);
  using Names = Ref<Map<std::string, std::string>>;                    // by keys of the caller's
  Ref<Map<std::string, Bytes>> LoadFiles(const Names& fileFullNames);  // without the missing ones

  void GetAndBackUpIndexInfo();  // gives the file up like Init
  // A file that fits into the pages of its old version is written over it, all others behind the last one. -1: the size
  // is unknown.
  Ref<IndexInfo> BeginSaveFile(const std::string& fileFullName, int64_t fileSize);
  void WriteFile(const Ref<IndexInfo>& info, std::string_view buffer, int32_t offset, int32_t count);
  void EndSaveFile(const Ref<IndexInfo>& info);
  void SaveFile(const std::string& fileFullName);  // a plain file, under its own path
  // The same for a file that `source` hands over in parts. Others may read the package between them.
  using Parts = std::function<void(std::string_view part)>;
  void SaveFile(const std::string& fileFullName, int64_t fileSize, const std::function<void(const Parts&)>& source);
  void DeleteFile(const std::string& fileFullName);
  void SaveIndexInfo();
  void CleanBackUpIndex();

 private:
  eng::File& package();  // throws while it is closed
  void write(int64_t position, std::string_view bytes);
  Ref<IndexInfo> find(const std::string& name) const { return index_.files->entries.get(name); }
  Bytes read(const Ref<IndexInfo>& info, uint32_t offset, int64_t length);
  PackageBackUp backUp() const { return PackageBackUp(FileFullName); }
  void load();
  [[noreturn]] void giveUp();
  void beginWriting();
  void requireSaving(const Ref<IndexInfo>& info) const;  // none: no file

  static inline std::recursive_mutex m_locker;
  std::optional<eng::File> m_fileStream;
  PackageIndex index_;
  Ref<IndexInfo> saving_;  // the file being written
  // How far a batch of writes has come. While it writes, the package has no index of its own.
  enum class Batch : uint8_t { None, BackedUp, Writing } batch_ = Batch::None;
};
