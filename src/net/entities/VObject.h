#pragma once
#include "kernel/Value.h"

namespace TessikEngine::RPC {

ENUM(VType, int32_t, V_TYPE_ERR = -1, V_LUATABLE = 1, V_STR = 2, V_INT8 = 3, V_UINT8 = 4, V_INT16 = 5, V_UINT16 = 6,
     V_INT32 = 7, V_UINT32 = 8, V_INT64 = 9, V_UINT64 = 10, V_FLOAT32 = 11, V_FLOAT64 = 12, V_ENTITYMB = 13,
     V_ENTITY = 14, V_CLSMETHOD = 15, V_BLOB = 16, V_REDIS_HASH = 22, V_LUA_OBJECT = 23, V_ENTITY_POINTER = 24,
     V_MAX_VTYPE = 25);

// How values of one type travel to and from the game server: little-endian, texts and blobs behind their length in 16
// bits. There is one codec of each kind; it has no state.
class VObject {
 public:
  const RPC::VType m_vType;
  const Kind m_vValueType;
  const int32_t m_vTypeLength;  // bytes of a number

  // What the type can't carry throws: a text for a number, a number out of range, a text of 64 KB.
  virtual std::string Encode(const Value& value) const = 0;
  // Reads at `index` and moves it behind the value. Bytes that end too early throw.
  virtual Value Decode(std::string_view data, int32_t& index) const = 0;

  static std::string_view CutLengthHead(std::string_view srcData, int32_t& index);

 protected:
  constexpr VObject(RPC::VType type, Kind valueType, int32_t length)
      : m_vType(type), m_vValueType(valueType), m_vTypeLength(length) {}
  ~VObject() = default;
};

[[noreturn]] void throwCutOff();

// A number or bool at the read position, without a box around it.
template<class T>
requires std::is_arithmetic_v<T> T take(std::string_view data, int32_t& index) {
  if (data.size() < sizeof(T) || size_t(index) > data.size() - sizeof(T)) [[unlikely]]
    throwCutOff();
  std::conditional_t<std::is_same_v<T, bool>, uint8_t, T> value;
  std::memcpy(&value, data.data() + index, sizeof value);
  index += sizeof value;
  return value;
}
std::string takeText(std::string_view data, int32_t& index);

template<class T, VType type> class VNumber final : public VObject {
 public:
  static const VNumber& Instance() {
    static const VNumber one;
    return one;
  }
  std::string Encode(const Value& value) const override {
    // Scripts hold the upper half of the unsigned 64-bit numbers as negative ones.
    const bool keepsBits = std::is_same_v<T, uint64_t> && value.isInteger();
    const T number = keepsBits ? T(value.rawInteger()) : value.to<T>();
    return {reinterpret_cast<const char*>(&number), sizeof number};
  }
  Value Decode(std::string_view data, int32_t& index) const override { return take<T>(data, index); }

 private:
  constexpr VNumber() : VObject(type, kindOf<T>(), sizeof(T)) {}
};
using VInt8 = VNumber<int8_t, VType::V_INT8>;
using VUInt8 = VNumber<uint8_t, VType::V_UINT8>;
using VInt16 = VNumber<int16_t, VType::V_INT16>;
using VUInt16 = VNumber<uint16_t, VType::V_UINT16>;
using VInt32 = VNumber<int32_t, VType::V_INT32>;
using VUInt32 = VNumber<uint32_t, VType::V_UINT32>;
using VInt64 = VNumber<int64_t, VType::V_INT64>;
using VUInt64 = VNumber<uint64_t, VType::V_UINT64>;
using VFloat = VNumber<float, VType::V_FLOAT32>;
using VDouble = VNumber<double, VType::V_FLOAT64>;
using VBoolean = VNumber<bool, VType::V_BLOB>;

#define CODEC(Name, type, kind)                                         \
  class Name final : public VObject {                                   \
   public:                                                              \
    static const Name& Instance() {                                     \
      static const Name one;                                            \
      return one;                                                       \
    }                                                                   \
    std::string Encode(const Value& value) const override;              \
    Value Decode(std::string_view data, int32_t& index) const override; \
                                                                        \
   private:                                                             \
    constexpr Name() : VObject(type, kind, 0) {}                        \
  }
CODEC(VString, VType::V_STR, Kind::Text);
CODEC(VBLOB, VType::V_BLOB, Kind::Bytes);           // to the server in the frame of an object serializer, from it bare
CODEC(VLuaTable, VType::V_LUATABLE, Kind::Object);  // a table, as its text
CODEC(VEmpty, VType::V_TYPE_ERR, Kind::None);       // of unknown types: no bytes
#undef CODEC

class TypeMapping {
 public:
  // The codec that the definition files call by this name; VEmpty and a warning for an unknown one.
  static const VObject& GetVObject(std::string_view type);
};

}  // namespace TessikEngine::RPC
