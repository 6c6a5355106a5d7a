#pragma once
#include "script/ScriptTable.h"
#include "ui/kit/lists/KPageableList.h"

class ChallengeTowerScrollView;
class ListToggleGroup;
class ScriptedEvent;

// Lists as the scripts fill them: with their own tables, and with classes of items by name. An unknown class costs an
// error line.
class KListLuaExtend : public Object {
  CLASS(KListLuaExtend, Object);
  using Table = Ref<script::ScriptTable>;
  // The array, filled up with empty places to the table's "maxCount".
  static Ref<AnyList> GetDataListByLuaTable(const Table& table, const Value& ctype = {});
  static void SetDataListByLuaTable(KList* list, const Table& table, const std::string& classType, int32_t createCount);
  static void SetDataListByLuaTable2(KList* list, const Ref<AnyList>& dataList, const std::string& classType,
                                     int32_t createCount);
  static void SetDataListByLuaTable3(KPageableList* list, const Table& table, const std::string& classType,
                                     int32_t createCount);
  static void SetDataListByLuaTable4(ListToggleGroup* list, const Table& table, const std::string& classType);
  static void SetDataListByLuaTable5(ChallengeTowerScrollView* list, const std::string& classType, const Table& table,
                                     bool isReset, int32_t createCount);
  static void AddItem(KList* list, const std::string& itemType, const Value& data, bool layoutImmediately);
  static void SetDirection(KList* list, int32_t direction, int32_t leftToRightCount, int32_t topToDownCount,
                           int32_t aspect);
  static void SetDirection2(KList* list, int32_t direction, int32_t count, int32_t aspect);
  static void SetDirection3(KPageableList* list, int32_t direction, int32_t leftToRightCount, int32_t topToDownCount,
                            int32_t aspect);
  static void InvokeByLua(ScriptedEvent* onItemClicked, KList* list, KListItemBase* item);
  static Ref<AnyList> GetSingleCopyDictList(const Ref<AnyMap>& map);  // its values
};
