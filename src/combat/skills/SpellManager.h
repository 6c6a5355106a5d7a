#pragma once
#include "features/FeatureManager.h"

// The requests about skills, and what the server tells of the skills of any creature.
class SpellManager : public FeatureManager, public Singleton<SpellManager> {
  CLASS(SpellManager, FeatureManager);
  using Ids = Ref<List<int32_t>>;
  void SpellProficient(int32_t groupId);
  void GetLearnedSpells();
  void GetSpellSlots();
  // Only the scripts give these two a body.
  void OnSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void SetPetSkill();

  // In the place of the first skill of the same position, or at the end.
  Ids ReplacePetSkill(int32_t skillId, const Ids& spellList);
  void EntitySpellSlotsResp(const Bytes& bytes);
  void EntityLearnedSpellResp(const Bytes& bytes);

 private:
  static constexpr Requests request{"spell_action_req"};
};
