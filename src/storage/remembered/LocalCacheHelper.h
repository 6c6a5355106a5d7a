#pragma once
#include "kernel/formats/json.h"
#include "storage/remembered/LocalCacheWriter.h"
#include "storage/remembered/LocalName.h"

// A value of the role's cache, as it was written or read.
class LocalData : public Object {
 public:
  CLASS(LocalData, Object);
  FIELD(0, Value, data);
  FIELD(0, int32_t, expireData);  // seconds of the server's clock; nobody enforces it
};

// Small remarks that last from run to run, in numbered slots: one cache for each role and one for the device. A slot
// belongs to a feature, which knows its type: LocalCacheHelper::Read<List<int32_t>>(LocalName::MythCastQuality).
class LocalCacheHelper : public Object {
 public:
  CLASS(LocalCacheHelper, Object);
  using DecodedSlots = Map<int32_t, Ref<LocalData>>;
  STATIC_FIELD(uint64_t, _dbId);
  STATIC_FIELD(Ref<LocalCacheWriter>, _writer);
  STATIC_FIELD(Ref<LocalCacheWriter::Entries>, _cacheDict);  // as stored: expiry, "|", JSON; none before the first role
  STATIC_FIELD(Ref<DecodedSlots>, _dataDict);
  STATIC_FIELD(Ref<CommonLocalCacheWriter>, _commonWriter);
  STATIC_FIELD(Ref<LocalCacheWriter::Entries>, _commonCacheDict);  // JSON
  STATIC_FIELD(bool, hasInitialCommonLocal);

  static void Init(uint64_t dbId);
  static void InitCommonLocalCache();

  // Reading in the same run answers the very object that was written. Nothing happens before Init.
  static void Write(int32_t localName, const Value& data, int32_t level, int32_t serverTime);
  static void WriteCommon(int32_t localName, const Value& data);

  // A Ref<T> for classes, else a T; empty when the slot holds nothing or nothing that can be read. A slot written in
  // this run with another type throws.
  template<class T> static auto Read(int32_t localName) { return typed<T>(read(localName, &parseAs<T>)); }
  template<class T> static auto ReadCommon(int32_t localName) { return typed<T>(readCommon(localName, &parseAs<T>)); }

  // For scripts. The slot decides which type is read; the name must only be one of a type.
  static Value ReadByType(int32_t localName, const std::string& typeName);
  static Value ReadCommonByType(int32_t localName, const std::string& typeName);
  static Value GetDefaultValue(const std::string& typeName);  // 0, false; none for classes
  static int32_t GetExpireData(int32_t level);

 private:
  using Parse = Value (*)(std::string_view json);
  template<class T> static Value parseAs(std::string_view json) { return Value(fromJson<T>(json)); }
  template<class T> static auto typed(const Value& value) {
    using Result = std::conditional_t<std::is_base_of_v<Object, T>, Ref<T>, T>;
    return value.isNone() ? Result() : value.as<Result>();
  }
  static Value read(int32_t localName, Parse parse);
  static Value readCommon(int32_t localName, Parse parse);
};

// The same with the server's present time.
class LocalCache : public Object {
 public:
  CLASS(LocalCache, Object);
  static void Write(int32_t localId, const Value& data, int32_t level);
  template<class T> static auto Read(int32_t localId) { return LocalCacheHelper::Read<T>(localId); }
};
