/*
 * Turns raw bytes into messages and player names, and pins which bad input gives null, which
 * throws and which is mended.
 */
#include <gtest/gtest.h>

#include "kernel/Error.h"
#include "protocol/items.h"
#include "protocol/TessikProtoUtils.h"
#include "TestEngine.h"
#include "tests/shared/TestTables.h"

TEST(Answers, BecomeMessages) {
  TestEngine engine;
  EXPECT_FALSE(TessikProtoUtils::ParseProto<PbItem>("{}"));
  EXPECT_FALSE(TessikProtoUtils::ParseProto<PbItem>(Bytes()));
  EXPECT_EQ(TessikProtoUtils::ParseProto<PbItem>("")->item_id, 0u);
  // A tag whose value is cut off.
  EXPECT_THROW(TessikProtoUtils::ParseProto<PbItem>("\x08"), FormatError);

  // The name must be the full one: PbItem alone finds nothing, and AnyMap fails the cast to a
  // message.
  auto byName = TessikProtoUtils::ParseProto("Common.Structs.ProtoBuf.PbItem", std::string("\x08\x07"));
  EXPECT_EQ(cast<PbItem>(byName)->item_id, 7u);
  EXPECT_FALSE(TessikProtoUtils::ParseProto("PbItem", ""));
  EXPECT_THROW(TessikProtoUtils::ParseProto("AnyMap", ""), CastError);
}

TEST(Answers, NamesOfPlayersAreShownWithoutTheirServer) {
  TestEngine engine;
  TestTables tables;
  tables.param(5361, "ghost");
  EXPECT_EQ(TessikProtoUtils::ParseByteArrToString(Bytes()), "");
  EXPECT_EQ(TessikProtoUtils::ParseByteArrToString("\xe5\x8d\x8e^12"), "\xe5\x8d\x8e");
  EXPECT_EQ(TessikProtoUtils::ParseByteArrToString("a\xff"), "a\xef\xbf\xbd");
  tables.text(334001, "somebody");
  // The name without its ^12 is what matches parameter 5361, and text 334001 takes its place.
  EXPECT_EQ(TessikProtoUtils::ParseByteArrToString("ghost^12"), "somebody");
}
