#include "ui/hud/main/MainUIUpdate.h"

#include "actor/ACTActor.h"
#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "combat/drops/ActorDropItem.h"
#include "combat/movement/inputStates.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "engine/Input.h"
#include "engine/layers.h"
#include "engine/Screen.h"
#include "engine/time.h"
#include "engine/ui/EventSystem.h"
#include "engine/world/physics.h"
#include "events/MainUIEvents.h"
#include "events/TaskEvent.h"
#include "events/TouchEvents.h"
#include "features/quest/TaskData.h"
#include "frame/FrameDriver.h"
#include "kernel/Method.h"
#include "login/basics.h"
#include "storage/SystemConfig.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/instance/taskHelpers.h"
#include "tables/instance/taskTables.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/alerts/FunctionTipsPanel.h"
#include "ui/panels/PanelName.h"
#include "update/BackgroundDownloadManager.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace ModuleMainUI {

DESCRIBE(MainUIUpdate)

void MainUIUpdate::made() {
  madeAt_ = eng::realTime();
  isDownloadDue_ = login::runsOn("android") || login::runsOn("ios") || login::runsOn("windows");
  const auto setting = GameData::global_params_helper::GetAutoFixTaskLevel();
  if (setting && setting->size() > 0) {
    autoFixBelowLevel_ = setting->begin()->key;
    autoFixSeconds_ = setting->begin()->value;
  }
  SCRIPTED_MADE();
}

void MainUIUpdate::Update() {
  SCRIPTED(Update);
  if (!PlayerAvatar::Player()) return;
  if (Global::isDevado)
    reportStatistics();
  else
    startDownloadWhenDue();
  AutoFixTaskLevel();
  ShowProposeBtn.callIfAlive();

  const eng::Input& input = eng::input();
  const Vec2 pointer = input.mouse(), screen = eng::screen().size();
  const bool isInside = pointer.x > 0 && pointer.y > 0 && pointer.x < screen.x && pointer.y < screen.y;
  if (input.buttonDown()) {
    EventDispatcher::TriggerEvent(TouchEvents::ON_TOUCH_SCREEN);
    UpdateCheckClickScreenEvent();
    _lastOperationTime = eng::realTime();
    if (!isInside) return;
    closeFunctionTips();
    if (!IsPointerOverGameObject() && eng::mainCamera()) pressWorld(pointer);
  }
  if (!_stickView) return;
  if (input.button() && ControlStickState::IsUIStickControlled && isInside) _stickView->OnPointerMove(pointer);
  if (input.buttonUp()) _stickView->OnPointerUp();
}

// Answers whether something was selected. A ride stands for its rider; pets can't be selected.
static bool selectPressed(const eng::Node& pressed) {
  if (pressed.layer != eng::layerOf("NotPhysicMove")) return false;
  const ACTActor* actor = pressed.get<ACTActor>();
  if (!actor) {
    const auto drop = pressed.get<ActorDropItem>();
    if (drop) PlayerAvatar::Player()->SetLockDropItemId(drop->id, true);
    return drop;
  }
  if (actor->rideOwner()) actor = actor->rideOwner();
  if (!actor->owner()) return false;
  const uint32_t id = actor->owner()->GetActorOwnerID();
  const auto monster = cast<EntityMonsterBase>(EntityCreature::find(id));
  if (monster && monster->avatar_id() != 0) return false;
  PlayerAvatar::Player()->lock_target_id(id);
  return true;
}

void MainUIUpdate::pressWorld(Vec2 pointer) const {
  constexpr float kReach = 1000;
  if (_stickView) _stickView->OnPointerDown(pointer);
  const eng::Ray ray = eng::mainCamera()->ray(pointer);
  const eng::RayHit hit = eng::ray(ray.origin, ray.direction, kReach, ~eng::maskOf({"Wall", "SpaceAction"}));
  if (!hit || selectPressed(*hit.node()) || !_ctrlClickView) return;
  if (const eng::RayHit ground = eng::ray(ray.origin, ray.direction, kReach, eng::maskOf({"Terrain"})))
    _ctrlClickView->SetClickTerrianPoint(ground.point);
}

void MainUIUpdate::closeFunctionTips() const {
  if (!PlayerDataManager::isFunctionPanelShow) return;
  const eng::Node* pressed = eng::selected();
  if (pressed && (FunctionTipsPanel::btn == pressed || FunctionTipsPanel::con == pressed)) return;
  if (_functionTips && pressed == &_functionTips->node()) return;
  ExtensionUtil::Close(PanelName::FunctionTips);
}

bool MainUIUpdate::IsPointerOverGameObject() const {
  SCRIPTED(IsPointerOverGameObject);
  const auto& touches = eng::input().touches();
  return eng::pointerOverUi(touches.empty() ? -1 : touches.front().finger);
}

void MainUIUpdate::UpdateCheckClickScreenEvent() {
  SCRIPTED(UpdateCheckClickScreenEvent);
  if (!_isCheckClick) return;
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_CLOSE_GUIDE, _functionGuideId);
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_CLOSE_MSGBOX, _functionGuideId);
  _isCheckClick = false;
}

void MainUIUpdate::AutoFixTaskLevel() {
  SCRIPTED(AutoFixTaskLevel);
  using namespace GameData;
  if (!_autoFixTask || !TaskData::curTaskInfo || eng::realTime() - _lastOperationTime < float(autoFixSeconds_)) return;
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  if (player->level() >= autoFixBelowLevel_ || player->IsDeath() || hud::chapterType() != GameData::ChapterType::Field)
    return;
  if (!event_cnds_helper::IsTaskKillMonster(task_data_helper::GetTaskEventId(TaskData::curTaskInfo->taskData->id())))
    return;
  _lastOperationTime = eng::realTime();
  EventDispatcher::TriggerEvent(TaskEvent::AUTO_FIX_TASK);
}

void MainUIUpdate::startDownloadWhenDue() {
  constexpr float kDelay = 10;
  if (!isDownloadDue_ || eng::realTime() - madeAt_ <= kDelay) return;
  isDownloadDue_ = false;
  _backGroundLoadbtn->Visible(!ObjectPool::assetInExternalList.empty() &&
                              SystemConfig::GetValueInCfg("IsHideBackGroundLoadBtn") != "1");
  _backGroundLoadTxt->text("");
  BackgroundDownloadManager::Instance()->Start();
}

void MainUIUpdate::reportStatistics() {
  constexpr float kInterval = 5;
  if (eng::realTime() - reportedAt_ >= kInterval) {
    reportedAt_ = eng::realTime();
    Global::ReportAPM(
        3012, fmt("游戏启动时间打点encryptNo={0} ,realtimeSinceStartup={1}", AssetLoader::encryptNo, reportedAt_));
  }
  if (const Vec2 at = eng::input().mouse(); eng::input().buttonDown())
    Global::ReportAPM(3016, fmt("点击事件统计encryptNo={0} ,mousePosition=({1:F1}, {2:F1}, 0.0)",
                                AssetLoader::encryptNo, at.x, at.y));
}

void MainUIUpdate::RegisterUpdate() {
  SCRIPTED(RegisterUpdate);
  FrameDriver::running->onUpdate.add(bind(this, &MainUIUpdate::Update));
}

void MainUIUpdate::UnRegisterUpdate() {
  SCRIPTED(UnRegisterUpdate);
  FrameDriver::running->onUpdate.removeLast(bind(this, &MainUIUpdate::Update));
}

}  // namespace ModuleMainUI
