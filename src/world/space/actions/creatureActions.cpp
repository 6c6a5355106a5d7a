/*
 * Applies a script record to creatures of the map: buffs, behaviour trees, teleports and speech,
 * besides the player's way of reviving and the goal of his automatic moves. The buff, tree and
 * teleport actions walk the entities, test each against the record's target type and its list of
 * ids, act on those that fit and then finish. The revival action works differently: its OnActive
 * only sets the revival type, and an event finishes it later, which starts its next actions.
 */
#include "world/space/actions/creatureActions.h"

#include "combat/buffs/BufferManager.h"
#include "core/log/LoggerHelper.h"
#include "engine/random.h"
#include "events/SpaceActionEvents.h"
#include "kernel/Method.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityNPC.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"

DESCRIBE(BHEntitySendBuffAction, BHEntityCampAction, BHEntityChangAiAction, BHEntityAiMoveAction,
         BHEntityTeleportSpaceAction, BHEntityPlayTalkAction)

// "All but the listed ones" needs a list.
static bool isOfOtherKind(const EntityDummy& dummy, const Text& monsterIds) {
  return !monsterIds.isEmpty() && !ActionEntitiesUtils::lists(monsterIds, dummy.monster_id());
}

// ---- Buffs

void BHEntitySendBuffAction::OnStart() {
  SCRIPTED(OnStart);
  // Only the region target tests a box in servingsOf, so only it turns the node and adds a
  // trigger.
  if (data()->target_type_i == SendBuffTypeType::SEND_BUFF_APPONIT_REGION) {
    turnAsRecorded();
    addTrigger(wholeBoxSize());
  }
  Active();
}

void BHEntitySendBuffAction::OnActive() {
  SCRIPTED(OnActive);
  const auto entries = ActionEntitiesUtils::keyedEntries(data()->buff_ids_n);
  OrderedMap<int32_t, std::string> parameters;  // of a buff that is listed twice, the later ones count both times
  for (const auto& [buffId, text] : entries) parameters.set(buffId, text);
  // Each serving runs through the whole list of buffs once. An empty entry, or a creature that has
  // left the world, breaks off that round, so the entries after it are skipped too.
  for (const auto& creature : ActionEntitiesUtils::all<EntityCreature>())
    for (int64_t servings = servingsOf(*creature); servings > 0; servings--)
      for (const auto& [buffId, text] : entries) {
        if (parameters[buffId].empty() || !creature->isInWorld) break;
        sendBuff(*creature, buffId, parameters[buffId]);
      }
  Finish();
}

// Tells how many rounds of the buffs a creature gets. For camps and monsters it is the number of
// times the id is listed: "7,7,9" gives monster 7 two rounds and monster 9 one. The other targets
// give one round or none.
int64_t BHEntitySendBuffAction::servingsOf(EntityCreature& creature) const {
  const Text& targets = data()->target_ids_l;
  const auto timesListed = [&](int64_t id) { return std::ranges::count(ActionEntitiesUtils::numbers(targets), id); };
  const auto avatar = cast<EntityAvatar>(&creature);
  const auto dummy = cast<EntityDummy>(&creature);
  switch (data()->target_type_i) {
    case SendBuffTypeType::SEND_BUFF_APPONIT_CAMP_ID: return avatar ? timesListed(avatar->map_camp_id) : 0;
    case SendBuffTypeType::SEND_BUFF_APPONIT_MONSTER_ID: return dummy ? timesListed(dummy->monster_id()) : 0;
    case SendBuffTypeType::SEND_BUFF_UNAPPONIT_MONSTER_ID: return dummy && isOfOtherKind(*dummy, targets);
    case SendBuffTypeType::SEND_BUFF_PLAYER: return cast<PlayerAvatar>(&creature) != nullptr;
    // Here the list is a switch and not a list of ids: "0" means avatars, "1" means dummies.
    case SendBuffTypeType::SEND_BUFF_APPONIT_REGION:
      return ((avatar && targets == "0") || (dummy && targets == "1")) && isInBox(creature);
  }
  return 0;
}

void BHEntitySendBuffAction::sendBuff(EntityCreature& creature, int32_t buffId, const Text& parameters) const {
  const List<std::string> parts(split(parameters.view(), ","));
  const float chance = parse<float>(parts[0]), duration = parse<float>(parts[1]);
  // The draw is in tenths, so a chance of 1 always passes. The negated comparison also turns away
  // a chance that is not a number.
  if (!(chance >= float(eng::range(0, 10)) / 10)) return;
  const bool removes = duration < BufferManager::kEndless;
  // The chance has been drawn by now, so the server is asked only after a pass. The duration is
  // not sent; it only decides between 0, which takes the buff, and 1, which gives it.
  if (data()->target_type_i == SendBuffTypeType::SEND_BUFF_PLAYER && parts.size() > 2 && parts[2] == "1")
    creature.RpcCall("space_buff_from_client_req", {removes ? 0 : 1, buffId});
  else if (removes)
    creature.bufferManager->RemoveBuffer(buffId);
  else
    creature.bufferManager->give(buffId, duration);
}

// ---- Revivals

void BHEntityCampAction::OnEnter() {
  SCRIPTED(OnEnter);
  // The revivals can run out more than once, so the action has to outlive its first Finish to hear
  // the event again.
  _isPersistent = true;
  SetPlayerAvatarBornPos();
}

void BHEntityCampAction::SetPlayerAvatarBornPos() { SCRIPTED(SetPlayerAvatarBornPos); }

void BHEntityCampAction::OnStart() {
  SCRIPTED(OnStart);
  // OnActive doesn't finish the action. This event does, and OnFinish then starts the next
  // actions.
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_ReliveUseOut, bind(this, &BHEntityBase::Finish));
  Active();
}

void BHEntityCampAction::OnActive() {
  SCRIPTED(OnActive);
  _scene->SetReliveType(data()->relive_type_i);
}
void BHEntityCampAction::OnFinish() {
  SCRIPTED(OnFinish);
  TriggerNextActions();
}

// ---- AI

// The tree at that place of the record's list, or the last one of a shorter list.
static void giveTree(EntityDummy& dummy, const EntityChangeAiActionData& record, size_t place) {
  const List<std::string> aiIds(split(record.target_args_l.view(), ","));
  // With two trees listed, place 3 becomes min(3, 1) and takes the second. The id has to be set
  // before ChangeAI, which is not told it.
  dummy.aiID(parse<int32_t>(aiIds[std::min(place, aiIds.size() - 1)]));
  dummy.ChangeAI();
}

// Pairs targets with trees by place. An empty target is skipped but keeps its place: for targets
// "5,,9" and trees "1,2,3", id 9 gets tree 3. An id that is listed twice is switched twice and
// ends with the later tree.
static void giveTreeWhereListed(EntityDummy& dummy, const EntityChangeAiActionData& record, int64_t id) {
  const auto targets = split(record.target_ids_l.view(), ",");
  for (size_t i = 0; i < targets.size(); i++)
    if (!targets[i].empty() && parse<int64_t>(targets[i]) == id) giveTree(dummy, record, i);
}

void BHEntityChangAiAction::OnActive() {
  SCRIPTED(OnActive);
  const auto record = data();
  const int32_t targets = record->target_type_i;
  for (const auto& dummy : ActionEntitiesUtils::all<EntityDummy>()) {
    if (targets == ChangeAiType::CHANGE_AI_ALL_DUMMY) giveTree(*dummy, *record, 0);
    if (targets == ChangeAiType::CHANGE_AI_APPOINT_DUMMY) giveTreeWhereListed(*dummy, *record, dummy->monster_id());
    if (targets == ChangeAiType::CHANGE_AI_UNAPPOINT_DUMMY && isOfOtherKind(*dummy, record->target_ids_l))
      giveTree(*dummy, *record, 0);
    // For this target the list holds action ids, compared with the one the dummy carries instead
    // of its monster id.
    if (targets == ChangeAiType::CHANGE_AI_APPOINT_ACTION_DUMMY) giveTreeWhereListed(*dummy, *record, dummy->actionId);
  }
  Finish();
}

void BHEntityAiMoveAction::OnActive() {
  SCRIPTED(OnActive);
  GameSceneManager::GetInstance()->SetCurrAutoMovePoint(data()->ai_move_point_l.str());
  Finish();
}

// ---- Teleports

static void reportMissingCamps(int32_t targets) {
  if (targets == TeleportSpaceType::TELEPORT_APPOINT_CAMP_ID) LoggerHelper::Error("传送失败，缺少CAMPID");
  if (targets == TeleportSpaceType::TELEPORT_APPOINT_PVE) LoggerHelper::Error("传送失败，缺少PVEID");
  if (targets == TeleportSpaceType::TELEPORT_APPOINT_PVP) LoggerHelper::Error("传送失败，缺少PVPID");
}

void BHEntityTeleportSpaceAction::OnActive() {
  SCRIPTED(OnActive);
  const auto record = data();
  // The goal is copied before anyone moves, so it stays put even if the entity it was taken from
  // is teleported as well.
  const Vec3 goal = record->origin_point_type_i == OriginPointType::Fixed
                        ? record->positionInWholeMetres()
                        : TessikWorld::GetEntity(record->entity_id_i)->position();
  // An empty list is only logged: the loop still runs, and the success actions still start.
  if (record->target_ids_l.isEmpty()) reportMissingCamps(record->target_type_i);
  // The height of the goal is dropped, so (12, 3, 8) sends a creature to (12, 0, 8).
  for (const auto& creature : ActionEntitiesUtils::all<EntityCreature>())
    if (isTarget(*creature)) creature->Teleport({goal.x, 0, goal.z});
  startActions(record->success_actions_l);
  Finish();
}

bool BHEntityTeleportSpaceAction::isTarget(const EntityCreature& creature) const {
  const Text& camps = data()->target_ids_l;
  switch (data()->target_type_i) {
    case TeleportSpaceType::TELEPORT_TRIGER: return creature.id == data()->entity_id_i;
    case TeleportSpaceType::TELEPORT_APPOINT_CAMP_ID: return ActionEntitiesUtils::lists(camps, creature.map_camp_id);
    case TeleportSpaceType::TELEPORT_APPOINT_PVE: return ActionEntitiesUtils::lists(camps, creature.GetCampPveType());
    case TeleportSpaceType::TELEPORT_APPOINT_PVP: return ActionEntitiesUtils::lists(camps, creature.GetCampPvpType());
  }
  return false;
}

void BHEntityTeleportSpaceAction::OnExit() {
  SCRIPTED(OnExit);
  // Both isTarget and the goal read this id, so it is cleared rather than left pointing at the
  // entity of this run.
  _data->entity_id_i = 0;
}

// ---- Speech

void BHEntityPlayTalkAction::OnActive() {
  SCRIPTED(OnActive);
  // The first number is for the bubble, the second for the sound: "1,0" speaks silently. No text
  // at all means both, and a text that is given needs both numbers.
  const List<int32_t> flags(ActionEntitiesUtils::numbers(data()->talk_arg_l.isEmpty() ? "1,1" : data()->talk_arg_l));
  const bool showsBubble = flags[0] != 0, playsSound = flags[1] != 0;
  if (showsBubble || playsSound)
    for (const auto& speaker : speakers()) speaker->Speak(data()->talk_content_i, showsBubble, playsSound);
  Finish();
}

std::vector<Ref<EntityCreature>> BHEntityPlayTalkAction::speakers() const {
  const auto record = data();
  // A number of 0 asks for one speaker. The count matters only for NPCs and monsters.
  const auto kind = uint32_t(record->target_type_arg_i),
             count = uint32_t(record->talk_num_i == 0 ? 1 : record->talk_num_i);
  const auto asCreatures = [](const auto& some) { return std::vector<Ref<EntityCreature>>(some.begin(), some.end()); };
  switch (record->target_type_i) {
    case PlayTalkTargetType::NPC: return asCreatures(ActionEntitiesUtils::GetNPCListFromNPCID(kind, count));
    case PlayTalkTargetType::MONSTER: return asCreatures(ActionEntitiesUtils::GetMonsterListFromMonsterID(kind, count));
    case PlayTalkTargetType::PLAYER: return {PlayerAvatar::Player()};
    case PlayTalkTargetType::TRIGGER_ENTITY:
      // If the creature is gone, this falls out of the switch to the empty list and nobody speaks.
      if (const auto creature = EntityCreature::find(record->entity_id_i)) return {creature};
  }
  return {};
}
