#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// The engine that records, uploads, recognises and plays spoken messages. It comes with the platform; none exists here.
// A call answers 0 when it has begun; how it ends is told by one of the callbacks, during Poll.
CONSTANTS(GCloudVoiceErr, GCLOUD_VOICE_SUCC = 0);
CONSTANTS(GCloudVoiceCompleteCode, GV_ON_MESSAGE_KEY_APPLIED_SUCC = 7, GV_ON_UPLOAD_RECORD_DONE = 11,
          GV_ON_DOWNLOAD_RECORD_DONE = 13, GV_ON_STT_SUCC = 15, GV_ON_PLAYFILE_DONE = 21);
CONSTANTS(GCloudVoiceMode, Translation = 2);

class IGCloudVoice : public Object {
  CLASS(IGCloudVoice, Object);
  virtual int32_t SetAppInfo(const std::string& appID, const std::string& appKey, const std::string& openID) = 0;
  virtual int32_t Init() = 0;
  virtual int32_t Pause() = 0;
  virtual int32_t Resume() = 0;
  virtual int32_t Poll() = 0;
  virtual int32_t SetMode(int32_t mode) = 0;
  virtual int32_t SetSpeakerVolume(int32_t volume) = 0;
  virtual int32_t ApplyMessageKey(int32_t timeoutMs) = 0;
  virtual int32_t StartRecording(const std::string& path) = 0;
  virtual int32_t StopRecording() = 0;
  virtual int32_t UploadRecordedFile(const std::string& path, int32_t timeoutMs) = 0;
  virtual int32_t DownloadRecordedFile(const std::string& fileId, const std::string& path, int32_t timeoutMs) = 0;
  virtual int32_t PlayRecordedFile(const std::string& path) = 0;
  virtual int32_t SpeechToText(const std::string& fileId, int32_t language, int32_t timeoutMs) = 0;

  CallbackList<int32_t> OnApplyMessageKeyComplete;
  CallbackList<int32_t, const std::string&, const std::string&> OnUploadReccordFileComplete;   // code, path, file id
  CallbackList<int32_t, const std::string&, const std::string&> OnDownloadRecordFileComplete;  // the same
  CallbackList<int32_t, const std::string&> OnPlayRecordFilComplete;                           // code, path
  CallbackList<int32_t, const std::string&, const std::string&> OnSpeechToText;                // code, file id, text
};
