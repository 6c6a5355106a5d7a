/*
 * Carries out the entry and exit of four game states: the login, the choice of a character, the
 * creation of one, and the world. Entering shows the panels of a state and leaving closes them.
 * The two character states share enterCharacterScene, which loads their common scene and opens the
 * panel only when the load has ended. The world takes its panels from panelsOfWorld, and on the
 * way out it resets camera and player before the scene itself goes.
 */
#include "login/gameStates.h"

#include "assets/ObjectPool.h"
#include "combat/buffs/StateManager.h"
#include "events/SelectRoleEvents.h"
#include "loading/ProgressBar.h"
#include "login/basics.h"
#include "login/GameDefine.h"
#include "login/panels/LoginPanel.h"
#include "login/roles/SelectRoleManager.h"
#include "net/TessikWorld.h"
#include "ui/hud/bars/CreatureInfoManager.h"
#include "ui/LoadingContentManager.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/cameras/CameraManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/loading/PreloadManager.h"
#include "world/scenes/Scene.h"

DESCRIBE(LoginState, ChooseCharacterState, CreateCharacterState, SceneState)

void LoginState::Enter() {
  SCRIPTED(Enter);
  PanelManager::Instance()->playedBy(0);
  ExtensionUtil::Show(PanelName::Login);
}

void LoginState::Exit() {
  SCRIPTED(Exit);
  // A message box may still lie over the login, so it is closed along with the panel.
  ExtensionUtil::Close(PanelName::Login);
  ExtensionUtil::Close(PanelName::MessageBox);
}

// A load that ends after its state has is of no consequence.
static void enterCharacterScene(const char* state, void (*openPanel)()) {
  // The bar goes up before the load is asked for and comes down in the callback, just before the
  // panel opens.
  GameStateManager::showLoadingBar(GameStateManager::kLoadsCharacters);
  LoadingContentManager::Instance()->ResetLoadingContent();
  GameSceneManager::GetInstance()->EnterScene(SceneType::CHARACTER_SCENE, [=] {
    // After a change of state the bar and the loading content are left alone as well, because by
    // now they may serve the load of the next state.
    if (GameStateManager::GetInstance()->GetCurrentState() != state) return;
    SelectRoleManager::Instance()->EnterScene();
    ProgressBar::Instance->Close(nullptr);
    LoadingContentManager::Instance()->CloseLoadingContent();
    openPanel();
  });
}

void ChooseCharacterState::Enter() {
  SCRIPTED(Enter);
  enterCharacterScene(GameDefine::STATE_CHOOSE_CHARACTER, [] {
    ExtensionUtil::Show(PanelName::SelectRole);
    EventDispatcher::TriggerEvent(SelectRoleEvents::ASK_CREATE_ROLE);
  });
}

void ChooseCharacterState::Exit() {
  // CreateRolePanel's way back swaps the two panels without a change of state, so either of them
  // may be the open one here.
  SCRIPTED(Exit);
  ExtensionUtil::Close(PanelName::SelectRole);
  ExtensionUtil::Close(PanelName::CreateRole);
}

void CreateCharacterState::Enter() {
  SCRIPTED(Enter);
  enterCharacterScene(GameDefine::STATE_CREATE_CHARACTER, [] {
    ExtensionUtil::Close(PanelName::SelectRole);
    ExtensionUtil::Show(PanelName::CreateRole);
    EventDispatcher::TriggerEvent(SelectRoleEvents::ASK_NEW_ROLE);
  });
}

void CreateCharacterState::Exit() {
  SCRIPTED(Exit);
  ExtensionUtil::Close(PanelName::CreateRole);
}

// A module that the configuration has closed has no panels.
static std::vector<int32_t> panelsOfWorld() {
  // The list is worked out at each call, so entering, renewing and leaving all skip a panel that
  // isn't registered at that moment.
  std::vector<int32_t> panels{PanelName::MainUIField, PanelName::BattleElement, PanelName::MainBattleUI};
  std::erase_if(panels, [](int32_t panel) { return !PanelManager::Instance()->IsRegistered(panel); });
  return panels;
}

void SceneState::Enter() {
  SCRIPTED(Enter);
  // Despite its name, this static field holds the path of the login background, as LoginPanel last
  // set it.
  const std::string background = ModuleLogin::LoginPanel::logo;  // lent twice: ahead, and to the panel
  for (const std::string& path : {PanelManager::Instance()->GetPanelPath(PanelName::Login), background, background})
    ObjectPool::Instance()->ReleaseImmediate(path);
  for (int32_t panel : panelsOfWorld()) ExtensionUtil::Show(panel);
  CameraManager::GetInstance()->ShowMainCamera();
}

// Nothing here checks the current state: a call from outside the world would open the world's
// panels there.
void SceneState::renewPanels() {
  for (int32_t panel : panelsOfWorld()) {
    ExtensionUtil::Close(panel);
    ExtensionUtil::Show(panel);
  }
}

void SceneState::Exit() {
  SCRIPTED(Exit);
  constexpr int32_t kDeath = 0;
  for (int32_t panel : panelsOfWorld()) ExtensionUtil::Close(panel);
  CreatureInfoManager::GetInstance()->LeaveMap();
  CameraManager::GetInstance()->ResetFovChange();
  CameraManager::GetInstance()->ResetCameraInfo();
  // There may be no player, and then the rest of the exit still runs. Health and the death state
  // are put right while the avatar is still in the space, before OnLeaveSpace.
  if (const Ref<PlayerAvatar> player = PlayerAvatar::Player()) {
    TessikWorld::SynEntityAttr(player, "cur_hp", player->max_hp);
    player->stateManager->SetState(kDeath, false, true, false);
    player->OnLeaveSpace();
  }
  PreloadManager::GetInstance()->OnPlayerLeaveWorld();
  GameSceneManager::GetInstance()->ExitScene();
  CameraManager::GetInstance()->HideMainCamera();
}
