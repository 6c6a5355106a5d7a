/*
 * Fills one icon from either a bare skill id or a skill record. Both ways meet in `show`, but of
 * the two only the record sets the lock. A click reaches the listeners of `onClickIcon` with the
 * object that was handed over last, and reaches nobody while there is none.
 */
#include "ui/widgets/growing/SkillIcon.h"

#include "features/character/skills/SkillData.h"
#include "kernel/Method.h"
#include "tables/combat/skill_helper.h"

DESCRIBE(SkillIcon)

void SkillIcon::SetData(int32_t skillId) {
  SCRIPTED(SetData, skillId);
  show(skillId, GameData::spell_helper::GetIconId(skillId));
}

void SkillIcon::SetDataWithSkillData(Modules::Data::SkillData* skillData, const Value& clickPassBack) {
  SCRIPTED(SetDataWithSkillData, skillData, clickPassBack);
  show(skillData->SkillId, skillData->Icon);
  showLock(!skillData->isLearned);
  if (clickPassBack.isNone()) return;
  clickPassBackObject_ = clickPassBack;
  // The button is made on the first call that brings an object and is kept for later ones, so that
  // a reused icon doesn't gain a second listener.
  if (iconBtn_) return;
  iconBtn_ = node().add<KDummyButton>();
  iconBtn_->react(bind(this, &SkillIcon::OnClickIcon));
}

void SkillIcon::Clear() {
  SCRIPTED(Clear);
  _skillId = 0;
  icon_.show(false);
  showLock(false);
  clickPassBackObject_ = {};
}

void SkillIcon::show(int32_t skillId, int32_t iconId) {
  _skillId = skillId;
  icon_->SetIcon(iconId);
  icon_.show(true);
}

void SkillIcon::showLock(bool isLocked) {
  isLocked_ = isLocked;
  lock_.show(isLocked);
}

void SkillIcon::OnClickIcon() {
  SCRIPTED(OnClickIcon);
  if (!clickPassBackObject_.isNone()) onClickIcon.Invoke(Value(clickPassBackObject_));
}
