#pragma once
#include "engine/system/files.h"
#include "storage/packed/IndexInfo.h"

// An index as files hold it: enciphered, with the end of the data in the last 4 bytes of the file.
struct StoredIndex {
  static constexpr int64_t kTrailer = 4;
  std::string block;
  uint32_t dataEnd = 0;

  static StoredIndex of(const PackageIndex& index);
  static StoredIndex readFrom(eng::File& package);
  std::string bytes() const { return block + EncodeDecoder::EncodeUInt32(dataEnd); }
  PackageIndex decode() const;  // damage throws FormatError
};

// What a packed file was before a batch of writes: its index, and the pages that the batch writes over. Both lie beside
// it until the new index is on the disk.
class PackageBackUp {
 public:
  explicit PackageBackUp(const std::string& package) : index_(package + "_i_bak"), pages_(package + "_p_bak") {}

  bool exists() const { return eng::fileExists(index_); }
  void begin(const StoredIndex& index);
  void keepPages(eng::File& package, const IndexInfo& file);
  PackageIndex restore(eng::File& package) const;  // puts pages and index back; damage throws FormatError
  void remove() const;

 private:
  std::string index_, pages_;
};
