#pragma once
#include "core/actions.h"
#include "core/texts/TessikLanguageUtil.h"
#include "tables/cells.h"

namespace eng {
class Node;
}

// What features everywhere share.
class ExtensionUtil : public Object {
  CLASS(ExtensionUtil, Object);
  // For developers: every text ends in its id, in this font size.
  STATIC_FIELD(bool, showLangId);
  STATIC_FIELD(int32_t, showLangIdSize, 15);

  // The text of an id with its arguments: ToLanguage(1452, 1.5f).
  static std::string ToLanguage(int32_t langId, const Ref<AnyList>& params);
  template<class... A> static std::string ToLanguage(int32_t langId, const A&... params) {
    return ToLanguage(langId, TessikLanguageUtil::listed(params...));
  }
  // The same with the text that a season puts in place of the id.
  static std::string ToLanguageNew(int32_t langId, const Ref<AnyList>& params);
  template<class... A> static std::string ToLanguageNew(int32_t langId, const A&... params) {
    return ToLanguageNew(langId, TessikLanguageUtil::listed(params...));
  }
  static std::string LuaToLanguage(int32_t langId, const Ref<AnyList>& params);

  // Large numbers in the units of the player's language: 123456 is "12.34万".
  static std::string ToShort(int64_t num);
  static std::string ULongToShort(uint64_t num);
  static std::string formatter(int64_t num, int64_t limit);  // 123456 in units of 10000 is "12.34": cut, not rounded
  static std::string ulongformatter(uint64_t num, uint64_t limit);
  // Levels above the two caps count anew, each with a text of its own. Language 0: the bare number.
  static std::string ToTopLevelString(int32_t level, int32_t lvLangId);
  static std::string ToTopLevelString(uint32_t level);
  static std::string ToForbidString(const std::string& str);  // in red
  static std::string ToIntString(int32_t limitEnumId);

  static void Show(int32_t panelId, const Value& data = {});
  static void Close(int32_t panelId);
  // A request of the local player: Rpc(ACTION_ARENA_FIGHT, "arena_req", rank).
  template<class... A>
  static void Rpc(action_config actionConfig, const std::string& serverInterface, const A&... params) {
    Rpc(actionConfig, serverInterface, TessikLanguageUtil::listed(params...));
  }
  static void Rpc(action_config actionConfig, const std::string& serverInterface, const Ref<AnyList>& params);
  static void Register(action_config actionConfig);  // no second request before the answer
  static int32_t ToInt32(action_config actionId);    // the tip for an action that went well
  static Ref<List<int32_t>> ToBits(int32_t value);   // 32 digits, the highest first
  static int32_t LuaEnumToInt(const Value& enumVale);
  static Ref<List<Value>> CreateObjectArray(uint32_t size);
  static void LuaUserdataToCs(const Value& userdata);  // scripts may supply it

  // The rectangle of a node. Between its edges, a pivot leaves it between the old and the new size: 100 wide with the
  // pivot in the middle becomes 175, not 200. The layouts of the panels count on it.
  static void SetSize(eng::Node* rect, float width, float height);
  static void SetSize(eng::Node* rect, Vec2 size) { SetSize(rect, size.x, size.y); }
  static void SetWidth(eng::Node* rect, float width);
  static void SetHeight(eng::Node* rect, float height);
  static Vec2 GetSize(eng::Node* rect);

  static int32_t IndexOf(const Ref<AnyList>& arr, const Value& item);  // -1 when it isn't there
  static bool Contains(const Ref<AnyList>& arr, const Value& item);
  static int32_t Sum(const Ref<List<int32_t>>& arr, int32_t index, int32_t count);
  static int32_t Remove(const Ref<AnyList>& arr, const std::string& item);  // the last one; its index or -1
  static void SortIntIntDictionary(const Ref<IntIntDictionary>& dic, bool isAscending);
  static void SortIntArrayDictionary(const Ref<IntArrayDictionary>& dic, bool isAscending);

 private:
  static std::string withId(std::string text, int32_t langId);
};
