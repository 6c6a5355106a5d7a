#pragma once
#include "features/forge/EnchantView.h"
#include "features/forge/gems/GemDataManager.h"
#include "features/forge/gems/GemView.h"
#include "features/forge/SoulView.h"
#include "features/forge/StrengthenView.h"
#include "features/forge/SuitView.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/hud/buttons/SubToggleTypeOptionItem.h"
#include "ui/tips/tipStacks.h"
#include "ui/widgets/artisticNumbers.h"

// The panels of the forge. Each is opened as a function, whose last argument is the number of a tab.
namespace ModuleForge {

class ForgePanel : public ModuleCommonUI::CommonPanel {
  CLASS(ForgePanel, ModuleCommonUI::CommonPanel);
  explicit ForgePanel(int32_t function) : function_(function) {}
  void OnCreate() override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void DisableCanvas() override;

 protected:
  virtual void showTab(int32_t position) = 0;

 private:
  int32_t positionOf(const Value& data) const;  // among the open tabs; a number is one already
  const int32_t function_;
  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
};

// The open tabs of a function of the forge.
std::vector<Ref<GameData::function>> openTabsOf(int32_t functionId);

class StrengthenMainView : public KContainer {
  CLASS(StrengthenMainView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshIndexList();
  void RefreshRedPoint();  // for the scripts: the tabs keep their red dots themselves
  void ShowViewByIndex(int32_t index);

 private:
  View<StrengthenView> strengthening_{this, "Container_strengthen"};
  View<EnchantView> enchanting_{this, "Container_enchant"};
  View<SoulView> soul_{this, "Container_soul"};
  Child<KList> tabs_{this, "Container_fenye/List_fenye", {.rows = 1}};
};

class StrengthenPanel : public ForgePanel {
  CLASS(StrengthenPanel, ForgePanel);
  StrengthenPanel() : ForgePanel(StrengthenData::PARENT_ID) {}
  void OnShow(const Value& data) override;
  void OnClose() override;
  void EnableCanvas() override;
  void DisableCanvas() override;
  void ShowViewByArgs(int32_t index);
  // For the scripts.
  void AddEventListener();
  void RemoveEventListener();
  void EquipmentChanged(const Ref<EquipItemInfo>& piece);

 private:
  void showTab(int32_t position) override { ShowViewByArgs(position); }
  View<StrengthenMainView> main_{this, "Container_middle"};
};

class SuitPanel : public ForgePanel {
  CLASS(SuitPanel, ForgePanel);
  SuitPanel() : ForgePanel(SuitData::SUIT_ID) {}
  void ShowViewByFuncArgs(int32_t index);

 private:
  void showTab(int32_t position) override { ShowViewByFuncArgs(position); }
  View<SuitView> main_{this, "Container_middle"};
};

class GemPanel : public ForgePanel {
  CLASS(GemPanel, ForgePanel);
  GemPanel() : ForgePanel(GemDataManager::GEM_FUNCTION_ID) {}
  void OnEnable() override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void OnToggleIndexChanged(KToggleGroup* group, int32_t index);
  void RefreshRedPoint();

 private:
  void showTab(int32_t) override {}
  View<GemView> inlay_{this, "Container_inlay"};
  Child<KToggleGroup> tabs_{this, "ToggleGroup_fenye", &GemPanel::OnToggleIndexChanged};
};

// ---- The experience of each step of strengthening rises over the panel.

class StrengthenTipView : public ModuleCommonUI::RisingTip {
  CLASS(StrengthenTipView, ModuleCommonUI::RisingTip);
  using RisingTip::Content;
  void Content(const std::string& text) override;  // "30,3": the experience, and how many times the usual it is
  void MoveOutOfScreen() override;
  void StartTween(Vec2 endPosition);
  void CriticalTimes(int32_t times);

 private:
  Child<eng::Node> critical_{this, "Container_baoji"};
  View<ArtisticNumberList> times_{this, "Container_baoji"};
};

class StrengthenFloatTip : public ModuleCommonUI::ClimbingTips {
  CLASS(StrengthenFloatTip, ModuleCommonUI::ClimbingTips);
  StrengthenFloatTip() : ClimbingTips(StrengthenTipView::classType(), 300, {156, 124, 91}, 0.2f, true) {}
  void launch(ModuleCommonUI::RisingTip& rising) override;
};

}  // namespace ModuleForge
