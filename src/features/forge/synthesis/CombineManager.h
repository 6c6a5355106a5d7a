#pragma once
#include "features/FeatureManager.h"
#include "items/BaseItemInfo.h"
#include "items/kinds/EquipItemInfo.h"

namespace Modules::Mgr {

// The synthesis. Its answers are told by CombineEvents, with the id of the recipe.
class CombineManager : public FeatureManager, public Singleton<CombineManager> {
  CLASS(CombineManager, FeatureManager);
  SENDER(RPCCall, "combine_action_req");
  void CombineItem(int32_t combineId, int32_t combineTimes);
  void CombineRune(int32_t combineId);
  // Equipment, of its fixed materials and of these stacks.
  void CombineBaseItem(int32_t combineId, const Ref<List<Ref<BaseItemInfo>>>& optionalMaterials);
  void CombineEquip(int32_t combineId, const Ref<List<Ref<EquipItemInfo>>>& optionalMaterials);
  void OnCombineResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  template<class Stacks> void combine(int32_t combineId, const Stacks& stacks);
};

}  // namespace Modules::Mgr

using Modules::Mgr::CombineManager;
