#include "storage/packed/PackageBackUp.h"

#include "storage/CryptoUtils.h"

static std::string readAt(eng::File& file, int64_t position, size_t length) {
  file.seek(position);
  return file.read(length);
}

StoredIndex StoredIndex::of(const PackageIndex& index) {
  const std::string records = index.encode();
  return {records.empty() ? "" : DESCrypto::Encrypt(records, CryptoUtils::GetIndexNumber()), index.dataEnd};
}

StoredIndex StoredIndex::readFrom(eng::File& package) {
  const int64_t blockEnd = package.size() - kTrailer;
  if (blockEnd < 0) return {};
  size_t at = 0;
  const uint32_t dataEnd = EncodeDecoder::DecodeUInt32(readAt(package, blockEnd, kTrailer), at);
  if (!dataEnd) return {};
  if (dataEnd > blockEnd) throw FormatError("the index lies behind the end of the file");
  return {readAt(package, dataEnd, size_t(blockEnd - dataEnd)), dataEnd};
}

PackageIndex StoredIndex::decode() const {
  const std::string records = block.empty() ? "" : DESCrypto::Decrypt(block, CryptoUtils::GetIndexNumber());
  return PackageIndex::decode(records, dataEnd);
}

void PackageBackUp::begin(const StoredIndex& index) {
  eng::deleteFile(pages_);
  eng::replaceFile(index_, index.bytes(), true);
}

void PackageBackUp::keepPages(eng::File& package, const IndexInfo& file) {
  const std::string pages = readAt(package, file.Offset, file.PageLength);
  eng::File(pages_, eng::File::Append)
      .write(EncodeDecoder::EncodeUInt32(file.Offset) + EncodeDecoder::EncodeUInt32(uint32_t(pages.size())) + pages);
}

PackageIndex PackageBackUp::restore(eng::File& package) const {
  const std::string stored = eng::readFile(index_);
  constexpr size_t kTrailer = StoredIndex::kTrailer;
  if (stored.size() < kTrailer) throw FormatError("the backup of the index is cut off");
  size_t at = stored.size() - kTrailer;
  const uint32_t dataEnd = EncodeDecoder::DecodeUInt32(stored, at);
  if (dataEnd > package.size()) throw FormatError("the backup of the index belongs to another file");
  PackageIndex index = StoredIndex{stored.substr(0, stored.size() - kTrailer), dataEnd}.decode();

  // The last entry may be cut off: then its pages were not written over yet. The first one of a page is the oldest.
  const std::string kept = eng::readFileIfAny(pages_).value_or("");
  std::vector<std::pair<uint32_t, std::string_view>> entries;
  for (size_t next = 0; kept.size() - next >= 8;) {
    const uint32_t offset = EncodeDecoder::DecodeUInt32(kept, next), length = EncodeDecoder::DecodeUInt32(kept, next);
    if (kept.size() - next < length) break;
    const bool isOld = uint64_t(offset) + length <= dataEnd;  // a batch may write a new file twice
    if (isOld) entries.emplace_back(offset, std::string_view(kept).substr(next, length));
    next += length;
  }
  for (size_t i = entries.size(); i--;) {
    package.seek(entries[i].first);
    package.write(entries[i].second);
  }
  package.truncate(dataEnd);
  package.sync();  // no index may outlive what it speaks of
  package.seek(dataEnd);
  package.write(stored);
  package.sync();
  return index;
}

void PackageBackUp::remove() const {
  eng::deleteFile(pages_);
  eng::deleteFile(index_);
}
