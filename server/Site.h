#pragma once
#include "kernel/Enum.h"
#include "server/HttpHost.h"

namespace practice {

// What can go wrong with a page:
//   fail, missing  status 503, status 404
//   stall          no answer for ten minutes
//   rubbish        as many bytes as there should be, but other ones
//   portal         the page of a hotel's network, with status 200
//   cut            the connection dies after half of the file's length
//   noRanges       everything is sent, whatever part was asked for
ENUM(Fault, uint8_t, none, fail, missing, stall, rubbish, portal, cut, noRanges);

// The web side of the practice server: files of some folders, the first folder first, and pages that are made on
// request. In "*.xml" files, {web} stands for this site's address, and other names in braces for what `fill` was told.
class Site {
 public:
  using Pages = std::function<std::optional<HostAnswer>(const HostRequest&)>;

  Site(std::vector<std::string> folders, int port) : folders_(std::move(folders)), host(port) {}
  void fill(const std::string& name, const std::string& text) { filled_["{" + name + "}"] = text; }  // before open
  void open(Pages pages);

  // For the next `times` requests whose path contains this text; 0: until it is told Fault::none. Any thread.
  void spoil(const std::string& part, Fault fault, int times = 0);

 private:
  HostAnswer fileAt(const std::string& path) const;
  std::string filledIn(std::string text) const;
  Fault takeFault(const std::string& path);

  struct Spoiled {
    Fault fault;
    int times;
  };
  const std::vector<std::string> folders_;
  std::map<std::string, std::string> filled_;
  std::mutex lock_;
  std::map<std::string, Spoiled> spoiled_;

 public:
  HttpHost host;
};

}  // namespace practice
