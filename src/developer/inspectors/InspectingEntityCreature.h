#pragma once
#include "developer/inspectors/inspection.h"
#include "world/entities/EntityCreature.h"

// All about one creature: camp, animation, states, AI, skills, buffs and attributes.
class InspectingEntityCreature : public BeInspectedObject {
  CLASS(InspectingEntityCreature, BeInspectedObject);
  explicit InspectingEntityCreature(EntityCreature* target) : _target(target) {}
  Groups GetInspectingData() override;

 private:
  void UpdateCampState();
  void UpdateAnimatorState();
  void UpdateStateData();
  void addOwnerState(InspectingLines& lines) const;
  void addPlayerState(InspectingLines& lines) const;
  void UpdateAIData();
  void UpdateLearnSkillData();
  void UpdateSkillState();
  void UpdateSkillCDData();
  void UpdatePlayingSkillData();
  void UpdateBufferData();
  void UpdateClientAttriData();
  void UpdateAttriData();

  Handle<EntityCreature> _target;
  Handle<ACTActor> _actor;  // the model that was seen last
};
