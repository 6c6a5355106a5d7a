/*
 * Carries message fields that the C++ classes don't know between the wire and the `extend` table
 * of a message. Registration files each field under the message's name and the field's number.
 * ServeMessages then hooks that registry into Message::extras, whose read and write look fields up
 * here and convert them: plain types through a table of reader and writer pairs, "skript" fields
 * through the functions that came with the registration. The registry is one shared object, so
 * fields must be registered before messages that use them are read, or they are skipped.
 */
#include "script/LuaProtoUtility.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "kernel/Method.h"
#include "script/CSharpCallLuaUtils.h"
#include "script/lua/Lua.h"

DESCRIBE(LuaProtoUtility)

namespace {
// Whole numbers of the scripts have a sign and 64 bits: as many of the lower ones travel as the field has.
uint64_t bitsOf(const Value& value) { return value.isInteger() ? uint64_t(value.rawInteger()) : value.to<uint64_t>(); }

struct FieldType {
  std::string_view name;
  int form;  // in the header of the field
  Value (*read)(WireReader& from);
  void (*write)(WireWriter& to, const Value& value);
};
// `value` is an expression over `v`, the parameter of the writing lambda, so each row says for
// itself how a value is converted. The lambdas capture nothing and therefore fit into plain
// function pointers.
#define FIELD_TYPE(name, form, Word, value)                          \
  {                                                                  \
    name, form, [](WireReader& r) { return Value(r.read##Word()); }, \
        [](WireWriter& w, const Value& v) { w.write##Word(value); }  \
  }
// Whole numbers are cut, not checked: -1 from a script has all 64 bits set, so a "uint32" field
// sends 4294967295 and an "int32" field sends -1.
constexpr FieldType kFieldTypes[]{
    FIELD_TYPE("double", 1, Double, v.to<double>()),
    FIELD_TYPE("float", 5, Float, v.to<float>()),
    FIELD_TYPE("uint64", 0, Uint64, bitsOf(v)),
    FIELD_TYPE("int64", 0, Int64, int64_t(bitsOf(v))),
    FIELD_TYPE("uint32", 0, Uint32, uint32_t(bitsOf(v))),
    FIELD_TYPE("int32", 0, Int32, int32_t(bitsOf(v))),
    FIELD_TYPE("bool", 0, Bool, v.to<bool>()),
    FIELD_TYPE("string", 2, Text, v.to<std::string>()),
    FIELD_TYPE("bytes", 2, Bytes, v.view()),
};
#undef FIELD_TYPE

struct ProtoAttributeDefine {
  std::string type, name;
  script::LuaReadProto reader;
  script::LuaWriteProto writer;
  // Points into kFieldTypes, which lives as long as the program, so copies of the definition may
  // share it.
  const FieldType* plain;  // none for "skript" and for what is no type
};

struct Registry : Message::Extras {
  // Messages reach the registry through a bare pointer, which must not outlast it.
  ~Registry() override { Message::extras = nullptr; }
  void read(Message& message, WireReader& reader) override {
    const std::string name = message.MSG_TYPE();
    // The table is made when the first such field arrives; later fields of the same message join
    // it.
    if (!message.extend) message.extend = LuaProtoUtility::CreateLuaTable(name);
    LuaProtoUtility::ReadFieldItem(&reader, message.extend, name, reader.number());
  }
  void write(const Message& message, WireWriter& writer) override {
    LuaProtoUtility::WriteFieldItem(&writer, message.extend, message.MSG_TYPE());
  }

  OrderedMap<std::string, OrderedMap<int32_t, ProtoAttributeDefine>> _protoDict;
  script::LuaNoParamReslutTable _createTableFunc;
};
Registry& registry() { return eng::single<Registry>(); }

void complain(const char* what, const ProtoAttributeDefine& field) {
  eng::error(std::string("undefined proto ") + what + "!" + field.name + "," + field.type);
}
}  // namespace

void LuaProtoUtility::ServeMessages() { Message::extras = &registry(); }

void LuaProtoUtility::RegisterProto(const std::string& msgName, int32_t no, const std::string& attributeType,
                                    const std::string& attributeName, const script::LuaReadProto& reader,
                                    const script::LuaWriteProto& writer) {
  SCRIPTED_STATIC(LuaProtoUtility, RegisterProto, msgName, no, attributeType, attributeName, reader, writer);
  auto& fields = registry()._protoDict.getOrAdd(msgName);
  if (fields.has(no)) return;
  // The type's name is looked up once, here, not for each message. An unknown type is accepted
  // without a word and reported when such a field is read or written.
  const auto plain = std::ranges::find(kFieldTypes, std::string_view(attributeType), &FieldType::name);
  fields.add(no, {attributeType, attributeName, reader, writer, plain == std::end(kFieldTypes) ? nullptr : plain});
}

void LuaProtoUtility::RegisterProtoCreateTable(const script::LuaNoParamReslutTable& createTableFunc) {
  SCRIPTED_STATIC(LuaProtoUtility, RegisterProtoCreateTable, createTableFunc);
  registry()._createTableFunc = createTableFunc;
}

void LuaProtoUtility::RegisterLuaRPC(const std::string& funcName, int32_t type) {
  SCRIPTED_STATIC(LuaProtoUtility, RegisterLuaRPC, funcName, type);
  CSharpCallLuaUtils::RegisterLuaRPC(funcName, type);
}

script::Table LuaProtoUtility::CreateLuaTable(const std::string& msg) {
  SCRIPTED_STATIC(LuaProtoUtility, CreateLuaTable, msg);
  const auto& create = registry()._createTableFunc;
  // Until the scripts have registered a function that makes tables, a plain empty one serves.
  return create ? create() : script::lua().newTable();
}

void LuaProtoUtility::ReadFieldItem(const Ref<WireReader>& reader, const Ref<AnyMap>& extend, const std::string& msg,
                                    int32_t no) {
  SCRIPTED_STATIC(LuaProtoUtility, ReadFieldItem, reader, extend, msg, no);
  const auto fields = registry()._protoDict.tryGet(msg);
  const auto field = fields ? fields->tryGet(no) : nullptr;
  // The value must be consumed even when nobody wants it, or its bytes would be taken for the
  // header of the next field.
  if (!field) return reader->skip();
  if (field->plain) return extend->set(field->name, field->plain->read(*reader));
  // The function gets the reader itself and has to take exactly its own value from it.
  if (field->type == "skript" && field->reader) return extend->set(field->name, field->reader(reader));
  // Reached with an unknown type, or with "skript" but no reader. The field is reported and passed
  // over, so that the rest of the message can still be read.
  complain("reader", *field);
  reader->skip();
}

void LuaProtoUtility::WriteFieldItem(const Ref<WireWriter>& writer, const Ref<AnyMap>& extend, const std::string& msg) {
  SCRIPTED_STATIC(LuaProtoUtility, WriteFieldItem, writer, extend, msg);
  const auto fields = registry()._protoDict.tryGet(msg);
  if (!fields) return;
  for (auto& [no, field] : *fields) {
    if (field.plain) {
      const Value value = extend->at(field.name);
      // Checked before the header is written, because a header without a value would spoil what
      // follows.
      if (value.isNone()) continue;
      writer->header(no, field.plain->form);
      field.plain->write(*writer, value);
    } else if (field.type == "skript" && field.writer) {
      // This function gets neither the number nor the value: writing the header, and deciding
      // whether to write at all, is left to it.
      field.writer(writer);
    } else {
      complain("writer", field);
    }
  }
}
