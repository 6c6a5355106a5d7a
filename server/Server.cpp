/*
 * Takes connections from two ports, unscrambles their packets and turns most of them into calls of
 * script functions; the scripts answer through host functions that write to the sessions. Each
 * connection has a loop that reads frames into its link, and what has arrived there is handled by
 * that loop or by advance. A login or a known ticket opens a session, and a resume gives an old
 * session a new link. One mutex covers links, sessions, tickets and scripts: the entry points take
 * it, and the handlers rely on it.
 */
#include "server/Server.h"

#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"
#include "server/ids.h"

namespace practice {

// Lines without "=" or with other names are skipped. "packets = 3,7" gives {3, 7}; a second such
// line would add to the key, not replace it.
static std::vector<int16_t> packetKeyOf(const std::string& content) {
  std::vector<int16_t> key;
  for (const std::string& line : split(eng::readFile(content + "/keys.ini"), "\n")) {
    const size_t equals = line.find('=');
    if (equals == line.npos || trim(line.substr(0, equals)) != "packets") continue;
    for (const std::string& number : split(trim(line.substr(equals + 1)), ",")) key.push_back(parse<int16_t>(number));
  }
  if (key.empty()) throw MissingKey(content + "/keys.ini lacks the key \"packets\"");
  return key;
}

static std::vector<std::string> webFolders(const Server::Setup& setup) {
  if (setup.published.empty()) return {setup.content + "/web"};
  return {setup.published, setup.content + "/web"};
}

Server::Server(Setup setup)
    : setup_(std::move(setup)),
      definitions_(setup_.content + "/data/entity_defs"),
      packetKey_(packetKeyOf(setup_.content)),
      login_(setup_.port),
      game_(setup_.gamePort),
      site_(std::make_unique<Site>(webFolders(setup_), setup_.webPort)) {
  // Handlers call script functions by name, so these have to exist before a port lets the first
  // client in.
  startScripts();
  for (Port* port : {&login_, &game_})
    port->open([this](auto& socket) { serve(std::make_shared<Link>(socket, setup_.delay, setup_.seed)); });
  site_->host.keepsRequests = false;
  site_->fill("port", toText(port()));
  site_->fill("webPort", toText(site_->host.port()));
  site_->open([this](const HostRequest& request) { return page(request); });
}

Server::~Server() {
  login_.close();
  game_.close();
  site_.reset();
}

// Packets that are due by the new time are handled before the scripts' own clock moves. Handlers
// may close a link but don't change links_, so the loop stays valid.
void Server::advance(double seconds) {
  std::lock_guard guard(lock_);
  for (const auto& link : links_) {
    link->advance(seconds);
    takeArrived(link);
  }
  scripts_.call("advance", {Datum::Any(seconds)});
}

// The lock isn't recursive: `tell`, which handlers call while it is held, must not call this,
// advance or cutWithin.
std::string Server::run(const std::string& script) {
  std::lock_guard guard(lock_);
  return scripts_.call("run", {script}).text();
}

void Server::cutWithin(int packets) {
  std::lock_guard guard(lock_);
  cutWithin_ = packets;
}

// Sessions

constexpr double kAnyTransit = 3600;  // seconds in which all that is on its way arrives

void Server::serve(const std::shared_ptr<Link>& link) {
  {
    std::lock_guard guard(lock_);
    if (cutWithin_) link->cutAt(random_.next(1, cutWithin_ + 1), random_.nextDouble());
    links_.push_back(link);
  }
  try {
    // The read waits without the lock, which is taken anew for each frame; otherwise one quiet
    // client would stop all others.
    while (auto frame = link->read()) {
      std::lock_guard guard(lock_);
      if (link->cutsNow()) break;  // this packet was lost on its way
      link->add(std::move(*frame));
      takeArrived(link);
    }
  } catch (const std::exception& e) {
    std::lock_guard guard(lock_);
    setup_.tell(std::string("fault: ") + e.what());
  }
  link->close();
  std::lock_guard guard(lock_);
  link->advance(kAnyTransit);  // what the client sent before its end comes before that
  takeArrived(link);
  std::erase(links_, link);
  // After a resume the session already has a newer link, isn't found by this one and so isn't
  // reported lost.
  const auto session = std::ranges::find(sessions_, link, &Session::link);
  if (session == sessions_.end()) return;
  // From here on, what scripts send to an entered session is kept for a resume but not written.
  // The session stays in the list until a script forgets it.
  session->link = nullptr;
  scripts_.call("lost", {session->id});
}

void Server::takeArrived(const std::shared_ptr<Link>& link) {
  try {
    while (auto frame = link->arrived()) handle(link, std::move(*frame));
  } catch (const std::exception& e) {
    // Errors of the scripts come here too, and cost only this connection. Taking the link off
    // links_ is left to serve.
    setup_.tell(std::string("fault: ") + e.what());
    link->advance(kAnyTransit);  // the client still hears what was told before, such as why it has to go
    link->close();
  }
}

void Server::handle(const std::shared_ptr<Link>& link, Link::Frame frame) {
  scramble(frame.packet, packetKey_, -1);
  Fields fields(frame.packet);
  const auto id = fields.number<uint16_t>();
  if (id == kLogin) {
    const std::string account = fields.text();
    setup_.tell("login " + account);
    scripts_.call("login", {open(link).id, account});
  } else if (id == kEnter) {
    enter(link, fields.text());
  } else if (id == kResume) {
    // Read into a variable first: as two arguments of one call, the fields could be read in either
    // order.
    const std::string key = fields.text();
    resume(link, key, fields.number<uint32_t>());
  } else {
    const auto session = std::ranges::find(sessions_, link, &Session::link);
    if (session == sessions_.end()) throw FormatError("packet " + toText(id) + " came before the login");
    take(*session, id, frame.serial, fields);
  }
}

Session& Server::open(const std::shared_ptr<Link>& link) {
  return sessions_.emplace_back(++lastSession_, link, packetKey_);
}

// The id comes by value, since the session that held it is destroyed here.
void Server::forget(int64_t session) {
  std::erase_if(sessions_, [&](const Session& one) { return one.id == session; });
}

// The oldest ones end: whoever asks the web side gets a ticket.
std::string Server::newTicket(const std::string& account) {
  constexpr size_t kMost = 1000;
  if (tickets_.size() == kMost) tickets_.pop_front();
  return tickets_.emplace_back(newGuid(), account).first;
}

// A ticket stays good: a client whose connection dies on the way in shows it again.
void Server::enter(const std::shared_ptr<Link>& link, const std::string& ticket) {
  const auto account = std::ranges::find(tickets_, ticket, &std::pair<std::string, std::string>::first);
  if (account == tickets_.end()) {
    setup_.tell("refused");
    return link->write(Packet(kKicked).bytes, packetKey_);
  }
  // This also finds the login session to which handOver gave the ticket. The scripts may forget
  // it, so it isn't used after the call.
  if (const auto old = std::ranges::find(sessions_, ticket, &Session::ticket); old != sessions_.end())
    scripts_.call("replaced", {old->id});
  setup_.tell("enter");
  Session& session = open(link);
  session.ticket = ticket;
  // Before the scripts hear of it: only what is sent to an entered session is kept for a resume.
  session.enter();
  scripts_.call("enter", {session.id, account->second});
}

void Server::resume(const std::shared_ptr<Link>& link, const std::string& key, uint32_t clientHas) {
  const auto session = std::ranges::find(sessions_, key, &Session::key);
  // With 12 packets sent and number 5 the oldest one kept, a client that has 4 to 12 can resume;
  // one that has 3 can't, as packet 4 is gone.
  if (session == sessions_.end() || !session->canResume(clientHas)) {
    setup_.tell("refused");
    return link->write(Packet(kResumed).number<uint8_t>(1).number<uint32_t>(0).bytes, packetKey_);
  }
  setup_.tell("resume after " + toText(clientHas));
  const int64_t id = session->id;
  // The missed packets go first, then the present state, and only then do the scripts hear
  // "resumed".
  session->resume(link, clientHas, [&] { scripts_.call("retell", {id}); });
  scripts_.call("resumed", {id});
}

// Packets of a session

void Server::take(Session& session, uint16_t id, uint16_t serial, Fields& fields) {
  // Counted before it is checked: a packet that throws below has still been received, and a resume
  // tells the client this number.
  session.countReceived();
  if (id == kCheck) {
    const bool same = fields.text() == definitions_.digest;
    setup_.tell(same ? "definitions agree" : "definitions differ");
    return session.send(Packet(kChecked).number<uint8_t>(!same));
  }
  // A method's number is its place in a list of the entity's type, so it means nothing until
  // attach has set that type.
  if (id == kCallBase || id == kCallCell) {
    if (!session.own) throw FormatError("a call came before the attachment");
    return takeCall(session, id == kCallBase ? session.own->base : session.own->cell, serial, fields);
  }
  if (id != kMove && id != kMoveOther) throw FormatError("packet " + toText(id) + " is unknown");
  const Datum other = id == kMove ? Datum() : fields.value("UINT32");
  const auto x = fields.number<uint16_t>();
  const auto y = fields.number<uint16_t>();
  setup_.tell(fmt("move {0} {1} {2}", id == kMove ? "self" : other.text(), x, y));
  // Places travel in hundredths: 1234 becomes 12.34.
  scripts_.call("moved", {session.id, other, Datum::Any(x / 100.0), Datum::Any(y / 100.0)});
}

void Server::takeCall(Session& session, const std::vector<Method>& methods, uint16_t serial, Fields& fields) {
  // Only calls move this count on, and it belongs to the link, not to the session.
  if (serial != session.link->nextSerial++) throw FormatError("a call has the serial number " + toText(serial));
  const auto number = fields.number<uint16_t>();
  if (number >= methods.size() || !methods[number].open) throw FormatError("there is no method " + toText(number));
  const Method& method = methods[number];
  std::vector<Datum> call{session.id, method.name};
  std::string event = "call " + method.name;
  for (const std::string& type : method.types) event += " " + call.emplace_back(fields.value(type)).text();
  if (!fields.end()) throw FormatError("a call of " + method.name + " has too many arguments");
  setup_.tell(event);
  scripts_.call("called", call);
}

// The web side

// A web page that the developer has open can send requests to this computer, too. But it can't add a header of its own,
// unless its name has come to mean this computer; then the request states that name.
static bool isOfJourney(const HostRequest& request, const HttpHost& host) {
  return !request.header("X-Journey").empty() && "http://" + request.header("Host") == host.url("");
}

std::optional<HostAnswer> Server::page(const HostRequest& request) {
  std::lock_guard guard(lock_);
  // Without a "?" the query is empty; "/a?b=1" gives the path "/a" and the query "?b=1".
  const size_t query = std::min(request.path.find('?'), request.path.size());
  const std::string path = request.path.substr(0, query);
  setup_.tell("web " + request.method + " " + path);  // a query may hold a player's proof of identity
  if (path == "/command" && !isOfJourney(request, site_->host)) return HostAnswer("only journeys command", 403);
  const Datum answer = scripts_.call("page", {path, request.path.substr(query), request.body});
  // Nothing means that no script made the page; the site then looks for a file.
  if (answer.isNothing()) return std::nullopt;
  return HostAnswer(answer["body"].text(), int(answer["status"].integer()));
}

}  // namespace practice
