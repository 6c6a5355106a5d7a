/*
 * Binds the achievement screen's members to named nodes of its layout and declares how class ids
 * move between the views. AchievementPanel holds four sibling views; ShowViewByCalssId takes the
 * id of a first or second class, the second-class list is filled from a first class id, and the
 * achievement list from a second class id. The same list view serves inside AchievementPreview,
 * where the id 0 turns it to milestones.
 */
#pragma once
#include "features/achievements/AchievementData.h"
#include "tables/item/item_helper.h"
#include "ui/panels/BasePanel.h"
#include "ui/tips/tipStacks.h"
#include "ui/widgets/items/RewardState.h"
#include "ui/widgets/widgets.h"

// The achievements: their first classes along the lower edge, the second classes of one, and the achievements of one of
// those. In their place the overview shows the points, and the milestones that they lead to.
namespace ModuleAchievement {

// An item's record is the id of its class.
class AchievementFirstClassListItem : public ItemOf<int32_t> {
  CLASS(AchievementFirstClassListItem, KListItemBase);
  void Refresh() override;
  void RefreshTip();
  void Show() override;
  // Just the mark changes here; the record and the texts stay as they are, so a new choice needs
  // no Refresh of the row.
  void ShowSelected(bool selected) override { selected_.show(selected); }

 private:
  Child<eng::Text> name_{this, "Label_txtmingzi"};
  Child<eng::Image> selected_{this, "Image_xuanzhong"};
  Child<eng::Image> dot_{this, "Image_Spotlight"};
};

// Unlike the first-class item it has no mark for being selected and does not override
// ShowSelected.
class AchievementSecondClassListItem : public ItemOf<int32_t> {
  CLASS(AchievementSecondClassListItem, KListItemBase);
  void Refresh() override;
  void RefreshTip();
  void Show() override;

 private:
  Child<eng::Text> name_{this, "Label_txtdengji"};
  Child<eng::Text> drawn_{this, "Label_txtshuzi"};
  Child<eng::Image> dot_{this, "Image_Spotlight"};
};

// The overview button lies outside the list but carries a dot and a mark like the items do,
// because the overview is one more choice beside the first classes. Both kinds of mark must change
// together, or two choices would look selected at once.
class AchievementFirstClassView : public KContainer {
  CLASS(AchievementFirstClassView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshList();
  void UpdatePreviewTip();
  void OnClickPreiviewBtn();

 private:
  void choose(int32_t index);

  Child<KButton> overview_{this, "Button_chengjiuzonglan", &AchievementFirstClassView::OnClickPreiviewBtn};
  // Label, dot and mark are looked up under overview_, so they must stay declared below it:
  // members are built in declaration order.
  Caption overviewLabel_{overview_, "label", 25105};
  Child<eng::Image> overviewDot_{overview_, "Spotlight"};
  Child<eng::Image> overviewMark_{overview_, "xuanzhong"};
  Child<KScrollView> scroll_{this, "ScrollView_chengjiu"};
  // choose receives a position in the list, not a class id; the id is the record at that position.
  Child<KPageableList> list_{scroll_, "mask/content", {.rows = 1}, &AchievementFirstClassView::choose};
};

// choose reports a position within the class last given to RefreshList, so the same index means
// another second class after a refill.
class AchievementSecondClassListView : public KContainer {
  CLASS(AchievementSecondClassListView, KContainer);
  void OnCreate() override;
  void RefreshList(int32_t firstClassId);

 private:
  void choose(int32_t index);

  // Optional, so a layout may lack this image, and code that touches it has to allow for that.
  Child<eng::Image> backdrop_{this, "ScaleImage_sharedtanchuangerjimianbanbg", kOptional};
  Child<KPageableList> list_{this,
                             "ScrollView_ziyeqianliaobiao/mask/content",
                             {.columns = 2, .gapBelow = 3, .gapBeside = 3},
                             &AchievementSecondClassListView::choose};
};

// An achievement by its id, or a milestone by its row.
class AchievementContentListItem : public KListItemBase {
  CLASS(AchievementContentListItem, KListItemBase);
  CONSTANT(int32_t, ACHIEVE_ITEM, 65);  // its icon stands for the points
  // Achievements and milestones share this icon, so setting it once at creation is enough however
  // often the item gets a new record.
  void OnCreate() override { icon_->SetIcon(GameData::item_helper::GetIcon(ACHIEVE_ITEM)); }
  void Show() override;
  void Refresh() override;
  void PreviewItemUpdate(const Ref<Set<int32_t>>& updateSet);
  void OnClickReward();

 private:
  // Read from the record at each call and not kept, so an item that is reused cannot act on the
  // row it had before.
  Ref<GameData::achievement_preview> preview() const { return cast<GameData::achievement_preview>(Data().object()); }
  // Each kind of record has its own drawing method: an achievement comes as an id that must be
  // looked up, a milestone as the table row itself.
  void showAchievement(int32_t id);
  void showPreview(const GameData::achievement_preview& row);
  void FillReward(int32_t rewardId);

  Child<eng::Text> name_{this, "Label_txtmingzi"};
  Child<eng::Text> condition_{this, "Label_txtchengjiushuoming"};
  Child<eng::Text> points_{this, "Label_txtchengjiuzhi"};
  View<IconContainer> icon_{this, "Container_icon"};
  // The three nodes stand for a reward that can be claimed, one already claimed and one not yet
  // reached. A claim starts in OnClickReward, through the button.
  RewardState state_{this,
                     {.button = "Button_lingqu",
                      .drawn = "Image_sharedyilingqu",
                      .unfinished = "Image_sharedweidacheng",
                      .caption = 13160},
                     &AchievementContentListItem::OnClickReward};
  ItemStrip rewards_{this, "ScrollView_jiangli"};
};

// On the scroll view itself, or above it.
class AchievementContentListView : public KContainer {
  CLASS(AchievementContentListView, KContainer);
  void OnEnable() override;
  void RefreshList(int32_t secondClassId);  // 0: the milestones

 private:
  void AchievementUpdateResp(const Ref<List<int32_t>>& updateSecondIdSet);
  // Looked up by method and not by a fixed path, because AchievementPanel puts this view on a
  // container while AchievementPreview puts it on a scroll view.
  KScrollView& scroll();
  KList& list();
  int32_t _curSecondClassId = 0;
};

// Classes have fixed rows here, not a list, so a seventh class would find no place.
class AchievementPreview : public KContainer {
  CLASS(AchievementPreview, KContainer);
  CONSTANT(int32_t, MAX_CLASS_NUM, 6);
  void OnCreate() override { icon_->SetIcon(GameData::item_helper::GetIcon(AchievementContentListItem::ACHIEVE_ITEM)); }
  void OnEnable() override;
  void RefreshContent();

 private:
  struct Progress {
    // numbers is found under bar, which therefore has to be declared first. ChildOrigin lets the
    // same struct hang from a whole view or from a child such as total_.
    Progress(ChildOrigin from, std::string_view path) : bar{from, path}, numbers{bar, "txtshuzi"} {}
    void show(int32_t earned, int32_t offered) const;
    Child<KProgressBar> bar;
    Child<eng::Text> numbers;
  };
  struct Slot {
    // row is the common prefix of both paths: "Container_jindutiao0" leads to
    // "Container_jindutiao0/ProgressBar_jindu", and Progress then looks for "txtshuzi" below that.
    Slot(AchievementPreview* view, const std::string& row)
        : name{view, row + "/Label_txtgerenchengzhang"}, progress(view, row + "/ProgressBar_jindu") {}
    Child<eng::Text> name;
    Progress progress;
  };

  Child<eng::Node> total_{this, "Container_zongchengjiuzhi"};
  Caption totalCaption_{total_, "Label_txtzongchengjiuzhi", 25102};
  View<IconContainer> icon_{total_, "Container_icon"};
  Progress totalProgress_{total_, "ProgressBar_zongchengjiuzhi"};
  // The number of initialisers must match MAX_CLASS_NUM. Slot has no default constructor, so
  // raising the constant without adding a row here does not compile.
  Slot slots_[MAX_CLASS_NUM]{{this, "Container_jindutiao0"}, {this, "Container_jindutiao1"},
                             {this, "Container_jindutiao2"}, {this, "Container_jindutiao3"},
                             {this, "Container_jindutiao4"}, {this, "Container_jindutiao5"}};
  View<AchievementContentListView> milestones_{this, "ScrollView_lianshengliebiao"};
};

class AchievementPanel : public BasePanel {
  CLASS(AchievementPanel, BasePanel);
  void OnShow(const Value& data) override;
  void ShowPreview();
  // index is needed because class_id alone does not tell at which level to look it up.
  void ShowViewByCalssId(int32_t index, int32_t class_id);  // 1: a first class, 2: a second one

 private:
  View<AchievementFirstClassView> firstClasses_{this, "Container_bottom"};
  View<AchievementSecondClassListView> secondClasses_{this, "Container_ContentSecondView"};
  View<AchievementContentListView> achievements_{this, "Container_ContentView"};
  View<AchievementPreview> overview_{this, "Container_zonglan"};
  // Both buttons close the whole panel; return_ does not step back to the view shown before.
  Child<KButton> close_{this, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Child<KButton> return_{this, "Button_fanhuianniu", &BasePanel::ClosePanel};
  Caption title_{this, "Label_txtjichushuxing", 25101};
};

// Announces what he has reached.
class AchievementFinishTip : public ModuleCommonUI::TitleObtainTips {
  CLASS(AchievementFinishTip, ModuleCommonUI::TitleObtainTips);
  AchievementFinishTip() : TitleObtainTips({196, 124, 51}, true) {}

 private:
  Caption caption_{this, "Container_tip/Container_bg/Label_txtchengjiudacheng", 200000};
};

}  // namespace ModuleAchievement
