#pragma once
#include "features/marriage/marryParts.h"
#include "ui/widgets/items/RewardState.h"
#include "ui/widgets/layout/textHelpers.h"
#include "ui/widgets/people/TitleHolder.h"

namespace ModuleMarry {

// Somebody proposes to the player, who has some minutes for his answer. Its data is the PbProposerInfo. Closed without
// an answer it can be opened again from the main screen, which leads to the newest proposal.
class MarryMePanel : public BasePanel {
  CLASS(MarryMePanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void refresh();
  void countDown();
  void accept();
  void refuse();
  void answer(int32_t result);
  int64_t secondsLeft() const;
  void showProposer();

  Child<eng::Node> body_{this, "Container_hewojiehunba"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> accept_{body_, "Button_queding", &MarryMePanel::accept};
  Child<KButton> refuse_{body_, "Button_jujue", &MarryMePanel::refuse};
  Caption acceptLabel_{accept_, "label", 40041}, refuseLabel_{refuse_, "label", 40137};
  Caption message_{body_, "Label_txtqiuhunxinxi", 40037};
  Child<eng::Text> name_{body_, "Label_txtwanjiamingzi"};
  View<Underline> nameLine_{body_, "Label_txtwanjiamingzi"};
  View<KDummyButton> nameButton_{body_, "Label_txtwanjiamingzi", &MarryMePanel::showProposer};
  Child<eng::Text> timeLeft_{body_, "Label_txtdafudaojishi"};
  RulesButton rules_{body_, "Button_wenhao", 40040, TipsDirection::Top};
  View<TitleHolder> title_{body_, "Container_chenghao"};
  ItemStrip rewards_{body_, "ScrollView_scrollView"};
  Ref<PbProposerInfo> _data;  // none: there is nobody to answer
  uint32_t cameAt_ = 0;       // in the server's seconds
};

// The two who have just married. Its data is the PbMarriageInfo. While they may still hold a wedding it leads on to
// that.
class MarrySuccessPanel : public BasePanel {
  CLASS(MarrySuccessPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void book();
  bool mayHoldWedding() const { return _data && _data->party_remain_count != 0; }

  Child<eng::Node> body_{this, "Container_jieyuan"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> book_{body_, "Button_lijiyuyue", &MarrySuccessPanel::book};
  Child<eng::Text> bookLabel_{book_, "label"};
  Caption description_{body_, "Label_txtganjing", 40047}, reminder_{body_, "Label_txttixing", 40046};
  Child<eng::Image> leftBackground_{body_, "Image_qiuhunxinxibg_left"},
      rightBackground_{body_, "Image_qiuhunxinxibg_right"};
  View<PlayerInfoView> player_{body_, "Container_renLeft"}, partner_{body_, "Container_renright"};
  Ref<PbMarriageInfo> _data;
};

}  // namespace ModuleMarry
