/*
 * Carries purchases to the device's SDK and its verdicts back to the game. Pay and logPayFinish
 * add the user's id to the order and pass it on; the three result methods merge into
 * voucherHandler, told apart by a number. Support for payment and the server's time come back
 * through handlers of their own.
 */
#include "platform/android/AndroidSdkMgr.h"

// The log learns that something was paid, never what or by whom.

void AndroidSdkMgr::Pay(const Text& roleDbid, const Text& roleName, const Text& roleLevel, const Text& serverId,
                        const Text& price, const Text& coinName, const Text& productId, const Text& productName,
                        const Text& productDesc, const Text& productCount, const Text& callbackInfo, int32_t rate) {
  SCRIPTED(Pay, roleDbid, roleName, roleLevel, serverId, price, coinName, productId, productName, productDesc,
           productCount, callbackInfo, rate);
  // The device expects another order than the parameters above: the product first, then price,
  // count and rate, and the role near the end. All parameters except rate are Text, so the
  // compiler won't notice two that are swapped.
  call("pay", Uid(), productName, productDesc, price, productCount, rate, productId, coinName, serverId, roleName,
       roleDbid, roleLevel, callbackInfo);
  note("Pay");
}
void AndroidSdkMgr::logPayFinish(const Text& roleDbid, const Text& roleName, const Text& roleLevel,
                                 const Text& serverId, const Text& price, const Text& coinName, const Text& productId,
                                 const Text& productName, const Text& productDesc, const Text& productCount,
                                 const Text& callbackInfo, int32_t rate) {
  SCRIPTED(logPayFinish, roleDbid, roleName, roleLevel, serverId, price, coinName, productId, productName, productDesc,
           productCount, callbackInfo, rate);
  // The same thirteen arguments in the same order as for "pay"; a change to one list usually
  // concerns the other.
  call("logPayFinish", Uid(), productName, productDesc, price, productCount, rate, productId, coinName, serverId,
       roleName, roleDbid, roleLevel, callbackInfo);
  note("logPayFinish");
}
void AndroidSdkMgr::OrvelSdkPaySuccess(const Text& data) {
  SCRIPTED(OrvelSdkPaySuccess, data);
  note("OrvelSdkPaySuccess");
  // The first argument tells the outcome: 0 is paid, 1 failed, 2 cancelled. The data goes to the
  // handler but stays out of the log.
  voucherHandler.callIfAlive(0, data);
}
void AndroidSdkMgr::OrvelSdkPayFailed(const Text& data) {
  SCRIPTED(OrvelSdkPayFailed, data);
  note("OrvelSdkPayFailed");
  voucherHandler.callIfAlive(1, data);
}
void AndroidSdkMgr::OrvelSdkPayCancel(const Text& data) {
  SCRIPTED(OrvelSdkPayCancel, data);
  note("OrvelSdkPayCancel");
  voucherHandler.callIfAlive(2, data);
}
void AndroidSdkMgr::svipInvoke(const Text& funcName, const Text& money) {
  SCRIPTED(svipInvoke, funcName, money);
  call("svipInvoke", funcName, money);
}
void AndroidSdkMgr::isJingmoAndChargeable() {
  SCRIPTED(isJingmoAndChargeable);
  call("isJingmoAndChargeable");
}
void AndroidSdkMgr::OrvelSdkIsSupportPay(const Text& code) {
  SCRIPTED(OrvelSdkIsSupportPay, code);
  note("OrvelSdkIsSupportPay", code);
  // Only the exact text "1" means yes; "0", "true" or an empty text all give false.
  orvelSdkIsSupportPayHandler.callIfAlive(code == "1");
}
// The time isn't returned here; OrvelSdkGetServerTime receives it as text.
void AndroidSdkMgr::GetServerTime() {
  SCRIPTED(GetServerTime);
  call("GetServerTime");
}
void AndroidSdkMgr::OrvelSdkGetServerTime(const Text& serverTime) {
  SCRIPTED(OrvelSdkGetServerTime, serverTime);
  note("OrvelSdkGetServerTime", serverTime);
  orvelSdkGetServerTimeHandler.callIfAlive(serverTime);
}
