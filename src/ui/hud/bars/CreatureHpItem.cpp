/*
 * Keeps a bar over a creature's head and its contents up to date. Show binds a bar to an entity id
 * and fills it through InitCreatureInfo; from then on UpdateContent looks the creature up by that
 * id, refreshes its health and places the bar, until Hide unbinds and parks it. MonsterHp fills in
 * the name and passes health on to its LifeBarItem. SplitLineContainer stands apart and lays lines
 * over a bar of a given width.
 */
#include "ui/hud/bars/CreatureHpItem.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "combat/buffs/StateManager.h"
#include "engine/Camera.h"
#include "kernel/Method.h"
#include "tables/combat/monster_helper.h"
#include "ui/hud/bars/CreatureInfoManager.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleBattle {

DESCRIBE(CreatureHpItem, LifeBarItem, MonsterHp, MonsterBlueHp, SplitLineContainer)

// ---- Any bar

void CreatureHpItem::Show(uint32_t entityId) {
  SCRIPTED(Show, entityId);
  // The old watch goes first, so a bar that is shown again without a Hide does not go on listening
  // to its former creature. The new watch is added after _entityId is set, because avatar() finds
  // the creature by it.
  RemoveEntityPropertyEventsListener();
  _entityId = entityId;
  placedFor_.reset();
  AddEntityPropertyEventsListener();
  enabled(true);
  InitCreatureInfo();
}

void CreatureHpItem::Hide() {
  SCRIPTED(Hide);
  enabled(false);
  RemoveEntityPropertyEventsListener();
  _entityId = 0;
  park();
}

void CreatureHpItem::park() {
  // Forgetting the last sight makes the next UpdateContent place the bar again, even if neither
  // camera nor head has moved.
  placedFor_.reset();
  node().localPos(CreatureHpList::HIDE_POSITION);
}

Ref<EntityAvatar> CreatureHpItem::avatar() const { return cast<EntityAvatar>(EntityCreature::find(_entityId)); }

void CreatureHpItem::AddEntityPropertyEventsListener() {
  SCRIPTED(AddEntityPropertyEventsListener);
  // Only avatars are watched for their level; for other creatures avatar() is null and no watch is
  // added.
  if (avatar()) watch_.add(*avatar(), {"level"}, bind(this, &CreatureHpItem::OnLevelChanged));
}

void CreatureHpItem::RemoveEntityPropertyEventsListener() {
  SCRIPTED(RemoveEntityPropertyEventsListener);
  watch_.clear();
}

bool CreatureHpItem::IsEntityExist(Handle<Entity> entity) const {
  SCRIPTED(IsEntityExist, entity);
  return bool(entity);
}

bool CreatureHpItem::IsBillboardExist(Handle<eng::Node> billboard) const {
  SCRIPTED(IsBillboardExist, billboard);
  return bool(billboard);
}

Vec3 CreatureHpItem::headOf(const EntityCreature& creature) const {
  static const std::string kSlot(ACTBoneController::SLOT_BILLBOARD_NAME);
  const Handle<ACTActor> model = creature.controlActor();
  const Handle<eng::Node> bone = model ? model->boneController->GetBoneByName(kSlot) : nullptr;
  if (IsBillboardExist(bone)) return bone->pos();
  // Without a billboard bone the bar hangs 2 above the height of the player, or of the creature
  // itself if there is no player. With the creature's feet at (3, 5, 7) and the player at height
  // 4, the result is (3, 6, 7).
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  const Vec3 feet = creature.GetPosition();
  return {feet.x, (player ? player->GetPosition() : feet).y + 2, feet.z};
}

void CreatureHpItem::UpdateContent(Vec3 cameraPosition) {
  SCRIPTED(UpdateContent, cameraPosition);
  constexpr int32_t kDeath = 0;
  const Ref<EntityCreature> creature = EntityCreature::find(_entityId);
  if (!IsEntityExist(creature.get())) return;
  CheckLive(creature->showLifeBarItem && !(creature->stateManager && creature->stateManager->InState(kDeath)));
  // Health is refreshed before the check of the position, since it can change while camera and
  // creature stand still.
  UpdateLifeBar(creature.get());
  const Vec3 head = headOf(*creature);
  if (placedFor_ && placedFor_->camera == cameraPosition && placedFor_->head == head) return;
  // Must come before the placing: if the head is off the screen, park() clears it again, and the
  // position is worked out anew at the next update.
  placedFor_ = Sight{cameraPosition, head};
  UpdateCreatureInfoPos(creature.get(), head);
}

void CreatureHpItem::UpdateCreatureInfoPos(EntityCreature* entity, Vec3 position) {
  SCRIPTED(UpdateCreatureInfoPos, entity, position);
  const Vec3 pixels = Handle(eng::mainCamera())->toScreen(position);
  if (hud::isOnScreen(pixels))
    CalculatePosition(pixels);
  else
    park();
}

void CreatureHpItem::CalculatePosition(Vec3 screenPosition) {
  SCRIPTED(CalculatePosition, screenPosition);
  const Vec2 head = hud::placeIn(*Handle(node().parent()), {screenPosition.x, screenPosition.y});
  // The pivot is the corner (0, 0), so half the width is taken off to centre the bar, and half the
  // height is added to lift it. A monster's bar of 168 by 47 over a head at (100, 200) goes to
  // (16, 223.5).
  node().localPos({head.x - size_.x / 2, head.y + size_.y / 2, 0});
}

void CreatureHpItem::InitCreatureInfo() {
  SCRIPTED(InitCreatureInfo);
  // Show ends with this call, so each kind of bar that is shown has to override it.
  throw Error("需要实现InitCreatureInfo方法");
}

void CreatureHpItem::OnLevelChanged() {
  SCRIPTED(OnLevelChanged);
  throw Error("需要实现InitCreatureInfo方法");
}

void CreatureHpItem::UpdateLifeBar(EntityCreature* entity) { SCRIPTED(UpdateLifeBar, entity); }

void CreatureHpItem::CheckLive(bool isLive) { SCRIPTED(CheckLive, isLive); }

// ---- Monsters

void LifeBarItem::Show(uint32_t id) {
  SCRIPTED(Show, id);
  _entityId = id;
  enabled(true);
  Visible(true);
}

void LifeBarItem::Hide() {
  SCRIPTED(Hide);
  Visible(false);
  _entityId = 0;
  enabled(false);
}

void LifeBarItem::UpdateHp(EntityCreature* entity) {
  SCRIPTED(UpdateHp, entity);
  if (active()) RefreshContent(entity->cur_hp, entity->max_hp);
}

void LifeBarItem::RefreshContent(int64_t currentHp, int64_t maxHp) {
  SCRIPTED(RefreshContent, currentHp, maxHp);
  const float share = hud::fraction(currentHp, maxHp);
  // A maximum of 0 leaves the bar as it was, and an unchanged share is not written again.
  if (maxHp != 0 && bar_->Value() != share) bar_->Value(share);
}

void MonsterHp::InitCreatureInfo() {
  SCRIPTED(InitCreatureInfo);
  if (cast<EntityMonsterBase>(EntityCreature::find(_entityId))) ShowMonsterInfo();
}

void MonsterHp::ShowMonsterInfo() {
  SCRIPTED(ShowMonsterInfo);
  life_->Show(_entityId);
  // Needs _entityId to belong to a living monster entity, which InitCreatureInfo checks before it
  // calls.
  SetMonsterInfo(&*cast<EntityMonsterBase>(EntityCreature::find(_entityId)));
}

void MonsterHp::SetMonsterInfo(EntityMonsterBase* entityMonster) {
  SCRIPTED(SetMonsterInfo, entityMonster);
  const std::pair monster(entityMonster->monster_id(), entityMonster->GetMonsterLevel());
  // The exchange stores the new pair and compares the old one in one step. A bar that passes from
  // one monster to another of the same kind and level keeps its text.
  if (std::exchange(named_, monster) == monster) return;
  name_->text(fmt("{0}({1})", GameData::monster_helper::GetMonsterName(int32_t(monster.first)), monster.second));
}

void MonsterHp::UpdateLifeBar(EntityCreature* entity) {
  SCRIPTED(UpdateLifeBar, entity);
  life_->UpdateHp(entity);
}

// Left empty on purpose of the override: the base method would throw.
void MonsterHp::OnLevelChanged() { SCRIPTED(OnLevelChanged); }

// ---- Lines

void SplitLineContainer::OnCreate() {
  shortLine_.show(false);
  longLine_.show(false);
  short_.holder = eng::create("ShortSplitLineContainer", &node());
  long_.holder = eng::create("LongSplitLineContainer", &node());
}

void SplitLineContainer::Show(uint32_t entityId, float width) {
  SCRIPTED(Show, entityId, width);
  Visible(true);
  width_ = width;
  short_.laidOut = long_.laidOut = -1;
}

void SplitLineContainer::UpdateContent(Handle<EntityCreature> creature) {
  SCRIPTED(UpdateContent, creature);
  // With a shield the total is worked out each time. Once the shield is gone, total_ may still
  // exceed max_hp, so one more pass brings it down.
  if (!creature || !Visible() || (total_ == creature->max_hp && creature->cur_shield_hp == 0)) return;
  // The bar stands for the maximum, or for health plus shield if that is more: 900 of 1000 with a
  // shield of 300 gives 1200, but 500 of 1000 with the same shield gives 1000. Health is capped so
  // that a shield of up to 65535 can be added without overflow.
  total_ = std::max(creature->max_hp, std::min(creature->cur_hp, INT64_MAX - UINT16_MAX) + creature->cur_shield_hp);
  layOut(short_, *shortLine_, total_ / shortSplitValue - total_ / longSplitValue, shortSplitValue);
  layOut(long_, *longLine_, total_ / longSplitValue, longSplitValue);
}

void SplitLineContainer::layOut(Lines& lines, eng::Node& line, int64_t count, int32_t step) {
  constexpr int64_t kMostLines = 1000;  // more than a bar has pixels
  // The limit also keeps step * (i + 1) within 32 bits: at most 3000 * 1000.
  const auto wanted = int32_t(std::clamp<int64_t>(count, 0, kMostLines));
  CreateSplitLine(wanted - lines.holder->childCount(), lines.holder.get(), &line);
  if (std::exchange(lines.laidOut, lines.holder->childCount()) == lines.holder->childCount()) return;
  for (int32_t i = 0; i < lines.laidOut; i++) {
    lines.holder->child(i)->active(i < wanted);
    if (i < wanted) lines.holder->child(i)->localPos({width_ * hud::fraction(step * (i + 1), total_), 0, 0});
  }
}

void SplitLineContainer::CreateSplitLine(int32_t count, eng::Node* parent, eng::Node* line) {
  SCRIPTED(CreateSplitLine, count, parent, line);
  // A negative count, when more lines exist than are wanted, makes no copies and removes none.
  for (int32_t i = 0; i < count; i++) eng::spawn(line, parent)->localPos({});
}

}  // namespace ModuleBattle
