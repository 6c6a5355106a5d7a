#pragma once
#include "assets/Loan.h"
#include "ui/hud/hudBasics.h"

// The two ways to steer by touch. Neither reads the pointer itself: MainUIUpdate hands it to the one that exists.
namespace ModuleMainUI {

// A stick that appears under the finger, and writes where it is pulled into ControlStickState.
class ControlStickView : public KContainer {
  CLASS(ControlStickView, KContainer);
  void OnPointerDown(Vec2 screenPos);
  void OnPointerMove(Vec2 screenPos);
  void OnPointerUp();
  void ResetControlStick();
  void RefreshControlStickState(Vec2 screenPos);
  void ChangeAccordingMode(int32_t accordingMode);

  void OnCreate() override;
  void pause(bool) override { ResetControlStick(); }

 private:
  void takeOverMovement();

  Child<eng::Image> knob_{this, "Image_ControlStick"};
  Child<eng::Image> ring_{this, "Image_ControlStickBg"};
  Vec2 centre_;
  float radius_ = 0;
  std::optional<Vec2> pressedAt_;  // until the finger has moved
};

// Sends the player to a tapped point of the ground, and marks it.
class ControlClickView : public KContainer {
  CLASS(ControlClickView, KContainer);
  virtual void SetClickTerrianPoint(Vec3 clickPos);
  void StartMove();
  void OnMoveCallback(EntityCreature* entityCreature);
  void OnClickEffLoaded(eng::Node* go);

  void OnCreate() override;
  void OnDisable() override { isTargetWaiting_ = false; }
  void update() override;

 private:
  Child<eng::Image> knob_{this, "Image_ControlStick"};
  Child<eng::Image> ring_{this, "Image_ControlStickBg"};
  Loan<eng::Node> marker_;
  void endWalk();

  Vec3 target_;
  bool isTargetWaiting_ = false;
  uint32_t walk_ = 0;  // the number of the last tapped walk among his moves
};

}  // namespace ModuleMainUI
