#pragma once
#include "features/market/MarketListView.h"
#include "kernel/Set.h"
#include "ui/widgets/lists/DropDownList.h"
#include "ui/widgets/lists/ListShade.h"

// How players find their way through the goods: by a first class, a second class, and a filter.
namespace ModuleMarket {

class MarketFirstClassItem : public ItemOf<FirstClass> {
  CLASS(MarketFirstClassItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override;

 private:
  Child<eng::Node> _selected{this, "Container_checkmark"}, _notSelected{this, "Container_image"};
  Child<eng::Text> _selectedNameTxt{_selected, "Label_label"}, _notSelectedNameTxt{_notSelected, "Label_label"};
};

class MarketSecondClassData : public Object {
  CLASS(MarketSecondClassData, Object);
  FIELD(0, int32_t, firstClassId);
  FIELD(0, int32_t, secondClassId);
  MarketSecondClassData() = default;
  MarketSecondClassData(int32_t first, int32_t second) : firstClassId(first), secondClassId(second) {}
};

// A second class, and how much is on offer in it.
class MarketSecondClassItem : public ItemOf<Ref<MarketSecondClassData>> {
  CLASS(MarketSecondClassItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void UpdateCount();

 private:
  void OnQueryCountInfoChange(int32_t firstClassId, int32_t secondClassId);
  View<IconContainer> _icon{this, "Container_icon"};
  Child<eng::Text> _nameTxt{this, "Label_txtwupinmingzi"};
  Child<eng::Text> _numTxt{this, "Label_txtzaishou"};
};

class MarketSecondClassView : public KContainer {
  CLASS(MarketSecondClassView, KContainer);
  KComponentEvent<const FirstClass&, const SecondClass&> onClick;
  void react(Callback<void(const FirstClass&, const SecondClass&)> onChosen) { onClick.AddListener(onChosen); }
  void SetSecondClassList(const FirstClass& firstClass);
  void OnCreate() override;

 private:
  void OnItemClicked(KList*, KListItemBase* item);
  Caption _titleTxt{this, "Label_txtxuanzhebuwei", 20007};
  ListShade _listBottomBg{this, "ScaleImage_sharedliebiaozhezao"};
  Child<eng::Node> _scrollView{this, "ScrollView_wupinliebiao"};
  Child<KList> _list{_scrollView, "mask/content", {.columns = 2, .gapBelow = 15, .gapBeside = 14}};
  Child<eng::Image> _bg{this, "ScaleImage_sharedhaoyouliebiaobg"};
};

// Up to three choices that narrow a list. The lists keep the filter itself, so that a new class empties theirs, too.
class MarketDropDownListView : public KContainer {
  CLASS(MarketDropDownListView, KContainer);
  KComponentEvent<const MarketFilter&> onQuery;
  void react(Callback<void(const MarketFilter&)> onFilter) { onQuery.AddListener(onFilter); }
  void SetDropDownList(const FirstClass& firstClass);
  void OnCreate() override;

 private:
  void OnClicked(DropDownItem* item);
  void OnShowClose();
  void OnClickClose();
  View<DropDownList> first_{this, "Container_dropdownlist0"}, second_{this, "Container_dropdownlist1"},
      third_{this, "Container_dropdownlist2"};
  const std::array<const View<DropDownList>*, 3> _dropDownListList{&first_, &second_, &third_};
  Child<KButton> _closeBtn{this, "Button_close", &MarketDropDownListView::OnClickClose};
  MarketFilter _queryDict = make<ById<int32_t>>();
};

// A townswoman who says why there is nothing to see.
class MarketEmptyListView : public KContainer {
  CLASS(MarketEmptyListView, KContainer);
  void say(const std::string& content);

 private:
  View<IconContainer> _icon{this, "Container_icon"};
  Child<eng::Text> _contentTxt{this, "Container_tips/Label_txtmiaoshu"};
};

}  // namespace ModuleMarket
