/*
 * Declares the seal data of the player: fields that others read and write directly, beside queries
 * on them.
 */
#pragma once
#include "items/kinds/seals.h"
#include "kernel/List.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The player's seals.
class SealDataManager : public Object {
  CLASS(SealDataManager, Object);
  bool CheckSealNotice();
  FIELD(0, bool, IsAutoResolveSeal);
  ItemStacks GetResolveSealList();
  bool CanSelectResolve(const Ref<SealItemInfo>& sealItemInfo, int32_t selectQuality, int32_t selectStairs);
  // Starts as an empty table, not as null.
  FIELD(0, Ref<Groups<int32_t>>, suitInfoDict, make<Groups<int32_t>>());
};

}  // namespace Modules::Data

using Modules::Data::SealDataManager;
