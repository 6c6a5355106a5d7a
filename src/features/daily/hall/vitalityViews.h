/*
 * Declares the views for the vitality part of the daily hall: a reward box, a bar with five such
 * boxes, and a popup about the level and its upgrade. Data reaches the box and the bar through
 * SetData, while the popup declares no such entry and has OnEnable and its refresh methods
 * instead. Members bind to nodes of the layout by name, so a node renamed there must be renamed
 * here too.
 */
#pragma once
#include "engine/ui/Image.h"
#include "features/daily/DailyActivityData.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/kit.h"
#include "ui/kit/KProgressBar.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/ItemGrid.h"

// Vitality: the day's activities earn it. It fills the bar with the boxes, and in the long run raises a level.
namespace ModuleDailyActivity {

class DailyTreasuryView : public KContainer {
  CLASS(DailyTreasuryView, KContainer);
  // The label is bound so that it can be hidden here; otherwise it would stay as the layout has
  // it.
  void OnCreate() override { unused_.show(false); }
  void OnEnable() override;
  void SetData(const Ref<PbDailyRewardData>& record);
  void OnClickGetReward();
  void RefreshRewardContent();

 private:
  Ref<PbDailyRewardData> _rewardData;
  Child<eng::Image> glow_{this, "Image_texiaoguang"};
  Child<eng::Text> unused_{this, "Label_txtkelingqu"};
  Child<eng::Image> claimed_{this, "Image_lingqugougou"};
  View<ItemGrid> item_{this, "Container_wupin"};
  Child<eng::Image> mask_{this, "ScaleImage_sharedZhezhao"};
  View<KDummyButton> claim_{this, "Image_lingquanniu", &DailyTreasuryView::OnClickGetReward};
  View<KParticle> sparkle_{this, "fx_ui_richang_wupin"};
};

class DailyActiveView : public KContainer {
  CLASS(DailyActiveView, KContainer);
  void SetData(const Ref<PbDailyBaseInfo>& page);

 private:
  Child<KProgressBar> bar_{this, "ProgressBar_huoyue"};
  // The index in the array equals the digit that ends the node's name, so the order of these
  // entries matters.
  View<DailyTreasuryView> boxes_[5]{{this, "Container_baoxiang0"},
                                    {this, "Container_baoxiang1"},
                                    {this, "Container_baoxiang2"},
                                    {this, "Container_baoxiang3"},
                                    {this, "Container_baoxiang4"}};
};

class DailyActiveLevelView : public PopupView {
  CLASS(DailyActiveLevelView, PopupView);
  void OnEnable() override;
  void RefreshContent();
  void RefreshAttriEffect();
  bool IsCanUpgrade() const;
  void OnClickUpgradeBtn();

 private:
  struct Line {
    // Both nodes share the index: 0 binds Label_txtshuxing0 for the name and Label_txtshuxingshu0
    // for the value.
    Line(ChildOrigin from, int32_t index)
        : name(from, "Label_txtshuxing" + toText(index)), value(from, "Label_txtshuxingshu" + toText(index)) {}
    Child<eng::Text> name, value;
  };

  Ref<PbDailyAppearanceInfo> _appearanceInfo;
  Ref<GameData::daily_vitality_level> _curVitalityLevel;
  Caption title_{this, "Label_txtTitle", 53228};
  Child<KButton> upgrade_{this, "Button_shengji", &DailyActiveLevelView::OnClickUpgradeBtn};
  // Takes upgrade_ as its parent, so it must stay declared after it: members are built in the
  // order of declaration.
  Caption upgradeCaption_{upgrade_, "label", 53235};
  Child<eng::Text> rank_{this, "Label_txtrichangchenghao"};
  Child<eng::Text> level_{this, "Label_txtdengjidi"}, nextLevel_{this, "Label_txtdengjigao"};
  Child<KButton> close_{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  View<KDummyButton> backdrop_{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
  View<ArtNumberList> force_{this, "Container_zhanli/List_zhanli"};
  Child<KProgressBar> experience_{this, "ProgressBar_jingyan"};
  // Depends on experience_ in the same way.
  Child<eng::Text> experienceText_{experience_, "txtjingyan"};
  Line lines_[3]{{this, 0}, {this, 1}, {this, 2}};
};

}  // namespace ModuleDailyActivity
