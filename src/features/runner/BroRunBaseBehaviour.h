#pragma once
#include "engine/Node.h"
#include "engine/world/CollisionListener.h"
#include "kernel/List.h"
#include "kernel/property.h"
#include "script/BehaviourForLua.h"

namespace eng {
class Animator;
class CharacterController;
}  // namespace eng

// The runner is a small game on a map of its own. Its rules live in the scripts; the components of this folder give
// them motion, contacts, animation and a camera:
//   BroRunPlayerManager   the group, which follows its leading BroRunPlayer and is steered by a drag
//   BroRunBarrier         what stands in the way; BroRunEnemy and BroRunBullet are such things, too
//   BroRunMainCamera      follows the group
// The script of a component hears these codes in its S_SetEvent, each with a node.
ENUM(BehaviourEventType, int32_t, CollisionEnter = 1, CollisionExit, TriggerEnter, TriggerExit, CharacterCollider,
     CheckTarget);

// Anything on the track.
class BroRunBaseBehaviour : public BehaviourForLua, public eng::CollisionListener {
  CLASS(BroRunBaseBehaviour, BehaviourForLua);
  // Only kept for the scripts.
  FIELD_AS("Type", 0, int32_t, kind);
  FIELD(0, float, Hp);
  FIELD(0, float, Aoi);
  FIELD(0, int32_t, PveType);
  FIELD(0, int32_t, AiType);
  FIELD(0, bool, MoveToggle);  // a runner stands still without it

  // Setting it enters the object in IndexMap, where it stays until ClearIndexMap. An index that is taken throws.
  OWN_SETTER(int32_t, Index);
  using ByIndex = Map<int32_t, Ref<BroRunBaseBehaviour>>;
  static Ref<ByIndex> IndexMap();
  static void ClearIndexMap();

  // Turns to `tr`, if there is one, and moves for one frame.
  virtual void MoveByDirection(Vec3 direction, float speed, Handle<eng::Node> tr);

  // Actions wait in a queue. One is handed to the parameter "Action" whenever no transition runs, and 0 after the last.
  FIELD(0, std::vector<int32_t>, animatorNumQueue);
  FIELD(0, bool, animatorPlay);
  virtual void PlayAction(int32_t action);
  virtual void PlayActionInteger(const std::string& name, int32_t action);
  virtual void PlayActionFloat(const std::string& name, float action);
  virtual void PlayTrigger(const std::string& name);
  virtual void PlayBool(const std::string& name, bool value);
  Handle<eng::Animator> BgAnimator();  // the first one on or below its node; none while that is disabled
  void UpdateEveryFrame() override;

  void collisionEnter(eng::Collider& other) override;
  void collisionLeave(eng::Collider& other) override;
  void triggerEnter(eng::Collider& other) override;
  void triggerLeave(eng::Collider& other) override;
  void moveHit(eng::Collider& touched) override;

 protected:
  using Animators = std::vector<Handle<eng::Animator>>;
  virtual Animators drivenAnimators();

 private:
  void setParameter(const std::string& name, float value);
  void tell(BehaviourEventType event, eng::Collider& other);
  void tellUnlessTerrain(BehaviourEventType event, eng::Collider& other);

  Handle<eng::Animator> animator_;
  std::optional<Handle<eng::CharacterController>> mover_;  // looked for once
};
