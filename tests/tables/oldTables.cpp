/*
 * Checks the reader of XML tables in two steps: single cells turned into typed values, then whole
 * documents turned into records keyed by id. Faults are reported on standard output and in a log
 * file in the working folder, so the tests capture the one and move into a folder of their own for
 * the other. Plain decoding logs a fault and goes on or returns nothing, whereas decoding into an
 * existing table throws.
 */
#include "engine/system/files.h"
#include "tables/XMLDataDecoder.h"
#include "TestEngine.h"

using D = XMLDataDecoder;
using IntList = List<int32_t>;
using Texts = List<std::string>;
template<class V> using ByText = Map<std::string, V>;

// The field names carry a "__" prefix and the XML columns a type suffix, so id_i fills __id. The 7
// of sort is its default, which tells a column that is absent from one that holds 0.
struct OldRow : Object {
  CLASS(OldRow, Object);
  FIELD_AS("__id", 0, int32_t, id);
  FIELD_AS("__sort", 0, int32_t, sort, 7);
  FIELD_AS("__STR_name", 0, Text, name);
  FIELD_AS("__big", 0, uint64_t, big);
  FIELD_AS("__open", 0, bool, open);
  FIELD_AS("__pairs", 0, std::vector<std::string>, pairs);
};
DESCRIBE(OldRow)

template<class T> static Value read(const Text& text) { return D::GetValue(text, describeField<T>(0, "", 0)); }
// Turns any list into texts for comparison; a value that holds no list gives an empty result.
template<class T> static std::vector<std::string> texts(const Value& value) {
  std::vector<std::string> all;
  if (auto list = value.to<Ref<T>>())
    for (size_t i = 0; i < list->size(); i++) all.push_back(toText(list->at(i)));
  return all;
}

TEST(OldTables, TurnCellsIntoValues) {
  TestEngine e;
  // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
  EXPECT_EQ(read<int32_t>("2.5"), Value(2));
  EXPECT_EQ(read<int32_t>("3.5"), Value(4));
  EXPECT_EQ(read<uint8_t>("200"), Value(uint8_t(200)));
  // This is 2^53 + 1, which a double can't hold, so the number must not pass through one on its
  // way.
  EXPECT_EQ(read<int64_t>("9007199254740993"), Value(int64_t(9007199254740993)));
  EXPECT_EQ(read<uint64_t>("18446744073709551615"), Value(UINT64_MAX));
  EXPECT_EQ(read<uint64_t>("1e3"), Value(uint64_t(1000)));
  EXPECT_EQ(read<float>("0.5"), Value(0.5f));
  EXPECT_EQ(read<bool>("1"), Value(true));
  EXPECT_EQ(read<bool>("FALSE"), Value(false));
  EXPECT_EQ(read<std::string>("[@b@]x"), Value("<b>x"));
  // Colon and comma both separate here, so pairs come out as one flat list.
  EXPECT_EQ(texts<Texts>(read<std::vector<std::string>>("a:1,b:2")), (std::vector<std::string>{"a", "1", "b", "2"}));
  EXPECT_EQ(texts<IntList>(read<Ref<IntList>>(" 1, 2,,3")), (std::vector<std::string>{"1", "2", "3"}));
  auto map = read<Ref<Map<int32_t, float>>>("1:0.5,2:x:y,1:3").to<Ref<Map<int32_t, float>>>();
  // An entry with three parts is skipped, and the second value for key 1 doesn't replace the
  // first.
  EXPECT_EQ(map->size(), 1u);
  EXPECT_EQ(map->entries[1], 0.5f);
  auto lists = read<Ref<ByText<Ref<Texts>>>>("a:x,y;b:z").to<Ref<ByText<Ref<Texts>>>>();
  EXPECT_EQ(lists->entries["a"]->items, (std::vector<std::string>{"x", "y"}));
}

TEST(OldTables, ReadEmptyCells) {
  TestEngine e;
  // An absent text and an empty one must read alike. An array then gives no value at all, while a
  // list of numbers gets a single 0.
  for (const Text& empty : {Text(), Text("")}) {
    EXPECT_EQ(read<std::string>(empty), Value(""));
    EXPECT_EQ(read<int32_t>(empty), Value(0));
    EXPECT_EQ(read<bool>(empty), Value(false));
    EXPECT_TRUE(read<std::vector<std::string>>(empty).isNone());
    EXPECT_EQ(texts<IntList>(read<Ref<IntList>>(empty)), std::vector<std::string>{"0"});
    EXPECT_EQ((read<Ref<Map<int32_t, int32_t>>>(empty).to<Ref<Map<int32_t, int32_t>>>()->entries[0]), 0);
  }
}

TEST(OldTables, LogCellsThatCantBeRead) {
  TestEngine e;
  testing::internal::CaptureStdout();
  EXPECT_TRUE(read<int32_t>("abc").isNone());
  EXPECT_TRUE(read<uint8_t>("300").isNone());
  EXPECT_TRUE(read<std::vector<int32_t>>("1").isNone());
  const std::string log = testing::internal::GetCapturedStdout();
  EXPECT_NE(log.find("【Log 】[Format error] Type:int32  => abc\n"), log.npos) << log;
  // The three refused reads write four lines altogether.
  EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 4);
}

// The log file stands in the working folder.
struct WorkingFolder : TestEngine {
  WorkingFolder() { std::filesystem::current_path(path); }
  // This runs before the destructor of TestEngine, so the process has already left the folder when
  // the base is taken down.
  ~WorkingFolder() { std::filesystem::current_path(before); }
  // Members are initialised before the constructor's body runs, so this still holds the folder
  // from before the move.
  const std::filesystem::path before = std::filesystem::current_path();
};

// Every row but the first is there for a fault: the second is empty, the third repeats id 7, and
// the fourth has a wrongly named key and a flag that isn't one. The first also brings the name
// column twice.
static constexpr const char* kTable = R"(<root>
  <row><id_i>7</id_i><sort_i>3</sort_i><name_s> x </name_s><name_i>y</name_i><big_l>12</big_l><pairs_m>a:1</pairs_m></row>
  <row/>
  <row><id_i>7</id_i><sort_i>9</sort_i></row>
  <row><key>8</key><open>maybe</open><name_s/></row></root>)";

TEST(OldTables, AreReadAsRecords) {
  WorkingFolder e;
  // An old log full of x must be gone afterwards; the search for "xx" at the end would find any
  // rest of it.
  eng::replaceFile("XMLDataDecoderLog.txt", std::string(10000, 'x'));
  testing::internal::CaptureStdout();
  auto table = D::DecodeXMLData("tables/old.xml", kTable, OldRow::classType());
  testing::internal::GetCapturedStdout();
  const std::string log = eng::readFile("XMLDataDecoderLog.txt");

  // Four rows leave two records: the empty one is dropped, and the repeated id 7 loses to the
  // first, so sort stays 3 and not 9.
  ASSERT_EQ(table->size(), 2u);
  auto row = cast<OldRow>(table->entries[7]);
  EXPECT_EQ(row->id, 7);
  EXPECT_EQ(row->sort, 3);
  EXPECT_EQ(row->name, "x");
  EXPECT_EQ(row->big, 12u);
  EXPECT_EQ(row->pairs, (std::vector<std::string>{"a", "1"}));
  EXPECT_EQ(cast<OldRow>(table->entries[8])->sort, 7) << "a member without its column";
  for (auto line :
       {"【Log old.xml】Key name_i already exist, index 3 of <name_i>y</name_i>.",
        "【Log old.xml】 Empty row in row NO.2 of ", "【Log old.xml】 First element 'key' not name as 'id_i',value8",
        "【Log old.xml】[GetValue Error]  Node:tables/old.xml,open RowIndex:1,maybe,"})
    EXPECT_NE(log.find(line), log.npos) << line << "\n" << log;
  EXPECT_EQ(log.find("xx"), log.npos);
}

TEST(OldTables, StopAtDamage) {
  WorkingFolder e;
  testing::internal::CaptureStdout();
  auto decode = [](const std::string& xml) { return D::DecodeXMLData("x", xml, OldRow::classType()); };
  EXPECT_FALSE(decode("<root><row>"));
  EXPECT_FALSE(decode("<root><row><id_i>x</id_i></row></root>"));
  EXPECT_FALSE(decode("<!DOCTYPE root [<!ENTITY a \"b\">]><root/>"));
  EXPECT_FALSE(D::DecodeXMLDataFromFile(e / "none.xml", OldRow::classType()));
  testing::internal::GetCapturedStdout();

  auto override = [](const std::string& xml, const Ref<D::Table>& into) {
    return D::DecodeXMLDataForOverride("x", xml, OldRow::classType(), into);
  };
  auto table = make<D::Table>();
  EXPECT_THROW(override("<root/>", nullptr), Error);
  EXPECT_THROW(
      override("<root><row><id_i>1</id_i><sort_i>2</sort_i></row><row><id_i>2</id_i><sort_i>x</sort_i></row></root>",
               table),
      FormatError);
  // The row read before the faulty one stays in the table; nothing is rolled back.
  EXPECT_EQ(table->size(), 1u);
  EXPECT_EQ(override("<root><row><id_i>1</id_i></row></root>", table), table);
  // The new row replaces the old record as a whole. Its sort is the default 7 again, not the 2
  // from the first pass.
  EXPECT_EQ(cast<OldRow>(table->entries[1])->sort, 7);
}

TEST(OldTables, ShowTheFirstLinesOfEachFileOnly) {
  WorkingFolder e;
  std::string rows;
  for (int i = 0; i < 10002; i++) rows += "<row/>";
  testing::internal::CaptureStdout();
  D::DecodeXMLData("many.xml", "<root>" + rows + "</root>", OldRow::classType());
  const std::string shown = testing::internal::GetCapturedStdout(), saved = eng::readFile("XMLDataDecoderLog.txt");
  // 10000 messages and the notice that the limit is passed. The file isn't cut off there and
  // receives the later lines as well.
  EXPECT_EQ(std::count(shown.begin(), shown.end(), '\n'), 10001);
  EXPECT_NE(shown.find("【Log many.xml】错误超过10000条！"), shown.npos);
  EXPECT_EQ(std::count(saved.begin(), saved.end(), '\n'), 10004);
}
