#include <set>

#include "engine/system/files.h"
#include "kernel/formats/Regex.h"
#include "kernel/text.h"
#include "TestEngine.h"

// A sound that nobody wrote is silence, and no error. The practice world's stand as notes in files of their own.
TEST(PracticeSounds, ExistUnderEachNameThatIsAskedFor) {
  const std::string project = std::string(kProjectDir) + "/";
  std::set<std::string> written;
  for (const std::string& path : eng::listFiles(project + "practice/skin", "*.tones"))
    for (const RegexMatch& line : Regex(R"((?m)^(\S+\.\w+) +\d)").all(eng::readFile(path)))
      written.insert(line.groups[1].str());
  const Regex name(R"((?:Assets/Resources/)?([\w/]+\.(?:mp3|ogg|wav))\b)");
  int count = 0;
  for (const char* folder : {"practice", "src/sound"})
    for (const std::string& path : eng::listFiles(project + folder, "*.*", true))
      for (const RegexMatch& sound : name.all(eng::readFile(path))) {
        count++;
        EXPECT_TRUE(written.contains(lower(sound.groups[1].str()))) << path << " names " << sound.text;
      }
  EXPECT_GT(count, 20);
}
