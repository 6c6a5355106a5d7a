/*
 * Parses the short text forms of drama scripts and translates the entity numbers that scripts
 * choose into ids of the world. The translation table is shared by all dramas: binding fills it,
 * the Find and Get methods read it, and DestroyEntities empties it along with the entities.
 */
#include "world/drama/DramaUtils.h"

#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/TessikWorld.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(DramaUtils)

namespace {
struct DramaCast : OrderedMap<uint32_t, uint32_t> {};  // ids of the world, by those of the scripts
}  // namespace

DramaAction DramaUtils::StringToAction(const std::string& text) {
  SCRIPTED_STATIC(DramaUtils, StringToAction, text);
  const auto parts = split(text, ":");
  const auto action = make<DramaFields>();
  action->entries.add(DramaConfig::TAG_ACTION, parts[0]);
  if (parts.size() < 2) return action;
  int number = 0;
  // Arguments are numbered from 1: "PlaySound:1001,1002|0" yields "1001,1002" as the first and "0"
  // as the second. Only the part after the first colon is split, so an argument can't contain one.
  for (const auto& argument : split(parts[1], "|"))
    action->entries.add(DramaConfig::TAG_ARG + toText(++number), argument);
  return action;
}

DramaActions DramaUtils::StringToActions(const std::string& text) {
  SCRIPTED_STATIC(DramaUtils, StringToActions, text);
  const auto parts = split(text, ";");
  const auto actions = make<List<DramaAction>>();
  if (parts[0].empty()) return actions;
  for (const auto& part : parts) {
    if (part != "null") actions->items.push_back(StringToAction(part));
    // "End" is itself added before the loop stops: "Sleep:500;End;Sleep:9" gives two actions.
    if (part == "End") break;
  }
  return actions;
}

Vec3 DramaUtils::StringToVector3(const std::string& text) {
  SCRIPTED_STATIC(DramaUtils, StringToVector3, text);
  const auto parts = split(text, ",");
  // Fewer than three parts throw; parts beyond the third are ignored.
  if (parts.size() < 3) throw FormatError("a vector has three numbers: " + text);
  return {parse<float>(parts[0]), parse<float>(parts[1]), parse<float>(parts[2])};
}

void DramaUtils::BindEntityIDAndEntityDramaID(uint32_t entityID, uint32_t entityDramaID) {
  SCRIPTED_STATIC(DramaUtils, BindEntityIDAndEntityDramaID, entityID, entityDramaID);
  // Binding a script number again replaces the entity it stood for.
  eng::single<DramaCast>().set(entityDramaID, entityID);
}

uint32_t DramaUtils::FindEntityIDByEntityDramaID(const std::string& text) {
  SCRIPTED_STATIC(DramaUtils, FindEntityIDByEntityDramaID, text);
  // Must come before the parsing below, as "Player" is no number.
  if (text == PLAYER) return PlayerAvatar::Player()->id;
  return eng::single<DramaCast>().get(parse<uint32_t>(text));
}

Ref<Entity> DramaUtils::GetEntityByEntityDramaID(const std::string& text) {
  SCRIPTED_STATIC(DramaUtils, GetEntityByEntityDramaID, text);
  const uint32_t entityId = FindEntityIDByEntityDramaID(text);
  return entityId ? TessikWorld::GetEntity(entityId) : nullptr;
}

Ref<EntityCreature> DramaUtils::GetCreatureByEntityDramaID(const std::string& text) {
  SCRIPTED_STATIC(DramaUtils, GetCreatureByEntityDramaID, text);
  return cast<EntityCreature>(GetEntityByEntityDramaID(text));
}

void DramaUtils::DestroyEntities() {
  SCRIPTED_STATIC(DramaUtils, DestroyEntities);
  // The table is emptied before the first entity goes, so code that runs during the destruction no
  // longer finds the old cast, and anything it binds stays.
  const DramaCast leaving = std::exchange(eng::single<DramaCast>(), {});
  for (const auto& member : leaving) TessikWorld::DestroyEntity(member.value);
}
