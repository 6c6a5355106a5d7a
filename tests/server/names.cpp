// Names that the server's scripts get wrong would fail only for the player who needs them.
#include <set>

#include "engine/system/files.h"
#include "kernel/formats/Regex.h"
#include "kernel/text.h"
#include "kernel/typeNamed.h"
#include "kernel/wire/Message.h"
#include "TestEngine.h"

namespace {

std::string practice(const std::string& folder) { return kProjectDir + ("/practice/" + folder); }

// The code of each of the server's scripts, without comments and texts.
std::map<std::string, std::string> serverScripts() {
  std::map<std::string, std::string> all;
  for (const std::string& folder : {practice("world"), kProjectDir + std::string("/server/lua")})
    for (const std::string& path : eng::listFiles(folder, "*.lua"))
      all[path] = Regex(R"re("(?:[^"\\\n]|\\.)*"|--[^\n]*)re").replace(eng::readFile(path), "''");
  return all;
}

TEST(ServerNames, OfMessageFieldsExist) {
  const Regex literal(R"((Pb\w+) ?\(?\{((?:[^{}]++|(\{(?:[^{}]++|(?3))*\}))*)\})"), inner(R"((\{(?:[^{}]++|(?1))*\}))"),
      key(R"((\w+) = )");
  int count = 0;
  for (const auto& [path, code] : serverScripts())
    for (const RegexMatch& message : literal.all(code)) {
      const Type& type = typeNamed("Common.Structs.ProtoBuf." + message.groups[1].str());
      for (const RegexMatch& field : key.all(inner.replace(message.groups[2].view(), ""))) {
        count++;
        EXPECT_TRUE(type.field(field.groups[1].view()))
            << path << ": " << message.groups[1].view() << " has no field " << field.groups[1].view();
      }
    }
  EXPECT_GT(count, 200);
}

// Most are written into tables first, which become messages, entities or rows later.
TEST(ServerNames, WithAnUnderscoreAreKnownElsewhere) {
  std::set<std::string> known{"short_src", "chat_id"};  // Lua's own; a word in the address of recorded voices
  for (const Type* type : Type::all())
    if (type->is(typeOf<Message>()) || type->name.starts_with("GameData."))
      for (const Field& field : type->fields) known.emplace(field.name.substr(field.name.find_first_not_of('_')));
  const auto add = [&](const std::string& folder, const Regex& name) {
    for (const std::string& path : eng::listFiles(practice(folder), "*.*", true)) {
      known.insert(path.substr(path.rfind('/') + 1, path.rfind('.') - path.rfind('/') - 1));
      for (const RegexMatch& match : name.all(eng::readFile(path))) known.insert(match.groups[1].str());
    }
  };
  add("data/entity_defs", Regex(R"(<(\w+))"));
  add("tables", Regex(R"(<(\w+)_\w>)"));
  add("data/spaces", Regex(R"(<(\w+)_\w>)"));
  add("scripts/config", Regex(R"((\w+) = )"));

  for (const auto& [path, code] : serverScripts())
    for (const RegexMatch& name : Regex(R"((?:\.|[{,]\s*)([a-z]\w*_\w+)\b(?= =|[^ (]| [^=]))").all(code))
      EXPECT_TRUE(known.contains(name.groups[1].str())) << path << ": nothing is called " << name.groups[1].view();
}

}  // namespace
