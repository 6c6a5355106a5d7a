/*
 * Declares the suit panel and the small views it is made of: a row for each suit, a row for each
 * tier and a slot for each piece. The panel fills the rows from suits_ and from SuitTier records,
 * while the slots exist once and are given other pieces on each selection. The index of a selected
 * row leads back to the suit through suits_.
 */
#pragma once
#include <deque>

#include "features/character/wardrobe/RoleDressUpData.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleRoleInfo {

// A row in the list of suits. Name and mark are separate, so a selection changes the mark without
// a refresh.
class DressUpSuitItem : public ItemOf<Ref<RoleDressUpSuitData>> {
  CLASS(DressUpSuitItem, KListItemBase);
  void Refresh() override { name_->text(record()->Name()); }
  void ShowSelected(bool selected) override { mark_.show(selected); }

 private:
  Child<eng::Text> name_{this, "Label_label"};
  Child<eng::Node> mark_{this, "Image_checkmark"};
};

// What a suit adds once all its pieces have a level.
struct SuitTier {
  // level is what this tier asks for. reachedLevel is the lowest level among the suit's pieces and
  // thus the same in all its tiers; it is carried along because a row sees nothing but its own
  // record.
  int32_t level = 0, effectId = 0, reachedLevel = 0;
};
// One tier of the selected suit with up to two lines of attributes, worded by whether the tier is
// reached.
class DressUpSuitAttrItem : public ItemOf<SuitTier> {
  CLASS(DressUpSuitAttrItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> tier_{this, "Label_txtshuxingming"};
  Child<eng::Text> lines_[2]{{this, "Label_txtshuxing0"}, {this, "Label_txtshuxing1"}};
};

// One piece of a suit.
class DressUpIcon : public KContainer {
  CLASS(DressUpIcon, KContainer);
  void SetData(const Ref<RoleDressUpDetailData>& piece);

 private:
  View<ItemGrid> cell_{this, ""};
  Child<eng::Text> name_{this, "Label_txtzhuangbanmingzi"};
};

// The suits of dress-ups. It is opened with the id of one of them.
class DressUpSuitPanel : public BasePanel {
  CLASS(DressUpSuitPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void UpdateSuitList();
  void UpdateSuitInfo(const Ref<RoleDressUpSuitData>& suit);
  void OnSelectSuitChanged(KList* list, int32_t index);

 private:
  // Puts the pieces into the slots in order and hides the slots left over.
  void showPieces(const std::deque<View<DressUpIcon>>& slots, const RoleDressUpSuitData& suit) const;

  Child<eng::Node> body_{this, "Container_zhuangbantaozhuang"};
  Child<eng::Node> info_{body_, "Container_taozhuangxinxi"};
  Child<KButton> close_{info_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Caption title_{info_, "Label_txtTitle", 200016};
  Child<eng::Text> name_{info_, "Label_txttaozhuangmingzi"};
  // Two layouts for the pieces, of which at most one is visible: the first for up to four, the
  // second for five.
  Child<eng::Node> four_{info_, "Container_taozhuangsige"}, five_{info_, "Container_taozhuangwuge"};
  // emplace_back on a deque doesn't move the elements already in it, so the views stay where they
  // were built.
  std::deque<View<DressUpIcon>> fourSlots_, fiveSlots_;
  Child<eng::Node> attributes_{info_, "Container_shuxingtaozhuang"};
  Child<eng::Text> score_{attributes_, "Label_txtpingfen"};
  RulesButton help_{attributes_, "Button_sharedwenhao", 2975};
  Caption tiersTitle_{attributes_, "Label_txtshuxing", 2972};
  Child<KScrollView> tierScroll_{attributes_, "ScrollView_shuxing"};
  Child<KList> tiers_{tierScroll_, "mask/content", {.columns = 1, .gapBelow = 20, .gapBeside = 10}};
  Child<KButton> return_{body_, "Container_caidan/Button_anniuback", &BasePanel::ClosePanel};
  Child<KScrollView> scroll_{body_, "Container_caidan/ScrollView_scrollView"};
  Child<KList> list_{scroll_, "mask/content", {.rows = 1}, &DressUpSuitPanel::OnSelectSuitChanged};
  // In the order of the rows. Whoever sorts or filters it has to fill list_ again, or a tap would
  // open another suit.
  std::vector<Ref<RoleDressUpSuitData>> suits_;
};

}  // namespace ModuleRoleInfo
