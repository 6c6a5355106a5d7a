#include "storage/packed/IndexInfo.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "storage/CryptoUtils.h"

DESCRIBE(EncodeDecoder, IndexInfo)

template<class T> static T decodeNumber(std::string_view data, size_t& index) {
  if (index > data.size() || data.size() - index < sizeof(T)) throw FormatError("the record is cut off");
  T value = 0;
  for (size_t i = 0; i < sizeof(T); i++) value |= T(T(uint8_t(data[index + i])) << 8 * i);
  index += sizeof(T);
  return value;
}

std::string EncodeDecoder::EncodeUInt32(uint32_t vValue) {
  return {char(vValue), char(vValue >> 8), char(vValue >> 16), char(vValue >> 24)};
}
std::string EncodeDecoder::EncodeString(const std::string& vValue) { return CryptoUtils::FillLengthHead(vValue); }

uint32_t EncodeDecoder::DecodeUInt32(std::string_view data, size_t& index) {
  return decodeNumber<uint32_t>(data, index);
}
uint16_t EncodeDecoder::DecodeUInt16(std::string_view data, size_t& index) {
  return decodeNumber<uint16_t>(data, index);
}
bool EncodeDecoder::DecodeBoolean(std::string_view data, size_t& index) { return decodeNumber<uint8_t>(data, index); }

std::string_view EncodeDecoder::CutLengthHead(std::string_view srcData, size_t& index) {
  const size_t length = DecodeUInt16(srcData, index);
  if (srcData.size() - index < length) throw FormatError("the record is cut off");
  index += length;
  return srcData.substr(index - length, length);
}

std::string IndexInfo::Encode(const IndexInfo& info) {
  using E = EncodeDecoder;
  return E::EncodeString(info.Id) + E::EncodeString(info.FileName) + E::EncodeString(info.Path) +
         E::EncodeUInt32(info.Offset) + E::EncodeUInt32(info.Length) + E::EncodeUInt32(info.PageLength) +
         E::EncodeBoolean(info.Deleted);
}

Ref<IndexInfo> IndexInfo::Decode(std::string_view data, size_t& offset) {
  auto info = make<IndexInfo>();
  info->Id = EncodeDecoder::DecodeString(data, offset);
  info->FileName = EncodeDecoder::DecodeString(data, offset);
  info->Path = EncodeDecoder::DecodeString(data, offset);
  info->Offset = EncodeDecoder::DecodeUInt32(data, offset);
  info->Length = EncodeDecoder::DecodeUInt32(data, offset);
  info->PageLength = EncodeDecoder::DecodeUInt32(data, offset);
  info->Deleted = EncodeDecoder::DecodeBoolean(data, offset);
  return info;
}

void IndexInfo::ToString(const std::string& desc) const {
  LoggerHelper::Info(
      fmt("[FileSystem{0}] Id:{1},FileName:{2},Path:{3},Offset:{4},Length:{5},PageLength:{6},Deleted:{7}", desc, Id,
          FileName, Path, Offset, Length, PageLength, Deleted));
}

std::string PackageIndex::encode() const {
  std::string records;
  for (auto& entry : *files) records += IndexInfo::Encode(*entry.value);
  for (auto& info : *deleted) records += IndexInfo::Encode(*info);
  return records;
}

PackageIndex PackageIndex::decode(std::string_view records, uint32_t dataEnd) {
  PackageIndex index;
  index.dataEnd = dataEnd;
  for (size_t at = 0; at < records.size();) {
    auto info = IndexInfo::Decode(records, at);
    if (info->Length > info->PageLength || uint64_t(info->Offset) + info->PageLength > dataEnd)
      throw FormatError("the file \"" + info->Id + "\" lies outside of the data");
    if (info->Deleted)
      index.deleted->items.push_back(info);
    else
      index.files->entries.set(eng::normalPath(info->Id), info);
  }
  return index;
}
