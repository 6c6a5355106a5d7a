/*
 * Fetches voice notes from an HTTP host inside the test and checks which of them are heard. The
 * host's address is put into the configuration, and the manager downloads, stores and plays by id.
 * An oversized note must leave neither a sound, a file nor a start event.
 */
#include "engine/Sound.h"
#include "engine/system/files.h"
#include "events/ChatEvents.h"
#include "events/EventDispatcher.h"
#include "features/chat/voice/VoiceManager.h"
#include "kernel/formats/digests.h"
#include "server/HttpHost.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"
#include "tools/pack/packSkin.h"

// What a player hears comes from others.
TEST(Recordings, ArePlayedUnlessTheyAreTooLong) {
  TestEngine e;
  const std::string note[] = {"440:0.1"};
  HttpHost host;
  host.answerRest([&](const HostRequest& request) {
    const bool isLong = request.path.ends_with("chat_id=long");
    // The long note has the same tone with 4 MiB of zeros behind it, so only its size can be the
    // reason for refusing it.
    return HostAnswer("1,," + toBase64(toneFile(note) + std::string(isLong ? 4 << 20 : 0, '\0')));
  });
  SystemConfig::CfgNodeData = make<TextMap>();
  SystemConfig::CfgNodeData->entries.set("voiceUrl", host.url("/"));

  std::string begun;
  EventDispatcher::AddEventListener(ChatEvents::SDK_START_PLAY_VOICE, [&](const std::string& id) { begun += id; });
  const auto plays = [&](const std::string& id) {
    VoiceManager::Instance()->OnDownloadAndPlayVoice(id);
    // The download needs real time, so each small step of the engine is followed by a real
    // millisecond.
    for (int i = 0; i < 300; i++) {
      e.step(0.001);
      for (const eng::Sound* sound : eng::activeSounds())
        if (sound->playing()) return true;
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return false;
  };
  EXPECT_FALSE(plays("long.amr"));
  EXPECT_FALSE(eng::fileExists(VoiceManager::folder() + "/long.amr.wav"));
  EXPECT_TRUE(plays("short.amr"));
  EXPECT_EQ(begun, "short.amr") << "the music would come back while a slow one still plays";
}
