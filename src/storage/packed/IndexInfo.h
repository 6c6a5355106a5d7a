#pragma once
#include "kernel/List.h"

// The fields of index records: little-endian numbers, texts behind their length in 16 bits. The readers move `index`
// behind what they read; past the end of the data they throw FormatError.
class EncodeDecoder : public Object {
 public:
  CLASS(EncodeDecoder, Object);
  static std::string EncodeUInt32(uint32_t vValue);
  static std::string EncodeBoolean(bool vValue) { return std::string(1, char(vValue)); }
  static std::string EncodeString(const std::string& vValue);
  static uint32_t DecodeUInt32(std::string_view data, size_t& index);
  static uint16_t DecodeUInt16(std::string_view data, size_t& index);
  static bool DecodeBoolean(std::string_view data, size_t& index);
  static std::string DecodeString(std::string_view data, size_t& index) {
    return std::string(CutLengthHead(data, index));
  }
  static std::string_view CutLengthHead(std::string_view srcData, size_t& index);
};

ENUM(FileState, uint8_t, Default = 0, New = 1, Modify = 2);

// A file in the packed one.
class IndexInfo : public Object {
 public:
  CLASS(IndexInfo, Object);
  FIELD(0, std::string, Id);  // its whole name; "" once it is deleted
  FIELD(0, std::string, FileName);
  FIELD(0, std::string, Path);
  FIELD(0, uint32_t, Offset);
  FIELD(0, uint32_t, Length);
  FIELD(0, uint32_t, PageLength);  // what is reserved for it: whole pages
  FIELD(0, bool, Deleted);
  FIELD(0, ::FileState, FileState);  // what is being done to it; not stored

  static std::string Encode(const IndexInfo& info);
  static Ref<IndexInfo> Decode(std::string_view data, size_t& offset);
  std::string GetEncodeData() const { return Encode(*this); }
  void ToString(const std::string& desc) const;  // into the log
};

// All files of a packed one.
struct PackageIndex {
  using Files = Map<std::string, Ref<IndexInfo>>;
  Ref<Files> files = make<Files>();  // by name
  Ref<List<Ref<IndexInfo>>> deleted = make<List<Ref<IndexInfo>>>();
  uint32_t dataEnd = 0;  // the index stands behind the data

  std::string encode() const;
  // A record that is cut off or lies outside of the data throws FormatError.
  static PackageIndex decode(std::string_view records, uint32_t dataEnd);
};
