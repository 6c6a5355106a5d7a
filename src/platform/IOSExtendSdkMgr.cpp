/*
 * Gives the fallbacks for the operations of iOS: an empty string, false, or nothing done. They are
 * reached where no script has taken the operation's place.
 */
#include "platform/IOSExtendSdkMgr.h"

DESCRIBE(IOSExtendSdkMgr)

std::string IOSExtendSdkMgr::OrvelGameId() const {
  GETTER(OrvelGameId);
  return "";
}
std::string IOSExtendSdkMgr::GetRedeemProductId() {
  SCRIPTED(GetRedeemProductId);
  return "";
}
void IOSExtendSdkMgr::RedeemGiftWithProductId(const Text& productId, const Text& serverId, const Text& roleId,
                                              const Text& callbackInfo) {
  SCRIPTED(RedeemGiftWithProductId, productId, serverId, roleId, callbackInfo);
}
// False is also the fallback, so by itself it doesn't prove that the gift is still to be had.
bool IOSExtendSdkMgr::HaveRedeemedGift(const Text& roleId) {
  SCRIPTED(HaveRedeemedGift, roleId);
  return false;
}
std::string IOSExtendSdkMgr::GetOrvelInfo() {
  SCRIPTED(GetOrvelInfo);
  return "";
}
std::string IOSExtendSdkMgr::GetUniversalLink() {
  SCRIPTED(GetUniversalLink);
  return "";
}
