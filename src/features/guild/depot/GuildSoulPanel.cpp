/*
 * Lists the guild skills, shows the chosen one with its present and next level, and asks the
 * server to raise it. Opening the panel sends a request; the answer fills the list and calls
 * OnClickGuildSpellItem for the kept position, the same way a tap goes. That method sets spell_
 * and nextSpell_, which the refreshes and the learn button then read. A level is a record with its
 * own id, so an upgraded skill gets a new id.
 */
#include "features/guild/depot/GuildSoulPanel.h"

#include "core/error_code.h"
#include "core/texts/ColorDefine.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/combat/levelHelpers.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {
using GameData::alliance_spell_helper;

DESCRIBE(GuildSpellItem, GuildSoulPanel)

static std::string levelOf(const GameData::alliance_spell& spell) { return fmt("Lv.{0}", spell.spell_level()); }

// ---- A skill

void GuildSpellItem::Refresh() {
  const auto& spell = record();
  if (!spell) return;
  const bool canLearn = alliance_spell_helper::IsLearnSpell(spell);
  // The two backgrounds swap by alpha alone, so exactly one of them is seen.
  background_->alpha(canLearn ? 1 : 0);
  greyBackground_->alpha(canLearn ? 0 : 1);
  icon_->SetIcon(spell->icon(), !canLearn);
  name_->text(ExtensionUtil::ToLanguage(spell->name()));
  level_->text(levelOf(*spell));
  dot_.show(alliance_spell_helper::CanUpgrade(spell));
}

void GuildSpellItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  Click();
  if (record()) EventDispatcher::TriggerEvent(GuildEvents::ON_CLICK_GUILD_SPELL_ITEM, Index, record()->id());
}

// ---- The panel

static bool isRightToLeft() { return SystemConfig::LocalLanguage == "sa"; }

void GuildSoulPanel::OnCreate() {
  if (!isRightToLeft()) return;
  nextCaption_->align(int32_t(TextAlignment::MiddleRight));
  costCaption_->align(int32_t(TextAlignment::MiddleRight));
}

void GuildSoulPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(GuildEvents::ACTION_ALLIANCE_SPELL_LIST_REQ, &GuildSoulPanel::OnAllianceSpellListResp);
  listen(GuildEvents::ACTION_ALLIANCE_SPELL_UPGRADE_REQ, &GuildSoulPanel::OnAllianceSpellUpgradeResp);
  listen(GuildEvents::ON_CLICK_GUILD_SPELL_ITEM, &GuildSoulPanel::OnClickGuildSpellItem);
  watchPlayer(*this, "alliance_contribution", bind(this, &GuildSoulPanel::RefreshLearnCost));
  // Ends an effect that may still be playing from an earlier showing.
  learnt_->Stop();
  SetData(data);
  BasePanel::OnShow(data);
}

void GuildSoulPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  index_ = 0;
  GuildManager::Instance()->AllianceSpellListReq();
  BasePanel::SetData(data);
}

void GuildSoulPanel::OnAllianceSpellListResp() {
  SCRIPTED(OnAllianceSpellListResp);
  const auto list = GuildManager::Instance()->guildData()->learnSpellList;
  spells_.show(list->size() > 0);
  if (list->size() == 0) return;
  spells_->SetDataList<GuildSpellItem>(list);
  spells_->SelectedIndex(index_);
  spells_->ResetContentPosition();
  // The details are refreshed here because the record at this position may now be another level.
  // index_ must lie within the new list; the empty one has returned above.
  OnClickGuildSpellItem(index_, (*list)[size_t(index_)]->id());
}

// learning_ is the id that was asked for. If the player has chosen another skill since, the page
// stays on that one and just the list is fetched again; otherwise it moves to nextSpell_ at once.
void GuildSoulPanel::OnAllianceSpellUpgradeResp() {
  SCRIPTED(OnAllianceSpellUpgradeResp);
  learnt_->Play(true, true);
  // The list comes later, and his next tap may be quicker, which costs more.
  if (spell_ && nextSpell_ && spell_->id() == learning_) OnClickGuildSpellItem(index_, nextSpell_->id());
  GuildManager::Instance()->AllianceSpellListReq();
}

void GuildSoulPanel::OnClickGuildSpellItem(int32_t index, int32_t spellId) {
  SCRIPTED(OnClickGuildSpellItem, index, spellId);
  index_ = index;
  spell_ = alliance_spell_helper::GetCfgData(spellId);
  // Null at the top level. For an unknown id both are null: the old texts stay, and the learn
  // button does nothing.
  nextSpell_ = spell_ ? alliance_spell_helper::GetNextAllianceSpell(spell_) : nullptr;
  if (spell_) RefreshContent();
}

void GuildSoulPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  RefreshCurSpell();
  RefreshNexSpell();
  RefreshLearnCost();
}

// Values of type 4 are fractions shown as percent, so 0.125 becomes "+12.50%".
static std::string valueOf(const GameData::battle_attrs_config& attribute, float value) {
  constexpr int32_t kRate = 4;
  return attribute.value_type() == kRate ? fmt("+{0:F2}%", value * 100) : "+" + GameData::amountText(value);
}

void GuildSoulPanel::Attribute::show(int32_t effectId) const {
  constexpr float kGap = 5;
  const auto ids = GameData::attri_effect_helper::GetAttributeIdList(effectId);
  const auto values = GameData::attri_effect_helper::GetAttributeValueList(effectId);
  // Just the first attribute of the effect is shown. If its id or value is missing, both labels go
  // blank.
  const auto row =
      ids->size() > 0 && values->size() > 0 ? GameData::battle_attrs_config_helper::GetAttri((*ids)[0]) : nullptr;
  name->text(row ? ExtensionUtil::ToLanguage(row->name_id()) : "");
  value->text(row ? valueOf(*row, (*values)[0]) : "");
  // RefreshNexSpell hides the value at the top level, so it must be brought back here.
  value.show(true);
  // The width is measured after the name is set, so the value sits right beside it. With the name
  // at x 100 and 60 wide, the value goes to 165, or to 40 when reading from right to left.
  const float x = name.node().makeRect().at().x, width = name->naturalWidth();
  eng::Rectangle& rect = value.node().makeRect();
  rect.at({isRightToLeft() ? x - width : x + width + kGap, rect.at().y});
}

void GuildSoulPanel::RefreshCurSpell() {
  SCRIPTED(RefreshCurSpell);
  name_->text(fmt("{0}  {1}", ExtensionUtil::ToLanguage(spell_->name()), levelOf(*spell_)));
  icon_->SetIcon(spell_->icon());
  now_.show(spell_->attri_id());
}

void GuildSoulPanel::RefreshNexSpell() {
  SCRIPTED(RefreshNexSpell);
  constexpr int32_t kLearn = 20790, kTopLevel = 20808;
  learnLabel_->text(ExtensionUtil::ToLanguage(nextSpell_ ? kLearn : kTopLevel));
  setUsable(*learn_, bool(nextSpell_));
  if (nextSpell_) return next_.show(nextSpell_->attri_id());
  next_.name->text(ExtensionUtil::ToLanguage(kTopLevel));
  next_.value.show(false);
}

// ---- What the next level costs

void GuildSoulPanel::RefreshLearnCost() {
  SCRIPTED(RefreshLearnCost);
  constexpr int32_t kTooLittle = 5;
  // A change of alliance_contribution can lead here before a skill is chosen.
  if (!spell_) return;
  // At the top level there is no next cost, so the present level's own is shown.
  const auto costs = (nextSpell_ ? nextSpell_ : spell_)->learn_cost();
  costIcon_.show(costs->Count() > 0);
  if (costs->Count() == 0) return cost_->text("");
  // The first entry alone counts, here and in CheckContributionCount. With 80 owned and 100
  // needed, "80/100" is coloured; "100/100" is plain.
  const auto [itemId, needed] = *costs->begin();
  const int64_t owned = PlayerAvatar::Player()->alliance_contribution;
  const std::string text = fmt("{0}/{1}", owned, needed);
  costIcon_->SetIcon(GameData::item_helper::GetIcon(itemId));
  cost_->text(owned < needed ? ColorDefine::GetColorHtmlStringByColorId(kTooLittle, text) : text);
}

bool GuildSoulPanel::CheckContributionCount() const {
  SCRIPTED(CheckContributionCount);
  // With no next level, or one without a cost, there is nothing to fall short of.
  if (!nextSpell_ || nextSpell_->learn_cost()->Count() == 0) return true;
  return int64_t(PlayerAvatar::Player()->alliance_contribution) >= (*nextSpell_->learn_cost()->begin()).second;
}

void GuildSoulPanel::OnClickSpellUpgradeBtn() {
  SCRIPTED(OnClickSpellUpgradeBtn);
  constexpr int32_t kLevelCondition = 1, kTipContext = 165;
  if (!spell_) return;
  // No condition at all asks for level 1. A first condition of kind 1 asks for its value, and
  // another kind gives 0, so the level test does not hold the player back.
  int32_t level = 1;
  if (const auto conditions = spell_->learn_conds(); conditions->Count() > 0) {
    const auto [condition, value] = *conditions->begin();
    level = condition == kLevelCondition ? value : 0;
  }
  if (PlayerAvatar::Player()->level() < level) {
    const auto needed = make<List<Value>>(std::vector<Value>{level});
    const std::string tip = GameData::player_condition_helper::GetLimitTips(kLevelCondition, needed);
    return ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, tip, kTipContext);
  }
  if (!CheckContributionCount()) return SystemInfoManager::Instance()->Show(error_code::ERR_ALLIANCE_LESS_CONTRIBUTION);
  // Noted before the request, because OnAllianceSpellUpgradeResp compares it with the skill then
  // on show.
  learning_ = spell_->id();
  GuildManager::Instance()->AllianceSpellUpgradeReq(learning_);
}

}  // namespace ModuleGuild
