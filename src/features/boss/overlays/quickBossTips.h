#pragma once
#include "engine/ui/Text.h"
#include "ui/kit/kit.h"
#include "ui/widgets/items/IconContainer.h"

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

// News of a boss, with a button that leads to it.
class BossNewsView : public KContainer {
  CLASS(BossNewsView, KContainer);
  KComponentEvent<> closeView;
  void react(Callback<void()> onClose) { closeView.AddListener(onClose); }
  void SetData(const Ref<BossQuickTipWrapper>& tip);
  virtual void Refresh();
  void OnClickGo();

 protected:
  virtual int32_t headIcon() const;
  Ref<BossQuickTipWrapper> _data;
  Child<KButton> go_{this, "Button_shiyong", &BossNewsView::OnClickGo};

 private:
  Child<eng::Text> name_{this, "Label_txtguaiwumingzi"};
  View<IconContainer> head_{this, "Container_bosstouxiang"};
};

// It is back.
class QuickBossTipView : public BossNewsView {
  CLASS(QuickBossTipView, BossNewsView);
  void Refresh() override;

 private:
  int32_t headIcon() const override;
  std::string level() const;

  Child<eng::Text> level_{this, "Label_txtdengji"};
  Child<eng::Text> instance_{this, "Label_txtfubenmingzi"};
  Caption goCaption_{go_, "label", 17780};
};

class QuickBossBeAttackedTipView : public BossNewsView {
  CLASS(QuickBossBeAttackedTipView, BossNewsView);

 private:
  Caption news_{this, "Label_txtwofangboss", 57255};
  Caption goCaption_{go_, "label", 57256};
};

}  // namespace ModuleMainUI
