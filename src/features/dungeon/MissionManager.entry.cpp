/*
 * Brings the player into an instance, or onto another line of it, and sends him on once he has
 * arrived. An entry runs from RequsetEnterMission through ConfirmAction and EnterMission to
 * EnterMissionDirection, and may pause at a question before leaving, at a confirmation or at a
 * payment. CheckCanEnterInstance answers false both for a refusal and for a pause; after a ticket
 * pause, CheckCostItem picks the entry up from the fields that GetPrice set. GotoPosition leaves
 * its target in static fields, which onArrived uses up on the other side.
 */
#include "features/dungeon/MissionManager.h"
#include "actor/ACTActor.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/equipment/MagicWeaponFollow.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/CreatureStates.h"
#include "combat/buffs/StateManager.h"
#include "combat/movement/MoveManager.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "core/texts/LangEnum.h"
#include "core/texts/TessikLanguageUtil.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/copyRecords.h"
#include "features/dungeon/FieldCopyData.h"
#include "features/dungeon/PriceData.h"
#include "features/dungeon/PriceManager.h"
#include "features/functions/function_helper.h"
#include "features/social/TeamData.h"
#include "net/Pluto.h"
#include "script/callOn.h"
#include "tables/boss/boss_helper.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/shop/shopHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/system_info_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/cameras/CameraManager.h"
#include "world/ground/PathUtils.h"
#include "world/player/fightForce.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace Modules::Mgr {
using GameData::ChapterType;
using GameData::global_params_helper;
using GameData::inst_type_operate_helper;
using GameData::instance_helper;
using TessikEngine::RPC::RPCConfig;

namespace {
void askForPayment(int32_t instId, int32_t itemId, int64_t count) {
  const auto cost = make<BossConsumeTipDataWrapper>();
  cost->instId = instId;
  cost->itemId = itemId;
  cost->itemCnt = count;
  // Consent goes straight to EnterMissionDirection. EnterMission would run the checks again, find
  // the same price and end in this panel once more.
  cost->resultCallBack = [](int32_t id) { MissionManager::Instance()->EnterMissionDirection(id); };
  ExtensionUtil::Show(PanelName::BossConsumeTip, cost);
}

void offerVipLevel(int32_t level) {
  constexpr int32_t kRaiseText = 17802, kLevelNeededText = 17803;
  // The cancel button carries the action here: it leads to AddVipLevel, while the sure button has
  // no handler and so starts nothing.
  ask({.text = ExtensionUtil::ToLanguage(kLevelNeededText, level),
       .sure = LangEnum::COPY_SURE,
       .cancel = kRaiseText,
       .onCancel = [] { MissionManager::Instance()->AddVipLevel(); }});
}

// Whether he climbs the tower without a stop is kept by the scripts.
bool climbsQuickly() { return callOn<bool>(scriptManager("LuaCopyResultManager"), "S_CheckQuickChallenge"); }

// True only for a Team instance when he has a team and is its single member. Without a team (id
// 0), or for an instance without a row, there is nothing to ask him.
bool isAloneInTeam(int32_t instId) {
  const auto row = instance_helper::GetInstanceCfg(instId);
  if (!row || row->team_type() != GameData::InstanceTeamType::Team) return false;
  const auto team = ofPlayer<TeamData>();
  return team->teamId() != 0 && team->GetTeamMemberList()->size() == 1;
}

// ---- Each of these tells the player why not.

bool isFreeToGo(const PlayerAvatar& player, int32_t instId) {
  constexpr int32_t kHeldBuff = 205, kDeadText = 18024, kHeldText = 42025;
  const auto refuse = [](int32_t text) {
    ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, TessikLanguageUtil::GetContent(text));
    return false;
  };
  // Death is tested before the buff, so the chapters excepted below still refuse a dead player.
  if (player.stateManager->InState(state_config::AVATAR_STATE_DEATH)) return refuse(kDeadText);
  if (!player.bufferManager->ContainsBuffer(kHeldBuff)) return true;
  // These three chapters can be entered in spite of the held buff; the others refuse with a tip.
  switch (instance_helper::GetChapterType(instId)) {
    case ChapterType::PeekOfPKBattle:
    case ChapterType::OtherWorldBefall:
    case ChapterType::BattleTeam: return true;
    default: return refuse(kHeldText);
  }
}

bool hasFittingLevel(const PlayerAvatar& player, int32_t instId) {
  // One set of tips for each side of the limit. The second of them is given the levels beyond the
  // top level, the other two the limit itself.
  struct Tips {
    int32_t usual, beyondTop, inSeason;
  };
  constexpr Tips kTooLow{33201, 33234, 40052}, kTooHigh{33202, 33235, 40053};
  bool keepsMin = false, keepsMax = false;
  int32_t min = 0, max = 0;
  // On failure the flags tell which bound was broken. A kept minimum means that he is above the
  // maximum, so keepsMin chooses the "too high" tips and max as the limit.
  if (instance_helper::IsInLevelLimit(instId, player.level(), keepsMin, keepsMax, min, max)) return true;

  const Tips tips = keepsMin ? kTooHigh : kTooLow;
  const int32_t limit = keepsMin ? max : min, top = global_params_helper::GetTopLevel();
  // The season goes first, whatever the top level is. Outside it, a limit of 420 with a top level
  // of 400 is shown as 20 beyond the top, and a limit of 380 as 380.
  if (GameOfTheSeasonManager::IsInSeason())
    SystemInfoManager::Instance()->ShowErrorCodeWithObjs(tips.inSeason, {instId, limit});
  else if (limit > top)
    SystemInfoManager::Instance()->ShowErrorCodeWithObjs(tips.beyondTop, {instId, limit - top});
  else
    SystemInfoManager::Instance()->ShowErrorCodeWithObjs(tips.usual, {instId, limit});
  return false;
}

bool hasFittingForce(int32_t instId) {
  constexpr int32_t kTooWeakTip = 33203, kTooStrongTip = 33204;
  bool keepsMin = false, keepsMax = false;
  int64_t min = 0, max = 0;
  // Works like the level check: if the minimum is kept, the maximum was broken, and the tip names
  // that bound. The bounds are 64 bits wide, unlike those of the level.
  if (instance_helper::IsInFightValueLimitNewUInt64(instId, playersFightForce(), keepsMin, keepsMax, min, max))
    return true;
  SystemInfoManager::Instance()->ShowErrorCodeWithObjs(keepsMin ? kTooStrongTip : kTooWeakTip,
                                                       {instId, keepsMin ? max : min});
  return false;
}

// The ticket belongs to the chapter type, so instances of one type share it. A result below 1
// means that no ticket is needed.
int32_t ticketOf(int32_t instId) {
  return inst_type_operate_helper::GetInstTypeTicketPrice(instance_helper::GetChapterType(instId));
}

// Positions are sent as 16-bit integers, in units of 1 / POSITION_SCALE.
uint16_t onTheWire(float coordinate) { return low16(coordinate * RPCConfig::POSITION_SCALE); }

void walkTo(Vec3 place, bool needReconfigurationPath) {
  const auto moves = PlayerAvatar::Player()->moveManager;
  moves->Move(place, moves->curMoveSpeed(), nullptr, true, needReconfigurationPath, 0);
}

void fetchMagicWeapon(const PlayerAvatar& player) {
  // Neither the actor nor the weapon and its follower need exist on arrival; without them there is
  // nothing to bring along.
  if (!player.actor()) return;
  const auto weapon = player.actor()->equipController->equipMacigWeapon;
  if (weapon && weapon->follow) weapon->follow->SetPosition();
}
}  // namespace

void MissionManager::RequsetEnterMission(int32_t missionId, bool isFastEnter) {
  SCRIPTED(RequsetEnterMission, missionId, isFastEnter);
  constexpr int32_t kNoWayTip = 33212;
  this->missionId = missionId;
  this->isFastEnter = isFastEnter;
  // A new entry drops the target of an earlier one, so that he isn't walked to an old place after
  // arriving here. For the same reason GotoPosition may set its target only after this call.
  TARGET_POSITION = {};
  askedFor_ = 0;
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  // The way from the present chapter to the new one must be allowed. The refusal comes before any
  // question, so he isn't asked to leave for a place that he can't reach.
  if (!inst_type_operate_helper::CanGoInst(scenes.chapterType(), instance_helper::GetChapterType(missionId)))
    return SystemInfoManager::Instance()->Show(kNoWayTip, {scenes.curInstanceID(), missionId});

  // He is not asked when he is already leaving, climbs the tower without a stop, sees a result
  // panel or is in a chapter without a quit button. The scripts are asked about climbing only
  // inside the tower scene.
  const bool losesNothing = isLeaving() || (scenes.IsInZodiVezuzurUvazi() && climbsQuickly()) || IsReustPanelShow() ||
                            !inst_type_operate_helper::IsShowQuitBtn(scenes.chapterType());
  if (losesNothing) return ConfirmAction();
  // The rest runs only if he agrees, perhaps much later, which is why both fields are set again
  // from the captured arguments.
  askToLeaveInstance([=, this] {
    this->missionId = missionId;  // a quest may have set out for another place since
    this->isFastEnter = isFastEnter;
    ConfirmAction();
  });
}

bool MissionManager::IsReustPanelShow() const {
  SCRIPTED(IsReustPanelShow);
  constexpr int32_t kResults[] = {PanelName::CopyResultPanel, PanelName::PeekOfGodOfWarResult, PanelName::LoveLotTest,
                                  PanelName::ChallengeCopyResultPanel};
  // One panel is enough, but it must have its canvas enabled too; a panel that is open with a
  // disabled canvas doesn't count.
  return std::ranges::any_of(
      kResults, [](int32_t panel) { return PanelManager::Instance()->IsPanelShowingAndCanvasEnabled(panel); });
}

void MissionManager::ConfirmAction() {
  SCRIPTED(ConfirmAction);
  constexpr int32_t kAloneText = 23054, kFastEntryText = 51606;
  const MessageBox::Action enter = bind(this, &Self::EnterMission).with(missionId);
  // The question about a lone team comes first and replaces the one about fast entry, so he
  // answers one question at most. Declining has no handler, and the entry ends there.
  if (isAloneInTeam(missionId)) return askIfSure({.text = kAloneText, .onSure = enter, .onCancel = nullptr});
  if (!isFastEnter) return enter();
  const std::string here = instance_helper::GetInstName(GameSceneManager::GetInstance()->curInstanceID());
  askIfSure({.title = LangEnum::COPY_PROMPT,
             .text = ExtensionUtil::ToLanguage(kFastEntryText, here),
             .onSure = enter,
             .onCancel = nullptr});
}

void MissionManager::EnterMission(int32_t missionId) {
  SCRIPTED(EnterMission, missionId);
  // kAnyLine keeps the check from treating this as a change of line, so a needed ticket is asked
  // about even for the present instance.
  if (CheckCanEnterInstance(missionId, kAnyLine)) EnterMissionDirection(missionId);
}

// A true result lets the caller send its request at once. Before a false one a tip, a dialog or a
// price request has gone out, so this is no silent query and shouldn't be called just to look.
bool MissionManager::CheckCanEnterInstance(int32_t missionId, int32_t lineNum) {
  SCRIPTED(CheckCanEnterInstance, missionId, lineNum);
  const auto player = PlayerAvatar::Player();
  if (!isFreeToGo(*player, missionId)) return false;

  // Where the VIP level counts, nothing else does.
  bool mayEnter = false;
  int32_t barredLevel = 0, itemId = 0;
  int64_t itemNum = 0;
  // The result says whether a VIP rule applies at all, and mayEnter what it decides. If one
  // applies, level, force, ticket and line are not looked at.
  if (instance_helper::CheckVipLimit(missionId, player->vip_right_level(), mayEnter, barredLevel, itemId, itemNum)) {
    // barredLevel is the level that is still refused, so with 3 the dialog names 4.
    if (!mayEnter)
      offerVipLevel(barredLevel + 1);
    else if (itemNum != 0)
      askForPayment(missionId, itemId, itemNum);
    // With a price to pay the answer is false although he may enter: the payment panel sends the
    // entry itself.
    return mayEnter && itemNum == 0;
  }

  if (!hasFittingLevel(*player, missionId) || !hasFittingForce(missionId)) return false;
  const bool changesLine = lineNum != kAnyLine && uint32_t(lineNum) != player->curLine &&
                           missionId == GameSceneManager::GetInstance()->curInstanceID();
  // GetPrice has a side effect: when it returns true, the price has been requested and the entry
  // waits for CheckCostItem. A change of line doesn't get here and needs no ticket.
  if (!changesLine) return !GetPrice(missionId);
  if (ofPlayer<FieldCopyData>()->IsLineCanEnter(lineNum)) return true;
  offerAnyLine();
  return false;
}

void MissionManager::AddVipLevel() {
  SCRIPTED(AddVipLevel);
  constexpr int32_t kVipFunction = 101;
  GameData::navigate(kVipFunction);
}

// ---- tickets

bool MissionManager::GetPrice(int32_t instId) {
  SCRIPTED(GetPrice, instId);
  const int32_t ticket = ticketOf(instId);
  if (ticket < 1) return false;
  // Both fields are set before the request goes out, so that the answer finds the entry it belongs
  // to.
  _curTicketInstId = instId;
  // While he is leaving, the map will change before the answer may come. The 0 switches off the
  // comparison of maps in CheckCostItem, which would otherwise drop his entry.
  ticketAskedOn_ = isLeaving() ? 0 : GameSceneManager::GetInstance()->curMapID();
  PriceManager::Instance()->GetPriceBuyCount(ticket);
  return true;
}

void MissionManager::CheckCostItem() {
  SCRIPTED(CheckCostItem);
  // Without a waiting entry, or with an instance that the table doesn't know, a price answer is
  // ignored.
  if (_curTicketInstId == 0 || !GameData::instance::table->ContainsKey(_curTicketInstId)) return;
  const int32_t ticket = ticketOf(_curTicketInstId);
  const auto bought = ofPlayer<PriceData>()->buyCountOf(ticket);
  // The last answer was about another price. The waiting entry is kept, so a later answer can
  // still complete it.
  if (!bought) return;
  LoggerHelper::Info(fmt("[bb]  curTimes:{0}, priceId:{1}, instId:{2}", *bought, ticket, _curTicketInstId));
  if (ticket < 1) return;
  // He is asked once: later answers about this price are for somebody else. On another map he has gone elsewhere.
  const int32_t instId = std::exchange(_curTicketInstId, 0);
  const int32_t askedOn = std::exchange(ticketAskedOn_, 0);
  // Asked on map 10 and answered on map 12, the entry is dropped without a panel. The fields are
  // already cleared by then, so going back to map 10 doesn't revive it.
  if (askedOn != 0 && askedOn != GameSceneManager::GetInstance()->curMapID()) return;
  // The price depends on the purchases already made, which is why the count had to be fetched
  // first.
  askForPayment(instId, GameData::price_list_helper::GetConfig(ticket)->currency_type(),
                GameData::price_list_helper::GetPrice(ticket, *bought));
}

// ---- lines

void MissionManager::RequestSwitchLine(int32_t missionId, int32_t lineNum) {
  SCRIPTED(RequestSwitchLine, missionId, lineNum);
  if (!CheckCanEnterInstance(missionId, lineNum)) return;
  const auto player = PlayerAvatar::Player();
  // The position of the actor is preferred, and that of the player stands in while he has no
  // actor. The height is not sent.
  const Vec3 place = player->actor() ? player->actor()->position() : player->position();
  RpcCallMission(ACTION_MISSION_SWITCH_TO_LINE, {missionId, lineNum, onTheWire(place.x), onTheWire(place.z)});
}

void MissionManager::EnterAnyLine() {
  SCRIPTED(EnterAnyLine);
  // As the line is kAnyLine, the check for room is passed over, and a full line can't bring up the
  // same offer again.
  RequestSwitchLine(GameSceneManager::GetInstance()->curInstanceID(), kAnyLine);
}

// By his answer he may be on another map, whose lines have room.
void MissionManager::offerAnyLine() {
  const int32_t instance = GameSceneManager::GetInstance()->curInstanceID();
  tell({.title = LangEnum::COPY_PROMPT,
        .text = GameData::system_info_helper::GetContent(kLineIsFull),
        .onSure = [=, this] {
          if (GameSceneManager::GetInstance()->curInstanceID() == instance) EnterAnyLine();
        }});
}

// ---- going to a place

void MissionManager::GotoPosition(int32_t instId, Vec3 targetPos, bool needReconfigurationPath) {
  SCRIPTED(GotoPosition, instId, targetPos, needReconfigurationPath);
  if (instId == GameSceneManager::GetInstance()->curInstanceID()) {
    const auto radius = float(global_params_helper::GetPathfindCircleRadius());
    const auto angle = float(global_params_helper::GetPathfindAngleRange());
    const Vec3 from = PlayerAvatar::Player()->position();
    // Within the instance he walks at once. The end point is picked from his position, the target
    // and the configured radius and angle, so it need not be targetPos itself.
    return walkTo(PathUtils::GetRandomPointFromSector(from, targetPos, radius, angle, angle), needReconfigurationPath);
  }
  // This must come before the three assignments, because it clears TARGET_POSITION.
  RequsetEnterMission(instId, false);
  TARGET_INSTANCE = instId;
  TARGET_POSITION = targetPos;
  NEED_RECONFIGURATION_PATH = needReconfigurationPath;
}

void MissionManager::gotoHangUpPoint() {
  int32_t field = 0;
  Vec3 point;
  instance_helper::GetRecommendRefreshPointWithNoReturn(field, point);
  GotoPosition(field, point, false);
}

void MissionManager::onArrived() {
  const auto player = PlayerAvatar::Player();
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  // He has arrived, so an earlier request to leave is over.
  quitFrom_ = 0;
  fetchMagicWeapon(*player);

  if (scenes.IsInBoss() || scenes.IsInMythAnimalIslandCopy() || scenes.IsInManorBoss() ||
      scenes.IsInAncientForbidField() || scenes.IsInCrossServerManor()) {
    // 0 means that no boss is chosen here, and he stays where he is.
    const int32_t boss = ofPlayer<BossDataManager>()->chosenBossHere();
    if (player->moveManager && boss != 0) walkTo(GameData::boss_helper::GetBossPos(boss), false);
  } else if (scenes.IsInMirroringCopy()) {
    // The server is told a spot that he can walk to, taken from the ground below him rather than
    // from his height in the air.
    const Vec3 place = TrySetDummyPos(PathUtils::ToGround(player->position()));
    ClientNoticeBossPos(onTheWire(place.x), onTheWire(place.z));
  }

  // The target is taken out whether or not it fits, so it serves for one arrival only.
  const Vec3 target = std::exchange(TARGET_POSITION, Vec3());
  const int32_t here = scenes.curInstanceID();
  // He walks on only if this is the instance that was asked for and the one the target was meant
  // for. TARGET_INSTANCE outlives an entry, so a plain later visit to the same place is told apart
  // by the zero position.
  if (std::exchange(askedFor_, 0) == here && here == TARGET_INSTANCE && target != Vec3())
    walkTo(target, NEED_RECONFIGURATION_PATH);
  // The wish to fight automatically also holds for a single arrival.
  if (std::exchange(FIGHT_AUTO_MODE, false)) player->fight_ai_mode(PlayerAvatar::kAutoFight);
}

Vec3 MissionManager::TrySetDummyPos(Vec3 curPos) const {
  SCRIPTED(TrySetDummyPos, curPos);
  const auto camera = CameraManager::GetInstance()->CameraTransform();
  // The farthest place is tried first. From (10, 0, 10) with the camera looking along z, that is z
  // = 13, then 12, then 11. Without a camera the three tries use the same fixed offset. If none is
  // walkable, curPos is returned unchanged.
  for (const float distance : {3.f, 2.f, 1.f}) {
    const Vec3 place = curPos + (camera ? normalise(camera->forward().flat()) * distance : Vec3(3, 0, -3));
    if (GameSceneManager::GetInstance()->CheckCurrPointIsCanMove(place.x, place.z, false)) return place;
  }
  return curPos;
}

}  // namespace Modules::Mgr
