#include "world/scenes/Scene.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(Scene)

void Scene::TerminateActions(int32_t actionId) {
  SCRIPTED(TerminateActions, actionId);
  NOT_YET();
}

int32_t Scene::GetInstanceID() const {
  SCRIPTED(GetInstanceID);
  NOT_YET();
  return 0;
}

bool Scene::isCombatComplete() const {
  SCRIPTED(isCombatComplete);
  NOT_YET();
  return false;
}
