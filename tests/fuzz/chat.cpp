/*
 * Turns each input into a chat message, as a stranger might send it, and takes it through the
 * markup scanner, the link parser and the block that lays out its lines. Each stage has its own
 * checks, and a broken one aborts. The reader, with its engine, tables and player, is made by the
 * first input that is not empty and serves all later ones, so each run destroys what it has
 * displayed.
 */
#include "assets/ObjectPool.h"
#include "features/chat/chatMarkup.h"
#include "features/chat/ChatTextBlock.h"
#include "features/chat/links/ChatLinkData.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "quietEngine.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

namespace {

// Somebody who reads the chat.
struct Reader {
  Reader() {
    ObjectPool::Instance()->Initialize("", eng::writableDir() + "/RuntimeResource/", make<BundleMap>(), 60, true);
    tables.row("color", 1, "r = 255, g = 255, b = 255");
    tables.param(5361, "");
    player = makeTestPlayer();
  }
  // As a member it is initialised before the constructor's body, which already needs the engine's
  // writable folder.
  eng::Engine& engine = quietEngine();
  TestTables tables;
  Ref<PlayerAvatar> player;
};

// Single bytes stand for whole marks, so that the fuzzer finds texts with data at once.
std::string withMarks(std::string_view input) {
  static constexpr const char* kWords[] = {"[E5]",          "[Sword,1]", "[Mira,8,1500]",         "#loudspeaker#",
                                           "[1;5;2001;4;7;0]", "]|[",       "[5;;12;1;3,-4;0]",      "[3;9;Mira;7;Watch;3]",
                                           "<time=17000>",  "<color=#ff00AA>", "</color>",          "<size=300>"};
  std::string text;
  // Bytes 0x0E to 0x19 select one of the twelve words, and others are kept as they are: 0x13 minus
  // 0x0E is 5, which gives "]|[".
  for (const char c : input)
    uint8_t(c) >= 0x0E && uint8_t(c) < 0x0E + std::size(kWords) ? text += kWords[c - 0x0E] : text += c;
  return text;
}

void require(bool condition) {
  if (!condition) abort();
}

void checkTokens(const std::string& text) {
  size_t end = 0;
  for (const chatMarkup::Token& token : chatMarkup::tokensOf(text)) {
    // Tokens must come in order, without overlap, be non-empty and end within the text; gaps
    // between them are allowed.
    require(token.at >= end && token.length > 0 && token.at + token.length <= text.size());
    end = token.at + token.length;
    if (token.kind != chatMarkup::Token::Link) continue;
    const int32_t type = chatMarkup::linkTypeOf(std::string_view(text).substr(token.at, token.length));
    require(type >= 0 && type < 1000);
  }
}

}  // namespace

// The first byte is the width of the lines, the rest is what a stranger has sent.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  if (size == 0) return 0;
  static Reader* const reader = new Reader;  // it lasts until the end
  const auto message = make<PbChatInfoResp>();
  message->msg = validText(withMarks({data + 1, size - 1}));
  message->channel_id = 11;
  message->seq_id = 1;
  message->send_dbid = 7;
  const std::string text = message->msg.str();
  checkTokens(text);
  // With an empty replacement, whatever still scans as a link must have type 0.
  const std::string unlinked = chatMarkup::replaceLinkTypes(text, "");
  for (const auto& token : chatMarkup::tokensOf(unlinked))
    require(token.kind != chatMarkup::Token::Link || chatMarkup::linkTypeOf(unlinked.substr(token.at, token.length)) == 0);

  const auto links = make<ChatLinkData>();
  if (const auto info = links->CreateChatLinkInfo(message); info && info->linkWrapperList)
    require(info->linkWrapperList->size() == chatMarkup::dataStringsOf(text.substr(text.rfind('|'))).size());

  // The width runs from 0 to 510 in steps of 2, so lines without any room are tried as well.
  const float width = float(uint8_t(data[0])) * 2;
  const auto block = ChatTextBlock::CreateBlock(message, width, Color::white, false, 1, TextAlignment::MiddleLeft);
  // Ten bytes of text may make at most 21 lines, and an empty text one.
  require(std::isfinite(block->Height) && size_t(block->LineCount()) <= 2 * text.size() + 1);
  eng::destroyNow(block->DisplayObject.get());
  reader->engine.step(0);
  return 0;
}
