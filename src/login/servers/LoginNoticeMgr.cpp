/*
 * Collects announcements under their titles, in the editor from a table and otherwise from a
 * downloaded file. LoadData queues its callers while the one download runs; onArrival has the text
 * parsed, and add files each row under its title. Then the callers are told, whether it worked or
 * not. GetNewNoticeState compares the result with the versions stored on the device, so it needs
 * loaded data; outside the editor LoadData leaves that call to others.
 */
#include "login/servers/LoginNoticeMgr.h"

#include "core/attempt.h"
#include "core/texts/TessikStringUtils.h"
#include "engine/system/files.h"
#include "kernel/formats/json.h"
#include "login/basics.h"
#include "storage/ConstString.h"
#include "storage/ResLoader.h"
#include "storage/xml/XMLParser.h"
#include "tables/system/platformTables.h"
#include "ui/panels/UIManager.h"

DESCRIBE(NoticeInfo, LoginNoticeMgr)

void LoginNoticeMgr::LoadData(const Callback<void()>& callback) {
  SCRIPTED(LoadData, callback);
  // Data that is there is used again. After a failure it is empty, so the next call tries once
  // more.
  if (data->size() > 0) return callback.callIfAlive();
  if (UIManager::IsInEditor()) {
    GameData::login_notic::table.each([&](const auto& row) {
      if (row->newornot() == 1)
        add(row->id(), row->beta(), row->type_tag(), row->notice_type(), row->notice_content());
    });
    GetNewNoticeState();
    return callback.callIfAlive();
  }
  waiting_.push_back(callback);
  // Three calls in a row make one download and three callbacks.
  if (waiting_.size() > 1) return;
  const bool isTranslated = SystemConfig::isMultiLanguagePackage && SystemConfig::LocalLanguage != "en";
  const std::string url =
      SystemConfig::GetValueInCfg(isTranslated ? "NoticeData_" + SystemConfig::LocalLanguage : "NoticeData");
  const auto answer = bind(this, &LoginNoticeMgr::onArrival);
  if (SystemConfig::openCDNBak) return ResLoader::DownloadCdnResources2Text(url, answer);
  // This loader reports no error text, so an empty one is added to fit onArrival.
  ResLoader::LoadWwwText(SystemConfig::GetRandomUrl(url),
                         [=](const std::string& from, const Text& text) { answer.callIfAlive(from, text, {}); });
}

void LoginNoticeMgr::onArrival(const std::string& url, const Text& text, const Text& error) {
  try {
    parse(text.str());
  } catch (const Error&) {
    // Rows read before the error are dropped, so there is never half a list.
    data->entries.clear();
    LoggerHelper::Info(fmt("公告文件:{0} 下载失败！{1}", url, error ? "error = " + *error : ""));
  }
  // The queue is emptied first: a callback that calls LoadData again then starts a new download,
  // instead of joining a queue that has already been served.
  for (const auto& callback : std::exchange(waiting_, {})) attempt("the notices", [&] { callback.callIfAlive(); });
}

void LoginNoticeMgr::parse(const std::string& text) {
  data->entries.clear();
  const auto rows = XMLLoaderGameLoader::Parse(text)->GetNode("root>0")->GetNodeList("color");
  for (const Ref<XMLNode>& row : rows ? rows->items : std::vector<Ref<XMLNode>>()) {
    const auto cell = [&](const std::string& name) { return row->GetValue(name + ">0>_text").str(); };
    const auto id = tryParse<int32_t>(cell("id_i")), version = tryParse<int32_t>(cell("beta_i")),
               tag = tryParse<int32_t>(cell("type_tag_i"));
    // A row with an unreadable number is skipped by itself and doesn't spoil the rest of the file.
    if (cell("newornot_i") == "1" && id && version && tag)
      add(*id, *version, *tag, cell("notice_type_s"), cell("notice_content_s"));
  }
  LoggerHelper::Info("[公告] data.count:" + toText(data->size()));
}

void LoginNoticeMgr::add(int32_t id, int32_t version, int32_t tag, const std::string& title,
                         const std::string& content) {
  if (title.empty()) return;
  const auto styled = [](const std::string& text) {
    return TessikStringUtils::ConvertStyle(TessikStringUtils::ReplaceChangeLine(text));
  };
  const auto notice = make<NoticeInfo>();
  notice->id = id;
  notice->beta = version;
  notice->typeTag = tag;
  notice->noticeType = styled(title);
  notice->noticeContent = styled(content);
  // The key is the title as it was read, while the notice carries the styled one. Notices with the
  // same title share a tab, in the order of the file.
  if (!data->entries.has(title)) data->entries.add(title, make<Notices>());
  data->entries[title]->items.push_back(notice);
}

// The device remembers the highest version of each notice that it has had.
void LoginNoticeMgr::GetNewNoticeState() {
  SCRIPTED(GetNewNoticeState);
  using Versions = Map<std::string, int32_t>;
  const std::string path = fmt("{0}{1}{2}/LocalLoginNoticeSetting.so", eng::writableDir(), ConstString::RutimeResource,
                               ConstString::RutimeResourceConfig);
  auto seen = make<Versions>();
  try {
    if (const auto stored = eng::readFileIfAny(path)) readJson(*seen, parseJson(*stored));
  } catch (const Error& e) {
    // A damaged file counts as no file, so the notices are taken as new.
    seen = make<Versions>();
    LoggerHelper::Error(fmt("本地文件：{0} 反序列化失败! reason:{1}", path, e.describe()));
  }
  for (const auto& tab : *data)
    for (const Ref<NoticeInfo>& notice : *tab.value) {
      const int32_t* version = seen->entries.tryGet(toText(notice->id));
      // With version 3 stored, a notice of version 3 or lower is known, while 4 is new and
      // replaces the 3.
      if (version && *version >= notice->beta) continue;
      seen->entries.set(toText(notice->id), notice->beta);
      isNewNotice = true;
    }
  if (seen->size() > 0 && isNewNotice) attempt("the notices seen", [&] { eng::replaceFile(path, toJson(*seen)); });
}
