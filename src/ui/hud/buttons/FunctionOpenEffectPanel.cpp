/*
 * Presents newly opened functions one by one: the icon pops up in 0.3 seconds, holds for 0.6 and
 * is then handed to a bar by event. FUNCTION_OPEN_EFFECT_END starts the next one, and the panel
 * closes itself when the list is empty. Tweens and events drive the chain, while update() only
 * turns the light.
 */
#include "ui/hud/buttons/FunctionOpenEffectPanel.h"

#include "core/ExtensionUtil.h"
#include "engine/time.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "ui/hud/buttons/FunctionBar.h"
#include "ui/panels/PanelName.h"

namespace ModuleMainUI {

DESCRIBE(FunctionOpenEffectPanel)

void FunctionOpenEffectPanel::OnCreate() {
  eng::Rectangle &content = content_.node().makeRect(), &light = light_->makeRect();
  content.pivot({0.5f, 0.5f});
  content.at({1, 188});
  light.pivot({0.5f, 0.5f});
  light.at({});
  iconStart_ = icon_.node().localPos();
}

void FunctionOpenEffectPanel::OnEnable() {
  listen(MainUIEvents::FUNCTION_OPEN_EFFECT_END, &Self::OnFunctionOpenEffectEnd);
}

void FunctionOpenEffectPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  waiting_ = cast<List<FunctionRow>>(data.object());
  BasePanel::SetData(data);
  showNext();
}

void FunctionOpenEffectPanel::OnClose() {
  SCRIPTED(OnClose);
  if (popUp_) popUp_->stop();
  // Closed in mid-show, as by a boss that appears: the functions still get their buttons.
  if (std::exchange(isPresenting_, false)) EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
  BasePanel::OnClose();
}

void FunctionOpenEffectPanel::update() {
  constexpr float kDegreesPerSecond = 180;
  // Half a turn per second: a frame of 0.02 seconds adds 3.6 degrees. The remainder keeps the
  // angle below 360.
  lightAngle_ = std::fmod(lightAngle_ + kDegreesPerSecond * eng::delta(), 360.f);
  light_->localEuler({0, 0, lightAngle_});
}

void FunctionOpenEffectPanel::showNext() {
  // Already false when an empty list closes the panel, so OnClose sends NEW_FUNCTION_OPEN only if
  // a function was still being shown.
  isPresenting_ = waiting_ && waiting_->size() > 0;
  if (!isPresenting_) return OnClosePanel();
  const FunctionRow next = (*waiting_)[0];
  // Taken off before it is shown, so the next end event moves on to the one after it.
  waiting_->removeAt(0);
  ShowFunctionOpenEffect(next);
}

void FunctionOpenEffectPanel::ShowFunctionOpenEffect(const FunctionRow& function) {
  SCRIPTED(ShowFunctionOpenEffect, function);
  // The icon may still be on its way for the level before.
  if (eng::Tween* flight = eng::tweenOf(icon_.node(), eng::TweenKind::LocalPos)) flight->stop();
  // A timer left from the function before would otherwise announce a landing in the middle of this
  // show.
  stopTimer(&Self::landWithoutBar);

  function_ = function;
  // The icon is shared by all functions in the list, so the flight before may have left it
  // elsewhere or at another size.
  icon_.node().localPos(iconStart_);
  icon_.node().localScale(Vec3::one);
  icon_->SetIcon(function->icon());
  if (name_) name_->text(captionOf(function));
  light_.show(true);
  iconBackdrop_.show(true);
  lightAngle_ = 0;
  light_->localRot({});
  // Starts from nothing, so that the tween below makes it grow to full size.
  content_.node().localScale({});
  popUp_ = eng::tweenScale(content_.node(), Vec3::one, 0.3f,
                           {.ease = eng::Ease::Both, .ended = bind(this, &Self::OnTweenEnd)});
}

// It has its size: this tween only holds it still.
void FunctionOpenEffectPanel::OnTweenEnd(eng::Tween* tween) {
  SCRIPTED(OnTweenEnd, tween);
  popUp_ =
      eng::tweenScale(content_.node(), Vec3::one, 0.6f, {.ease = eng::Ease::Both, .ended = bind(this, &Self::Fly)});
}

void FunctionOpenEffectPanel::Fly(eng::Tween* tween) {
  SCRIPTED(Fly, tween);
  light_.show(false);
  iconBackdrop_.show(false);
  // Runs once: if no bar has ended the effect after two seconds, landWithoutBar announces the
  // landing. It starts before the event, so that a listener which ends the effect at once finds a
  // timer that ShowFunctionOpenEffect can stop.
  startTimer(2000, 0, &Self::landWithoutBar);
  EventDispatcher::TriggerEvent(MainUIEvents::FUNCTION_OPEN_EFFECT, function_->id(), &icon_.node());
}

void FunctionOpenEffectPanel::landWithoutBar() { FunctionBar::announceLanding(); }

void FunctionOpenEffectPanel::OnFunctionOpenEffectEnd() {
  SCRIPTED(OnFunctionOpenEffectEnd);
  showNext();
}

void FunctionOpenEffectPanel::OnClosePanel() {
  SCRIPTED(OnClosePanel);
  ExtensionUtil::Close(PanelName::FunctionOpenEffect);
}

}  // namespace ModuleMainUI
