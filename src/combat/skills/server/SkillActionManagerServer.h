#pragma once
#include "combat/skills/server/SkillActionServer.h"
#include "combat/skills/SkillWorkManager.h"

// The actions that the server has started for one creature: the latest of each id. A message for another is dropped.
class SkillActionManagerServer : public SkillWorkManager {
  CLASS(SkillActionManagerServer, SkillWorkManager);
  void Reuse(EntityCreature* owner) override;
  void ClearData() override;
  void Update() override;

  void AddSkillAction(SkillActionServer* skillAction);  // it begins at once
  void RemoveSkillAction(int32_t actionID);
  Ref<SkillActionServer> GetCurSkillActionByID(int32_t actionID) const;
  void JudgeSkillActionByServer(uint32_t skillID, uint32_t skillActionID,
                                const Ref<PbSpellDamageInfo>& skillDamageInfo);
  void OnSetActionOriginByServer(const Ref<PbSpellActionOrigin>& spellActionOrigin);

 private:
  void remove(SkillActionServer& action);
  std::vector<Ref<SkillActionServer>> _skillActions;
};
