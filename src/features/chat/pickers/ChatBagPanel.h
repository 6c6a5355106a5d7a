/*
 * Declares the picker in which the player looks through his things from the chat: a cell for one
 * item, a view with two grids, and the panel around that view. The larger grid scrolls through a
 * part of the bags, and the smaller one lives inside its scrolled content, so both move together.
 * The category toggles lead to RefreshContent and the mask behind leads to close.
 */
#pragma once
#include "items/BaseItemInfo.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/KToggleGroup.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/lists/PageableScrollView.h"

CONSTANTS(ChatBagViewTag, BagAll = 0, BagEquip = 1, BagMaterial = 2, Depot = 3);

namespace ModuleChat {

// A thing that the player may show in the chat. Equipment says whether it is better than what he wears.
class ChatBagItemGrid : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(ChatBagItemGrid, KListItemBase);
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;
  // One more than Index, so an Index of 0 gives position 1.
  int32_t GetGridPosition() const { return Index + 1; }
  void SetLockState();
  void SetEmptyState();

 private:
  struct Mark {
    const char* templatePath;
    Vec2 place;
    Handle<eng::Node> node{};
  };
  void show(Mark& mark, bool isShown);
  int32_t comparedWithWorn() const;  // 1: it is better, -1: worse

  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  Mark _gridLock{"template/Image_suo", {31.23f, -26.5f}};
  // Both arrows have the place {67, -55.8}, so they would cover each other if shown together;
  // comparedWithWorn gives one sign for the pair.
  Mark _increaseArrow{"template/Image_shangshengicon", {67, -55.8f}};
  Mark _reduceArrow{"template/Image_xiajiangicon", {67, -55.8f}};
};

// What he wears, and below it a part of his bags.
class ChatBagView : public KContainer {
  CLASS(ChatBagView, KContainer);
  using Stacks = Ref<List<Ref<BaseItemInfo>>>;
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data);
  void RefreshContent();
  void Refresh();  // for scripts
  Stacks GetBobyEquipInfo() const;
  Stacks GetBagAllItemInfo() const;
  Stacks GetBagEquipItemInfo() const;
  Stacks GetBagMaterialItemInfo() const;
  Stacks GetDepotItemInfo() const;

 private:
  void close();
  void listThings(bool isFromTop, int32_t batch);
  void onThingsChanged() { listThings(false, 0); }
  // Members are built in the order of their declaration, and the toggles and the scroll view take
  // this one as their parent, so it has to stay above them.
  Child<eng::Node> _bagContainer{this, "Container_beibao"};
  Child<KToggleGroup> _toggleGroup{_bagContainer, "ToggleGroup_category", &ChatBagView::RefreshContent};
  View<KDummyButton> _closeMaskBtn{this, "ScaleImage_sharedZhezhao", &ChatBagView::close};
  // What he wears stands above the rest.
  View<PageableScrollView> _gridScrollView{
      _bagContainer,
      "ScrollView_liebiao",
      {.columns = 6, .items = 42, .gapBelow = 3, .gapBeside = 17, .padding = {.top = 220}}};
  // Two rows of 6 make 12 cells. They stand in the 220 units that the top padding of
  // _gridScrollView keeps free, so rows and padding have to change together.
  Child<KList> _gridList{
      _gridScrollView, "mask/content/content/List_content", {.columns = 6, .rows = 2, .gapBelow = 3, .gapBeside = 17}};
  Child<eng::Node> _scrollBgRect{_gridScrollView, "mask/content/sharedtanchuangerjimianbanbg"};
  float _originHeight = 0;
};

class ChatBagPanel : public BasePanel {
  CLASS(ChatBagPanel, BasePanel);
  void OnShow(const Value& data) override;

 private:
  View<ChatBagView> _chatBagView{this, "Container_beibao"};
};

}  // namespace ModuleChat
