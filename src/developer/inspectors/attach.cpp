/*
 * Hangs the fitting inspectors on the scene nodes of creatures, drops, cameras, actions, dramas
 * and the object pool. The public functions first ask InspectingTool::isOn, so that outside of an
 * editor no inspector is made; the template attach then builds one and hands it to
 * InspectingTool::Inspect.
 */
#include "developer/inspectors/attach.h"

#include "actor/ACTActor.h"
#include "combat/drops/EntityDropItem.h"
#include "developer/inspectors/InspectingEntityCreature.h"
#include "developer/inspectors/inspectors.h"
#include "world/cameras/TessikMainCamera.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityPuppet.h"
#include "world/player/PlayerAvatar.h"
#include "world/space/actions/BHEntityBase.h"
#include "world/space/SpaceActionInspectingManager.h"

// The node may be null, and then no inspector is built. The targets go on to the constructor of
// the inspector as they are.
template<class Inspector, class... Target> static void attach(eng::Node* node, Target*... target) {
  if (node) InspectingTool::Inspect(make<Inspector>(target...), node);
}

void attachInspectors(EntityCreature& creature) {
  if (!InspectingTool::isOn() || !creature.isInWorld || !creature.actor()) return;
  eng::Node* model = &creature.actor()->node();
  // Removes what an earlier call left, so that a model attached twice, or used again, doesn't show
  // its inspectors double.
  detachInspectors(*model);
  attach<InspectingEntityCreature>(model, &creature);
  // The casts don't exclude each other: a creature gets the general inspector and one more for
  // each cast that succeeds.
  if (auto* avatar = cast<EntityAvatar>(&creature)) attach<InspectingAvatar>(model, avatar);
  if (auto* player = cast<PlayerAvatar>(&creature)) {
    attach<InspectingVisibleFx>(model);
    attach<InspectingPlayerAvatar>(model, player);
  }
  if (cast<EntityDummy>(&creature)) attach<InspectingEntityDummy>(model, &creature);
  if (cast<EntityPuppet>(&creature)) attach<InspectingEntityPuppet>(model, &creature);
}

void detachInspectors(eng::Node& model) {
  if (!InspectingTool::isOn()) return;
  for (BeInspectedBehaviour* former : model.all<BeInspectedBehaviour>()) eng::destroyNow(former);
}

void attachInspectors(EntityDropItem& drop) {
  if (InspectingTool::isOn()) attach<InspectingEntityDropItem>(drop.GetTransform(), &drop);
}
void attachInspectors(TessikMainCamera& camera) {
  if (InspectingTool::isOn()) attach<InspectingCamera>(&camera.node(), &camera);
}
void attachInspectors(BHEntityBase& action) {
  if (InspectingTool::isOn()) attach<InspectingActionEntity>(&action.node(), &action);
}
void attachInspectors(SpaceActionInspectingManager& records, eng::Node& actions) {
  if (InspectingTool::isOn()) attach<InspectingActionEntities>(&actions, &records);
}
void attachDramaInspector(eng::Node& driver) {
  if (InspectingTool::isOn()) attach<InspectingDrama>(&driver);
}
void attachPoolInspector() {
  if (InspectingTool::isOn()) attach<InspectingObjectPool>(eng::find("_ObjectPoolProxy"));
}
