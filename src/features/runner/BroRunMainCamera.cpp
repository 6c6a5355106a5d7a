/*
 * Places the camera at a fixed offset from its target once, then eases its z toward the target in
 * each late update.
 */
#include "features/runner/BroRunMainCamera.h"

#include "engine/Camera.h"
#include "kernel/Method.h"

DESCRIBE(BroRunMainCamera)

void BroRunMainCamera::start() {
  SCRIPTED(start);
  if (!Target) Target = eng::find("Container/PlayerManager");
  if (auto camera = node().get<eng::Camera>()) camera->fieldOfView = fov;
  node().localEuler(eurla);
  if (Target) {
    startPos = Target->pos() + distance;
    node().pos(startPos);
  }
  BehaviourForLua::start();
}

void BroRunMainCamera::late() {
  SCRIPTED(late);
  BehaviourForLua::late();
  if (!Target) return;
  const float z = node().pos().z;
  // With a lag of 5 and a rate of 0.2 it moves 1, then 0.8, whatever the frame's length.
  node().pos({startPos.x, startPos.y, z + smoothRate * (Target->pos().z + distance.z - z)});
}
