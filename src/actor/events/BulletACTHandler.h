#pragma once
#include "actor/data/events.h"
#include "combat/skills/SkillEventData.h"
#include "engine/Node.h"

class EntityCreature;

// Plays the events of a bullet entity: effects that ride on it, chains from its caster to it, and sounds on the caster.
class BulletACTHandler : public Object {
  CLASS(BulletACTHandler, Object);
  FIELD(0, uint32_t, bulletOwnerId);  // the caster

  void OnEvent(Handle<eng::Node> bullet, const Ref<SkillEventData>& eventData);
  void StopEvents();
  void StopVisualFXList();
  void StopSoundFXList();
  void Clear();                          // stops nothing
  Ref<EntityCreature> GetOwner() const;  // none when it has left, or has no model
  bool ShowFx() const;

 private:
  void OnSoundFX(const Ref<ACTEventSoundFX>& event);
  void OnVisualFX(eng::Node* bullet, const Ref<ACTEventVisualFX>& event, const SkillEventData& scheduled);
  void OnChainVisualFX(eng::Node* bullet, const Ref<ACTEventChainVisualFX>& event, const SkillEventData& scheduled);

  std::vector<uint32_t> _visualFXGUIDList, _soundGUIDList;
};
