/*
 * Makes the lists of class names that scripts can ask for, and gives them a few helpers for byte
 * strings. FillLists starts the lists from fixed, space-separated names and must run before the
 * two getters, which append to those same list objects. What they append is selected from all
 * registered types by CanGenWrap and CanMonkey and kept in one shared Selected. The rules work on
 * names with "+" before nested classes, so registry names are rewritten first.
 */
#include "script/LuaUtil.h"

#include <algorithm>

#include "engine/Engine.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "script/lua/classLists.h"

DESCRIBE(LuaUtil)
OPEN_STATIC_GETTER(LuaUtil, mymodule_monkey_cs_list2, &LuaUtil::mymodule_monkey_cs_list2);
OPEN_STATIC_GETTER(LuaUtil, mymodule_lua_call_cs_list2, &LuaUtil::mymodule_lua_call_cs_list2);
OPEN_STATIC(LuaUtil, GetByteLength, &LuaUtil::GetByteLength);
OPEN_STATIC(LuaUtil, CreateBytes, &LuaUtil::CreateBytes);
OPEN_STATIC(LuaUtil, EncodingUTF8, &LuaUtil::EncodingUTF8);

namespace {
// "GameData.Function+Rule": the registry has a dot in both places.
std::string originalName(std::string_view name) {
  // Works from the last dot inwards. For "GameData.Function.Rule" the outer part
  // "GameData.Function" is a registered type, so "+" goes before "Rule"; "GameData" is none, so
  // its dot stays. The lookup takes the dotted spelling, as the registry knows no other.
  const size_t dot = name.rfind('.');
  if (dot == name.npos) return std::string(name);
  const std::string outer = originalName(name.substr(0, dot));
  return outer + (Type::find(name.substr(0, dot)) ? "+" : ".") + std::string(name.substr(dot + 1));
}

std::string_view namespaceOf(std::string_view fullName) {
  // Cuts off nested classes before it looks for the last dot: "GameData.Function+Rule" gives
  // "GameData". The result is a view into the argument and must not outlive it.
  const size_t dot = fullName.substr(0, fullName.find('+')).rfind('.');
  return dot == fullName.npos ? "" : fullName.substr(0, dot);
}

// Nested classes count as well, because of their "+".
bool isGenerated(std::string_view fullName) { return fullName.find_first_of("<>+") != fullName.npos; }
bool isOfBridge(std::string_view fullName) { return namespaceOf(fullName) == "script"; }

struct Selected {
  Selected() {
    std::vector<std::string> names;
    for (const Type* type : Type::all()) names.push_back(originalName(type->name));
    // Sorted before the rules pick, so both selections come out in alphabetical order.
    std::ranges::sort(names, [](auto& a, auto& b) { return compareAlphabetical(a, b) < 0; });
    std::ranges::copy_if(names, std::back_inserter(usable), LuaUtil::CanGenWrap);
    std::ranges::copy_if(names, std::back_inserter(replaceable), LuaUtil::CanMonkey);
  }
  std::vector<std::string> usable, replaceable;
};

Ref<LuaUtil::Names> grown(const Ref<LuaUtil::Names>& list, const std::vector<std::string>& more) {
  // Changes the list that was passed in, not a copy: whoever holds it sees the new names too.
  list->items.insert(list->items.end(), more.begin(), more.end());
  return list;
}
}  // namespace

void LuaUtil::FillLists() {
  // New list objects each time: names that the getters appended to earlier ones are not carried
  // over.
  mymodule_monkey_cs_list = make<Names>(splitNonEmpty(kReplaceableClasses, " "));
  mymodule_lua_call_cs_list = make<Names>(splitNonEmpty(kScriptClasses, " "));
  mymodule_cs_call_lua_delegate_list = make<Names>(splitNonEmpty(kScriptCallbacks, " "));
}

Ref<LuaUtil::Names> LuaUtil::mymodule_monkey_cs_list2() {
  return grown(mymodule_monkey_cs_list, eng::single<Selected>().replaceable);
}
Ref<LuaUtil::Names> LuaUtil::mymodule_lua_call_cs_list2() {
  return grown(mymodule_lua_call_cs_list, eng::single<Selected>().usable);
}

bool LuaUtil::CanGenWrap(const std::string& fullName) {
  const std::string_view space = namespaceOf(fullName);
  // This test and the next come before the one for nested classes, so a nested helper or a nested
  // class in these namespaces is still accepted. "GameData.Function+Rule" passes neither and is
  // refused for its "+", while "GameData.Function" gets through to the last line.
  if (contains(fullName, "GameData.") && contains(fullName, "_helper")) return true;
  for (const char* all : {"Modules.Data", "Modules.Mgr", "SmallGame"})
    if (contains(space, all)) return true;
  if (isGenerated(fullName) || isOfBridge(fullName)) return false;
  return contains(fullName, "GameData.Function") || contains(fullName, "Common.Utils.Tessik");
}

static bool isFunctionRule(std::string_view fullName) {
  const Type *type = Type::find(fullName), *rule = Type::find("GameData.Function");
  return fullName == "GameData.Function" || (type && rule && type->is(*rule));
}

bool LuaUtil::CanMonkey(const std::string& fullName) {
  const std::string_view space = namespaceOf(fullName);
  // Within GameData, helpers and function rules alone get past this line, and the next one can
  // still refuse them, as it does a nested helper.
  if (contains(space, "GameData") && !endsWith(fullName, "_helper") && !isFunctionRule(fullName)) return false;
  return !contains(space, "TessikEngine.RPC") && !isGenerated(fullName) && !isOfBridge(fullName);
}

int32_t LuaUtil::GetByteLength(const Bytes& data) { return int32_t(data->size()); }

Bytes LuaUtil::CreateBytes(int32_t size) {
  constexpr int32_t kLongest = 100'000'000;
  // Checked while the size still has its sign: as size_t, -1 would be an enormous length. The
  // limit itself is allowed.
  if (size < 0 || size > kLongest) throw IndexError("there are no byte strings of " + toText(size) + " bytes");
  return std::string(size_t(size), '\0');
}

std::string LuaUtil::EncodingUTF8(const Bytes& data) { return validText(data.view()); }
