#pragma once
#include "tables/basic/inexact_enunciation_helper.h"
#include "ui/hud/hudBasics.h"

namespace ModuleMainUI {

CONSTANTS(DamageStyle, Expand = 1, Flow = 2, AddHP = 3, AddGold = 4);
CONSTANTS(FLY_PHASE, FLY_PHASE_START_REMAIN = 0, FLY_PHASE_NORMAL_FLY = 1, FLY_PHASE_AFTER_NORMAL_FLY_REMAIN = 2,
          FLY_PHASE_UP_FLY = 3, FLY_PHASE_END_REMAIN = 4);

// One floating number. It waits, shoots away from the player, pauses, rises and lingers, while it fades and swells: all
// in real time, as the row of its kind of hit says. DamageManager steps it.
class DamageGridNew : public eng::Component {
  CLASS(DamageGridNew, eng::Component);
  STATIC_FIELD(bool, Optimized, true);  // it fades in coarse steps
  FIELD(0, bool, startAni);             // it is flying
  FIELD(0, int32_t, attackType);
  FIELD(0, int64_t, damageInt);
  FIELD(0, float, angle);  // in radians, from straight down
  FIELD(0, float, shiftSpeed);
  FIELD(0, float, shiftXSpeed);
  FIELD(0, float, shiftYSpeed);
  FIELD(0, float, rate, 1);  // by which the edge of the screen shortens its flight

  void SetParent(eng::Node* layer);
  void AddNumberItem(const std::string& text, int64_t damage, float width);
  void Show(Vec3 position, int32_t style, int32_t type);  // nothing for a kind without a row, or a place out of sight
  void SetShowParam(int32_t style, int32_t type);
  void SetParams();
  void MappingAngle(Vec3 position);
  void BeginExpand();
  void SetStartPosition(Vec2 screenPoint);
  void SetStartAlpha();
  void OnStep();
  void DoFlyAnimation();
  void DoFadeAnimation();
  void DoScaleAnimation();
  void RemoveDamage();
  void RemoveAllItem();
  void Reset();
  void Hide();

 private:
  Vec2 placeOf(Vec3 world) const;

  Child<eng::Text> text_{this, ""};
  Ref<GameData::inexact_enunciation_data> flight_;
  Vec3 hitPlace_;
  float width_ = 0, leftmost_ = 0, rightmost_ = 0;
  int32_t phase_ = FLY_PHASE::FLY_PHASE_START_REMAIN;
  double phaseFrom_ = 0, steppedAt_ = 0, fadedUntil_ = 0;
  std::optional<double> firstStepAt_;
};

}  // namespace ModuleMainUI
