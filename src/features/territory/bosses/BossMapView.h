#pragma once
#include "features/boss/BossKind.h"
#include "features/dungeon/maps/MapView.h"
#include "protocol/bosses.h"
#include "ui/widgets/SecondsLeft.h"

// The map of a territory with its bosses.
namespace ModuleManor {

// A boss on the map: its head is grey while it is away, and a clock tells when it is back.
class ManorBossElement : public ModuleCopy::MapElement {
  CLASS(ManorBossElement, ModuleCopy::MapElement);
  void OnCreate() override;
  void SetInfo(const Ref<PbBossInfo>& bossInfo);
  void RefreshInfo();
  void RefreshTime();
  virtual void OnClickBossElement();  // opens what it drops

 protected:
  virtual const BossKind& kind() const { return BossKind::territory; }
  Ref<PbBossInfo> _data;

 private:
  View<KDummyButton> tap_{this, "", &ManorBossElement::OnClickBossElement};
  View<IconContainer> _monsterHead{this, "Container_guaiwu"};
  Child<eng::Text> _monsterName{this, "Label_txtguaiwumingzi"}, _monsterNameDead{this, "Label_txtguaiwumingzisi"};
  Child<eng::Text> _leftTimeTxt{this, "Label_txtshijian"};
  SecondsLeft untilBack_{this};
};

class ManorBossElementView : public ModuleCopy::MapView {
  CLASS(ManorBossElementView, ModuleCopy::MapView);
  using Bosses = std::vector<Ref<PbBossInfo>>;
  void UpdateContent(const Ref<GameData::map>& map, const Bosses& bossInfoList);
  void UpdateElements(const Bosses& bossInfoList);

 protected:
  virtual Handle<ManorBossElement> CreateMapElement();
  eng::Node* newMarker() { return ModuleCopy::placeMarker(*_bossGo, *_elements, {0.5f, 0.5f}); }

 private:
  Child<eng::Node> _bossGo{_templateCon, "Container_boss"};
  ModuleCopy::Markers<ManorBossElement> markers_;
};

}  // namespace ModuleManor

namespace ModuleCrossManor {

// The season has bosses of its own.
class CrossManorBossElement : public ModuleManor::ManorBossElement {
  CLASS(CrossManorBossElement, ModuleManor::ManorBossElement);
  void OnClickBossElement() override;

 protected:
  const BossKind& kind() const override;
};

class CrossManorBossElementView : public ModuleManor::ManorBossElementView {
  CLASS(CrossManorBossElementView, ModuleManor::ManorBossElementView);

 protected:
  Handle<ModuleManor::ManorBossElement> CreateMapElement() override;
};

}  // namespace ModuleCrossManor
