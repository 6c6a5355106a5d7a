/*
 * Turns a boss id into a filled page: SetBossId stores the id, writes the attribute lines, loads
 * the model and labels the button, with the boss's data looked up through kind_. A later click on
 * the button acts on the stored id, until disabling the page resets it to 0. Subclasses change the
 * button's text or the click, but not this order.
 */
#include "features/boss/hall/bossInfoViews.h"

#include "core/ExtensionUtil.h"
#include "events/BossEvent.h"
#include "features/boss/CommonBossUtils.h"
#include "features/boss/hall/bossMainViews.h"
#include "kernel/Method.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/combat/monster_helper.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"

namespace ModuleBoss {

DESCRIBE(BossInfoBase, BossInfoView, BossFamilyInfoView, GhostdomBossInfoView, AncientBossInfoView,
         PersionalBossInfoView)

void BossInfoBase::OnCreate() { panel_->getOrAdd<ReorderUISortingOrder>(); }

void BossInfoBase::OnEnable() { listen(BossEvent::BossEvent_ClearUIModel, &BossInfoBase::OnClearUIModel); }

void BossInfoBase::OnClearUIModel() {
  SCRIPTED(OnClearUIModel);
  model_->ClearModelGameObject();
}

void BossInfoBase::SetBossId(int32_t bossId) {
  SCRIPTED(SetBossId, bossId);
  _bossId = bossId;
  // With 0 only the id changes: texts and model stay as they were, and a click then does nothing.
  if (bossId == 0) return;
  showAttributes();
  // An unknown id has already blanked the lines, so the model is left to clear.
  if (!kind_.knows(bossId)) return OnClearUIModel();
  model_->LoadBossModel(GameData::monster_helper::GetMonsterModel(kind_.monster(bossId), true, true));
  go_->Label()->text(goText());
}

void BossInfoBase::showAttributes() {
  std::vector<std::string> texts;
  const auto attributes = kind_.knows(_bossId) ? kind_.attributes(_bossId) : make<ById<float>>();
  for (const auto& [attribute, value] : *attributes)
    texts.push_back(GameData::battle_attrs_config_helper::GetAttributeName(attribute) + ":" + toTextG(double(value)));
  for (size_t i = 0; i < std::size(lines_); i++) lines_[i]->text(i < texts.size() ? texts[i] : "");
}

std::string BossInfoBase::goText() const {
  constexpr int32_t kGo = 17780;
  return ExtensionUtil::ToLanguage(kGo);
}

void BossInfoBase::OnClickGo() {
  SCRIPTED(OnClickGo);
  if (_bossId != 0 && kind_.knows(_bossId))
    CommonBossUtils::CheckShowTipAndCheckIn(kind_.instance(_bossId), _bossId, nullptr);
}

std::string BossFamilyInfoView::goText() const { return textOfWayHome(kind_.instance(_bossId)); }

void PersionalBossInfoView::OnDisable() {
  BossInfoBase::OnDisable();
  OnClearUIModel();
}

void PersionalBossInfoView::OnClickGo() {
  SCRIPTED(OnClickGo);
  if (_bossId != 0 && kind_.knows(_bossId)) goToPersonalBoss(_bossId);
}

}  // namespace ModuleBoss
