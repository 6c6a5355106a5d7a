#pragma once
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "net/entities/AttachedInfo.h"
#include "net/Pluto.h"

// Entities that come, change, move and go. Positions are world x and z in hundredths; there is no height.
namespace TessikEngine::RPC {

class MovePluto : public Pluto {
 public:
  std::string Encode(uint8_t, uint16_t x, uint16_t y) {  // the facing doesn't travel
    return pack(MSGIDType::MSGID_BASEAPP_CLIENT_MOVE_REQ, x, y);
  }
};
class OthersMovePluto : public Pluto {
 public:
  std::string Encode(uint32_t entityID, uint16_t x, uint16_t y) {
    return pack(MSGIDType::MSGID_BASEAPP_CLIENT_OTHERS_MOVE_REQ, entityID, x, y);
  }
};

// A packet from the server that `read` turns into a record, which goes out with the event.
template<class Info, void read(Info&, std::string_view, int32_t&), const Events::Event<Ref<Info>>* event>
class EntityPluto : public Pluto {
 public:
  void HandleData() override {
    const Ref<Info> info = std::move(info_);
    EventDispatcher::TriggerEvent(*event, info, EventOptimize::GCOptimize);
  }

 private:
  void DoDecode(std::string_view data, int32_t& unLen) override {
    info_ = make<Info>();
    read(*info_, data, unLen);
  }
  Ref<Info> info_;
};

// Attributes that can't be read are logged and end their block: those before them count.
void readAttached(BaseAttachedInfo& info, std::string_view data, int32_t& unLen);
void readCellAttached(CellAttachedInfo& info, std::string_view data, int32_t& unLen);
void readNewEntity(CellAttachedInfo& info, std::string_view data, int32_t& unLen);
void readOwnAttributes(AttachedInfo& info, std::string_view data, int32_t& unLen);
void readOthersAttributes(AttachedInfo& info, std::string_view data, int32_t& unLen);
void readPosition(CellAttachedInfo& info, std::string_view data, int32_t& unLen);
void readOthersPosition(CellAttachedInfo& info, std::string_view data, int32_t& unLen);
void readCheckedPosition(CellAttachedInfo& info, std::string_view data, int32_t& unLen);

using EntityAttachedPluto = EntityPluto<BaseAttachedInfo, readAttached, &RPCEvents::EntityAttached>;
using EntityCellAttachedPluto = EntityPluto<CellAttachedInfo, readCellAttached, &RPCEvents::EntityCellAttached>;
using AOINewEntityPluto = EntityPluto<CellAttachedInfo, readNewEntity, &RPCEvents::AOINewEntity>;
using AvatarAttriSyncPluto = EntityPluto<AttachedInfo, readOwnAttributes, &RPCEvents::AvatarAttriSync>;
using OtherAttriSyncPluto = EntityPluto<AttachedInfo, readOthersAttributes, &RPCEvents::OtherAttriSync>;
using EntityPosSyncPluto = EntityPluto<CellAttachedInfo, readPosition, &RPCEvents::EntityPosSync>;
using EntityPosTeleportPluto = EntityPluto<CellAttachedInfo, readPosition, &RPCEvents::EntityPosTeleport>;
using OtherEntityPosSyncPluto = EntityPluto<CellAttachedInfo, readCheckedPosition, &RPCEvents::OtherEntityPosSync>;
using OtherEntityPosTeleportPluto =
    EntityPluto<CellAttachedInfo, readOthersPosition, &RPCEvents::OtherEntityPosTeleport>;

// Pulls concern the server's own view of positions: the game isn't told.
class EntityPosPullPluto : public Pluto {};
class OtherEntityPosPullPluto : public Pluto {};

// Many entities that come into view at once.
class AOIEntitiesPluto : public Pluto {
 public:
  void HandleData() override;

 private:
  void DoDecode(std::string_view data, int32_t& unLen) override;
  std::vector<Ref<CellAttachedInfo>> infos_;
};

class AOIDelEntityPluto : public Pluto {
 public:
  void HandleData() override { EventDispatcher::TriggerEvent(RPCEvents::AOIDelEvtity, id_, EventOptimize::GCOptimize); }

 private:
  void DoDecode(std::string_view data, int32_t& unLen) override { id_ = take<uint32_t>(data, unLen); }
  uint32_t id_ = 0;
};

}  // namespace TessikEngine::RPC
