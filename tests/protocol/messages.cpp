/*
 * Compares our reader and writer with the protocol-buffers library. A schema is derived at run
 * time from the field tables of the message classes, so a new class is covered without work here.
 * The library serializes a message of random values; readRecord must find the same values, field
 * by field, and writeRecord must give bytes that the library reads back as an equal message. A
 * last test pins the field order of two classes.
 */
#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/dynamic_message.h>
#include <google/protobuf/util/message_differencer.h>
#include <gtest/gtest.h>

#include <random>

#include "kernel/wire/Message.h"
#include "kernel/wire/wire.h"
#include "protocol/charge.h"
#include "protocol/chat.h"

// Every message class against the protocol-buffers library, whose schema is built from the same declarations.
using google::protobuf::Descriptor;
using google::protobuf::FieldDescriptor;
using google::protobuf::FieldDescriptorProto;
using Rival = google::protobuf::Message;

static FieldDescriptorProto::Type rivalType(const Field& field) {
  switch (field.kind) {
    case Kind::Bool: return FieldDescriptorProto::TYPE_BOOL;
    case Kind::Int32: return FieldDescriptorProto::TYPE_INT32;
    case Kind::Uint32: return FieldDescriptorProto::TYPE_UINT32;
    case Kind::Int64: return FieldDescriptorProto::TYPE_INT64;
    case Kind::Uint64: return FieldDescriptorProto::TYPE_UINT64;
    case Kind::Float: return FieldDescriptorProto::TYPE_FLOAT;
    case Kind::Text: return FieldDescriptorProto::TYPE_STRING;
    case Kind::Bytes: return FieldDescriptorProto::TYPE_BYTES;
    case Kind::Object: return FieldDescriptorProto::TYPE_MESSAGE;
    default: throw Error(std::string(field.name) + " is of no kind that travels");
  }
}

static std::vector<const Type*> messageTypes() {
  std::vector<const Type*> all;
  // Direct children of Message count; a class derived from another message class would be left
  // out.
  for (auto type : Type::all())
    if (type->base() == &Message::classType()) all.push_back(type);
  return all;
}

static google::protobuf::FileDescriptorProto schema() {
  google::protobuf::FileDescriptorProto file;
  file.set_name("all.proto");
  for (auto type : messageTypes()) {
    auto& message = *file.add_message_type();
    message.set_name(std::string(type->shortName()));
    for (auto& field : type->fields) {
      auto& its = *message.add_field();
      // Names are made from numbers, f7 for field 7, as fields are matched by number alone. The
      // syntax is left unset, which means proto2, so even a number can be told set from unset.
      its.set_name("f" + std::to_string(field.number));
      its.set_number(field.number);
      its.set_label(field.list ? FieldDescriptorProto::LABEL_REPEATED : FieldDescriptorProto::LABEL_OPTIONAL);
      its.set_type(rivalType(field));
      // The leading dot makes the name absolute. The types share one file without a package, so
      // two classes with the same short name would make BuildFile fail.
      if (field.type) its.set_type_name("." + std::string(field.type().shortName()));
    }
  }
  return file;
}

namespace {
struct Filler {
  // The fixed seed makes a run repeatable, but the types share one sequence: a new class shifts
  // the values of those after it.
  std::mt19937 random{7};
  uint64_t number() { return (uint64_t(random()) << 32 | random()) >> random() % 64; }  // all lengths are as likely
  std::string text() { return std::string(random() % 20, char('a' + random() % 26)); }

  // Numbers are always set, as our writer does; other parts may be missing.
  void fill(Rival& message, int depth) {
    auto& fields = *message.GetReflection();
    for (int i = 0; i < message.GetDescriptor()->field_count(); i++) {
      auto f = message.GetDescriptor()->field(i);
      bool list = f->is_repeated();
      for (int n = list ? int(random() % 4) : 1; n > 0; n--) {
        switch (f->cpp_type()) {
#define SET(Kind, value) list ? fields.Add##Kind(&message, f, value) : fields.Set##Kind(&message, f, value)
          case FieldDescriptor::CPPTYPE_BOOL: SET(Bool, random() % 2); break;
          case FieldDescriptor::CPPTYPE_INT32: SET(Int32, int32_t(number())); break;
          case FieldDescriptor::CPPTYPE_UINT32: SET(UInt32, uint32_t(number())); break;
          case FieldDescriptor::CPPTYPE_INT64: SET(Int64, int64_t(number())); break;
          case FieldDescriptor::CPPTYPE_UINT64: SET(UInt64, number()); break;
          // Made from an integer, so it can't be NaN, which would not equal itself.
          case FieldDescriptor::CPPTYPE_FLOAT: SET(Float, float(int32_t(random())) / 8); break;
          case FieldDescriptor::CPPTYPE_STRING:
            if (list || random() % 3) SET(String, text());
            break;
#undef SET
          default:
            // Ends the recursion for messages that contain themselves: one at depth 6 gets no
            // parts that are messages.
            if (depth < 6 && (list || random() % 3))
              fill(list ? *fields.AddMessage(&message, f) : *fields.MutableMessage(&message, f), depth + 1);
        }
      }
    }
  }
};

Value valueOf(const Rival& message, const FieldDescriptor* f, int i) {
  auto& fields = *message.GetReflection();
  switch (f->cpp_type()) {
#define GET(Kind) f->is_repeated() ? fields.GetRepeated##Kind(message, f, i) : fields.Get##Kind(message, f)
    case FieldDescriptor::CPPTYPE_BOOL: return GET(Bool);
    case FieldDescriptor::CPPTYPE_INT32: return GET(Int32);
    case FieldDescriptor::CPPTYPE_UINT32: return GET(UInt32);
    case FieldDescriptor::CPPTYPE_INT64: return int64_t(GET(Int64));
    case FieldDescriptor::CPPTYPE_UINT64: return uint64_t(GET(UInt64));
    case FieldDescriptor::CPPTYPE_FLOAT: return GET(Float);
    case FieldDescriptor::CPPTYPE_STRING:
      // The library has one C++ type for texts and bytes; the schema type tells them apart.
      if (f->type() == FieldDescriptor::TYPE_BYTES) return Bytes(std::string_view(GET(String)));
      return GET(String);
#undef GET
    default: return {};
  }
}

void expectSame(const Object& ours, const Rival& theirs) {
  auto& fields = *theirs.GetReflection();
  for (auto& field : ours.type().fields) {
    SCOPED_TRACE(std::string(ours.type().name) + "." + std::string(field.name));
    auto f = theirs.GetDescriptor()->FindFieldByNumber(field.number);
    size_t size = field.list ? size_t(fields.FieldSize(theirs, f)) : fields.HasField(theirs, f);
    // A single field has size 1 or 0, so presence is compared as well: a missing text must read as
    // none, not as empty. A failure leaves this call before the loop can reach past the end of a
    // shorter list.
    ASSERT_EQ(size, field.list ? field.list->size(field.at(ours)) : !field.read(field.at(ours)).isNone());
    for (size_t i = 0; i < size; i++) {
      Value value = field.read(field.list ? field.list->at(field.at(ours), i) : field.at(ours));
      if (field.kind != Kind::Object)
        EXPECT_EQ(value, valueOf(theirs, f, int(i)));
      else
        expectSame(*value.object(),
                   field.list ? fields.GetRepeatedMessage(theirs, f, int(i)) : fields.GetMessage(theirs, f));
    }
  }
}
}  // namespace

TEST(Messages, AllTravelBothWaysBetweenUsAndTheStandardLibrary) {
  google::protobuf::DescriptorPool pool;
  auto file = pool.BuildFile(schema());
  ASSERT_TRUE(file);
  // Guards against classes that drop out of the registry unnoticed, as the loop below would then
  // pass by testing less.
  EXPECT_GE(file->message_type_count(), 471);
  google::protobuf::DynamicMessageFactory factory(&pool);
  Filler filler;
  for (auto type : messageTypes()) {
    auto prototype = factory.GetPrototype(file->FindMessageTypeByName(std::string(type->shortName())));
    for (int n = 0; n < 10; n++) {
      std::unique_ptr<Rival> sent(prototype->New()), back(prototype->New());
      filler.fill(*sent, 0);
      auto ours = readRecord(*type, sent->SerializeAsString());
      expectSame(*ours, *sent);
      // Content is compared and not bytes, because some classes write their fields out of order.
      // Equals still tells a missing field from one set to its default.
      ASSERT_TRUE(back->ParseFromString(writeRecord(*ours))) << type->name;
      EXPECT_TRUE(google::protobuf::util::MessageDifferencer::Equals(*sent, *back)) << type->name;
    }
  }
}

TEST(Messages, TwoDontTravelInTheOrderOfTheirNumbers) {
  std::string line = writeRecord(PbChatInfoResp()), charge = writeRecord(charge_info());
  EXPECT_EQ(line.size(), 44u);
  // A number's tag is eight times its field number. The bytes 80 02 make 2 * 128 = 256, field 32,
  // and f8 01 make 120 + 128 = 248, field 31, so 32 goes before 31.
  EXPECT_TRUE(line.ends_with(std::string("\x80\x02\0\xf8\x01\0", 6)));
  // The tags 08, 30, 10, 18 and 20 are fields 1, 6, 2, 3 and 4, and zeros are written too. The
  // length is given because the text holds zero bytes.
  EXPECT_EQ(charge, std::string("\x08\0\x30\0\x10\0\x18\0\x20\0", 10));
}
