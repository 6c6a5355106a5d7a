/*
 * Sends the requests about spells and applies what the server tells of slots and learned skills to
 * the SkillManager of the creature named in the message. A message for a creature that is not
 * found, or that has no SkillManager, is dropped. ReplacePetSkill talks to no server: it edits the
 * list that it is given.
 */
#include "combat/skills/SpellManager.h"

#include "combat/skills/CombatSystemTools.h"
#include "combat/skills/SkillManager.h"
#include "core/action_config.h"
#include "kernel/Method.h"
#include "protocol/skills.h"
#include "tables/combat/skill_helper.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(SpellManager)

void SpellManager::SpellProficient(int32_t groupId) {
  SCRIPTED(SpellProficient, groupId);
  request(ACTION_SPELL_PROFICIENT, groupId);
}
void SpellManager::GetLearnedSpells() {
  SCRIPTED(GetLearnedSpells);
  request(ACTION_SPELL_GET_LEARNED_SPELLS);
}
void SpellManager::GetSpellSlots() {
  SCRIPTED(GetSpellSlots);
  request(ACTION_SPELL_GET_SPELL_SLOTS);
}
ANSWER(OnSpellResp, SpellManager, OnSpellResp)
void SpellManager::OnSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnSpellResp, actionId, errorId, bytes);
}
void SpellManager::SetPetSkill() { SCRIPTED(SetPetSkill); }

SpellManager::Ids SpellManager::ReplacePetSkill(int32_t skillId, const Ids& spellList) {
  SCRIPTED(ReplacePetSkill, skillId, spellList);
  const auto skill = GameData::spell::table[skillId];
  // Changes the caller's list in place. If 12 and the new skill 20 share a position, {11, 12, 13}
  // becomes {11, 20, 13}; if no entry shares it, the result is {11, 12, 13, 20}. A skill without a
  // table row matches nothing and is appended.
  const auto rival = std::ranges::find_if(spellList->items, [&](int32_t id) {
    const auto other = GameData::spell::table[id];
    return skill && other && other->pos() == skill->pos();
  });
  if (rival == spellList->end())
    spellList->items.push_back(skillId);
  else
    *rival = skillId;
  return spellList;
}

static Ref<SkillManager> skillsOfEntity(uint32_t id) {
  const auto creature = CombatSystemTools::GetCreatureByID(id);
  return creature ? creature->skillManager : nullptr;
}

void SpellManager::EntitySpellSlotsResp(const Bytes& bytes) {
  SCRIPTED(EntitySpellSlotsResp, bytes);
  const auto message = TessikProtoUtils::ParseProto<PbEntitySpellSlots>(bytes);
  if (const auto skills = skillsOfEntity(message->ent_id))
    skills->SetSlottedSkillList(
        make<List<int32_t>>(std::vector<int32_t>(message->spell_slots.begin(), message->spell_slots.end())));
}

// Only those count that are on its bar, or that a buff can put there.
void SpellManager::EntityLearnedSpellResp(const Bytes& bytes) {
  SCRIPTED(EntityLearnedSpellResp, bytes);
  const auto message = TessikProtoUtils::ParseProto<PbEntityLearnedSpells>(bytes);
  const auto skills = skillsOfEntity(message->ent_id);
  if (!skills) return;
  const auto learned = make<List<int32_t>>();
  // The slots are read as they stand when the message arrives: an id of show type 0 that gets its
  // slot only later is left out here.
  for (const int32_t id : message->learned_spells)
    if (GameData::spell_helper::GetShowType(id) != 0 || std::ranges::count(skills->slottedSkillList->items, id) > 0)
      learned->items.push_back(id);
  skills->AddLearnedSkillList(learned);
}
