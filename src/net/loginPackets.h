#pragma once
#include "net/Pluto.h"

// Login, control and remote calls. Encode makes a packet for the server; one from the server goes out as an event.
namespace TessikEngine::RPC {

ENUM(LoginResult, uint8_t, SUCCESS = 0, RET_ACCOUNT_PASSWD_NOMATCH = 1, NO_SERVICE = 2, FORBIDDEN_LOGIN = 3,
     TOO_MUCH = 4, TIME_ILLEGAL = 5, SIGN_ILLEGAL = 6, SERVER_BUSY = 7, SDK_VERIFY_FAILED = 8, ACCOUNT_ILLEGAL = 9,
     MULTILOGIN = 10, INNER_ERR = 11, ADDR_NOT_TRUST = 12, PLAT_NAME_ERROR = 13, PLAT_RETURN_ERROR = 14);
ENUM(DefCheckResult, uint8_t, ENUM_LOGIN_CHECK_SUCCESS = 0, ENUM_LOGIN_CHECK_ENTITY_DEF_NOMATCH = 1,
     ENUM_LOGIN_CHECK_NO_SERVICE = 2);

class CheckDefMD5Pluto : public Pluto {
 public:
  std::string Encode(std::string_view bytes);  // the digest of the entity definitions
  void HandleData() override;

 private:
  void DoDecode(std::string_view data, int32_t& unLen) override;
  uint8_t result_ = 0;  // a DefCheckResult
};

class LoginPluto : public Pluto {
 public:
  std::string Encode(const std::string& passport, const std::string& password, const std::string& loginArgs);
  std::string Encode(const std::vector<std::string>& args);
  void HandleData() override;

 private:
  void DoDecode(std::string_view data, int32_t& unLen) override;
  LoginResult result_ = LoginResult::SUCCESS;
};

// From the login server: the address of the game server and a token, which then goes there.
class BaseLoginPluto : public Pluto {
 public:
  std::string Encode(const std::string& token);
  void HandleData() override;

 private:
  void DoDecode(std::string_view data, int32_t& unLen) override;
  std::string ip_, token_;
  uint16_t port_ = 0;
};

class RpcCallPluto : public Pluto {
 public:
  Ref<EntityDefMethod> svrMethod;
  bool toCell = false;  // svrMethod is a cell method, not a base method
  std::string Encode(std::span<const Value> args);
  void HandleData() override;

 private:
  void DoDecode(std::string_view data, int32_t& unLen) override;
  Ref<EntityDefMethod> method_;
  Ref<List<Value>> arguments_;
};

class ReConnectPluto : public Pluto {
 public:
  std::string Encode(const std::string& key, uint32_t msgCnt);  // how many packets this session has received
  void HandleData() override;

 private:
  void DoDecode(std::string_view data, int32_t& unLen) override;
  uint8_t result_ = 0;  // 0, or why the server refuses
  uint32_t msgCnt_ = 0;
};

// The account logged in elsewhere.
class DefuseLoginPluto : public Pluto {
 public:
  void HandleData() override;
};

}  // namespace TessikEngine::RPC
