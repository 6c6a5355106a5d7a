/*
 * Sends a recorded file to a web service and reports the text it recognises. InitEngine fetches
 * the access token in the background, and SpeechToText then puts that token into its request. The
 * request itself blocks the caller: Commit reads the file, posts it and sets mState and mMsg
 * before SpeechToText returns. The result waits there until Update, which runs each frame, passes
 * it to the callback. InitEngine has to have succeeded first, or the request carries an empty
 * token.
 */
#include "features/chat/voice/BDVoiceProxy.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "engine/system/web.h"
#include "frame/FrameDriver.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "storage/keys.h"

DESCRIBE(AccessToken, Response, BDVoiceProxy)

static std::string meaningOf(int32_t errorNumber) {
  static constexpr std::pair<int32_t, const char*> kMeanings[] = {{3300, "输入参数不正确"},
                                                                  {3301, "音频质量差，请上传清晰的音频"},
                                                                  {3302, "鉴权失败"},
                                                                  {3303, "转pcm失败"},
                                                                  {3304, "请求QPS超限"},
                                                                  {3305, "日请求量超限"},
                                                                  {3307, "语音服务器后端识别出错"},
                                                                  {3308, "音频过长"},
                                                                  {3309, "音频数据问题"},
                                                                  {3310, "音频文件过大(超过10m)"},
                                                                  {3311, "音频采样率参数异常"},
                                                                  {3312, "音频格式参数异常"}};
  for (const auto& [number, meaning] : kMeanings)
    if (number == errorNumber) return meaning;
  // An empty text tells Commit that the number isn't in the table, as with 3306.
  return "";
}

void BDVoiceProxy::made() {
  mCuid = upper(newGuid());
  // Without a running frame driver nothing calls Update from here, and results stay undelivered
  // until someone else does.
  if (FrameDriver::running) FrameDriver::running->onUpdate.add(bind(this, &BDVoiceProxy::Update));
}

void BDVoiceProxy::InitEngine() {
  SCRIPTED(InitEngine);
  const std::string address = fmt("{0}oauth/2.0/token?grant_type=client_credentials&client_id={1}&client_secret={2}",
                                  keys().speechTokenUrl, keys().speechId, keys().speechSecret);
  eng::web().get(address)->then([this](eng::AnyOp* op) {
    const std::string text = static_cast<eng::WebRequest&>(*op).text();
    // An empty answer leaves mToken as it was, and so does a refusal below.
    if (text.empty()) return;
    const auto token = fromJson<AccessToken>(text);
    if (token->error.empty())
      mToken = token->access_token;
    else
      LoggerHelper::Error("the speech service refuses a token: " + token->error, false);
  });
}

bool BDVoiceProxy::SpeechToText(const std::string& filePath, const OnRecognised& callBack) {
  SCRIPTED(SpeechToText, filePath, callBack);
  // A new start is possible from None, Success and Failure. In the other states the call returns
  // false and leaves the callback of the running request alone.
  if (mState == RecognitionState::Begin || mState == RecognitionState::LoadingFile ||
      mState == RecognitionState::Sending) {
    LoggerHelper::Error(fmt("语音识别不支持并发，当前状态:{0}", mState), false);
    return false;
  }
  mState = RecognitionState::Begin;
  mCallBackAction = callBack;
  mMsg.clear();
  _isFinish = false;
  // Whatever throws in Commit ends as Failure with an empty text, so no exception reaches the
  // caller and mState can't stick at a busy value, which would block all later calls.
  try {
    Commit(filePath);
  } catch (const std::exception&) {
    LoggerHelper::Warning("a recording was not recognised");
    mState = RecognitionState::Failure;
    mMsg.clear();
  }
  // Set after a failure too, so the callback hears of both outcomes. The true below means that the
  // request was carried out, not that speech was recognised.
  _isFinish = true;
  return true;
}

void BDVoiceProxy::Commit(const std::string& file) {
  constexpr double kPatience = 10;
  mState = RecognitionState::LoadingFile;
  const std::string sound = eng::readFile(file);
  mState = RecognitionState::Sending;
  const std::string answer =
      eng::fetch("POST", fmt("{0}server_api?cuid={1}&token={2}", keys().speechUrl, mCuid, mToken),
                 {.headers = {{"Content-Type", fmt("audio/{0};rate={1}", Format, Rate)}},
                  .body = sound,
                  .timeout = kPatience,
                  .readTimeout = kPatience})
          .body;
  const auto response = fromJson<Response>(answer);
  const bool isText = response->err_no == 0;
  // at() throws when the service reports success with no result; SpeechToText turns that into a
  // Failure.
  mMsg = isText ? response->result.at(0) : meaningOf(response->err_no);
  // For an unlisted number the raw answer becomes the message: 3301 gives its text from the table,
  // 3306 the whole answer.
  if (!isText && mMsg.empty()) mMsg = answer;
  mState = isText ? RecognitionState::Success : RecognitionState::Failure;
}

void BDVoiceProxy::Update() {
  SCRIPTED(Update);
  // The flag is cleared before the call, and the callback is copied, because the callback may
  // itself start another recognition. That replaces mCallBackAction and sets the flag again, and
  // the next Update reports it.
  if (std::exchange(_isFinish, false)) OnRecognised(mCallBackAction).callIfAlive(mState, mMsg);
}

std::string BDVoiceProxy::Md5(const std::string& str) const {
  SCRIPTED(Md5, str);
  return upper(md5Hex(str));
}

void BDVoiceProxy::onAduioPermissionGrantHandler(bool result) {
  SCRIPTED(onAduioPermissionGrantHandler, result);
  // Only records the answer; SpeechToText doesn't consult it.
  isMicroPhoneEnable = result;
}
