/*
 * Turns the live state of one creature into titled, coloured groups of text lines.
 * GetInspectingData empties the list that the base class keeps, and the Update methods then append
 * their groups to it through add, so the order of the calls is the order of the groups on screen.
 * The checks for the skill and buffer managers stand in GetInspectingData; the methods behind them
 * dereference those managers at once. UpdateAnimatorState also stores the model in _actor, which
 * addOwnerState reads later in the same pass.
 */
#include "developer/inspectors/InspectingEntityCreature.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTDataState.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/client/SkillSubjectManager.h"
#include "combat/skills/server/SkillSubjectManagerServer.h"
#include "combat/skills/SkillManager.h"
#include "developer/attributeLists.h"
#include "engine/time.h"
#include "features/dungeon/CopyData.h"
#include "world/ai/EntityAI.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(InspectingEntityCreature)

BeInspectedObject::Groups InspectingEntityCreature::GetInspectingData() {
  SCRIPTED(GetInspectingData);
  clear();
  // The list is already empty at this point, so without a creature the caller gets a list with no
  // groups and not those of the former call.
  if (!_target) return GetInspectingDataList();
  UpdateCampState();
  // Has to run before UpdateStateData: it refreshes _actor, and without that addOwnerState leaves
  // its lines out.
  UpdateAnimatorState();
  UpdateStateData();
  UpdateAIData();
  // The four methods below take *_target->skillManager without a check of their own, so they may
  // only be called under this condition.
  if (_target->skillManager) {
    UpdateLearnSkillData();
    UpdateSkillState();
    UpdateSkillCDData();
    UpdatePlayingSkillData();
  }
  if (_target->bufferManager) UpdateBufferData();
  // Just one of the two runs. UpdateAttriData adds a single group, UpdateClientAttriData one group
  // for each block of attributes.
  if (GameSceneManager::GetInstance()->IsUseClientAttr(_target.get()))
    UpdateClientAttriData();
  else
    UpdateAttriData();
  return GetInspectingDataList();
}

void InspectingEntityCreature::UpdateCampState() {
  InspectingLines lines;
  lines.add("camp_id:{0}", _target->map_camp_id);
  lines.add("pve:{0}", _target->GetCampPveType());
  lines.add("pvp:{0}", _target->GetCampPvpType());
  add("Current Camp State", kWhite, lines);
}

void InspectingEntityCreature::UpdateAnimatorState() {
  // A creature without a model at the moment leaves the former _actor in place. Only when that
  // handle is empty too does the whole group stay away.
  if (const auto model = _target->actor()) _actor = model;
  if (!_actor) return;
  const ACTActorController& body = *_actor->actorController;
  const ACTDataState& state = *_actor->actorState;
  InspectingLines lines;
  lines.add("last:{0}", _actor->animationController->LastAction);
  lines.add("movement:{0}:{1}:{2}", body.movement(), state.MovingSpeedState, state.MovingSpeedTransition);
  lines.add("isSinking:{0}", body.isSinking());
  lines.add("verticalSpeed:{0}", body.verticalSpeed);
  if (const auto& animator = _actor->animationController->animator)
    if (const std::string clip = animator->state().name; !clip.empty()) lines.add("{0}", clip);
  add("Current Animator State", kCyan, lines);
}

// 90 as " 1 011 010".
static std::string groupedBits(uint32_t bits) {
  // Takes the lowest bit first and puts each digit in front of the former ones. The do loop runs
  // at least once, so 0 gives the digit "0" and not an empty text.
  std::string digits;
  do digits.insert(0, 1, char('0' + bits % 2));
  while (bits /= 2);
  // Puts a space before each group of three, from the right, so that the positions still to come
  // don't shift. For 90 the digits are "1011010": `at` is 4, then 1, then -2, which max turns into
  // 0. The result therefore starts with one space, whatever the number of digits.
  for (int at = int(digits.size()) - 3; at > -3; at -= 3) digits.insert(size_t(std::max(at, 0)), " ");
  return digits;
}

void InspectingEntityCreature::UpdateStateData() {
  const EntityCreature& c = *_target;
  InspectingLines lines;
  lines.add("state_cell:{0}", groupedBits(c.state_cell));
  if (c.stateManager) lines.add("currentState:{0}", groupedBits(c.stateManager->currentState()));
  if (const auto& moves = c.moveManager)
    lines.add("speed:{0}-moveSpeed:{1}-speedMlps:{2}", c.speed(), moves->curMoveSpeed(),
              int32_t(moves->speedMlps.size()));
  lines.add("dbid:{0}", c.dbid());
  // Adds lines just for the player and for monsters, and none while _actor is empty.
  addOwnerState(lines);
  if (const auto& moves = c.moveManager) {
    lines.add("defaultAccordingMode:{0}", moves->defaultAccordingMode);
    lines.add("accordingMode:{0}", moves->accordingMode());
  }
  lines.add("maxhp:{0} - hp:{1}", c.max_hp, c.cur_hp);
  lines.add("maxep:{0} - ep:{1}", c.max_ep, c.cur_ep);
  lines.add("target_id:{0}", c.target_id);
  addPlayerState(lines);
  // Each name is both the label and the key for getMember, so it must stay equal to the name of
  // the member. Whoever renames such a field has to change the text here as well.
  if (cast<EntityAvatar>(_target.get()))
    for (const char* name :
         {"vocation", "cloth_dress_id", "weapon_dress_id", "soulcalibur_dress_id", "great_weapon_dress_id",
          "magic_weapon_dress_id", "wing_dress_id", "matrix_dress_id", "ride_id", "active_ride_id"})
      lines.add("{0}:{1}", name, getMember(c, name));
  if (const auto model = c.actor()) lines.add("actorpos:{0} - entitypos:{1}", model->position(), c.position());
  // One line for each entry of CharacterAction, with its number as the label. The value is the
  // result of the comparison: true where GetState gives 0.
  if (c.stateManager)
    for (const EnumType::Entry& action : CharacterAction::names().entries())
      lines.add("{0}:{1}", action.value, c.stateManager->GetState(int32_t(action.value)) == 0);
  add("Current State", kCyan, lines);
}

// Relies on _actor as UpdateAnimatorState left it. The player is tried first, then the monster;
// for other creatures `lines` stays as it was.
void InspectingEntityCreature::addOwnerState(InspectingLines& lines) const {
  if (!_actor) return;
  if (const auto player = cast<PlayerAvatar>(_target.get())) {
    lines.add("exp:{0}", player->exp());
    lines.add("task_monster_id:{0}", player->task_monster_id);
    lines.add("team_id:{0}", player->team_id);
  } else if (const auto monster = cast<EntityMonsterBase>(_target.get())) {
    lines.add("drop_owner_id:{0}", monster->drop_owner_id());
    lines.add("drop_team_id:{0}", monster->drop_team_id());
  }
}

// Needs both a target that is the PlayerAvatar and the CopyData of the player; if one is missing,
// no line is added. The dungeon values come from CopyData, the tired values by name from the
// avatar.
void InspectingEntityCreature::addPlayerState(InspectingLines& lines) const {
  const auto player = cast<PlayerAvatar>(_target.get());
  const auto dungeons = ofPlayer<CopyData>();
  if (!player || !dungeons) return;
  lines.add("world_level:{0}", dungeons->world_level);
  lines.add("cross_world_level:{0}", dungeons->cross_world_level());
  lines.add("kill_num:{0}", dungeons->kill_num());
  for (const char* name : {"tired_value", "home_tired", "cross_domain_tired", "animal_tired_value", "ancient_tired"})
    lines.add("{0}:{1}", name, getMember(*player, name));
}

void InspectingEntityCreature::UpdateAIData() {
  // Uses the add that takes one text instead of a list of lines. A creature without an AI shows 0.
  add("Current AI:", kCyan, Value(toText(_target->entityAI ? _target->entityAI->aiID : 0)));
}

// ---- Skills

void InspectingEntityCreature::UpdateLearnSkillData() {
  const SkillManager& skills = *_target->skillManager;
  InspectingLines lines;
  std::string learned;
  // Kept in a local so that the list outlives the loop, even if the call hands out a fresh Ref.
  const auto ids = skills.GetLearnedSkillList();
  for (const int32_t id : *ids) learned += toText(id) + " ";
  lines.add("{0}", learned);
  // One line for each position, with its pairs of kind and id inside the brackets. Position 2 with
  // the pairs 0:11 and 1:12 reads "2:[0:11,1:12,]"; the last comma stays.
  for (const auto& [position, byBuff] : *skills.posToSkillIDListMap) {
    std::string line = toText(position) + ":[";
    for (const auto& [kind, id] : *byBuff) line += fmt("{0}:{1},", kind, id);
    lines.add("{0}]", line);
  }
  for (const int32_t id : *skills.slottedSkillList) lines.add("slotted:{0},", id);
  add("Current Learned Skills", kWhite, lines);
}

void InspectingEntityCreature::UpdateSkillState() {
  const SkillManager& skills = *_target->skillManager;
  const bool isServers = skills.inServerMode();
  InspectingLines lines;
  // Generic, because the server's and the client's manager are different types that both offer
  // GetCurSkillSubjects.
  const auto list = [&](const auto& manager) {
    for (const auto& cast : manager->GetCurSkillSubjects()) lines.add("{0}:{1}", cast->skillID, cast->curState);
  };
  // In server mode a missing manager means no group at all, while in client mode the group still
  // appears, without lines.
  if (isServers && !skills.skillSubjectManagerServer) return;
  if (isServers)
    list(skills.skillSubjectManagerServer);
  else if (skills.skillSubjectManager)
    list(skills.skillSubjectManager);
  add(isServers ? "Current Server Skill State" : "Current Client Skill State", kGrey, lines);
}

void InspectingEntityCreature::UpdateSkillCDData() {
  const SkillManager& skills = *_target->skillManager;
  // The ends of the cooldowns are points on this same clock, so the time left is end minus now: an
  // end of 12.5 at 10.0 shows as 2.50.
  const double now = eng::realTimeD();
  std::string line;
  if (const double left = skills.GetCommonCD() - now; left > 0) line += fmt("commonCD:{0:F2} ", left);
  const auto cooldowns = skills.GetSkillCDs();
  for (const auto& [group, end] : *cooldowns)
    if (end >= now) line += fmt("{0}:{1:F2} ", group, end - now);
  // Everything was gathered into one line. It is added even when nothing is cooling down, and the
  // group then holds one empty line.
  add("Current Skills CD", kWhite, InspectingLines{{line}});
}

// Lists each event as [mainID,eventIdx,delay]. The brackets around the whole are there without
// events too: " Event:()".
static std::string GetEventsString(const SkillData::Events& eventList) {
  std::string text = " Event:(";
  for (const auto& event : *eventList) text += fmt(" [{0},{1},{2}] ", event->mainID, event->eventIdx, event->delay);
  return text + ")";
}

// Both modes write one line for each running cast with its events. Only the client's casts also
// yield their actions, as child groups.
void InspectingEntityCreature::UpdatePlayingSkillData() {
  const SkillManager& skills = *_target->skillManager;
  InspectingLines lines;
  std::vector<Ref<InspectingData>> actions;
  const auto addCast = [&](const SkillWork& cast) {
    lines.add("Skill:{0}{1}", cast.skillID, GetEventsString(cast.GetSkillEventList()));
  };
  if (skills.inServerMode()) {
    if (skills.skillSubjectManagerServer)
      for (const auto& cast : skills.skillSubjectManagerServer->GetCurSkillSubjects()) addCast(*cast);
  } else if (skills.skillSubjectManager) {
    for (const auto& cast : skills.skillSubjectManager->GetCurSkillSubjects()) {
      addCast(*cast);
      for (const auto& creator : cast->GetSkillActionList()) {
        actions.push_back(make<InspectingData>());
        actions.back()->title = "Action:";
        actions.back()->value = toText(creator->id);
        actions.back()->color = kBlue;
      }
    }
  }
  // add returns the group that now stands in the list, so the children set here belong to the
  // shown group and not to a copy.
  add("Current Playing Skills", kGreen, lines).children = actions;
}

void InspectingEntityCreature::UpdateBufferData() {
  const BufferManager& buffs = *_target->bufferManager;
  InspectingLines lines;
  const auto ids = buffs.GetCurBufferIDList();
  for (const int32_t id : *ids) lines.add("Buffer:{0} r:{1:F2}s", id, buffs.GetBufferRemainTime(id));
  add("Current Buffers", kYellow, lines);
}

// ---- Attributes. A pet of the player has his.

static EntityCreature& bearerOf(EntityCreature& creature) {
  // Dereferences the player for his pet, so a player has to exist whenever such a pet is
  // inspected.
  return creature.IsPlayerAvatarPet() ? static_cast<EntityCreature&>(*PlayerAvatar::Player()) : creature;
}
static void list(InspectingLines& lines, const std::vector<ShownAttribute>& attributes) {
  for (const ShownAttribute& one : attributes)
    lines.add("Attri:id:{0}   name:{1} value:{2:F8}", one.id, one.name, one.value);
}

void InspectingEntityCreature::UpdateAttriData() {
  InspectingLines lines;
  // The dictionary comes from the bearer, which for a pet is the player, but the first argument
  // remains the inspected creature itself.
  list(lines, setAttributes(*_target, bearerOf(*_target).GetAttributeDict()));
  add("Current Attris", kGreen, lines);
}
void InspectingEntityCreature::UpdateClientAttriData() {
  // The blocks, too, are asked of the bearer, and the title of each block goes into the title of
  // its group.
  for (const AttributeBlock& block : clientAttributes(bearerOf(*_target))) {
    InspectingLines lines;
    list(lines, block.attributes);
    add(fmt("Current Attris({0})", block.title), kGreen, lines);
  }
}
