/*
 * Gives the login screen its logo, statement and background. Logo and background are first looked
 * for as files packaged with the build; where that fails, the logo comes from an icon chosen by
 * the game's name and the background from the object pool. The loads are asynchronous, and a
 * failed one reaches its callback as empty bytes, so a missing file and an unreadable picture take
 * the same way. The path of the background stays in the static field logo, which SceneState reads
 * to release it.
 */
#include "login/panels/LoginPanel.h"

#include "assets/ObjectPool.h"
#include "engine/system/files.h"
#include "engine/system/web.h"
#include "kernel/formats/json.h"
#include "loading/LoadingBar.h"
#include "login/basics.h"
#include "tables/system/special_platform_helper.h"
#include "ui/panels/UIManager.h"

namespace ModuleLogin {

namespace {

// How a build is dressed that brings no logo of its own, by its SystemConfig::GameName.
struct Edition {
  int32_t logoIcon, statementText;  // 0: none
  bool ignoresLogoFile = false;
};

Edition editionOfBuild() {
  static const OrderedMap<std::string, Edition> kEditions{{"plain", {0, 0, true}}};
  // A build named "plain" gets neither icon nor statement, even if a logo file lies beside it. Any
  // other name gets icon 700 and text 2037.
  return kEditions.get(SystemConfig::GameName, {700, 2037});
}

void showPicture(eng::Node& node, const Ref<eng::Texture>& picture) {
  node.getOrAdd<eng::Image>()->sprite(eng::Sprite::of(picture));
}

}  // namespace

std::string LoginPanel::GetStreamPath(const std::string& fileName) {
  SCRIPTED_STATIC(LoginPanel, GetStreamPath, fileName);
  return (login::runsOn("android") ? "" : "file://") + eng::packagedDir() + "/" + fileName;
}

void LoginPanel::LoadWwwDataForSpecial(const std::string& filePath, const OnFile& callback) {
  SCRIPTED_STATIC(LoginPanel, LoadWwwDataForSpecial, filePath, callback);
  eng::web().get(filePath)->then([=](eng::AnyOp* op) {
    const auto& request = static_cast<eng::WebRequest&>(*op);
    // The panel may be gone when the answer arrives, and then the callback is dropped.
    callback.callIfAlive(filePath, request.failed() ? Bytes() : Bytes(request.body));
  });
}

// ---- Logo and statement

void LoginPanel::InitLogo() {
  SCRIPTED(InitLogo);
  // Emptied before the load, so no old statement shows meanwhile; InitInfoCallback also falls back
  // on this text.
  statement_->text("");
  LoadWwwDataForSpecial(GetStreamPath("Resources/special/logo.png"), bind(this, &LoginPanel::InitLogoCallback));
}

void LoginPanel::InitLogoCallback(const std::string& path, const Bytes& bytes) {
  SCRIPTED(InitLogoCallback, path, bytes);
  using Products = GameData::platform_info_change_helper;
  const Ref<eng::Texture> picture = eng::Texture::decode(bytes.view());
  // The icon brings its own statement, so this way out skips the product table and info.json.
  if (!picture || editionOfBuild().ignoresLogoFile) return InitLogoWithIcon();
  showPicture(logo_.node(), picture);
  const std::string game = login::sdk().OrvelGameId(), platform = login::sdk().PlatformName(),
                    channel = login::sdk().PfChannel();
  if (Products::NeedReadXmlData(game, platform, channel))
    statement_->text(Products::GetInfoString(game, platform, channel));
  else
    LoadWwwDataForSpecial(GetStreamPath("Resources/special/info.json"), bind(this, &LoginPanel::InitInfoCallback));
}

void LoginPanel::InitLogoWithIcon() {
  SCRIPTED(InitLogoWithIcon);
  LoggerHelper::Info("SystemConfig.GameName=" + SystemConfig::GameName);
  const Edition edition = editionOfBuild();
  logo_.show(edition.logoIcon != 0);
  if (edition.logoIcon) logo_->SetIcon(edition.logoIcon, 0);
  statement_->text(edition.statementText ? ExtensionUtil::ToLanguage(edition.statementText) : "");
}

void LoginPanel::InitInfoCallback(const std::string& path, const Bytes& bytes) {
  SCRIPTED(InitInfoCallback, path, bytes);
  try {
    platformMsgDict = fromJson<Messages>(bytes.view());
    // A file without "msg" leaves the text as it is. Content that can't be parsed throws before
    // platformMsgDict is assigned, and the statement is emptied.
    statement_->text(platformMsgDict->entries.get("msg", statement_->text()));
  } catch (const Error&) {
    statement_->text("");
  }
}

// ---- The background

void LoginPanel::InitBg() {
  SCRIPTED(InitBg);
  const std::string suffix = LoadingBar::GetIpadImgSuffix();
  if (!suffix.empty()) LoggerHelper::Info("[mm]  is Ipad");
  // The suffix goes between name and extension: "_x" would give "loginbg2_x.jpg", and an empty one
  // "loginbg2.jpg".
  logo = "Resources/special/loginbg2" + suffix + ".jpg";
  LoadWwwDataForSpecial(GetStreamPath(logo), bind(this, &LoginPanel::LoadBgCallback));
}

void LoginPanel::LoadBgCallback(const std::string& path, const Bytes& bytes) {
  SCRIPTED(LoadBgCallback, path, bytes);
  if (const Ref<eng::Texture> picture = eng::Texture::decode(bytes.view())) return showBackground(picture);
  // The field must change along with the source, because SceneState later releases whatever path
  // it holds.
  logo = "images/loginbg2" + LoadingBar::GetIpadImgSuffix() + ".jpg";
  ObjectPool::Instance()->GetObject(logo, bind(this, &LoginPanel::showBackground));
}

void LoginPanel::showBackground(const Ref<eng::Asset>& picture) {
  const Ref<eng::Texture> texture = cast<eng::Texture>(picture);
  // If the pool has no texture either, the background stays as it was.
  if (!texture) return;
  showPicture(*background_, texture);
  background_->rect()->pivot({0.5f, 0.5f});
  background_->localPos({});
  RecalculateImageSize();
}

void LoginPanel::RecalculateImageSize() {
  SCRIPTED(RecalculateImageSize);
  // Both sides take the canvas height, so the picture is a square around the centre that
  // showBackground has set.
  background_->rect()->size({UIManager::CANVAS_HEIGHT, UIManager::CANVAS_HEIGHT});
}

void LoginPanel::OnDestroy() {
  // The image lets go of the picture when the panel is destroyed. The node is tested first, as it
  // may not be there.
  if (const auto image = background_.get() ? background_->get<eng::Image>() : nullptr) image->sprite(nullptr);
}

}  // namespace ModuleLogin
