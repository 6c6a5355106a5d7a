/*
 * Turns values into the bytes of game packets and back. TypeMapping picks a codec by type name;
 * its Encode returns the bytes of one value, and its Decode reads at an index that the caller
 * passes from value to value, so they must be decoded in the order they were written. Texts, blobs
 * and tables all go through CutLengthHead on the way in.
 */
#include "net/entities/VObject.h"

#include "core/CommonUtils.h"
#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "kernel/wire/ObjectStream.h"
#include "storage/CryptoUtils.h"

namespace TessikEngine::RPC {

void throwCutOff() { throw IndexError("a value of the packet is cut off"); }

// The result is a view into srcData and lasts only as long as those bytes. With the bytes 03 00 61
// 62 63 and index 0, take reads 3 and moves index to 2; 3 bytes are left, so index becomes 5 and
// the view is "abc".
std::string_view VObject::CutLengthHead(std::string_view srcData, int32_t& index) {
  const size_t length = take<uint16_t>(srcData, index);
  if (length > srcData.size() - index) throwCutOff();
  index += int32_t(length);
  return srcData.substr(index - length, length);
}
std::string takeText(std::string_view data, int32_t& index) { return validText(VObject::CutLengthHead(data, index)); }

std::string VString::Encode(const Value& value) const {
  if (value.kind() != Kind::Text) throw CastError("a text was expected, not a " + std::string(value.typeName()));
  return CryptoUtils::FillLengthHead(value.view());
}
Value VString::Decode(std::string_view data, int32_t& index) const { return takeText(data, index); }

std::string VBLOB::Encode(const Value& value) const {
  const bool isByteString = value.kind() == Kind::Bytes || value.kind() == Kind::Text;  // scripts know no difference
  if (!isByteString) throw CastError("bytes were expected, not a " + std::string(value.typeName()));
  return CryptoUtils::FillLengthHead(value.view().empty() ? "" : ObjectStream::writeBytes(value.view()));
}
Value VBLOB::Decode(std::string_view data, int32_t& index) const { return ::Bytes(CutLengthHead(data, index)); }

std::string VLuaTable::Encode(const Value& value) const {
  Ref<LuaTable> table;
  bool fits = CommonUtils::PackLuaTable(value, table);
  // The test of fits waits until both steps are done, because the second gets it by pointer and
  // can change it.
  const std::string text = CommonUtils::PackLuaTable(*table, &fits);
  if (!fits) throw FormatError("a part of the table can't travel");
  return CryptoUtils::FillLengthHead(text);
}
Value VLuaTable::Decode(std::string_view data, int32_t& index) const {
  Ref<LuaTable> table;
  CommonUtils::ParseLuaTableBytes(CutLengthHead(data, index), table);
  return table;
}

std::string VEmpty::Encode(const Value&) const { return {}; }
// The index stays where it is, so the next value is read from the same place.
Value VEmpty::Decode(std::string_view, int32_t&) const { return make<Object>(); }

const VObject& TypeMapping::GetVObject(std::string_view type) {
  static const OrderedMap<std::string, const VObject*> codecs{
      {"INT8", &VInt8::Instance()},      {"UINT8", &VUInt8::Instance()},   {"INT16", &VInt16::Instance()},
      {"UINT16", &VUInt16::Instance()},  {"INT32", &VInt32::Instance()},   {"UINT32", &VUInt32::Instance()},
      {"INT64", &VInt64::Instance()},    {"UINT64", &VUInt64::Instance()}, {"FLOAT", &VFloat::Instance()},
      {"FLOAT64", &VDouble::Instance()}, {"BOOL", &VBoolean::Instance()},  {"STRING", &VString::Instance()},
      {"BLOB", &VBLOB::Instance()},      {"PB_BLOB", &VBLOB::Instance()},  {"LUA_TABLE", &VLuaTable::Instance()}};
  if (auto codec = codecs.tryGet(type)) return **codec;
  LoggerHelper::Warning(fmt("Can not find type: {0}.", type));
  return VEmpty::Instance();
}

}  // namespace TessikEngine::RPC
