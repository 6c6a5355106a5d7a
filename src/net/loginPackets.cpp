/*
 * Builds the packets for the definition check, login, reconnect and remote calls, and turns the
 * server's answers into events. DoDecode stores what an answer carries in members and HandleData
 * passes it on, so decoding comes first. Remote calls carry no types: RpcCallPluto takes them from
 * the method's definition, which it finds for incoming calls through CurrentEntity, so that must
 * be set by then.
 */
#include "net/loginPackets.h"

#include "core/log/LoggerHelper.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/format.h"
#include "storage/CryptoUtils.h"

namespace TessikEngine::RPC {

std::string CheckDefMD5Pluto::Encode(std::string_view bytes) {
  return pack(MSGIDType::LOGINAPP_CHECK, CryptoUtils::FormatMD5(bytes));
}
void CheckDefMD5Pluto::DoDecode(std::string_view data, int32_t& unLen) { result_ = take<uint8_t>(data, unLen); }
void CheckDefMD5Pluto::HandleData() { EventDispatcher::TriggerEvent(RPCEvents::CheckDef, result_); }

std::string LoginPluto::Encode(const std::string& passport, const std::string& password, const std::string& loginArgs) {
  return pack(MSGIDType::MSGID_LOGINAPP_LOGIN, passport, password, loginArgs);
}
std::string LoginPluto::Encode(const std::vector<std::string>& args) {
  Push(VUInt16::Instance().Encode(uint16_t(MSGIDType::MSGID_LOGINAPP_LOGIN)));
  // Each argument goes out as a text behind its 16-bit length, in the order given; the count isn't
  // written.
  for (auto& arg : args) Push(VString::Instance().Encode(arg));
  return EndPluto();
}
void LoginPluto::DoDecode(std::string_view data, int32_t& unLen) { result_ = LoginResult(take<uint8_t>(data, unLen)); }
void LoginPluto::HandleData() { EventDispatcher::TriggerEvent(RPCEvents::Login, result_); }

std::string BaseLoginPluto::Encode(const std::string& token) { return pack(MSGIDType::BASEAPP_CLIENT_LOGIN, token); }
void BaseLoginPluto::DoDecode(std::string_view data, int32_t& unLen) {
  ip_ = takeText(data, unLen);
  port_ = take<uint16_t>(data, unLen);
  token_ = takeText(data, unLen);
}
// The try covers the whole function: a std::exception from a listener is logged and doesn't reach
// the caller.
void BaseLoginPluto::HandleData() try {
  EventDispatcher::TriggerEvent(RPCEvents::BaseLogin, ip_, port_, token_);
} catch (const std::exception& e) {
  LoggerHelper::Except(e);
}

std::string RpcCallPluto::Encode(std::span<const Value> args) {
  if (!CurrentEntity()) throw DefineParseException("Encode error: CurrentEntity is null.");
  const auto& types = svrMethod->ArgsType;
  // The count is compared before the first Push, so a mismatch throws with nothing written.
  if (types.size() != args.size())
    throw DefineParseException(
        fmt("Encode error: The number of parameters is not match. func: {0}, require num: {1}, current num: {2}.",
            svrMethod->FuncID, types.size(), args.size()));
  const auto id = toCell ? MSGIDType::BASEAPP_CLIENT_RPC2CELL_VIA_BASE : MSGIDType::BASEAPP_CLIENT_RPCALL;
  Push(VUInt16::Instance().Encode(uint16_t(id)));
  Push(VUInt16::Instance().Encode(svrMethod->FuncID));
  // The codec of each parameter converts its argument and throws if it doesn't fit. For FuncID 7
  // with one UINT8 argument of 5, the message id is followed by the bytes 07 00 05.
  for (size_t i = 0; i < args.size(); i++) Push(types[i]->Encode(args[i]));
  return EndPluto();
}
void RpcCallPluto::DoDecode(std::string_view data, int32_t& unLen) {
  const auto number = take<uint16_t>(data, unLen);
  if (!CurrentEntity()) throw DefineParseException("Decode error: Current Entity is not set.");
  // The number has a meaning only within the current entity's definition, and without the method's
  // parameter types the bytes behind it can't be split into values.
  method_ = CurrentEntity()->TryGetClientMethod(number);
  if (!method_)
    throw DefineParseException(
        fmt("Decode error: Can not find function '{0}' in entity '{1}'.", number, CurrentEntity()->Name));
  arguments_ = make<List<Value>>();
  arguments_->items.reserve(method_->ArgsType.size());
  try {
    for (auto type : method_->ArgsType) arguments_->items.push_back(type->Decode(data, unLen));
  } catch (const IndexError& e) {
    // The error of a cut-off value doesn't say which call it belongs to, so the function's name is
    // put in front. Other errors pass unchanged.
    throw IndexError(method_->FuncName + ": " + e.message());
  }
}
void RpcCallPluto::HandleData() {
  // Both are moved out, so the packet no longer holds them while listeners run; another HandleData
  // needs a new DoDecode first.
  const auto method = std::move(method_);
  const auto arguments = std::move(arguments_);
  EventDispatcher::TriggerEvent(RPCEvents::RPCResp, method->FuncName, arguments, EventOptimize::GCOptimize);
}

std::string ReConnectPluto::Encode(const std::string& key, uint32_t msgCnt) {
  return pack(MSGIDType::MSGID_BASEAPP_CLIENT_RELOGIN, key, msgCnt);
}
void ReConnectPluto::DoDecode(std::string_view data, int32_t& unLen) {
  result_ = take<uint8_t>(data, unLen);
  msgCnt_ = take<uint32_t>(data, unLen);
}
void ReConnectPluto::HandleData() { EventDispatcher::TriggerEvent(RPCEvents::ReConnectResp, result_, msgCnt_); }

void DefuseLoginPluto::HandleData() { EventDispatcher::TriggerEvent(RPCEvents::DefuseLogin); }

}  // namespace TessikEngine::RPC
