#pragma once
#include "kernel/wire/Message.h"
#include "script/lua/handles.h"

// What the scripts add to messages and to configuration tables.
//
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

  static script::Table CreateLuaTable(const std::string& msg);  // an empty `extend`
  static void ReadFieldItem(const Ref<WireReader>& reader, const Ref<AnyMap>& extend, const std::string& msg,
                            int32_t field);
  static void WriteFieldItem(const Ref<WireWriter>& writer, const Ref<AnyMap>& extend, const std::string& msg);

  static void ServeMessages();  // from here on; before that such fields are skipped

  // The rows of configuration tables that the scripts serve. Their object, which "CSharpGetLuaConfig.GetInstance"
  // gives, is bound at the start. Before that, or without the function that is asked for, every call throws.
  static void Start();
  static bool isStarted();
  static script::Table GetLuaConfigKeys(const std::string& configName);              // 1 to n -> id of a row
  static script::Table GetLuaConfigById(const std::string& configName, int32_t id);  // a row: column -> cell
  static script::Table GetLuaConfigAll(const std::string& configName);               // for the scripts only
};
