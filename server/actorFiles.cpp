/*
 * Makes the wire bytes of one actor data file out of a JSON list of records. For each record the
 * lists of events are first taken out of the JSON and encoded in their envelopes; what remains
 * becomes the record itself. Both end up in one block, behind a key that repeats the record's ID.
 */
#include "server/actorFiles.h"

#include "kernel/formats/json.h"
#include "kernel/text.h"
#include "kernel/wire/wire.h"
#include "kernel/wire/WireWriter.h"
#include "server/contentFile.h"

namespace practice {

static std::string asBlockField(int number, std::string_view content) {
  WireWriter writer;
  writer.header(number, 2);
  writer.writeBytes(content);
  return std::string(writer.bytes());
}

static std::string inEnvelope(const EventKind& kind, const ACTEventBase& event) {
  EventEnvelope envelope;
  envelope.IsUsed = event.IsUsed;
  envelope.EventFXType = event.EventFXType;
  envelope.Delay = event.Delay;
  envelope.EventIndex = event.EventIndex;
  // A number of 0 means that this kind has no such field. Otherwise an empty block follows the
  // event's own fields.
  const std::string inner = kind.innerField ? asBlockField(kind.innerField, "") : "";
  return writeRecord(envelope) +
         (kind.envelopeField ? asBlockField(kind.envelopeField, writeRecord(event) + inner) : "");
}

// Takes the lists of events out of the source, and answers with their fields.
static std::string takeEventLists(JsonMap& source) {
  std::string fields;
  for (const EventKind& kind : eventKinds()) {
    const std::string name = std::string(enumTypeOf(kind.kind).nameOf(int32_t(kind.kind))) + "List";
    const auto events = source.entries.get(name).to<Ref<JsonList>>();
    if (!events) continue;
    for (const Value& event : *events)
      fields += asBlockField(kind.listField, inEnvelope(kind, *cast<ACTEventBase>(makeFromJson(kind.type(), event))));
    // The record is made from the same map afterwards, and must not meet the list there.
    source.entries.remove(name);
  }
  return fields;
}

std::string actorFile(const ActorDataFile& file, const std::string& content) {
  const std::string path = content + "/actors/" + replace(file.name, ".pbuf", ".json");
  // Without a source there are no bytes, and dataFiles() still packs a table, an empty one.
  if (!eng::fileExists(path)) return "";
  const auto sources = contentFile(path, parseJson).to<Ref<JsonList>>();
  std::string bytes;
  for (const Value& source : *sources) {
    const std::string events = takeEventLists(*source.to<Ref<JsonMap>>());
    const Ref<Object> record = makeFromJson(file.record(), source);
    WireWriter key;
    key.header(1, 0);
    key.writeInt32(getMember(*record, "ID").to<int32_t>());
    // Fields may simply be appended within a block, so the events need no place in the record's
    // type.
    bytes += asBlockField(1, std::string(key.bytes()) + asBlockField(2, writeRecord(*record) + events));
  }
  return bytes;
}

}  // namespace practice
