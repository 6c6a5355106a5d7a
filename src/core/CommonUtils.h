#pragma once
#include "core/LuaTable.h"

namespace GameLoader::Utils {

// The text form of tables, as the game server reads and writes it: {1=100,s004name=s004Hero,2={1=True}}. A text stands
// behind its length in bytes, always three digits.
class CommonUtils : public Object {
 public:
  CLASS(CommonUtils, Object);

  // The reader takes texts of at most 999 bytes. A longer one is packed with a warning, and `fits` becomes false: such
  // a table must not be sent. An entry without value is left out; a plain value that would read as something else
  // throws.
  static std::string PackLuaTable(const LuaTable& luaTable, bool* fits = nullptr);
  static std::string EncodeString(std::string_view value, bool* fits = nullptr);

  // Any value as a table: maps by their keys, lists by position, objects by the members that their class declares.
  // False when a part of it could not be packed.
  static bool PackLuaTable(const Value& target, Ref<LuaTable>& result);

  // False and none when it is no table. Plain values stay texts; what follows the closing brace is not looked at.
  static bool ParseLuaTableBytes(std::string_view bytes, Ref<LuaTable>& result);
  static bool ParseLuaTable(std::string_view text, Ref<LuaTable>& result);  // blanks at both ends are allowed

  // The entries of a table as an object of the class: a map, a list, or members by name.
  static Ref<Object> ParseLuaTable(const LuaTable& luaTable, const Type& type);
};

}  // namespace GameLoader::Utils

using GameLoader::Utils::CommonUtils;
