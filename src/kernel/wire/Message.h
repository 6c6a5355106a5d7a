#pragma once
#include "kernel/Error.h"
#include "kernel/List.h"

class WireReader;
class WireWriter;

// The base of every protocol message: a message is its fields.
//   struct PbSimpleItem : Message {
//     RECORD(PbSimpleItem);
//     FIELD(1, uint32_t, item_id);
class Message : public Object {
 public:
  CLASS(Message, Object);
  // Messages come and go in hundreds: their memory is kept for the next ones.
  static void* operator new(size_t size);
  static void operator delete(void* memory, size_t size);

  FIELD(0, Ref<AnyMap>, extend);  // the values of fields that only the scripts know, by name; none until one arrives

  // Its class as scripts and server name it.
  std::string MSG_TYPE() const;
  // For scripts: takes the fields that the reader has left; writes its own where the writer stands.
  void Read(const Ref<WireReader>& reader);
  void Write(const Ref<WireWriter>& writer) const;

  // One of these values; `otherwise` when it is missing or no T.
  template<class T> T extra(std::string_view name, T otherwise = T()) const {
    Value value = extend ? extend->at(name) : Value();
    try {
      return value.isNone() ? otherwise : value.to<T>();
    } catch (const Error&) {
      return otherwise;
    }
  }

  // What the scripts do with fields that the class of a message doesn't declare.
  class Extras {
   public:
    virtual ~Extras() = default;
    // The reader stands at the field's value. What isn't taken is skipped.
    virtual void read(Message& message, WireReader& reader) = 0;
    // Only for messages that have an `extend`; its fields follow the declared ones.
    virtual void write(const Message& message, WireWriter& writer) = 0;
  };
  static inline Extras* extras = nullptr;  // none while no scripts run: such fields are skipped
};

#define RECORD(Name) RECORD_AS(#Name, Name)
#define RECORD_AS(original, Name) CLASS_AS("Common.Structs.ProtoBuf." original, Name, Message)
