#pragma once
#include "kernel/Message.h"
#include "script/handles.h"

// Fields of messages that only the scripts know: the server may send them in any message, and they travel back. Their
// values are in `extend` of the message, by the names that the scripts registered.
class LuaProtoUtility : public Object {
  CLASS(LuaProtoUtility, Object);

  // The type is one of "double", "float", "uint64", "int64", "uint32", "int32", "bool", "string", "bytes", or "skript":
  // only then the two functions count. The first word on a field stays.
  static void RegisterProto(const std::string& msgName, int32_t no, const std::string& attributeType,
                            const std::string& attributeName, const script::LuaReadProto& reader,
                            const script::LuaWriteProto& writer);
  static void RegisterProtoCreateTable(const script::LuaNoParamReslutTable& createTableFunc);
  static void RegisterLuaRPC(const std::string& funcName, int32_t type);

  static Ref<AnyMap> CreateLuaTable(const std::string& msg);  // an empty `extend`
  static void ReadFieldItem(const Ref<WireReader>& reader, const Ref<AnyMap>& extend, const std::string& msg,
                            int32_t field);
  static void WriteFieldItem(const Ref<WireWriter>& writer, const Ref<AnyMap>& extend, const std::string& msg);

  static void ServeMessages();  // from here on; before that such fields are skipped
};
