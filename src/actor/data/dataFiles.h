#pragma once
#include "actor/data/ACTSystemData.h"

// A data file of the actor system is a protocol-buffers map from id to record. Each event of a skill lies in an
// envelope: the fields of ACTEventBase as numbers 1 to 4, and one more whose number tells the kind (eventKinds()) and
// whose content are the fields of that kind.
struct ActorDataFile {
  const char* name;
  const Type& (*record)();
  AnyMap& (*records)(ACTSerializableData& data);

  // Records replace those of the same id. Damage throws FormatError.
  void readInto(ACTSerializableData& data, std::string_view bytes) const;
};
std::span<const ActorDataFile> actorDataFiles();  // in the order of reading

struct EventEnvelope : Object {
  CLASS(EventEnvelope, Object);
  FIELD(1, bool, IsUsed, true);
  FIELD(2, EventType, EventFXType);
  FIELD(3, float, Delay);
  FIELD(4, int32_t, EventIndex);
};
