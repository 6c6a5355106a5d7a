/*
 * Keeps one slot of aiming effects per skill position and plays, moves and stops them. A play call
 * makes an effect if the slot has none of that kind yet, and otherwise activates the one already
 * there; updates then pass it the touch position until a stop. Stopping halts the effects but
 * keeps their objects, so slots and effects pile up once and are reused. A special effect silences
 * the other positions at each play, a circle only when it is new.
 */
#include "combat/targeting/SkillPreviewFXManager.h"

#include "actor/events/ACTHandler.h"
#include "developer/gm/GMManager.h"
#include "kernel/Method.h"
#include "tables/combat/skill_helper.h"
#include "tables/rules.h"

DESCRIBE(SkillPreviewFXManager)

void SkillPreviewFXManager::made() {
  _previewFxGo = eng::create("PreviewFxGo");
  _previewFxGo->keep();
  SCRIPTED_MADE();
}

Ref<SkillPreviewFXManager::Slot> SkillPreviewFXManager::slotAt(int32_t skillPos) {
  Ref<Slot>& slot = slots_.getOrAdd(skillPos);
  // A position seen for the first time has an empty reference, which is filled here, so callers
  // never get null.
  if (!slot) slot = make<Slot>();
  return slot;
}

void SkillPreviewFXManager::PlayVisualFxCircle(float range, bool canPlayFlag, int32_t skillPos, float duration) {
  SCRIPTED(PlayVisualFxCircle, range, canPlayFlag, skillPos, duration);
  if (GMManager::GetInstance()->close_fx) return;
  const Ref<Slot> slot = slotAt(skillPos);
  const bool isNew = !slot->circle;
  if (isNew) slot->circle = make<SkillPreviewFXCircle>(VISUAL_FX_ID_CIRCLE, _previewFxGo.get());
  slot->circle->Active(canPlayFlag, range, duration);
  // A circle played again has its scene object already, so creating it and stopping the other
  // positions is left to the first play.
  if (!isNew) return;
  slot->circle->CreateGameObject();
  StopVisualFxsExceptPos(skillPos);
}

void SkillPreviewFXManager::PlayVisualFxSpecials(int32_t skillPos, int32_t type, int32_t fxId, float scaleX,
                                                 float scaleY, int32_t opportunity, bool canPlayFlag,
                                                 Vec3 touchPosition, float duration) {
  SCRIPTED(PlayVisualFxSpecials, skillPos, type, fxId, scaleX, scaleY, opportunity, canPlayFlag, touchPosition,
           duration);
  if (GMManager::GetInstance()->close_fx) return;
  const Ref<Slot> slot = slotAt(skillPos);
  const bool isNew = !slot->specials.has(fxId);
  if (isNew) slot->specials.set(fxId, make<SkillPreviewFXSpecial>(fxId, _previewFxGo.get()));
  const Ref<SkillPreviewFXSpecial> special = slot->specials[fxId];
  // As with the circle, the settings are given before the scene object is created.
  special->Active(canPlayFlag, type, scaleX, scaleY, opportunity, touchPosition, duration);
  if (isNew) special->CreateGameObject();
  slot->played.add(fxId);
  StopVisualFxsExceptPos(skillPos);
}

void SkillPreviewFXManager::UpdateVisualFxs(int32_t skillId, int32_t skillPos, Vec3 touchPosition, bool canPlayFlag,
                                            bool canPlaySkillByOutside) {
  SCRIPTED(UpdateVisualFxs, skillId, skillPos, touchPosition, canPlayFlag, canPlaySkillByOutside);
  if (GMManager::GetInstance()->close_fx) return;
  const auto skillsOwn = GameData::skill_helper::GetSkillPreFxIds(skillId);
  const Ref<Slot> slot = slotAt(skillPos);
  if (slot->circle) slot->circle->Update(touchPosition, canPlayFlag, canPlaySkillByOutside);
  // The slot may have played effects that the given skill doesn't name; those are not moved.
  for (const int32_t fxId : slot->played)
    if (GameData::holds(skillsOwn->items, fxId))
      slot->specials[fxId]->Update(touchPosition, canPlayFlag, canPlaySkillByOutside);
}

void SkillPreviewFXManager::Slot::stop() {
  if (circle) circle->StopFx();
  // An id enters played only after its effect was stored in specials, so the lookup needs no
  // check. Clearing the set then keeps later updates away from effects that were stopped.
  for (const int32_t fxId : played) specials[fxId]->StopFx();
  played.clear();
}

void SkillPreviewFXManager::StopVisualFxs(int32_t skillPos) {
  SCRIPTED(StopVisualFxs, skillPos);
  if (GMManager::GetInstance()->close_fx) return;
  // As kAllSlots is -1, that number can't serve as the position of a single button.
  for (const auto& [pos, slot] : slots_)
    if (pos == skillPos || skillPos == kAllSlots) slot->stop();
}

void SkillPreviewFXManager::StopVisualFxsExceptPos(int32_t skillPos) {
  SCRIPTED(StopVisualFxsExceptPos, skillPos);
  if (GMManager::GetInstance()->close_fx) return;
  for (const auto& [pos, slot] : slots_)
    if (pos != skillPos) slot->stop();
}
