/*
 * Shows the health of the player's target, a boss or another player, on a common base. Opening
 * leads to SetData, which finds the entity and has follow move the watch over to it. From then on
 * a change of cur_hp reaches OnHpChange, and the panel's UpdateHp redraws the bar and starts a
 * trail that update fades out. The panels keep only targetId_ and look the entity up anew each
 * time, so it may be gone by then. Switching changes the player's lock, not the panel.
 */
#include "ui/hud/bars/targetPanels.h"

#include "combat/buffs/BufferManager.h"
#include "combat/targeting/EntityFilter.h"
#include "combat/targeting/Region.h"
#include "combat/targeting/SkillLockManager.h"
#include "combat/targeting/TargetFilter.h"
#include "core/ExtensionUtil.h"
#include "engine/time.h"
#include "engine/ui/Outline.h"
#include "events/MainUIEvents.h"
#include "events/MonsterEvents.h"
#include "kernel/Method.h"
#include "tables/boss/boss_helper.h"
#include "tables/combat/monster_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/ParamCells.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleMainUI {

DESCRIBE(TargetHpPanel, BossHp, PlayerHp)

// ---- Both

void TargetHpPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  for (const eng::Text* label : node().below<eng::Text>(true))
    label->node().renewed = true;  // whoever is the target, "Switch" leads on to the next one
  SetData(data);
  BasePanel::OnShow(data);
}

void TargetHpPanel::follow(const EntityCreature* target) {
  EventDispatcher::TriggerEvent(MainUIEvents::SHOW_BOSS_HP);
  // The old watch goes before the id changes, and the new id is set before AddEventLinster, which
  // looks the target up by it.
  RemoveEventLinster();
  targetId_ = target ? target->id : 0;
  AddEventLinster();
  hud::keepBelowMainUI(Id());
}

void TargetHpPanel::AddEventLinster() {
  SCRIPTED(AddEventLinster);
  listen(MainUIEvents::CHECK_CLOSE_HP_PANEL, &TargetHpPanel::CheckClose);
  if (const auto target = EntityCreature::find(targetId_))
    watch_.add(*target, {"cur_hp"}, bind(this, &TargetHpPanel::OnHpChange));
}

void TargetHpPanel::RemoveEventLinster() {
  SCRIPTED(RemoveEventLinster);
  watch_.clear();
}

void TargetHpPanel::OnClose() {
  SCRIPTED(OnClose);
  RemoveEventLinster();
  // Once the id is reset, a late event about the old target no longer matches.
  targetId_ = 0;
  BasePanel::OnClose();
}

void TargetHpPanel::CheckClose(uint32_t id) {
  SCRIPTED(CheckClose, id);
  if (id == targetId_) ClosePanel();
}

void TargetHpPanel::showTrail(float amount, float seconds) {
  hud::fillFromLeft(*trail_);
  trail_->amount(amount);
  // Becomes a divisor in update, so it has to be above zero.
  fadeSeconds_ = seconds;
  StartLerp();
}

void TargetHpPanel::StartLerp() {
  SCRIPTED(StartLerp);
  // Each new hit brings the trail back to full and restarts the clock, even in the middle of a
  // fade.
  trail_->alpha(1);
  fadesFrom_ = eng::realTimeD();
}

void TargetHpPanel::update() {
  // The trail's alpha falls with real time: half a second into a fade of two seconds it is 0.75.
  // At 0 the work stops until the next StartLerp.
  if (trail_ && trail_->alpha() > 0) trail_->alpha(lerp(1, 0, float(eng::realTimeD() - fadesFrom_) / fadeSeconds_));
}

void TargetHpPanel::moveSpark(float x) { spark_->makeRect().at({x, spark_->makeRect().at().y}); }

// The target that is left gets a buff, by which the next search passes it over.
void TargetHpPanel::OnSwitch() {
  SCRIPTED(OnSwitch);
  using GameData::ParamCells;
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  // The first entry is the buff for the target that is left, the second the radius of the search.
  const auto buffAndRadius = ParamCells::list(GlobalParamId::change_lock_target_params_l);
  const auto found = EntityFilter::GetEntitiesByRangeType(
      make<List<uint32_t>>(), player->GetTransform()->matrix(), TargetRangeType::CircleRange,
      make<List<int32_t>>(std::vector{(*buffAndRadius)[1]}), nullptr, 1, SearchTargetType::ALL);
  // Takes out the player himself and the present target, which could otherwise be chosen again.
  std::erase_if(found->items, [&](uint32_t id) { return id == player->id || id == player->lock_target_id(); });
  TargetFilter::GetCreaturesByTargetType(player, found, TargetType::Enemy, true, false, false, false);
  const auto next =
      TargetFilter::FilterTarget(player, found, ParamCells::list(GlobalParamId::search_target_order_l),
                                 ParamCells::arrays(GlobalParamId::search_target_filter_args_n), 1, 1, 0, 0);
  // With nobody else in range the present lock stays and no buff is given.
  if (next->size() == 0) return;
  // Has to come before the new lock is set, since the target being left is found through the old
  // one.
  if (const auto left = EntityCreature::find(player->lock_target_id()); left && left->bufferManager)
    left->bufferManager->give((*buffAndRadius)[0]);
  player->lock_target_id((*next)[0]);
  // A manual lock moves along only if there was one; otherwise just the target changes.
  if (player->manualLockId() != 0) player->skillLockManager->ManualLockEntity((*next)[0]);
}

// ---- A boss

void BossHp::OnCreate() {
  for (const auto& layer : upperColours_) hud::fillFromLeft(*layer);
  for (const auto& layer : lowerColours_) hud::fillFromLeft(*layer);
  if (const auto outline = layersLeft_.node().get<eng::Outline>()) outline->distance({1, -1});
  layersLeft_->align(4);
  layersLeft_->size(30);
  anger_->Init("Container_shuzi", "Image_shuzi");
  angerRow_.show(false);
}

void BossHp::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto idAndLayers = cast<AnyList>(data.object());
  const auto boss =
      idAndLayers ? cast<EntityMonsterBase>(EntityCreature::find(idAndLayers->at(0).to<uint32_t>())) : nullptr;
  // Called even without a boss, so that the panel lets go of the target before.
  follow(boss.get());
  if (boss) {
    listen(MonsterEvents::ON_DEATH, &BossHp::OnDeath);
    RefreshInfo();
    // UpdateHp divides by the layer size that is set here, so the order matters.
    SetHpNum(idAndLayers->at(1).to<int32_t>(), boss->max_hp);
    UpdateHp(boss->cur_hp, true);
  }
  BasePanel::SetData(data);
}

void BossHp::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  const auto boss = cast<EntityMonsterBase>(EntityCreature::find(targetId_));
  name_->text(GameData::monster_helper::GetMonsterName(int32_t(boss->monster_id())));
  level_->text(toText(boss->GetMonsterLevel()));
  head_->SetIcon(GameData::monster_helper::GetMonsterHeadIcon(int32_t(boss->monster_id())));
  const GameSceneManager& map = *GameSceneManager::GetInstance();
  const bool angers = map.IsInGhostdomForbidField() || map.IsInHomeOfBoss() || map.IsInAncientForbidField() ||
                      map.IsInCrossServerManor();
  // Only these maps know anger. Elsewhere it is 0, and the row is hidden.
  const int32_t anger = angers ? GameData::boss_helper::GetBossAnger(int32_t(boss->boss_id)) : 0;
  angerRow_.show(anger > 0);
  anger_->Refresh(anger);
}

void BossHp::SetHpNum(int32_t hp_num, int64_t maxHp) {
  SCRIPTED(SetHpNum, hp_num, maxHp);
  layers_ = hp_num;
  // A boss of 1,000,000 in 10 layers has 100,000 in each. Without layers the size is 0, and
  // UpdateHp closes the panel.
  layerHp_ = hp_num > 0 ? double(maxHp) / hp_num : 0;
}

void BossHp::UpdateHp(int64_t hp, bool first) {
  SCRIPTED(UpdateHp, hp, first);
  if (layers_ < 1) return ClosePanel();
  const double left = layerHp_ > 0 ? std::clamp(double(hp) / layerHp_, 0., double(layers_)) : 0;
  // At 100,000 a layer, 250,000 health is 2.5 layers: the third is on top, half full. Exactly
  // 300,000 still shows the third, full. At 0 health the first remains, empty.
  const int32_t layer = std::max(1, int32_t(std::ceil(left)));
  const auto fill = float(left - (layer - 1));
  layersLeft_->text(fmt("{0}X", layer));
  // The colours repeat after five layers: layer 6 has colour 0 over colour 4. For layer 1 the
  // lower index is -1, which matches no colour, so nothing lies beneath the last layer.
  RefreshHpShow((layer - 1) % 5, (layer - 2) % 5, fill, !first && layer != shownLayer_, first ? fill : shownFill_);
  shownLayer_ = layer;
  shownFill_ = fill;
}

void BossHp::RefreshHpShow(int32_t upIndex, int32_t downIndex, float rate, bool spanNum, float preRate) {
  SCRIPTED(RefreshHpShow, upIndex, downIndex, rate, spanNum, preRate);
  if (upIndex < 0 || upIndex >= std::ssize(upperColours_)) return ClosePanel();
  for (int32_t colour = 0; colour < 5; colour++) {
    upperColours_[colour]->alpha(colour == upIndex);
    upperColours_[colour]->amount(rate);
    lowerColours_[colour]->alpha(colour == downIndex);
  }
  // Runs from 122 on an empty layer to 430 on a full one.
  moveSpark(122 + 308 * rate);
  const float seconds = GameData::global_params_helper::GetBossHpBarChangeTime();
  // When the layer has changed, the old fill belongs to another layer. Going from 2.2 to 1.9
  // layers, the trail therefore starts at 1 and not at 0.2.
  showTrail(spanNum ? 1 : preRate, seconds > 0 ? seconds : 1);
}

void BossHp::OnHpChange() {
  SCRIPTED(OnHpChange);
  if (const auto boss = EntityCreature::find(targetId_)) UpdateHp(boss->cur_hp, false);
}

void BossHp::OnDeath(uint32_t id) {
  SCRIPTED(OnDeath, id);
  if (id != targetId_) return;
  // Draws the last health before the panel closes.
  OnHpChange();
  ClosePanel();
}

// ---- Another player

Ref<EntityAvatar> PlayerHp::target() const { return cast<EntityAvatar>(EntityCreature::find(targetId_)); }

void PlayerHp::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (data.isNone()) return;
  const auto other = cast<EntityAvatar>(EntityCreature::find(data.to<uint32_t>()));
  // Unlike the boss panel, this one closes when the entity is missing or no avatar, and follow is
  // not reached.
  if (!other) return ClosePanel();
  follow(other.get());
  RefreshInfo();
  BasePanel::SetData(data);
}

// Reads target() without a check, so the entity has to exist; SetData makes sure of it.
void PlayerHp::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kStrangerText = 334001;
  name_->rich(false);
  name_->text(target()->mysterious_state_bool ? ExtensionUtil::ToLanguageNew(kStrangerText) : target()->name());
  RefreshLevel();
  UpdateHp(double(target()->cur_hp), true);
  head_->SetIcon(PlayerLook::of(*target()).portrait());
}

void PlayerHp::RefreshLevel() {
  SCRIPTED(RefreshLevel);
  if (target()->mysterious_state_bool)
    level_.hide();
  else
    level_.show(target()->level());
}

void PlayerHp::UpdateHp(double cur_hp, bool first) {
  SCRIPTED(UpdateHp, cur_hp, first);
  if (!target()) return;
  constexpr double kMost = 9e18;  // just below what a whole number holds
  const int64_t hp = roundEven(std::clamp(cur_hp, -kMost, kMost));
  const float share = hud::fraction(hp, target()->max_hp);
  // The bar still holds the old share here, so the trail has to be started before the new one is
  // set. From 0.8 to 0.5 it starts at 0.8.
  showTrail(first ? share : bar_->Value(), 1);
  bar_->Value(share);
  hitPoints_->text(hud::hitPointsText(hp, target()->max_hp));
  // At half health the spark stands at 243. Above 0.6 it sits one unit further left.
  moveSpark((share <= 0.6f ? 130 : 129) + share * 226);
}

void PlayerHp::OnHpChange() {
  SCRIPTED(OnHpChange);
  if (target()) UpdateHp(double(target()->cur_hp), false);
}

}  // namespace ModuleMainUI
