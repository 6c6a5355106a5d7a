/*
 * Looks up nodes of an actor's model by name in a cache that is filled once. The first lookup runs
 * InitBones, which records the nodes below the model and then lets pinSlot put fixed nodes in
 * place of two slots. As made() resets the slots, this happens right at creation. GetHumanBody and
 * FindBoneChild search the nodes directly and bypass the cache.
 */
#include "actor/ACTBoneController.h"

#include "actor/ACTActor.h"
#include "actor/ACTSystemDebug.h"
#include "actor/ACTSystemTools.h"
#include "kernel/Method.h"

DESCRIBE(ACTBoneController)

ACTBoneController::ACTBoneController(ACTActor& actor) : _actor(&actor) {}

Found<eng::Node> ACTBoneController::GetBoneByName(const std::string& name) {
  SCRIPTED(GetBoneByName, name);
  InitBones();
  const auto found = _bonesCache.find(name);
  return found == _bonesCache.end() ? nullptr : found->second.get();
}

void ACTBoneController::InitBones() {
  SCRIPTED(InitBones);
  // The flag must be set before the work starts: pinSlot calls GetBoneByName, which comes back
  // here and would otherwise recurse without end.
  if (std::exchange(_initedBones, true)) return;
  CacheBoneChildren(&_actor->node());
  pinSlot(SLOT_BILLBOARD_NAME);
  pinSlot(SLOT_CAMERA_NAME);
}

void ACTBoneController::CacheBoneChildren(eng::Node* node) {
  SCRIPTED(CacheBoneChildren, node);
  node->each([this](eng::Node& bone) { _bonesCache[bone.name] = &bone; });
}

// A new node right below the root takes the name over, out of the skeleton's reach.
void ACTBoneController::pinSlot(const std::string& name) {
  const eng::Node* swaying = GetBoneByName(name);
  if (!swaying) return;
  eng::Node* steady = eng::create(name + "_new", &_actor->node());
  steady->localPos(swaying->localPos());
  // From here on a lookup of the old name yields the new node, so ResetSlots turns that one.
  _bonesCache[name] = steady;
}

void ACTBoneController::ResetSlots() {
  SCRIPTED(ResetSlots);
  for (const char* name : {SLOT_BILLBOARD_NAME, SLOT_CAMERA_NAME})
    if (eng::Node* slot = GetBoneByName(name)) slot->rot(Quat());
}

Found<eng::Node> ACTBoneController::FindBoneChild(eng::Node* node, const std::string& name) {
  SCRIPTED(FindBoneChild, node, name);
  return ACTSystemTools::GetBone(node, name);
}

Found<eng::Node> ACTBoneController::GetHumanBody() {
  SCRIPTED(GetHumanBody);
  if (!_humanBody) _humanBody = _actor->node().find("man");
  if (!_humanBody) _humanBody = _actor->node().find("woman");
  // A failed search isn't remembered, so the next call looks again.
  if (!_humanBody) ACTSystemDebug::LogError("man or woman is not found!!");
  return _humanBody.get();
}
