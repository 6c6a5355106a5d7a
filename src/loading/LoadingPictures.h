#pragma once
#include "kernel/OrderedMap.h"
#include "kernel/Type.h"

// Brings the pictures of the loading and login screens up to date, for the next start. The web names a list of their
// digests; pictures whose digest differs from the list on this device are fetched one after the other, then the new
// list is stored. Nothing waits for it: it lives as long as its requests.
class LoadingPictures : public Object {
  CLASS(LoadingPictures, Object);
  void check(bool fromBackup);

 private:
  using Digests = OrderedMap<std::string, std::string>;  // by name
  void onListArrived(const std::string& url, const Bytes& content);
  void compare();
  void fetchNext();
  void onPictureArrived(const std::string& url, const Bytes& bytes);
  void storeList() const;

  Digests wanted_;
  std::vector<std::string> queue_;  // the next one stands last
  std::string picturesUrl_;
  bool triedBackup_ = false;
};
