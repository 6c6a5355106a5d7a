/*
 * Gives the scripts static entry points to fill and arrange lists. Tables mostly become a List of
 * Values first, and plain numbers become the enums of KList; the list itself then does the work.
 * The numbered variants differ in the kind of list they take, the source of the data or the number
 * of counts.
 */
#include "ui/panels/KListLuaExtend.h"

#include "core/log/LoggerHelper.h"
#include "features/dungeon/tower/ChallengeTowerScrollView.h"
#include "kernel/Method.h"
#include "script/KCompUtil.h"
#include "ui/kit/ScriptedEvent.h"
#include "ui/widgets/lists/ListToggleGroup.h"

DESCRIBE(KListLuaExtend)

Ref<AnyList> KListLuaExtend::GetDataListByLuaTable(const Table& table, const Value& ctype) {
  SCRIPTED_STATIC(KListLuaExtend, GetDataListByLuaTable, table, ctype);
  const int32_t length = table->length();
  const auto list = make<List<Value>>();
  // The larger number wins, so nothing of the array is cut off: 3 entries with a maxCount of 5
  // give 5 places, the last 2 empty, while a maxCount of 2 still gives 3.
  list->items.resize(std::max(table->member("maxCount").to<int32_t>(), length));
  // Script arrays count from 1, the list from 0: entry 1 of the table lands in place 0.
  for (int32_t i = 0; i < length; i++) (*list)[i] = table->at(i + 1);
  return list;
}

void KListLuaExtend::SetDataListByLuaTable(KList* list, const Table& table, const std::string& classType,
                                           int32_t createCount) {
  SCRIPTED_STATIC(KListLuaExtend, SetDataListByLuaTable, list, table, classType, createCount);
  // The class goes on by name, so an unknown one is not caught here as it is in
  // SetDataListByLuaTable4.
  list->SetDataListByLua(classType, GetDataListByLuaTable(table), createCount);
}

void KListLuaExtend::SetDataListByLuaTable2(KList* list, const Ref<AnyList>& dataList, const std::string& classType,
                                            int32_t createCount) {
  SCRIPTED_STATIC(KListLuaExtend, SetDataListByLuaTable2, list, dataList, classType, createCount);
  // The list is handed over as it is. Empty places up to a maxCount are added only on the way
  // through GetDataListByLuaTable.
  list->SetDataListByLua(classType, dataList, createCount);
}

void KListLuaExtend::SetDataListByLuaTable3(KPageableList* list, const Table& table, const std::string& classType,
                                            int32_t createCount) {
  SCRIPTED_STATIC(KListLuaExtend, SetDataListByLuaTable3, list, table, classType, createCount);
  SetDataListByLuaTable(list, table, classType, createCount);
}

void KListLuaExtend::SetDataListByLuaTable4(ListToggleGroup* list, const Table& table, const std::string& classType) {
  SCRIPTED_STATIC(KListLuaExtend, SetDataListByLuaTable4, list, table, classType);
  // Resolved before the table is converted, so an unknown name leaves the list with the data it
  // had.
  const Type* type = KCompUtil::GetType(classType);
  if (!type) return LoggerHelper::Error("there is no class of items " + classType);
  list->SetDataListByType(type, GetDataListByLuaTable(table));
}

void KListLuaExtend::SetDataListByLuaTable5(ChallengeTowerScrollView* list, const std::string& classType,
                                            const Table& table, bool isReset, int32_t createCount) {
  SCRIPTED_STATIC(KListLuaExtend, SetDataListByLuaTable5, list, classType, table, isReset, createCount);
  // This list gets the script table itself, not a converted copy, and takes the table before the
  // class name, the reverse of the order here.
  list->SetDataList(table, classType, isReset, createCount);
}

void KListLuaExtend::AddItem(KList* list, const std::string& itemType, const Value& data, bool layoutImmediately) {
  SCRIPTED_STATIC(KListLuaExtend, AddItem, list, itemType, data, layoutImmediately);
  const Type* type = KCompUtil::GetType(itemType);
  // AddItem2 takes the type by reference, so the null result has to end here.
  if (!type) return LoggerHelper::Error("there is no class of items " + itemType);
  list->AddItem2(*type, data, layoutImmediately);
}

void KListLuaExtend::SetDirection(KList* list, int32_t direction, int32_t leftToRightCount, int32_t topToDownCount,
                                  int32_t aspect) {
  SCRIPTED_STATIC(KListLuaExtend, SetDirection, list, direction, leftToRightCount, topToDownCount, aspect);
  // The casts check no range: direction and aspect must be numbers of KListDirection and
  // KListAspect, as in SetDirection2.
  list->SetDirection(KList::KListDirection(direction), leftToRightCount, topToDownCount, KList::KListAspect(aspect));
}

void KListLuaExtend::SetDirection2(KList* list, int32_t direction, int32_t count, int32_t aspect) {
  SCRIPTED_STATIC(KListLuaExtend, SetDirection2, list, direction, count, aspect);
  list->SetDirection2(KList::KListDirection(direction), count, KList::KListAspect(aspect));
}

void KListLuaExtend::SetDirection3(KPageableList* list, int32_t direction, int32_t leftToRightCount,
                                   int32_t topToDownCount, int32_t aspect) {
  SCRIPTED_STATIC(KListLuaExtend, SetDirection3, list, direction, leftToRightCount, topToDownCount, aspect);
  SetDirection(list, direction, leftToRightCount, topToDownCount, aspect);
}

void KListLuaExtend::InvokeByLua(ScriptedEvent* onItemClicked, KList* list, KListItemBase* item) {
  SCRIPTED_STATIC(KListLuaExtend, InvokeByLua, onItemClicked, list, item);
  // The handler gets one argument, not two: a List with the list widget at 0 and the clicked item
  // at 1.
  onItemClicked->Invoke({make<List<Value>>(std::vector<Value>{list, item})});
}

Ref<AnyList> KListLuaExtend::GetSingleCopyDictList(const Ref<AnyMap>& map) {
  SCRIPTED_STATIC(KListLuaExtend, GetSingleCopyDictList, map);
  // A new list in the order of keys(), so later additions to the map don't show in it. Equal
  // values under different keys all stay, and an empty map gives an empty list.
  const auto values = make<List<Value>>();
  for (const Value& key : map->keys()) values->add(map->at(key));
  return values;
}
