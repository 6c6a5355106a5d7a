/*
 * Carries the photo requests of the game to the Android platform and brings the answers back. A
 * request passes its arguments unchanged to the platform method of the same name and returns
 * without a result. The answer arrives later as one text in a method ending in Callback, which
 * takes it apart and hands the values to the matching handler field of PlatformSdkMgr. If no live
 * handler is there, the answer is dropped.
 */
#include "platform/android/AndroidSdkMgr.h"
#include "storage/SystemConfig.h"

void AndroidSdkMgr::InitAMap() {
  SCRIPTED(InitAMap);
  const std::string key = SystemConfig::GetValueInCfg("amapKey"), limit = SystemConfig::GetValueInCfg("uploadPicLimit");
  // Only the limit is given to note; the key goes to the platform call alone.
  note("InitAMap", limit);
  call("initAMap", key, limit);
}
void AndroidSdkMgr::openPicture() {
  SCRIPTED(openPicture);
  note("openPicture");
  call("openPicture");
}
void AndroidSdkMgr::uploadPhoto(const Text& imagePath, const Text& photoType) {
  SCRIPTED(uploadPhoto, imagePath, photoType);
  note("uploadPhoto", imagePath, photoType);
  call("uploadPhoto", imagePath, photoType);
}
void AndroidSdkMgr::downloadPhoto(const Text& downloadUrl, const Text& localSavaPath) {
  SCRIPTED(downloadPhoto, downloadUrl, localSavaPath);
  note("downloadPhoto", downloadUrl, localSavaPath);
  call("downloadPhoto", downloadUrl, localSavaPath);
}
void AndroidSdkMgr::fetchPhotoList(const Text& roleId) {
  SCRIPTED(fetchPhotoList, roleId);
  note("fetchPhotoList", roleId);
  call("fetchPhotoList", roleId);
}
void AndroidSdkMgr::fetchDefaultAvatarList() {
  SCRIPTED(fetchDefaultAvatarList);
  note("fetchDefaultAvatarList");
  call("fetchDefaultAvatarList");
}
void AndroidSdkMgr::deletePhoto(const Text& imgId) {
  SCRIPTED(deletePhoto, imgId);
  note("deletePhoto", imgId);
  call("deletePhoto", imgId);
}
void AndroidSdkMgr::reportPhoto(const Text& imgId, const Text& desc) {
  SCRIPTED(reportPhoto, imgId, desc);
  note("reportPhoto", imgId, desc);
  call("reportPhoto", imgId, desc);
}
void AndroidSdkMgr::upPhoto(const Text& imgId, bool isUp) {
  SCRIPTED(upPhoto, imgId, isUp);
  note("upPhoto", imgId, isUp);
  call("upPhoto", imgId, isUp);
}
void AndroidSdkMgr::UploadPhotoCallback(const Text& data) {
  SCRIPTED(UploadPhotoCallback, data);
  note("UploadPhotoCallback", data);
  if (uploadPhotoHandler.dead()) return;
  // One piece is asked for, so the second is tested before it is read. An answer of "1" alone
  // gives true and a default Text.
  const auto pieces = piecesOf(data, 1);
  uploadPhotoHandler(pieces[0] == "1", pieces.size() > 1 ? Text(pieces[1]) : Text());
}
void AndroidSdkMgr::DownloadPhotoCallback(const Text& data) {
  SCRIPTED(DownloadPhotoCallback, data);
  note("DownloadPhotoCallback", data);
  downloadPhotoHandler.callIfAlive(data == "1");
}
void AndroidSdkMgr::FetchPhotoCallback(const Text& data) {
  SCRIPTED(FetchPhotoCallback, data);
  note("FetchPhotoCallback", data);
  // Success here means that a text came at all. Its content goes to the handler unread, so the
  // handler has to examine it.
  fetchPhotoHandler.callIfAlive(data.has_value(), data);
}
void AndroidSdkMgr::FetchDefaultPhotoCallback(const Text& data) {
  SCRIPTED(FetchDefaultPhotoCallback, data);
  note("FetchDefaultPhotoCallback", data);
  fetchDefaultPhotoHandler.callIfAlive(data.has_value(), data);
}
void AndroidSdkMgr::DeletePhotoCallback(const Text& data) {
  SCRIPTED(DeletePhotoCallback, data);
  note("DeletePhotoCallback", data);
  if (deletePhotoHandler.dead()) return;
  const auto pieces = piecesOf(data, 2);
  deletePhotoHandler(pieces[0] == "1", pieces[1]);
}
void AndroidSdkMgr::ReportPhotoCallback(const Text& data) {
  SCRIPTED(ReportPhotoCallback, data);
  note("ReportPhotoCallback", data);
  if (reportPhotoHandler.dead()) return;
  const auto pieces = piecesOf(data, 2);
  reportPhotoHandler(pieces[0] == "1", pieces[1]);
}
void AndroidSdkMgr::UpPhotoCallback(const Text& data) {
  SCRIPTED(UpPhotoCallback, data);
  note("UpPhotoCallback", data);
  if (upPhotoHandler.dead()) return;
  const auto pieces = piecesOf(data, 3);
  // The two flags are spelled differently: the first counts as true when it is "1", the last when
  // it is "true". Pieces "1", "77" and "true" give true, "77" and true, while a last piece of "1"
  // would give false.
  upPhotoHandler(pieces[0] == "1", pieces[1], pieces[2] == "true");
}
void AndroidSdkMgr::UpPhotoLimitCallback(const Text& data) {
  SCRIPTED(UpPhotoLimitCallback, data);
  note("UpPhotoLimitCallback", data);
  if (upPhotoLimitHandler.dead()) return;
  const auto pieces = piecesOf(data, 2);
  // The order of the two numbers is kept, and both have to be present because each is parsed
  // without a further test.
  upPhotoLimitHandler(parse<int32_t>(pieces[0]), parse<int32_t>(pieces[1]));
}
