/*
 * Reads the server's packets about entities into records: ids and positions first, then numbered
 * attributes decoded by the entity's definition. The readers move one shared index, unLen, so
 * their calls must keep the order of the packet. readAttached sets Pluto::CurrentEntity, from
 * which readCellAttached and readOwnAttributes get their definition, so it has to run before them.
 * AOIEntitiesPluto keeps the records of one packet until HandleData sends an event for each.
 */
#include "net/entities/entityPackets.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "net/entities/DefParser.h"
#include "net/entities/EntityMgr.h"

DESCRIBE(TessikEngine::RPC::AttachedInfo, TessikEngine::RPC::CellAttachedInfo, TessikEngine::RPC::BaseAttachedInfo)

namespace TessikEngine::RPC {

// Number and value of each attribute, up to the end.
static void readAttributes(AttachedInfo& info, const Ref<EntityDef>& def, std::string_view data, int32_t& unLen) {
  if (!def) return;
  // An attribute is a 16-bit index into def->Properties and then its value. After a bad index or
  // value the start of the next attribute is unknown, so the walk ends there. With 5 properties, 0
  // to 4 are accepted and 5 ends it.
  while (size_t(unLen) < data.size()) {
    std::string_view name;
    uint16_t number = 0;
    try {
      number = take<uint16_t>(data, unLen);
      if (number >= def->Properties.size()) return LoggerHelper::Error(fmt("{0}=={1}", number, false));
      const auto& property = def->Properties[number];
      name = property->Name;
      if (!property->VType) throw DefineParseException("it has no type");
      Value value = property->VType->Decode(data, unLen);
      // Properties that aren't for the client are decoded as well, since that is what moves unLen
      // past them.
      if (property->isClient) info.props.push_back({property, std::move(value)});
    } catch (const Error& e) {
      return LoggerHelper::Error(fmt("prop Set Error::{0}--{1},{2}", number, name, e.message()));
    }
  }
}

void readPosition(CellAttachedInfo& info, std::string_view data, int32_t& unLen) {
  info.x = take<uint16_t>(data, unLen);
  info.y = take<uint16_t>(data, unLen);
}
void readOthersPosition(CellAttachedInfo& info, std::string_view data, int32_t& unLen) {
  info.id = take<uint32_t>(data, unLen);
  readPosition(info, data, unLen);
}
// Takes 12 bytes: 4 for the id, 2 each for x and y, 4 for the flag.
void readCheckedPosition(CellAttachedInfo& info, std::string_view data, int32_t& unLen) {
  readOthersPosition(info, data, unLen);
  info.checkFlag = take<uint32_t>(data, unLen);
}

void readAttached(BaseAttachedInfo& info, std::string_view data, int32_t& unLen) {
  const std::string key = takeText(data, unLen);
  info.typeId = take<uint16_t>(data, unLen);
  info.id = take<uint32_t>(data, unLen);
  info.dbid = take<uint64_t>(data, unLen);
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectKey, key);  // a packet that is cut off leaves the old one
  info.entity = DefParser::Instance()->GetEntityByID(info.typeId);
  readAttributes(info, info.entity, data, unLen);
  Pluto::CurrentEntity() = info.entity;
}
void readCellAttached(CellAttachedInfo& info, std::string_view data, int32_t& unLen) {
  readOthersPosition(info, data, unLen);
  info.entity = Pluto::CurrentEntity();
  readAttributes(info, info.entity, data, unLen);
}
void readNewEntity(CellAttachedInfo& info, std::string_view data, int32_t& unLen) {
  info.typeId = take<uint16_t>(data, unLen);
  readOthersPosition(info, data, unLen);
  info.entity = DefParser::Instance()->GetEntityByID(info.typeId);
  readAttributes(info, info.entity, data, unLen);
}
void readOwnAttributes(AttachedInfo& info, std::string_view data, int32_t& unLen) {
  readAttributes(info, DefParser::Instance()->GetEntityByName(Pluto::CurrentEntity()->Name), data, unLen);
}
void readOthersAttributes(AttachedInfo& info, std::string_view data, int32_t& unLen) {
  info.id = take<uint32_t>(data, unLen);
  readAttributes(info, EntityMgr::Instance()->GetEntityDef(info.id), data, unLen);
}

// One entry that can't be read or used costs only itself.
void AOIEntitiesPluto::DoDecode(std::string_view data, int32_t& unLen) {
  infos_.clear();
  take<uint64_t>(data, unLen);  // 10 bytes of no use to the client
  take<uint16_t>(data, unLen);
  // A length needs two bytes, so a single one left over ends the loop. In a packet of 22 bytes,
  // the first length is read at 10; if it is 10, the entry covers 12 to 21 and unLen ends at 22.
  while (size_t(unLen) + 1 < data.size()) {
    const size_t length = take<uint16_t>(data, unLen);
    // substr stops at the end of the data, so too large a length gives a shorter entry; unLen then
    // moves by the size really cut.
    const std::string_view entry = data.substr(unLen, length);
    unLen += int32_t(entry.size());
    try {
      auto info = make<CellAttachedInfo>();
      int32_t at = 0;
      readNewEntity(*info, entry, at);
      infos_.push_back(info);
    } catch (const Error& e) {
      LoggerHelper::Except(e);
    }
  }
}
void AOIEntitiesPluto::HandleData() {
  // The records leave infos_ before a listener runs, and a std::exception from one event doesn't
  // keep the other entities from being announced.
  for (auto& info : std::exchange(infos_, {})) try {
      EventDispatcher::TriggerEvent(RPCEvents::AOINewEntity, info, EventOptimize::GCOptimize);
    } catch (const std::exception& e) {
      LoggerHelper::Except(e);
    }
}

}  // namespace TessikEngine::RPC
