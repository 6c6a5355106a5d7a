#pragma once
#include "server/Scripts.h"
#include "server/Session.h"
#include "server/Site.h"

namespace practice {

// A small game server with its web site, on loopback. It knows the protocol by itself, so that client and server can't
// be wrong in the same way. What it does stands in the scripts of the content's folder "world"; their manual is at the
// head of lua/events.lua. Any thread may call it.
class Server {
 public:
  struct Setup {
    std::string content;    // the folder with keys.ini, data/entity_defs, world and web
    std::string world;      // a script in place of that folder's
    std::string memory;     // the file that keeps the accounts from run to run; without it they are forgotten
    std::string published;  // a folder with update packs and their lists, served before "web"
    int port = 0, gamePort = 0, webPort = 0;                            // 0: any free ones
    int secondsEast = 8 * 3600;                                         // its clock is so far ahead of Greenwich
    double delay = 0;                                                   // seconds of each way: a slow line
    uint64_t seed = 1;                                                  // of the delays and of all other luck
    std::function<void(const std::string& event)> tell = [](auto&) {};  // one call at a time; "error: ..." of scripts
  };
  explicit Server(Setup setup);
  ~Server();
  int port() const { return login_.number(); }
  int gamePort() const { return game_.number(); }
  Site& site() { return *site_; }

  void advance(double seconds);  // the server's clock moves only by this
  // Runs a piece of script in which `player` is who came last, and gives what it returns. Its errors throw.
  //   server.run("return player.entity.money_gold")
  std::string run(const std::string& script);
  // Each connection that begins from now on dies within so many packets, in either direction; 0: none does.
  void cutWithin(int packets);

 private:
  // What clients send
  void serve(const std::shared_ptr<Link>& link);
  void takeArrived(const std::shared_ptr<Link>& link);
  void handle(const std::shared_ptr<Link>& link, Link::Frame frame);
  void enter(const std::shared_ptr<Link>& link, const std::string& ticket);
  void resume(const std::shared_ptr<Link>& link, const std::string& key, uint32_t clientHas);
  void take(Session& session, uint16_t id, uint16_t serial, Fields& fields);
  void takeCall(Session& session, const std::vector<Method>& methods, uint16_t serial, Fields& fields);
  std::optional<HostAnswer> page(const HostRequest& request);
  Session& open(const std::shared_ptr<Link>& link);
  void forget(int64_t session);

  // What scripts can do: Server.host.cpp
  void startScripts();
  void offerPackets();
  void offerLink();
  void offerTools();
  void offer(const char* name, std::function<void(Session&, const Datum&)> deed);
  std::string newTicket(const std::string& account);

  const Setup setup_;
  const Definitions definitions_;
  const std::vector<int16_t> packetKey_;
  std::mutex lock_;  // of all that follows but the ports
  Scripts scripts_;
  std::vector<std::shared_ptr<Link>> links_;
  std::list<Session> sessions_;
  std::deque<std::pair<std::string, std::string>> tickets_;  // with their accounts
  int64_t lastSession_ = 0;
  int cutWithin_ = 0;
  eng::Rng random_{setup_.seed};
  Port login_, game_;
  std::unique_ptr<Site> site_;
};

}  // namespace practice
