#pragma once
#include "actor/data/eventParts.h"
#include "actor/effects/ACTVisualFx.h"
#include "actor/effects/Anchor.h"
#include "engine/world/Renderer.h"

// The effect at one end of a beam, which moves it. It faces the other end.
class ACTVisualFxAssist : public ACTVisualFx {
  CLASS(ACTVisualFxAssist, ACTVisualFx);
  static constexpr int32_t kType = ACTVisualFXType::TYPE_ASSIST;
  FIELD(0, Handle<eng::Node>, targetPos);
  void Reset() override;

 protected:
  void OnUpdate() override;
};

// An effect between a caster and a target; it ends when either is gone, and takes the effects at its ends with it.
class ACTVisualFxBeam : public ACTVisualFx {
  CLASS(ACTVisualFxBeam, ACTVisualFx);
  FIELD(0, Vec3, startOffset);
  FIELD(0, Vec3, endOffset);
  FIELD(0, uint32_t, startVisualFx);  // guids: these may end before the beam does
  FIELD(0, uint32_t, endVisualFx);
  Anchor caster, target;

  Vec3 startPosition() const { return _startPosition.value_or(Vec3()); }
  Vec3 endPosition() const { return _endPosition.value_or(Vec3()); }
  void UpdateAssistFxPosition();
  void Reset() override;

 protected:
  void OnUpdate() override;
  void OnStop() override;
  virtual void stretch() = 0;  // finds the two points, and draws its instance between them
  void drawLine(Vec3 start, Vec3 end);

  std::optional<Vec3> _startPosition, _endPosition;
  Handle<eng::LineRenderer> _lineRenderer;
};

// A line between its two points.
class ACTVisualFxLaser : public ACTVisualFxBeam {
  CLASS(ACTVisualFxLaser, ACTVisualFxBeam);
  static constexpr int32_t kType = ACTVisualFXType::TYPE_LASER;
  FIELD(0, ACTVFXLocationType, LocationType);  // of its start
  FIELD(0, Handle<eng::Node>, startSlot);      // the caster's bone, or the caster
  FIELD(0, Handle<eng::Node>, endSlot);        // the end offset is added to its place, along the world's axes

  void UpdateLaser();
  void SetSlotInfo();
  void SetLaserPosition(Vec3 startPosition, Vec3 endPosition);
  void Reset() override;

 protected:
  void OnActive() override;
  void stretch() override { UpdateLaser(); }
};

// Stands at its start, and tells its material the other point as "_End". A template may have a line in its place.
class ACTVisualFxChain : public ACTVisualFxBeam {
  CLASS(ACTVisualFxChain, ACTVisualFxBeam);
  static constexpr int32_t kType = ACTVisualFXType::TYPE_CHAIN;
  FIELD(0, ACTVFXLocationType, startLocationType);
  FIELD(0, ACTVFXLocationType, endLocationType);

  void InitMaterial();
  void UpdateChainPosition();
  Vec3 GetTargetOffsetPosition(eng::Node* transform, Vec3 offset) const;
  void Reset() override;

 protected:
  void stretch() override;

 private:
  void findPoint(std::optional<Vec3>& point, eng::Node* side, ACTVFXLocationType type, Vec3 offset) const;
  Ref<eng::Material> _material;
};
