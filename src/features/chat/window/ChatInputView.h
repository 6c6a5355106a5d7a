#pragma once
#include "features/chat/links/ChatLinkData.h"
#include "features/chat/voice/IGCloudVoice.h"
#include "ui/kit/KButton.h"
#include "ui/kit/KContainer.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/KInputField.h"

// The bar under a conversation: the player types, adds faces and links to his items, shares where he is, and holds a
// button to speak (ChatInputView.voice.cpp). Its owner turns it to a channel, and to a partner where there is one:
//   input_->Refresh(public_config::CHANNEL_ID_PRIVATE, friendDbid);
// There is one text for all channels.
class ChatInputView : public KContainer {
  CLASS(ChatInputView, KContainer);
  FIELD(0, uint32_t, INTERVAL_WORLD_CHAT_CD, 5);  // seconds
  FIELD(0, uint32_t, INTERVAL_CROSS_CHAT_CD, 5);
  FIELD(0, int32_t, MAX_CHAR_COUNT, 60);
  FIELD(0, int32_t, CHAT_WORLD_LEVEL_LIMIT);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void update() override;

  void Refresh(int32_t channel, uint64_t playerDbid);
  void SetContent(const std::string& content);  // one that is too long changes nothing, also for the next two
  void AddItemLink(const Ref<ChatItemLinkWrapper>& link);
  void OnSelectEmoji(int32_t index);
  bool CheckSendOfflineMsg();  // scripts may hold private messages back

  void OnClickSend();
  void OnClickEmoji();
  void OnClickChatBag();
  void OnClickLocation();
  void OnClickLocationGrey();
  void OnClickForbidden();
  void OnClickCancelForbidden();
  void OnClickHint();

  // ---- Speaking
  FIELD(0, bool, IsMeTalk);  // this bar has begun the recording
  void SendVoiceText(const std::string& voiceText);
  void EndVoiceTalk(const std::string& voiceText, const std::string& path);
  void ConcatVoiceMessage(const std::string& text);
  void BDEndVoiceTalk(const std::string& path);
  void OnRecordingComplete(const std::string& path, float seconds);
  void PlayMusicAndSound();
  void StopMusicAndSound();
  void OnVoiceButtonDown();
  void OnVoiceButtonUp();
  void OnVoiceButtonEnter();
  void OnVoiceButtonExit();

 private:
  // ---- Text
  void sendText();
  bool mayWrite(const std::string& text);
  static bool hasTeam(int32_t channel);
  bool hasLevel(int32_t channel) const;
  void send(const std::string& text);
  void deliver(const std::string& content, uint8_t contentType, uint64_t partner, const std::string& objectStr);
  void clear();
  void onClearRequest();
  void showHint();
  void onSelected(KInputField*) { hint_.show(false); }
  void onDeselected(KInputField*) { showHint(); }
  void append(const std::string& text);
  bool hasRoomFor(const std::string& text) const;
  bool hasRoomBeside(const Ref<ChatItemLinkWrapper>& link) const;
  ChatLinks linkedThings() const;
  void dropLostLinks();
  bool IsItemLinksValid(const std::string& text) const;
  bool isUppermost() const;
  void togglePicker(int32_t picker, int32_t other, const eng::Component& button);

  // ---- Cool-downs
  uint32_t nextSendTime() const;
  void startCooldown();
  void showCooldown();
  bool CheckSendWorldChatCd(int32_t channel);
  void refreshButtons();
  std::string placeText(int32_t instance, Vec3 position) const;

  // ---- Speaking
  // To whom the words go is settled when the player begins to speak.
  struct Recording {
    int32_t channel = 0;
    uint64_t playerDbid = 0;
    std::string fileId;  // once the voice engine has uploaded it
  };
  void enableVoice();
  void disableVoice();
  void endRecording(bool isCancelled);
  void stopRecorder();
  void endOverlay();
  void endSilence();
  void forgetWords();
  void sendVoiceText(const std::string& voiceText, const Recording& to);
  void uploadVoice(const std::string& text, const std::string& path);
  void onPlayRequest(const std::string& path, uint64_t sender);
  void onDownloadRequest(const std::string& fileId);
  void onSdkStartTalk();
  void onSdkEndTalk(const std::string& path, int32_t duration);
  void onSdkTalkError(const std::string& errorId);
  void onSdkStartPlay(const std::string& path);
  void onSdkNoFile(const std::string& path);
  void endPlayback();
  void onSetting(int32_t settingType);
  void onKeyApplied(int32_t code);
  void onUploaded(int32_t code, const std::string& path, const std::string& fileId);
  void onRecognised(int32_t code, const std::string& fileId, const std::string& text);
  void onDownloaded(int32_t code, const std::string& path, const std::string& fileId);
  void onPlayed(int32_t code, const std::string& path);

  Child<KButton> _btnEmoji{this, "Button_biaoqing", &ChatInputView::OnClickEmoji};
  Child<KButton> _btnVoice{this, "Button_yuyin"};
  Child<KButton> _btnLocation{this, "Button_dingwei", &ChatInputView::OnClickLocation};
  Child<KButton> _btnLocationGrey{this, "Button_dingweihui", &ChatInputView::OnClickLocationGrey, kOptional};
  Child<KButton> _btnForbidden{this, "Button_bupingbi", &ChatInputView::OnClickForbidden, kOptional};
  Child<KButton> _btnCancelForbidden{this, "Button_jinzhi", &ChatInputView::OnClickCancelForbidden, kOptional};
  Child<KButton> _btnChatBag{this, "Button_beibao", &ChatInputView::OnClickChatBag};
  Child<KButton> _btnSend{this, "Button_fasong", &ChatInputView::OnClickSend};
  Caption _txtSend{_btnSend, "label", 12029};
  Child<KInputField> _input{this, "Input_input"};
  View<KDummyButton> hint_{this, "Container_inputHint", &ChatInputView::OnClickHint};
  Caption hintText_{hint_, "Label_txtdianjishuru", 12007};

  int32_t _channel = 0;
  uint64_t _playerDbid = 0;
  uint32_t _lastSendWorldChatTime = 0, _nextSendWorldChatTime = 0, _nextSendCrossChatTime = 0;  // server seconds
  std::vector<Ref<ChatInputLinkInfo>> links_;  // in the text

  Ref<IGCloudVoice> m_voiceengine;  // none: there is no such thing here
  bool bIsGetAuthKey = false, isOutside_ = false;  // the finger has left the button: the release cancels
  Recording recording_;
  std::vector<Recording> awaited_;  // what the voice engine still uploads or writes down
  double phoneAnswersBy_ = 0;       // real time, after the player has spoken
  std::string _strVoice, playingPath_;
  uint32_t playbackTimer_ = 0;
};
