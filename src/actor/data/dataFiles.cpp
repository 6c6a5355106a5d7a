/*
 * Turns the bytes of the data files into records and puts them into the maps by id. Each entry of
 * a file gives one new record; the bytes of a skill are then walked a second time to fill its
 * event lists, where the table eventKinds() decides the class of each event.
 */
#include "actor/data/dataFiles.h"

#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/wire/wire.h"
#include "kernel/wire/WireReader.h"

DESCRIBE(EventEnvelope)

namespace {

bool hasField(std::string_view message, int number) {
  WireReader reader(message);
  // next() gives 0 at the end of the message, a number that no field can have.
  while (const int field = reader.next())
    if (field == number) return true;
  return false;
}

// The kind that an envelope field stands for; an inner field in its content chooses the derived one.
const EventKind* kindOfContent(int field, std::string_view content) {
  // The last row that fits wins, so the row of a derived kind must stand after that of its base:
  // both fit content that has the inner field.
  const EventKind* found = nullptr;
  for (const EventKind& row : eventKinds())
    if (row.envelopeField == field && (!row.innerField || hasField(content, row.innerField))) found = &row;
  return found;
}

// None when the envelope has no field of a kind.
Ref<ACTEventBase> eventInEnvelope(std::string_view bytes) {
  Ref<ACTEventBase> event;
  WireReader reader(bytes);
  while (const int field = reader.next()) {
    if (std::ranges::find(eventKinds(), field, &EventKind::envelopeField) == eventKinds().end()) continue;
    const Bytes content = reader.readBytes();
    event = kindOfContent(field, content.view())->makeEvent();
    readRecord(*event, content.view());
  }
  if (!event) return nullptr;

  const auto envelope = make<EventEnvelope>();
  // The kind set by the event's constructor goes in first, so that it remains when the envelope
  // leaves this field out.
  envelope->EventFXType = event->EventFXType;
  readRecord(*envelope, bytes);
  event->IsUsed = envelope->IsUsed;
  event->EventFXType = envelope->EventFXType;
  event->Delay = envelope->Delay;
  event->EventIndex = envelope->EventIndex;
  return event;
}

void readEventLists(ACTDataSkill& skill, std::string_view bytes) {
  WireReader reader(bytes);
  while (const int field = reader.next()) {
    const auto row = std::ranges::find(eventKinds(), field, &EventKind::listField);
    if (row == eventKinds().end()) continue;
    // A row without an envelope field makes an event with its defaults and leaves the content
    // unread.
    const auto event = row->envelopeField ? eventInEnvelope(reader.readBytes().view()) : row->makeEvent();
    if (event && event->type().is(row->type()))
      (skill.*row->list)->items.push_back(event);
    else
      eng::error(fmt("the skill {0} has an event that is no {1} in the list of those", skill.ID, row->type().name));
  }
}

// Makes one function for each map, so that the table below can hold plain function pointers.
template<auto member> AnyMap& mapAt(ACTSerializableData& data) { return *(data.*member); }

}  // namespace

std::span<const ActorDataFile> actorDataFiles() {
  static constexpr ActorDataFile files[] = {
      {"ACTDataActor.pbuf", typeOf<ACTDataActor>, mapAt<&ACTSerializableData::ActorsDict>},
      {"ACTDataSkill.pbuf", typeOf<ACTDataSkill>, mapAt<&ACTSerializableData::SkillsDict>},
      {"ACTDataVisualFX.pbuf", typeOf<ACTDataVisualFX>, mapAt<&ACTSerializableData::VisualFXsDict>},
      {"ACTDataEquipment.pbuf", typeOf<ACTDataEquipment>, mapAt<&ACTSerializableData::EquipmentDict>},
  };
  return files;
}

void ActorDataFile::readInto(ACTSerializableData& data, std::string_view bytes) const {
  WireReader reader(bytes);
  while (const int outer = reader.next()) {
    if (outer != 1) continue;
    // An entry may leave out an id of 0 or an empty record. Key and value may also come in either
    // order, so the record is made only after the whole entry is read.
    int32_t id = 0;
    Bytes content;
    reader.enter();
    while (const int field = reader.next()) {
      if (field == 1) id = reader.readInt32();
      if (field == 2) content = reader.readBytes();
    }
    reader.leave();

    const Ref<Object> one = readRecord(record(), content.view());
    if (const auto skill = cast<ACTDataSkill>(one)) readEventLists(*skill, content.view());
    records(data).set(id, one);
  }
}
