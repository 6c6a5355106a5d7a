#pragma once
#include "features/boss/overlays/quickBossTips.h"
#include "ui/panels/BasePanel.h"

namespace ModuleMainUI {

// Tells that a followed boss is back, or is being attacked. It opens with a BossQuickTipWrapper.
class QuickItemPanel : public BasePanel {
  CLASS(QuickItemPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void CloseTip();
  bool CheckShowBossCareTip() const;  // does he still follow all those that he was given at first?

 private:
  View<QuickBossTipView> back_{this, "Container_tipsbossrevive", &BasePanel::OnCloseBtnClick};
  View<QuickBossBeAttackedTipView> attacked_{this, "Container_tipsbossbeattacked", &BasePanel::OnCloseBtnClick};
  Child<KButton> close_{this, "Button_gunbitanchuang", &QuickItemPanel::CloseTip};
};

}  // namespace ModuleMainUI
