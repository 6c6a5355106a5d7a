/*
 * Shows one boss in detail: its name, description, picture and drops, a toggle and a button that
 * leads to it. TerritoryBossInfo owns the widgets and the current boss, while a subclass hands it
 * a BossKind and a text id and supplies RefreshGo and RefreshDrops. ManorBossDropsView closes by
 * hiding its own node. CrossManorBossInfoView sits inside CrossManorBossInfoPanel and therefore
 * brings its own close().
 */
#pragma once
#include "features/boss/hall/bossCards.h"
#include "ui/dialogs/PopupView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/items/RewardRow.h"

// What a boss of a territory drops, and the way to it.
namespace ModuleManor {

class TerritoryBossInfo : public KContainer {
  CLASS(TerritoryBossInfo, KContainer);
  void SetBossId(const Ref<PbBossInfo>& bossInfo);  // none, and one that its kind doesn't know: the buttons do nothing
  void RefreshInfo();
  virtual void RefreshGo() = 0;
  virtual void RefreshDrops() = 0;
  void OnClickGo();
  void OnClickKillRecordBtn();
  void OnToggleChanged(KToggle* toggle, bool isOn);

 protected:
  // closed_ is built on main_, and members are initialised in the order of their declaration.
  // Moving closed_ above main_ would give it a parent that doesn't exist yet.
  TerritoryBossInfo(const BossKind& kind, int32_t closedText)
      : kind_(kind), closed_(main_, "Label_txtwujiangli", closedText) {}
  virtual void close() { node().active(false); }
  void showGo(bool isOpen, int32_t caption);
  // Reads through _bossInfo without a check, so it may be called only while a boss is set.
  int32_t id() const { return int32_t(_bossInfo->boss_id); }

  // A reference, not a copy: the kind passed to the constructor has to outlive the view.
  const BossKind& kind_;
  Ref<PbBossInfo> _bossInfo;

 private:
  // The lambda looks up close() at the time of the tap. So the override of a derived view runs,
  // although this member belongs to the base class.
  View<KDummyButton> backdrop_{this, "ScaleImage_sharedZhezhao", [this] { close(); }};
  Child<eng::Node> body_{this, "Container_diaoluoxinxi"};
  Child<KButton> close_{body_, "Button_close", [this] { close(); }};
  Child<KButton> kills_{body_, "Button_jishajilu", &TerritoryBossInfo::OnClickKillRecordBtn};
  Child<eng::Node> main_{body_, "Container_main"};
  Child<eng::Text> name_{main_, "Label_txtguaiwumingzi"}, description_{main_, "Label_txtdengji"};
  View<IconContainer> head_{main_, "Container_bosstouxiang"};
  Child<KToggle> follow_{main_, "Toggle_quanxuan", &TerritoryBossInfo::OnToggleChanged};
  Caption followCaption_{follow_, "txtguanzhu", 57250};
  Child<KButton> go_{main_, "Button_lijiqianwang", &TerritoryBossInfo::OnClickGo};
  Caption closed_;  // why the button rests
  Child<eng::Node> drops_{main_, "Container_drop"};

 protected:
  RewardRowOf<ItemGrid> dropCells_{drops_, 8};
};

// Lies within the page of the territory.
class ManorBossDropsView : public TerritoryBossInfo {
  CLASS(ManorBossDropsView, TerritoryBossInfo);
  ManorBossDropsView() : TerritoryBossInfo(BossKind::territory, 57308) {}
  void OnEnable() override { answerBackKey(*this); }
  void RefreshGo() override;
  void RefreshDrops() override;
};

}  // namespace ModuleManor

namespace ModuleCrossManor {

class CrossManorBossInfoView : public ModuleManor::TerritoryBossInfo {
  CLASS(CrossManorBossInfoView, ModuleManor::TerritoryBossInfo);
  CrossManorBossInfoView() : TerritoryBossInfo(BossKind::crossTerritory, 57367) {}
  void RefreshGo() override;
  void RefreshDrops() override;

 protected:
  void close() override;
};

class CrossManorBossInfoPanel : public BasePanel {
  CLASS(CrossManorBossInfoPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  View<CrossManorBossInfoView> boss_{this, "Container_guaiwudiaoluo"};
};

// A card in the list of a territory's bosses. It opens that panel.
class CrossManorBossItem : public ModuleBoss::BossCard {
  CLASS(CrossManorBossItem, ModuleBoss::BossCard);
  CrossManorBossItem() : BossCard(BossKind::crossTerritory) {}
  void RefreshInfo() override;
  void OnPointerClick(eng::PointerEvent* event) override;
};

}  // namespace ModuleCrossManor
