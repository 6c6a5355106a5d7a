#pragma once
#include <unordered_map>

#include "engine/Node.h"

class ACTActor;

// Finds the bones and slots of a model by name. It knows the nodes that the model had at its creation; what is hung on
// it later is not among them. The slots of the head-top bar and of the camera don't sway with the animation.
class ACTBoneController : public Object {
  CLASS(ACTBoneController, Object);
  TEXT_CONSTANT(ROOT_NAME, "bip_master");
  TEXT_CONSTANT(SLOT_BILLBOARD_NAME, "slot_billboard");
  TEXT_CONSTANT(SLOT_CAMERA_NAME, "slot_camera");
  explicit ACTBoneController(ACTActor& actor);
  void made() override { ResetSlots(); }

  Found<eng::Node> GetBoneByName(const std::string& name);  // the last one of that name; none when missing
  Found<eng::Node> GetHumanBody();                          // the child "man" or "woman"
  Found<eng::Node> FindBoneChild(eng::Node* node, const std::string& name);
  void ResetSlots();  // the two steady slots face along the world's axes again
  void InitBones();
  void CacheBoneChildren(eng::Node* node);

 private:
  void pinSlot(const std::string& name);

  Handle<ACTActor> _actor;
  std::unordered_map<std::string, Handle<eng::Node>> _bonesCache;
  Handle<eng::Node> _humanBody;
  bool _initedBones = false;
};
