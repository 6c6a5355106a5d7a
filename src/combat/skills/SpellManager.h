#pragma once
#include "features/FeatureManager.h"

// Learning and placing skills.
class SpellManager : public FeatureManager, public Singleton<SpellManager> {
  CLASS(SpellManager, FeatureManager);
  void OnSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void EntitySpellSlotsResp(const Bytes& bytes);
  void EntityLearnedSpellResp(const Bytes& bytes);
};
