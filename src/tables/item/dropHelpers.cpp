#include "tables/item/dropHelpers.h"

#include "kernel/text.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

DESCRIBE(drop_item_helper, RefreshData, RegionItemRefreshData, demo_refresh_helper, entity_ghost_helper)

template<class... T> static void readParam(int32_t id, T&... numbers) {
  const List<std::string> pieces(split(global_params_helper::GetGlobalParam(id), ","));
  size_t next = 0;
  ((numbers = parse<T>(pieces[next++])), ...);
}

void drop_item_helper::InitClientDropItemInfo() {
  SCRIPTED_STATIC(drop_item_helper, InitClientDropItemInfo);
  if (_clientDropItemFxID == 0 || _clientDropItemFxSpeed == 0)
    readParam(1121, _clientDropItemFxID, _clientDropItemFxSpeed);
}

void drop_item_helper::InitDropItemPickUpInfo() {
  SCRIPTED_STATIC(drop_item_helper, InitDropItemPickUpInfo);
  if (std::exchange(_dropItemPickUpParamsInited, true)) return;
  readParam(1120, _dropItemPickUpUpSpeed, _dropItemPickUpDownAcceleration, _dropItemPickUpOutSpeed,
            _dropItemPickUpInAcceleration, _dropItemPickUpFlyToTargetDuration);
}

void drop_item_helper::InitMultiDropItemInfo() {
  SCRIPTED_STATIC(drop_item_helper, InitMultiDropItemInfo);
  if (_multiDropItemInfoInited) return;
  readParam(1022, _throwDelayTime, _throwInterval, _throwStartHeight, _throwMaximumHeight, _throwAcceleration,
            _farthestDistance, _nearestDistance, _pickDelayTime);
  _multiDropItemInfoInited = true;
}

#define AFTER(init, name, field)                               \
  decltype(drop_item_helper::field) drop_item_helper::name() { \
    SCRIPTED_STATIC(drop_item_helper, name);                   \
    init();                                                    \
    return field;                                              \
  }
AFTER(InitClientDropItemInfo, GetClientDropItemFxID, _clientDropItemFxID)
AFTER(InitClientDropItemInfo, GetClientDropItemFxSpeed, _clientDropItemFxSpeed)
AFTER(InitDropItemPickUpInfo, GetDropItemPickUpUpSpeed, _dropItemPickUpUpSpeed)
AFTER(InitDropItemPickUpInfo, GetDropItemPickUpDownAcceleration, _dropItemPickUpDownAcceleration)
AFTER(InitDropItemPickUpInfo, GetDropItemPickUpOutSpeed, _dropItemPickUpOutSpeed)
AFTER(InitDropItemPickUpInfo, GetDropItemPickUpInAcceleration, _dropItemPickUpInAcceleration)
AFTER(InitDropItemPickUpInfo, GetDropItemPickUpFlyToTargetDuration, _dropItemPickUpFlyToTargetDuration)
AFTER(InitMultiDropItemInfo, GetThrowDelayTime, _throwDelayTime)
AFTER(InitMultiDropItemInfo, GetThrowInterval, _throwInterval)
AFTER(InitMultiDropItemInfo, GetThrowStartHeight, _throwStartHeight)
AFTER(InitMultiDropItemInfo, GetThrowMaximumHeight, _throwMaximumHeight)
AFTER(InitMultiDropItemInfo, GetThrowAcceleration, _throwAcceleration)
AFTER(InitMultiDropItemInfo, GetFarthestDistance, _farthestDistance)
AFTER(InitMultiDropItemInfo, GetNearestDistance, _nearestDistance)
AFTER(InitMultiDropItemInfo, GetPickDelayTime, _pickDelayTime)
#undef AFTER

BY_ID(demo_refresh_helper, GetDemoRefreshCfg, demo_refresh::table.orLog(id, "demo_refresh.xml不包含{0}的配置项"))
BY_ID(demo_refresh_helper, InitRefreshData, void(kept(_refreshDataDict).entries.set(id, make<RefreshData>())))
BY_ID(demo_refresh_helper, InitRegionItemRefreshData,
      void(kept(_regionItemRefreshDataDict).entries.set(id, make<RegionItemRefreshData>())))

Ref<RefreshData> demo_refresh_helper::GetRefreshData(int32_t id) {
  SCRIPTED_STATIC(demo_refresh_helper, GetRefreshData, id);
  if (!kept(_refreshDataDict).entries.has(id)) InitRefreshData(id);
  return _refreshDataDict->entries[id];
}

Ref<RegionItemRefreshData> demo_refresh_helper::GetRegionItemRefreshData(int32_t id) {
  SCRIPTED_STATIC(demo_refresh_helper, GetRegionItemRefreshData, id);
  if (!kept(_regionItemRefreshDataDict).entries.has(id)) InitRegionItemRefreshData(id);
  return _regionItemRefreshDataDict->entries[id];
}

}  // namespace GameData
