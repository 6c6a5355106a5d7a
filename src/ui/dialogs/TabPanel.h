/*
 * Ties a strip of function tabs to the function row that is open. TabPanel owns the rows and the
 * return button, while each TabItem draws one row and reports its tap through the list to
 * onTabChosen. Guide fingers exist on both levels: a tab shows its own for a remembered function
 * id, and the panel points at a node it is handed.
 */
#pragma once
#include "engine/Node.h"
#include "engine/ui/PointerEvent.h"
#include "storage/remembered/PerCharacter.h"
#include "tables/system/functionTables.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/kit/lists/KPageableList.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/GuideFinger.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleCommonUI {

class TabItem : public ItemOf<Ref<GameData::function>> {
  CLASS(TabItem, KListItemBase);
  void OnCreate() override;
  void OnEnable() override;
  void Dispose() override;
  void Refresh() override;
  void ShowSelected(bool selected) override;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  void showDot();
  void onGuide(int32_t functionId);
  void showFinger();
  View<IconContainer> icon_{this, "Container_image"};
  Child<eng::Node> selected_{this, "Container_checkmark"};
  Child<eng::Node> dot_{this, "Image_sharedtishi"};
  PerCharacter<int32_t> guidedFunction_;  // until the tab is tapped
  GuideFinger finger_{GuideFinger::kSecond};
};

// The tabs below a feature that fills the screen, and the button that leaves it. Takes the row of the function shown.
class TabPanel : public CommonPanel {
  CLASS(TabPanel, CommonPanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void ShowGuideFx(eng::Node* rect);
  void HideGuideFx();
  void UpdateTask();

 private:
  void onReturnCallback(const Callback<void()>& callback);
  void onTabChosen(int32_t index);
  void goBack();
  Child<KScrollView> scroll_{this, "Container_bottomdown/ScrollView_menuList"};
  // Built from scroll_, so it must stay declared after it: members are initialised in the order of
  // declaration.
  Child<KPageableList> tabs_{scroll_, "mask/content", {.rows = 1, .gapBeside = -5}, &TabPanel::onTabChosen};
  Child<KButton> returnButton_{this, "Container_bottomdown/Button_fanhui"};
  // The same node as returnButton_, so a new path has to be changed in both.
  View<PanelCloseButton> return_{this, "Container_bottomdown/Button_fanhui"};
  // As it was passed in; the tab selected may be another row, the one that SetData looked up for
  // the group.
  Ref<GameData::function> _now_function;
  std::vector<Ref<GameData::function>> openTabs_;
  GuideFinger finger_{GuideFinger::kFirst};
};

}  // namespace ModuleCommonUI
