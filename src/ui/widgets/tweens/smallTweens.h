#pragma once
#include "engine/ui/Text.h"
#include "engine/ui/Tween.h"
#include "ui/kit/KContainer.h"

// Little movements. A static Begin puts the component on a node that lacks it; where the node is then is its resting
// place.

class TweenUtils : public Object {
  CLASS(TweenUtils, Object);
  static Ref<eng::Tween> Begin(eng::Node* go, float duration, Vec3 pos, eng::Ease method);  // to a local position
};

CONSTANTS(TweenListEntryMoveDirection, LeftToRight = 1, RightToLeft = 2);

// The items of the list on its node fly in, one after the other.
class TweenListEntry : public KContainer {
  CLASS(TweenListEntry, KContainer);
  CONSTANT(float, ITEM_ENTRY_TIME, 0.2f);
  CONSTANT(float, ITEM_ENTRY_INTERVAL, 0.05f);
  FIELD(0, int32_t, MoveDirection);
  static Found<TweenListEntry> Begin(eng::Node* go, int32_t moveDirection);

 private:
  void flyIn(eng::Node& item, int32_t index, bool isLast);
};

// Bobs and swells without end.
class TweenTreasureBox : public KContainer {
  CLASS(TweenTreasureBox, KContainer);
  CONSTANT(float, Duration, 0.5f);
  static Found<TweenTreasureBox> Begin(eng::Node* go);
  static void Stop(eng::Node* go);
  static void ResetPosition(eng::Node* go);
  void StartTween();
  void StopTween();
  void ResetPosition();  // after a layout has moved it

  void made() override;

 private:
  Vec3 initPosition_, initScale_;
};

// Swings along a line in any direction, less and less.
class TweenItemShake : public KContainer {
  CLASS(TweenItemShake, KContainer);
  CONSTANT(float, EVERY_SHAKE_TIME, 0.5f);
  CONSTANT(float, RANGE_DECLINE, 1.5f);
  static Found<TweenItemShake> Begin(eng::Node* go);
  void BeginShake();

  void made() override { originalPosition_ = node().localPos(); }

 private:
  void OnStepShake();

  Vec3 originalPosition_, direction_;
  float radius_ = 0;
  bool isDecline_ = false;
};

// Larger, and above its neighbours, while it is pressed.
class TweenButtonEnlarge : public KContainer {
  CLASS(TweenButtonEnlarge, KContainer);
  CONSTANT(float, EXTAND_RATE, 1.2f);
  CONSTANT(float, ORIGN_RATE, 1);

  void OnCreate() override;
  void pointerDown(eng::PointerEvent& event) override;
  void pointerUp(eng::PointerEvent& event) override;

 private:
  void scaleTo(float rate);
};

// Rolls the text on its node from one number to another, in at most 20 frames.
class TweenRollNumber : public KContainer {
  CLASS(TweenRollNumber, KContainer);
  void StartTween(int32_t startNum, int32_t endNum);
  void SetLabelTemplate(const std::string& format);  // "{0}" is the number

  void update() override;

 private:
  Child<eng::Text> text_{this, ""};
  std::string template_ = "{0}";
  std::vector<int32_t> toShow_;  // the next one last
};
