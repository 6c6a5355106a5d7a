/*
 * Carries out the keywords of buff effects on a creature: hit points, states, skills, movement,
 * model, camera and notices. BufferEffectHandler looks up a handler by the keyword's text and
 * calls it with the creature, the argument strings and the buff's info; the handler converts the
 * strings and hands the work to a manager of the creature or of the client. The result tells
 * whether the keyword applied, while a bad argument throws and is logged by ExecEffects. Handlers
 * keep no state of their own between calls, so a lasting effect has to be taken back by its
 * counterpart keyword.
 */
#include "combat/buffs/BufferEffectHandler.h"
#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTTimeScaleManager.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/equipment/ACTEquipController.h"
#include "combat/buffs/ActorChangedManager.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/buffs/StateManagerClient.h"
#include "combat/movement/InputManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/kills.h"
#include "combat/skills/SkillManager.h"
#include "core/log/LoggerHelper.h"
#include "events/BattleUIEvents.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/settings/SettingData.h"
#include "net/TessikWorld.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityRobot.h"
#include "world/entities/RideManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerActionManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/space/SpaceNoticeActionManager.h"

namespace {

constexpr int32_t kMale = 1, kFemale = 2;  // also the vocations

// One that is missing, or is no finite number of that kind, throws.
template<class T> T argument(const BufferEffectHandler::Args& args, size_t i) {
  // The index is not tested here; the list itself throws when a row has too few arguments.
  const T value = parse<T>((*args)[i]);
  // The cast lets one test serve whole numbers, which always pass, and floats, where it keeps
  // infinity and NaN out of hit points, factors and times.
  if (!std::isfinite(double(value))) throw FormatError("no finite number: " + (*args)[i]);
  return value;
}

// Only a missing one throws.
template<class T> T argumentOrZero(const BufferEffectHandler::Args& args, size_t i) {
  // Text that is no number gives 0, and so does one that is not finite. The list must still be
  // long enough, so an optional argument has to be present in the row.
  const T value = parseOrZero<T>((*args)[i]);
  return std::isfinite(double(value)) ? value : 0;
}

// Limits value to 0..most: with most 100, 130 gives 100 and -30 gives 0. The 128-bit parameter
// lets callers add two 64-bit numbers without overflow. The lower limit is applied last, so even a
// negative most gives 0.
int64_t within(__int128 value, int64_t most) { return int64_t(std::max<__int128>(std::min<__int128>(value, most), 0)); }

// Shared by AddHP and AddHPPer; a negative amount is damage. With cur_hp 80 and max_hp 100, an
// amount of 50 gives 100 and one of -200 gives 0, before GetLifeProtectValue has its say on the
// result.
void addHitPoints(EntityCreature* entity, int64_t amount, const BufferEffectHandler::Info& info) {
  const int64_t left = entity->GetLifeProtectValue(within(__int128(entity->cur_hp) + amount, entity->max_hp));
  TessikWorld::SynEntityAttr(entity, "cur_hp", left);
  // Reports the amount that was asked for, not the part left after limiting: 50 in the example
  // above, though only 20 were gained.
  if (amount != 0) entity->bufferManager->OnBuffHpChange(amount);
  // Comes after the new value has been handed on, and reads cur_hp anew. IsDeath keeps a creature
  // that is already dead from being killed again by a later tick. The kill is credited to the
  // buff's caster, or to id 0 when there is no info.
  if (entity->cur_hp == 0 && !entity->IsDeath()) kill(EntityCreature::find(info ? info->castId : 0), *entity);
}

// Null for anything but the player of this client, so callers use the result itself as their test.
Ref<InputManager> inputOf(EntityCreature* entity) {
  const auto player = cast<PlayerAvatar>(entity);
  return player ? player->inputManager : nullptr;
}

// Null for other creatures and while the player has no model; the model is tested before its
// equipController is reached.
Ref<ACTEquipCloth> playersCloth(EntityCreature* entity) {
  return entity->IsPlayerAvatar() && entity->actor() ? entity->actor()->equipController->equipCloth : nullptr;
}

// What another player gets is shown on his screen. A monster or a thing of the map may show something to all around it.
bool isOtherPlayer(EntityCreature* entity) { return cast<EntityAvatar>(entity) && !entity->IsPlayerAvatar(); }

// Shared by the three buff_show_panel keywords. All five arguments must be present, but unreadable
// ones become 0 instead of stopping the panel.
bool presentBuff(EntityCreature* entity, const BufferEffectHandler::Args& args, int32_t sex) {
  if (isOtherPlayer(entity)) return false;
  const auto shown = make<BuffPanelWrapper>();
  shown->modelType = argumentOrZero<int32_t>(args, 0);
  shown->modelId = argumentOrZero<int32_t>(args, 1);
  shown->nameId = argumentOrZero<int32_t>(args, 2);
  shown->descId = argumentOrZero<int32_t>(args, 3);
  shown->modelConfigId = argumentOrZero<int32_t>(args, 4);
  shown->sex = sex;
  UIManager::Instance()->ShowPanel(PanelName::FunctionOpen, shown);
  return true;
}

}  // namespace

bool BufferEffectHandler::CanMoveByDirection(EntityCreature* entity) const {
  SCRIPTED(CanMoveByDirection, entity);
  // Dummies and robots count like the player himself. Other avatars are moved here only while they
  // follow, and any other creature is refused, so that a buff does not start or stop a movement
  // which this client does not steer.
  if (entity->IsPlayerAvatar() || cast<EntityDummy>(entity) || cast<EntityRobot>(entity)) return true;
  const auto avatar = cast<EntityAvatar>(entity);
  return avatar && avatar->IsFollower();
}

// ---- numbers

bool BufferEffectHandler::AddHP(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddHP, entity, args, info);
  addHitPoints(entity, argument<int64_t>(args, 0), info);
  return true;
}

bool BufferEffectHandler::AddHPPer(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddHPPer, entity, args, info);
  // The share is taken of max_hp, not of what is left: with max_hp 2000, 0.25 heals 500 and -0.25
  // takes 500. The product is a float, so very large maxima lose their last digits.
  addHitPoints(entity, trunc64(float(entity->max_hp) * argument<float>(args, 0)), info);
  return true;
}

bool BufferEffectHandler::AddEP(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddEP, entity, args, info);
  // Added in 64 bits so that a large argument cannot wrap round before the limits apply: 90 + 30
  // with max_ep 100 gives 100, and 90 - 120 gives 0.
  const int64_t sum = int64_t(entity->cur_ep) + argument<int32_t>(args, 0);
  TessikWorld::SynEntityAttr(entity, "cur_ep", int32_t(within(sum, entity->max_ep)));
  return true;
}

bool BufferEffectHandler::ShowAddEp(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(ShowAddEp, entity, args, info);
  return true;  // the server has done it
}

bool BufferEffectHandler::AddAttri(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddAttri, entity, args, info);
  constexpr int32_t kSuperBattleSpirit = 358;
  // The player's buffs may begin on a map of one kind and end on one of the other, so that his are always counted.
  if (!entity->IsPlayerAvatar() && !GameSceneManager::GetInstance()->IsUseClientAttr(entity)) return false;
  // Both arguments are read before anything changes, so a bad value leaves the attribute
  // untouched.
  const auto id = argument<int32_t>(args, 0);
  const auto value = argument<float>(args, 1);
  entity->SyncClientBaseAttri(id, value);
  // For the player this one attribute goes through ChangeAttr as well, on top of the client's base
  // attributes; others stop at SyncClientBaseAttri.
  if (const auto player = cast<PlayerAvatar>(entity); player && id == kSuperBattleSpirit)
    player->ChangeAttr(id, value, false);
  return true;
}

bool BufferEffectHandler::SetLifeProtect(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(SetLifeProtect, entity, args, info);
  // Replaces the earlier value, so two such buffs do not add up. It changes no hit points by
  // itself; addHitPoints asks GetLifeProtectValue at each change.
  entity->lifeProtectValue = argument<float>(args, 0);
  return true;
}

// ---- states

bool BufferEffectHandler::SetStateClient(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(SetStateClient, entity, args, info);
  const auto state = argument<int32_t>(args, 0);
  // Compared as text, so only exactly "1" counts. The entry is made before the state is
  // accumulated, so that it is already there when the state changes.
  if (args->size() > 1 && (*args)[1] == "1") entity->stateManager->judgeByClientDic->entries.set(state, true);
  // Adds 1 where UnsetStateClient adds -1, so a buff that sets a state when it starts needs an
  // unset for the same state when it ends.
  entity->stateManagerClient->AccumulateState(state, 1);
  return true;
}

bool BufferEffectHandler::SetState(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(SetState, entity, args, info);
  return true;  // the server has done it
}

bool BufferEffectHandler::UnsetStateClient(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(UnsetStateClient, entity, args, info);
  const auto state = argument<int32_t>(args, 0);
  // Only the text "0" takes the decision from the client again; without it the entry stays even
  // though the state is counted down.
  if (args->size() > 1 && (*args)[1] == "0") entity->stateManager->judgeByClientDic->entries.remove(state);
  entity->stateManagerClient->AccumulateState(state, -1);
  return true;
}

bool BufferEffectHandler::UnsetState(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(UnsetState, entity, args, info);
  return true;  // the server has done it
}

bool BufferEffectHandler::AddBuff(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddBuff, entity, args, info);
  // The new buff gets the caster of the one that gives it, so that damage it does later is still
  // credited to him; 0 when there is no info.
  entity->bufferManager->give(argument<int32_t>(args, 0), argument<float>(args, 1), info ? info->castId : 0);
  return true;
}

// ---- skills

bool BufferEffectHandler::CastSpell(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(CastSpell, entity, args, info);
  entity->skillManager->PlaySkill(argument<int32_t>(args, 0), 0);
  return true;
}

bool BufferEffectHandler::AddAdjustSpell(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddAdjustSpell, entity, args, info);
  // Nothing here ends the adjustment with the buff: the row needs del_adjust_spell with the same
  // id among its end effects. The same holds for AddSpellAction and DelSpellAction.
  entity->skillManager->AddAdjustSkillID(argument<int32_t>(args, 0));
  return true;
}

bool BufferEffectHandler::DelAdjustSpell(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(DelAdjustSpell, entity, args, info);
  entity->skillManager->RemoveAdjustSkillID(argument<int32_t>(args, 0));
  return true;
}

bool BufferEffectHandler::AddSpellAction(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddSpellAction, entity, args, info);
  entity->skillManager->AddAdjustSkillActionID(argument<int32_t>(args, 0));
  return true;
}

bool BufferEffectHandler::DelSpellAction(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(DelSpellAction, entity, args, info);
  entity->skillManager->RemoveAdjustSkillActionID(argument<int32_t>(args, 0));
  return true;
}

bool BufferEffectHandler::AddSpellExDmg(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddSpellExDmg, entity, args, info);
  // Takes the arguments in threes and ignores an incomplete rest: seven arguments make two entries
  // and the last is dropped. Writing i + 3 on the left avoids an unsigned size() - 3, which would
  // wrap for short lists. Entries are applied one by one, so a bad number in the second leaves the
  // first in force.
  for (size_t i = 0; i + 3 <= args->size(); i += 3)
    entity->AddSpellActionExDmg(argument<int32_t>(args, i), argument<int32_t>(args, i + 1),
                                argument<float>(args, i + 2));
  return args->size() >= 3;
}

bool BufferEffectHandler::BreakSpells(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(BreakSpells, entity, args, info);
  entity->skillManager->BreakCurSkill();
  // The broken skill concerns any creature, but only the player is taken off his mount, and only
  // once he has a rideManager.
  if (const auto player = cast<PlayerAvatar>(entity); player && player->rideManager)
    player->rideManager->Dismount(true);
  return true;
}

bool BufferEffectHandler::ClearPlayerActionQueue(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(ClearPlayerActionQueue, entity, args, info);
  // The queue is emptied before the running actions are stopped, so no waiting skill is left to
  // follow them.
  PlayerActionManager::GetInstance()->ClearSkillActionQueue();
  PlayerActionManager::GetInstance()->StopAllActions();
  return true;
}

// ---- moving

bool BufferEffectHandler::MoveByDirection(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(MoveByDirection, entity, args, info);
  // So long that in practice the movement goes on until StopMove, which belongs among the end
  // effects of the same buff.
  constexpr float kUntilStopped = 100000000;
  if (!CanMoveByDirection(entity)) return false;
  entity->moveManager->MoveByDirection(0, 0, kUntilStopped, false);
  return true;
}

bool BufferEffectHandler::StopMove(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(StopMove, entity, args, info);
  // The same test as in MoveByDirection, so a creature that was not set moving here is not stopped
  // here either.
  if (!CanMoveByDirection(entity)) return false;
  entity->moveManager->Stop();
  return true;
}

bool BufferEffectHandler::IniSpecialOriginPoint(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(IniSpecialOriginPoint, entity, args, info);
  const Ref<InputManager> input = inputOf(entity);
  // The arguments are read only for the player; for others the keyword returns false without
  // looking at them.
  if (input) input->StartRecordInfo(argumentOrZero<float>(args, 0), argumentOrZero<float>(args, 1));
  return bool(input);
}

bool BufferEffectHandler::CalSpecialOriginPoint(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(CalSpecialOriginPoint, entity, args, info);
  const Ref<InputManager> input = inputOf(entity);
  // The recording is ended here only when the buff was removed by being added again. A buff that
  // simply runs out gives another reason and returns false.
  if (!input || info->reason != BufferRemoveReason::REMOVE_FROM_ADD) return false;
  // Passes on the seconds that were left: a buff of 5 seconds removed after 2 hands over 3.
  input->EndRecordInfo(info->bufferLeaveTime);
  return true;
}

// ---- the model

bool BufferEffectHandler::PlayAction(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(PlayAction, entity, args, info);
  if (!entity->actor()) return false;
  entity->actor()->animationController->PlayAction(argument<int32_t>(args, 0));
  return true;
}

bool BufferEffectHandler::StopAction(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(StopAction, entity, args, info);
  // Here the argument is the state's name and is not parsed. The test keeps the end of a buff from
  // cutting off another action that has begun in the meantime.
  if (!entity->actor() || !entity->actor()->animationController->IsInState((*args)[0])) return false;
  entity->actor()->animationController->ReturnReady();
  return true;
}

bool BufferEffectHandler::AddShader(EntityCreature* entity, const Args& args, const Info& info) {
  // Does nothing of its own beyond this line; the result only marks the keyword as handled.
  // DelShader is alike.
  SCRIPTED(AddShader, entity, args, info);
  return true;
}

bool BufferEffectHandler::DelShader(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(DelShader, entity, args, info);
  return true;
}

bool BufferEffectHandler::AddScaleRate(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddScaleRate, entity, args, info);
  entity->AddScaleMlp(argument<float>(args, 0));
  return true;
}

bool BufferEffectHandler::DelScaleRate(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(DelScaleRate, entity, args, info);
  // The factor is parsed anew, since AddScaleRate leaves no note of it in this class; a different
  // number here would not match the one added.
  entity->RemoveScaleMlp(argument<float>(args, 0));
  return true;
}

bool BufferEffectHandler::ChangeActor(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(ChangeActor, entity, args, info);
  entity->actorChangedManager->ChangeActor(argument<int32_t>(args, 0));
  return true;
}

bool BufferEffectHandler::ChangeActorBack(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(ChangeActorBack, entity, args, info);
  entity->actorChangedManager->ChangeBack();
  return true;
}

bool BufferEffectHandler::ChangeEquip(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(ChangeEquip, entity, args, info);
  const Ref<ACTEquipCloth> cloth = playersCloth(entity);
  if (cloth) cloth->PutOn(argument<int32_t>(args, 0), 0, 0, entity->modelNormalQuality());
  return bool(cloth);
}

bool BufferEffectHandler::ChangeEquipBack(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(ChangeEquipBack, entity, args, info);
  const Ref<ACTEquipCloth> cloth = playersCloth(entity);
  // Goes to the default clothing and not to something noted by ChangeEquip, so the end effect
  // needs no argument and works without its counterpart having run.
  if (cloth) cloth->PutOn(cloth->defaultEquipID, 0, 0, entity->modelNormalQuality());
  return bool(cloth);
}

bool BufferEffectHandler::HideStateBar(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(HideStateBar, entity, args, info);
  if (!entity->actor()) return false;
  // Set on the entity as a plain flag, not a count: the last of hide_state_bar and show_state_bar
  // wins. Without a model it stays as it was.
  entity->showLifeBarItem = false;
  return true;
}

bool BufferEffectHandler::ShowStateBar(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(ShowStateBar, entity, args, info);
  if (!entity->actor()) return false;
  entity->showLifeBarItem = true;
  return true;
}

bool BufferEffectHandler::RemoveEffect(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(RemoveEffect, entity, args, info);
  // Checked here instead of letting a short list throw, so that the log names the entity and what
  // the row gave.
  if (args->size() < 2 || !entity->actor() || !entity->actor()->visualFxController) {
    std::string given;
    // Each argument brings its own leading space, which is why the format has none before {1}: "7"
    // and "3" read "arguments 7 3".
    for (const std::string& text : *args) given += " " + text;
    LoggerHelper::Error(
        fmt("stop_spell_visual_fx needs a model and two arguments: entity {0}, arguments{1}", entity->id, given));
    return false;
  }
  entity->actor()->visualFxController->StopVisualFx(argumentOrZero<int32_t>(args, 0), argumentOrZero<int32_t>(args, 1));
  return true;
}

// ---- camera and time

bool BufferEffectHandler::CameraShake(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(CameraShake, entity, args, info);
  // The player's own setting comes first, so with shaking switched off the arguments are not even
  // read.
  if (ofPlayer<SettingData>()->IsShieldShakeCamera()) return false;
  const auto mode = argument<int32_t>(args, 0);
  // Mode 0 on another creature, or any other mode, shakes nothing but still returns true. The
  // duration is given in milliseconds and passed in seconds: 500 becomes 0.5.
  if (mode == 1 || (mode == 0 && entity->IsPlayerAvatar()))
    CameraManager::GetInstance()->ShakeCamera(argument<int32_t>(args, 1), argument<float>(args, 2) / 1000, 1);
  return true;
}

bool BufferEffectHandler::SetCameraDistanceChange(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(SetCameraDistanceChange, entity, args, info);
  // An empty list returns false instead of throwing, while an unreadable distance counts as 0.
  if (args->size() == 0 || !entity->IsPlayerAvatar()) return false;
  CameraManager::GetInstance()->ChangeCameraDistanceByBuff(argumentOrZero<float>(args, 0));
  return true;
}

bool BufferEffectHandler::AddTimeScale(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddTimeScale, entity, args, info);
  if (isOtherPlayer(entity)) return false;
  // A negative scale becomes 0, so time can stand still but not run backwards. The duration goes
  // from milliseconds to seconds: 1500 becomes 1.5.
  ACTTimeScaleManager::GetInstance()->KeepTimeScale(std::max(argument<float>(args, 0), 0.f),
                                                    argument<float>(args, 1) / 1000);
  return true;
}

bool BufferEffectHandler::DelTimeScale(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(DelTimeScale, entity, args, info);
  // Mirrors AddTimeScale: the end of another player's buff must not cancel a time scale that it
  // never set here.
  if (isOtherPlayer(entity)) return false;
  ACTTimeScaleManager::GetInstance()->CancelTimeScale();
  return true;
}

// ---- the interface

bool BufferEffectHandler::AddNotice(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddNotice, entity, args, info);
  if (!entity->IsPlayerAvatar()) return false;
  const auto notice = make<SystemNoticeDisplayData>();
  // All four arguments are read before the notice is handed over, so a bad one throws and nothing
  // incomplete is shown.
  notice->type = argument<int32_t>(args, 0);
  notice->content = argument<int32_t>(args, 1);
  notice->time = argument<uint32_t>(args, 2);
  notice->priority = argument<int32_t>(args, 3);
  SpaceNoticeActionManager::Instance()->AddSystemNotice(notice);
  return true;
}

bool BufferEffectHandler::DelNotice(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(DelNotice, entity, args, info);
  if (!entity->IsPlayerAvatar()) return false;
  // Sends the kind and text as an event; they have to be the numbers given to add_notice for the
  // event to name the same notice.
  EventDispatcher::TriggerEvent(BattleUIEvents::HIDE_SYSTEM_NOTICE_DISPLAY, argument<int32_t>(args, 0),
                                argument<int32_t>(args, 1));
  return true;
}

bool BufferEffectHandler::AddSkillUIEffect(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(AddSkillUIEffect, entity, args, info);
  if (!entity->IsPlayerAvatar()) return false;
  // The event carries no argument, so it cannot tell which buff sent it; RemoveSkillUIEffect sends
  // its counterpart in the same way.
  EventDispatcher::TriggerEvent(MainUIEvents::ADD_SKILL_UI_EFFECT);
  return true;
}

bool BufferEffectHandler::RemoveSkillUIEffect(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(RemoveSkillUIEffect, entity, args, info);
  if (!entity->IsPlayerAvatar()) return false;
  EventDispatcher::TriggerEvent(MainUIEvents::REMOVE_SKILL_UI_EFFECT);
  return true;
}

bool BufferEffectHandler::SetAnimatorBoolParameter(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(SetAnimatorBoolParameter, entity, args, info);
  if (isOtherPlayer(entity)) return false;
  // The arguments go to the panel as the strings of the row, unparsed, so a mistake in them does
  // not show up here.
  UIManager::Instance()->LuaShowPanel(PanelName::TransformShow, args, 0);
  return true;
}

bool BufferEffectHandler::BuffShowPanel(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(BuffShowPanel, entity, args, info);
  return presentBuff(entity, args, 0);
}

bool BufferEffectHandler::BuffShowPanelMan(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(BuffShowPanelMan, entity, args, info);
  // Looks at the player of this client, not at entity, because the panel opens on his screen. Only
  // vocation 2 is turned away, and then no argument is read; with vocation 1 this one opens and
  // BuffShowPanelWoman does not.
  return PlayerAvatar::Player()->vocation != kFemale && presentBuff(entity, args, kMale);
}

bool BufferEffectHandler::BuffShowPanelWoman(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(BuffShowPanelWoman, entity, args, info);
  return PlayerAvatar::Player()->vocation != kMale && presentBuff(entity, args, kFemale);
}

bool BufferEffectHandler::ShowFunctionBox(EntityCreature* entity, const Args& args, const Info& info) {
  SCRIPTED(ShowFunctionBox, entity, args, info);
  if (isOtherPlayer(entity)) return false;
  // The panel is given just the buff's id, so the keyword needs no arguments.
  UIManager::Instance()->ShowPanel(PanelName::FunctionBox, info->bufferId);
  return true;
}
