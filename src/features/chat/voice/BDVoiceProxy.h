#pragma once
#include "core/Singleton.h"
#include "kernel/Callback.h"
#include "kernel/List.h"

ENUM(RecognitionState, int32_t, None = 0, Begin = 1, LoadingFile = 2, Sending = 3, Success = 4, Failure = 5);

// What the service answers.
class AccessToken : public Object {
  CLASS(AccessToken, Object);
  FIELD(0, std::string, access_token);
  FIELD(0, int32_t, expires_in);  // this and all below but `error` aren't read
  FIELD(0, std::string, refresh_token);
  FIELD(0, std::string, scope);
  FIELD(0, std::string, session_key);
  FIELD(0, std::string, session_secret);
  FIELD(0, std::string, error);
};
class Response : public Object {
  CLASS(Response, Object);
  FIELD(0, int32_t, err_no);
  FIELD(0, std::string, err_msg);
  FIELD(0, std::string, sn);
  FIELD(0, std::vector<std::string>, result);
};

// Has a web service turn a recording into text. For scripts. The service's addresses and its client are in keys.ini.
class BDVoiceProxy : public Object, public Singleton<BDVoiceProxy> {
  CLASS(BDVoiceProxy, Object);
  TEXT_CONSTANT(Format, "amr");
  CONSTANT(int32_t, Rate, 8000);
  FIELD(0, bool, isMicroPhoneEnable);
  using OnRecognised = Callback<void(RecognitionState state, const std::string& text)>;
  void made() override;
  void InitEngine();  // fetches the token that each request carries
  // Waits for the answer, at most 10 s; the callback gets it in the next frame.
  bool SpeechToText(const std::string& filePath, const OnRecognised& callBack);
  void Update();
  std::string Md5(const std::string& str) const;  // 32 upper-case digits
  void onAduioPermissionGrantHandler(bool result);

 private:
  void Commit(const std::string& file);
  std::string mCuid, mToken, mMsg;
  OnRecognised mCallBackAction;
  RecognitionState mState = RecognitionState::None;
  bool _isFinish = false;
};
