/*
 * Holds the inspectors for the player, avatars, dummies, drops, the camera, dramas, effects, space
 * actions, the object pool and the file system. Each GetInspectingData empties its own list, reads
 * the present state from its target or from a global manager, and appends groups of lines. Where
 * the target is gone, most return the emptied list; the camera returns null instead.
 */
#include "developer/inspectors/inspectors.h"

#include "actor/ACTActor.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/equipment/ACTEquipController.h"
#include "assets/ObjectPool.h"
#include "combat/drops/EntityDeathDropItem.h"
#include "combat/drops/EntityDropItem.h"
#include "combat/movement/inputStates.h"
#include "combat/skills/SkillManager.h"
#include "combat/skills/SpellData.h"
#include "storage/packed/TessikFileSystem.h"
#include "world/ai/EntityAI.h"
#include "world/cameras/OneVsOneMotion.h"
#include "world/cameras/TessikMainCamera.h"
#include "world/drama/DramaManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerActionManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerTimerManager.h"
#include "world/space/actions/BHEntityBase.h"
#include "world/space/SpaceActionInspectingManager.h"

DESCRIBE(InspectingPlayerAvatar, InspectingAvatar, InspectingEntityDummy, InspectingEntityPuppet,
         InspectingEntityVehicle, InspectingEntityAirVehicle, InspectingEntityPreview, InspectingEntityDropItem,
         InspectingEntityClientDropItem, InspectingCamera, InspectingDrama, InspectingVisibleFx,
         InspectingActionEntities, InspectingActionEntity, InspectingObjectPool, InspectingTessikFileSystem)

// ---- The player

BeInspectedObject::Groups InspectingPlayerAvatar::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  // The Update methods below use _target without asking again, so this check has to come before
  // them.
  if (!_target) return GetInspectingDataList();
  UpdateServerTime();
  UpdatePlayerSkillInfo();
  UpdatePlayerActions();
  UpdatePlayerState();
  UpdateControlStickState();
  UpdateUIState();
  return GetInspectingDataList();
}

void InspectingPlayerAvatar::UpdateServerTime() {
  const PlayerTimerManager& clock = *PlayerTimerManager::GetInstance();
  InspectingLines lines;
  lines.add("  {0} ms:{1}", clock.GetNowServerDateTime(), clock.GetNowServerMillisecond());
  add("ServerTime:", kCyan, lines);
}

void InspectingPlayerAvatar::UpdatePlayerSkillInfo() {
  // Expects a player who already has his skillManager; unlike the inspector for creatures, nothing
  // here asks for it first.
  const SkillManager& skills = *_target->skillManager;
  std::string learned, byPosition;
  // Two sources stand side by side in this group: the learned ids come from SpellData, the ids by
  // position from the SkillManager.
  for (const int32_t id : *ofPlayer<SpellData>()->SpellList) learned += toText(id) + ",";
  const auto skillsByPosition = skills.GetCurPosSkillIDMap();
  for (const auto& [position, id] : *skillsByPosition) byPosition += fmt("{0}:{1} ", position, id);
  InspectingLines lines;
  lines.add("inServerMode:{0}", skills.inServerMode());
  lines.add("learnedSkillListServer:{0}", learned);
  lines.add("pos&skill:{0}", byPosition);
  add("PlayerActionSkillInfo:", kCyan, lines);
}

void InspectingPlayerAvatar::UpdatePlayerActions() {
  const PlayerActionManager& actions = *PlayerActionManager::GetInstance();
  const Ref<BaseAction> current = actions.GetCurrentAction();
  InspectingLines lines;
  // Shows the type of the running action, or nothing behind the colon when there is none.
  lines.add("currentAction:{0}", current ? current->type().name : "");
  lines.add("waitingCount:{0}", int32_t(actions.GetWaitingQueue()->size()));
  add("PlayerActionInfo:", kCyan, lines);
}

void InspectingPlayerAvatar::UpdatePlayerState() {
  InspectingLines lines;
  lines.add("canBeAttached:{0}", _target->canBeAttached);
  lines.add("isActiveMoving:{0}", _target->isActiveMoving);
  lines.add("manualLockId: {0}", _target->manualLockId());
  add("PlayerState:", kCyan, lines);
}

void InspectingPlayerAvatar::UpdateControlStickState() {
  InspectingLines lines;
  // Strength and direction are static values of ControlStickState, so they don't depend on
  // _target.
  lines.add("strength:{0}", ControlStickState::strength);
  lines.add("direction:{0}", ControlStickState::direction);
  add("ControlStickState:", kCyan, lines);
}
void InspectingPlayerAvatar::UpdateUIState() {
  InspectingLines lines;
  lines.add("ControlStickState:{0}", ControlStickState::direction);
  add("UIState:", kYellow, lines);
}

// ---- Other creatures, and drops

BeInspectedObject::Groups InspectingAvatar::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  // The model is needed as well as the avatar, because the default cloth is read from the model's
  // equipController.
  if (!_target || !_target->actor()) return GetInspectingDataList();
  InspectingLines lines;
  lines.add("facade:{0}", _target->facade);
  lines.add("defaultClothID:{0}", _target->actor()->equipController->equipCloth->defaultEquipID);
  // Each label also names the member to read: the part before the colon goes to getMember, the
  // whole label to the screen. "ride_id: " reads ride_id and keeps its space before the value. A
  // label without the exact member name in front of its colon would ask for the wrong member.
  for (const char* label :
       {"owner_id: ", "team_follow_num: ", "active_ride_id: ", "ride_id: ", "level:", "vocation: ", "accessory_id:",
        "armor_id:", "shoes_id:", "weapon_id:", "cloth_dress_id:", "great_weapon_dress_id:", "magic_weapon_dress_id:",
        "soulcalibur_dress_id:", "weapon_dress_id:", "wing_dress_id:"})
    lines.add("{0}{1}", label, getMember(*_target, split(label, ":")[0]));
  add("AvatarEquipInfo:", kCyan, lines);
  InspectingLines others;
  others.add("fight_force:{0}", _target->fight_force);
  add("AvatarOtherInfo:", kGreen, others);
  return GetInspectingDataList();
}

// The title that the dummy's inspector and those of both kinds of drops give to their group.
static constexpr const char* kBlackBoard = "Current AIBlackBoard State";

BeInspectedObject::Groups InspectingEntityDummy::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  // Without an AI there is no blackboard to read, so the list stays empty.
  if (!_target || !_target->entityAI) return GetInspectingDataList();
  const BTBlackBoard& board = *_target->entityAI->blackBoard;
  InspectingLines lines;
  lines.add("aiState:{0}", board.aiState);
  lines.add("enemyId:{0}", board.enemyId);
  add(kBlackBoard, kCyan, lines);
  return GetInspectingDataList();
}

BeInspectedObject::Groups InspectingEntityDropItem::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  if (!_target) return GetInspectingDataList();
  InspectingLines lines;
  lines.add("belongAvatar:{0}", _target->belongAvatar);
  lines.add("type_id:{0}", _target->type_id());
  lines.add("entity_position:{0}", _target->position());
  add(kBlackBoard, kCyan, lines);
  return GetInspectingDataList();
}

BeInspectedObject::Groups InspectingEntityClientDropItem::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  if (!_target) return GetInspectingDataList();
  InspectingLines lines;
  lines.add("belongAvatar:{0}", _target->belongAvatar);
  lines.add("type_id:{0}", _target->type_id());
  lines.add("isServerItem:{0}", _target->isServerItem);
  lines.add("picked:{0}", _target->picked);
  lines.add("pickType:{0}", _target->pickType);
  lines.add("entity_position:{0}", _target->position());
  add(kBlackBoard, kCyan, lines);
  return GetInspectingDataList();
}

// ---- The world

BeInspectedObject::Groups InspectingCamera::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  // Covers a missing camera and a camera without a current motion in one value.
  const Ref<BaseCameraMotion> motion = _target ? _target->currentCameraMotion() : nullptr;
  // Returns null and not the emptied list, so callers have to check the result before they walk
  // through it.
  if (!motion) return nullptr;
  InspectingLines lines;
  lines.add("CurState:{0}", _target->currentMotionType());
  add("CameraState:", kYellow, lines);
  // The second group appears only while the current motion is a OneVsOneMotion, whose values the
  // base type doesn't offer here.
  if (const auto fight = cast<OneVsOneMotion>(motion)) {
    InspectingLines more;
    more.add("[X]: {0}", fight->selfToCenter);
    more.add("[Distance]: {0}", fight->distance);
    more.add("[RotationX]: {0}", fight->rotation.x);
    more.add("[Theta]: {0}", fight->theta);
    add("OneVsOne:", kYellow, more);
  }
  return GetInspectingDataList();
}

BeInspectedObject::Groups InspectingDrama::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  InspectingLines lines;
  // The group is added in any case; without dramas it has a title and no lines.
  const auto dramas = DramaManager::GetInstance()->GetDramas();
  for (const auto& [key, drama] : *dramas)
    lines.add("[drama]{0}[mark]{1} [pos]{2}:{3} [state]{4}", drama->name, drama->dramaKey, drama->runningPos,
              drama->runningActionName, drama->running());
  add("DramaState:", kYellow, lines);
  return GetInspectingDataList();
}

BeInspectedObject::Groups InspectingVisibleFx::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  // The effects are fetched once, so the totals and the four lists below are all made from the
  // same set.
  const auto effects = ACTVisualFXManager::GetInstance()->visualFXList();
  const int32_t skillEffects = ACTVisualFXManager::GetInstance()->skillFxCount();
  InspectingLines lines;
  lines.add("所有人物特效总数：{0}", int32_t(effects.size()));
  lines.add("所有人物技能特效个数：{0}", skillEffects);
  // Derived, not counted: all effects less the skill effects. With 30 effects of which 12 belong
  // to skills, 18 is shown.
  lines.add("所有人物buff特效个数：{0}", int32_t(effects.size()) - skillEffects);
  // Writes a blank line, a heading, the names of the matching effects and their number into
  // `lines`, and returns that number. Being a lambda, it shares `lines` and `effects` with the
  // method.
  const auto list = [&](const char* kind, int32_t budgetClass, bool isHigh) {
    const std::string priority = isHigh ? "(H)：" : "(非H)：";
    lines.add("");
    lines.add("所有人物{0}特效列表{1}", kind, priority);
    int32_t count = 0;
    for (const auto& effect : effects) {
      // Skips an effect of another class, or one whose priority doesn't match: with isHigh only
      // those of priority H pass, without it only the others.
      if (effect->budgetClass != budgetClass || (effect->priority == VisualFXPriority::H) != isHigh) continue;
      lines.add("{0}", effect->perfabName);
      count++;
    }
    lines.add("所有人物{0}特效个数{1}{2}", kind, priority, count);
    return count;
  };
  // The calls do two things: they append their part to the text, in this order, and leave the
  // counts in the fields, where they stay until the next call. An effect whose class is neither
  // SKILL_FX nor BUFF_FX is in the total but in none of the lists.
  HSkillFxCount = list("技能", FxType::SKILL_FX, true);
  NotHSkillFxCount = list("技能", FxType::SKILL_FX, false);
  HBuffFxCount = list("Buff", FxType::BUFF_FX, true);
  NotHBuffFxCount = list("Buff", FxType::BUFF_FX, false);
  add("VisibleFx:", kCyan, lines);
  return GetInspectingDataList();
}

BeInspectedObject::Groups InspectingActionEntities::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  using Records = SpaceActionInspectingManager;
  const auto list = [&](const char* title, int32_t type, Color color) {
    // No target and no records for this type both come out as null, and then this type gets no
    // group. Records that exist but are empty still give a group with a title.
    const Records::Cache entries = _target ? _target->GetInspectingCache(type) : nullptr;
    if (!entries) return;
    InspectingLines lines;
    for (const auto& entry : *entries) lines.add("{0}--{1}", entry->time, entry->actionId);
    // Sorts the finished lines, which have the time in front. The order is that of text, not of
    // numbers: a line that starts with "10" comes before one that starts with "9".
    std::ranges::sort(lines.all);
    add(title, color, lines);
  };
  list("Create:", Records::kCreated, kYellow);
  list("Trig:", Records::kTriggered, kMagenta);
  list("Destroy:", Records::kDestroyed, kCyan);
  return GetInspectingDataList();
}

BeInspectedObject::Groups InspectingActionEntity::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  // An action entity that is gone leaves the list empty.
  if (!_target) return GetInspectingDataList();
  InspectingLines lines;
  lines.add("action_id:{0}", _target->GetActionID());
  lines.add("id:{0}", _target->GetID());
  lines.add("status:{0}", _target->GetStatus());
  add("State:", kCyan, lines);
  return GetInspectingDataList();
}

// ---- Assets and files

BeInspectedObject::Groups InspectingObjectPool::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  InspectingLines loads;
  // Here the count stands before the path, while the references below have the path first, because
  // they are grouped and sorted by it.
  const auto loaded = ObjectPool::Instance()->GetAssetLoadedCountSet();
  for (const auto& [path, count] : *loaded) loads.add("{0} : {1}", count, path);
  add("AssetRecordInfo:", kWhite, loads);
  OrderedMap<std::string, std::vector<std::string>> byFolder;
  const auto counts = ObjectPool::assetReferenceCountDict();
  for (const auto& [path, count] : *counts) {
    const std::string line = fmt("{0} : {1}", path, count);
    // The key is the part before the first slash. "ui/icons/a" with a count of 3 becomes the line
    // "ui/icons/a : 3" under "ui".
    byFolder.getOrAdd(split(line, "/")[0]).push_back(line);
  }
  InspectingLines references;
  // Bound by reference without const, since the lines are sorted in place.
  for (auto& [folder, lines] : byFolder) {
    references.add("{0}:", folder);
    // Sorting has to happen before the lines are copied into the one flat list; afterwards the
    // lines of different folders would mix with each other and with the headings.
    std::ranges::sort(lines);
    references.all.insert(references.all.end(), lines.begin(), lines.end());
  }
  add("ReferenceInfo:", kGreen, references);
  return GetInspectingDataList();
}

BeInspectedObject::Groups InspectingTessikFileSystem::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  InspectingLines lines;
  const auto files = TessikFileSystem::Instance()->fileIndexes();
  // Shows for each name the type of its index entry, not the content of that entry.
  for (const auto& [name, file] : *files) lines.add("{0} : {1}", name, file->type().name);
  add("FileIndexesInfo(:", kWhite, lines);
  return GetInspectingDataList();
}
