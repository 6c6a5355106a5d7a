#pragma once
#include "ui/kit/KContainer.h"

// What has happened to a boss that the player follows.
class BossQuickTipWrapper : public Object {
  CLASS(BossQuickTipWrapper, Object);
  FIELD(0, int32_t, boss_id);
  FIELD(0, int32_t, type);  // the chapter type of its mission
  FIELD(0, int32_t, mission_id);
  FIELD(0, int32_t, fresh_type);  // 1: it is back; else it is being attacked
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
