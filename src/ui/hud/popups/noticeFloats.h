#pragma once
#include "ui/hud/notices/SystemNoticeDisplayer.h"

namespace ModuleMainUI {

// A notice on a black band that is as wide as its text asks.
class BlackFloatView : public SystemNoticeDisplayer {
  CLASS(BlackFloatView, SystemNoticeDisplayer);
  void OnCreate() override;
  void ShowView() override;
  void HideView() override;
  void Refresh(const Notice& notice) override;
  void ShowContent(const std::string& content);
  Ref<List<Value>> HandlePlayerName(const Ref<AnyList>& objArr) const;  // every text among them is taken for a name

 private:
  Child<eng::Image> band_{this, "ScaleImage_tishiwenzibg"};
  Child<eng::Text> text_{this, "Label_txtTip"};
};

// Who has killed whom.
class SimpleKillTipView : public SystemNoticeDisplayer {
  CLASS(SimpleKillTipView, SystemNoticeDisplayer);
  void OnCreate() override { Visible(false); }
  void Refresh(const Notice& notice) override;
  Ref<List<Value>> HandlePlayerName(const Ref<AnyList>& objArr) const;

 private:
  Child<eng::Image> band_{this, "ScaleImage_dataoshawenzib"};
  Child<eng::Text> text_{this, "Label_txtjishaxinxi"};
};

}  // namespace ModuleMainUI
