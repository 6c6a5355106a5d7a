/*
 * Turns bytes into messages and messages into bytes. A class name is first resolved to its type
 * and then takes the same path as a typed read. Null comes back for an unknown class, for absent
 * bytes and for the text "{}".
 */
#include "protocol/TessikProtoUtils.h"

#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(TessikProtoUtils)
OPEN_STATIC(TessikProtoUtils, ParseProto,
            static_cast<Ref<Object> (*)(const std::string&, const Bytes&)>(&TessikProtoUtils::ParseProto));

namespace TessikEngine::Utils {

Ref<Object> TessikProtoUtils::ParseProto(const std::string& className, const Bytes& data) {
  if (auto type = Type::find(className)) return ParseProtoWithBytes(data, *type);
  LoggerHelper::Error("className:" + className);
  return nullptr;
}

Ref<Object> TessikProtoUtils::ParseProtoWithBytes(const Bytes& data, const Type& type) {
  // Checked before the bytes, so a wrong type throws even when there is nothing to read.
  if (!type.is(Message::classType())) throw CastError(std::string(type.name) + " is no message");
  if (!data) LoggerHelper::Error("no bytes for a " + std::string(type.shortName()));
  // Absence is tested first because the comparison reads through data.
  return !data || *data == "{}" ? nullptr : readRecord(type, *data);
}

// The message is dereferenced, so it must not be null.
Bytes TessikProtoUtils::BuildProto(const Ref<Message>& message) {
  SCRIPTED_STATIC(TessikProtoUtils, BuildProto, message);
  return writeRecord(*message);
}

Bytes TessikProtoUtils::ParseStringToByteArr(const Text& text) {
  SCRIPTED_STATIC(TessikProtoUtils, ParseStringToByteArr, text);
  return text.view();
}

}  // namespace TessikEngine::Utils
