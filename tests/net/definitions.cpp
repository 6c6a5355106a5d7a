/*
 * Checks how DefParser turns the XML files of World into entity definitions. The constructor of
 * World has parsed a first set, and the tests inspect it or overwrite files with define() and
 * parse again. They fix the numbering, the digest over the contents, what survives a failed
 * reading, and lookups through parents.
 */
#include <gtest/gtest.h>

#include "kernel/formats/digests.h"
#include "World.h"

using namespace TessikEngine::RPC;

TEST(Definitions, NumberTypesMethodsAndProperties) {
  World world;
  const auto& parser = *world.DefParser();
  // The files are read by name, but the numbers follow the list in entities: Monster is read last
  // and has ID 1.
  EXPECT_EQ(parser.parseFiles, "##Account,Avatar,Monster,");
  EXPECT_EQ(parser.parseFileCount, 3);
  const auto monster = parser.GetEntityByID(1), avatar = parser.GetEntityByName("Avatar");
  ASSERT_TRUE(monster && avatar);
  EXPECT_EQ(monster->Parent, avatar);
  EXPECT_EQ(avatar->ID, 2);

  EXPECT_EQ(avatar->TryGetBaseMethod("arena_req")->FuncID, 1);  // the hidden one keeps its number
  EXPECT_EQ(avatar->TryGetBaseMethod("arena_req")->ArgsType.size(), 2u);
  EXPECT_FALSE(avatar->TryGetBaseMethod("hidden"));
  // The cast selects the lookup by number; a method that isn't exposed is found neither way.
  EXPECT_FALSE(avatar->TryGetBaseMethod(uint16_t(0)));
  // Found through the parent: Monster itself defines no methods.
  EXPECT_EQ(monster->TryGetClientMethod(uint16_t(1))->FuncName, "Kick");
  EXPECT_EQ(monster->TryGetCellMethod("jump")->FuncID, 0);

  // Only Monster's own properties count; Avatar's cur_hp adds no sixth. Private and untyped ones
  // keep their places, or the numbers after them would shift.
  ASSERT_EQ(monster->Properties.size(), 5u);
  EXPECT_FALSE(monster->Properties[1]->isClient);
  EXPECT_EQ(monster->Properties[1]->VType, &VString::Instance());
  EXPECT_FALSE(monster->Properties[3]->VType);
}

TEST(Definitions, AreDigestedInOneOrder) {
  World world;
  world.define("entities", "<r><monster>1</monster><Avatar/><Zoo>1</Zoo><Account>1</Account></r>");
  world.define("monster", "<r><Properties><a><Flags>CLIENT</Flags><Type>INT8</Type></a></Properties></r>");
  world.define("Zoo", "no xml");
  world.define("Account", "<r/>");
  world.DefParser()->InitEntityData();
  // The order ignores letter case: Account, monster, Zoo, while plain byte order would put Zoo
  // before monster. Avatar has no value in the list and is left out; Zoo counts although it can't
  // be parsed.
  EXPECT_EQ(world.DefParser()->m_defContentMD5,
            md5("<r/><r><Properties><a><Flags>CLIENT</Flags><Type>INT8</Type></a></Properties></r>no xml"));
  EXPECT_FALSE(world.DefParser()->GetEntityByName("Avatar"));
  EXPECT_FALSE(world.DefParser()->GetEntityByID(3));
  EXPECT_TRUE(eng::consoleHas("内容转化XML出错 etyName:Zoo"));
  EXPECT_EQ(world.DefParser()->GetEntityByID(1)->Properties[0]->VType, &VInt8::Instance());
}

TEST(Definitions, StayWhenANewReadingFails) {
  World world;
  const auto before = world.DefParser()->GetEntityByName("Monster");
  // The empty Parent makes the reading throw. The former definitions must remain the same objects,
  // not equal copies.
  world.define("Account", "<r><Parent/></r>");
  EXPECT_THROW(world.DefParser()->InitEntityData(), DefineParseException);
  EXPECT_EQ(world.DefParser()->GetEntityByName("Monster"), before);
  EXPECT_EQ(world.DefParser()->currentFile, "Account");
  EXPECT_TRUE(world.DefParser()->error.starts_with("Define parse error. reason: "));
  // An empty list throws nothing, but it doesn't remove the old definitions either.
  world.define("entities", "<r/>");
  world.DefParser()->InitEntityData();
  EXPECT_EQ(world.DefParser()->GetEntityByID(1), before);
}

TEST(Definitions, CantBeTheirOwnParents) {
  World world;
  world.define("Avatar", "<r><Parent>Monster</Parent></r>");
  world.define("Account", "<r><Parent>Account</Parent></r>");
  world.DefParser()->InitEntityData();
  // Avatar and Monster form a circle, Account one by itself. An unknown name is looked for in all
  // parents, so the search has to notice the circle to end.
  for (auto name : {"Avatar", "Monster", "Account"})
    EXPECT_FALSE(world.DefParser()->GetEntityByName(name)->TryGetBaseMethod("unknown"));
}
