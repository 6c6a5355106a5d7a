/*
 * Ties one HUD button to a function and keeps its icon, name, red dot, entry effect and guide
 * finger in step with it. takeFunction moves the announcement marks from the old function to the
 * new one and refreshes what depends on it; later events carry a function id, and a button acts on
 * those that match its own. The guided function is one value shared by all buttons, so each can
 * decide by itself whether the finger belongs to it.
 */
#include "ui/hud/buttons/FunctionButton.h"

#include "core/ExtensionUtil.h"
#include "events/FunctionEvents.h"
#include "events/MainUIEvents.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "storage/remembered/PerCharacter.h"
#include "ui/builders/buttonColors.h"

namespace ModuleMainUI {

using GameData::Function;

DESCRIBE(FunctionButton)

static constexpr float kButtonSlideSeconds = 0.2f;

void openFunction(const FunctionRow& function) {
  if (function) GameData::function_helper::Navigate(function, make<List<std::string>>());
}

std::string captionOf(const FunctionRow& function) {
  return function->name() == 0 ? "" : ExtensionUtil::ToLanguage(function->name());
}

FunctionButton::FunctionButton(std::string_view button, std::string_view icon, std::string_view dot)
    : button_(this, button, &Self::onTap), dot_(this, dot), icon_(this, icon) {}

// A guide may name a function while its button is folded away.
void FunctionButton::OnCreate() {
  button_.node().isIcon = true;
  dot_.show(false);
  EventDispatcher::AddEventListener(MainUIEvents::CHECK_SHOW_GUIDE, bind(this, &Self::OnCheckShowGuide));
}

void FunctionButton::OnEnable() {
  listen(FunctionEvents::ON_NOTICE_CHANGE, &Self::OnRefreshNotice);
  listen(FunctionEvents::ON_PARTICLE_VISIBLE_CHANGE, &Self::RefreshParticleVisible);
  AddFunctionListener();
  // Notices that came while the button was disabled weren't heard, so the dot and the finger are
  // brought up to date here.
  RefreshNotice();
  CheckShowGuide(guidedFunction());
}

void FunctionButton::OnDisable() {
  RemoveFunctionListener();
  stopSliding();
}

void FunctionButton::OnDestroy() {
  EventDispatcher::RemoveEventListener(MainUIEvents::CHECK_SHOW_GUIDE, bind(this, &Self::OnCheckShowGuide));
}

// ---- Its function

void FunctionButton::takeFunction(const FunctionRow& function) {
  // RemoveFunctionListener reads func, so it has to run before func is replaced. The new function
  // must not be null: its id is read below.
  RemoveFunctionListener();
  func = function;
  AddFunctionListener();
  if (name_) name_->text(captionOf(func));
  RefreshNotice();
  RefreshParticleVisible(func->id());
}

void FunctionButton::AddFunctionListener() {
  SCRIPTED(AddFunctionListener);
  if (!func) return;
  Function::AddListener(func->id());
  Function::AddParticleListener(func->id());
}

void FunctionButton::RemoveFunctionListener() {
  SCRIPTED(RemoveFunctionListener);
  if (!func) return;
  Function::RemoveListener(func->id());
  Function::RemoveParticleListener(func->id());
}

void FunctionButton::showIcon(int32_t iconId) {
  // An icon that is already set isn't loaded again. As iconId_ starts at 0, a first call with 0
  // loads nothing either.
  if (std::exchange(iconId_, iconId) != iconId)
    icon_->SetIconWithCallback(iconId, 0, bind(this, &Self::ResetTargetGraphic));
}

// The icon shows the presses.
void FunctionButton::ResetTargetGraphic(eng::Node* obj) {
  SCRIPTED(ResetTargetGraphic, obj);
  // Runs for each newly set icon, because the graphic that the button tinted before may have gone
  // with the old one. An icon without graphics leaves the button without a target.
  const auto graphics = obj->below<eng::Graphic>(true);
  button_->target(graphics.empty() ? nullptr : graphics[0]);
  if (graphics.empty()) return;
  graphics[0]->color(Color::white);
  giveButtonColors(*button_);
}

void FunctionButton::RefreshNotice() {
  SCRIPTED(RefreshNotice);
  dot_.show(func && Function::IsNotice(func->id()));
}

void FunctionButton::OnRefreshNotice(int32_t functionId) {
  SCRIPTED(OnRefreshNotice, functionId);
  if (shows(functionId)) RefreshNotice();
}

// ---- Sliding

void FunctionButton::TweenShow(Vec3 pos, bool isTween) {
  SCRIPTED(TweenShow, pos, isTween);
  Visible(true);
  // A slide begun by TweenHide would otherwise go on and, at its end, hide the button that has
  // just been shown.
  stopSliding();
  if (isTween)
    eng::tweenLocalPos(node(), pos, kButtonSlideSeconds);
  else
    node().localPos(pos);
}

void FunctionButton::TweenHide(Vec3 pos, bool isTween) {
  SCRIPTED(TweenHide, pos, isTween);
  // A hidden button has no slide to show: it is put in its place at once, ready for the next
  // TweenShow.
  if (isTween && Visible()) {
    eng::tweenLocalPos(node(), pos, kButtonSlideSeconds, {.ended = bind(this, &Self::OnTweenEnd)});
    return;
  }
  node().localPos(pos);
  Visible(false);
}

void FunctionButton::OnTweenEnd(eng::Tween* tween) {
  SCRIPTED(OnTweenEnd, tween);
  Visible(false);
}

void FunctionButton::stopSliding() {
  if (eng::Tween* slide = eng::tweenOf(node(), eng::TweenKind::LocalPos)) slide->stop();
}

// ---- The entry effect

bool FunctionButton::ParticleVisible() const {
  GETTER(ParticleVisible);
  return func && Function::ParticleVisible(func->id());
}

void FunctionButton::RefreshParticleVisible(int32_t functionId) {
  SCRIPTED(RefreshParticleVisible, functionId);
  if (shows(functionId))
    entryEffect_.show(ParticleVisible(), ButtonEffect::kFromStart, bind(this, &Self::LoadParticle));
}

void FunctionButton::LoadParticle() {
  SCRIPTED(LoadParticle);
  entryEffect_.load(FX_PATH, node(), [this](eng::Node& effect) {
    placeEntryEffect(effect);
    // The load takes time, and the button may have another function by now or no longer want the
    // effect. So the wish is looked up again, and this call plays or stops what has arrived.
    if (func) RefreshParticleVisible(func->id());
  });
}

// ---- The guide

int32_t& FunctionButton::guidedFunction() {
  // One guide for the whole program, with a value for each character. It outlives the buttons, so
  // one that is enabled later still learns of it in OnEnable.
  struct Guide {
    PerCharacter<int32_t> function;
  };
  return *eng::single<Guide>().function;
}

void FunctionButton::OnCheckShowGuide(int32_t funcId) {
  SCRIPTED(OnCheckShowGuide, funcId);
  // Each button that hears the event writes the same value, so the order in which they hear it
  // doesn't matter.
  guidedFunction() = funcId;
  CheckShowGuide(funcId);
}

void FunctionButton::endGuide() {
  // Tapping another button leaves the guide as it is. If this button has function 12 and the guide
  // is at 12, the guide becomes 0, which doesn't match 12, and the finger is hidden.
  if (shows(guidedFunction())) guidedFunction() = 0;
  CheckShowGuide(guidedFunction());
}

void FunctionButton::CheckShowGuide(int32_t funcId) {
  SCRIPTED(CheckShowGuide, funcId);
  // An id that isn't the guided one hides the finger, even if it is this button's own function.
  if (Visible() && guidedFunction() == funcId && shows(funcId))
    ShowGuideFx();
  else
    HideGuideFx();
}

void FunctionButton::ShowGuideFx() {
  SCRIPTED(ShowGuideFx);
  finger_.show(button_.node(), {-130, -20});
}

void FunctionButton::HideGuideFx() {
  SCRIPTED(HideGuideFx);
  finger_.hide();
}

}  // namespace ModuleMainUI
