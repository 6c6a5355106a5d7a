/*
 * Fills the static numbers for dropped items from comma-separated global parameters and keeps
 * refresh objects by id, both on demand. Each getter runs the Init function of its group before
 * returning its field, so callers need no setup. The groups decide differently whether they are
 * loaded: one by its own values, one by a flag raised before reading, one by a flag raised after
 * it. The refresh getters create an object at the first request and return the stored one
 * afterwards.
 */
#include "tables/item/dropHelpers.h"

#include "kernel/text.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

DESCRIBE(drop_item_helper, demo_refresh_helper, entity_ghost_helper)

template<class... T> static void readParam(int32_t id, T&... numbers) {
  // The pieces go to the arguments from left to right, each parsed as its argument's type: "7,2.5"
  // read into an int and a float gives 7 and 2.5. The argument order must therefore match the
  // parameter; extra pieces are ignored.
  const List<std::string> pieces(split(global_params_helper::GetGlobalParam(id), ","));
  size_t next = 0;
  ((numbers = parse<T>(pieces[next++])), ...);
}

void drop_item_helper::InitClientDropItemInfo() {
  SCRIPTED_STATIC(drop_item_helper, InitClientDropItemInfo);
  // The values themselves serve as the flag, so a parameter that really contains 0 is read again
  // on every call.
  if (_clientDropItemFxID == 0 || _clientDropItemFxSpeed == 0)
    readParam(1121, _clientDropItemFxID, _clientDropItemFxSpeed);
}

void drop_item_helper::InitDropItemPickUpInfo() {
  SCRIPTED_STATIC(drop_item_helper, InitDropItemPickUpInfo);
  // exchange raises the flag before reading. If the read throws, later calls return here and the
  // fields not yet reached keep their initial values.
  if (std::exchange(_dropItemPickUpParamsInited, true)) return;
  readParam(1120, _dropItemPickUpUpSpeed, _dropItemPickUpDownAcceleration, _dropItemPickUpOutSpeed,
            _dropItemPickUpInAcceleration, _dropItemPickUpFlyToTargetDuration);
}

void drop_item_helper::InitMultiDropItemInfo() {
  SCRIPTED_STATIC(drop_item_helper, InitMultiDropItemInfo);
  if (_multiDropItemInfoInited) return;
  // Eight numbers in exactly this order; the third piece, for instance, becomes the start height.
  readParam(1022, _throwDelayTime, _throwInterval, _throwStartHeight, _throwMaximumHeight, _throwAcceleration,
            _farthestDistance, _nearestDistance, _pickDelayTime);
  // Reached only after a complete read, so after a failure the next getter tries again.
  _multiDropItemInfoInited = true;
}

int32_t drop_item_helper::GetClientDropItemFxID() {
  SCRIPTED_STATIC(drop_item_helper, GetClientDropItemFxID);
  InitClientDropItemInfo();
  return _clientDropItemFxID;
}
float drop_item_helper::GetClientDropItemFxSpeed() {
  SCRIPTED_STATIC(drop_item_helper, GetClientDropItemFxSpeed);
  InitClientDropItemInfo();
  return _clientDropItemFxSpeed;
}
float drop_item_helper::GetDropItemPickUpUpSpeed() {
  SCRIPTED_STATIC(drop_item_helper, GetDropItemPickUpUpSpeed);
  InitDropItemPickUpInfo();
  return _dropItemPickUpUpSpeed;
}
float drop_item_helper::GetDropItemPickUpDownAcceleration() {
  SCRIPTED_STATIC(drop_item_helper, GetDropItemPickUpDownAcceleration);
  InitDropItemPickUpInfo();
  return _dropItemPickUpDownAcceleration;
}
float drop_item_helper::GetDropItemPickUpOutSpeed() {
  SCRIPTED_STATIC(drop_item_helper, GetDropItemPickUpOutSpeed);
  InitDropItemPickUpInfo();
  return _dropItemPickUpOutSpeed;
}
float drop_item_helper::GetDropItemPickUpInAcceleration() {
  SCRIPTED_STATIC(drop_item_helper, GetDropItemPickUpInAcceleration);
  InitDropItemPickUpInfo();
  return _dropItemPickUpInAcceleration;
}
float drop_item_helper::GetDropItemPickUpFlyToTargetDuration() {
  SCRIPTED_STATIC(drop_item_helper, GetDropItemPickUpFlyToTargetDuration);
  InitDropItemPickUpInfo();
  return _dropItemPickUpFlyToTargetDuration;
}
float drop_item_helper::GetThrowDelayTime() {
  SCRIPTED_STATIC(drop_item_helper, GetThrowDelayTime);
  InitMultiDropItemInfo();
  return _throwDelayTime;
}
float drop_item_helper::GetThrowInterval() {
  SCRIPTED_STATIC(drop_item_helper, GetThrowInterval);
  InitMultiDropItemInfo();
  return _throwInterval;
}
float drop_item_helper::GetThrowStartHeight() {
  SCRIPTED_STATIC(drop_item_helper, GetThrowStartHeight);
  InitMultiDropItemInfo();
  return _throwStartHeight;
}
float drop_item_helper::GetThrowMaximumHeight() {
  SCRIPTED_STATIC(drop_item_helper, GetThrowMaximumHeight);
  InitMultiDropItemInfo();
  return _throwMaximumHeight;
}
float drop_item_helper::GetThrowAcceleration() {
  SCRIPTED_STATIC(drop_item_helper, GetThrowAcceleration);
  InitMultiDropItemInfo();
  return _throwAcceleration;
}
float drop_item_helper::GetFarthestDistance() {
  SCRIPTED_STATIC(drop_item_helper, GetFarthestDistance);
  InitMultiDropItemInfo();
  return _farthestDistance;
}
float drop_item_helper::GetNearestDistance() {
  SCRIPTED_STATIC(drop_item_helper, GetNearestDistance);
  InitMultiDropItemInfo();
  return _nearestDistance;
}
float drop_item_helper::GetPickDelayTime() {
  SCRIPTED_STATIC(drop_item_helper, GetPickDelayTime);
  InitMultiDropItemInfo();
  return _pickDelayTime;
}

// A missing id is logged with the message given here, and the caller has to cope with getting
// none.
BY_ID(demo_refresh_helper, GetDemoRefreshCfg, demo_refresh::table.orLog(id, "demo_refresh.xml不包含{0}的配置项"))
BY_ID(demo_refresh_helper, InitRefreshData, void(kept(_refreshDataDict).entries.set(id, make<RefreshData>(id))))
BY_ID(demo_refresh_helper, InitRegionItemRefreshData,
      void(kept(_regionItemRefreshDataDict).entries.set(id, make<RegionItemRefreshData>(id))))

Ref<RefreshData> demo_refresh_helper::GetRefreshData(int32_t id) {
  SCRIPTED_STATIC(demo_refresh_helper, GetRefreshData, id);
  // The test matters because InitRefreshData replaces whatever is stored: without it, each call
  // would make a new object and lose the state held in the old one.
  if (!kept(_refreshDataDict).entries.has(id)) InitRefreshData(id);
  return _refreshDataDict->entries[id];
}

Ref<RegionItemRefreshData> demo_refresh_helper::GetRegionItemRefreshData(int32_t id) {
  SCRIPTED_STATIC(demo_refresh_helper, GetRegionItemRefreshData, id);
  // Region data has its own dictionary, so the same id can stand in both without a clash.
  if (!kept(_regionItemRefreshDataDict).entries.has(id)) InitRegionItemRefreshData(id);
  return _regionItemRefreshDataDict->entries[id];
}

}  // namespace GameData
