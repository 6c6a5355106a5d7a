/*
 * Turns rows of XML into Prize objects and back, matching elements to members by name. The rows
 * given to LoadXMLText carry a suffix such as _i behind the name, while ReflectToSimpleTypeByField
 * and SaveXMLList work with the bare name.
 */
#include "engine/system/files.h"
#include "storage/xml/XMLUtils.h"
#include "TestEngine.h"

namespace storageTests {

struct Prize : Object {
  CLASS(Prize, Object);
  FIELD(0, int32_t, id);
  FIELD(0, std::string, name);
  FIELD(0, std::vector<int32_t>, items);
  FIELD(0, float, rate);
};
DESCRIBE(Prize)

TEST(XmlRecords, AreReadAndWrittenByTheNamesOfTheirMembers) {
  TestEngine engine;
  const std::string rows =
      "<r><row><id_i>3</id_i><name_s>x</name_s><items_k>1,2</items_k><rate_f>bad</rate_f></row></r>";
  auto prizes = XMLUtils::LoadXMLText(rows, typeOf<Prize>());
  auto prize = cast<Prize>((*prizes)[0]);
  EXPECT_EQ(prize->id, 3);
  EXPECT_EQ(prize->name, "x");
  EXPECT_EQ(prize->items, (std::vector{1, 2}));
  // The text "bad" is no number and leaves 0.
  EXPECT_EQ(prize->rate, 0);
  EXPECT_EQ(XMLUtils::LoadXMLText("<r>", typeOf<Prize>())->size(), 0);

  // Changes the object it is given: the empty name and the unreadable id leave "x" and 3 in place,
  // and the unknown element is passed over.
  XMLUtils::ReflectToSimpleTypeByField("<r><rate>2.5</rate><name></name><other>1</other><id>y</id></r>", prize);
  EXPECT_EQ(prize->rate, 2.5f);
  EXPECT_EQ(prize->name, "x");
  EXPECT_TRUE(eng::consoleHas("GetVersionInXML error: id"));

  XMLUtils::SaveXMLList(engine / "prizes.xml", prizes, "prize");
  const std::string saved = eng::readFile(engine / "prizes.xml");
  EXPECT_EQ(saved, "<root><prize><id>3</id><name>x</name><items>1,2</items><rate>2.5</rate></prize></root>");
  // With this name the save leaves the earlier file as it was.
  prize->name = "<";
  XMLUtils::SaveXMLList(engine / "prizes.xml", prizes, "prize");
  EXPECT_EQ(eng::readFile(engine / "prizes.xml"), saved);
}

}  // namespace storageTests
