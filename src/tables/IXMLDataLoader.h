#pragma once
#include "storage/packed/MemoryStream.h"

// Where a row stands in a binary table file.
struct SizeInfo {
  int32_t position = 0;  // from the first row on
  int32_t length = 0;
  int32_t index = 0;  // its number in the table
};

// The source of binary table files.
class IXMLDataLoader : public Object {
 public:
  CLASS(IXMLDataLoader, Object);
  virtual Ref<MemoryStream> LoadStream(const std::string& name) = 0;  // the whole file of a table
  virtual bool IsReleaseMode() const = 0;                             // rows are read from the file, not from a stream
  virtual Ref<MemoryStream> LoadFileBlock(const std::string& name, uint32_t offset, int32_t length) = 0;
  // A row as a record of this type. The first row stands at `_offset`.
  virtual Ref<Object> GetValue(const Type& type, const SizeInfo& sizeInfo, bool _isReleaseMode,
                               const Ref<MemoryStream>& _stream, const std::string& _mapName, int64_t _offset) = 0;
  virtual void Print(const std::string& content) = 0;

  template<class T> Ref<T> GetValue(const SizeInfo& sizeInfo, bool _isReleaseMode, const Ref<MemoryStream>& _stream,
                                    const std::string& _mapName, int64_t _offset) {
    return static_cast<T*>(GetValue(T::classType(), sizeInfo, _isReleaseMode, _stream, _mapName, _offset).get());
  }
};
