/*
 * Declares the sign-in tab, the level tab and the cells of their lists. The two kinds of sign-in
 * cell share a base that owns the button, the shine, the shade and the drawn mark; each kind adds
 * its record, its rule for when a reward is due, and its request. The level cell stands apart from
 * them, because RewardState gives it its button and pictures. The panels fill the lists, and the
 * cells listen for their own updates.
 */
#pragma once
#include "features/welfare/hall/WelfareTabPanel.h"
#include "features/welfare/LevelRewardData.h"
#include "features/welfare/SignInData.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/kit/KDummyButton.h"
#include "ui/widgets/effects/maskItems.h"
#include "ui/widgets/items/RewardState.h"
#include "ui/widgets/lists/ListShade.h"

namespace ModuleWelfare {

// A reward of the month's sign-in. While it can be drawn it shines, and a tap draws it.
class SignInRewardItem : public KListItemBase {
  CLASS(SignInRewardItem, KListItemBase);
  // Works out the three flags from the record and the player's progress, then passes them to
  // showState. The record must be there when it is called.
  virtual void UpdateState() = 0;
  // Runs on a tap. The button below is bound to this base method, and the virtual call leads to
  // the request of the actual kind.
  virtual void draw() = 0;

 protected:
  // Each kind has its glow under another name, so shine_ is built here and not beside its
  // declaration.
  explicit SignInRewardItem(std::string_view effect) : shine_(this, effect) {}
  void showReward(const Ref<BaseItemInfo>& stack);
  // The button and the shine go together under canDraw. The other two flags are independent, and a
  // cell can be shaded and drawn at once.
  void showState(bool canDraw, bool isShaded, bool isDrawn);

 private:
  View<KDummyButton> drawButton_{this, "Container_overlay", &SignInRewardItem::draw};
  View<KParticle> shine_;
  Child<eng::Image> drawn_{this, "Image_yilingqu"}, shade_{this, "ScaleImage_zhezhao"};
  View<ItemGrid> cell_{this, "Container_wupin"};
};

// One day of the month. It can be drawn on that day alone, and a day that has passed is shaded.
class SignInDailyRewardItem : public SignInRewardItem {
  CLASS(SignInDailyRewardItem, SignInRewardItem);
  SignInDailyRewardItem() : Base("fx_ui_fuli_kuang") {}
  void Refresh() override;
  void OnCreate() override;
  void OnEnable() override;
  void UpdateState() override;
  void draw() override;

 private:
  void OnDayUpdate(int32_t day);
  // Private here, yet the base's code still reaches it through the virtual call.
  void keepRecord(const Value& data) override;
  // Null until keepRecord has run; Refresh and OnDayUpdate then do nothing.
  Ref<SignInDailyReward> _data;
  Child<eng::Node> vip_{this, "Container_vip"};
  Child<eng::Image> vipShape_{vip_, "Image_vpkaiqibg"};
  Child<eng::Text> _vipText{vip_, "Label_kaiqidengji"};
};

// A reward for a number of signed days. Its Day() is a count to reach, not a date, so it stays
// open once reached until it is drawn.
class SignInCumulativeRewardItem : public SignInRewardItem {
  CLASS(SignInCumulativeRewardItem, SignInRewardItem);
  SignInCumulativeRewardItem() : Base("fx_ui_fuli_wupinlan") {}
  void Refresh() override;
  void OnEnable() override;
  void UpdateState() override;
  void draw() override;

 private:
  void OnDayUpdate(int32_t day);
  void OnCountUpdate();
  void keepRecord(const Value& data) override;
  Ref<SignInCumulativeReward> _data;
  Child<eng::Text> _unlockText{this, "Container_jiesuotiaojian/Label_txtkaiqi"};
};

// The month: a cell for each day, and a row for what so many signed days bring.
class SignInPanel : public WelfareBasePanel {
  CLASS(SignInPanel, WelfareBasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void UpdateSignInInfo();
  void UpdateSignInCumulativeDaysCount();

 private:
  Child<eng::Node> body_{this, "Container_meiriqiandao"};
  // The negative gap moves neighbours 15 units into each other, so that their edges overlap.
  Child<KList> _cumulativeKList{body_, "List_leijiliebiao", {.gapBeside = -15}};
  Child<KScrollView> _scrollView{body_, "ScrollView_liebiao"};
  // Five in a row, so a month of 31 days fills seven rows and the last holds a single cell.
  Child<KList> _dailyKList{_scrollView, "mask/content", {.columns = 5, .gapBelow = 10, .gapBeside = 15}};
  Child<eng::Text> _cumulativeDaysText{body_, "Label_txttianshu"};
  RulesButton rules_{body_, "Button_sharedwenhao", 13010, TipsDirection::BottomRight};
  ListShade shade_{body_, "ScaleImage_sharedliebiaozhezao"};
  Caption ofMonth_{body_, "Label_txtbenyueleiji", 13006};
};

// One level's reward. It reads its record through record(), which may be null, and keeps no typed
// copy as the sign-in cells do.
class LevelRewardItem : public LazyItemOf<LevelReward> {
  CLASS(LevelRewardItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void UpdateState();

 private:
  void OnRewardUpdate(int32_t id);
  bool isDue() const;
  void draw();
  Child<eng::Text> _leftNumText{this, "Label_txtshengyu"};
  Child<eng::Image> _passImage{this, "Image_yicuoguo"};
  // Must stand before glow_, which hangs on the button of this member.
  RewardState state_{this, {.drawn = "Image_yilingicon", .unfinished = "Image_weidachengicon"}, &LevelRewardItem::draw};
  View<KParticle> glow_{state_.button(), "fx_ui_fuli_lingqu"};
  Child<eng::Text> _rewardNameText{this, "Container_dengji/Label_txtdengji"};
  Caption caption_{this, "Container_dengji/Label_txtlibao", 13005};
  ItemStrip items_{this, "ScrollView_wupin"};
};

// What each level brings. Some rewards go only to the first so many players.
class LevelRewardPanel : public WelfareBasePanel {
  CLASS(LevelRewardPanel, WelfareBasePanel);
  void OnShow(const Value& data) override;
  void RefreshLevelReward();

 private:
  Child<eng::Node> body_{this, "Container_chongjihaoli"};
  Caption _slogText{body_, "Container_xuanchuantu/Label_txtshuoming", 13011};
  Child<KScrollView> _scrollView{body_, "ScrollView_liebiao"};
  // No columns are given here: RefreshLevelReward sets them to one before it fills the list.
  Child<KList> _list{_scrollView, "mask/content"};
  ListShade shade_{body_, "ScaleImage_sharedliebiaozhezao"};
};

}  // namespace ModuleWelfare
