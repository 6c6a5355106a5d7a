/*
 * Races the project's record reader and writer against protobuf's compiled classes. fill walks a
 * message by reflection and invents its values, so one function serves all the message types here.
 * For reading, both sides get the same bytes; for writing, both are first brought to the same
 * fields. Reading may take as long as protobuf does, writing twice as long.
 */
#include "bench.h"
#include "kernel/wire/wire.h"
#include "protocol/activities.h"
#include "protocol/guild.h"
#include "protocol/items.h"
#include "rival.pb.h"

// The codec on the largest messages of a real session, against the standard library with compiled classes.
namespace {
uint32_t seed = 7;
// The seed wraps in 32 bits, and the division keeps its upper 16, as the low bits of such a
// generator repeat soon. The result therefore stays below 65536 even for a larger n, and n must
// not be 0.
uint32_t below(uint32_t n) { return (seed = seed * 1664525 + 1013904223) / 65536 % n; }

// The field's name decides how large its number gets, which matters because a varint grows with
// its value: 99 takes one byte, 1700000000 takes five. The first test that fits wins, so a name
// with both "dbid" and "_id" gets the 64-bit number.
uint64_t usualNumber(const std::string& field) {
  auto named = [&](const char* part) { return field.find(part) != field.npos; };
  if (named("dbid")) return uint64_t(below(65536)) << 32 | below(65536);
  if (named("time") || field == "outdate") return below(4) ? 1700000000u + below(65536) : 0;
  if (named("force")) return below(65536) * 1000u;
  if (named("_id")) return below(3) * 65536 + below(65536);
  return below(named("exp") || named("contribution") ? 50000 : 100);
}

// Every third item is equipment: only that has gems, attributes and enchants.
void fill(google::protobuf::Message& message, int length) {
  using Field = google::protobuf::FieldDescriptor;
  auto& fields = *message.GetReflection();
  bool item = message.GetDescriptor()->name() == "PbItem", equipment = item && !below(3);
  for (int i = 0; i < message.GetDescriptor()->field_count(); i++) {
    auto f = message.GetDescriptor()->field(i);
    // The length holds for the lists of the outermost message only, as the nested calls pass 0. A
    // list then gets two to five entries, or none in an item that isn't equipment. Repeated fields
    // must hold messages, since AddMessage is called for each.
    if (f->is_repeated())
      for (int n = length ? length : item && !equipment ? 0 : 2 + below(4); n > 0; n--)
        fill(*fields.AddMessage(&message, f), 0);
    else if (f->cpp_type() == Field::CPPTYPE_MESSAGE) {
      if (!item || equipment) fill(*fields.MutableMessage(&message, f), 0);
    } else if (f->cpp_type() == Field::CPPTYPE_STRING) {
      // The text is 6, 9, 12 or 15 bytes long; items leave theirs unset.
      if (!item) fields.SetString(&message, f, std::string(6 + 3 * below(4), '\x7e'));
    } else if (f->cpp_type() == Field::CPPTYPE_FLOAT)
      fields.SetFloat(&message, f, float(below(1000)) / 8);
    else if (f->cpp_type() == Field::CPPTYPE_INT32)
      fields.SetInt32(&message, f, int32_t(usualNumber(f->name())));
    else if (f->cpp_type() == Field::CPPTYPE_UINT64)
      fields.SetUInt64(&message, f, usualNumber(f->name()));
    else
      fields.SetUInt32(&message, f, uint32_t(usualNumber(f->name())));
  }
}

template<class Ours, class Rival> void compareReading(int length) {
  Rival full;
  fill(full, length);
  std::string bytes = full.SerializeAsString();
  auto ours = [&] { keep(readRecord<Ours>(bytes).get()); };
  auto theirs = [&] {
    // A new message for each run, so no memory is reused from the one before.
    Rival message;
    message.ParseFromString(bytes);
    keep(&message);
  };
  compare(1, ours, theirs);
}

template<class Ours, class Rival> void compareWriting(int length) {
  Rival full;
  fill(full, length);
  auto same = readRecord<Ours>(full.SerializeAsString());
  full.ParseFromString(writeRecord(*same));  // now both write the same fields
  compare(
      2, [&] { keep(writeRecord(*same).data()); }, [&] { keep(full.SerializeAsString().data()); });
}
}  // namespace

BENCH("codec: read a full bag") { compareReading<PbPkgData, rival::PbPkgData>(200); }
BENCH("codec: read the members of a guild") { compareReading<PbAllianceMembers, rival::PbAllianceMembers>(100); }
BENCH("codec: read the activity overview") { compareReading<PbActivitiesInfo, rival::PbActivitiesInfo>(3); }
BENCH("codec: write a full bag") { compareWriting<PbPkgData, rival::PbPkgData>(200); }
BENCH("codec: write the members of a guild") { compareWriting<PbAllianceMembers, rival::PbAllianceMembers>(100); }
BENCH("codec: write the activity overview") { compareWriting<PbActivitiesInfo, rival::PbActivitiesInfo>(3); }
