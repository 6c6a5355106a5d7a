// The language, the account and the customer service.
#include "features/settings/BasicSettingView.h"
#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/Rectangle.h"
#include "engine/system/preferences.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "kernel/text.h"
#include "login/basics.h"
#include "net/LoginInfo.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/remembered/LocalSettingData.h"
#include "storage/SystemConfig.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/platform_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/lists/KListHelper.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleSetting {

// ---- The language

static void unfoldUpward(DropDownList& choice) {
  // The references outlast the temporary Refs, so they hold only while the drop-down list keeps
  // these nodes.
  eng::Node& window = *Ref(choice.GetChild("ScrollView_scrollView"));
  KList& entries = *Ref(choice.GetChildComponent<KList>("ScrollView_scrollView/mask/content"));
  choice.SetGap(-115, 0);
  choice.SetPadding(14, 7, 14, 7);
  entries.SetDirection2(KList::KListDirection::TopToDown, INT32_MAX);
  // The helper has to exist before the next line hands it the entries and the height of the window
  // that they scroll in.
  choice.helper = make<KListHelper>();
  choice.helper->SetUpdateItemListLayout(&entries, window.makeRect().height(), 0);
}

void BasicSettingView::setUpLanguages() {
  // The node is optional. On a page without it languages_ stays unset and no language handler is
  // connected.
  if (!languageHolder_) return;
  // Shown while it is being set up; the end of the method decides whether it stays visible.
  languageHolder_.show(true);
  languages_ = languageHolder_->getOrAdd<DropDownList>();
  unfoldUpward(*languages_);
  // Filling depends on the package alone, so the list can be filled and still stay hidden when the
  // switch below is off.
  if (SystemConfig::isMultiLanguagePackage) fillLanguages();
  const bool isOffered = SystemConfig::isMultiLanguagePackage && login::isOn("IsShowSelectLanguage");
  languageHolder_.show(isOffered);
  languageCaption_.show(isOffered);
}

void BasicSettingView::fillLanguages() {
  // Appends to languageKeys_ without clearing it, so it is meant to run once for a view.
  constexpr int32_t kLanguageText = 300514;
  const auto offered = GameData::global_params_helper::GetLanguageSwitchList();
  std::vector<std::string> names;
  for (const auto& language : *offered) {
    const std::string &nameId = (*language)[0], &key = (*language)[1];
    // Taken before the name is added, so it is the index that this entry is about to get: with two
    // names in the list, it is 2. If no key matches, the index stays 0 and the first entry appears
    // as chosen.
    if (key == SystemConfig::LocalLanguage) languageIndex_ = int32_t(names.size());
    names.push_back(ExtensionUtil::ToLanguage(parse<int32_t>(nameId)));
    // Names and keys grow in step, which lets the index of a clicked entry find its key.
    languageKeys_.push_back(key);
  }
  languageCaption_->text(ExtensionUtil::ToLanguage(kLanguageText));
  // With no names there is nothing to choose, hence -1 in place of the index 0.
  languages_->SetNames(names, names.empty() ? -1 : languageIndex_);
  languages_->onClick.AddListener(bind(this, &BasicSettingView::OnClickDropDownList));
}

// The new language holds from the next start on.
void BasicSettingView::OnClickDropDownList(DropDownItem* item) {
  SCRIPTED(OnClickDropDownList, item);
  constexpr int32_t kRestartText = 300523;
  const Ref entry = cast<DropDownItemData>(Ref(item)->Data().object());
  // The cast turns a negative index into a huge number, so this one comparison refuses both -1 and
  // an index past the end.
  if (size_t(entry->index) >= languageKeys_.size()) return;
  const std::string key = languageKeys_[entry->index];
  // Choosing the language already in use needs neither a question nor a restart.
  if (key == SystemConfig::LocalLanguage) return;
  // Holds its own copy of the key, since it runs after this method has returned. The key is stored
  // before quitting, so that the next start finds it.
  const auto change = [key] {
    eng::preferences().setText("local_language", key);
    eng::quit();
  };
  languages_->choose(languageIndex_);  // however he closes the question
  ask({.text = ExtensionUtil::ToLanguage(kRestartText, entry->name), .onSure = change});
}

// ---- The account

void BasicSettingView::setUpAccount() {
  constexpr int kLongestName = 15;
  const std::string name =
      LoginInfo::platformAccount.empty() ? login::settings().UserAccount : LoginInfo::platformAccount;
  // Cuts a long name to 15 UTF-16 units. The smaller of the two lengths keeps the cut inside the
  // name: 20 units become 15, and 8 stay 8.
  accountName_->text(u16sub(name, 0, std::min(u16len(name), kLongestName)));
  // Hides the button for the exact value "0"; with no value or another one it stays as it is.
  if (SystemConfig::GetValueInCfg("IsShowContactCustomerBtn") == "0") contact_.show(false);
  IsShowSwitchAccount();
}

void BasicSettingView::IsShowSwitchAccount() {
  SCRIPTED(IsShowSwitchAccount);
  const std::string platforms = SystemConfig::GetValueInCfg("SettingShowSwitchAccountPlatform");
  LoggerHelper::Info("settingShowSwitchAccountPlatform=" + platforms);
  // A configured list of platforms decides alone: the switches below are then not asked, and the
  // button inside is left as it is.
  if (!platforms.empty()) return account_.show(contains(platforms, login::sdk().PlatformName()));
  const bool isShown = login::isOn("IsShowSwitchAccount");
  account_.show(isShown);
  // Outside the region "cn" the button has a switch of its own, so the account name can be shown
  // without it. In "cn" it simply goes along with its container.
  if (isShown && !login::isRegion({"cn"})) switchAccount_.show(login::isOn("IsShowSwitchAccountBtn"));
}

void BasicSettingView::OnClickSwitchAccountBtn() {
  SCRIPTED(OnClickSwitchAccountBtn);
  login::sdk().OnSwitchAccount();
}

// ---- The customer service

static void callCustomerService() {
  // Needs a player in the world, as his id is passed on together with that of the selected server.
  login::sdk().CustomerServices(toText(login::settings().SelectedServerID), toText(PlayerAvatar::Player()->dbid()));
}

static bool opensServiceWebView() {
  const bool hasPage = login::isOn("IsSurportThirdKefu");
  const bool canShow = login::sdk().IsSurportFunc("showWebView_webType_kefu");
  LoggerHelper::Info(fmt("isSurportThirdKefu={0} ,isSurportKefu={1}", hasPage, canShow));
  // Opens the page only if the configuration offers one and the SDK can show it. The result tells
  // the caller whether the click has been dealt with.
  if (hasPage && canShow) login::sdk().showWebview("kefu", "false", "");
  return hasPage && canShow;
}

// A key without a value matches nothing.
static bool isConfiguredAs(const std::string& key, const std::string& value) {
  return !value.empty() && SystemConfig::GetValueInCfg(key) == value;
}

static std::string serviceAdvice() {
  const std::string configured = SystemConfig::GetValueInCfg("ContactCustomerContent");
  // A configured text replaces the built-in advice completely.
  if (!configured.empty()) return configured;
  // Picks a pair of neighbouring texts: 42004 with 42005 for the configured game id, otherwise
  // 42002 with 42003. The second must therefore keep the number after the first.
  const int32_t first = isConfiguredAs("ContactCustomerGameId", login::sdk().OrvelGameId()) ? 42004 : 42002;
  return ExtensionUtil::ToLanguage(first) + "\n\n" + ExtensionUtil::ToLanguage(first + 1);
}

static void copyOfficialAccount() {
  constexpr int32_t kCopiedTip = 42011;
  login::sdk().SetClipData(SystemConfig::GetValueInCfg("OfficialAccountName"));
  TessikUtils::FloatTips(kCopiedTip);
}

constexpr int32_t kSupportText = 42001;

static void offerService(const std::string& content, int32_t confirmLabel, const MessageBox::Action& contact) {
  // The action hangs on the confirm button, so nothing is contacted by merely opening the box.
  tell({.title = kSupportText, .text = content, .sure = confirmLabel, .onSure = contact});
}

void BasicSettingView::OnClickContactCustomerBtn() {
  SCRIPTED(OnClickContactCustomerBtn);
  constexpr int32_t kHelpText = 42002;
  // These regions go to the SDK's own service on every platform, so they have to be handled before
  // the platform check.
  if (login::isRegion({"ru", "jp"})) return callCustomerService();
  // For the remaining regions a click does nothing unless the game runs in the editor, on Android
  // or on Windows.
  if (!GameData::platform_helper::InEditorPlatform() && !login::runsOn("android") && !login::runsOn("windows")) return;
  if (opensServiceWebView()) return;
  // The address is read now and kept in the lambda, because a message box may call it after this
  // method has ended.
  const auto openPage = [url = SystemConfig::GetValueInCfg("OpenUrlForContactCustomer")] { login::openLink(url); };
  // The first match wins, so a platform with an official account gets the box that copies its
  // name, even in a region named further down. A region that matches nothing gets the advice with
  // no action behind it.
  if (isConfiguredAs("OfficialAccountPlatform", login::sdk().PlatformName()))
    offerService(serviceAdvice(), 42010, [] { copyOfficialAccount(); });
  else if (login::isRegion({"tw"}))
    offerService(ExtensionUtil::ToLanguage(kHelpText), 13198, [] { callCustomerService(); });
  else if (login::isRegion({"en", "sa"}))
    offerService(ExtensionUtil::ToLanguage(kHelpText), 13198, openPage);
  else if (login::isRegion({"kr"}))
    login::sdk().CustomDialog();
  else if (login::isRegion({"de"}))
    openPage();
  else
    tell({.title = kSupportText, .text = serviceAdvice()});
}

void BasicSettingView::OpenCustomerServiceUrl() { SCRIPTED(OpenCustomerServiceUrl); }

}  // namespace ModuleSetting
