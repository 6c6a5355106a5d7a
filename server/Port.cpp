/*
 * Accepts connections on one thread and serves each on another, kept in a list because its
 * elements stay in place while threads refer to them.
 */
#include "server/Port.h"

namespace practice {

void Port::open(Serve serve) {
  acceptor_ = std::thread([this, serve] {
    while (auto socket = listener_.accept()) {
      visits_.remove_if([](const Visit& visit) { return visit.ended.load(); });
      Visit& visit = visits_.emplace_back();
      visit.socket = std::move(socket);
      visit.thread = std::jthread([&visit, serve] {
        serve(visit.socket);
        visit.socket->close();
        visit.ended = true;
      });
    }
  });
}

void Port::close() {
  if (!acceptor_.joinable()) return;
  listener_.close();
  // After this no visit can be added.
  acceptor_.join();
  for (Visit& visit : visits_) visit.socket->close();
  visits_.clear();
}

}  // namespace practice
