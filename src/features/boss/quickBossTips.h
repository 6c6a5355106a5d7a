#pragma once
#include "ui/kit/KContainer.h"

CONSTANTS(BossFreshType, BossRevive = 1, BossBeAttack = 2);

// What has happened to a boss that the player follows.
class BossQuickTipWrapper : public Object {
  CLASS(BossQuickTipWrapper, Object);
  FIELD(0, int32_t, boss_id);
  FIELD(0, int32_t, type);  // the chapter type of its mission
  FIELD(0, int32_t, mission_id);
  FIELD(0, int32_t, fresh_type);  // a BossFreshType
  FIELD(0, int32_t, boss_level);
};

namespace ModuleMainUI {

class QuickBossTipView : public KContainer {
  CLASS(QuickBossTipView, KContainer);
  KComponentEvent<> closeView;
  void react(Callback<void()> onClose) { closeView.AddListener(onClose); }
  void SetData(const Ref<BossQuickTipWrapper>& tip);
};

class QuickBossBeAttackedTipView : public QuickBossTipView {
  CLASS(QuickBossBeAttackedTipView, QuickBossTipView);
};

}  // namespace ModuleMainUI
