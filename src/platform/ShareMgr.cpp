/*
 * Sends links and pictures from the game to the platform's share functions. A link goes straight
 * to PlatformSdkMgr; a picture is first taken from the screen by CaptureScreen, written to a file,
 * and shared in the callback that follows. CreateShareImage adds a detour on Android: the platform
 * composes a second picture and reports it to OnCreateShareImageHandler. Both picture routes end
 * in ShareToax, which picks the way out for Android or iOS. The platform manager must have started
 * before a share.
 */
#include "platform/ShareMgr.h"

#include "core/log/LoggerHelper.h"
#include "core/texts/TessikLanguageUtil.h"
#include "core/time/TimerHeap.h"
#include "engine/Screen.h"
#include "engine/system/files.h"
#include "engine/window/window.h"
#include "frame/FrameDriver.h"
#include "platform/PlatformSdkMgr.h"
#include "tables/basic/textTables.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"

DESCRIBE(ShareMgr)

static void showShareTip(const std::string& text) {
  ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, text, PanelName::MainUIField);
}

void ShareMgr::ShareLinkByUrl(const Text& url) {
  SCRIPTED(ShareLinkByUrl, url);
  const auto& texts = GameData::chinese::table;
  PlatformSdkMgr::Instance->ShareLink(texts[85014]->content(), texts[85015]->content(), url);
}

void ShareMgr::ShareLink(const Text& title, const Text& desc, const Text& url, const Text& thumbPath) {
  SCRIPTED(ShareLink, title, desc, url, thumbPath);
  PlatformSdkMgr::Instance->ShareLink(title, desc, url);
}

void ShareMgr::Share(const Text& desc, const Handle<eng::Node>& go) {
  SCRIPTED(Share, desc, go);
  const std::string path = eng::writableDir() + "/" + SharePath;
  capture(path, go, [=, this] { ShareToax(path, desc); });
}

void ShareMgr::CreateShareImage(const Text& action, bool isNewScore, const Text& args,
                                const Callback<void()>& callback) {
  SCRIPTED(CreateShareImage, action, isNewScore, args, callback);
  // With action "rank", a new score and args "lv:5" the text becomes
  // "action:rank,new_score_icon:,lv:5". The icon entry has no value; its presence alone marks the
  // new score.
  std::string text = "action:" + action.str();
  if (isNewScore) text += ",new_score_icon:";
  if (!args.isEmpty()) text += "," + *args;
  const std::string folder = eng::writableDir() + "/orvelshare/";
  capture(folder + "screen.jpg", nullptr, [=, this] {
    if (eng::engine().options.platform != "android") return;
    PlatformSdkMgr& sdk = *PlatformSdkMgr::Instance;
    // The handler is set before the request, so an answer that comes at once finds it. callback
    // then runs when the request has been made, not when the composed picture is ready.
    sdk.createShareImageHandler = bind(this, &ShareMgr::OnCreateShareImageHandler);
    sdk.createShareImage("savePath", folder + "orvel_share.jpg", "bg", folder + "screen.jpg", text);
    callback.callIfAlive();
  });
}

void ShareMgr::OnCreateShareImageHandler(int32_t code, const Text& localSavePath) {
  SCRIPTED(OnCreateShareImageHandler, code, localSavePath);
  LoggerHelper::Info(fmt("[OnCreateShareImageHandler] code:{0},localSavePath:{1}", code, localSavePath.view()));
  if (code != 0) return showShareTip("合成图片失败");
  ShareToax(localSavePath, "");
}

void ShareMgr::ShareToax(const Text& path, const Text& desc) {
  SCRIPTED(ShareToax, path, desc);
  const std::string& platform = eng::engine().options.platform;
  // The lambda runs after this method has returned, so it holds a copy of the text and not the
  // caller's reference.
  if (platform == "android") TimerHeap::AddTimer(1000, 0, [=] { PlatformSdkMgr::Instance->ShareImage(path); });
  if (platform == "ios") TimerHeap::AddTimer(1000, 0, [=, this] { CallWX(desc); });
}

void ShareMgr::CallWX(const Text& desc) { SCRIPTED(CallWX, desc); }

void ShareMgr::capture(const std::string& path, const Handle<eng::Node>& go, const Callback<void()>& callback) {
  eng::makeFolders(path.substr(0, path.rfind('/')));
  FrameDriver::host().run(CaptureScreen(path, false, go, callback));
}

// Goes on after the caller has returned, so the parameters are taken by value; references could
// dangle after the first wait. The wait lets the frame be drawn before it is captured, and `go` is
// hidden only once it is in the picture.
eng::Routine ShareMgr::CaptureScreen(std::string path, bool isPng, Handle<eng::Node> go, Callback<void()> callback) {
  co_await eng::endOfFrame();
  const int32_t begin = eng::tickMs();
  const Vec2 size = eng::screen().size();
  LoggerHelper::Info(fmt("[CaptureScreen] Screen.width:{0},height:{1}", size.x, size.y));
  const Ref<eng::Texture> picture = eng::captureScreen();
  if (go) go->active(false);
  eng::replaceFile(path, isPng ? picture->png() : picture->jpeg());
  LoggerHelper::Info(fmt("[CaptureScreen] cost:{0}ms,path:{1}", eng::tickMs() - begin, path));
  callback.callIfAlive();
}

void ShareMgr::OnWxShareCallback(bool result, const Text& type) {
  SCRIPTED(OnWxShareCallback, result, type);
  constexpr int32_t kSharedText = 1000155;
  if (result) {
    LoggerHelper::Info(fmt("[ShareMgr-OnWxShareCallback()] 分享成功,result:{0},type:{1}", result, type.view()));
    showShareTip(TessikLanguageUtil::GetContent(kSharedText));
    if (m_shareFlag == 1) m_shareFlag = 0;
    return;
  }
  static const OrderedMap<std::string, int32_t> reasons{{"OnWxNotFound", 1000149},
                                                        {"OnWxCancel", 1000151},
                                                        {"OnWxDenied", 1000152},
                                                        {"OnWxUnknow", 1000153},
                                                        {"onWxNotInstalledOrNotSupport", 1000154}};
  m_shareFlag = 0;
  // The lookup is exact, including case. "OnWxCancel" gives text 1000151, and a type that isn't in
  // the map gives 1000150.
  showShareTip(TessikLanguageUtil::GetContent(reasons.get(type.str(), 1000150)));
}
