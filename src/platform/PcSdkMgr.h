#pragma once
#include "platform/PlatformSdkMgr.h"

// The platforms of players at a desktop, by region.
class PcSdkMgr : public PlatformSdkMgr {
  CLASS(PcSdkMgr, PlatformSdkMgr);
};
class PcKrSdkMgr : public PcSdkMgr {
  CLASS(PcKrSdkMgr, PcSdkMgr);
};
class PcJpSdkMgr : public PcSdkMgr {
  CLASS(PcJpSdkMgr, PcSdkMgr);
};
class PcQQSdkMgr : public PcSdkMgr {
  CLASS(PcQQSdkMgr, PcSdkMgr);
};
