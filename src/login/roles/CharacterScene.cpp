#include "login/roles/CharacterScene.h"

#include "kernel/notYet.h"

DESCRIBE(CharacterScene)
void CharacterScene::OnEnter() { NOT_YET(); }
void CharacterScene::DoBeforeLoadingScene() { NOT_YET(); }
void CharacterScene::DoAfterLoadingScene() { NOT_YET(); }
void CharacterScene::OnCombatStart() { NOT_YET(); }
void CharacterScene::OnCombatFinish() { NOT_YET(); }
void CharacterScene::OnExit() { NOT_YET(); }
