/*
 * Checks the wire format of records in both directions, byte for byte. Gem and Bag declare fields
 * of the kinds in question, and two helpers turn bytes into spaced hex digits and back, so that
 * each case can be read as text. The tests go from whole records, through damaged input and
 * reading into a record in use, to handlers for undeclared fields and the bare WireReader. A
 * reader goes forward field by field: next gives the number, a read takes the value, and enter and
 * leave enclose a nested record.
 */
#include "kernel/wire/wire.h"

#include <gtest/gtest.h>

#include "kernel/Error.h"
#include "kernel/text.h"
#include "kernel/wire/Message.h"
#include "kernel/wire/WireReader.h"
#include "kernel/wire/WireWriter.h"

namespace {
// Refers to its own type, so that a test can nest records as deep as it likes.
struct Gem : Message {
  RECORD(Gem);
  FIELD(1, uint32_t, id);
  FIELD(2, Ref<Gem>, inner);
};
// Fields are written in the order of their declaration, not of their numbers: name, with number 4,
// comes after gems, with number 5.
struct Bag : Message {
  RECORD(Bag);
  FIELD(1, uint32_t, type);
  FIELD(2, int32_t, change);
  FIELD(3, std::vector<uint32_t>, ids);
  FIELD(5, std::vector<Ref<Gem>>, gems);
  FIELD(4, Text, name);  // written after the gems
  FIELD(6, Bytes, picture);
  FIELD(7, bool, open);
  FIELD(8, float, weight);
  FIELD(9, uint64_t, owner);
  FIELD(20, Ref<Gem>, best);
};
DESCRIBE(Gem, Bag)

std::string bytes(std::string_view hex) {
  std::string all;
  for (auto& digits : splitNonEmpty(hex, " ")) all += char(std::stoi(digits, nullptr, 16));
  return all;
}
// Gives the form that bytes takes: two digits for each byte, parted by single blanks.
std::string hex(std::string_view bytes) {
  std::string all;
  for (char c : bytes) all += (all.empty() ? "" : " ") + toHex({&c, 1});
  return all;
}
Ref<Bag> read(std::string_view hex) { return readRecord<Bag>(bytes(hex)); }
}  // namespace

TEST(Wire, NumbersAlwaysTravelAndMissingPartsDoNot) {
  // The id is written even when it is 0, while the null inner leaves no trace.
  EXPECT_EQ(hex(writeRecord(Gem())), "08 00");
  Bag bag;
  EXPECT_EQ(hex(writeRecord(bag)), "08 00 10 00 38 00 45 00 00 00 00 48 00");
  bag.change = -1;
  bag.ids = {1, 300};
  bag.name = "";
  bag.gems = {make<Gem>(), make<Gem>()};
  bag.picture = std::string_view("\x7f");
  bag.weight = 12.5f;
  bag.best = make<Gem>();
  // A negative int32 travels as 64 bits, so -1 takes ten bytes. 300 becomes ac 02, that is 44 + 2
  // * 128. The empty name is there as 22 00, since it is not null. Field 20 needs a key of two
  // bytes: 20 * 8 + 2 = 162, or a2 01.
  EXPECT_EQ(hex(writeRecord(bag)),
            "08 00 10 ff ff ff ff ff ff ff ff ff 01 18 01 18 ac 02 2a 02 08 00 2a 02 08 00 22 00 32 01 7f 38 00 "
            "45 00 00 48 41 48 00 a2 01 02 08 00");
  EXPECT_EQ(writeRecord(*readRecord<Bag>(writeRecord(bag))), writeRecord(bag));
}

TEST(Wire, ReadsWhatOtherWritersSend) {
  // A text that did not arrive stays null, while one of length 0 is an empty text.
  EXPECT_FALSE(read("")->name);
  EXPECT_TRUE(read("22 00")->name);
  // When a single number arrives twice, the last one counts.
  EXPECT_EQ(read("08 05 08 07")->type, 7u);
  EXPECT_EQ(read("48 01 08 02")->type, 2u);                 // not in order
  EXPECT_EQ(read("0d 05 00 00 00")->type, 5u);              // a number in 4 bytes,
  EXPECT_EQ(read("09 05 00 00 00 00 00 00 00")->type, 5u);  // in 8 bytes
  EXPECT_EQ(read("10 ff ff ff ff 0f")->change, -1);         // a negative number cut to 32 bits
  EXPECT_EQ(read("a3 01 08 09 a4 01")->best->id, 9u);       // a record between marks
  // A list goes on growing when another field comes between its parts.
  EXPECT_EQ(read("18 01 18 02 08 05 18 03")->ids, (std::vector<uint32_t>{1, 2, 3}));
  // Records with a length (2a) and records between marks (2b to 2c) end up in the same list.
  EXPECT_EQ(read("2a 02 08 01 08 05 2a 02 08 02 2b 08 03 2c")->gems.size(), 3u);
  // Parts of a Bytes field are joined: "a", nothing and "b" make two bytes.
  EXPECT_EQ(read("32 01 61 32 00 32 01 62")->picture->size(), 2u);
  EXPECT_EQ(read("a2 01 02 08 05 a2 01 04 12 02 08 06")->best->id, 0u);  // replaced, not merged
  EXPECT_EQ(*read("22 02 c3 28")->name, "\xef\xbf\xbd(");                // no valid text
  EXPECT_EQ(read("98 06 01 9b 06 08 01 13 14 9c 06 08 05")->type, 5u);   // unknown fields, groups within groups
}

TEST(Wire, DamageIsAnError) {
  // Each round wraps deep once more as field 2, inner, and groups once more in the marks of field
  // 3, which Gem does not declare. At i == 99 there are 100 layers, which must still pass; the
  // 101st is too many, for known and unknown fields alike.
  std::string deep = bytes("08 01"), groups;
  for (int i = 0; i < 101; i++) {
    WireWriter writer;
    writer.header(2, 2);
    writer.writeBytes(deep);
    deep = writer.bytes();
    groups = char(0x1b) + groups + char(0x1c);
    if (i == 99) {
      EXPECT_NO_THROW(readRecord<Gem>(deep));
      EXPECT_NO_THROW(readRecord<Gem>(groups));
    }
  }
  EXPECT_THROW(readRecord<Gem>(deep), FormatError);
  EXPECT_THROW(readRecord<Gem>(groups), FormatError);
  // Where a number is too long for 32 bits, 80 80 80 80 10 stands for 16 << 28, or 2^32, one more
  // than the largest that fits. A failing case is reported with its digits.
  for (auto damaged : {"08",
                       "08 80",
                       "00 01",
                       "07 01",                                // cut off, field 0, an unknown form
                       "08 ff ff ff ff ff ff ff ff ff ff 01",  // 11 bytes
                       "48 ff ff ff ff ff ff ff ff ff 02",     // more than 64 bits
                       "08 80 80 80 80 10",
                       "10 80 80 80 80 10",  // more than 32 bits
                       "09 00 00 00 00 01 00 00 00",
                       "0d 01 00",  //
                       "38 02",
                       "3a 01 01",
                       "08 05 45 00 00 00",  // a bool that is none, a cut float
                       "1a 02 01 02",        // a packed list
                       "22 05 61",
                       "22 ff ff ff ff ff ff ff ff 7f 61",  // texts beyond the end
                       "2a 03 08 01",
                       "2a 01 08 01",
                       "2a 02 22 01 61",  // records that end early or late
                       "2b 08 01",
                       "2b 08 01 34",
                       "2c",
                       "9b 06 08 01",            // groups without their own end
                       "10 01 15 01 00 00 00"})  // a signed number in a fixed width
    EXPECT_THROW(read(damaged), FormatError) << damaged;
}

TEST(Wire, ReadingIntoARecordReplacesOnlyTheListsThatArrive) {
  auto bag = read("18 01 18 02 2a 02 08 01 32 01 61 10 05");
  // The second message brings ids and picture. The 7 replaces the ids 1 and 2, but "b" is appended
  // to the picture's "a"; gems and change are not in it and keep their values.
  readRecord(*bag, bytes("18 07 32 01 62"));
  EXPECT_EQ(bag->ids, std::vector<uint32_t>{7});
  EXPECT_EQ(bag->gems.size(), 1u);
  EXPECT_EQ(bag->picture.view(), "ab");
  EXPECT_EQ(bag->change, 5);
  EXPECT_THROW(readRecord(Object::classType(), ""), Error);
  EXPECT_THROW(readRecord(AnyList::classType(), ""), Error);
}

namespace {
// Field 30 is a number, field 31 a record of its own with one number; nothing else is taken.
struct Extras : Message::Extras {
  // Takes its place for as long as it lives, and leaves none behind, so that later tests read
  // without a handler. There is room for one at a time.
  Extras() { Message::extras = this; }
  ~Extras() { Message::extras = nullptr; }
  void read(Message& message, WireReader& reader) override {
    // The map is made for an undeclared field of whatever number, so a record without such fields
    // keeps a null extend.
    if (!message.extend) message.extend = make<Map<std::string, Value>>();
    last = &reader;
    if (reader.number() == 30) message.extend->set("star", reader.readInt32());
    // A field that is not taken may be left unread, as the reader skips its value at the next
    // step.
    if (reader.number() != 31) return;
    // Between enter and leave the reader ends where the nested record ends, so Read stops there
    // and not at the end of the whole message.
    reader.enter();
    auto gem = make<Gem>();
    gem->Read(&reader);
    reader.leave();
    message.extend->set("realm", gem->id);
  }
  void write(const Message& message, WireWriter& writer) override {
    // Both fields are written even if the message has no such extras. Then star is 0 and realm is
    // 9, the fallback given here.
    writer.header(30, 0);
    writer.writeInt32(message.extra<int32_t>("star"));
    writer.header(31, 2);
    writer.begin();
    auto gem = make<Gem>();
    gem->id = message.extra<uint32_t>("realm", 9);
    gem->Write(&writer);
    writer.end();
  }
  Ref<WireReader> last;
};
}  // namespace

TEST(Wire, ScriptsTakeTheFieldsThatNoClassDeclares) {
  // Field 30 holds -1. The gem of 8 bytes has id 1 and a field 31 with the number 300 in it. Field
  // 50 (90 03) belongs to nobody and must not disturb the type 5 that follows.
  std::string_view sent = "f0 01 ff ff ff ff ff ff ff ff ff 01 2a 08 08 01 fa 01 03 08 ac 02 90 03 01 08 05";
  EXPECT_FALSE(read(sent)->extend);
  EXPECT_EQ(getMember(Gem(), "MSG_TYPE"), Value("Gem"));
  Extras extras;
  auto bag = read(sent);
  EXPECT_EQ(bag->type, 5u);
  EXPECT_EQ(bag->extra<int32_t>("star"), -1);
  EXPECT_EQ(bag->extra<uint32_t>("star", 3), 3u);  // no such number
  EXPECT_EQ(bag->gems[0]->extra<uint64_t>("realm"), 300u);
  EXPECT_EQ(extras.last->next(), 0);  // kept beyond its message
  const std::string next = bytes("18 07");
  extras.last->open(next);
  bag->Read(extras.last);
  EXPECT_FALSE(bag->extend) << "those of the message before are gone";
  EXPECT_EQ(hex(writeRecord(*bag->gems[0])), "08 01 f0 01 00 fa 01 03 08 ac 02");
  // Field 31 claims two bytes and has one. The error must come out of readRecord even with a
  // handler in place.
  EXPECT_THROW(read("fa 01 02 08"), FormatError);
}

TEST(Wire, WordsKeepToTheirMessage) {
  // Field 1 holds a record with the numbers 1 and 2, then comes an empty field 1, then field 2
  // with the float 1.0.
  auto sent = bytes("0a 04 08 01 10 02 0a 00 15 00 00 80 3f");
  WireReader reader(sent);
  EXPECT_EQ(reader.next(), 1);
  reader.enter();
  EXPECT_EQ(reader.next(), 1);
  EXPECT_THROW(reader.readFloat(), FormatError);
  EXPECT_THROW(reader.leave(), FormatError);  // field 2 is left
  // The failed leave has moved on to field 2, so the value read here is 2 and not the unread 1
  // before it.
  EXPECT_EQ(reader.readUint32(), 2u);
  reader.leave();
  EXPECT_FALSE(reader.nextIs(2));
  // A match moves the reader on to that field, which is why the following next already gives 2. A
  // mismatch, as above, leaves it where it was.
  EXPECT_TRUE(reader.nextIs(1));
  EXPECT_EQ(reader.next(), 2);  // an unread value is skipped
  EXPECT_EQ(reader.readFloat(), 1);
  // A value can be read once; the next read needs another field first.
  EXPECT_THROW(reader.readFloat(), FormatError);
  EXPECT_EQ(reader.next(), 0);
  EXPECT_THROW(WireWriter().end(), Error);
}
