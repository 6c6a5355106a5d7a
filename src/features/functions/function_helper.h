#pragma once
#include "kernel/Enum.h"
#include "tables/system/functionTables.h"

CONSTANTS(LimitEnum, NO_LIMIT = 0, LIMIT_LEVEL = 1, LIMIT_FUNCTION = 2, LIMIT_VIP_LEVEL = 3, LIMIT_UP_LEVEL = 4,
          LIMIT_ATTR = 5);

namespace GameData {

// The features of the game by their rows: which are open to the player, where they stand in the interface, what opening
// one leads to, and which ones a new level brings. A feature is a tab of the one that its column em names.
class function_helper : public Object {
  CLASS(function_helper, Object);
  using Row = Ref<function>;
  using Rows = Ref<List<Row>>;
  using Args = Ref<List<std::string>>;
  static Row GetFunction(int32_t functionId);  // none, and an entry in the log, when unknown

  // Is it open? With `isTips` the player is told why not.
  static bool IsOpen(const Row& func, bool isTips, bool checkLimitConds);
  static int32_t CheckFunctionLimit(const Row& func, bool tip);  // 0: the conditions hold; else the kind that doesn't
  static int32_t CheckFuncLimitCond(const Row& func, bool isTips);  // 2: days, servers or device are against it; else 0
  static bool CheckLimitConds(const Row& func, bool isTips);        // these and all other limits
  static bool CheckLingdiMode(const Row& func);
  static bool ContainsLevel(const Row& func);
  static int32_t GetOpenLevel(const Row& func);
  static bool IsOpenByLevel(const Row& func, int32_t playerLevel);  // 0: the level that the player has
  static Rows GetOpenedFunction(const Rows& functionList, bool checkLimitConds);

  // A function leads to its panel, a root with tabs to its first open one. The panel gets the row and reads the
  // arguments by it.
  static void Navigate(const Row& func, const Args& args);
  static bool OpenFunction(int32_t funcId);                 // if it is open
  static bool CheckGoToInstanceImmediate(const Row& func);  // does it lead into an instance, and on the way there?
  static void AddFunctionArgs(const Row& func, const Args& args);
  static Args GetFunctionArgs(const Row& func);  // the row's own ones if no others were given
  static void ClearFunctionArgs(const Row& func);
  static void RemoveFunctionArg(const Row& func, const std::string& arg);
  static Args GetFunctionArgsByData(const Value& data);  // of a panel; none when it was not opened as a function

  // Roots, and what stands right below them. A parent without a row ends the way up, and so does a circle.
  static Row GetParentFunction(const Row& func);                     // the root
  static Row GetParentFunction(const Row& func, const Row& parent);  // below the root
  static Row GetFirstTabFunction(const Row& func);                   // the same from the function alone
  static int32_t GetFuncEmId(int32_t funcId);
  static int32_t GetFather(int32_t funcId);  // the same, remembered
  static int32_t GetFatherId(int32_t funcId);

  // Lists of the functions that exist in this season and with these territories. The lists are the index's own.
  static void Initial();
  static Rows GetFunctionByLocation(int32_t location);         // none when empty
  static Rows GetTabList(int32_t functionId, bool allTabs);    // none when empty; `allTabs`: at any depth, a new list
  static Ref<Map<int32_t, Rows>> levelOpenShowFunctionDict();  // by level
  static int32_t GetNextNoticeLevel(int32_t level);            // -1: there is none
  static int32_t GetFunctionNoticeId(int32_t level);           // what opens at that next level
  static void CurrentLevelNotice();
  static void OnLevelChange(int32_t level, bool otherNoticeFunction);
  static void OnAttrChange(int32_t attrId, bool otherNoticeFunction);
  static Ref<List<int32_t>> GetOpeningFunctionByLevel(int32_t level);  // scripts may supply it
  static void AddOpenFunction(const Row& func);
  static void AddLevelOpenNotice(const Row& func);
  static int32_t SortFunc(int32_t a, int32_t b);
  static int32_t SortFunc2(const Row& a, const Row& b);    // by place
  static int32_t SortFunc3(const Row& a, const Row& b);    // by tab
  static Ref<List<int32_t>> GetPanelList(int32_t funcId);  // always the same list, refilled

 private:
  struct Indexes;
  static Indexes& indexes();
  static void build(Indexes& all);
};

// The same by id; an unknown function is closed and leads nowhere.
bool isOpen(int32_t functionId, bool tellWhyNot = false);
void navigate(int32_t functionId, std::vector<std::string> arguments = {});

}  // namespace GameData
