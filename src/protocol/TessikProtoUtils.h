#pragma once
#include "kernel/Message.h"
#include "kernel/wire.h"

namespace TessikEngine::Utils {

// How features and scripts take messages out of bytes and put them into bytes.
class TessikProtoUtils : public Object {
  CLASS(TessikProtoUtils, Object);

  // Without any field it is a message with its first values; "{}" stands for no message at all.
  template<class T> static Ref<T> ParseProto(const Bytes& data) {
    return static_cast<T*>(ParseProtoWithBytes(data, T::classType()).get());
  }
  static Ref<Object> ParseProto(const std::string& className, const Bytes& data);  // none for an unknown class
  static Ref<Object> ParseProtoWithBytes(const Bytes& data, const Type& type);
  static Bytes BuildProto(const Ref<Message>& message);

  // Names that players enter travel as bytes.
  static std::string ParseByteArrToString(const Bytes& name);
  static Bytes ParseStringToByteArr(const Text& text);
};

}  // namespace TessikEngine::Utils

using TessikEngine::Utils::TessikProtoUtils;
