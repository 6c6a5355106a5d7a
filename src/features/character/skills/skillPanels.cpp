/*
 * Fills two panels that list skills and describe the chosen one. Each panel gathers its skill ids,
 * wraps them and hands them to showList, which restores the earlier choice or takes the first and
 * goes through OnPick to the panel's own showSkill. The active list comes from the tables alone
 * and is built as the panel is shown; the passive one also needs the learned skills, so it is
 * built when their event arrives. The choice is forgotten when the panel is disabled.
 */
#include "features/character/skills/skillPanels.h"

#include "combat/skills/SkillManager.h"
#include "combat/skills/SkillWork.h"
#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/skill_helper.h"
#include "tables/combat/skillBarHelpers.h"
#include "tables/instance/trialTables.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleSkill {

DESCRIBE(SkillWrapper, SkillItem, SkillPanelBase, ActiveSkillPanel, PassiveSkillPanel)

// ---- a row of the list

template<class Row> void SkillItem::showRow(const Ref<Row>& row) {
  // Without a row the texts are emptied, but the icon stays what it was.
  const std::string name = row ? ExtensionUtil::ToLanguage(row->name()) : "";
  // The name of a locked skill stands in the lock's own label, so this one is left empty.
  _skillName->text(record()->is_lock ? "" : name);
  _lockName->text(name);
  _lockTxt->text(row && row->unlock_desc() != 0 ? ExtensionUtil::ToLanguage(row->unlock_desc()) : "");
  if (row) _skillIcon->SetIcon(row->icon());
}

void SkillItem::Refresh() {
  SCRIPTED(Refresh);
  if (!record()) return;
  _lockCon.show(record()->is_lock);
  // Active and passive ids belong to different tables, whose rows share the columns that showRow
  // reads.
  if (record()->is_passive)
    showRow(GameData::passive_spell::table[record()->skill_id]);
  else
    showRow(GameData::spell::table[record()->skill_id]);
}

void SkillItem::AddEventListener() { SCRIPTED(AddEventListener); }
void SkillItem::RemoveEventListener() { SCRIPTED(RemoveEventListener); }
void SkillItem::Dispose() { SCRIPTED(Dispose); }

// ---- what both panels share

void SkillPanelBase::OnCreate() {
  SCRIPTED(OnCreate);
  constexpr int32_t kSkillFunction = 154;
  _closeBtn->setFeature(kSkillFunction);
  _scrollView->ScrollRect()->horizontal = false;
}

void SkillPanelBase::showList(const std::vector<Ref<SkillWrapper>>& skills) {
  skills_ = skills;
  _list->Fill<SkillItem>(skills_);
  if (skills_.empty()) return;
  // Looked up by id, not by place, so the choice survives a new list: if the chosen skill now
  // stands third, index 2 is selected; if it is gone, index 0.
  const auto chosen = std::ranges::find(skills_, chosen_, [](const auto& skill) { return skill->skill_id; });
  const int32_t index = chosen == skills_.end() ? 0 : int32_t(chosen - skills_.begin());
  _list->SelectedIndex(index);
  // Called directly, so that the details are filled together with the list.
  OnPick(index);
}

void SkillPanelBase::OnPick(int32_t index) {
  SCRIPTED(OnPick, index);
  chosen_ = skills_.at(index)->skill_id;
  showSkill(chosen_);
}

void SkillPanelBase::showDetails(int32_t name, int32_t icon, const std::string& description) {
  _skiiName->text(ExtensionUtil::ToLanguage(name));
  _skillIcon->SetIcon(icon);
  _skillDesc->text(description);
}

// ---- the active skills

void ActiveSkillPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ActiveSkillPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  std::vector<Ref<SkillWrapper>> skills;
  if (const auto ids = GameData::spell_panel_helper::GetActiveSkillList())
    for (const int32_t id : *ids) skills.push_back(make<SkillWrapper>(id));
  showList(skills);
  BasePanel::SetData(data);
}

void ActiveSkillPanel::showSkill(int32_t skillId) {
  using GameData::spell_helper;
  constexpr int32_t kSecondsText = 2959;
  showDetails(spell_helper::GetName(skillId), spell_helper::GetIconId(skillId),
              ExtensionUtil::ToLanguage(spell_helper::GetDesc(skillId)));
  // The table has milliseconds: 8000 is shown as 8.
  _skill_cd_txt->text(ExtensionUtil::ToLanguage(kSecondsText, spell_helper::GetSkillBaseCD(skillId) / 1000));
}

// ---- the passive skills

void PassiveSkillPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Listening comes before the request below, so that the answer finds a listener.
  listen(SkillManager::REFRESH_PASSIVE_SKILL, &PassiveSkillPanel::Refresh);
  SetData(data);
  PlayerAvatar::Player()->skillManager->LearnedPassiveSkillListReq();
  BasePanel::OnShow(data);
}

void PassiveSkillPanel::Refresh() {
  SCRIPTED(Refresh);
  const auto learned = PlayerAvatar::Player()->skillManager->PassiveSkillList();
  // Skills he hasn't learned stay in the list, but locked.
  std::vector<Ref<SkillWrapper>> skills;
  if (const auto ids = GameData::spell_panel_helper::GetPassiveSkillList())
    for (const int32_t id : *ids)
      skills.push_back(make<SkillWrapper>(id, true, std::ranges::count(learned->items, id) == 0));
  showList(skills);
}

// Two skills grow with the challenges of the main line that he has won. In per cent.
static Value bonusOfChallenges(bool isForExperience) {
  // Both 0 and this id count as no challenge won and give a bonus of 0.
  constexpr uint32_t kNoneWon = 1000;
  const uint32_t id = PlayerAvatar::Player()->main_boss_challege_id;
  const auto challenge = id == 0 || id == kNoneWon ? nullptr : GameData::challenge_field::table[int32_t(id)];
  if (!challenge) return 0;
  const int32_t effect = isForExperience ? challenge->passive_skil_effect() : challenge->passive_skill2_effect();
  // Only the first value of the effect counts; an empty list gives 0.
  return GameData::percentOf(elementOr(GameData::attri_effect_helper::GetAttributeValueList(effect), 0));
}

void PassiveSkillPanel::showSkill(int32_t skillId) {
  using GameData::passive_spell_helper;
  constexpr int32_t kSecondGrowingSkill = 99;
  const bool isForExperience = skillId == GameData::global_params_helper::GetExpSkillId();
  // The texts of the two growing skills take the bonus as an argument, the others are used as they
  // stand.
  const int32_t text = passive_spell_helper::GetDesc(skillId);
  showDetails(passive_spell_helper::GetName(skillId), passive_spell_helper::GetIconId(skillId),
              isForExperience || skillId == kSecondGrowingSkill
                  ? ExtensionUtil::ToLanguage(text, bonusOfChallenges(isForExperience))
                  : ExtensionUtil::ToLanguage(text));
}

}  // namespace ModuleSkill
