#pragma once
#include "kernel/Type.h"

namespace GameMain::RemoteLoader {

// Fetches asset bundles from an asset server into a local folder when they are asked for, each with all that it needs,
// one file at a time. What is there already is left alone, and what fails is left out.
class RemoteLoaderMgr : public Object {
 public:
  CLASS(RemoteLoaderMgr, Object);
  RemoteLoaderMgr();

  void Load(const std::string& path);
  void LoadList(const std::vector<std::string>& list);
  void CancelLoad(const std::string& path);  // unless it has begun
  void PauseLoad();                          // after the present file
  void StartLoad();

  FIELD(0, std::string, httpUrl);    // the server
  FIELD(0, std::string, localPath);  // the folder

 private:
  void work();
  bool isWanted(const std::string& file) const;
  void fetch(const std::string& file);

  std::vector<std::string> waitLoadList_, curLoadList_;  // assets; files of the present one
  size_t step_ = 0;                                      // in the latter
  bool isStarted_ = false, isPause_ = false, isBusy_ = false, isPrint_ = false;
};

}  // namespace GameMain::RemoteLoader
