/*
 * Builds records byte by byte in the Protocol Buffers wire format, reads them into the actor data
 * and looks at the result through ACTRunTimeData. The helpers nest: number and block make fields,
 * entry wraps a record with its id, and readInto merges the entry into the tables that the lookups
 * use.
 */
#include "actor/data/ACTRunTimeData.h"
#include "ActorStage.h"

namespace {

using ActorRecords = ActorStage;

// The tag takes one or two bytes, low seven bits first: field 12 gives 98, field 102 gives 818 and
// so the bytes 178 and 6. The length gets a single byte, so content must stay below 128 bytes.
std::string block(int number, const std::string& content) {
  const int tag = number << 3 | 2;
  return (tag < 128 ? std::string{char(tag)} : std::string{char(tag | 128), char(tag >> 7)}) + char(content.size()) +
         content;
}
// Key and value take one byte each, which limits the field to 15 and the value to 127.
std::string number(int field, int value) { return {char(field << 3), char(value)}; }
std::string entry(int id, const std::string& record) { return block(1, number(1, id) + block(2, record)); }

TEST_F(ActorRecords, EventsComeOutOfTheirEnvelopes) {
  const std::string skill =
      number(1, 7) + block(12, block(102, "")) +                                  // all defaults
      block(11, number(4, 5) + block(109, block(11, "glow") + block(201, ""))) +  // base fields first; a derived kind
      block(13, block(106, "") + number(4, 5)) +                                  // the same index again
      block(26, number(4, 9) + block(111, block(11, ""))) +                       // a kind without content
      block(12, number(4, 6)) +                                                   // no kind
      block(12, number(4, 8) + block(106, ""));                                   // the wrong one
  actorDataFiles()[1].readInto(*actors.data, entry(7, skill));

  std::string read;
  for (const auto& event : *ACTRunTimeData::GetSkillData(7)->GetEvents())
    read += std::string(event->type().name) + " " + toText(event->EventIndex) + ";";
  // Six envelopes give four events, sorted by index and in file order where indices are equal. The
  // one without content loses its index 9 and comes out as 0; the last two give no event.
  EXPECT_EQ(read, "ACTEventAnimationFX 0;ACTEventBeHitTracerVisualFX 0;ACTEventBeHitVisualFX 5;ACTEventSoundFX 5;");
  EXPECT_EQ(ACTRunTimeData::GetEventBySkillIDAndEventIdx(7, 5)->EventFXType, EventType::SoundFX);
  const auto effect = cast<ACTEventVisualFX>((*ACTRunTimeData::GetSkillData(7)->VisualFXList)[0]);
  EXPECT_EQ(effect->Perfabs_H_Name, "glow");
  EXPECT_EQ(effect->EventFXType, EventType::BeHitVisualFX);
  EXPECT_EQ(effect->SkillID, 7);
  EXPECT_TRUE(eng::consoleHas("the skill 7 has an event that is no ACTEventAnimationFX"));
}

TEST_F(ActorRecords, ALaterFileReplacesWholeRecordsAndDamageThrows) {
  const ActorDataFile& file = actorDataFiles()[3];
  file.readInto(*actors.data, entry(111, number(1, 111)));
  // The new record holds nothing but its id, so the type falls back to the default instead of
  // keeping the old value; record 211 stays.
  EXPECT_EQ(ACTRunTimeData::GetEquipmentData(111)->EquipType, ACTEquipmentType::Cloth);
  EXPECT_EQ(ACTRunTimeData::GetEquipmentData(211)->EquipType, ACTEquipmentType::Weapon);
  // The whole entry has 12 bytes. After the cut its length still promises 10 while 6 follow.
  EXPECT_THROW(file.readInto(*actors.data, entry(5, block(3, "bone")).substr(0, 8)), FormatError);
}

TEST_F(ActorRecords, AClonedSkillHasEventsOfItsOwnThatShareTheirVectors) {
  const auto copy = ACTSystemDriver::running().SystemData->SkillList->Clone(1003, 8);
  const auto source = cast<ACTEventTracerVisualFX>(ACTRunTimeData::GetEventBySkillIDAndEventIdx(1003, 2));
  const auto clone = cast<ACTEventTracerVisualFX>(copy->GetEventByIndex(2));
  EXPECT_EQ(clone->SkillID, 8);
  EXPECT_NE(clone->TracerList[0], source->TracerList[0]);
  EXPECT_EQ(clone->TargetPositionReal, source->TargetPositionReal);
  copy->ResetID();
  // The copy grows by an event, and the source must still count four.
  EXPECT_EQ(copy->CreateEvent(EventType::SoundFX, 0)->EventIndex, 5);
  EXPECT_EQ(ACTRunTimeData::GetSkillData(1003)->GetEvents()->size(), 4u);
}

}  // namespace
