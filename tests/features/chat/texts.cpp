// What stands in chat texts: marks, links and forbidden words. All of it is written by strangers.
#include <ctime>

#include "features/chat/ChatContentUtils.h"
#include "features/chat/chatMarkup.h"
#include "features/chat/filter/WordIndex.h"
#include "features/chat/links/ChatLinkData.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "protocol/filterwords.h"
#include "TestEngine.h"

namespace {

// Writes each token as a letter and its text, so that a whole result fits into one string. The
// kind is the index into "ELV": 0 gives E, 1 gives L and 2 gives V.
std::string tokensOf(const std::string& text) {
  std::vector<std::string> found;
  for (const chatMarkup::Token& token : chatMarkup::tokensOf(text))
    found.push_back(fmt("{0}{1}", "ELV"[token.kind], text.substr(token.at, token.length)));
  return join(found, " ");
}

TEST(ChatTexts, MarksAreFoundAndAllElseIsText) {
  EXPECT_EQ(tokensOf("Hi [E5][E99] and [E100] [Ex]"), "E[E5] E[E99]");
  EXPECT_EQ(tokensOf("a [Old sword,1] b [Mira,8,1500]"), "L[Old sword,1] L[Mira,8,1500]");
  EXPECT_EQ(tokensOf("#loudspeaker# #loud#"), "V#loudspeaker#");
  EXPECT_EQ(tokensOf("[a\nb,1]"), "") << "a link stays in its line";
  EXPECT_EQ(tokensOf("[a,b] [,] [1] ]["), "");
  EXPECT_EQ(tokensOf("[E5"), "");
}

TEST(ChatTexts, ALinkHasATypeAndWords) {
  EXPECT_EQ(chatMarkup::linkTypeOf("[Old sword,1]"), 1);
  EXPECT_EQ(chatMarkup::linkTypeOf("[Mira,8,1500]"), 8);
  EXPECT_EQ(chatMarkup::linkTypeOf("[Mira,99999999999]"), 0) << "a huge number is no type";
  EXPECT_EQ(chatMarkup::linkTextOf("[Old sword,1]"), "Old sword");
  EXPECT_EQ(chatMarkup::linkTextOf("[Meadow(12,24),9]"), "Meadow(12,24)");
  EXPECT_EQ(chatMarkup::replaceLinkTypes("I sell [Sword,1].", "x"), "I sell [Sword,x].");
}

TEST(ChatTexts, DataStringsNeedTheirFields) {
  EXPECT_EQ(join(chatMarkup::dataStringsOf("[Sword,1]|[1;5;2001;4;42;0][3;9]"), " "), "[1;5;2001;4;42;0] [3;9]");
  // None of these counts as data: the first has no second field, the next two leave one empty, and
  // the last is too long.
  EXPECT_TRUE(chatMarkup::dataStringsOf("[1][;][1;][" + std::string(400, 'x') + ";1]").empty());
}

// A stranger may try to keep every reader busy.
TEST(ChatTexts, NoTextCostsMoreThanOneWalk) {
  // clock() measures the processor's time, so a busy machine disturbs little. Each text has about
  // 400,000 characters: one walk is quick, but starting again at each opening mark would take
  // billions of steps.
  const std::clock_t start = std::clock();
  for (const char* piece : {"[", ",", ";", "[a,", "[1;", "#loud", "[E", "<time=", ",1"}) {
    std::string text = "[";
    while (text.size() < 400'000) text += piece;
    chatMarkup::tokensOf(text);
    chatMarkup::dataStringsOf(text + "]");
    chatMarkup::replaceLinkTypes(text, "");
    ChatContentUtils::GetSendLinkTimeStamp(text);
  }
  EXPECT_LT(double(std::clock() - start) / CLOCKS_PER_SEC, 10);
}

// The message has just what the links need. Sender 7 and number 1 form the id "7_1" by which the
// log names it.
Ref<ChatLinkInfo> linksOf(const std::string& text) {
  const auto message = make<PbChatInfoResp>();
  message->msg = text;
  message->seq_id = 1;
  message->send_dbid = 7;
  return make<ChatLinkData>()->CreateChatLinkInfo(message);
}

TEST(ChatTexts, ADamagedLinkLeavesTheNextOnesTheirPlace) {
  const TestEngine engine;
  EXPECT_EQ(linksOf("no link at all"), nullptr);
  // The first link's data has too few fields. Its place is kept with a null, or the guild's data
  // would move to index 0 and belong to the wrong words.
  const auto info = linksOf("[a,4] [Watch,3]|[4;none][3;77;5;Mira;Watch;2]");
  ASSERT_EQ(info->linkWrapperList->size(), 2);
  EXPECT_EQ(info->linkWrapperList->items[0], nullptr);
  const auto guild = cast<ChatGuildLinkWrapper>(info->linkWrapperList->items[1]);
  ASSERT_NE(guild, nullptr);
  EXPECT_EQ(guild->guildId, 77u);
  EXPECT_EQ(guild->builderName, "Mira");
}

TEST(ChatTexts, StayOutOfTheLog) {
  const TestEngine engine;
  linksOf("my secret [Watch,3]|[4;secret][3;77;5;secret;secret;2]");
  // The damaged link must be logged under the message's id. Without this line the next check would
  // also pass if nothing had been logged at all.
  EXPECT_TRUE(eng::consoleHas("chat id = 7_1"));
  EXPECT_FALSE(eng::consoleHas("secret"));
}

TEST(ChatTexts, WordsAreFoundUnderTheirKeysWhateverTheirCase) {
  filterwords file;
  const auto under = [&](const std::string& key, std::vector<std::string> words) {
    file.keys.push_back(key);
    file.values.push_back(make<filterwords_values>());
    file.values.back()->value = std::move(words);
  };
  // The empty word must never match, and a word under an empty key isn't found. The three hits are
  // BLOCKHEAD, BLOCK and the Chinese word, spelled as in the text although the list is in lower
  // case.
  under("bl", {"blockhead", "block", ""});
  under("", {"nothing"});
  under("傻", {"傻瓜"});
  const WordIndex index(file);
  const auto found = index.wordsIn(WordIndex::fold("You BLOCKHEAD, 傻瓜!"));
  ASSERT_EQ(found.size(), 3u);
  EXPECT_EQ(found[0], u"BLOCKHEAD") << "long ones first";
  EXPECT_TRUE(index.wordsIn(WordIndex::fold("nothing is forbidden")).empty());
  EXPECT_TRUE(index.wordsIn(u"").empty());
}

}  // namespace
