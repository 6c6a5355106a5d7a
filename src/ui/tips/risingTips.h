/*
 * Declares the tips that a stack fills with text, sends to a place and takes back. The base holds
 * the label, the state and the glide, and each kind adds its own look and timing. The owner sets
 * the text first, then starts the tween, and calls MoveOutOfScreen() before it uses the tip again.
 */
#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "engine/ui/Tween.h"
#include "login/GameStateManager.h"
#include "ui/kit/kit.h"

namespace ModuleCommonUI {

CONSTANTS(MovingState, Hided = 1, Created = 2, MOVING = 3, SHOWING = 4);

// A short text that glides to its place in a stack of tips.
class RisingTip : public KContainer {
  CLASS(RisingTip, KContainer);
  FIELD(0, int32_t, State, MovingState::Hided);
  // Told when a glide begun by glide() has ended, with State already SHOWING.
  KComponentEvent<> onTweenFinish;
  std::string Content() const;
  virtual void Content(const std::string& text);
  Vec2 Position() const;
  void Position(Vec2 value);
  virtual void MoveOutOfScreen();

 protected:
  void glide(Vec2 end, float seconds);
  void arrive(eng::Tween*);
  Child<eng::Text> label_{this, "Label_txtTip"};
};

// Its bubble widens with the text.
class SingleTipView : public RisingTip {
  CLASS(SingleTipView, RisingTip);
  using RisingTip::Content;
  CONSTANT(Vec2, HidePosition, 0, -2000);
  // The bubble's height after the last Content(); a longer text may have made it taller than the
  // template.
  FIELD(0, float, height);
  // The slot in FloatTips that the tip must free when it expires.
  FIELD(0, int32_t, posIndex);
  FIELD(0, Vec2, endPos);
  void OnCreate() override;
  void Content(const std::string& text) override;
  void StartTween(Vec2 endPosition);
  void MoveOutOfScreen() override;

 private:
  Child<eng::Node> bubble_{this, "ScaleImage_tishibg"};
  Child<eng::Node> left_{this, "Container_lefthua"};
  Child<eng::Node> right_{this, "Container_righthua"};
  Vec2 bubbleSize_, labelAt_, leftAt_, rightAt_;  // as the template has them
};

// It grows before it glides.
class TitleSingleTipView : public RisingTip {
  CLASS(TitleSingleTipView, RisingTip);
  using RisingTip::Content;
  // Passes the tip itself, so one listener can serve all tips of a stack and knows which to send
  // on.
  KComponentEvent<TitleSingleTipView*> onTweenScaleFinish;
  void Content(const std::string& text) override;
  void StartTweenScale();
  void StartTween(Vec2 endPosition);
  void MoveOutOfScreen() override;

 private:
  void onGrown(eng::Tween*);
  Child<eng::Node> back_{this, "Container_bg"};
};

}  // namespace ModuleCommonUI
