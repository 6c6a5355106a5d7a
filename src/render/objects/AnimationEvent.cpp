/*
 * Opens animation operations by name, and drives the login dragon: update shows its body after a
 * countdown, while penhuo and down replay effects found by node name.
 */
#include "render/objects/AnimationEvent.h"

#include "common/nodes/ExtendTools.h"
#include "engine/world/Animator.h"
#include "kernel/Method.h"

DESCRIBE(AnimationEvent, CtrlNPC_2005)
OPEN_METHOD(AnimationEvent, OnEvent, &AnimationEvent::OnEvent);
OPEN_METHOD(AnimationEvent, OnRider, &AnimationEvent::OnRider);
OPEN_METHOD(CtrlNPC_2005, penhuo, &CtrlNPC_2005::penhuo);
OPEN_METHOD(CtrlNPC_2005, down, &CtrlNPC_2005::down);

static void replayEffect(eng::Node* effect) {
  if (!effect) return;
  // Off first, so that an effect that is still active starts anew.
  effect->active(false);
  effect->active(true);
}

void CtrlNPC_2005::update() {
  // Counts before it tests: with 30, thirty calls pass and the 31st shows the body.
  if (_visible || --_spaceTime >= 0) return;
  _visible = true;
  if (eng::Node* body = node().find("20005")) body->active(true);
}

void CtrlNPC_2005::penhuo(int32_t) { replayEffect(ExtendTools::FindChildByName(&node(), "longpenhuo1")); }

void CtrlNPC_2005::down(int32_t) {
  if (const eng::Node* building = eng::find("login_build"))
    if (eng::ClipPlayer* shaking = building->get<eng::ClipPlayer>()) shaking->play();
  if (node().parent()) replayEffect(node().parent()->find("fx_scene_denglu_1/particle_cracks"));
}
