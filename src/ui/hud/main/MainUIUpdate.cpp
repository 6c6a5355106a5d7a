/*
 * Turns raw touches or the mouse into steering, selection and walking, and does some timed work
 * beside it. Update runs the timed jobs first and then hands each finger to follow, which treats a
 * new press and afterwards moves or releases the stick. A press on the world offers itself to the
 * stick, then looks for something to select and at last falls through to the ground.
 * ControlStickState::fingerId, shared with the stick's view, says which finger holds the stick.
 * The time of the last press decides when an idle player is sent back to his task.
 */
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
  // Only the first entry is used: its key is the level below which the help applies, its value the
  // seconds of idling. With no entry the level stays 0, nobody is below it, and AutoFixTaskLevel
  // never fires.
  const auto setting = GameData::global_params_helper::GetAutoFixTaskLevel();
  if (setting && setting->size() > 0) {
    autoFixBelowLevel_ = setting->begin()->key;
    autoFixSeconds_ = setting->begin()->value;
  }
  SCRIPTED_MADE();
}

static bool isOnScreen(Vec2 place) {
  const Vec2 screen = eng::screen().size();
  // The edges themselves count as outside, so a position with x or y of exactly 0 is refused.
  return place.x > 0 && place.y > 0 && place.x < screen.x && place.y < screen.y;
}

// Where there is none, the mouse counts as the first one.
static std::vector<eng::Touch> fingers() {
  using enum eng::TouchPhase;
  const eng::Input& input = eng::input();
  std::vector<eng::Touch> all = input.touches();
  if (!all.empty()) return all;
  // The mouse gets finger id 0. A click that starts and ends within one frame yields both Began
  // and Ended; a release followed by a new press in one frame yields only Began, which press()
  // makes up for.
  const auto add = [&](eng::TouchPhase phase) { all.push_back({0, phase, input.mouse(), {}}); };
  if (input.button() || input.buttonDown()) add(input.buttonDown() ? Began : Moved);
  if (input.buttonUp() && !input.button()) add(Ended);
  return all;
}

static bool isStickWithAnother(int32_t finger) {
  // The holder counts only while it is among the touches and not in its last phase. With the mouse
  // there are no touches, so this is false and the mouse is never shut out.
  const int32_t holder = ControlStickState::fingerId;
  return holder != finger && std::ranges::any_of(eng::input().touches(), [&](const eng::Touch& one) {
           return one.finger == holder && one.phase != eng::TouchPhase::Ended;
         });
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
  for (const eng::Touch& finger : fingers()) follow(finger);
}

// The stick stays with one finger until that lifts. Meanwhile the others use the interface and choose targets.
void MainUIUpdate::follow(const eng::Touch& finger) {
  if (finger.phase == eng::TouchPhase::Began) press(finger);
  // press() has already run, so a finger shut out from the stick could still use the interface or
  // select a target. Without this return its movement would steer and its release would let go of
  // the stick.
  if (!_stickView || isStickWithAnother(finger.finger)) return;
  // The release is passed on before the test of the position, so a finger that lifts outside the
  // screen still frees the stick.
  if (finger.phase == eng::TouchPhase::Ended) return _stickView->OnPointerUp();
  if (ControlStickState::IsUIStickControlled && isOnScreen(finger.position)) _stickView->OnPointerMove(finger.position);
}

void MainUIUpdate::press(const eng::Touch& finger) {
  const bool hasReturned = ControlStickState::fingerId == finger.finger;  // it has lifted within this frame
  if (_stickView && hasReturned) _stickView->OnPointerUp();
  EventDispatcher::TriggerEvent(TouchEvents::ON_TOUCH_SCREEN);
  UpdateCheckClickScreenEvent();
  // A press counts as activity wherever it lands. The idle time starts anew even for presses on
  // the interface or outside the screen, which are sorted out only below.
  _lastOperationTime = eng::realTime();
  if (!isOnScreen(finger.position)) return;
  closeFunctionTips();
  if (!isOverUi(finger.finger) && eng::mainCamera()) pressWorld(finger);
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
  // Refusing here reports that nothing was selected, so pressWorld goes on and a press on a pet
  // still sends the player to the ground behind it.
  if (monster && monster->avatar_id() != 0) return false;
  PlayerAvatar::Player()->lock_target_id(id);
  return true;
}

void MainUIUpdate::pressWorld(const eng::Touch& finger) const {
  constexpr float kReach = 1000;
  if (_stickView && !isStickWithAnother(finger.finger)) {
    _stickView->OnPointerDown(finger.position);
    // Say finger 0 rests on a button and finger 1 takes the stick. If the id stayed 0,
    // isStickWithAnother(1) would find finger 0 still down and shut finger 1 out from its own
    // stick.
    if (ControlStickState::fingerId == 0) ControlStickState::fingerId = finger.finger;  // the view knows only the first
  }
  const eng::Ray ray = eng::mainCamera()->ray(finger.position);
  // The first ray passes through walls and SpaceAction nodes and takes the nearest thing of any
  // other layer, to see whether it can be selected. The second one below looks for Terrain alone,
  // so an object in front of the ground doesn't hide the point to walk to.
  const eng::RayHit hit = eng::ray(ray.origin, ray.direction, kReach, ~eng::maskOf({"Wall", "SpaceAction"}));
  if (!hit || selectPressed(*hit.node()) || !_ctrlClickView) return;
  if (const eng::RayHit ground = eng::ray(ray.origin, ray.direction, kReach, eng::maskOf({"Terrain"})))
    _ctrlClickView->SetClickTerrianPoint(ground.point);
}

void MainUIUpdate::closeFunctionTips() const {
  if (!PlayerDataManager::isFunctionPanelShow) return;
  const eng::Node* pressed = eng::selected();
  // A press on the tip's button, its content or the tip itself leaves the tip open. With nothing
  // selected, as after a press on the world, it closes.
  if (pressed && (FunctionTipsPanel::btn == pressed || FunctionTipsPanel::con == pressed)) return;
  if (_functionTips && pressed == &_functionTips->node()) return;
  ExtensionUtil::Close(PanelName::FunctionTips);
}

bool MainUIUpdate::isOverUi(int32_t finger) const {
  const auto& touches = eng::input().touches();
  const bool isFirst = touches.empty() || touches.front().finger == finger;
  // The first finger goes through the method that scripts can see, so both give the same answer
  // for it. Only further fingers ask the engine directly.
  return isFirst ? IsPointerOverGameObject() : eng::pointerOverUi(finger);
}

bool MainUIUpdate::IsPointerOverGameObject() const {
  SCRIPTED(IsPointerOverGameObject);
  const auto& touches = eng::input().touches();
  // With no touches the id -1 stands for the mouse, although fingers() reports the mouse as finger
  // 0.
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
  // Counting the idle time from here again spaces the events. Without it the condition would stay
  // true and the event would go out in every frame until the next press.
  _lastOperationTime = eng::realTime();
  EventDispatcher::TriggerEvent(TaskEvent::AUTO_FIX_TASK);
}

void MainUIUpdate::startDownloadWhenDue() {
  constexpr float kDelay = 10;
  if (!isDownloadDue_ || eng::realTime() - madeAt_ <= kDelay) return;
  // Cleared before the work, so that this happens once for each object. The download starts even
  // if the button stays hidden, be it by the setting or because the list is empty.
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
  // Each registration needs one of these with the same binding, or Update stays on the driver's
  // list.
  FrameDriver::running->onUpdate.removeLast(bind(this, &MainUIUpdate::Update));
}

}  // namespace ModuleMainUI
