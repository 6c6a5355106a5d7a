/*
 * Takes the player from one map or line to another. OnEnterSpaceResp first settles what depends on
 * the old map, then clears the state that doesn't outlive it, then has the scene manager load the
 * new scene, which calls arrive when it is done. These stages run as lists of separate steps, so
 * one that fails doesn't hold up the next, but their order matters: many read the scene manager's
 * current map. The rest takes in the server's news of levels, kills, times and actions in the
 * space.
 */
#include "world/player/PlayerAvatar.h"
#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/events/EffectEventManager.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "assets/AssetLoader.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/CreatureStates.h"
#include "combat/buffs/StateManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "combat/targeting/SkillPreviewFXManager.h"
#include "core/action_config.h"
#include "core/attempt.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "events/BossEvent.h"
#include "events/CopyEvents.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/SceneEvents.h"
#include "features/boss/CommonBossUtils.h"
#include "features/dungeon/CopyData.h"
#include "features/functions/function_helper.h"
#include "features/guild/GuildDataManager.h"
#include "net/HttpUtils.h"
#include "protocol/dungeons.h"
#include "protocol/spaceEvents.h"
#include "protocol/TessikProtoUtils.h"
#include "sound/player/KillingSound.h"
#include "tables/activity/festivalHelpers.h"
#include "tables/instance/ChapterType.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/hud/numbers/DamageManager.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ItemGainNoticeManager.h"
#include "world/cameras/CameraManager.h"
#include "world/drama/DramaManager.h"
#include "world/entities/CreatureDataManager.h"
#include "world/entities/DummyValueManager.h"
#include "world/player/ofPlayer.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"
#include "world/space/SpaceLeftTimeManager.h"
#include "world/space/SpaceNoticeActionManager.h"

using GameData::ChapterType;

namespace {
// A map is entered whatever goes wrong on the way there.
void runSteps(std::initializer_list<Callback<void()>> steps) { attemptEach("OnEnterSpaceResp", steps); }

int32_t chapterOfMap(int32_t mapId) {
  return GameData::instance_helper::GetChapterType(GameData::map_helper::GetInstanceIDByMapID(mapId));
}

// Both patterns take the encryptNo as {0} and the map as {1}. One report goes out before the map
// is left and one after arrival, and only where isDevado is set.
void reportLoading(int32_t code, const char* pattern, int32_t mapId) {
  if (!Global::isDevado) return;
  HttpUtils::send(code, fmt(pattern, AssetLoader::encryptNo, mapId));
}

void hideCameraBetweenFieldAndMirror(int32_t mapId) {
  constexpr int32_t kMirror = 17;
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  // Map 0 means that no map has been entered yet, so there is nothing to come from. This has to
  // run while curMapID still names the old map, or both chapters would be the same.
  if (scenes.curMapID() == 0) return;
  const int32_t from = chapterOfMap(scenes.curMapID()), to = chapterOfMap(mapId);
  if ((from == ChapterType::Field && to == kMirror) || (from == kMirror && to == ChapterType::Field))
    CameraManager::GetInstance()->ChangeTessikMainCameraVisible(false);
}

void addPanelOnce(std::vector<int32_t>& panels, int32_t panelId) {
  // Keeps the list free of duplicates, so adding the same panels at every change of map doesn't
  // make it grow.
  if (std::ranges::count(panels, panelId) == 0) panels.push_back(panelId);
}

// Actions stand on whole metres.
void createServersAction(uint32_t actionId, uint32_t x, uint32_t y, uint32_t entityId) {
  // The division is done on integers, before the cast: x 1250 and y 399 give (12, 0, 3), where a
  // division of floats would give 12.5 and 3.99. The server's y is the scene's z.
  GameSceneManager::GetInstance()->CreateActions(toText(actionId), Vec3(float(x / 100), 0, float(y / 100)), entityId,
                                                 true);
}

// He keeps his model, but the change of map has ended all effects.
void playLastingEffects(const PlayerAvatar& player) {
  if (!player.actor()) return;
  // The managers are told of a loaded actor once more, although it is the same one, so that they
  // bring back the effects that should last.
  if (player.bufferManager) player.bufferManager->OnActorLoaded();
  if (player.effectEventManager) player.effectEventManager->OnActorLoaded();
}

CopyData& dungeons() { return *ofPlayer<CopyData>(); }
}  // namespace

void PlayerAvatar::OnEnterSpaceResp(uint32_t mapId, uint16_t line, uint16_t x, uint16_t y, uint8_t face) {
  SCRIPTED(OnEnterSpaceResp, mapId, line, x, y, face);
  GameSceneManager& scenes = *GameSceneManager::GetInstance();
  const auto map = int32_t(mapId);
  LoggerHelper::Info(fmt("OnEnterSpaceResp:mapId={0}  line={1}   x={2}   y={3}   face={4}", mapId, line, x, y, face));
  // Both calls come before EnterSceneByID: the first compares the new map with the current one,
  // and the second must not wipe out what the new scene sets up.
  prepareToLeaveMap(map);
  clearStateOfMap();

  // The server counts in hundredths, so 1250 becomes 12.5. It sends no height; arrive takes that
  // from the entrance.
  const Vec3 place(float(x) / 100, 0, float(y) / 100);
  const bool changesLine = scenes.curMapID() == map && line != curLine;
  curLine = line;
  const Callback<void()> onLoaded = bind(this, &PlayerAvatar::arrive).with(map, place, face);
  runSteps({[&] {
              // The count of revivals lasts through a change of line and starts again from 0 on
              // any other entry.
              if (!changesLine) dungeons().reviveCount = 0;
            },
            [] { EventDispatcher::TriggerEvent(CopyEvents::REFRESH_CURRENT_COPY_LINE); },
            [&] { scenes.EnterSceneByID(map, changesLine, place, onLoaded); },
            [] { EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_MIAN_UI_BTN_VISIBLE); },
            [] { EventDispatcher::TriggerEvent(MainUIEvents::SHRINK_FUNCTIONS); },
            [&] { DoSkillThingsOnSwitchScene(); },
            [&] {
              if (GameData::map_helper::GetMapType(map) == ChapterType::WorldBoss)
                CommonBossUtils::CheckShowMessabeBoxByCount();
            },
            [&] {
              // Asked only after the step that enters the scene, so that it is the new place which
              // decides. In the field the kill count is left alone.
              if (!scenes.IsInField()) dungeons().kill_num(0);
            }});
}

void PlayerAvatar::prepareToLeaveMap(int32_t mapId) {
  GameSceneManager& scenes = *GameSceneManager::GetInstance();
  // Does nothing unless he is in the state of death. A dead player would otherwise bring the open
  // RevivePanel along to the next map.
  const auto reviveOnTheSpot = [&] {
    if (!stateManager || !stateManager->InState(state_config::AVATAR_STATE_DEATH)) return;
    ExtensionUtil::Close(PanelName::RevivePanel);
    scenes.SetRelive(1, 1, false);
  };
  // Set outside the steps, so that all three hold before the first of them runs and whatever
  // becomes of them.
  IsSwitchScene = IsSwitchScene2 = needChangeModleBit14 = true;
  runSteps({[&] { reportLoading(3010, "加载游戏场景encryptNo={0} ,mapId={1}", mapId); },
            [&] {
              // A change of line keeps the map, and with it the buffs; only another map has them
              // checked for removal.
              if (bufferManager && scenes.curMapID() != mapId) bufferManager->CheckToRemoveBuffOnChangeScene();
            },
            [&] { lock_target_id(0); }, [&] { hideCameraBetweenFieldAndMirror(mapId); },
            [] { PanelManager::Instance()->NotClosePanelList.clear(); },
            [&] {
              // On the first entry there is no instance to come back from. The step before has
              // emptied NotClosePanelList; the other way round, the panels that ShowCopyPanel adds
              // to it would be lost.
              if (scenes.curMapID() != 0) ShowCopyPanel(scenes.curInstanceID(), mapId);
            },
            &KillingSound::ResetKillNum, reviveOnTheSpot});
}

// None of this outlives a map, nor even a change of the line.
void PlayerAvatar::clearStateOfMap() {
  // Runs for every entry, before the new scene is asked for. Each manager is a step of its own, so
  // one that throws doesn't leave the others with data of the old map.
  runSteps({[] { ofPlayer<GuildDataManager>()->ClearData(); },
            [] { dungeons().ClearData(); },
            &GameData::lingdi_treasure_helper::ResetPatrolRandom,
            &GameData::festival_monster_helper::ResetPatrolRandom,
            [] { ItemGainNoticeManager::Instance()->CloseItemGainCurrency(); },
            [] { EventDispatcher::TriggerEvent(BossEvent::BossEvent_HideAllBossOwner); },
            [] { EventDispatcher::TriggerEvent(MainUIEvents::BREAK_PINKING_ITEM_READ_BAR, true); },
            [] { EventDispatcher::TriggerEvent(MainUIEvents::CLEAR_ALL_EXP_SHOW); },
            [] { DummyValueManager::GetInstance()->ClearAllDummyValue(); },
            [] { EventDispatcher::TriggerEvent(CopyEvents::SHOW_COPY_COUNT_DOWN, false, 1, 0); },
            [] { EventDispatcher::TriggerEvent(CopyEvents::DisMountReq); },
            [] { DamageManager::Instance()->ClearAllDamage(); },
            [] { SpaceLeftTimeManager::Instance()->ResetTime(); },
            [] { SpaceNoticeActionManager::Instance()->forgetNotices(); },
            [&] {
              // He is halted before the new scene loads, so that no movement begun on the old map
              // carries on in the new one.
              if (moveManager) moveManager->Stop();
            },
            [] { EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP_SPEED, int64_t(0)); },
            [] { SkillPreviewFXManager::Instance()->StopVisualFxs(-1); },
            [] { GameObjectPoolManager::GetInstance()->Clear(); },
            [] { DramaManager::GetInstance()->StopAll(); },
            [] { DramaManager::GetInstance()->currentShowOtherEntities = true; },
            [&] { SetElevatorState(false); }});
}

// The scene has loaded. Without a place of the server he stands on the map's own.
void PlayerAvatar::arrive(int32_t mapId, Vec3 place, uint8_t facing) {
  const Vec3 entrance = GameSceneManager::GetInstance()->GetCurEnterPoint();
  // The server's place has no height, so y comes from the entrance: (12.5, 0, 8) with an entrance
  // of (3, 2, 4) gives (12.5, 2, 8). Only when x and z are both 0 does the whole entrance count; a
  // single 0 is a real coordinate.
  SetPosition(place.x == 0 && place.z == 0 ? entrance : Vec3(place.x, entrance.y, place.z));
  // Without an actor the position is still kept on the avatar; only the visible model and its
  // facing are skipped.
  if (actor()) {
    actor()->position(position());
    face(facing);
  }
  // The effects start only now that he stands at his new place. The waits for entering, quitting
  // and the wild boss are all cleared, as nothing here tells which of them led to this map.
  runSteps({[&] { playLastingEffects(*this); }, [] { SpaceLeftTimeManager::Instance()->InitSpaceLeftTime(); },
            [] { EventDispatcher::TriggerEvent(SceneEvents::SCENE_LOADED); },
            [] { CreatureDataManager::GetInstance()->ResetEntityTypeList(); },
            [&] { ClearWait(int32_t(action_config::ACTION_ENTER_MISSION)); },
            [&] { ClearWait(int32_t(action_config::ACTION_QUIT_MISSION)); },
            [&] { ClearWait(int32_t(action_config::ACTION_MISSION_WILD_BOSS_CHALLEGE)); },
            [&] { reportLoading(3011, "游戏场景加载完成encryptNo={0},mapId={1}", mapId); }});
}

// Back in the field, he sees the panel from which he had entered the dungeon.
void PlayerAvatar::ShowCopyPanel(int32_t missionId, int32_t newMapId) {
  SCRIPTED(ShowCopyPanel, missionId, newMapId);
  constexpr int32_t kDungeonPanel = 14;
  const int32_t chapter = GameData::instance_helper::GetChapterType(missionId);
  const int32_t functionId = GameData::inst_type_operate_helper::GetBackOpenFunction(chapter);
  // A function of 0 means that this kind of dungeon has no panel to return to. Going on to another
  // dungeon opens nothing either, as only a map of the field counts.
  if (functionId == 0 || chapterOfMap(newMapId) != ChapterType::Field) return;
  const auto feature = GameData::function_helper::GetFunction(functionId);
  if (!feature) return;
  // Both panels go on both lists before Navigate runs, so that the clearing of panels during
  // loading doesn't take away the one it opens. If the function's own panel is already 14, it is
  // still listed only once.
  for (const int32_t panelId : {feature->panel(), kDungeonPanel}) {
    addPanelOnce(PanelManager::Instance()->NotClosePanelList, panelId);
    addPanelOnce(PanelManager::Instance()->ignoreClearLoadingPanelList, panelId);
  }
  // A function that isn't open to him is not navigated to. The chapter comes first in the
  // arguments and the dungeon second, both as text.
  if (GameData::function_helper::IsOpen(feature, false, false))
    GameData::function_helper::Navigate(feature,
                                        make<List<std::string>>(std::vector{toText(chapter), toText(missionId)}));
}

void PlayerAvatar::DoSkillThingsOnSwitchScene() {
  SCRIPTED(DoSkillThingsOnSwitchScene);
  // Called after EnterSceneByID, so the scene manager's present chapter decides whether cooldowns
  // start afresh. The running skill is broken off in any case, and before the actor goes back to
  // its ready pose.
  if (GameData::inst_type_operate_helper::IsResetCD(GameSceneManager::GetInstance()->chapterType()))
    skillManager->ClearAllCD();
  skillManager->BreakCurSkill();
  if (actor()) actor()->animationController->ReturnReady();
}

// ---- what the server says about the space and the world

void PlayerAvatar::SpaceEndTimeResp(uint32_t endTime, uint32_t startTime) {
  SCRIPTED(SpaceEndTimeResp, endTime, startTime);
  SpaceLeftTimeManager::Instance()->SpaceEndTimeResp(endTime, startTime);
}
void PlayerAvatar::GameLevelResp(uint8_t mostLevel, uint8_t levelOfServer) {
  SCRIPTED(GameLevelResp, mostLevel, levelOfServer);
  avatarMostLevel = mostLevel;
  serverLevel = levelOfServer;
}
void PlayerAvatar::OnKillRecordResp(const Bytes& bytes) {
  SCRIPTED(OnKillRecordResp, bytes);
  dungeons().AddShowKillRecordDataList(TessikProtoUtils::ParseProto<PbKillRecord>(bytes));
}
void PlayerAvatar::GetWorldAverageLevelResp(uint32_t world_level) {
  SCRIPTED(GetWorldAverageLevelResp, world_level);
  dungeons().world_level = int32_t(world_level);
}
void PlayerAvatar::GetActivityWorldLevelResp(uint32_t worldLevel) {
  SCRIPTED(GetActivityWorldLevelResp, worldLevel);
  dungeons().activity_world_level(int32_t(worldLevel));
}
void PlayerAvatar::GetCrossWorldLevelResp(uint32_t corss_world_level) {
  SCRIPTED(GetCrossWorldLevelResp, corss_world_level);
  dungeons().cross_world_level(int32_t(corss_world_level));
}

void PlayerAvatar::CreateClientActionsResp(uint32_t mapId, const Bytes& clientActionData) {
  SCRIPTED(CreateClientActionsResp, mapId, clientActionData);
  const auto list = TessikProtoUtils::ParseProto<PbClientActionList>(clientActionData);
  // The actions of this list belong to no entity, which the 0 stands for.
  for (const auto& action : list->clientActionList)
    createServersAction(action->action_id, action->trigger_entity_x, action->trigger_entity_y, 0);
}

void PlayerAvatar::ActiveSpaceActionResp(uint32_t mapId, uint16_t actionId, uint8_t isActivation, uint32_t entityId,
                                         uint16_t posx, uint16_t posy, uint16_t face) {
  SCRIPTED(ActiveSpaceActionResp, mapId, actionId, isActivation, entityId, posx, posy, face);
  // Only 1 creates the action; any other value ends it, and without a scene there is nothing to
  // end. The place and the entity matter only for creating, while ending goes by the action's id
  // alone.
  if (isActivation == 1)
    createServersAction(actionId, posx, posy, entityId);
  else if (const auto scene = GameSceneManager::GetInstance()->scene())
    scene->TerminateActions(actionId);
}
