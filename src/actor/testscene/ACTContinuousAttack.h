#pragma once
#include "actor/testscene/settings.h"

CONSTANTS(ACTContinueAttackStatus, STANDBY = 0, ATTACKING = 1);

// Plays the enabled steps of a chain one after the other, when the key J is pressed.
class ACTContinuousAttack : public Object {
  CLASS(ACTContinuousAttack, Object);
  FIELD(0, int32_t, attackIndex);
  PROPERTY(int32_t, status, rewind);
  ACTContinuousAttack(Ref<ACTDataSettingContiAttack> contiAttack, Ref<ACTDataSetting> customSetting)
      : _contiAttack(std::move(contiAttack)), _customSetting(std::move(customSetting)) {}

  void Update();
  void PlayContinueAttack();
  void UpdateStatus();
  void DoAttack();
  void PlayAction(int32_t actionID);

 private:
  void rewind() { attackIndex = 0; }
  Ref<ACTDataSettingContiAttack> _contiAttack;
  Ref<ACTDataSetting> _customSetting;
  double lastAttackTime = 0;
};

// Runs such a chain on the actor of the ACTEditDriver beside it.
class ACTEditContiAttack : public eng::Component {
  CLASS(ACTEditContiAttack, eng::Component);
  FIELD(0, Ref<ACTDataSettingContiAttack>, CustomSettingContiAttack, make<ACTDataSettingContiAttack>());
  FIELD(0, Ref<ACTDataSetting>, CustomSetting);
  void PlayAction();
  void wake() override;
  void update() override { _continueAttack->Update(); }

 private:
  Ref<ACTContinuousAttack> _continueAttack;
};
