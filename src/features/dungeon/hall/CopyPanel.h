#pragma once
#include "tables/function/function_helper.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/kit/lists/LazyItemOf.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/IconContainer.h"

namespace ModuleCopy {

// The tab of one kind of dungeon. It opens that kind's page.
class CopyTypeOptionItem : public LazyItemOf<GameData::function> {
  CLASS(CopyTypeOptionItem, KListItemBase);
  void OnCreate() override;
  void DoRefreshData() override;
  void ShowSelected(bool selected) override { selectedLook_.show(selected); }
  void pointerClick(eng::PointerEvent&) override { OnPointerClick(); }
  void OnPointerClick();
  void OnClickRule();  // scripts may supply it

 private:
  View<IconContainer> selectedLook_{this, "Container_xuanzhongIcon"};
  View<IconContainer> usualLook_{this, "Container_weixuanzhongIcon"};
  Child<KButton> rule_{this, "Button_guize", &CopyTypeOptionItem::OnClickRule};
};

// The dungeon hall: a strip of tabs above the page of the selected one (HallPage.h). It is opened as a function, and
// shows the open tabs of that function; the first argument is the id of the tab to select.
class CopyPanel : public BasePanel {
  CLASS(CopyPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnCloseCopyPanel();  // with all its pages

 private:
  void chooseTabs(const Ref<GameData::function>& hall);
  void giveWayToSiblings();
  void onSiblingShown(int32_t panelId);

  View<PanelCloseButton> close_{this, "Container_fuben/Container_top/Button_gunbi"};
  Child<KScrollView> scroll_{this, "Container_fuben/Container_danrenfuben/ScrollView_liebiao"};
  Child<KList> strip_{scroll_, "mask/content"};

  std::vector<Ref<GameData::function>> family_;  // all functions of the dungeons
  std::vector<Ref<GameData::function>> tabs_;
  int32_t selectedTab_ = 0;
};

}  // namespace ModuleCopy
