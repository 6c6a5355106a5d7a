/*
 * Declares two panels and the views inside the first. OfflineHangResultPanel owns a view with
 * recovery and a plain one and shows one of them; both inherit the times, levels, experience and
 * rewards from OfflineHangResultView and differ in what they add. OfflineHangResultTipsPanel is
 * opened from the view with recovery when items are lacking. Members find their nodes by a path
 * below a parent member, so each parent must be declared before its children.
 */
#pragma once
#include "protocol/dungeons.h"
#include "ui/kit/kit.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"

// What the character has gained while the player was away, and how he gets more of it.
namespace ModuleDailyActivity {

class OfflineHangRewardItem : public ItemOf<Ref<PbSimpleItem>> {
  CLASS(OfflineHangRewardItem, KListItemBase);
  void Refresh() override;

 private:
  View<ItemGrid> cell_{this, ""};
};

// The part that both layouts share. Its constructor is protected, so it can be built only as the
// base of a view that names its own level caption.
class OfflineHangResultView : public KContainer {
  CLASS(OfflineHangResultView, KContainer);
  void OnCreate() override;
  void OnEnable() override { RefreshInfo(); }
  // Virtual because it is called through the base class, by OnEnable and by the panel; the view
  // with recovery adds its own labels on top.
  virtual void RefreshInfo();  // nothing while the server has told nothing
  void OnClickLeave();
  int32_t GetHour(int32_t time) const;  // of so many minutes the whole hours, and the minutes beside them
  int32_t GetMin(int32_t time) const;

 protected:
  // The node of the level caption has a different path in each layout. Using middle_ here works
  // because it is declared above levelCaption_ and is therefore built first.
  explicit OfflineHangResultView(std::string_view levelCaptionPath) : levelCaption_(middle_, levelCaptionPath, 53807) {}
  Child<eng::Node> body_{this, "Container_lixianguaji"};
  Child<eng::Node> top_{body_, "Container_top"}, middle_{body_, "Container_middle"};

 private:
  // Takes the numbers of two language texts, one for times of an hour or more and one for shorter
  // ones.
  std::string timeText(int32_t minutes, int32_t withHours, int32_t withoutHours) const;

  Caption title_{body_, "Label_txtTitle", 53634};
  Child<KButton> leave_{body_, "Button_likai", &OfflineHangResultView::OnClickLeave};
  Caption leaveCaption_{leave_, "label", 53815};
  Caption timeCaption_{top_, "Label_txtoffline", 53635};
  Child<eng::Text> time_{top_, "Label_txtofflinetime"};
  Caption rewardCaption_{top_, "Label_txtwupinjiangli", 53805};
  Child<KScrollView> window_{top_, "ScrollView_rewardList"};
  // Lies inside the scroll window; OnCreate centres this row within window_, so the two belong
  // together.
  Child<KList> rewards_{window_, "mask/content"};
  Caption experienceCaption_{middle_, "Label_txtrenwujingyan", 53806};
  Child<eng::Text> experience_{middle_, "Label_txtplayerexpnum"};
  Caption levelCaption_;
  Child<eng::Text> before_{middle_, "Label_txtlevelnum1"}, after_{middle_, "Label_txtlevelnum2"};
};

// With experience that can still be recovered, for items.
class OfflineHangResultView1 : public OfflineHangResultView {
  CLASS(OfflineHangResultView1, OfflineHangResultView);
  OfflineHangResultView1() : OfflineHangResultView("Label_txthuodejingyan") {}
  // Replaces the base version, so it has to call RefreshInfo itself besides watching his things.
  void OnEnable() override;
  void RefreshInfo() override;
  void RefreshExpItem(int32_t id);  // a bag has changed
  void FindOnce();
  void FindAll();

 private:
  // Stands between the watcher, which passes no argument, and RefreshExpItem, which wants the id
  // of a bag.
  void countItems();

  Caption recoveredCaption_{middle_, "Label_txtewaizhaohui", 53823};
  // Filled from a total kept in the player's daily data, not from the response like the other
  // numbers.
  Child<eng::Text> recovered_{middle_, "Label_txtjingyan"};
  Child<eng::Node> bottom_{body_, "Container_bottom"};
  Child<KButton> once_{bottom_, "Button_zhaohuiyici", &OfflineHangResultView1::FindOnce};
  Caption onceCaption_{once_, "label", 53813};
  Child<KButton> all_{bottom_, "Button_quanbuzhaohui", &OfflineHangResultView1::FindAll};
  Caption allCaption_{all_, "label", 53814};
  View<ItemGrid> item_{bottom_, "Container_wupin"};
  Child<eng::Text> need_{bottom_, "Label_txtlixiantixing"};
  Caption leftCaption_{bottom_, "Label_txtyujiewaijingyan", 53810};
  Child<eng::Text> left_{bottom_, "Label_txtextraexpnum"};
};

// Adds nothing but its caption path: the gains without any offer to recover more.
class OfflineHangResultView2 : public OfflineHangResultView {
  CLASS(OfflineHangResultView2, OfflineHangResultView);
  OfflineHangResultView2() : OfflineHangResultView("Label_txtdengji") {}
};

// Refresh decides which of the two views is visible, RefreshInfo fills the visible one again;
// showing the panel runs the first, a server update the second.
class OfflineHangResultPanel : public BasePanel {
  CLASS(OfflineHangResultPanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  // Goes through plain_ even when the other view is visible. OnClickLeave uses nothing of the view
  // it is called on, so either would close the panel and leave in the same way.
  void onBackKey() override { plain_->OnClickLeave(); }
  void Refresh();
  void RefreshInfo();

 private:
  // Both views exist as long as the panel does, so switching between them only shows one and hides
  // the other.
  View<OfflineHangResultView1> recovering_{this, "Container_offlinehang1"};
  View<OfflineHangResultView2> plain_{this, "Container_offlinehang2"};
};

// He lacks items: what the missing ones cost. Opened with 0 for one recovery, with 1 for all.
class OfflineHangResultTipsPanel : public BasePanel {
  CLASS(OfflineHangResultTipsPanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void Refresh(int32_t id);
  // Sends the request for the recovery that the panel was opened with, and does nothing if type is
  // neither 0 nor 1.
  void OnSure();

 private:
  void countItems();

  // Neither of the two kinds until SetData has received one, so that no request can go out before.
  int32_t type = -1;
  Child<eng::Node> body_{this, "Container_tips/Container_lixianguaji"};
  Caption title_{body_, "Label_txtTitle", 53816};
  Child<eng::Text> price_{body_, "Label_txtxiaohaozuanshi"};
  Caption itemCaption_{body_, "Label_txtxiaohaodaoju", 53819};
  Child<eng::Text> need_{body_, "Label_txtjingyanyaoshui"};
  Caption note_{body_, "Label_txtoffline", 53818};
  View<ItemGrid> item_{body_, "Container_wupin"};
  Child<KButton> sure_{body_, "Button_queding", &OfflineHangResultTipsPanel::OnSure};
  Caption sureCaption_{sure_, "label", 53822};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
};

}  // namespace ModuleDailyActivity
