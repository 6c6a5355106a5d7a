#include "combat/drops/DropItemSceneManager.h"

#include "kernel/notYet.h"

DESCRIBE(DropItemSceneManager)
void DropItemSceneManager::OnEnter() { NOT_YET(); }
void DropItemSceneManager::OnExit() { NOT_YET(); }
void DropItemSceneManager::CheckDropItemIgnoreMoving() { NOT_YET(); }
