/*
 * Searches the project's own sources as text for events that have a listener but no sender. The
 * headers yield a map from constant to event text; then each source file is scanned for mentions
 * of those constants, which are sorted into heard and sent. Both sets hold texts, so two constants
 * with one text count as the same event. The source tree must be readable under kProjectDir when
 * the test runs.
 */
#include <gtest/gtest.h>

#include <map>
#include <set>

#include "engine/system/files.h"
#include "kernel/formats/Regex.h"
#include "kernel/text.h"
#include "TestEngine.h"

// Heard by the client, but sent by scripts alone.
static const std::set<std::string> kSentByScripts{
    "ArtifactEvent_UPDATE_ARTIFACT_TIPS",
    "BattleUIEvents_GM_CLOSE_DAMAGE",
    "BattleUIEvents_GM_CLOSE_HUD",
    "BossEvent_InitBossListInBattle",
    "BossEvent_UpdateSeasonWorldBossBonusInfo",
    "ChatEvents_StopOldVoiceAnimWhenStartNewVoice",
    "CopyEvents_EXP_MISSION_DATA",
    "EntityEvents_REFRESH_SPIRIT",
    "FriendEvent_OPEN_FRIEND_LIST",
    "HolylightVowEvent_Holylight_Vow_Effect_End",
    "HolylightVowEvent_Holylight_Vow_Effect_Start",
    "IOS_SDK_CHANGE_ACCOUNT",
    "MAINUI_T_BTN_SKILL1_ON_CLICK",
    "MAINUI_T_BTN_SKILL2_ON_CLICK",
    "MAINUI_T_BTN_SKILL3_ON_CLICK",
    "MailEvents_REMIND_MAIL_IN_SEASON",
    "MainUIEvents_ONLY_CHANGE_TO_TEMPORARY_HANDLE_BTN",
    "MainUIEvents_REFRESH_MAINLINE_ACCELERATE_EFFECT",
    "MythEvent_ASSIST_BUTTON_REFRESH",
    "MythEvent_AUTO_CAST",
    "ON_ENTER_HALL",
    "ON_ENTER_LOGIN_SCENE",
    "PanelEvents_RETUEN_PANEL_CALLBACK",
    "PetEvent_PET_EVOLUTION_SUCCESS_UPDATE",
    "PlayerEvents_ON_USE_SKILL_IN_CD_NOTICE",
    "PlayerEvents_ON_USE_SKILL_NOT_ENOUGH_ENERGY_NOTICE",
    "PlayerEvents_Set_Dead_Num",
    "REFRESH_PRIVATE_CHANNEL_HEAD_ICON",
    "RPCEvents.NetStatusEvent_close",
    "RedEnvelopeEvents_CLOSE_RED_ENVELOPE_BTN",
    "SEAL_INTENSIFY_UPDATE",
    "SceneEvents_CLOSE_ALL_PANEL",
    "SceneEvents_FIELD_OF_VIEW_CHANGE",
    "TouchEvents_ON_PRESS_END",
    "refreshSpecialServerList",
};

// Whoever listens for an event that nobody sends waits for ever, and nothing else tells. Every mention of an event that
// doesn't listen counts as its sender: TriggerEvent, a row of answers, a member that is ANNOUNCED.
TEST(Events, ThatAreHeardAreSent) {
  const std::string src = std::string(kProjectDir) + "/src";
  std::map<std::string, std::string> texts;  // by constant: two constants may share a text
  std::set<std::string> classes;
  for (const std::string& path : eng::listFiles(src + "/events", "*.h")) {
    // Starts empty for each file, so an EVENT that stands before the first HEADER_CLASS is passed
    // over.
    std::string owner;
    // Group 1 is filled for a class, groups 2 and 3 for an event. Matches come in the order of the
    // text, so an event belongs to the class named last before it.
    for (const RegexMatch& match : Regex(R"re(HEADER_CLASS\((\w+)|EVENT\((\w+), "([^"]+)")re").all(eng::readFile(path)))
      if (match.groups[1])
        classes.insert(owner = match.groups[1].str());
      else if (!owner.empty())
        texts[owner + "::" + match.groups[2].str()] = match.groups[3].str();
  }

  // The alias pattern needs the names of all classes, so it can be built only after the headers
  // are read.
  const Regex comment("//[^\n]*"), alias("using (\\w+) = (?:\\w+::)*(" + join(classes, "|") + ");");
  std::map<std::string, std::string> heard;  // the text, and where
  std::set<std::string> sent;
  for (const std::string& path : eng::listFiles(src, "*.*", true)) {
    std::string code = eng::readFile(path);
    if (!contains(code, "Event")) continue;
    // Without this, a constant named in a comment would pass for a sender.
    code = comment.replace(code, "");
    // Built anew for each file, since an alias in one says nothing about another. A class stands
    // for itself here.
    std::map<std::string, std::string> owners;
    for (const std::string& name : classes) owners[name] = name;
    std::string names = join(classes, "|");
    for (const RegexMatch& match : alias.all(code)) {
      owners[match.groups[1].str()] = match.groups[2].str();
      names += "|" + match.groups[1].str();
    }
    // In "AddEventListener(BossEvent::X" group 1 catches "Listener(", which marks a listener;
    // after "TriggerEvent(" it stays empty.
    const Regex mention("((?:Listener|[lL]isten|listenOnce|hear)\\(\\s*)?\\b(" + names + ")::(\\w+)");
    for (const RegexMatch& match : mention.all(code)) {
      const auto event = texts.find(owners[match.groups[2].str()] + "::" + match.groups[3].str());
      // Other members of these classes match the pattern too, but have no event text.
      if (event == texts.end()) continue;
      if (match.groups[1])
        heard[event->second] = path.substr(src.size() + 1);
      else
        sent.insert(event->second);
    }
  }
  // If a pattern stopped matching, heard would be empty and the loop below would pass without
  // checking anything.
  EXPECT_GT(heard.size(), 300u);
  for (const auto& [text, path] : heard)
    EXPECT_TRUE(sent.contains(text) != kSentByScripts.contains(text))
        << (sent.contains(text) ? "no longer only by scripts: " : "nobody sends ") << text << ", for which " << path
        << " waits";
}
