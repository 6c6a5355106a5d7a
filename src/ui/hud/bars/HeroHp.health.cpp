/*
 * Draws health as layers: a fill whose colour tells the relation to the player, a trail for
 * losses, a lead for gains, and a shield. Changed properties set some layers at once, and the
 * update in each frame eases the others after them while followsHealth_ holds. ResetAvatarInfo has
 * to choose avatarType first, because healthLayer picks the fill by it. Buff effects are kept by
 * name, stopped and played again whenever the character's buffs change.
 */
#include "ui/hud/bars/HeroHp.h"
#include "combat/buffs/BufferManager.h"
#include "core/GameOfTheSeasonManager.h"
#include "kernel/Method.h"
#include "tables/combat/comparisonHelpers.h"
#include "tables/instance/instanceTables.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleBattle {

void HeroHp::prepareHealth() {
  constexpr int32_t kFromTheRight = 1;
  for (const auto* layer : {&own_, &friend_, &enemy_, &shield_, &trail_, &lead_}) {
    hud::fillFromLeft(**layer);
    (*layer)->amount(0);
  }
  // Has to follow the loop, which gives the shield the same left origin as the others.
  shield_->origin(kFromTheRight);
  // UpdateEachFrame shifts the shield from this place each time, not from where it stood last.
  shieldPlace_ = shield_.node().makeRect().at();
  if (elementList_) elementList_->SetRows(1);
}

static AvatarPlayerType relationTo(const EntityAvatar& hero) {
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  if (hero.dbid() == player->dbid()) return AvatarPlayerType::MySelf;
  const int64_t legion = hero.scriptNumber("master_legion_id");
  // An id of 0 means no legion or no team. Without these checks two characters who both have none
  // would count as partners.
  const bool isPartner = (legion != 0 && legion == player->scriptNumber("master_legion_id")) ||
                         (hero.team_id != 0 && hero.team_id == player->team_id);
  return isPartner ? AvatarPlayerType::Partner : AvatarPlayerType::Enemy;
}

eng::Image& HeroHp::healthLayer() const {
  return avatarType == AvatarPlayerType::MySelf ? *own_ : avatarType == AvatarPlayerType::Partner ? *friend_ : *enemy_;
}

void HeroHp::ResetAvatarInfo() {
  SCRIPTED(ResetAvatarInfo);
  // The last character may have used another colour, so the three fills are emptied before one is
  // chosen.
  for (const auto* layer : {&own_, &friend_, &enemy_, &shield_}) (*layer)->amount(0);
  const Ref<EntityAvatar> hero = avatar();
  if (!hero) return;
  avatarType = relationTo(*hero);
  // Fill, trail and lead start equal, so nothing is eased in the first frame.
  for (eng::Image* layer : {&healthLayer(), &*trail_, &*lead_})
    layer->amount(hud::fraction(hero->cur_hp, hero->max_hp));
  UpdateHeroShieldBar();
}

bool HeroHp::IsListenHpChange() const {
  SCRIPTED(IsListenHpChange);
  enum { kOutOfSeason = 1, kInSeason = 2, kAlways = 3 };
  const auto row = GameData::inst_season::table[GameSceneManager::GetInstance()->curInstanceID()];
  // A row with 1 shows health only out of season, 2 only in season, 3 at any time. A map without a
  // row shows none.
  return row && (row->if_appear() == kAlways ||
                 row->if_appear() == (GameOfTheSeasonManager::IsInSeason() ? kInSeason : kOutOfSeason));
}

void HeroHp::SetHpChangeListener(bool isAdd) {
  SCRIPTED(SetHpChangeListener, isAdd);
  // Cleared on adding too, so that binding again does not leave a second set of callbacks.
  healthWatch_.clear();
  followsHealth_ = isAdd && avatar() && IsListenHpChange();
  if (isAdd) health_.show(followsHealth_);
  if (!followsHealth_) return;
  healthWatch_.add(*avatar(), {"cur_hp", "max_hp"}, bind(this, &HeroHp::UpdateHeroHpBar));
  healthWatch_.add(*avatar(), {"cur_shield_hp"}, bind(this, &HeroHp::UpdateHeroShieldBar));
}

void HeroHp::UpdateHeroHpBar() {
  SCRIPTED(UpdateHeroHpBar);
  const Ref<EntityAvatar> hero = avatar();
  // Without a character, or at 0 health, the node is hidden, and so the next line may read hero
  // unchecked.
  health_.show(hero && hero->cur_hp > 0);
  if (health_->activeSelf()) SetImmediatelyChangedBar(hud::fraction(hero->cur_hp, hero->max_hp));
}

void HeroHp::UpdateHeroShieldBar() {
  SCRIPTED(UpdateHeroShieldBar);
  // The shield counts in hundredths of the bar: 25 fills 0.25.
  if (avatar()) shield_->amount(avatar()->cur_shield_hp * 0.01f);
}

void HeroHp::SetImmediatelyChangedBar(float curHpRate) {
  SCRIPTED(SetImmediatelyChangedBar, curHpRate);
  // Must compare before the lead is overwritten. Falling from 0.8 to 0.5, health and lead jump to
  // 0.5 and the trail eases down. Rising from 0.5 to 0.7, only the lead jumps and the health eases
  // up to it.
  if (curHpRate <= lead_->amount()) healthLayer().amount(curHpRate);
  lead_->amount(curHpRate);
}

void HeroHp::update() {
  if (followsHealth_) UpdateEachFrame();
}

// The shield begins where the health ends, as long as the bar has room for it.
void HeroHp::UpdateEachFrame() {
  SCRIPTED(UpdateEachFrame);
  // Closes a share of the gap per frame. With the defaults a gap of 0.3 shrinks to 0.21, then
  // 0.147, and in the sixth frame falls below 0.04 and is closed.
  auto ease = [&](eng::Image& layer, float target) {
    if (layer.amount() == target) return;
    const float next = lerp(layer.amount(), target, easing_);
    layer.amount(std::abs(target - next) < threshold_ ? target : next);
  };
  ease(*trail_, healthLayer().amount());
  ease(healthLayer(), lead_->amount());
  eng::Rectangle& shield = shield_.node().makeRect();
  // The shield fills from the right, so it moves left by the empty share between the two. Health
  // 0.6 and shield 0.25 leave 0.15, and the shield then begins at 0.6. At health 0.9 there is no
  // room, and it stays at the right end over the health.
  const float room = shield_->amount() > 0 ? std::max(0.f, 1 - healthLayer().amount() - shield_->amount()) : 0;
  shield.at(shieldPlace_ - Vec2(shield.width() * room, 0));
}

void HeroHp::SetThreshold(float value) {
  SCRIPTED(SetThreshold, value);
  threshold_ = value;
}

void HeroHp::SetHpChangeSpeed(float value) {
  SCRIPTED(SetHpChangeSpeed, value);
  easing_ = value;
}

// ---- Buffs and elements

void HeroHp::RefreshBuffFx(uint32_t entityId, uint32_t buffId, uint8_t addOrRemove) {
  SCRIPTED(RefreshBuffFx, entityId, buffId, addOrRemove);
  if (entityId == _entityId) ShowBuffParticleList();
}

void HeroHp::ShowBuffParticleList() {
  SCRIPTED(ShowBuffParticleList);
  // Stops the effects of buffs that are gone; those still present are played again below.
  HideBuffParticleList();
  if (!avatar() || !avatar()->bufferManager) return;
  float x = 206;
  // Walks over a copy, so a change to the buff list while effects start does not upset the loop.
  for (const int32_t buffId : std::vector(avatar()->bufferManager->GetCurBufferIDList()->items)) {
    const std::string name = GameData::global_params_helper::GetBuffUIFx(buffId);
    if (name.empty()) continue;
    // One effect per name, made on first use and kept. The first stands at 206, the next at 158,
    // and buffs without an effect take no place.
    Ref<KParticleExtend>& effect = buffEffects_.getOrAdd(name);
    if (!effect) {
      effect = make<KParticleExtend>();
      effect->Init(buffs_, "Fx/UI/" + name + ".prefab", "ScaleImage_wanjiaxuetiaohui", name);
    }
    effect->Play(true, true);
    effect->Position({x, -42, 0});
    x -= 48;
  }
}

void HeroHp::HideBuffParticleList() {
  SCRIPTED(HideBuffParticleList);
  for (auto& effect : buffEffects_) effect.value->Stop();
}

void HeroHp::RefreshSpiritIconList() {
  SCRIPTED(RefreshSpiritIconList);
  const bool counts = elementList_ && avatar() && GameData::global_params_helper::IsSpiritRestrainInstType();
  const auto icons = counts ? GameData::spirit_restrain_helper::GetRestrainAttrList(avatar()->spiritId) : nullptr;
  const bool hasIcons = icons && icons->size() > 0;
  elements_.show(hasIcons);
  if (hasIcons) elementList_->Fill<AttrElementItem>(icons);
}

}  // namespace ModuleBattle
