#pragma once
#include "tables/instance/refreshData.h"
#include "tables/item/dropTables.h"

namespace GameData {

// How dropped items move: three groups of global parameters, each read at its first use. A parameter that lacks a
// number throws; what was read before it stays.
class drop_item_helper : public Object {
  CLASS(drop_item_helper, Object);

  // The effect; read again while one of the two is 0.
  STATIC_FIELD(int32_t, _clientDropItemFxID);
  STATIC_FIELD(float, _clientDropItemFxSpeed);
  static void InitClientDropItemInfo();
  static int32_t GetClientDropItemFxID();
  static float GetClientDropItemFxSpeed();

  // The flight to the one who picks it up; never read twice.
  STATIC_FIELD(bool, _dropItemPickUpParamsInited);
  STATIC_FIELD(float, _dropItemPickUpUpSpeed);
  STATIC_FIELD(float, _dropItemPickUpDownAcceleration);
  STATIC_FIELD(float, _dropItemPickUpOutSpeed);
  STATIC_FIELD(float, _dropItemPickUpInAcceleration);
  STATIC_FIELD(float, _dropItemPickUpFlyToTargetDuration);
  static void InitDropItemPickUpInfo();
  static float GetDropItemPickUpUpSpeed();
  static float GetDropItemPickUpDownAcceleration();
  static float GetDropItemPickUpOutSpeed();
  static float GetDropItemPickUpInAcceleration();
  static float GetDropItemPickUpFlyToTargetDuration();

  // The throw of several at once; read until it succeeds.
  STATIC_FIELD(bool, _multiDropItemInfoInited);
  STATIC_FIELD(float, _throwDelayTime, 0.1f);
  STATIC_FIELD(float, _throwInterval, 0.1f);
  STATIC_FIELD(float, _throwStartHeight, 2);
  STATIC_FIELD(float, _throwMaximumHeight, 4);
  STATIC_FIELD(float, _throwAcceleration, 10);
  STATIC_FIELD(float, _farthestDistance, 2);
  STATIC_FIELD(float, _nearestDistance, 0.5f);
  STATIC_FIELD(float, _pickDelayTime, 1);
  static void InitMultiDropItemInfo();
  static float GetThrowDelayTime();
  static float GetThrowInterval();
  static float GetThrowStartHeight();
  static float GetThrowMaximumHeight();
  static float GetThrowAcceleration();
  static float GetFarthestDistance();
  static float GetNearestDistance();
  static float GetPickDelayTime();
};

// Keeps what comes back on a map, and in a region of it, for every id that was asked for.
class demo_refresh_helper : public Object {
  CLASS(demo_refresh_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<RefreshData>>>, _refreshDataDict);
  STATIC_FIELD(Ref<ById<Ref<RegionItemRefreshData>>>, _regionItemRefreshDataDict);
  static Ref<demo_refresh> GetDemoRefreshCfg(int32_t id);  // may be none
  static Ref<RefreshData> GetRefreshData(int32_t id);
  static Ref<RegionItemRefreshData> GetRegionItemRefreshData(int32_t id);
  static void InitRefreshData(int32_t id);
  static void InitRegionItemRefreshData(int32_t id);
};

// For the scripts to fill.
class entity_ghost_helper : public Object {
  CLASS(entity_ghost_helper, Object);
};

}  // namespace GameData
