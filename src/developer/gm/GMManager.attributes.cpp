/*
 * Console commands that write the attributes of creatures to the log: the player's own, those of
 * the locked target, or those of the monsters with a given monster_id. Each command finds its
 * creatures and hands them to print, which gathers the lines and then logs them under a heading
 * with the type and id. The server's values are printed each time, the client's blocks only on
 * request.
 */
#include "actor/ACTActor.h"
#include "core/log/LoggerHelper.h"
#include "developer/attributeLists.h"
#include "developer/gm/GMManager.h"
#include "net/entities/EntityMgr.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"

static std::string lineOf(const ShownAttribute& attribute) {
  // Values are rounded to two decimals, so 0.004 appears as 0.00.
  return fmt("Attri:id:{0}   name:{1} value:{2:F2}", attribute.id, attribute.name, attribute.value);
}

static void print(EntityCreature& target, bool withClientValues) {
  std::vector<std::string> lines;
  const auto add = [&](const std::vector<ShownAttribute>& attributes) {
    for (const ShownAttribute& attribute : attributes) lines.push_back(lineOf(attribute));
  };
  if (withClientValues) {
    lines.push_back("========================客户端值================================");
    for (const AttributeBlock& block : clientAttributes(target)) {
      lines.push_back(fmt("================Current Attris({0}){1}================", block.title, block.dictionary));
      add(block.attributes);
    }
  }
  lines.push_back("========================服务端单独值================================");
  lines.push_back("================Current Attris================");
  // This list is not filtered, so values equal to their defaults appear here although the client's
  // blocks leave them out.
  add(setAttributes(target, target.GetAttributeDict()));
  lines.push_back(fmt("Attri:cur_hp:{0}   .id:{1}", target.cur_hp, target.id));
  lines.push_back(fmt("Attri:max_hp:{0}   id:{1}", target.max_hp, target.id));
  LoggerHelper::Error(fmt("{0} id:{1}", target.type().name, target.id));
  for (const std::string& line : lines) LoggerHelper::Error("          " + line);
}

void GMManager::printselfattr(Word cmd) {
  SCRIPTED(printselfattr, cmd);
  // The player must already be in the world.
  print(*PlayerAvatar::Player(), true);
}

void GMManager::printlocktargetattr(Word cmd, Word value) {
  SCRIPTED(printlocktargetattr, cmd, value);
  if (const auto target = EntityCreature::find(PlayerAvatar::Player()->lock_target_id()))
    print(*target, value == "0");
  else
    LoggerHelper::Error("===========无法打印锁定目标属性===============");
}

void GMManager::printmonsterattr(Word cmd, Word id, Word value) {
  SCRIPTED(printmonsterattr, cmd, id, value);
  const auto wanted = parse<int32_t>(id);
  const std::string line = std::string(46, '$') + "分割线" + std::string(53, '$');
  // The loop walks its own copy of the ids, which stays valid whatever happens to the manager's
  // list meanwhile.
  for (const uint32_t one : std::vector(EntityMgr::Instance()->entityMonsterIdList()->items)) {
    const auto monster = cast<EntityMonsterBase>(EntityMgr::Instance()->GetEntity(one));
    // The list holds entity ids, while the command asks for a monster_id. Several monsters can
    // share that one, and each of them is printed; an id that leads to no monster is skipped.
    if (!monster || int32_t(monster->monster_id()) != wanted) continue;
    const auto actor = monster->actor();
    // The name comes from the model's node, so a monster without an actor is printed without one.
    LoggerHelper::Error(fmt("{0}   id={1}{2}", line, one, actor ? "   name=" + std::string(actor->node().name) : ""));
    print(*monster, value == "0");
  }
}
