/*
 * Measures two sides of the chat: a message on its way from bytes to the listeners, and a frame of
 * scrolling in a long channel. The first works without a panel and writes its own word lists to
 * the writable folder. The second starts a whole player, opens the chat and then drives the parts
 * of that panel by hand.
 */
#include "core/action_config.h"
#include "core/public_config.h"
#include "events/ChatEvents.h"
#include "features/chat/ChatManager.h"
#include "features/chat/window/ChatChannelView.h"
#include "kernel/wire/wire.h"
#include "protocol/filterwords.h"
#include "protocol/TessikProtoUtils.h"
#include "storage/SystemConfig.h"
#include "tests/shared/HudFrame.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "Traveller.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"

// Keys and values run in parallel: entry 27 has the key "bword27", and its value is a record that
// holds the same word.
static std::string forbiddenWords(int count) {
  filterwords list;
  for (int i = 0; i < count; i++) {
    const auto words = make<filterwords_values>();
    words->value.push_back(fmt("{0}word{1}", char('a' + i % 26), i));
    list.keys.push_back(words->value.front());
    list.values.push_back(words);
  }
  return writeRecord(list);
}

// Name and text are given as bytes, as they come over the wire. The listener below reads msg,
// which is not set here, so it depends on the manager having decoded it.
static Ref<PbChatInfoResp> said(int number) {
  const auto message = make<PbChatInfoResp>();
  message->channel_id = public_config::CHANNEL_ID_WORLD;
  message->send_dbid = 77;
  message->send_name_bytes = Bytes("Mira");
  message->msg_bytes = Bytes(fmt("Who comes along to the cave tonight? We need {0} more.", number));
  message->msg_type = ChatContentType::Text;
  message->seq_id = uint32_t(number);
  return message;
}

BENCH("chat: a message from its bytes into the store, through 10,000 forbidden words") {
  eng::Engine engine{bench::options()};
  SystemConfig::RuntimeResourcePath = eng::writableDir() + "/";
  // The lists have to be on disk before the first message, because the filter is built from them.
  eng::replaceFile(eng::writableDir() + "/data/filter_words/stopword_sub.bytes", forbiddenWords(10'000));
  eng::replaceFile(eng::writableDir() + "/data/filter_words/stopword_re.txt", "");
  TestTables tables;
  tables.param(5361, "");
  const auto player = makeTestPlayer();
  const Bytes bytes = TessikProtoUtils::BuildProto(said(3));
  uint64_t clean = 0, heard = 0;
  EventDispatcher::AddEventListener(ChatEvents::RECEIVE_CONTENT, [&](int32_t, const Ref<PbChatInfoResp>& message) {
    heard++;
    // The text contains no listed word, so the filter must return it unchanged. This call runs
    // within the measured time.
    clean += ChatManager::Instance()->FilterContent(message->msg.str()) == message->msg.view();
  });
  uint64_t sent = 0;
  within(20e-6, [&] {
    ChatManager::Instance()->OnChatResp(uint32_t(action_config::CHAT_REQ), 0, bytes);
    sent++;
  });
  if (heard != sent || clean != sent) throw Error("messages are missing");
}

BENCH("chat: a frame while 1,000 messages are scrolled") {
  constexpr int kMessages = 1000;
  Traveller player;
  UIManager::Instance()->ShowPanel(PanelName::Chat, int32_t(public_config::CHANNEL_ID_WORLD));
  for (int i = 0; i < 60; i++) player.frame();
  const auto panel = PanelManager::Instance()->GetPanel(PanelName::Chat);
  ChatChannelView& view = *panel->node().below<ChatChannelView>().at(0);
  // Raised before the messages arrive, so that the view can keep the whole thousand.
  view.MAX_ITEM_COUNT = kMessages;
  for (int i = 0; i < kMessages; i++) ChatManager::Instance()->ProcessChatInfo(said(i));
  for (int i = 0; i < 60; i++) player.frame();

  // Collected once, outside the measured time. The pointers stay good only while the panel's tree
  // keeps these parts.
  const auto parts = panel->node().below<eng::Component>();
  const auto graphics = panel->node().below<eng::Graphic>();
  float y = 0;
  within(0.3e-3, [&] {
    // The position grows by 40 a frame and is back at 0 after 1250 frames.
    view.SetContentY(y = std::fmod(y + 40, 50'000));
    for (eng::Component* part : parts)
      if (part->active()) {
        part->update();
        part->late();
      }
    for (eng::Graphic* graphic : graphics)
      if (graphic->active()) graphic->mesh();
  });
}
