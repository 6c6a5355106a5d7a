#pragma once
#include "core/Singleton.h"
#include "kernel/List.h"
#include "login/loginData.h"

// Takes the player from the start to an account on a game server.
class LoginManager : public Object, public Singleton<LoginManager> {
  CLASS(LoginManager, Object);
  void made() override;

  using Tips = Map<uint8_t, std::string>;
  STATIC_FIELD(Ref<Tips>, loginTipDict);  // why a login failed, by its result
  static void InistTipDict();

  void StartLoginSDK();
  void Login();  // what the login button does; one login at a time
  void LoginPc(const std::string& ip, int32_t port);

  // What a launcher on the desktop has said.
  void SetWindowsPlatformLoginInfo(const std::string& json);
  Ref<WindowsPlatformLoginData> GetWindowsPlatformLoginData() const;

  FIELD(0, bool, isLoging);
  FIELD(0, bool, isSelectServerLog);  // the platform knows which server was chosen
  void ResetLoginDefaultValue();

 private:
  void ConnectServerError(bool connected, const std::string& ip, int32_t port);
  void CheckDefMD5();
  void OnCheckDefMD5(uint8_t result);

  Ref<WindowsPlatformLoginData> _windowsPlatformLoginData;
};
