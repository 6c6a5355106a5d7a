#pragma once
#include "tables/system/displayTables.h"
#include "ui/kit/kit.h"

namespace ModuleMainUI {

// The button that opens one feature.
class StrongerTipListItem : public ItemOf<Ref<GameData::strong_tips>> {
  CLASS(StrongerTipListItem, KListItemBase);
  void Refresh() override;
  void OnClickBtn();

 private:
  Child<KButton> button_{this, "Button_bianqiangtishi", &StrongerTipListItem::OnClickBtn};
  Child<eng::Text> label_{button_, "label"};
};

// The features in which the player can get stronger, as they were when it came into view. The scripts attach it.
class StrongerTipListView : public KContainer {
  CLASS(StrongerTipListView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshList();
  void CloseTip();

 private:
  Child<KScrollView> scrollView_{this, "ScrollView_bianqiangtishi"};
  Child<eng::Image> mask_{scrollView_, "mask"};
  Child<KList> features_{scrollView_, "mask/content", {.columns = 1}};
};

}  // namespace ModuleMainUI
