/*
 * Runs the session of one player. A packet from the client goes through take(), and a call ends in
 * react(), which finds the lines for that event in the world's text and gives each to act(). The
 * table there picks the method that changes own_ or view_ and sends the news. send() numbers and
 * keeps what counts, write() passes bytes to the present link, and resume() puts a new link in
 * place and writes again what the client lacks.
 */
#include "practice/server/Player.h"

#include "kernel/digests.h"
#include "kernel/text.h"
#include "practice/server/ids.h"

namespace practice {

namespace {

// What is told anew after a reconnect doesn't count.
bool counts(uint16_t id) {
  // The range takes in whatever ids lie between its ends, so new numbers in ids.h can change what
  // counts. The client has to count by the same rule, or its number in a reconnect points at the
  // wrong packet.
  return id != kAttached && id != kOwnProperties && !(id >= kView && id <= kOtherMoved) && id != kLeft &&
         id != kResumed;
}

// Adding 0.5 rounds to the nearest: "12.34" gives 1234 even if the product falls a little short of
// it. 16 bits hold 0 to 655.35 metres.
uint16_t hundredths(const std::string& metres) { return uint16_t(parse<double>(metres) * 100 + 0.5); }

using Properties = std::map<std::string, std::string>;
Properties propertiesFrom(const Words& words, size_t first) {
  Properties all;
  for (size_t i = first; i < words.size(); i++) {
    const size_t equals = words[i].find('=');
    all[words[i].substr(0, equals)] = unquoted(words[i].substr(equals + 1));
  }
  return all;
}

void add(Packet& packet, const EntityType& type, const Properties& properties) {
  // Each value follows the number of its property, which tells the reader its type. No count goes
  // ahead, so the properties have to come last in a packet.
  for (auto& [name, value] : properties) {
    const uint16_t number = type.property(name);
    packet.number(number).value(type.properties[number].type, value);
  }
}

}  // namespace

Player::Player(const World& world, std::shared_ptr<Link> link, std::string token)
    : token(std::move(token)), key(newGuid()), link(std::move(link)), world_(world) {}

void Player::enter() {
  // Set before the reaction, because send() numbers and keeps packets only for a player who has
  // entered.
  entered_ = true;
  received_ = 1;  // the packet that brought the token
  react("enter");
}

// What the client sends

void Player::take(uint16_t id, uint16_t serial, Fields& fields) {
  // Counted before it is looked at, so a packet that then fails with an error counts as received
  // too.
  if (entered_) received_++;
  if (id == kCheck) {
    const bool same = fields.text() == world_.definitions.digest;
    world_.say(same ? "definitions agree" : "definitions differ");
    return send(Packet(kChecked).number<uint8_t>(!same));
  }
  if (id == kCallBase || id == kCallCell) {
    if (!own_.type) throw FormatError("a call came before the attachment");
    return takeCall(id == kCallBase ? own_.type->base : own_.type->cell, serial, fields);
  }
  if (id != kMove && id != kMoveOther) throw FormatError("packet " + toText(id) + " is unknown");
  const uint32_t whom = id == kMove ? id_ : fields.number<uint32_t>();
  Entity& entity = id == kMove ? own_ : view_[whom];
  entity.x = fields.number<uint16_t>();
  entity.y = fields.number<uint16_t>();
  world_.say("move " + toText(whom) + " " + toText(entity.x) + " " + toText(entity.y));
}

void Player::takeCall(const std::vector<Method>& methods, uint16_t serial, Fields& fields) {
  // The counter belongs to the link, so the calls of each new connection are numbered afresh while
  // the session goes on.
  if (serial != link->nextSerial++) throw FormatError("a call has the serial number " + toText(serial));
  const auto number = fields.number<uint16_t>();
  if (number >= methods.size() || !methods[number].open) throw FormatError("there is no method " + toText(number));
  const Method& method = methods[number];
  Words arguments;
  for (const std::string& type : method.types) arguments.push_back(fields.value(type));
  // The types of the method alone say how many bytes belong to the arguments; bytes left over mean
  // that the two sides disagree about it.
  if (!fields.end()) throw FormatError("a call of " + method.name + " has too many arguments");
  world_.say(join(Words{"call", method.name}, " ") + (arguments.empty() ? "" : " ") + join(arguments, " "));
  react(method.name, arguments);
}

// Reconnects

bool Player::canResume(uint32_t clientHas) const {
  // The client can't have more than was sent, and the next packet it needs must still be kept. If
  // 1200 packets that count were sent and no attachment, history_ holds 201 to 1200: a client with
  // 200 can resume, one with 199 can't.
  return entered_ && clientHas <= sent_ && (history_.empty() || history_.front().first <= clientHas + 1);
}

void Player::resume(std::shared_ptr<Link> link, uint32_t clientHas) {
  if (this->link) this->link->close();
  this->link = std::move(link);
  world_.say("resume after " + toText(clientHas) + " of " + toText(sent_));
  // Everything here goes through write() and not send(): the packets have their numbers already
  // and must not enter history_ a second time.
  write(Packet(kResumed).number<uint8_t>(0).number(received_).bytes);
  // An attachment doesn't count, but calls have their meaning by it: it is told again in its place among them.
  for (auto& [number, packet] : history_)
    if (number > clientHas || (number == clientHas && Fields(packet).number<uint16_t>() == kAttached)) write(packet);
  // Built from the present state, which makes up for the property changes that history_ doesn't
  // keep.
  if (own_.type) write(attachment().bytes);
  if (!view_.empty()) write(everythingInView().bytes);
}

void Player::send(const Packet& packet) {
  const auto id = Fields(packet.bytes).number<uint16_t>();
  if (entered_ && (counts(id) || id == kAttached)) {
    // An attachment is kept but doesn't raise the number, so it shares that of the packet before
    // it: after packet 7 it is kept as 7, and the next call is 8. That is why resume() also looks
    // at entries equal to clientHas.
    sent_ += counts(id);
    history_.emplace_back(sent_, packet.bytes);
    if (history_.size() > 1000) history_.pop_front();
  }
  write(packet.bytes);
}

void Player::write(const std::string& packet) {
  // Without a link the bytes are dropped here, but what send() has kept goes out on resume().
  if (link) link->write(packet, world_.key);
}

// Needs own_.type. The key goes along because the client has to name it when it resumes.
Packet Player::attachment() const {
  Packet packet = Packet(kAttached).text(key).number(own_.type->id).number(id_).number(dbid_);
  add(packet, *own_.type, own_.properties);
  return packet;
}

Packet Player::everythingInView() const {
  Packet all = Packet(kView).number<uint16_t>(0).number<uint32_t>(0).number<uint32_t>(0);
  for (auto& [id, entity] : view_) {
    Packet entry(entity.type->id);
    entry.number(id).number(entity.x).number(entity.y);
    add(entry, *entity.type, entity.properties);
    // Goes in as a text, with its length ahead, since the properties of an entry have no other
    // mark of their end.
    all.text(entry.bytes);
  }
  return all;
}

// The world's text

struct Player::Deed {
  std::string_view name;
  void (Player::*run)(const Words&);
};

void Player::act(const Words& words) {
  static constexpr Deed deeds[] = {
      {"handover", &Player::handOver},   // [PORT]                       lets the player in, at the game port
      {"refuse", &Player::refuse},       // RESULT                       the login
      {"attach", &Player::attach},       // TYPE ID DBID NAME=VALUE...   the player's own entity
      {"place", &Player::place},         // X Y                          it enters the map
      {"call", &Player::call},           // METHOD ARGUMENT...
      {"set", &Player::set},             // [ID] NAME=VALUE...           properties change
      {"view", &Player::show},           // TYPE ID X Y NAME=VALUE...    another entity comes into view
      {"leave", &Player::hide},          // ID
      {"move", &Player::move},           // [ID] X Y
      {"teleport", &Player::move},       // [ID] X Y
      {"kick", &Player::kick},           //                              the account logged in elsewhere
      {"cut", &Player::cut},             //                              the connection
      {"silence", &Player::fallSilent},  //                              on this connection
      {"packet", &Player::sendAny},      // ID HEX                       whatever it is
      {"raw", &Player::sendRaw},         // HEX                          in place of a frame
  };
  auto deed = std::ranges::find(deeds, words[0], &Deed::name);
  if (deed == std::end(deeds)) throw MissingKey("the practice server can't " + words[0]);
  (this->*deed->run)(words);
}

// An event without lines in the world's text does nothing.
void Player::react(const std::string& event, const Words& arguments) {
  auto lines = world_.reactions.find(event);
  if (lines == world_.reactions.end()) return;
  for (const std::string& line : lines->second) {
    Words all = words(line);
    // The line is split before arguments are put in, so one with spaces stays a single word. $1 is
    // the first argument; $0 or a number beyond the last throws.
    for (std::string& word : all)
      if (word.front() == '$') word = arguments.at(parse<size_t>(word.substr(1)) - 1);
    act(all);
  }
}

void Player::handOver(const Words& words) {
  const uint16_t port = words.size() > 1 ? parse<uint16_t>(words[1]) : uint16_t(world_.gamePort);
  // Only a player who is still at the login needs its result, 0, before being sent on.
  if (!entered_) send(Packet(kLoginResult).number<uint8_t>(0));
  send(Packet(kHandOver).text("127.0.0.1").number(port).text(token));
}
void Player::refuse(const Words& words) { send(Packet(kLoginResult).number(parse<uint8_t>(words.at(1)))); }

void Player::attach(const Words& words) {
  // The state is stored first, because attachment() reads it. Position and old properties start
  // over.
  own_ = {&world_.definitions.type(words.at(1)), 0, 0, propertiesFrom(words, 4)};
  id_ = parse<uint32_t>(words.at(2));
  dbid_ = parse<uint64_t>(words.at(3));
  send(attachment());
}
void Player::place(const Words& words) {
  own_.x = hundredths(words.at(1));
  own_.y = hundredths(words.at(2));
  send(Packet(kPlaced).number(id_).number(own_.x).number(own_.y));
}

void Player::call(const Words& words) {
  const auto& methods = own_.type->client;
  auto method = std::ranges::find(methods, words.at(1), &Method::name);
  if (method == methods.end()) throw MissingKey("there is no method " + words[1]);
  Packet packet(kCallClient);
  packet.number(uint16_t(method - methods.begin()));
  // Missing arguments throw in at(); words beyond the method's types are ignored.
  for (size_t i = 0; i < method->types.size(); i++) packet.value(method->types[i], unquoted(words.at(i + 2)));
  send(packet);
}

void Player::set(const Words& words) {
  // A number in front names an entity in view, which must be there already: "set 7 hp=3" changes
  // entity 7, "set hp=3" the player's own.
  const auto other = tryParse<uint32_t>(words.at(1));
  Entity& entity = other ? view_.at(*other) : own_;
  const Properties changed = propertiesFrom(words, other ? 2 : 1);
  for (auto& [name, value] : changed) entity.properties[name] = value;
  Packet packet = other ? Packet(kProperties).number(*other) : Packet(kOwnProperties);
  add(packet, *entity.type, changed);
  send(packet);
}

void Player::show(const Words& words) {
  const auto id = parse<uint32_t>(words.at(2));
  Entity& entity = view_[id];
  entity = {&world_.definitions.type(words.at(1)), hundredths(words.at(3)), hundredths(words.at(4)),
            propertiesFrom(words, 5)};
  Packet packet = Packet(kEntered).number(entity.type->id).number(id).number(entity.x).number(entity.y);
  add(packet, *entity.type, entity.properties);
  send(packet);
}
void Player::hide(const Words& words) {
  const auto id = parse<uint32_t>(words.at(1));
  view_.erase(id);
  send(Packet(kLeft).number(id));
}
std::string Player::view() const {
  Words ids;
  for (auto& [id, entity] : view_) ids.push_back(toText(id));
  return join(ids, " ");
}

void Player::move(const Words& words) {
  // The count of words decides: "move 7 1.5 2" has four and means entity 7. As an index other is 0
  // or 1 and shifts the coordinates past the id.
  const bool jump = words[0] == "teleport", other = words.size() > 3;
  const uint32_t id = other ? parse<uint32_t>(words[1]) : id_;
  Entity& entity = other ? view_.at(id) : own_;
  entity.x = hundredths(words.at(1 + other));
  entity.y = hundredths(words.at(2 + other));
  Packet packet(jump ? other ? kOtherTeleported : kTeleported : other ? kOtherMoved : kMoved);
  if (other) packet.number(id);
  packet.number(entity.x).number(entity.y);
  if (other && !jump) packet.number<uint32_t>(0);
  send(packet);
}

void Player::kick(const Words&) { send(Packet(kKicked)); }
void Player::cut(const Words&) {
  if (link) link->close();
}
void Player::fallSilent(const Words&) {
  if (link) link->silent = true;
}
void Player::sendAny(const Words& words) {
  Packet packet(parse<uint16_t>(words.at(1)));
  if (words.size() > 2) packet.bytes += fromHex(words[2]);
  send(packet);
}
// Goes past send() and write(), so the bytes are neither counted nor kept, and the key isn't
// applied here.
void Player::sendRaw(const Words& words) {
  if (link) link->writeRaw(fromHex(words.at(1)));
}

}  // namespace practice
