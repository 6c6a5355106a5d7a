#pragma once
#include "features/character/titles/TitleDetailView.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/ListToggleGroup.h"

namespace GameData {
struct title;
}

namespace ModuleRoleInfo {

// One title in its group. A mark shows that it is worn.
class TitleContentListItem : public ListToggleItem {
  CLASS(TitleContentListItem, ListToggleItem);
  void OnCreate() override;
  void OnEnable() override;
  void Refresh() override;
  void RefreshWearState(int32_t title_id);

 private:
  void keepRecord(const Value& data) override;
  void refreshMark();
  Child<KToggle> name_{this, "Toggle_fenchenghao"};
  Child<eng::Node> worn_{this, "Image_iconyipeidai"};
  Ref<GameData::title> title_;
};

// The titles of one group.
class TitleContentListView : public KContainer {
  CLASS(TitleContentListView, KContainer);
  void OnCreate() override;
  void RefreshList(int32_t groupId);
  int32_t SortFunc(const Ref<GameData::title>& a, const Ref<GameData::title>& b) const;
  void SetDefaultSelect(int32_t title_id);  // -1: the first one
  float selectedHeight() const;             // of the rows above the selected one
  int32_t selectedId() const;               // 0: none

 private:
  void onSelected(int32_t index);
  View<ListToggleGroup> titles_{this, "List_detail", &TitleContentListView::onSelected};
  std::vector<Ref<GameData::title>> titleList;
};

// The head of a group.
class TitleListItem : public ItemOf<int32_t> {
  CLASS(TitleListItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override;

 private:
  Child<eng::Text> name_{this, "Label_label"};
  Child<eng::Node> folded_{this, "Image_zhankai"}, unfolded_{this, "Image_weizhankai"};
  Child<eng::Node> dot_{this, "Image_Spotlight"};
};

// All groups, one of which unfolds its titles.
class TitleListView : public KContainer {
  CLASS(TitleListView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshList();
  void SetFirstClick(const std::vector<int32_t>& groupIdList);

 private:
  void OnSelectedTitleChanged(KList* list, KListItemBase* item);
  void DoLayout(int32_t index);  // -1: all are folded
  Child<KScrollView> scroll_{this, "ScrollView_chenghao"};
  Child<KList> groups_{scroll_, "mask/content", {.columns = 1, .gapBeside = 3}};
  View<TitleContentListView> titles_{groups_, "content"};
};

// Every title of the game by its group, and the one that is looked at.
class TitlePanel : public BasePanel {
  CLASS(TitlePanel, BasePanel);
  void OnShow(const Value& data) override;
  void EnableCanvas() override;
  void DisableCanvas() override;

 private:
  View<TitleListView> _titleListView{this, "Container_bottom"};
  View<TitleDetailView> _detailView{this, "Container_chenghaotanchuang"};
  Child<KButton> return_{this, "Button_fanhuianniu", &BasePanel::ClosePanel};
  Child<KButton> close_{this, "Button_gunbitanchuang", &BasePanel::ClosePanel};
};

}  // namespace ModuleRoleInfo
