#pragma once
#include "ui/dialogs/CommonPanel.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/effects/KParticle.h"

namespace ModuleCommonUI {

// Rolls a gain of fight force up from 0, then closes. A further gain is added to it.
class FightForceTip : public CommonPanel {
  CLASS(FightForceTip, CommonPanel);
  STATIC_FIELD(bool, isShowing);
  FIELD(0, int32_t, addNum);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void ShowFightForce();
  void ChangeFightForce();
  void AddEventListener();
  void RemoveEventListener();

 private:
  void finish();
  View<KParticle> glow_{this, "Container_bg/efx_ui_zhandoulitisheng_01"};
  View<ImageNumberList> number_{this, "Container_fightforce"};
  int64_t shown_ = 0, end_ = 0, step_ = 0;
};

}  // namespace ModuleCommonUI
