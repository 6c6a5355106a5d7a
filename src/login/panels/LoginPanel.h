#pragma once
#include "engine/assets/Texture.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/items/IconContainer.h"

struct ServerInfo;

namespace ModuleLogin {

// The title screen: account, server, and two buttons that log in. It checks whether the server takes players, stores
// the choice and hands over to the LoginManager.
class LoginPanel : public BasePanel {
  CLASS(LoginPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClose() override;
  void OnDestroy() override;
  void update() override;

  // ---- Logging in
  void OnClickQuickLogin();
  void OnClickLogin();
  void OnReLogin();
  void LoginReq(bool isQuickLogin);
  bool IsShowDownloadsTips();  // tells the player when there is a newer program
  bool IsWhiteIp() const;      // this device gets into closed servers
  void LogClickLogin();
  void SetTip(const std::string& text);
  void OnAgreeProtocalToggleChanged(bool isOn);

  // ---- The server
  void OnOpenServerList();
  void OnServerChange(const std::string& name);
  void OnSelectServerReturn();
  std::string FilterInputServerName() const;  // empty for one that this platform doesn't have
  void CheckShowSelectServer();

  // ---- The account
  void OnChangeAccount();
  void OnSdkLoginOk();
  void SdkLoginOk(const Text& accountName, const Ref<List<Text>>& args);
  void IosLoginCallback(const std::string& text);
  void ChangeAccountCallBack(const std::string& text);
  void IosCheckShowRestartTip();  // only scripts give it a body
  void PlatformHandler();
  void IsShowChangeAccount();

  void OnOpenNotice();
  void OnCloseApp();

  // ---- What the build brings in "Resources/special/", else the usual pictures (LoginPanel.branding.cpp)
  using OnFile = Callback<void(const std::string& path, const Bytes& bytes)>;
  using Messages = Map<std::string, std::string>;
  STATIC_FIELD(std::string, logo);  // the path of the background
  STATIC_FIELD(Ref<Messages>, platformMsgDict);
  static std::string GetStreamPath(const std::string& fileName);
  static void LoadWwwDataForSpecial(const std::string& filePath, const OnFile& callback);
  void InitLogo();
  void InitLogoCallback(const std::string& path, const Bytes& bytes);
  void InitLogoWithIcon();
  void InitInfoCallback(const std::string& path, const Bytes& bytes);
  void InitBg();
  void LoadBgCallback(const std::string& path, const Bytes& bytes);
  void RecalculateImageSize();

 private:
  void init();
  void initAgreement();
  void onLoaded();
  void clickLogin(bool isQuick);
  bool isOutdated();
  Ref<ServerInfo> serverToEnter();
  bool takesPlayers(const ServerInfo& server);
  void showBackground(const Ref<eng::Asset>& picture);
  static void openConfigured(const char* key);
  static void openTerms(const char* page);

  Child<eng::Node> background_{this, "Container_bg2"};
  View<KParticle> logoEffect_{this, "Container_bottomCenter/Container_texiaobg/efx_ui_denglubg"};
  View<ReorderUISortingOrder> front_{this, "Container_bottomCenter/Container_upside"};
  View<IconContainer> logo_{front_, "Container_logo"};
  Child<KContainer> accountRow_{front_, "Container_userName"};
  Child<KInputField> account_{accountRow_, "Input_userName"};
  Child<KInputField> server_{front_, "Container_serverName/Input_serverName"};
  Child<KButton> selectServer_{front_, "Button_qianjin", &LoginPanel::OnOpenServerList};
  Child<KButton> changeAccount_{front_, "Button_qiehuanzhanghao", &LoginPanel::OnChangeAccount};
  Child<KButton> quickLogin_{front_, "Button_kuaisujinru", &LoginPanel::OnClickQuickLogin};
  View<KParticle> quickLoginEffect_{quickLogin_, "efx_ui_jinruyouxi"};
  Child<KButton> login_{front_, "Button_jinruyouxi", &LoginPanel::OnClickLogin};
  View<KParticle> loginEffect_{login_, "efx_ui_jinruyouxi"};
  Child<KButton> notice_{front_, "Button_gonggao", &LoginPanel::OnOpenNotice};
  Child<KButton> assistant_{front_, "Button_xiaozhushou", [] { openConfigured("AssistantButtonUrl"); }};
  Child<KButton> fb_{front_, "Button_fb", [] { openConfigured("FBButtonUrl"); }};
  Child<KButton> vk_{front_, "Button_vk", [] { openConfigured("VKButtonUrl"); }};
  Caption advice_{front_, "Container_bottom/Label_txtgame", 2038};
  Child<eng::Text> statement_{front_, "Label_txtbanbenxinxi"};

  Child<KContainer> agreement_{front_, "Container_yybxieyi"};
  Child<KToggle> agrees_{agreement_, "Toggle_gouquan", &LoginPanel::OnAgreeProtocalToggleChanged};
  Caption agreementStart_{agreement_, "Label_txtcishu3", 2077};
  Child<KButton> terms_{agreement_, "Button_youxiyonghuxieyi", [] { openTerms("user"); }};
  Caption termsLabel_{terms_, "label", 2078};
  Caption agreementMiddle_{agreement_, "Label_txtcishu4", 2079};
  Child<KButton> privacy_{agreement_, "Button_yingsibaohuxieyi", [] { openTerms("yinsi"); }};
  Caption privacyLabel_{privacy_, "label", 2080};

  bool _isSurportShowWebview = false;  // the player must agree to the terms
  bool isFirst = true;                 // no server has been named yet
};

}  // namespace ModuleLogin
