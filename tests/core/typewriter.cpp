/*
 * Checks a writer that reveals a text step by step while keeping its rich-text tags balanced.
 * GetContentStack splits the content into segments, Next shows one step more, and at the end of a
 * page the writer pauses until ContinuePlay. Clear and ClearContent have to come before new
 * content, as write does it.
 */
#include "core/texts/HtmlUtils.h"
#include "engine/Node.h"
#include "TestEngine.h"

namespace {
struct Typewriter : testing::Test {
  TestEngine engine;
  eng::Text* text = eng::create("text")->add<eng::Text>();
  Ref<HtmlUtils> writer = make<HtmlUtils>();
  int ends = 0;

  void write(const std::string& content) {
    writer->Clear();
    writer->ClearContent();
    writer->GetContentStack(content);
  }
  std::string next(int times = 1) {
    for (int i = 0; i < times; i++) writer->Next(text, [this] { ends++; });
    return text->text();
  }
};
std::string digits(int count) {
  std::string all;
  for (int i = 1; i <= count; i++) all += char('0' + i % 10);
  return all;
}
}  // namespace

TEST_F(Typewriter, KeepsTagsClosedAtEveryStep) {
  write("a<b>Hi<I>!</i></B></b>");
  // Tags match regardless of case, so </B> already closes <b>. The final </b> is left over as
  // plain text: 4 visible characters and 4 of that tag make 8.
  EXPECT_EQ(writer->GetLength(), 8);
  for (auto shown : {"a", "a<b>H</B>", "a<b>Hi</B>", "a<b>Hi</B><b><I>!</i></B>", "a<b>Hi</B><b><I>!</i></B><"})
    EXPECT_EQ(next(), shown);
  next(3);
  EXPECT_EQ(ends, 0);
  next(2);
  EXPECT_EQ(ends, 2) << "from then on every call tells that all is shown";

  write("<color=red>x");
  EXPECT_EQ(next(), "<") << "a tag that the writer doesn't know is typed out";
  // A pair of tags with nothing inside still takes one step before the end is reported.
  write("<b></b>");
  next();
  EXPECT_EQ(ends, 2);
  next();
  EXPECT_EQ(ends, 3);
  // An unclosed tag, a closing tag before its opening one and crossed tags are rejected when the
  // content is split, before anything is shown.
  for (auto bad : {"<b>x", "</b>x<b>", "<b><i></b>"}) EXPECT_THROW(write(bad), FormatError) << bad;
}

TEST_F(Typewriter, WaitsAtTheEndOfEachPage) {
  const std::string content = digits(250);
  write(content);
  // Calls beyond the page's end change nothing: 120 steps show 108 characters. ContinuePlay shows
  // the next one itself, and the second page ends after 109, which leaves End the rest from 217
  // on.
  EXPECT_EQ(next(120), content.substr(0, 108));
  EXPECT_TRUE(writer->isPause);
  writer->ContinuePlay(text);
  EXPECT_EQ(text->text(), content.substr(108, 1));
  EXPECT_EQ(next(200), content.substr(108, 109));
  writer->End(text, content);
  EXPECT_EQ(text->text(), content.substr(217));

  write("<i>short</i>");
  writer->End(text, "<i>short</i>");
  EXPECT_EQ(text->text(), "<i>short</i>");
}

TEST_F(Typewriter, ShowsWhatOfEarlierSegmentsLiesOnThePage) {
  const std::string first = digits(110);
  write(first + "<b>xy</b>");
  // Steps past the first page, which ends two digits before the first segment does. The next page
  // has to show those two digits, and then x in tags of its own.
  next(109);
  writer->ContinuePlay(text);
  EXPECT_EQ(next(2), first.substr(108) + "<b>x</b>");
}

TEST_F(Typewriter, NeverShowsHalfACharacter) {
  write("a😀b");
  // The emoji takes two steps and appears with the second, so one step changes nothing on the
  // screen.
  for (auto shown : {"a", "a", "a😀", "a😀b"}) EXPECT_EQ(next(), shown);
  write(digits(107) + "😀b");
  // The emoji's first half would be the 108th place on the page. It is held back and opens the
  // next page whole.
  EXPECT_EQ(next(200), digits(107));
  writer->ContinuePlay(text);
  EXPECT_EQ(text->text(), "😀");
  writer->ClearContent();
  EXPECT_EQ(writer->GetString(3), "123");
}
