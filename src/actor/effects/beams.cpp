/*
 * Keeps beams stretched between two nodes, and turns the effects at their ends. A step of a beam
 * first checks that both nodes are there, then waits for the instance, lets the laser or chain
 * find its points and draw, and last moves the end effects to those points. The points start empty
 * and are emptied again by Reset, since an empty point is what tells the location types that keep
 * their first place to look for one.
 */
#include "actor/effects/beams.h"

#include "actor/ACTSystemTools.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/effects/placements.h"
#include "kernel/Method.h"

DESCRIBE(ACTVisualFxAssist, ACTVisualFxBeam, ACTVisualFxLaser, ACTVisualFxChain)

void ACTVisualFxAssist::Reset() {
  SCRIPTED(Reset);
  targetPos = nullptr;
  Base::Reset();
}

void ACTVisualFxAssist::OnUpdate() {
  SCRIPTED(OnUpdate);
  // The height is left out, so the effect turns towards the other end but never tilts up or down.
  if (instance() && targetPos) instance()->forward((targetPos->pos() - instance()->pos()).flat());
}

// ---- Both kinds of beams

void ACTVisualFxBeam::Reset() {
  SCRIPTED(Reset);
  caster = target = {};
  startOffset = endOffset = {};
  startVisualFx = endVisualFx = 0;
  _startPosition = _endPosition = std::nullopt;
  _lineRenderer = nullptr;
  Base::Reset();
}

void ACTVisualFxBeam::OnUpdate() {
  SCRIPTED(OnUpdate);
  if (!caster || !target) return Stop();
  if (!instance()) return;
  // Looked for here because the instance may come long after the start. A template may have no
  // line; drawLine then does nothing.
  if (!_lineRenderer) _lineRenderer = instance()->get<eng::LineRenderer>();
  stretch();
  UpdateAssistFxPosition();
}

void ACTVisualFxBeam::drawLine(Vec3 start, Vec3 end) {
  // Points that are not finite leave the line as it was last drawn.
  if (_lineRenderer && isFinite(start) && isFinite(end)) _lineRenderer->points.assign({start, end});
}

void ACTVisualFxBeam::UpdateAssistFxPosition() {
  SCRIPTED(UpdateAssistFxPosition);
  const auto manager = ACTVisualFXManager::GetInstance();
  // Asked by guid in each step, because an end effect may be over while the beam goes on.
  if (ACTVisualFx* start = manager->live(startVisualFx)) start->localPosition(startPosition());
  if (ACTVisualFx* end = manager->live(endVisualFx)) end->localPosition(endPosition());
}

void ACTVisualFxBeam::OnStop() {
  SCRIPTED(OnStop);
  ACTVisualFXManager::GetInstance()->StopVisualFX(startVisualFx);
  ACTVisualFXManager::GetInstance()->StopVisualFX(endVisualFx);
}

// ---- Laser

void ACTVisualFxLaser::Reset() {
  SCRIPTED(Reset);
  LocationType = ACTVFXLocationType::SELF_LOCAL;
  startSlot = endSlot = nullptr;
  Base::Reset();
}

void ACTVisualFxLaser::OnActive() {
  SCRIPTED(OnActive);
  // Runs a whole step as soon as the instance comes, so the line need not wait for the next update
  // to leave the points of its template.
  OnUpdate();
}

void ACTVisualFxLaser::UpdateLaser() {
  SCRIPTED(UpdateLaser);
  if (!instance()) return;
  // OnUpdate has already looked for a line, so on that way this adds one only to a template that
  // has none.
  if (!_lineRenderer) {
    _lineRenderer = instance()->add<eng::LineRenderer>();
    _lineRenderer->startColor = {1, 0, 0, 0.5f};
    _lineRenderer->endColor = {0, 0, 1, 0.6f};
  }
  SetSlotInfo();
  SetLaserPosition(startPosition(), endPosition());
}

void ACTVisualFxLaser::SetSlotInfo() {
  SCRIPTED(SetSlotInfo);
  // Without these nodes both points stay as they were; a point never found reads as the origin.
  if (!caster || !startSlot || !endSlot) return;
  // The start depends on the location type. Given takes the offset as a place in the world, and
  // Once keeps the first point found. ChildOfRoot reads the slot's local position in the caster's
  // space: a slot at (0, 1, 0) with offset (0, 0, 2) gives the caster's point (0, 1, 2).
  const auto [on, how] = Placement::of(LocationType);
  if (how == Placement::How::Given)
    _startPosition = startOffset;
  else if (how == Placement::How::ChildOfRoot)
    _startPosition = caster->toWorld(startSlot->localPos() + startOffset);
  else if (how != Placement::How::Once || !_startPosition)
    _startPosition = (on == Placement::On::Bone ? startSlot.get() : caster.get())->toWorld(startOffset);
  // The end is found anew in each step, whatever the type of the start.
  _endPosition = endSlot->pos() + endOffset;
}

void ACTVisualFxLaser::SetLaserPosition(Vec3 startPosition, Vec3 endPosition) {
  SCRIPTED(SetLaserPosition, startPosition, endPosition);
  drawLine(startPosition, endPosition);
}

// ---- Chain

void ACTVisualFxChain::Reset() {
  SCRIPTED(Reset);
  startLocationType = endLocationType = ACTVFXLocationType::SELF_LOCAL;
  _material = nullptr;
  Base::Reset();
}

void ACTVisualFxChain::stretch() {
  if (!_material) InitMaterial();
  UpdateChainPosition();
}

void ACTVisualFxChain::InitMaterial() {
  SCRIPTED(InitMaterial);
  // A template without a mesh renderer leaves no material; the chain then still moves and draws
  // its line.
  if (const auto renderer = instance() ? instance()->get<eng::MeshRenderer>() : nullptr) _material = renderer->own();
}

void ACTVisualFxChain::UpdateChainPosition() {
  SCRIPTED(UpdateChainPosition);
  if (!caster || !target) return;
  findPoint(_startPosition, caster.get(), startLocationType, startOffset);
  findPoint(_endPosition, target.get(), endLocationType, endOffset);
  localPosition(startPosition());
  if (_material) _material->set("_End", Vec4(endPosition(), 0));
  drawLine(startPosition(), endPosition());
}

// Only the types that would make an effect a child follow their node; the others keep their first point.
void ACTVisualFxChain::findPoint(std::optional<Vec3>& point, eng::Node* side, ACTVFXLocationType type,
                                 Vec3 offset) const {
  const auto [on, how] = Placement::of(type);
  // Following does not count here, unlike for the laser: a chain with SELF_LOCAL_ONLY_POS keeps
  // its first point, while one with SELF_LOCAL moves along.
  const bool follows = how == Placement::How::Child || how == Placement::How::ChildOfRoot;
  if (how == Placement::How::Given)
    point = offset;
  else if ((on == Placement::On::Actor || on == Placement::On::Bone) && (follows || !point))
    point = GetTargetOffsetPosition(side, offset);
}

Vec3 ACTVisualFxChain::GetTargetOffsetPosition(eng::Node* transform, Vec3 offset) const {
  SCRIPTED(GetTargetOffsetPosition, transform, offset);
  // The offset lies in the node's own space and so turns with it, unlike the end offset of a
  // laser.
  return transform->toWorld(offset);
}
