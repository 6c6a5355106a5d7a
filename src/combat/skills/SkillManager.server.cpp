// What the server says of a creature's casts. An answer finds its cast by the id of the skill.
#include "combat/skills/SkillManager.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/AdjustTools.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/server/SkillSubjectManagerServer.h"
#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "features/FeatureManager.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "protocol/skills.h"
#include "world/entities/EntityCreature.h"

// Skips CanDo, as the server has already decided. The caster is put in its place before the cast
// is added, so that the cast starts from there.
void SkillManager::PlaySkillByServer(int32_t skillID, int32_t x, int32_t z, uint8_t face, uint32_t targetID) {
  SCRIPTED(PlaySkillByServer, skillID, x, z, face, targetID);
  if (!_owner || !CombatLogicObjectPool::GetSkillData(skillID)->isKnown()) return;
  standAt(x, z, face);
  server().AddSkill(skillID, targetID);
}

void SkillManager::OnSkillPlayByServer(uint16_t skillID, uint32_t targetID) {
  SCRIPTED(OnSkillPlayByServer, skillID, targetID);
  // The cast must already be in the engine. If it is gone by now, the answer is dropped and no
  // cool-down starts.
  const auto subject = skillSubjectManagerServer->GetCurSkillSubjectByID(skillID);
  if (!subject) return;
  subject->CastSpellResp(targetID);
  coolDownAccepted(*subject);
}

void SkillManager::OnFollowerSkillPlayByServer(uint16_t skillID, int32_t x, int32_t z, uint8_t face,
                                               uint32_t targetID) {
  SCRIPTED(OnFollowerSkillPlayByServer, skillID, x, z, face, targetID);
  const auto subject = skillSubjectManagerServer->GetCurSkillSubjectByID(skillID);
  if (!subject) return;
  // Only after the cast is found, so an answer that comes too late does not move the caster.
  standAt(x, z, face);
  subject->FollowerCastSpellResp(targetID);
  coolDownAccepted(*subject);
}

// The cool-down begins with the server's answer, not with the request. The adjusting records go on
// before GetCD is read, or their changes to the length would be missed; an empty result counts as
// 0.
void SkillManager::coolDownAccepted(SkillSubjectServer& subject) {
  subject.answered();
  AdjustTools::AdjustSkill(&subject, _adjustSkillIDList);
  startCD(subject.skillID, elementOr(SkillSubjectAdjusterServer::GetCD(&subject), 0));
}

void SkillManager::RollBack(int32_t skillID) {
  SCRIPTED(RollBack, skillID);
  skillSubjectManagerServer->RollBack(skillID);
}

void SkillManager::BreakSpellResp(int32_t skillID) {
  SCRIPTED(BreakSpellResp, skillID);
  if (const auto subject = skillSubjectManagerServer->GetCurSkillSubjectByID(skillID)) subject->Break();
}

void SkillManager::ActiveSkillActionByServer(const Ref<PbSpellAction>& spellActionData) {
  SCRIPTED(ActiveSkillActionByServer, spellActionData);
  // An action may be the first thing this engine hears of, so it is bound through server(); the
  // two methods below use it as it stands.
  server().ActiveSkillActionByServer(spellActionData);
}

void SkillManager::OnSetActionOriginByServer(const Ref<PbSpellActionOrigin>& spellActionOrigin) {
  SCRIPTED(OnSetActionOriginByServer, spellActionOrigin);
  skillSubjectManagerServer->OnSetActionOriginByServer(spellActionOrigin);
}

void SkillManager::JudgeSkillActionByServer(uint16_t skillID, uint16_t skillActionID,
                                            const Ref<PbSpellDamageInfo>& skillDamageInfo) {
  SCRIPTED(JudgeSkillActionByServer, skillID, skillActionID, skillDamageInfo);
  skillSubjectManagerServer->JudgeSkillActionByServer(skillID, skillActionID, skillDamageInfo);
}

// Turns centimetres into metres: x = 1250 becomes 12.5. The caster is turned even when FixPosition
// finds it near enough to leave it there.
void SkillManager::standAt(int32_t x, int32_t z, uint8_t face) {
  FixPosition(float(x) * 0.01f, _owner->position().y, float(z) * 0.01f);
  _owner->face(face);
}

void SkillManager::FixPosition(float x, float y, float z) {
  SCRIPTED(FixPosition, x, y, z);
  constexpr float kMinFixDis = 0.5f;
  const Vec3 place(x, _owner->position().y, z);
  if (place.distance(_owner->position()) > kMinFixDis) _owner->Teleport(place);
}

// ---- passive skills

void SkillManager::Rpc(int32_t actionId, const std::vector<Value>& args) {
  SCRIPTED(Rpc, actionId, args);
  // Sent through the world's player and not through _owner, whichever creature this manager
  // belongs to.
  TessikWorld::Player()->ActionRpcCall("passive_spell_req", actionId, args);
}

void SkillManager::LearnedPassiveSkillListReq() {
  SCRIPTED(LearnedPassiveSkillListReq);
  Rpc(int32_t(action_config::ACTION_PASSIVE_SPELL_QUERY), {});
}

void SkillManager::OnPassiveSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnPassiveSpellResp, actionId, errorId, bytes);
  if (FeatureManager::showsError(errorId, bytes)) return;
  // Only the answer to the query is read as a list; other actions end here once their error has
  // been dealt with.
  if (actionId != uint32_t(action_config::ACTION_PASSIVE_SPELL_QUERY)) return;
  const auto equipped = TessikProtoUtils::ParseProto<PbPassiveSpellEquips>(bytes);
  const auto ids = make<List<int32_t>>();
  for (const auto& skill : equipped->passive_spells) ids->items.push_back(int32_t(skill->passive_spell_id));
  PassiveSkillList(ids);
}

SkillManager::Ids SkillManager::PassiveSkillList() const {
  GETTER(PassiveSkillList);
  return passive_skill_list;
}
// Null becomes an empty list. The event goes out on each call, even when the ids are the same as
// before.
void SkillManager::PassiveSkillList(const Ids& value) {
  SETTER(PassiveSkillList, value);
  passive_skill_list = value ? value : make<List<int32_t>>();
  EventDispatcher::TriggerEvent(REFRESH_PASSIVE_SKILL);
}
