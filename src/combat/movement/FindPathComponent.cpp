#include "combat/movement/FindPathComponent.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(FindPathComponent)

void FindPathComponent::Release() {
  SCRIPTED(Release);
  NOT_YET();
}

void FindPathComponent::Update() {
  SCRIPTED(Update);
  NOT_YET();
}

void FindPathComponent::Create() {
  SCRIPTED(Create);
  NOT_YET();
}

void FindPathComponent::ResetParent() {
  SCRIPTED(ResetParent);
  NOT_YET();
}

void FindPathComponent::SetFindPathFxActive(bool active) {
  SCRIPTED(SetFindPathFxActive, active);
  NOT_YET();
}

void FindPathComponent::Destroy() {
  SCRIPTED(Destroy);
  NOT_YET();
}
