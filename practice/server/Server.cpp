/*
 * Listens on two ports, with one thread that accepts on each and one more for each connection. All
 * connections run through serve() and handle(), so either port takes any packet. handle() undoes
 * the scrambling, then logs in, enters or resumes a player, or finds the player by the link and
 * passes the packet on. A single lock covers the world and the players; it is recursive because
 * code that holds it calls world_.say, which takes it again.
 */
#include "practice/server/Server.h"

#include "kernel/digests.h"
#include "kernel/Error.h"
#include "kernel/numbers.h"
#include "practice/server/ids.h"

namespace practice {

Server::Server(Setup setup)
    : setup_(std::move(setup)),
      world_(setup_.definitions, setup_.world, setup_.key),
      login_(setup_.port),
      game_(setup_.gamePort) {
  // Asked of the listener and not of setup_, where 0 may stand for any free port. This and say
  // must be set before open() starts the threads that use them.
  world_.gamePort = gamePort();
  world_.say = [this](const std::string& event) {
    std::lock_guard guard(lock_);
    setup_.tell(event);
  };
  open(login_);
  open(game_);
}
Server::~Server() {
  close(login_);
  close(game_);
}

void Server::open(Port& port) {
  port.thread = std::thread([this, &port] {
    while (auto socket = port.listener.accept()) {
      // Threads that have ended are joined when the next connection comes; a joined one is no
      // longer joinable and leaves the list.
      port.visits.remove_if([](Port::Visit& visit) {
        if (*visit.ended) visit.thread.join();
        return !visit.thread.joinable();
      });
      auto link = std::make_shared<Link>(std::move(socket));
      auto ended = std::make_shared<std::atomic<bool>>(false);
      port.visits.push_back({link, ended, std::thread([this, link, ended] {
                               serve(link);
                               *ended = true;
                             })});
    }
  });
}

void Server::close(Port& port) {
  // The accepting thread has to end first, so that no visit is added while the list is walked. All
  // links are closed before the first join, so the threads wind up side by side.
  port.listener.close();
  port.thread.join();
  for (auto& visit : port.visits) visit.link->close();
  for (auto& visit : port.visits) visit.thread.join();
}

void Server::serve(const std::shared_ptr<Link>& link) {
  {
    std::lock_guard guard(lock_);
    if (cutWithin_) link->cutAt(random_.next(1, cutWithin_ + 1), random_.nextDouble());
  }
  try {
    // Waits for a frame without the lock, so that a quiet connection doesn't hold up the others.
    while (auto frame = link->read()) {
      std::lock_guard guard(lock_);
      if (link->cutsNow()) break;  // this packet was lost on its way
      handle(link, std::move(*frame));
    }
  } catch (const std::exception& e) {
    world_.say(std::string("fault: ") + e.what());
  }
  link->close();
  std::lock_guard guard(lock_);
  // The player stays, ready to resume. One who has already resumed has another link, which this
  // late end of the old one must not clear.
  for (Player& player : players_)
    if (player.link == link) player.link = nullptr;
}

void Server::handle(const std::shared_ptr<Link>& link, Link::Frame frame) {
  scramble(frame.packet, world_.key, -1);
  Fields fields(frame.packet);
  const auto id = fields.number<uint16_t>();
  if (id == kLogin) {
    world_.say("login " + fields.text());
    players_.emplace_back(world_, link, newGuid()).react("login");
  } else if (id == kEnter) {
    enter(link, fields.text());
  } else if (id == kResume) {
    // Read in a statement of its own, because the order in which arguments are evaluated isn't
    // fixed and the key stands before the number.
    const std::string key = fields.text();
    resume(link, key, fields.number<uint32_t>());
  } else {
    auto player = std::ranges::find(players_, link, &Player::link);
    if (player == players_.end()) throw FormatError("packet " + toText(id) + " came before the login");
    player->take(id, frame.serial, fields);
  }
}

void Server::enter(const std::shared_ptr<Link>& link, const std::string& token) {
  // Sessions with this token give way to a new one, which has a new key and stands last in the
  // list, where act() and view() look.
  const bool known = std::erase_if(players_, [&](const Player& player) { return player.token == token; });
  if (!known && (token.empty() || token != setup_.token)) {
    world_.say("refused");
    return link->write(Packet(kKicked).bytes, world_.key);
  }
  world_.say("enter");
  players_.emplace_back(world_, link, token).enter();
}

void Server::resume(const std::shared_ptr<Link>& link, const std::string& key, uint32_t clientHas) {
  auto player = std::ranges::find(players_, key, &Player::key);
  if (player != players_.end() && player->canResume(clientHas)) return player->resume(link, clientHas);
  world_.say("refused");
  link->write(Packet(kResumed).number<uint8_t>(1).number<uint32_t>(0).bytes, world_.key);
}

void Server::act(const std::string& line) {
  std::lock_guard guard(lock_);
  if (players_.empty()) throw Error("there is no player yet");
  players_.back().act(words(line));
}

void Server::cutWithin(int packets) {
  std::lock_guard guard(lock_);
  cutWithin_ = packets;
}

std::string Server::view() const {
  std::lock_guard guard(lock_);
  return players_.empty() ? "" : players_.back().view();
}

}  // namespace practice
