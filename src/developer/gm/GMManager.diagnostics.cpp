/*
 * Console commands that look into the running client: the player and the entities around him, rows
 * of tables, the asset loader and the server connection. Findings written here go to the log at
 * error level, except that server_open_info answers in the chat. readxml reads a table in one go,
 * whereas readxml2 starts a timer whose ticks run readRows, with rowsRead_ and readingTimer_
 * carrying the progress from tick to tick.
 */
#include "actor/ACTActor.h"
#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/public_config.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "developer/gm/GMManager.h"
#include "features/chat/ChatManager.h"
#include "net/ServerProxy.h"
#include "net/TessikWorld.h"
#include "tables/combat/monsterTables.h"
#include "tables/instance/taskHelpers.h"
#include "tables/instance/taskTables.h"
#include "world/ai/EntityAI.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

// ---- The player and those around him

void GMManager::checkcanmove(Word cmd, Word x, Word z) {
  SCRIPTED(checkcanmove, cmd, x, z);
  // The typed numbers are hundredths of a metre: "250" is checked as 2.5.
  const float metresX = parse<float>(x) * 0.01f, metresZ = parse<float>(z) * 0.01f;
  const bool canMove = GameSceneManager::GetInstance()->CheckCurrPointIsCanMove(metresX, metresZ, false);
  // The line repeats the coordinates as they were typed, not in metres, and the label posY carries
  // the z.
  LoggerHelper::Error(fmt("posX:{0}   posY:{1}   CheckCurrPointIsCanMove:{2}", x, z, canMove));
}

void GMManager::patr(Word cmd, Word value) {
  SCRIPTED(patr, cmd, value);
  constexpr int32_t kAttribute = 10107;
  LoggerHelper::Error(fmt("[mm]  attrId:{0}   val:{1}, instId{2}", kAttribute,
                          PlayerAvatar::Player()->GetAttribute(kAttribute),
                          GameSceneManager::GetInstance()->curInstanceID()));
}

void GMManager::printselfinfo(Word cmd) {
  SCRIPTED(printselfinfo, cmd);
  const PlayerAvatar& player = *PlayerAvatar::Player();
  const Ref<EntityAI> ai = player.entityAI;
  // A player without an entityAI is still reported, with an empty type name and -1 in place of the
  // AI's id; the other three values come from the player himself.
  LoggerHelper::Error(
      fmt("fight_ai_mode:{0}   aiID:{1}   ai_id:{2}   entityAI:{3}   PlayerAvatar.Player.entityAI.aiID:{4}",
          player.fight_ai_mode(), player.aiID(), player.ai_id, ai ? ai->type().name : "", ai ? ai->aiID : -1));
}

void GMManager::debugallmonster(Word cmd) {
  SCRIPTED(debugallmonster, cmd);
  const auto monsters = EntityMgr::Instance()->GetMonsterEntitys();
  LoggerHelper::Error(fmt("GM开始打印所有Monster,count:{0}", int32_t(monsters->size())));
  for (const auto& [id, entity] : *monsters) {
    // This relies on the monster list holding nothing but creatures, as the result of the cast is
    // used at once.
    const EntityCreature& monster = *cast<EntityCreature>(entity);
    std::string line = fmt("key:{0}   eid:{1}   IsPet:{2}   position:{3}", id, monster.id, monster.IsPlayerAvatarPet(),
                           monster.position());
    // A monster without an actor still gets its line, only without the names. Both name labels
    // show the name of the node.
    if (const auto actor = monster.actor())
      line += fmt("   actor.transform.name:{0}   actor.name:{0}   actor.modelName:{1}", actor->node().name,
                  actor->modelName);
    LoggerHelper::Error(line);
  }
}

void GMManager::showpos(Word cmd) {
  SCRIPTED(showpos, cmd);
  std::string line = "showpos ";
  const auto entities = TessikWorld::Entities();
  // All entities share one log line, each with its id, x and z and a closing semicolon.
  for (const auto& [id, entity] : *entities)
    line += fmt("{0}: {1},{2};", entity->id, entity->GetPositionX(), entity->GetPositionZ());
  LoggerHelper::Error(line);
}

void GMManager::server_open_info(Word cmd) {
  SCRIPTED(server_open_info, cmd);
  const Date opened = TessikTimeUtil::GetServerOpenDate(), merged = Global::GetMergeServerDate(),
             season = Global::GetSeasonOpenDateTime(), now = TessikTimeUtil::GetServerDateTime();
  // Counts calendar days with the first day as 1, whatever the hour: a server opened at 23:00
  // yesterday is on day 2 this morning. A date that lies ahead gives 0 or less, tomorrow being 0.
  const auto daysSince = [&](const Date& date) { return (now.date() - date.date()).days() + 1; };
  const std::string text = fmt("开服时间 {0}\n合服时间 {1} \n合服次数 {2} \n赛季时间 {3} \n当前时间 {4}", opened,
                               merged, Global::GetMergeServerFrequency(), season, now) +
                           fmt("\n开服天数 {0} days\n合服天数 {1} days\n赛季天数 {2} days", daysSince(opened),
                               daysSince(merged), daysSince(season));
  ChatManager::Instance()->SendMyClientChatMsg(public_config::CHANNEL_ID_WORLD, text, ChatContentType::Text);
}

// ---- Tables

void GMManager::printtask(Word cmd, Word from, Word to) {
  SCRIPTED(printtask, cmd, from, to);
  const auto first = parse<int32_t>(from), last = parse<int32_t>(to);
  // Equal bounds are allowed, as both ends belong to the range: 5 and 5 print task 5 alone.
  if (last < first) return LoggerHelper::Error("输入的参数错误！！！");
  std::string text;
  const auto ids = GameData::task_data::table->GetIndexList();
  // Going through the table's ids and not through the numbers of the range passes over gaps, and a
  // very wide range costs no more than the table has rows.
  for (const int32_t id : *ids)
    if (id >= first && id <= last) text += GameData::task_data_helper::GetMainDescStr(id) + "\n";
  LoggerHelper::Error(text);
}

void GMManager::readxml(Word cmd) {
  SCRIPTED(readxml, cmd);
  const auto ids = GameData::monster_value::table->GetIndexList();
  // The values are thrown away, because the command is only about reading each row.
  for (const int32_t id : *ids) GameData::monster_value::table->GetValue(id);
}

void GMManager::readxml2(Word cmd) {
  SCRIPTED(readxml2, cmd);
  // A reading that is still under way is stopped first. Otherwise two timers would advance the
  // same rowsRead_, and each would skip the rows that the other took.
  TimerHeap::DelTimer(readingTimer_);
  rowsRead_ = 0;
  readingTimer_ = TimerHeap::AddTimer(0, 1, bind(this, &GMManager::readRows));
}

void GMManager::readRows() {
  constexpr size_t kRows = 50;
  // The ids are fetched anew in each tick, so nothing but the row number has to be kept between
  // ticks.
  const auto ids = GameData::monster_value::table->GetIndexList();
  // begin gets the old count while rowsRead_ moves on by 50, so the second tick begins at 50 and
  // leaves 100 behind.
  const size_t begin = std::exchange(rowsRead_, rowsRead_ + kRows);
  // The tick that reaches the end removes the timer and then still reads its own rows. With 120
  // rows the ticks read 0 to 49, 50 to 99 and 100 to 119, and the third stops the timer because
  // 150 is past the end. An empty table stops it in the first tick. Setting readingTimer_ to 0
  // forgets the id, so a later readxml2 does not delete a timer by a stale one.
  if (rowsRead_ >= ids->size()) TimerHeap::DelTimer(std::exchange(readingTimer_, 0));
  // The smaller bound keeps the last, shorter portion within the ids.
  for (size_t i = begin; i < std::min(rowsRead_, ids->size()); i++) GameData::monster_value::table->GetValue((*ids)[i]);
}

// ---- Assets and the connection

void GMManager::ae(Word cmd, Word value) {
  SCRIPTED(ae, cmd, value);
  AssetLoader::Instance()->Print();
}
void GMManager::nettestbegin(Word cmd) {
  SCRIPTED(nettestbegin, cmd);
  ServerProxy::Instance()->InitRecord();
}
void GMManager::nettestprint(Word cmd) {
  SCRIPTED(nettestprint, cmd);
  ServerProxy::Instance()->Print();
}

// Makes the client believe that an asset is still to be downloaded.
void GMManager::test_load_res1(Word cmd) {
  SCRIPTED(test_load_res1, cmd);
  const std::string name = "fx/ui/function/chongwu666666.png";
  LoggerHelper::Error("=============test_load_res=================111");
  // The entry, the list and the total belong together, so all three are changed. Every further
  // call appends the name to the list and raises the total once more.
  ObjectPool::externalInfo->entries.add(name, name);
  ObjectPool::assetInExternalList.push_back(name);
  ObjectPool::totalAssetsCount++;
}
