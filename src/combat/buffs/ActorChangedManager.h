#pragma once
#include "assets/Loan.h"
#include "world/entities/CreatureManager.h"

class ACTActor;

// The model that a buff puts in the place of a creature's own, which is hidden meanwhile. The newest wish wins; what is
// shown stays until the next model has come.
class ActorChangedManager : public CreatureManager {
  CLASS(ActorChangedManager, CreatureManager);
  void Reuse(EntityCreature* owner) override;
  void Release() override;
  void ClearData();

  Handle<ACTActor> controlActor() const;  // that model, else the creature's own
  void ChangeActor(int32_t actorId);
  void ChangeBack();  // also while the model is on its way

  void OnActorLoaded(ACTActor* actor);
  void DestroyActor();  // gives it back, and leaves the creature's own hidden

 private:
  void takeModel(ACTActor* model);
  void keepTogether();
  void noteOwnStand();
  void returnShown();
  Handle<ACTActor> forgetShown();

  Loan<ACTActor> request_;
  Handle<ACTActor> _actor;
  int32_t _actorId = 0;  // the one that is wanted
  Vec3 ownPlace_;        // of the creature's own model, when the two last stood together
  Quat ownTurn_;
};
