/*
 * Declares the page of the login's notices: a scrolled list above a reward row whose button and
 * particle follow the reading and the reward status.
 */
#pragma once
#include "features/welfare/hall/WelfareTabPanel.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/RewardState.h"

namespace ModuleWelfare {

// The login's hot notices, with a reward for whoever reads to their end.
class NoticeReadPanel : public WelfareBasePanel {
  CLASS(NoticeReadPanel, WelfareBasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void RefreshNoticeList();
  void RefreshDrawStatus();
  void RefreshDrawParticle();
  void OnDrawButtonClick();

 private:
  void onLoad();
  bool isReadToEnd() const;
  // Members are built in the order they are declared, and each child is looked up under its
  // parent. So body_ stays before the scroll view and the list, and state_ before the particle on
  // its button.
  Child<eng::Node> body_{this, "Container_gengxingongao"};
  Child<KScrollView> _contentScrollView{body_, "Container_neirong/ScrollView_neirong"};
  Child<KList> _contentList{_contentScrollView, "mask/content", {.columns = 1, .padding = {.left = 3}}};
  Child<eng::Node> reward_{body_, "Container_jiangli"};
  ItemStrip items_{reward_, "ScrollView_wupin"};
  RewardState state_{reward_, {.drawn = "Image_yilingicon"}, &NoticeReadPanel::OnDrawButtonClick};
  View<KParticle> _drawParticle{state_.button(), "fx_ui_fuli_lingqu"};
};

}  // namespace ModuleWelfare
