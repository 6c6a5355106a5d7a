#pragma once
#include "engine/Node.h"
#include "script/BehaviourForLua.h"

namespace eng {
class Animator;
struct PointerInput;
}  // namespace eng

// The node of the runners' group. It stays with their leader; while there is none, its script hears CheckTarget in
// every frame. A drag anywhere on the screen steers all runners.
class BroRunPlayerManager : public BehaviourForLua {
  CLASS(BroRunPlayerManager, BehaviourForLua);
  FIELD(0, bool, isPlaying, true);
  STATIC_FIELD(float, XSpeed, 14);  // metres a second, while the pointer moves
  STATIC_FIELD(Vec2, last_pos);     // of the pointer
  STATIC_FIELD(Vec2, cur_pos);
  STATIC_FIELD(Vec3, movedirection);         // what the runners add to their velocity
  STATIC_FIELD(int32_t, mouseForward);       // the side of the drag: -1, 0 or 1
  STATIC_FIELD(int32_t, mousebreakForward);  // the side on which a wall swallows the next drag

  Handle<eng::Node> TargetChild() const;  // the leader; none while he is inactive
  void TargetChild(Handle<eng::Node> value);
  void SetTargetChild(Handle<eng::Node> t);

  void UpdateEveryFrame() override;
  void late() override;
  void OnGUI();  // once for each event of the pointer, and once in a frame without any

 private:
  enum class Gesture : uint8_t { None, Press, Drag };
  void notice(const eng::PointerInput& event);
  static void steerTo(Vec2 pointer);

  Handle<eng::Node> leader_;
  std::optional<int32_t> pressedPointer_;
  Gesture gesture_ = Gesture::None;  // what OnGUI is about
  Vec2 pointer_;
};

// Another way of steering: the node slides the faster, the farther the pointer is from where it was pressed.
class BroRunPlayerController : public BehaviourForLua {
  CLASS(BroRunPlayerController, BehaviourForLua);
  FIELD(0, bool, moveToggle);  // it stands still without it
  FIELD(0, float, MoveX);
  FIELD(0, float, MoveY);
  FIELD(0, float, MoveZ);
  FIELD(0, float, Strong, 2);   // multiplies the three to metres a second
  FIELD(0, float, XStrong, 2);  // MoveX for a drag over a fifth of the screen
  FIELD(0, Handle<eng::Animator>, animator);

  void PlayAction(int32_t translation);  // only finds the animator
  void SetScore(float score);            // left to the scripts
  void UpdateEveryFrame() override;

 private:
  void followPointer();

  float pressedSeconds_ = 0;
  Vec2 pressedAt_;
};
