#pragma once
#include <deque>

#include "ui/hud/numbers/DamageGridNew.h"
#include "ui/panels/BasePanel.h"

namespace ModuleMainUI {

CONSTANTS(MOVE_PHASE, PREPARE = 0, MOVING = 1, END = 2);

// One gain of experience.
class ExpData : public Object {
  CLASS(ExpData, Object);
  FIELD(0, int64_t, exp_final);
  FIELD(0, float, add_rate, 1);  // by which it was multiplied
};

// On the text that shows a gain, and rises.
class ExpMove : public eng::Component {
  CLASS(ExpMove, eng::Component);
  FIELD(0, Ref<ExpData>, data);
  FIELD(0, int32_t, move_phase, MOVE_PHASE::PREPARE);
  bool is_can_next_move() const;  // it has made room for the next one
  void is_can_next_move(bool value);
  void StartMove();
  void Reset();
  void RefreshInfo();
  void wake() override { start_ = node().makeRect().at() - Vec2(0, 304); }
  void update() override;

 private:
  Child<eng::Text> text_{this, ""};
  Vec2 start_;
  bool hasMadeRoom_ = false;
};

// The layer of the floating numbers: those of a fight, and the gains of experience, which wait for one another.
class HPPanel : public BasePanel {
  CLASS(HPPanel, BasePanel);
  STATIC_FIELD(bool, isInitialed);  // it has been shown
  STATIC_FIELD(bool, isShowExp, true);
  static Found<DamageGridNew> GetDamage();  // a new one

  void OnExpChange(uint64_t source, uint64_t newValue);
  void CheckMove();  // in every frame: starts the next gain if there is room for it
  void DeleteAllExp();

  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnDestroy() override { isInitialed = false; }
  void update() override;

 private:
  STATIC_FIELD(Handle<HPPanel>, instance);
  Child<eng::Node> numberLayer_{this, "Container_damageList/Container_layer1"};
  Child<eng::Text> numberModel_{this, "Container_damageList/Container_damage/Label_txtHPFONT"};
  Child<eng::Text> gainModel_{this, "Container_explist/Container_exp/Label_txtHPFONT"};
  std::deque<Ref<ExpData>> waitingGains_;
  std::array<Handle<ExpMove>, 6> lines_;
  Handle<ExpMove> newest_;
};

}  // namespace ModuleMainUI
