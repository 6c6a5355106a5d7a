#pragma once
#include "combat/targeting/SkillPreviewFX.h"
#include "core/Singleton.h"

// The previews of the skill buttons, by their position; the scripts call it while the player aims. All of it does
// nothing while a developer has switched the effects off.
class SkillPreviewFXManager : public Object, public Singleton<SkillPreviewFXManager> {
  CLASS(SkillPreviewFXManager, Object);
  CONSTANT(int32_t, VISUAL_FX_ID_CIRCLE, 10031);
  static constexpr int32_t kAllSlots = -1;
  void made() override;

  // For so many seconds; with 0 until it is stopped.
  void PlayVisualFxCircle(float range, bool canPlayFlag, int32_t skillPos, float duration);
  void PlayVisualFxSpecials(int32_t skillPos, int32_t type, int32_t fxId, float scaleX, float scaleY,
                            int32_t opportunity, bool canPlayFlag, Vec3 touchPosition, float duration);
  void UpdateVisualFxs(int32_t skillId, int32_t skillPos, Vec3 touchPosition, bool canPlayFlag,
                       bool canPlaySkillByOutside);
  void StopVisualFxs(int32_t skillPos);
  void StopVisualFxsExceptPos(int32_t skillPos);

 private:
  struct Slot : Object {
    Ref<SkillPreviewFXCircle> circle;
    OrderedMap<int32_t, Ref<SkillPreviewFXSpecial>> specials;  // by effect
    OrderedSet<int32_t> played;                                // since the last stop
    void stop();
  };
  Ref<Slot> slotAt(int32_t skillPos);

  Handle<eng::Node> _previewFxGo;  // the parent of them all
  OrderedMap<int32_t, Ref<Slot>> slots_;
};
