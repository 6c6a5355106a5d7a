#pragma once
#include "features/dungeon/overlays/InstanceOverlay.h"

namespace ModuleCopy {

// The overlay of the dungeon for experience: five rows tell how it goes, and what speeds it up.
class SpaceSecretFieldMainBattlePanel : public InstanceOverlay {
  CLASS(SpaceSecretFieldMainBattlePanel, InstanceOverlay);
  SpaceSecretFieldMainBattlePanel() : InstanceOverlay("Container_fubenshuoming") {}
  void OnCreate() override;
  void OnEnable() override;
  void RefreshInfo() override;
  // The forms with arguments are for listeners of the scripts.
  void RefreshWeaves();
  void RefreshWeaves(const std::vector<Value>& args);
  void RefershKillMonster();
  void RefershKillMonster(const std::vector<Value>& args);
  void RefreshDamageAdd();
  void RefreshDamageAdd(const std::vector<Value>& args);
  void RefreshExpAdd();
  void RefreshExpAdd(const std::vector<Value>& args);

 private:
  struct Row {
    Row(const Child<eng::Node>& block, int32_t index) : node(block, fmt("Container_shuchu{0}", index)) {}
    Child<eng::Node> node;
    Child<eng::Text> text{node, "Label_txtwanjiamingzi"};
    Child<eng::Text> unused{node, "Label_txtshuling"};
  };
  Row waves_{block_, 0}, kills_{block_, 1}, experience_{block_, 2}, inspiration_{block_, 3}, potion_{block_, 4};
};

}  // namespace ModuleCopy
