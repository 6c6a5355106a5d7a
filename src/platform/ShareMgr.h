#pragma once
#include "core/Singleton.h"
#include "engine/Component.h"

// Shares a link or a picture of the screen with the apps that the platform reaches, and tells the player how it went.
class ShareMgr : public Object, public Singleton<ShareMgr> {
  CLASS(ShareMgr, Object);
  FIELD(0, std::string, SharePath, "Share.jpg");  // below the writable folder
  FIELD(0, int32_t, m_shareFlag);                 // the scripts set it to 1, the result to 0

  void ShareLinkByUrl(const Text& url);  // an invitation, with the usual title and text
  void ShareLink(const Text& title, const Text& desc, const Text& url, const Text& thumbPath);
  void Share(const Text& desc, const Handle<eng::Node>& go);  // `go` is in the picture, and hidden afterwards
  // Has the platform compose a picture over the screen, and shares that.
  void CreateShareImage(const Text& action, bool isNewScore, const Text& args, const Callback<void()>& callback);
  void ShareToax(const Text& path, const Text& desc);
  void CallWX(const Text& desc);  // the share of iOS, which the scripts supply
  eng::Routine CaptureScreen(std::string path, bool isPng, Handle<eng::Node> go, Callback<void()> callback);

  void OnCreateShareImageHandler(int32_t code, const Text& localSavePath);
  void OnWxShareCallback(bool result, const Text& type);

 private:
  void capture(const std::string& path, const Handle<eng::Node>& go, const Callback<void()>& callback);
};
