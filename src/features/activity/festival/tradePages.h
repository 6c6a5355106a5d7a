/*
 * Declares the two trading pages with their rows, and the cell record that carries one part of a
 * trade. Both rows override OnEnable to follow the bag, and split their work between SetRewardList
 * and UpdateState. The collection row wraps its costs and its prize in CollectionExchangeWrapper
 * objects, from which the cells work out their signs.
 */
#pragma once
#include "features/activity/festival/FestivalActivityBasePanel.h"
#include "features/activity/kinds/festival/ExchangeFestivalActivity.h"
#include "features/activity/rewardRows.h"
#include "ui/widgets/lists/ListShade.h"
#include "ui/widgets/TimeUntil.h"

// The pages on which items are traded for others.
namespace ModuleActivity {

// ---- Goods for one kind of item. Those that stack are bought in the tooltip, as many as wished.

class ExchangeFestivalActivityItem : public ActivityRewardRow {
  CLASS(ExchangeFestivalActivityItem, ActivityRewardRow);
  void OnEnable() override;
  void SetRewardList() override;
  void UpdateState() override;
  void RefreshNumText();
  // Chooses which of the two exchange buttons is shown.
  void RefreshButtonStatus();
  void OnExchangeButtonClick();

 private:
  Child<eng::Text> _itemNameText{this, "Label_txtdaojumingzi"}, _numText{this, "Label_txtshuliang"};
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  View<IconContainer> _currencyIconContainer{this, "Container_jiege/Container_ziyuanbiicon"};
  Child<eng::Text> _currencyInfoText{this, "Container_jiege/Label_txtjinqian"};
  // Shares its handler with the grey button below, so the handler itself has to tell whether the
  // goods can be bought.
  Child<KButton> _exchangeButton{this, "Button_duihuan", &ExchangeFestivalActivityItem::OnExchangeButtonClick};
  Child<KButton> _exchangeGrayButton{this, "Button_duihuanhui", &ExchangeFestivalActivityItem::OnExchangeButtonClick};
  Caption exchangeText_{_exchangeButton, "label", 8520}, exchangeGrayText_{_exchangeGrayButton, "label", 8520};
};
class ExchangeFestivalActivityPanel : public FestivalPageOf<ExchangeFestivalActivity> {
  CLASS(ExchangeFestivalActivityPanel, FestivalActivityBasePanel);

 private:
  void Refresh() override;
  Child<eng::Node> body_{this, "Container_jizihuodong"};
  // The goods stand in two columns; body_ has to be declared above, as the column is looked up in
  // it.
  RewardColumn goods_{body_, "ScrollView_wupinliebiao", {.columns = 2, .gapBelow = 5, .gapBeside = 5}};
  ListShade shade_{body_, "ScaleImage_sharedliebiaozhezao"};
  TimeUntil end_{body_, "Label_txtdaojishi"};
};

// ---- Several items for one: "a + b = c"

class CollectionExchangeWrapper : public Object {
  CLASS(CollectionExchangeWrapper, Object);
  // May be null; the cell then hands the null to its grid without reading an id.
  FIELD(0, Ref<BaseItemInfo>, Data);
  FIELD(0, int32_t, TotalCount);    // of the cells
  FIELD(0, int32_t, CurrentIndex);  // from 1 on; the last one is the prize
  // A cell sees just its own record, so the total is stored in each one to let it find the last
  // place and the one before it.
  CollectionExchangeWrapper(const Ref<BaseItemInfo>& data, int32_t totalCount, int32_t currentIndex)
      : Data(data), TotalCount(totalCount), CurrentIndex(currentIndex) {}
};
// ItemOf supplies the typed record(), while CLASS names KListItemBase as the base.
class CollectionFestivalActivityRewardItemItem : public ItemOf<Ref<CollectionExchangeWrapper>> {
  CLASS(CollectionFestivalActivityRewardItemItem, KListItemBase);
  void Refresh() override;

 private:
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  // At most one of the two is visible, and beside the prize neither.
  Child<eng::Image> _addImage{this, "Image_sharedjiaicon"}, _equalImage{this, "Image_dengyuicon"};
};
class CollectionFestivalActivityRewardItem : public ActivityRewardRow {
  CLASS(CollectionFestivalActivityRewardItem, ActivityRewardRow);
  // The request is kept by the base class, whose OnDrawButtonClick is bound to _drawButton below.
  CollectionFestivalActivityRewardItem() : Base(&ActivityManager::RequestDrawCollectionReward) {}
  void OnEnable() override;
  void SetRewardList() override;
  void UpdateState() override;
  // Takes the bag's type and the cell from the event; just the type decides.
  void OnBagUpdate(int32_t bagType, uint32_t cell);

 private:
  Child<KButton> _drawButton{this, "Button_duihuan", &ActivityRewardRow::OnDrawButtonClick};
  Caption drawText_{_drawButton, "label", 13186};
  Child<eng::Text> _leftCountText{this, "Label_txtwenzi"};
  // Holds the costs and the prize side by side, refilled whenever SetRewardList runs.
  Child<KList> _list{this, "List_wupin"};
};
class CollectionFestivalActivityPanel : public FestivalPageOf<CollectionFestivalActivity> {
  CLASS(CollectionFestivalActivityPanel, FestivalActivityBasePanel);

 private:
  void Refresh() override;
  Child<eng::Node> body_{this, "Container_jizihuodong"};
  RewardColumn trades_{body_, "ScrollView_liebiao"};
  TimeUntil end_{body_, "Label_txtdaojishi"};
};

}  // namespace ModuleActivity
