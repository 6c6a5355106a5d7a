#pragma once
#include "platform/PlatformSdkMgr.h"

// What only the SDK of iOS offers. The scripts add it and take the place of its operations.
class IOSExtendSdkMgr : public PlatformSdkMgr {
  CLASS(IOSExtendSdkMgr, PlatformSdkMgr);
  std::string OrvelGameId() const override;
  std::string GetRedeemProductId() override;
  void RedeemGiftWithProductId(const Text& productId, const Text& serverId, const Text& roleId,
                               const Text& callbackInfo) override;
  bool HaveRedeemedGift(const Text& roleId) override;
  std::string GetOrvelInfo() override;
  std::string GetUniversalLink() override;
};
