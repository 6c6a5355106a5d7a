#pragma once
#include "protocol/avatars.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/kit.h"

namespace ModuleSocial {

// Five hearts, which fill from the left up to the highest intimacy. A tap tells more about it.
class IntimateProgressView : public KContainer {
  CLASS(IntimateProgressView, KContainer);
  FIELD(0, uint64_t, dbid);  // whose they are
  int32_t MaxIntimate() const;
  int32_t OneHeartIntimate() const;
  void OnCreate() override;
  void OnEnable() override;
  void SetData(uint64_t _dbid);
  void RefreshIntimate(int32_t num);
  void ShowIntimateTip();

 private:
  void FillHeart();
  Child<eng::Image> _barList[5]{{this, "Container_aixin0/Image_bar"},
                                {this, "Container_aixin1/Image_bar"},
                                {this, "Container_aixin2/Image_bar"},
                                {this, "Container_aixin3/Image_bar"},
                                {this, "Container_aixin4/Image_bar"}};
  View<KDummyButton> _maskBtn{this, "ScaleImage_mask", &IntimateProgressView::ShowIntimateTip};
  int32_t _intimateNum = 0;
};

// How close a friend is, in words and numbers.
class IntimateInfoView : public PopupView {
  CLASS(IntimateInfoView, PopupView);
  TEXT_CONSTANT(color_patten, "<color=#D3C4A8>{0}</color>");
  void OnEnable() override;
  void SetData(uint64_t dbid);  // who is no friend leaves the texts as they are
  void Refresh();
  void CloseView();

 private:
  void showAgain();
  Child<KButton> _clostBtn{this, "Button_gunbitanchuang", &IntimateInfoView::CloseView};
  Child<eng::Text> _topText{this, "Label_txtwanjiamingzi"};
  Child<eng::Text> _curlevelTxt{this, "Label_txtjieduan"};
  Child<eng::Text> _curnumTxt{this, "Label_txtdangqianqinmidu"};
  Ref<PbAvatarData> _data;
};

// For scripts.
class InitimateTip : public KContainer {
  CLASS(InitimateTip, KContainer);
  void SetData(int32_t num);
};

}  // namespace ModuleSocial
