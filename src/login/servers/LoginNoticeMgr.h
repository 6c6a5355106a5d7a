#pragma once
#include "core/Singleton.h"
#include "kernel/Callback.h"
#include "kernel/List.h"

struct NoticeInfo : Object {
  CLASS(NoticeInfo, Object);
  static constexpr int32_t kNew = 1, kHot = 2;
  FIELD(0, int32_t, id);
  FIELD(0, int32_t, beta);  // its version
  FIELD(0, int32_t, typeTag);
  FIELD(0, std::string, noticeType);     // the title of its tab
  FIELD(0, std::string, noticeContent);  // may hold a link: "$url$https://...$/url$"
};

// The announcements of the login screen, out of a file on the web.
class LoginNoticeMgr : public Object, public Singleton<LoginNoticeMgr> {
  CLASS(LoginNoticeMgr, Object);
  using Notices = List<Ref<NoticeInfo>>;
  using Tabs = Map<std::string, Ref<Notices>>;
  FIELD(0, Ref<Tabs>, data, make<Tabs>());  // by the title as the file has it
  FIELD(0, int32_t, rewardStatus, 1);       // of the reward for reading them
  FIELD(0, bool, isNewNotice, true);        // nothing clears it
  FIELD(0, bool, isShowLoginNoticeUI);      // the login panel has had its one chance to open them by itself

  void LoadData(const Callback<void()>& callback);  // it is called in any case; after a failure there are none
  void GetNewNoticeState();

 private:
  void onArrival(const std::string& url, const Text& text, const Text& error);
  void parse(const std::string& text);
  void add(int32_t id, int32_t version, int32_t tag, const std::string& title, const std::string& content);

  std::vector<Callback<void()>> waiting_;  // not empty while the file is on its way
};
