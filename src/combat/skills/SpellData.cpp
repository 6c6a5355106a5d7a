/*
 * Builds the player's skill list from the tables and hands it to PlayerSkillManager. Season flag
 * and war spirit decide which table each part comes from, and the dungeon's grants are appended
 * last. UpdatePlayerSkill also hooks up the listeners, so events reach this object once it has run
 * for the first time; from then on property changes, war spirit events and entering a space lead
 * back to it. RemoveEventListener ends that.
 */
#include "combat/skills/SpellData.h"

#include "actor/pools/GameObjectPoolManager.h"
#include "combat/skills/SpellManager.h"
#include "core/EntityPropertyDefine.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/EventDispatcher.h"
#include "events/PlayerEvents.h"
#include "kernel/Method.h"
#include "net/entities/EntityPropertyManager.h"
#include "tables/combat/vocationHelpers.h"
#include "tables/growth/warSpiritHelpers.h"
#include "tables/instance/instanceTables.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerSkillManager.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/loading/PreloadManager.h"

DESCRIBE(SpellData)

namespace {

constexpr const char* kPropertiesOfSkills[] = {"level", "vocation", "vocation_level", "cur_pet_id"};
constexpr std::pair<const char*, void (SpellData::*)(int32_t)> kWarSpiritEvents[] = {
    {EntityPropertyDefine::war_spirit_equip, &SpellData::OnSpiritIdChange},
    {EntityPropertyDefine::war_spirit_star_level, &SpellData::OnSpiritStarChange},
    {EntityPropertyDefine::war_spirit_quality_level, &SpellData::OnSpiritQualityChange},
    {EntityPropertyDefine::war_spirit_season_flag, &SpellData::RefreshSeasonFlag}};

std::vector<int32_t> skillsOfDungeon() {
  // A missing instance, an id of 0, a type without a row and a row without spells all end in an
  // empty vector, so the callers need no null checks.
  const auto instance = GameData::instance::table[GameSceneManager::GetInstance()->curInstanceID()];
  const auto kind = instance && instance->id() != 0 ? GameData::inst_type_operate::table[instance->type()] : nullptr;
  const auto skills = kind ? kind->init_spells() : nullptr;
  return skills ? skills->items : std::vector<int32_t>();
}

}  // namespace

void SpellData::UpdatePlayerSkill() {
  SCRIPTED(UpdatePlayerSkill);
  using Own = GameData::vocation_level_helper;
  using Lent = GameData::war_spirit_spell_helper;
  const auto player = PlayerAvatar::Player();
  const int32_t vocation = player->vocation, tier = player->vocation_level();
  // With flag 0 everything comes from the vocation. With another flag in season, everything comes
  // from the war spirit. Out of season the spirit lends just the active and the change attack
  // skills, and only if spirit is not 0. The initial values, flag -1 and spirit 1, thus give
  // lendsAll false and lendsAttacks true outside a season.
  const bool lendsAll = flag != 0 && GameOfTheSeasonManager::IsInSeason();
  const bool lendsAttacks = lendsAll || (flag != 0 && spirit != 0);

  std::vector<int32_t> skills;
  const auto add = [&](const Ref<List<int32_t>>& more) {
    if (more) skills.insert(skills.end(), more->begin(), more->end());
  };
  add(lendsAll ? Lent::GetCommonSpell(spirit, star, quality) : Own::GetCommonSpellList(vocation, tier));
  const int32_t active =
      lendsAttacks ? Lent::GetActiveSpell(spirit, star, quality) : Own::GetActiveSpellList(vocation, tier);
  // 0 means that there is no active skill; it must not get into the list as an id.
  if (active != 0) skills.push_back(active);
  add(lendsAttacks ? Lent::GetChangeAttackSpell(spirit, star, quality) : Own::GetChangeAttackSpellList(vocation, tier));
  // Kept for followDungeon, which rebuilds only when the scene entered grants something else.
  grantedByDungeon_ = skillsOfDungeon();
  skills.insert(skills.end(), grantedByDungeon_.begin(), grantedByDungeon_.end());
  // The list object stays and its items are replaced: whoever holds SpellList sees the new skills,
  // and what ReplacePetSkill had put in is gone until it is called again.
  SpellList->items = std::move(skills);
  PlayerSkillManager::GetInstance()->SetLearnedSkillList(SpellList);
  AddEventListener();
}

// Most maps grant none: there the list stays, with what the server has added to it.
void SpellData::followDungeon() {
  if (grantedByDungeon_ != skillsOfDungeon()) UpdatePlayerSkill();
}

void SpellData::ReplacePetSkill(int32_t skillId) {
  SCRIPTED(ReplacePetSkill, skillId);
  SpellManager::Instance()->ReplacePetSkill(skillId, SpellList);
}

void SpellData::AddEventListener() {
  SCRIPTED(AddEventListener);
  if (_hasAddEventListener) return;
  const auto player = PlayerAvatar::Player();
  // RemoveEventListener goes by this id, so it does not need the player object any more.
  playerId_ = player->id;
  _hasAddEventListener = true;
  for (const char* property : kPropertiesOfSkills)
    EntityPropertyManager::Instance()->AddEventListener(player.get(), property,
                                                        bind(this, &SpellData::UpdatePlayerSkill));
  for (const auto& [event, handler] : kWarSpiritEvents) EventDispatcher::AddEventListener(event, bind(this, handler));
  EventDispatcher::AddEventListener(PlayerEvents::ON_ENTER_SPACE, bind(this, &SpellData::followDungeon));
}

void SpellData::RemoveEventListener() {
  SCRIPTED(RemoveEventListener);
  // Clearing the flag makes a second call harmless and lets the next UpdatePlayerSkill listen
  // again.
  if (!std::exchange(_hasAddEventListener, false)) return;
  for (const char* property : kPropertiesOfSkills)
    EntityPropertyManager::Instance()->RemoveEventListener(playerId_, property,
                                                           bind(this, &SpellData::UpdatePlayerSkill));
  for (const auto& [event, handler] : kWarSpiritEvents)
    EventDispatcher::RemoveEventListener(event, bind(this, handler));
  EventDispatcher::RemoveEventListener(PlayerEvents::ON_ENTER_SPACE, bind(this, &SpellData::followDungeon));
}

// ---- the war spirit

bool SpellData::follow(int32_t& member, int32_t value) {
  // The member has its new value before the rebuild reads it. When star goes from 3 to 4, exchange
  // answers 3 and the tables are asked with 4; a repeated 4 rebuilds nothing.
  if (std::exchange(member, value) == value) return false;
  UpdatePlayerSkill();
  return true;
}

void SpellData::OnSpiritStarChange(int32_t spirit_star) {
  SCRIPTED(OnSpiritStarChange, spirit_star);
  follow(star, spirit_star);
}
void SpellData::OnSpiritQualityChange(int32_t spirit_quality) {
  SCRIPTED(OnSpiritQualityChange, spirit_quality);
  follow(quality, spirit_quality);
}
void SpellData::RefreshSeasonFlag(int32_t fg) {
  SCRIPTED(RefreshSeasonFlag, fg);
  follow(flag, fg);
}

void SpellData::OnSpiritIdChange(int32_t spirit_id) {
  SCRIPTED(OnSpiritIdChange, spirit_id);
  // follow comes first in the condition, so the skills are rebuilt whether or not this scene uses
  // client skills; the effect and the attributes are for those scenes only.
  if (follow(spirit, spirit_id) && GameSceneManager::GetInstance()->IsUseClientSkill()) {
    const auto player = PlayerAvatar::Player();
    player->PlayBattleSpiritEffect(false);
    const auto cleared = GameData::global_params_helper::GetSpiritRemoveAllChangeAttri();
    const auto raised = GameData::global_params_helper::GetSpiritAddChangeAttri();
    // Clearing goes before raising, so an attribute that is in both lists ends at 1.
    for (const int32_t attribute : *cleared) player->ChangeAttr(attribute, 0, false);
    for (const int32_t attribute : *raised) player->ChangeAttr(attribute, 1, false);
  }
  // Outside the condition above, so it also runs when the id is unchanged; keepSpiritModels does
  // not list a model twice.
  if (spirit >= 1) keepSpiritModels();
}

// He may take either form at any moment.
void SpellData::keepSpiritModels() const {
  using GameData::war_spirit_helper;
  // A reference to the pool's own list; additions to a copy would be lost.
  auto& kept = GameObjectPoolManager::GetInstance()->_actorPool->dontClearWhenSwitchSceneList;
  const auto player = PlayerAvatar::Player();
  for (const int32_t model : {war_spirit_helper::GetFashionId(spirit), war_spirit_helper::GetSuperFashionId(spirit)}) {
    if (std::ranges::count(kept, model) == 0) kept.push_back(model);
    // Without a player the vocation is unknown, so the model is only marked to be kept and not
    // preloaded.
    if (player) PreloadManager::GetInstance()->PreloadSpirit(player->vocation, model);
  }
}
