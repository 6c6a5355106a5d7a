/*
 * Names the events of the connection to the server: login, entities that appear, move and vanish,
 * attribute updates, responses to calls, and the steps of a reconnection. Objects travel as Refs
 * to types that are only declared here, which keeps their headers out of the code that includes
 * this list. The strings have a dot after the class name and don't always match the constant.
 */
#pragma once
#include "events/Event.h"

// RPCResp only passes a Ref to it; code that touches the elements needs kernel/List.h.
template<class T> class List;

namespace TessikEngine::RPC {
class AttachedInfo;
class BaseAttachedInfo;
class CellAttachedInfo;
// The underlying type makes the enum complete, so Login can pass it by value. It must equal the
// one in the definition.
enum class LoginResult : uint8_t;
}  // namespace TessikEngine::RPC

namespace TessikEngine::Events {

class RPCEvents : public Object {
  HEADER_CLASS(RPCEvents, Object);
  EVENT(EntityAttached, "RPCEvents.EntityAttached", Ref<RPC::BaseAttachedInfo>);
  EVENT(EntityCellAttached, "RPCEvents.EntityCellAttached", Ref<RPC::CellAttachedInfo>);
  EVENT(AOINewEntity, "RPCEvents.AOINewEntity", Ref<RPC::CellAttachedInfo>);
  // Comes with a uint32_t alone, not with an info object as AOINewEntity does.
  EVENT(AOIDelEvtity, "RPCEvents.AOIDelEvtity", uint32_t);
  EVENT(BaseLogin, "RPCEvents.BaseLogin", std::string, int32_t, std::string);
  EVENT(RPCResp, "RPCEvents.RPCResp", std::string, Ref<List<Value>>);
  EVENT(RPCWait, "RPCEvents.RPCWait");
  EVENT(Refused, "RPCEvents.Refused");  // a request: what was switched for it goes back to what the data say
  EVENT(AvatarAttriSync, "RPCEvents.AvatarAttriSync", Ref<RPC::AttachedInfo>);
  UNTYPED_EVENT(EntityPosPull, "RPCEvents.EntityPosPull");
  EVENT(EntityPosSync, "RPCEvents.EntityPosSync", Ref<RPC::CellAttachedInfo>);
  EVENT(EntityPosTeleport, "RPCEvents.EntityPosTeleport", Ref<RPC::CellAttachedInfo>);
  EVENT(OtherAttriSync, "RPCEvents.OtherAttriSync", Ref<RPC::AttachedInfo>);
  UNTYPED_EVENT(OtherEntityPosPull, "RPCEvents.OtherEntityPosPull");
  EVENT(OtherEntityPosSync, "RPCEvents.OtherEntityPosSync", Ref<RPC::CellAttachedInfo>);
  EVENT(OtherEntityPosTeleport, "RPCEvents.OtherEntityPosTeleport", Ref<RPC::CellAttachedInfo>);
  // An enum isn't converted from a plain number: whoever raises this with loose values has to pass
  // a real LoginResult.
  EVENT(Login, "RPCEvents.Login", RPC::LoginResult);
  EVENT(ReConnectKey, "RPCEvents.RECONNECT_KEY", std::string);
  EVENT(ReConnectResp, "RPCEvents.RECONNECT_RESP", int32_t, uint32_t);
  EVENT(ReConnectRejected, "RPCEvents.RECONNECT_REJECTED", int32_t);
  EVENT(ReConnectFailed, "RPCEvents.RECONNECT_FAILED");
  EVENT(ReConnectSucceeded, "RPCEvents.RECONNECT_SUCCEEDED");
  EVENT(ReConnectRefuse, "RPCEvents.RECONNECT_REFUSE");
  EVENT(LoginLost, "RPCEvents.LOGIN_LOST");  // the connection ended before there was a session to take up again
  EVENT(DefuseLogin, "RPCEvents.DEFUSE_LOGIN");
  EVENT(CheckDef, "RPCEvents.CheckDef", uint8_t);
  EVENT(NetStatusEventClose, "RPCEvents.NetStatusEvent_close");
  EVENT(NetStatusEventBegin, "RPCEvents.NetStatusEvent_reconnectBegin");
  EVENT(NetStatusEventEnd, "RPCEvents.NetStatusEvent_reconnectEnd");
  EVENT(NetStatus, "RPCEvents.NetStatusEvent_netStatus", std::string);
  UNTYPED_EVENT(AddMD5Content, "RPCEvents.AddMD5Content");
  UNTYPED_EVENT(GetContentMD5, "RPCEvents.GetContentMD5");
};

}  // namespace TessikEngine::Events

using TessikEngine::Events::RPCEvents;
