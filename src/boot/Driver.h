#pragma once
#include "loading/ConfirmBox.h"
#include "boot/DefaultProgressBar.h"
#include "loading/IOSUpdateMessageBox.h"
#include "boot/UpdateMgr.h"
#include "storage/SystemConfig.h"

// The first object of the client, on the scene's node "Driver". It shows the loading screen, waits for the platform's
// SDK, lets UpdateMgr fetch the configuration and hands over to LoaderDriver.
class Driver : public eng::Component {
  CLASS(Driver, eng::Component);
  STATIC_FIELD(Handle<Driver>, Instance);
  STATIC_FIELD(int32_t, encryptNo);           // of this build
  STATIC_FIELD(std::string, Language, "kr");  // the region of this build
  STATIC_FIELD(bool, isPostLog);              // this is the first start after the installation
  STATIC_FIELD(std::string, langUrl);         // the file of the boot texts on this device
  STATIC_FIELD(std::string, systemLanguageContentMD5);
  static void storeBootTexts(const std::string& text);

  // The content delivery network of the region, and its backup
  STATIC_FIELD(Ref<TextMap>, cdnDict);
  STATIC_FIELD(Ref<TextMap>, cdnBakDict);
  STATIC_FIELD(std::string, cdnName);
  STATIC_FIELD(std::string, cdnBakName);
  STATIC_FIELD(std::string, cdnRandomName);
  STATIC_FIELD(std::string, cdnBakRandomName);
  STATIC_FIELD(bool, openCDNBak);
  // By region. They are start options: device.cdn.kr=http://.../ and device.cdnBak.kr; "" where none is set.
  static Ref<TextMap> regionAddresses(const std::string& setting);

  void wake() override;
  void update() override;
  void quit() override;

  // Told by the platform
  void OrvelSdkInitSuccess(const std::string& msg);
  void OrvelSdkInitFailed(const std::string& msg);

  // Starting the loader as a separate module, which this program never does: it ends with a box.
  void LoadGameLoaderAtAndorid();
  void LoadGameLoaderAtWindows();
  void AssemblyDll(const std::string& url, const Bytes& bytes, const Bytes& bytes2);

  // Other addresses of the network, for the alternative branding: device.domain.1 to device.domain.18.
  STATIC_FIELD(std::string, devadoDomain);  // takes the place of them all
  int32_t IsDevado() const;
  const std::vector<std::string>& DevadoDomains();
  const std::string& CurDevadoDomain();
  void CurDevadoDomain(const std::string& value);
  std::string CurDevadoDomain2PlayerPref() const;
  void CurDevadoDomain2PlayerPref(const std::string& value);

  // Texts as pairs of bytes, low byte first; an odd last byte is dropped.
  static std::string ToString(const std::string& data);
  static std::string GetBytes(const std::string& var);
  static std::string downloadKey();  // signs error reports

  FIELD(0, std::string, ip);  // a development host that the loader takes its files from
  Ref<DefaultConfirmBox> confirmBox;

 private:
  void chooseNetwork();
  void LoadSystemLanguageContent();
  void LoadLoader();
  void startUpdate();
  void LoadGameLoaderAtIOS();
  void loadModule(const char* updatedLine, const char* shippedLine);

  Ref<DefaultProgressBar> progressBar_;
  Ref<DefaultIosUpdateBox> iosUpdateBox_;
  Ref<Init::Update::UpdateMgr> updateMgr_;
  bool isSdkReady_ = false, isUpdateWaiting_ = false;
  int32_t beginTime_ = 0;
  std::vector<std::string> domains_;
  std::string curDomain_;
};
