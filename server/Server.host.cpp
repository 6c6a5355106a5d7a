// What the scripts in lua/ can have the server do, as host.NAME(...).
#include "core/action_config.h"
#include "engine/system/files.h"
#include "kernel/formats/Xml.h"
#include "kernel/formats/Zip.h"
#include "kernel/text.h"
#include "server/contentFile.h"
#include "server/ids.h"
#include "server/messages.h"
#include "server/Server.h"

extern const char* const kProjectDir;

namespace practice {

namespace {

// Hundredths, x before y: 12.34 goes out as 1234, the scale that Server::take reads. A 16-bit
// field ends at 655.35.
Packet& addPlace(Packet& packet, const Datum& entity) {
  for (const char* axis : {"x", "y"}) packet.number(roundEven<uint16_t>(entity[axis].real() * 100));
  return packet;
}

// Those of the values that this client knows; false when there is none.
bool addProperties(Packet& packet, const EntityType& type, const Datum& values, bool isOwner) {
  const size_t before = packet.bytes.size();
  // The number on the wire is the place in the type's whole list, so skipped properties still
  // count: if only the third is sent, its number is 2.
  for (size_t number = 0; number < type.properties.size(); number++) {
    const Property& property = type.properties[number];
    const Datum& value = values[property.name];
    if (!value.isNothing() && (isOwner ? property.isForOwner : property.isForOthers))
      packet.number(uint16_t(number)).value(property.type, value);
  }
  return packet.bytes.size() > before;
}

uint32_t idOf(const Datum& entity) { return narrow<uint32_t>(entity["id"].integer()); }

// The type, id, place and properties of an entity that comes into view.
std::string sightOf(const Definitions& definitions, const Datum& entity) {
  // The type's id stands where a packet's id would: the result is a piece for kEntered or kView,
  // not a packet of its own.
  const EntityType& type = definitions.type(entity["type"].text());
  Packet sight(type.id);
  addPlace(sight.number(idOf(entity)), entity);
  addProperties(sight, type, entity["values"], false);
  return sight.bytes;
}

// The method goes out as its place in the type's client list, the third as 2, followed by one
// value for each declared type; further arguments are dropped. Errors here reach the script.
Packet callOf(const Session& session, const std::string& name, const Datum& arguments) {
  if (!session.own) throw Error("the player has no entity yet");
  const auto& methods = session.own->client;
  const auto method = std::ranges::find(methods, name, &Method::name);
  if (method == methods.end()) throw MissingKey(session.own->name + " has no client method " + name);
  Packet packet(kCallClient);
  packet.number(uint16_t(method - methods.begin()));
  for (size_t i = 0; i < method->types.size(); i++) packet.value(method->types[i], arguments.item(i));
  return packet;
}

Datum propertyNames(const EntityType& type) {
  Datum::Table names;
  for (const Property& property : type.properties) names.push_back({property.name, Datum::Any(true)});
  return Datum::Any(std::move(names));
}

// The texts in each element of a section, by their names.
Datum recordsOf(const Ref<XmlElement>& section) {
  if (!section) return Datum::listOf({});
  std::vector<Datum> records;
  for (const auto& element : section->children) {
    // An element whose parts id and name hold 7 and Bow becomes {id = "7", name = "Bow"}: numbers
    // stay texts.
    Datum::Table texts;
    for (const auto& part : element->children) texts.push_back({part->name, trim(part->text)});
    records.push_back(Datum::Any(std::move(texts)));
  }
  return Datum::listOf(records);
}

}  // namespace

// The order matters: host functions first, since scripts may use them while they load; then the
// seed, before a script can draw a number; then the server's own scripts, without which "load" and
// "start" couldn't be called; then the world. The lock isn't taken, as no port is open yet.
void Server::startScripts() {
  offerPackets();
  offerLink();
  offerTools();
  scripts_.run("math.randomseed(" + toText(setup_.seed) + ")", "seed");
  for (const char* name : {"events", "memory", "timers", "entities", "players", "requests", "web", "tables",
                           "people"})
    scripts_.run(eng::readFile(std::string(kProjectDir) + "/server/lua/" + name + ".lua"),
                 std::string("server/lua/") + name + ".lua");
  // A given world script replaces the whole folder. Otherwise a file is named from its last
  // "/world/" on: "content/world/a/b.lua" becomes "world/a/b.lua".
  if (!setup_.world.empty())
    scripts_.call("load", {setup_.world, std::string("world")});
  else
    for (const std::string& path : eng::listFiles(setup_.content + "/world", "*.lua", true))
      scripts_.call("load", {eng::readFile(path), path.substr(path.rfind("/world/") + 1)});
  scripts_.call("start");
}

// host.NAME(session, { ... }); a session that is over hears nothing.
void Server::offer(const char* name, std::function<void(Session&, const Datum&)> deed) {
  // Scripts hold session ids, not pointers, so an id that is gone is simply not found. Handlers
  // hold the lock while they call scripts, so a deed must not take it again.
  scripts_.offer(name, [this, deed](const Datum& arguments) {
    const auto session = std::ranges::find(sessions_, arguments.item(0).integer(), &Session::id);
    if (session != sessions_.end()) deed(*session, arguments.item(1));
    return Datum();
  });
}

void Server::offerPackets() {
  offer("handOver", [this](Session& session, const Datum& to) {
    // The session keeps the ticket, by which enter finds it later and reports it to the scripts as
    // replaced.
    session.ticket = newTicket(to["account"].text());
    const auto port = narrow<uint16_t>(to["port"].isNothing() ? gamePort() : to["port"].integer());
    // Only a client still at the login gets a result, 0 being success; one in the game is just
    // sent on.
    if (!session.isEntered()) session.send(Packet(kLoginResult).number<uint8_t>(0));
    session.send(Packet(kHandOver).text("127.0.0.1").number(port).text(session.ticket));
  });
  offer("refuse",
        [](Session& session, const Datum& result) { session.send(Packet(kLoginResult).value("UINT8", result)); });
  offer("kick", [](Session& session, const Datum&) { session.send(Packet(kKicked)); });
  offer("call", [](Session& session, const Datum& call) {
    session.send(callOf(session, call["method"].text(), call["arguments"]));
  });
  offer("attach", [this](Session& session, const Datum& entity) {
    // From here on, calls in both directions are numbered by this type. It points into
    // definitions_, which outlives the sessions.
    session.own = &definitions_.type(entity["type"].text());
    Packet packet(kAttached);
    packet.text(session.key).number(session.own->id).number(idOf(entity)).value("UINT64", entity["dbid"]);
    addProperties(packet, *session.own, entity["values"], true);
    session.send(packet);
  });
  offer("place", [](Session& session, const Datum& entity) {
    session.send(addPlace(Packet(kPlaced).number(idOf(entity)), entity));
  });
  offer("show", [this](Session& session, const Datum& entity) {
    Packet packet(kEntered);
    packet.bytes += sightOf(definitions_, entity);
    session.send(packet);
  });
  offer("showAll", [this](Session& session, const Datum& entities) {
    Packet packet = Packet(kView).number<uint16_t>(0).number<uint64_t>(0);
    // Each sight goes in as a text field of its own, which keeps it apart from the next; show has
    // only one and appends it bare.
    for (const auto& entity : entities.table()) packet.text(sightOf(definitions_, entity.value));
    session.send(packet);
  });
  offer("hide", [](Session& session, const Datum& entity) { session.send(Packet(kLeft).number(idOf(entity))); });
  offer("change", [this](Session& session, const Datum& change) {
    const bool isOwn = change["isOwn"].integer();
    Packet packet = isOwn ? Packet(kOwnProperties) : Packet(kProperties).number(idOf(change));
    // Values that the receiver doesn't know are left out, and if none remain, no packet goes out.
    if (addProperties(packet, definitions_.type(change["type"].text()), change["values"], isOwn)) session.send(packet);
  });
  offer("move", [](Session& session, const Datum& move) {
    const bool isJump = move["isJump"].integer();
    if (move["isOwn"].integer()) {
      Packet packet(isJump ? kTeleported : kMoved);
      return session.send(addPlace(packet, move));
    }
    Packet packet(isJump ? kOtherTeleported : kOtherMoved);
    addPlace(packet.number(idOf(move)), move);
    // Only the plain move of another entity ends with this extra number; the three other packets
    // stop after the place.
    session.send(isJump ? packet : packet.number<uint32_t>(0));
  });
}

void Server::offerLink() {
  offer("cut", [](Session& session, const Datum&) {
    // Only the connection is closed. The session stays, and once serve has taken the link off it
    // and told the scripts "lost", it can still be resumed.
    if (session.link) session.link->close();
  });
  offer("silence", [](Session& session, const Datum&) {
    if (session.link) session.link->silent = true;
  });
  offer("raw", [](Session& session, const Datum& bytes) {
    // Past the packet key and the session's history: a resume doesn't bring these bytes again.
    if (session.link) session.link->writeRaw(bytes.text());
  });
  offer("packet", [](Session& session, const Datum& any) {
    Packet packet(narrow<uint16_t>(any["id"].integer()));
    packet.bytes += any["bytes"].text();
    session.send(packet);
  });
  scripts_.offer("transit", [this](const Datum& arguments) {
    // Nothing stands for a line without delay, while 0 is also the answer when the session or its
    // link is gone.
    if (setup_.delay == 0) return Datum::Any();  // a quick line
    const auto session = std::ranges::find(sessions_, arguments.item(0).integer(), &Session::id);
    return Datum::Any(session != sessions_.end() && session->link ? session->link->transit() : 0);
  });
  // This destroys the session that the deed was handed, so nothing may use it afterwards.
  offer("forget", [this](Session& session, const Datum&) { forget(session.id); });
}

void Server::offerTools() {
  scripts_.offer("say", [this](const Datum& arguments) {
    setup_.tell(arguments.item(0).text());
    return Datum();
  });
  scripts_.offer("encode",
                 [](const Datum& arguments) { return encodeMessage(arguments.item(0).text(), arguments.item(1)); });
  scripts_.offer("decode", [](const Datum& arguments) {
    return decodeMessage(arguments.item(0).text(), arguments.item(1).text());
  });
  scripts_.offer("fields", [](const Datum& arguments) { return fieldNames(arguments.item(0).text()); });
  scripts_.offer("properties",
                 [this](const Datum& arguments) { return propertyNames(definitions_.type(arguments.item(0).text())); });
  scripts_.offer("ticket", [this](const Datum& arguments) { return newTicket(arguments.item(0).text()); });
  scripts_.offer("gamePort", [this](const Datum&) { return int64_t(gamePort()); });
  scripts_.offer("secondsEast", [this](const Datum&) { return int64_t(setup_.secondsEast); });
  scripts_.offer("actionId", [](const Datum& arguments) {
    const auto entry = enumTypeOf(action_config()).entry(arguments.item(0).text());
    if (!entry) throw MissingKey("there is no action " + arguments.item(0).text());
    return entry->value;
  });
  scripts_.offer("spoil", [this](const Datum& arguments) {
    const auto fault = enumTypeOf(Fault()).entry(arguments.item(1).text());
    if (!fault) throw MissingKey("there is no fault " + arguments.item(1).text());
    // The site's lock is taken inside the server's here. The reverse doesn't happen, since the
    // site looks for a fault only after page has returned.
    site_->spoil(arguments.item(0).text(), Fault(fault->value), int(arguments.item(2).integer()));
    return Datum();
  });
  scripts_.offer("content", [this](const Datum& arguments) {
    const Text name = safeRelativePath(arguments.item(0).text());
    const auto text = name ? eng::readFileIfAny(setup_.content + "/" + *name) : std::nullopt;
    return text ? Datum(*text) : Datum();
  });
  scripts_.offer("records", [this](const Datum& arguments) {
    const Text name = safeRelativePath(arguments.item(0).text());
    if (!name) throw Error("the content has no file " + arguments.item(0).text());
    const auto root = contentFile(setup_.content + "/" + *name, XmlElement::parse);
    const std::string section = arguments.item(1).text();
    return recordsOf(section.empty() ? root : root->child(section));
  });
  scripts_.offer("contentFiles", [this](const Datum& arguments) {
    std::vector<Datum> names;
    // Names lose the content folder and its slash, so that host.content takes them as they are:
    // "world/a.lua".
    for (const std::string& path : eng::listFiles(setup_.content + "/" + arguments.item(0).text(), "*.*", true))
      names.push_back(path.substr(setup_.content.size() + 1));
    return Datum::listOf(names);
  });
  // Without a file, the three functions below don't exist, and scripts have to look for them
  // before a call. What is needed in either case must be offered above this line.
  if (setup_.memory.empty()) return;
  scripts_.offer("memoryFile", [this](const Datum&) { return setup_.memory; });
  // Before the first save, this is a Lua chunk that gives an empty table.
  scripts_.offer("recall", [this](const Datum&) { return eng::readFileIfAny(setup_.memory).value_or("return {}"); });
  scripts_.offer("remember", [this](const Datum& arguments) {
    // The whole file is replaced, so the text must hold everything that is to be kept.
    eng::replaceFile(setup_.memory, arguments.item(0).text());
    return Datum();
  });
}

}  // namespace practice
