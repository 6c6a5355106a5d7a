/*
 * Stores a creature's attributes and computes them in layers. The server's final values go
 * straight into attributeDict. Its base values go into baseAttributeServerDict; each of them, or
 * else a default, is combined with ClientBase into Effective, and that with Calculated into
 * Client. GetAttribute chooses between the two results, and changes on both ways end in
 * OnAttributeChange, which informs movement, events and features. The arrays mark empty slots with
 * kAbsent, and InitAttr has to create them before any is read or written.
 */
#include "world/entities/EntityCreature.h"
#include "actor/ACTActor.h"
#include "actor/equipment/ACTEquipController.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/FightForceCalculate.h"
#include "core/log/LoggerHelper.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/TitleEvents.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/marriage/MarryData.h"
#include "protocol/avatars.h"
#include "protocol/TessikProtoUtils.h"
#include "render/GameRenderManager.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {
using GameData::attrs_helper;
using BattleAttrs = GameData::battle_attrs_config_helper;

constexpr int32_t kSpeedTotal = 143, kRecalcLocked = 10101, kCrossServerReady = 10103, kTitleId = 11031,
                  kFereDbid = 11041;

// Ids from 10001 on have a table of their own, and SyncBaseAttri turns them down, so GetAttribute
// reads them from the server's values only.
bool isBattleAttribute(int32_t id) { return id < 10001; }

// Reads the one field that the row's type names. An unknown id or type gives 0, and 64-bit numbers
// beyond 2^53 may be rounded, since a double can't hold them all.
template<class Row> double valueOf(const PbAttrsData& data, const Ref<Row>& row) {
  switch (row ? row->value_type() : -1) {
    case 0: return data.value_int32;
    case 1: return data.value_uint32;
    case 2: return double(data.value_int64);
    case 3: return double(data.value_uint64);
    case 4: return data.value_float;
    default: return 0;
  }
}

double combined(const Ref<GameData::battle_attrs_config>& row, double a, double b) {
  // A row with is_mul 1 holds factors, any other holds summands: 100 and 1.5 give 150 or 101.5.
  return row && row->is_mul() == 1 ? a * b : a + b;
}
}  // namespace

// ---- reading

double EntityCreature::GetAttribute(int32_t attributeId) {
  SCRIPTED(GetAttribute, attributeId);
  if (!isBattleAttribute(attributeId) || !GameSceneManager::GetInstance()->IsUseClientAttr(this))
    return GetAttributeServer(attributeId);
  if (const auto value = layerValue(Client, attributeId)) return *value;
  // An empty Client slot is built on demand, along with the attributes that depend on it. An id
  // without a slot still reads as 0 afterwards.
  SyncDefaultBaseAttri(attributeId, true);
  return GetAttriClientValue(attributeId);
}

double EntityCreature::GetAttributeServer(int32_t attributeId) {
  SCRIPTED(GetAttributeServer, attributeId);
  const int32_t slot = slotOf(attributeDict, attributeId);
  if (slot < 0) return 0;
  // The first read writes the default into the array, so this getter changes state, and Contains
  // then finds the id present.
  if (attributeDict->items[slot] == kAbsent) (*attributeDict)[slot] = attrs_helper::GetDefaultVaule(attributeId);
  return (*attributeDict)[slot];
}

Ref<List<double>> EntityCreature::GetAttrValue(const Ref<List<int32_t>>& attrIds) {
  SCRIPTED(GetAttrValue, attrIds);
  const auto values = make<List<double>>();
  // The values keep the order of the ids, so callers can match them by index.
  for (size_t i = 0; i < attrIds->size(); i++) values->items.push_back(GetAttribute((*attrIds)[i]));
  return values;
}

int64_t EntityCreature::GetSysFight(int32_t system) {
  SCRIPTED(GetSysFight, system);
  const auto ids = BattleAttrs::GetSysAttrIds(system);
  // A system without a list of attributes counts as 0.
  return ids ? FightForceCalculate::FightForceCalculateFunctionByDoubleList(GetAttrValue(ids)) : 0;
}

// Reading an attribute may fill in its default.
double EntityCreature::speed() const {
  GETTER(speed);
  // The player's pet runs at the player's speed, not at its own.
  EntityCreature* runner = IsPlayerAvatarPet() ? PlayerAvatar::Player().get() : const_cast<EntityCreature*>(this);
  return runner->GetAttribute(kSpeedTotal);
}

// The floor keeps hit points; it gives none back.
int64_t EntityCreature::GetLifeProtectValue(int64_t originalValue) const {
  SCRIPTED(GetLifeProtectValue, originalValue);
  if (nearly(lifeProtectValue, 0)) return originalValue;
  // From 1 on, the value is a number of hit points; below 1 it is a share of max_hp: 0.25 of 1000
  // makes a floor of 250.
  const int64_t floor = trunc64(lifeProtectValue >= 1 ? lifeProtectValue : lifeProtectValue * float(max_hp));
  // With a floor of 250 and 500 hit points now, a drop to 50 stops at 250. With only 120 now, it
  // stops at 120, because the floor is cut down to cur_hp.
  return std::max(std::min(floor, cur_hp), originalValue);
}

// ---- what the server sends

void EntityCreature::OnSyncAttrs(const Bytes& byteArr) {
  SCRIPTED(OnSyncAttrs, byteArr);
  const auto message = TessikProtoUtils::ParseProto<PbAttrsObject>(byteArr);
  if (!message) return;
  // Ids that the message leaves out keep their values, unlike in OnSyncOriginAttrsss.
  for (const auto& data : message->attrs) OnSyncOneAttrs(*data);
}

void EntityCreature::OnSyncOneAttrs(const PbAttrsData& data) {
  const auto id = int32_t(data.attr_id);
  const double value = isBattleAttribute(id) ? valueOf(data, BattleAttrs::GetAttri(id))
                                             : valueOf(data, GameData::extend_attrs_helper::GetAttri(id));
  SetAttrArrayValue(attributeDict, id, value);
  OnAttributeChange(id);
}

void EntityCreature::OnSyncOriginAttrsss(const Bytes& byteArr) {
  SCRIPTED(OnSyncOriginAttrsss, byteArr);
  const auto message = TessikProtoUtils::ParseProto<PbAttrsObject>(byteArr);
  if (!message) return LoggerHelper::Error("OnSyncOriginAttrsss   data == null || data.attrs == null,请查找原因！！！");
  // The message counts as the full set of base values: an id from the last one that is missing now
  // goes back to its default. The exchange empties the list, and OnSyncOneOriginAttrs fills it
  // again below. A message that can't be read has returned before this and leaves the list as it
  // was.
  for (const int32_t id : std::exchange(baseAttributeServerList, {})) {
    if (std::ranges::any_of(message->attrs, [&](const auto& data) { return int32_t(data->attr_id) == id; })) continue;
    // Storing kAbsent removes the server's value. This has to come first, or the next call would
    // compute with the old one again.
    SetAttrArrayValue(baseAttributeServerDict, id, kAbsent);
    SyncDefaultBaseAttri(id, true);
  }
  for (const auto& data : message->attrs) OnSyncOneOriginAttrs(*data);
  count++;
}

void EntityCreature::OnSyncOneOriginAttrs(const PbAttrsData& data) {
  const auto id = int32_t(data.attr_id);
  GameData::addOnce(baseAttributeServerList, id);
  const double value = isBattleAttribute(id) ? valueOf(data, BattleAttrs::GetAttri(id)) : 0;
  const int32_t slot = slotOf(baseAttributeServerDict, id);
  // Until count has passed threshold, even equal values are worked through. After that they are
  // skipped, which saves computing everything that depends on them.
  if (count > threshold && slot >= 0 && (*baseAttributeServerDict)[slot] == value) return;
  SyncServerBaseAttri(id, value);
}

// ---- from layer to layer

void EntityCreature::SyncServerBaseAttri(int32_t id, double value) {
  SCRIPTED(SyncServerBaseAttri, id, value);
  SetAttrArrayValue(baseAttributeServerDict, id, value);
  SyncBaseAttri(id, true);
}

void EntityCreature::SyncClientBaseAttri(int32_t id, double value) {
  SCRIPTED(SyncClientBaseAttri, id, value);
  const auto before = layerValue(ClientBase, id);
  // The value is a change, not a new total: 10 and then 5 make 15 in a row of summands, 2 and then
  // 1.5 make 3 in a row of factors. The result goes into the creature's own layer even if the
  // former value came from the shared one, which stays as it is.
  SetAttrArrayValue(own_[ClientBase], id, before ? combined(BattleAttrs::GetAttri(id), value, *before) : value);
  SyncBaseAttri(id, true);
}

void EntityCreature::SyncDefaultBaseAttri(int32_t id, bool calculateInfluence) {
  SCRIPTED(SyncDefaultBaseAttri, id, calculateInfluence);
  if (!layerValue(Default, id)) SetAttrArrayValue(own_[Default], id, attrs_helper::GetDefaultVaule(id));
  // Still empty if the id has no slot. Stopping here also keeps this method and SyncBaseAttri from
  // calling each other without end.
  if (layerValue(Default, id)) SyncBaseAttri(id, calculateInfluence);
}

void EntityCreature::SyncBaseAttri(int32_t id, bool calculateInfluence) {
  SCRIPTED(SyncBaseAttri, id, calculateInfluence);
  const auto row = isBattleAttribute(id) ? BattleAttrs::GetAttri(id) : nullptr;
  if (!row) return LoggerHelper::Error("======id======" + toText(id));
  // Without a client part the neutral number is used, 1 for a factor and 0 for a summand, so the
  // base passes unchanged.
  const double clientPart = layerValue(ClientBase, id).value_or(row->is_mul() == 1 ? 1 : 0);
  // The false leaves the dependents to the outer call, which sees to them below if it was asked
  // to.
  if (!layerValue(Default, id)) SyncDefaultBaseAttri(id, false);
  const bool isFromServer = Contains(baseAttributeServerDict, id);
  const double basePart = isFromServer ? GetAttrArrayValue(baseAttributeServerDict, id) : GetDefaultAttriValue(id);
  // A base of 100 and a client part of 5 give 105 in a row of summands. The default is the base
  // only as long as the server's slot is empty.
  SetAttrArrayValue(own_[Effective], id, combined(row, clientPart, basePart));
  // Comes after Effective is stored, so that the dependents can build on the new value.
  if (calculateInfluence) CalculateAttri(id);
  SyncClientAttri(id);
}

void EntityCreature::CalculateAttri(int32_t id) {
  SCRIPTED(CalculateAttri, id);
  const auto row = BattleAttrs::GetAttri(id);
  if (!row) return;
  // The loop runs over a copy of the list, so it holds even if a calculation leads to a change of
  // the list itself. Here this->id is the creature, while the bare id is the attribute.
  for (const int32_t derived : std::vector(BattleAttrs::GetInfluenceAttriList(row)->items))
    BattleAttrs::Calculate(derived, this->id);
}

void EntityCreature::SyncCalculateAttri(int32_t id, double value) {
  SCRIPTED(SyncCalculateAttri, id, value);
  SetAttrArrayValue(own_[Calculated], id, value);
  // Makes sure that there is a base to combine with. The false keeps a derived value from starting
  // another round of CalculateAttri from here.
  SyncDefaultBaseAttri(id, false);
  SyncClientAttri(id);
}

void EntityCreature::SyncClientAttri(int32_t id) {
  SCRIPTED(SyncClientAttri, id);
  const double base = GetBaseAttriValue(id);
  const auto derived = layerValue(Calculated, id);
  // A base of 100 and a calculated 20 make 120 in a row of summands and 2000 in a row of factors.
  // Without a calculated part the base is the result.
  SetAttrArrayValue(own_[Client], id, derived ? combined(BattleAttrs::GetAttri(id), base, *derived) : base);
  // One sync can get here more than once for the same id, so whatever OnAttributeChange sets off
  // has to bear repetition.
  OnAttributeChange(id);
}

// ---- what follows from a change

void EntityCreature::OnAttributeChange(int32_t attrId) {
  // Gets only the id, because the change may come from the server's final values or from the
  // Client layer. Reactions that need the value ask GetAttribute, which knows which of the two is
  // in force.
  SCRIPTED(OnAttributeChange, attrId);
  const bool isPlayer = IsPlayerAvatar();
  if (isPlayer) GameData::function_helper::OnAttrChange(attrId, false);
  if (attrId == kSpeedTotal) onSpeedChange();
  if (attrId == kRecalcLocked && GetAttribute(attrId) == 1) GameRenderManager::GetInstance()->ReShowAvatar();
  if (attrId == kCrossServerReady && isPlayer) onCrossServerReady();
  if (attrId == kTitleId) {
    if (isPlayer) EventDispatcher::TriggerEvent(TitleEvents::TITLE_EQUIP_CHANGED, trunc32(GetAttribute(attrId)));
    // Goes out for every creature, with its entity id; the event before it is for the player
    // alone.
    EventDispatcher::TriggerEvent(TitleEvents::TITLE_EQUIP_CHANGED2, id);
  }
  if (attrId == kFereDbid && isPlayer) {
    // The first attributes come before his features have their data.
    const auto marriage = ofPlayer<MarryData>();
    // This leaves the whole method, so a reaction added below this block would be skipped without
    // notice.
    if (!marriage) return;
    const auto known = marriage->spouse();  // the server may tell of the same partner again
    if (!known || known->fere_dbid != marriage->partner()) marriage->is_default_reject = false;
    marriage->UpdateWhenFereInfoChanged();
  }
}

void EntityCreature::onSpeedChange() {
  // Only the player and his pet have their move renewed at the new speed; the weapon below is
  // adjusted for any creature.
  if (moveManager && (IsPlayerAvatar() || IsPlayerAvatarPet())) moveManager->ReMove(GetActorOwnerSpeed());
  paceMagicWeapon();
}

// Also called when an avatar's model has loaded, since the weapon is reached through the actor and
// has to get the speed again. Without an actor or a weapon nothing happens.
void EntityCreature::paceMagicWeapon() const {
  if (const auto weapon = actor() ? actor()->equipController->equipMacigWeapon : nullptr)
    weapon->speed(GetActorOwnerSpeed());
}

void EntityCreature::onCrossServerReady() {
  using GameData::function_helper;
  function_helper::CurrentLevelNotice();
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_MAIN_UI_PANEL, false);
  function_helper::Initial();
  const auto island = function_helper::GetFunction(FunctionIdEnum::MythAnimalIsland);
  const int32_t openLevel = island ? function_helper::GetOpenLevel(island) : 0;
  // 0 means that there is no such function, or no level to list it under.
  if (openLevel == 0) return;
  auto& byLevel = function_helper::levelOpenShowFunctionDict()->entries;
  // The attribute may arrive several times, so addOnce keeps the island from being listed twice.
  // Taking it out touches only a list that exists already.
  if (GetAttribute(kCrossServerReady) != 0)
    GameData::addOnce(GameData::kept(byLevel.getOrAdd(openLevel)).items, island);
  else if (const auto shown = byLevel.get(openLevel))
    std::erase(shown->items, island);
}

// ---- extra damage of single skill actions

void EntityCreature::AddSpellActionExDmg(int32_t spellActionID, int32_t damageType, float damageValue) {
  SCRIPTED(AddSpellActionExDmg, spellActionID, damageType, damageValue);
  // Amounts for the same action and type add up until the next clearing: 10 and then 5 make 15.
  spellActionExDmgDict[{spellActionID, damageType}] += damageValue;
}
float EntityCreature::GetSpellActionExDmg(int32_t spellActionID, int32_t damageType) const {
  SCRIPTED(GetSpellActionExDmg, spellActionID, damageType);
  // Looked up with find, so that asking for a pair without extra damage gives 0 and leaves no
  // entry behind.
  const auto found = spellActionExDmgDict.find({spellActionID, damageType});
  return found == spellActionExDmgDict.end() ? 0 : found->second;
}
void EntityCreature::ClearSpellActionExDmgDict() {
  SCRIPTED(ClearSpellActionExDmgDict);
  spellActionExDmgDict.clear();
}

// ---- the store

EntityCreature::Slots EntityCreature::absentSlots() const {
  // The number of slots depends on IsMonster, and so does the index in slotOf. The answer must
  // stay the same for as long as the arrays live, or ids would land in other slots.
  const int32_t slots = IsMonster() ? BattleAttrs::MONSTER_ATTR_MAX_COUNT : BattleAttrs::AVATAR_ATTR_MAX_COUNT;
  return make<List<double>>(std::vector(size_t(std::max(slots, 0)), kAbsent));
}

// Creates new arrays, whereas ClearAttriData empties the present ones in place. An array handed
// out earlier by a getter sees the clearing, but is cut off from the creature by a new InitAttr.
void EntityCreature::InitAttr() {
  SCRIPTED(InitAttr);
  for (Slots& layer : own_) layer = absentSlots();
  shared_ = {};
  attributeDict = absentSlots();
  baseAttributeServerDict = absentSlots();
}

void EntityCreature::ClearAttriData() {
  SCRIPTED(ClearAttriData);
  for (const Slots& layer : own_) ResetAttrArray(layer);
  // Only lets go of the shared arrays; their contents stay as they are.
  shared_ = {};
  ResetAttrArray(attributeDict);
  ResetAttrArray(baseAttributeServerDict);
  baseAttributeServerList.clear();
}

// Forgets the results but keeps the bases. The next GetAttribute builds a client value again from
// the layers below, or takes the shared one if there is any; a server value reads as its default
// until it is sent again.
void EntityCreature::ClearAttributeDict() {
  SCRIPTED(ClearAttributeDict);
  ResetAttrArray(attributeDict);
  ResetAttrArray(own_[Client]);
}

void EntityCreature::ResetAttrArray(const Slots& array) const {
  SCRIPTED(ResetAttrArray, array);
  std::ranges::fill(array->items, kAbsent);
}

int32_t EntityCreature::slotOf(const Slots& array, int32_t id) const {
  const int32_t slot = BattleAttrs::GetAttriIndexWithJudge(id, IsMonster());
  // A negative index becomes a huge size_t, so one comparison turns it down along with those past
  // the end.
  return size_t(slot) < array->size() ? slot : -1;
}

bool EntityCreature::Contains(const Slots& array, int32_t id) const {
  SCRIPTED(Contains, array, id);
  const int32_t slot = slotOf(array, id);
  return slot >= 0 && array->items[slot] != kAbsent;
}
double EntityCreature::GetAttrArrayValue(const Slots& array, int32_t id) const {
  SCRIPTED(GetAttrArrayValue, array, id);
  const int32_t slot = slotOf(array, id);
  // A 0 can be a stored 0 or an empty slot; Contains tells them apart.
  return slot >= 0 && array->items[slot] != kAbsent ? array->items[slot] : 0;
}
void EntityCreature::SetAttrArrayValue(const Slots& array, int32_t id, double value) const {
  SCRIPTED(SetAttrArrayValue, array, id, value);
  // An id without a slot is dropped silently. Passing kAbsent as the value empties the slot.
  if (const int32_t slot = slotOf(array, id); slot >= 0) array->items[slot] = value;
}

std::optional<double> EntityCreature::layerValue(Layer layer, int32_t id) const {
  const int32_t slot = slotOf(own_[layer], id);
  if (slot < 0) return {};
  double value = own_[layer]->items[slot];
  // The creature's own value hides the shared one: 70 over 50 reads as 70, and an empty slot over
  // 50 reads as 50. The slot was checked against the own array only, so a shared array must have
  // the same layout.
  if (value == kAbsent && shared_[layer]) value = (*shared_[layer])[slot];
  return value == kAbsent ? std::nullopt : std::optional(value);
}

EntityCreature::Slots EntityCreature::GetAttributeDict() const {
  SCRIPTED(GetAttributeDict);
  // This is the live array, not a copy: a write through it changes the attribute without any call
  // of OnAttributeChange.
  return attributeDict;
}
EntityCreature::Slots EntityCreature::GetBaseAttributeServerDict() const {
  SCRIPTED(GetBaseAttributeServerDict);
  return baseAttributeServerDict;
}
bool EntityCreature::ContainsBaseAttriClientValue(int32_t id) const {
  SCRIPTED(ContainsBaseAttriClientValue, id);
  return layerValue(ClientBase, id).has_value();
}
double EntityCreature::GetBaseAttriClientValue(int32_t id) const {
  SCRIPTED(GetBaseAttriClientValue, id);
  return layerValue(ClientBase, id).value_or(0);
}
bool EntityCreature::ContainsDefaultAttriValue(int32_t id) const {
  SCRIPTED(ContainsDefaultAttriValue, id);
  return layerValue(Default, id).has_value();
}
double EntityCreature::GetDefaultAttriValue(int32_t id) const {
  SCRIPTED(GetDefaultAttriValue, id);
  const auto value = layerValue(Default, id);
  // An empty slot gives the table's default here, where the getters of the other layers give 0.
  return value ? *value : attrs_helper::GetDefaultVaule(id);
}
bool EntityCreature::ContainsBaseAttriValue(int32_t id) const {
  SCRIPTED(ContainsBaseAttriValue, id);
  return layerValue(Effective, id).has_value();
}
double EntityCreature::GetBaseAttriValue(int32_t id) const {
  SCRIPTED(GetBaseAttriValue, id);
  // Only reads: a slot that hasn't been computed gives 0 and doesn't start SyncBaseAttri.
  return layerValue(Effective, id).value_or(0);
}
bool EntityCreature::ContainsCalAttriClientValue(int32_t id) const {
  SCRIPTED(ContainsCalAttriClientValue, id);
  return layerValue(Calculated, id).has_value();
}
double EntityCreature::GetCalAttriClientValue(int32_t id) const {
  SCRIPTED(GetCalAttriClientValue, id);
  return layerValue(Calculated, id).value_or(0);
}
bool EntityCreature::ContainsAttriClientValue(int32_t id) const {
  SCRIPTED(ContainsAttriClientValue, id);
  return layerValue(Client, id).has_value();
}
double EntityCreature::GetAttriClientValue(int32_t id) const {
  SCRIPTED(GetAttriClientValue, id);
  return layerValue(Client, id).value_or(0);
}
EntityCreature::Slots EntityCreature::GetBaseDefaultValueDict() const {
  SCRIPTED(GetBaseDefaultValueDict);
  // Without a shared layer the caller gets a new, empty array, and what is written into it never
  // reaches the creature. The other getters of shared layers below do the same.
  return shared_[Default] ? shared_[Default] : absentSlots();
}
EntityCreature::Slots EntityCreature::GetDynamicBaseDefaultValueDict() const {
  SCRIPTED(GetDynamicBaseDefaultValueDict);
  // The dynamic getters hand out the creature's own live array, without the shared values behind
  // it. Only layerValue joins the two.
  return own_[Default];
}
EntityCreature::Slots EntityCreature::GetBaseAttributeClientDict() const {
  SCRIPTED(GetBaseAttributeClientDict);
  return shared_[ClientBase] ? shared_[ClientBase] : absentSlots();
}
EntityCreature::Slots EntityCreature::GetDynamicBaseAttributeClientDict() const {
  SCRIPTED(GetDynamicBaseAttributeClientDict);
  return own_[ClientBase];
}
EntityCreature::Slots EntityCreature::GetBaseAttributeDict() const {
  SCRIPTED(GetBaseAttributeDict);
  return shared_[Effective] ? shared_[Effective] : absentSlots();
}
EntityCreature::Slots EntityCreature::GetDynamicBaseAttributeDict() const {
  SCRIPTED(GetDynamicBaseAttributeDict);
  return own_[Effective];
}
EntityCreature::Slots EntityCreature::GetCalculateAttributeDict() const {
  SCRIPTED(GetCalculateAttributeDict);
  return shared_[Calculated] ? shared_[Calculated] : absentSlots();
}
EntityCreature::Slots EntityCreature::GetDynamicCalculateAttributeDict() const {
  SCRIPTED(GetDynamicCalculateAttributeDict);
  return own_[Calculated];
}
EntityCreature::Slots EntityCreature::GetAttributeClientDict() const {
  SCRIPTED(GetAttributeClientDict);
  return shared_[Client] ? shared_[Client] : absentSlots();
}
EntityCreature::Slots EntityCreature::GetDynamicAttributeClientDict() const {
  SCRIPTED(GetDynamicAttributeClientDict);
  // Holds just what has been computed so far: a slot may be empty until GetAttribute asks for its
  // id.
  return own_[Client];
}
