/*
 * Declares the map page and the chest it shows four times. The page owns the tiers and the bar,
 * and each chest keeps just its own score and reward and works out its state from the player's
 * data. The picture and the territories' elements share one scrolled content, while the buttons,
 * the bar and the chests lie outside it and stay in place.
 */
#pragma once
#include "core/ExtensionUtil.h"
#include "features/territory/servers/overviewElements.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleCrossManor {

// A chest below the map, for a score of the week. It can be drawn by who has more than that.
class CrossManorTreasuryView : public KContainer {
  CLASS(CrossManorTreasuryView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  // To be called before the chest can show anything of use; until then it stands for a score and a
  // reward of 0.
  void SetRewardData(int32_t needScore, int32_t rewardId);
  void Refresh();
  void OnClickGetBtn();

 private:
  // _needScore is more than the threshold: it is also the key by which the chest is looked up as
  // drawn and asked for.
  int32_t _needScore = 0, _rewardId = 0;
  View<KParticle> glow_{this, "fx_ui_richang_wupin"};
  View<ItemGrid> item_{this, "Container_wupin"};
  Child<eng::Image> shade_{this, "ScaleImage_sharedZhezhao"}, drawn_{this, "Image_lingqugougou"};
  View<KDummyButton> get_{this, "Image_lingquanniu", &CrossManorTreasuryView::OnClickGetBtn};
};

// The map of the territories that servers fight for, with the player's score of the week.
class CrossManorBossOverviewPanel : public HostedPage {
  CLASS(CrossManorBossOverviewPanel, HostedPage);
  // The size of the map's picture, used when the picture has come.
  FIELD(0, int32_t, width, 1340);
  FIELD(0, int32_t, height, 820);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void RefreshContent();
  void RefreshScore();
  void SetScoreBarValue(int32_t score);
  void SetMapScrollPos();  // the half where the player's server begins
  void OnClickManorMallBtn();

 private:
  void onPicture(eng::Node* holder);
  void showTiers();
  Child<eng::Node> body_{this, "Container_lingdi"};
  RulesButton rules_{body_, "Button_sharedwenhao", 57341, TipsDirection::TopRight};
  // What must lie above the map; OnCreate gives it a sorting order of its own.
  Child<eng::Node> front_{body_, "Container_upside"};
  Child<KButton> shop_{front_, "Button_lingdishangcheng", &CrossManorBossOverviewPanel::OnClickManorMallBtn};
  Child<KButton> ranks_{front_, "Button_paihangbangdan", [] { ExtensionUtil::Show(PanelName::CrossManorRank); }};
  Child<KScrollView> window_{body_, "ScrollView_lingdimap"};
  // SetMapScrollPos moves this node directly, and the picture and the elements go along as its
  // children.
  Child<eng::Node> content_{window_, "mask/content"};
  View<IconContainer> picture_{content_, "Container_iconBg"};
  View<BossOverviewElementView> elements_{content_, "Container_elements"};
  Child<eng::Image> frame_{body_, "Container_tupiankuang/ScaleImage_dituhuawenkuang", kOptional};
  Child<eng::Text> nextBosses_{body_, "Label_txtxiayilunshijian"}, score_{body_, "Label_txtbenzhoujifen"};
  Child<KProgressBar> scoreBar_{body_, "ProgressBar_jingyanjindu"};
  // Entry i here, chest i and tiers_[i] belong together, so these lists must keep the same order
  // and length.
  Child<eng::Text> tierScores_[4]{
      {scoreBar_, "txtjingyan0"}, {scoreBar_, "txtjingyan1"}, {scoreBar_, "txtjingyan2"}, {scoreBar_, "txtjingyan3"}};
  View<CrossManorTreasuryView> chests_[4]{{body_, "Container_jiangli0"},
                                          {body_, "Container_jiangli1"},
                                          {body_, "Container_jiangli2"},
                                          {body_, "Container_jiangli3"}};
  std::vector<int32_t> tiers_;  // the four scores; empty when the parameter has others
};

}  // namespace ModuleCrossManor
