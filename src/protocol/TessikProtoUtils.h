#pragma once
#include "kernel/wire/Message.h"
#include "kernel/wire/wire.h"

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

  // For scripts that know classes only by name. An unknown one is an error line, and none is made. Types of values are
  // the words of the table files, such as "int32". Containers are tables, and become what a method wants to have.
  static Value GetObject(const std::string& type, const Ref<AnyMap>& table, int32_t index);
  static Ref<Object> ConstructObjectByType(const std::string& className, const Ref<AnyMap>& table,
                                           const Ref<AnyMap>& args);
  static Ref<AnyMap> ConstructListByType(const std::string& className);
  static Ref<AnyMap> ConstructQueueByType(const std::string& className);
  static Ref<AnyMap> ConstructStackByType(const std::string& className);
  static Ref<AnyMap> ConstructHashSetByType(const std::string& className);
  static Ref<AnyMap> ConstructDictionaryByType(const std::string& keyClass, const std::string& valueClass);
  static Ref<AnyMap> ConstructKeyValuePairByType(const std::string& keyClass, const std::string& valueClass);
};

}  // namespace TessikEngine::Utils

using TessikEngine::Utils::TessikProtoUtils;
