// The keywords that make and direct entities. The first argument names one; when it is missing, nothing happens.
#include "world/drama/Drama.h"
#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "combat/buffs/BufferManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "core/random/TessikMathUtils.h"
#include "events/CGEvent.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/TessikWorld.h"
#include "world/drama/DramaUtils.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/entities/EntityNPC.h"
#include "world/player/PlayerAvatar.h"

namespace {
Ref<EntityCreature> performerOf(const DramaAction& action) {
  return DramaUtils::GetCreatureByEntityDramaID(argumentOf(action, 1));
}
Vec3 vectorOf(const DramaAction& action, int number) { return DramaUtils::StringToVector3(argumentOf(action, number)); }

void walkAsTold(const DramaAction& action, const MoveManager::OnEnd& onArrival) {
  const auto creature = performerOf(action);
  if (!creature) return;
  const float speed = numberOf<float>(action, 3);
  // A speed of exactly -1 stands for the creature's current speed.
  creature->moveManager->MoveByLine(vectorOf(action, 2), speed == -1 ? creature->moveManager->curMoveSpeed() : speed,
                                    onArrival, true, false, 0);
}

// Makes the remote call only if the script's flag isn't 0 and the performer is the player. The
// flag's place is passed in because AddBuff has one argument more in front of it than RemoveBuff.
void reportDramaBuff(const DramaAction& action, int flagNumber, int32_t isAdded) {
  if (numberOf<int32_t>(action, flagNumber) != 0 && argumentOf(action, 1) == DramaUtils::PLAYER)
    PlayerAvatar::Player()->RpcCall("buff_action_req", {Value(isAdded), Value(numberOf<int32_t>(action, 2))});
}
}  // namespace

void Drama::CreateEntity(const DramaAction& action) {
  SCRIPTED(CreateEntity, action);
  // Here argument 1 is the kind of entity to create, and argument 2 is the drama id by which later
  // keywords name it.
  const auto dramaId = numberOf<uint32_t>(action, 2), typeId = numberOf<uint32_t>(action, 3);
  const Vec3 position = vectorOf(action, 4);
  const float yaw = numberOf<float>(action, 5);
  const bool showsBirth = numberOf<int32_t>(action, 6) != 0;
  // The callback captures the locals by reference, so it has to run before this method returns.
  const auto created = TessikWorld::CreateEntity(argumentOf(action, 1), [&](const Ref<Entity>& entity) {
    entity->SetPosition(position);
    entity->SetRotation(Quat::euler(0, yaw, 0));
    // Camps, type id and the birth flag are set before InitDramaEntity, so that it finds them in
    // place.
    if (const auto creature = cast<EntityCreature>(entity)) creature->camp_pvp_type = creature->camp_pve_type = 1;
    if (const auto monster = cast<EntityMonsterBase>(entity)) {
      monster->monster_id(typeId);
      if (!showsBirth) monster->is_not_play_spawn_anim = 1;
      monster->InitDramaEntity();
    } else if (const auto npc = cast<EntityNPC>(entity)) {
      npc->npc_id = int32_t(typeId);
      npc->InitDramaEntity();
    }
  });
  // The id exists only once the entity is made. Until this link is set, other keywords can't find
  // the entity by its drama id.
  DramaUtils::BindEntityIDAndEntityDramaID(created->id, dramaId);
}

void Drama::DestroyEntity(const DramaAction& action) {
  SCRIPTED(DestroyEntity, action);
  // An entity id of 0 means that none was found, and then nothing is destroyed.
  if (const uint32_t entityId = DramaUtils::FindEntityIDByEntityDramaID(argumentOf(action, 1)))
    TessikWorld::DestroyEntity(entityId);
}

void Drama::DestroyEntities(const DramaAction& action) {
  SCRIPTED(DestroyEntities, action);
  DramaUtils::DestroyEntities();
}

void Drama::TeleportEntity(const DramaAction& action) {
  SCRIPTED(TeleportEntity, action);
  // Looks up an entity of any kind, where most keywords here need a creature.
  if (const auto entity = DramaUtils::GetEntityByEntityDramaID(argumentOf(action, 1)))
    entity->Teleport(vectorOf(action, 2));
}

void Drama::RotateEntity(const DramaAction& action) {
  SCRIPTED(RotateEntity, action);
  if (const auto creature = performerOf(action)) creature->actor()->TurnTo(vectorOf(action, 2));
}

void Drama::SetAttr(const DramaAction& action) {
  SCRIPTED(SetAttr, action);
  const auto creature = performerOf(action);
  const std::string property = argumentOf(action, 2);
  // A property the creature doesn't have is passed over without a message.
  if (!creature || !hasMember(*creature, property)) return;
  // The type of the present value decides how argument 3 is read: for a member holding the float
  // 1.5, the text 2 is stored as the float 2. Members of types other than these three stay as they
  // are.
  const Value old = getMember(*creature, property);
  if (old.is<int32_t>())
    setMember(*creature, property, numberOf<int32_t>(action, 3));
  else if (old.is<float>())
    setMember(*creature, property, numberOf<float>(action, 3));
  else if (old.is<std::string>())
    setMember(*creature, property, argumentOf(action, 3));
}

void Drama::MoveTo(const DramaAction& action) {
  SCRIPTED(MoveTo, action);
  walkAsTold(action, nullptr);
}

void Drama::MoveToAndForward(const DramaAction& action) {
  SCRIPTED(MoveToAndForward, action);
  // Half the angle goes to face, so that 0 to 359 fits into one byte: 270 becomes 135, and so does
  // 271.
  const uint8_t face = low8(numberOf<int32_t>(action, 4) / 2);
  // Copies the byte into the callback, because the walk ends after this method has returned.
  walkAsTold(action, [face](EntityCreature* creature) { creature->face(face); });
}

void Drama::PlaySkill(const DramaAction& action) {
  SCRIPTED(PlaySkill, action);
  if (const auto creature = performerOf(action)) creature->skillManager->PlaySkill(numberOf<int32_t>(action, 2), 0);
}

void Drama::PlayAction(const DramaAction& action) {
  SCRIPTED(PlayAction, action);
  if (const auto creature = performerOf(action))
    creature->actor()->animationController->PlayAction(numberOf<int32_t>(action, 2));
}

void Drama::PlayTalk(const DramaAction& action) {
  SCRIPTED(PlayTalk, action);
  // Bits of argument 2, which can be combined: 1 shows the speech, 2 voices it, 3 does both.
  constexpr int32_t kShown = 1, kVoiced = 2;
  const auto creature = performerOf(action);
  if (!creature) return;
  const auto flags = numberOf<int32_t>(action, 2);
  const auto lines = split(argumentOf(action, 3), ",");
  // Argument 3 may list several speeches, and one is drawn at random: from 101,102 either may be
  // spoken. An index out of bounds would throw, which ExecuteAction logs.
  const auto speech = parse<int32_t>(lines.at(TessikMathUtils::Random(0, int32_t(lines.size()))));
  creature->SpeakInSpeechValue(speech, false, flags & kVoiced);
  if (flags & kShown) EventDispatcher::TriggerEvent(CGEvent::SHOW_CG_SPEECH, uint32_t(creature->id), speech);
}

void Drama::AddBuff(const DramaAction& action) {
  SCRIPTED(AddBuff, action);
  const auto creature = performerOf(action);
  if (!creature) return;
  creature->bufferManager->give(numberOf<int32_t>(action, 2), numberOf<float>(action, 3));
  // The buff is given here first and then reported, with the flag in argument 4.
  reportDramaBuff(action, 4, 1);
}

void Drama::RemoveBuff(const DramaAction& action) {
  SCRIPTED(RemoveBuff, action);
  const auto creature = performerOf(action);
  if (!creature) return;
  creature->bufferManager->RemoveBuffer(numberOf<int32_t>(action, 2), 0);
  // With no duration among the arguments, the flag is argument 3 here.
  reportDramaBuff(action, 3, 0);
}
