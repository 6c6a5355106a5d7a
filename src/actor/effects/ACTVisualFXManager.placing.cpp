/*
 * Turns a location type into a place for an effect. Placement::of splits the type into what to go
 * by (actor, bone, bullet or nothing) and how to use it. InitVisualFXLocation picks the node, sets
 * parent, position and direction from it, and adds the offset last, because the offset builds on
 * that position and direction. The static lookups hand out a node by similar rules.
 */
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "actor/ACTSystemDebug.h"
#include "actor/effects/placements.h"
#include "kernel/Method.h"

namespace {

eng::Node* nodeToGoBy(Placement::On on, Handle<ACTActor> actor, const std::string& slotName, eng::Node* bullet) {
  if (on == Placement::On::Bullet && bullet) return bullet;
  if (on == Placement::On::Nothing || !actor) return nullptr;
  return on == Placement::On::Bone ? actor->boneController->GetBoneByName(slotName) : Found(&actor->node());
}

// A ChildOfRoot effect hangs on the actor's node and copies the local place of the given node
// once. Otherwise the world position is copied, and followTransform is kept just for an effect
// that has to go along.
void placeByNode(ACTVisualFx& effect, Placement placement, ACTActor& actor, eng::Node& node) {
  if (placement.how == Placement::How::ChildOfRoot) {
    effect.parent(&actor.node());
    effect.localPosition(node.localPos());
    effect.localRotation(node.localRot());
    return;
  }
  effect.localPosition(node.pos());
  if (placement.on == Placement::On::Bone) effect.localRotation(node.rot());
  effect.forward(actor.forward());
  effect.isFollow = placement.how == Placement::How::Following;
  if (effect.isFollow) effect.followTransform = &node;
}

}  // namespace

void ACTVisualFXManager::InitVisualFXLocation(ACTVisualFx* visualFXObj, Handle<ACTActor> actor, Vec3 location,
                                              Quat rotation, ACTVFXLocationType locationType,
                                              const std::string& slotName, const Ref<ACTVector3>& offset,
                                              Handle<eng::Node> bullet) {
  SCRIPTED(InitVisualFXLocation, visualFXObj, actor, location, rotation, locationType, slotName, offset, bullet);
  ACTVisualFx& effect = *visualFXObj;
  const Placement placement = Placement::of(locationType);
  eng::Node* node = nodeToGoBy(placement.on, actor, slotName, bullet.get());
  effect.isFollow = false;
  if (placement.how == Placement::How::Child) {
    effect.parent(node);
  } else if (placement.how != Placement::How::Given) {
    if (!node)
      return ACTSystemDebug::LogError("slotName:" + slotName + " not exist in " + (actor ? actor->modelName : ""));
    placeByNode(effect, placement, *actor, *node);
  } else if (location != Vec3()) {
    // A zero location counts as none given: the rotation is then passed over too.
    effect.localPosition(location);
    effect.localRotation(rotation);
  }

  if (!offset) return;
  // For ChildOfRoot the offset replaces the copied place; otherwise it is added. With the default
  // forward, position (5, 0, 0) and offset (0, 2, 0) give (5, 2, 0).
  const Vec3 from = placement.how == Placement::How::ChildOfRoot ? Vec3() : effect.localPosition();
  effect.localPosition(from + lookRotation(effect.forward()) * offset->ToVector3());
}

Found<eng::Node> ACTVisualFXManager::SetSlotInfo(const std::string& slotName, ACTActor* actor) {
  SCRIPTED_STATIC(ACTVisualFXManager, SetSlotInfo, slotName, actor);
  eng::Node* bone = slotName.empty() ? nullptr : actor->boneController->GetBoneByName(slotName);
  return bone ? bone : &actor->node();
}

Found<eng::Node> ACTVisualFXManager::GetTransformBySlot(ACTActor* actor, ACTVFXLocationType locationType,
                                                        const std::string& slotName) {
  SCRIPTED_STATIC(ACTVisualFXManager, GetTransformBySlot, actor, locationType, slotName);
  const auto [on, how] = Placement::of(locationType);
  if (on == Placement::On::Actor || how == Placement::How::ChildOfRoot) return &actor->node();
  // A missing bone is no error here: it falls back to GetTransform(), whereas SetSlotInfo falls
  // back to node().
  eng::Node* bone = on == Placement::On::Bone ? actor->boneController->GetBoneByName(slotName) : nullptr;
  return bone ? Found(bone) : actor->GetTransform();
}
