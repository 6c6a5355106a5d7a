#pragma once
#include "combat/skills/SkillActionBase.h"
#include "protocol/skills.h"

// An action that the server has started: it shows what the messages say, and computes nothing. It stays until another
// of the same id replaces it, so that damage which comes late still finds it.
class SkillActionServer : public SkillActionBase {
  CLASS(SkillActionServer, SkillActionBase);
  STATIC_FIELD(float, DEFAULT_DURATION, 5);
  FIELD(0, Ref<PbSpellAction>, pbSpellAction);

  void Reset(SkillActionData* data) override;
  void Clear() override;
  void SetActionOriginForDelay(PbSpellActionOrigin* spellActionOrigin);
  void Judge(PbSpellDamageInfo* skillDamageInfo);
  void CalculateAddEp();  // only the scripts give it a body

 private:
  void tick() override;
  void Begin();
  void SetSelfMovement();
  void ShowEarlyWarning(const Mat4& origin);
  void hit(EntityCreature& target, const PbSpellDamageInfo& info, const PbSpellDamageUnit& unit);
  Ref<SkillActionMovement> targetMovement(const EntityCreature& target);
  void SetTargetMovement(EntityCreature& target, const PbSpellDamageInfo& info, const PbSpellDamageUnit& unit);

  bool doing_on_judge = false;  // the effects of its fire time have played
};
