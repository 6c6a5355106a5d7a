/*
 * Draws the skill bar: icons, locks, cooldowns and the energy bar. SkillView creates a SkillItem
 * for each configured position, files it under that position, and passes skill and cooldown events
 * on to the button they name. A button keeps the time announced and the moment it was told, and
 * works out the rest itself in update, so one event is enough for a whole cooldown. The mask is
 * drawn either by a shader material or by a filled image, and SetFillAmount hides the difference
 * from its callers.
 */
#include "ui/hud/main/SkillView.h"

#include "assets/ObjectPool.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "events/BattleUIEvents.h"
#include "kernel/Method.h"
#include "tables/combat/skill_helper.h"
#include "tables/combat/skillBarHelpers.h"
#include "tables/system/ParamCells.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerSkillManager.h"

namespace ModuleMainUI {

DESCRIBE(SkillItem, SkillView)

// ---- The bar

void SkillView::OnCreate() {
  constexpr size_t kButtons = 4;
  const auto positions = GameData::ParamCells::list(GlobalParamId::spell_bar_pos_l);
  // The shorter of the two limits wins: a list of three positions gives three buttons, a list of
  // six gives four.
  for (size_t i = 0; i < std::min(positions->size(), kButtons); i++) {
    const auto button = AddChildComponent<SkillItem>(fmt("Container_jinengda{0}", i));
    _skillButtonDict->entries.add((*positions)[i], button);
    // Set before any skill arrives, because this loads the unlock rows that RefreshLock reads.
    button->skillPosType((*positions)[i]);
    button->Visible(!Global::isDevado);
  }
  energy_.show(!Global::isDevado);
}

void SkillView::OnEnable() {
  // RefreshEpBar reads the player without a check, so without one nothing is subscribed or drawn.
  if (!PlayerAvatar::Player()) return;
  listen(BattleUIEvents::SET_SKILL_ID, &SkillView::SetSkillId);
  listen(BattleUIEvents::SKILL_COOL_DOWN, &SkillView::SkillCoolDown);
  hud::watchPlayer(this, {"cur_ep", "max_ep"}, &SkillView::RefreshEpBar);
  RefreshSkillView();
  RefreshEpBar();
}

void SkillView::beginAnew() {
  for (auto& button : *_skillButtonDict) button.value->SkillCDReset();
}

void SkillView::RefreshSkillView() {
  SCRIPTED(RefreshSkillView);
  for (auto& button : *_skillButtonDict)
    button.value->SetSkillId(GameData::skill_play_helper::GetCurrentSkillId(button.key));
}

void SkillView::SetSkillId(int32_t position, int32_t skillId) {
  SCRIPTED(SetSkillId, position, skillId);
  const auto button = _skillButtonDict->entries.get(position);
  // An id of 0 in the event leaves the button as it is. RefreshSkillView does pass 0 on, which
  // removes the icon.
  if (button && skillId != 0) button->SetSkillId(skillId);
}

void SkillView::SkillCoolDown(int32_t position, float tick) {
  SCRIPTED(SkillCoolDown, position, tick);
  if (const auto button = _skillButtonDict->entries.get(position)) button->SkillCoolDown(tick);
}

void SkillView::RefreshEpBar() {
  SCRIPTED(RefreshEpBar);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  energy_->Value(hud::fraction(player->cur_ep, player->max_ep));
}

// ---- A button

void SkillItem::OnCreate() {
  constexpr int32_t kTop = 2;
  // The filled image is the fallback; drawMaskByShader turns it into a simple one once its
  // material is ready.
  mask_->kind(eng::Image::Kind::Filled);
  mask_->clockwise(false);
  mask_->origin(kTop);
  if (UseCDShader) drawMaskByShader();
}

void SkillItem::drawMaskByShader() {
  const Ref<eng::Shader> shader = ObjectPool::Instance()->GetShader("GraphicsLib/CDEffect_Radial360");
  // The flag is shared by all buttons, so one failure spares later ones the lookup. A missing
  // sprite affects just this button, which keeps the filled image.
  UseCDShader = shader && shader->supported();
  const Ref<eng::Sprite> sprite = mask_->sprite();
  if (!UseCDShader || !sprite) return;
  maskMaterial_ = eng::Material::of(shader);
  const Rect uv = sprite->uv();
  maskMaterial_->set("_MinUV_X", uv.x);
  maskMaterial_->set("_MinUV_Y", uv.y);
  // The shader wants corners, not a size: x 0.25 with width 0.5 gives a maximum of 0.75.
  maskMaterial_->set("_MaxUV_X", uv.x + uv.width);
  maskMaterial_->set("_MaxUV_Y", uv.y + uv.height);
  mask_->kind(eng::Image::Kind::Simple);
  mask_->material(maskMaterial_);
  _materialList.push_back(maskMaterial_);
}

// Reaches the materials that drawMaskByShader has collected; buttons with a filled image have none
// and stay as they are.
void SkillItem::ChangeCDEffect_Radial360(const std::string& version) {
  SCRIPTED_STATIC(SkillItem, ChangeCDEffect_Radial360, version);
  const std::string name = "GraphicsLib/CDEffect_Radial360_" + version;
  const Ref<eng::Shader> shader = ObjectPool::Instance()->GetShader(name);
  if (!shader) LoggerHelper::Error("not find shader " + name);
  for (const auto& material : _materialList) material->shader = shader;
}

int32_t SkillItem::skillPosType() const {
  GETTER(skillPosType);
  return position_;
}

void SkillItem::skillPosType(int32_t position) {
  SETTER(skillPosType, position);
  // Setting the same position again skips the table lookups.
  if (std::exchange(position_, position) == position) return;
  ownRow_ = GameData::skill_pos_unlock_helper::GetConfig(position);
  firstRow_ = GameData::skill_pos_unlock_helper::GetConfig(SkillPosType::ONE);
}

Ref<GameData::skill_pos_unlock> SkillItem::skill_pos_unlock_cfg() const {
  GETTER(skill_pos_unlock_cfg);
  return PlayerSkillManager::Instance()->isInTrans ? firstRow_ : ownRow_;
}

void SkillItem::SetSkillId(int32_t skillId) {
  SCRIPTED(SetSkillId, skillId);
  _skillId = skillId;
  // Must come before the icon is set: without an unlock row it hides the icon, and a hidden icon
  // is not given a sprite.
  RefreshLock();
  if (skillId == 0)
    icon_->RemoveSprite();
  else if (icon_->Visible())
    icon_->SetIcon(GameData::spell_helper::GetIconId(skillId));
  RefreshImageState();
}

void SkillItem::RefreshLock() {
  SCRIPTED(RefreshLock);
  const auto row = skill_pos_unlock_cfg();
  if (!row) icon_.show(false);
  // The required level itself already unlocks: with 20 in the row, level 19 shows the lock and
  // level 20 does not.
  lock_.show(!row || PlayerAvatar::Player()->level() < row->unlocked_level());
}

void SkillItem::RefreshImageState() {
  SCRIPTED(RefreshImageState);
  // A running cooldown outlives a change of skill; otherwise mask and number are cleared.
  if (announced_ <= 0) SkillCDReset();
}

void SkillItem::SkillCoolDown(float tick) {
  SCRIPTED(SkillCoolDown, tick);
  if (tick > 0)
    RefreshCDView(tick);
  else
    SkillCDReset();
}

void SkillItem::RefreshCDView(float tick) {
  SCRIPTED(RefreshCDView, tick);
  announcedAt_ = eng::realTimeD();
  announced_ = tick;
  // Keeps the mask from jumping back to full when less time is announced midway: 6000 after 8000
  // starts at 0.75.
  longest_ = std::max(longest_, tick);
}

void SkillItem::update() {
  if (announced_ <= 0) return;
  // With 5000 announced and 1.2 seconds gone, 3800 are left: the label says 4 and the mask covers
  // 0.76. Rounding up keeps the label from showing 0 before the end.
  const float left = announced_ - float((eng::realTimeD() - announcedAt_) * 1000);
  if (left <= 0) return SkillCDReset();
  RefreshCdTick(trunc32(std::ceil(left / 1000)));
  SetFillAmount(left / longest_);
}

void SkillItem::RefreshCdTick(int32_t tick) {
  SCRIPTED(RefreshCdTick, tick);
  if (std::exchange(shownSeconds_, tick) != tick) secondsLeft_->text(toText(tick));
}

void SkillItem::SkillCDReset() {
  SCRIPTED(SkillCDReset);
  announced_ = longest_ = 0;
  // Zero differs from any running second, so the next cooldown is sure to write its label.
  shownSeconds_ = 0;
  SetFillAmount(0);
  secondsLeft_->text("");
}

void SkillItem::SetFillAmount(float val) {
  SCRIPTED(SetFillAmount, val);
  if (maskMaterial_)
    maskMaterial_->set("_Percent", 1 - val);
  else
    mask_->amount(val);
}

void SkillItem::Reset() { SCRIPTED(Reset); }

}  // namespace ModuleMainUI
