/*
 * Checks the rules of the practice server by playing on it. Devices come in over real sockets, Lua
 * handed to server.run changes the server's state or sends requests as a player's client would,
 * and advance lets the server's time pass. Many conditions are asserts inside those scripts; a
 * local of Lua lasts for one run, so what a later run needs is kept in globals. TwoPlayers brings
 * in tom and ann, Restarts lets one server follow another on the same saved accounts, and
 * PracticeClient is used where it matters what the game itself shows.
 */
#include <optional>

#include "engine/Input.h"
#include "engine/system/files.h"
#include "journeys/onScreen.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "kernel/wire/wire.h"
#include "net/entities/EntityMgr.h"
#include "PracticeClient.h"
#include "protocol/mail.h"
#include "server/ids.h"
#include "server/messages.h"
#include "server/packing.h"
#include "storage/keys.h"

namespace {

// A second device beside the client, which knows just enough of the wire to come in and walk.
struct Walker {
  // The server itself issues the ticket with which the account comes in. Once the constructor
  // returns, the global `player` of the scripts is whoever came in last, so a test has to use or
  // store it before it lets the next one in.
  Walker(practice::Server& server, const std::string& account) {
    socket->connect("127.0.0.1", server.gamePort());
    link.write(practice::Packet(practice::kEnter).text(server.run(fmt("return ticket('{0}')", account))).bytes,
               keys().packets);
    waitFor(practice::kAttached);
  }
  void walkTo(uint16_t x, uint16_t y) {
    link.write(practice::Packet(practice::kMove).number(x).number(y).bytes, keys().packets);
  }
  // Packets with another id are dropped, so a test has to wait for packets in the order in which
  // they are sent. The id can be read only after scramble has been run over the packet with -1.
  std::string waitFor(uint16_t id) {
    for (;;) {
      std::string packet = link.read().value().packet;
      practice::scramble(packet, keys().packets, -1);
      if (practice::Fields(packet).number<uint16_t>() == id) return packet;
    }
  }
  // The error id and the message. What features tell unasked comes before it.
  std::pair<uint32_t, std::string> waitForAnswerTo(int32_t action) {
    for (;;) {
      const std::string packet = waitFor(practice::kCallClient);
      practice::Fields answer(std::string_view(packet).substr(4));
      // Action and error id take four bytes each after the four that are skipped, so a packet
      // below 12 bytes cannot hold an answer. The size is tested first, before anything is read.
      if (packet.size() < 12 || answer.number<int32_t>() != action) continue;
      const auto error = answer.number<uint32_t>();
      return {error, answer.text()};
    }
  }
  // Has to stand before link, which is made from it: members are initialised in the order of their
  // declaration.
  std::shared_ptr<eng::Socket> socket = std::make_shared<eng::Socket>();
  practice::Link link{socket};
};

// Two who play. The scripts know them as `tom` and `ann`, and send their requests by `ask`.
struct TwoPlayers {
  // tom comes in and plays before ann does. Tests rely on that order, for example where the arena
  // gives him place 50 and her 51.
  explicit TwoPlayers(const practice::Server::Setup& setup = {}) : host(setup) {
    tom.emplace(host.server, "tom");
    run("command.play(player) tom = player");
    ann.emplace(host.server, "ann");
    run("command.play(player) ann = player");
    run("function ask(player, request, action, ...) fire(request, player, actionId(action), { ... }) end");
    // The invitation has to go first: `player` may have no team until then, and the id with which
    // the other accepts is read after it.
    run(R"(function takeIn(player, other)
             ask(player, "team_action_req", "ACTION_TEAM_INVITE", other.character.dbid)
             ask(other, "team_action_req", "ACTION_TEAM_ACCEPT_INVITE", player.entity.team_id)
           end)");
  }
  std::string run(const std::string& script) { return host.server.run(script); }
  TestEngine engine;
  PracticeHost host;
  // Optional, because a script has to run between the two arrivals, and because a test may put a
  // new connection in place of an old one. They stand behind host, so they are gone before the
  // server ends.
  std::optional<Walker> tom, ann;
};

TEST(PracticeServer, RemembersFromRunToRun) {
  TestEngine engine;
  const practice::Server::Setup setup{.memory = engine / "accounts.lua"};
  {
    PracticeHost host(setup);
    const Walker tom(host.server, "tom");
    // 2.0 has to come back as a float rather than as the whole number 2, and the text holds a line
    // break, a quote and a zero byte, which Lua source cannot carry without escapes. The fight
    // mode is set before he enters the dungeon: it must be his own choice that is kept, not the
    // mode which the dungeon imposes.
    host.server.run(R"(command.play(player)
                       player.entity.money_gold = 7
                       player:saved("odd").all = { 0.1, 2.0, true, "a\n\"b\0" }
                       player.entity.fight_mode = 2
                       enterInstance(player, 3)
                       person("Anna"):die()
                       command.join(player, "Stone Tower")
                       for _, one in ipairs(guilds()) do one.applicants = { player.character.dbid } end)");
  }
  PracticeHost host(setup);
  const Walker tom(host.server, "tom");
  // Not everything may come back as it was. The slain townswoman lives again, and he is struck
  // from the applicants of every guild, though he was put there after he had joined one.
  EXPECT_EQ(host.server.run(R"(command.play(player)
                               local all = player:saved("odd").all
                               assert(all[1] == 0.1 and math.type(all[2]) == "float" and all[3] and all[4] == "a\n\"b\0")
                               assert(player.entity.fight_mode == 2, "the dungeon's peace has ended")
                               assert(person("Anna").entity.cur_hp > 0, "nobody lies there for ever")
                               for _, one in ipairs(guilds()) do assert(#one.applicants == 0, "he has a guild") end
                               return player.entity.money_gold)"),
            "7");

  eng::replaceFile(setup.memory, "return { accounts = ");
  EXPECT_THROW(PracticeHost{setup}, Error) << "a damaged memory is not written over";
}

TEST(PracticeServer, GivesEachPlaceOfTheArenaToOnePlayer) {
  TwoPlayers two;
  const auto places = [&] { return two.run("return tom:saved('arena').place .. ' ' .. ann:saved('arena').place"); };
  EXPECT_EQ(places(), "50 51");
  // She asks for the place that he holds, and the two change places. Had she only been moved, both
  // would stand at 50 and nobody at 51.
  two.run("ask(ann, 'arena_req', 'ACTION_ARENA_CHALLENGE_REQ', 50)");
  EXPECT_EQ(places(), "51 50");
}

TEST(PracticeServer, OffersAWayUpTheArenaFromEachPlace) {
  TestEngine engine;
  PracticeHost host;
  const Walker tom(host.server, "tom");
  // Player.call is replaced, so that the list of opponents lands in a global instead of on the
  // line, and put back at the end. For each place two lists are asked for in a row. They have to
  // differ, and both need somebody better placed, except at place 1, which has nobody above it. At
  // place 2 both must therefore contain place 1 and differ in the others.
  host.server.run(R"(
    command.play(player)
    local call = Player.call
    function Player:call(_, _, _, message) opponents = PbArenaFreshResp(message).rank_info end
    local function others()
      fire("arena_req", player, actionId "ACTION_ARENA_RANK_FRESH_REQ", {})
      local places, best = {}, 99
      for i, one in ipairs(opponents) do
        places[i], best = one.ranking, math.min(best, one.ranking)
        assert(one.ranking ~= player:saved("arena").place)
      end
      return table.concat(places, " "), best
    end
    for place = 1, 50 do
      player:saved("arena").place = place
      local offer, best = others()
      local nextOffer, nextBest = others()
      assert(offer ~= nextOffer and (place == 1 or best < place and nextBest < place), place)
    end
    Player.call = call)");
}

TEST(PracticeServer, TakesAWholeTeamIntoADungeonOrNobody) {
  TwoPlayers two;
  // Dungeon 32 is too hard for ann at level 9: both get the same error with her name, and tom does
  // not go in alone. In dungeon 3 both have to agree before they enter, and both have to report
  // that they are prepared before its time starts and its three monsters are there.
  two.run(R"(
    ann.entity.name = "Ann"
    tom.entity.level, ann.entity.level = 20, 9
    takeIn(tom, ann)

    local call, told = Player.call, {}
    function Player:call(_, _, error, _, _, words) told[self] = error .. " " .. words[1] end
    ask(tom, "mission_action_req", "ACTION_ENTER_MISSION", 32)
    Player.call = call
    assert(told[tom] == "36806 Ann" and told[ann] == told[tom] and not tom.run)

    ask(tom, "mission_action_req", "ACTION_ENTER_MISSION", 3)
    for _, one in ipairs { tom, ann } do ask(one, "team_action_req", "ACTION_TEAM_ENTER_MISSION_PREPARE", 3, 1) end
    assert(tom.map == ann.map)
    ask(tom, "mission_action_req", "ACTION_PLAYER_PREPARED")
    assert(not tom.run.startedAt, "he waits for her")
    ask(ann, "mission_action_req", "ACTION_PLAYER_PREPARED")
    assert(#entities(ann.map, "Monster") == 3))");
  // The time of this dungeon is 180 seconds: after 179 the run still goes on, after 181 it has
  // ended for both and its monsters are gone.
  two.host.server.advance(179);
  two.run("assert(not tom.run.isOver and not ann.run.isOver)");
  two.host.server.advance(2);
  two.run("assert(tom.run.isOver and ann.run.isOver and #entities(ann.map, 'Monster') == 0)");
}

TEST(PracticeServer, AsksATeamAboutOneDungeonAfterTheOther) {
  TwoPlayers two;
  // Each yes counts for the dungeon that it names. Her yes to 32 does not complete the question
  // about 3, nor does her own question wipe out his earlier yes: as soon as she agrees to 3 as
  // well, both are in it.
  two.run(R"(
    local DEN, OTHER_DEN, READY = 3, 32, 1
    local function isReady(one, den) ask(one, "team_action_req", "ACTION_TEAM_ENTER_MISSION_PREPARE", den, READY) end
    tom.entity.level, ann.entity.level = 20, 20
    takeIn(tom, ann)
    ask(tom, "mission_action_req", "ACTION_ENTER_MISSION", DEN)
    ask(ann, "mission_action_req", "ACTION_ENTER_MISSION", OTHER_DEN)
    isReady(tom, DEN)
    isReady(ann, OTHER_DEN)
    assert(not tom.run, "she means another one")
    isReady(ann, DEN)
    assert(tom.run.instance.id == DEN and ann.run.instance.id == DEN))");
}

TEST(PracticeServer, TakesATeamToABossWithoutItsTownspeople) {
  TwoPlayers two;
  // Edda is below level 20, which would keep a player out. As one of the townspeople she neither
  // blocks the team nor comes along: the two players share the map of the boss, while she stays on
  // that of her home.
  two.run(R"(
    tom.entity.level, ann.entity.level = 20, 20
    takeIn(tom, ann)
    local edda, LEVEL_20 = person "Edda", 802
    takeIn(tom, edda)
    ask(tom, "mission_action_req", "ACTION_ENTER_MISSION", LEVEL_20)
    for _, one in ipairs { tom, ann, edda } do
      ask(one, "team_action_req", "ACTION_TEAM_ENTER_MISSION_PREPARE", LEVEL_20, 1)
    end
    assert(edda.entity.level < 20 and tom.map == ann.map and tom.run.map == 802 and edda.map == edda.home.map))");
}

TEST(PracticeServer, WaitsForNobodyLongAndTellsHimHowTheDungeonEnded) {
  TwoPlayers two;
  two.run(R"(
    ann.entity.level = 5
    takeIn(tom, ann)
    ask(tom, "mission_action_req", "ACTION_ENTER_MISSION", 3)
    for _, one in ipairs { tom, ann } do ask(one, "team_action_req", "ACTION_TEAM_ENTER_MISSION_PREPARE", 3, 1) end
    ask(tom, "mission_action_req", "ACTION_PLAYER_PREPARED"))");
  // ann never says that she is prepared. After 11 seconds the fight has begun all the same,
  // otherwise there would be nothing to slay below.
  two.host.server.advance(11);
  // slayAll looks up the monsters anew at each call, because the leader appears only when the
  // first wolves have fallen. When ann reports after the end, her run has to be over as well, or
  // she would wait in a dungeon that is finished.
  two.run(R"(
    local function slayAll()
      for _, wolf in ipairs(entities(tom.map, "Monster")) do hurt(tom.entity, wolf, wolf.cur_hp) end
    end
    slayAll()
    assert(not tom.run.isOver, "their leader comes")
    slayAll()
    assert(tom.run.isOver)
    ask(ann, "mission_action_req", "ACTION_PLAYER_PREPARED")
    assert(ann.run.isOver))");
}

TEST(PracticeServer, GivesATeamToItsNextPlayerAndLetsTownspeopleGo) {
  TwoPlayers two;
  two.run(R"(
    ask(tom, "team_action_req", "ACTION_TEAM_CREATE")
    ask(tom, "team_action_req", "ACTION_TEAM_INVITE", person("Falk").character.dbid))");
  // Falk needs a moment to accept; those who live in the town answer with time and not within the
  // request.
  two.host.server.advance(2);
  // Without an invitation her acceptance changes nothing, and at her first level neither does his
  // consent to her application. When tom leaves, the lead goes to ann and not to Falk, who has
  // been in the team longer: her right to send Falk away proves it. When she leaves as the last
  // player, the team is dissolved rather than left to him. The "or 0" is there because team_id may
  // not be set yet.
  two.run(R"(
    local falk, id = person "Falk", tom.entity.team_id
    ask(ann, "team_action_req", "ACTION_TEAM_ACCEPT_INVITE", id)
    assert((ann.entity.team_id or 0) == 0, "nobody has invited her")
    ask(ann, "team_action_req", "ACTION_TEAM_APPLY", id)
    ask(tom, "team_action_req", "ACTION_TEAM_ACCEPT_APPLY", ann.character.dbid)
    assert((ann.entity.team_id or 0) == 0, "at her level she sees no team")
    ann.entity.level = 5
    takeIn(tom, ann)
    assert(falk.entity.team_id == id and ann.entity.team_id == id)
    ask(tom, "team_action_req", "ACTION_TEAM_LEAVE")
    ask(ann, "team_action_req", "ACTION_TEAM_KICK", falk.character.dbid)
    assert(falk.entity.team_id == 0, "she leads the team now")
    takeIn(ann, falk)
    ann:leave()
    assert(falk.entity.team_id == 0))");
}

TEST(PracticeServer, FillsAGuildWithInvitedAndAcceptedPlayersUpToItsLastPlace) {
  TwoPlayers two;
  // The guild is filled to 29 of its 30 places with invented members, so that of the two
  // applications only one can succeed. owls has no local in front, as the next run needs it.
  two.run(R"(
    for _, one in ipairs(guilds()) do
      if one.name == "Silver Owls" then owls = one end
    end
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_RESPONE_JOIN_REQ", 2, 0, owls.dbid, 0)
    assert(#owls.members == 1, "nobody has invited him")
    while #owls.members < 29 do table.insert(owls.members, { dbid = stranger("Owl", {}).dbid, post = 4 }) end
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_APPLY_JOIN_REQ", owls.dbid)
    ask(ann, "alliance_action_req", "ACTION_ALLIANCE_APPLY_JOIN_REQ", owls.dbid))");
  // Applications are not answered at once: after 31 seconds tom, who asked first, has the last
  // place.
  two.host.server.advance(31);
  // An invitation does not open a 31st place, but it remains valid: once a member is removed, the
  // same answer lets her in. The one removed is the second in the list, since the first is the
  // leader. At the end tom is made vice leader, which is enough to expel her but not the leader.
  two.run(R"(
    assert(tom.entity.alliance_name == "Silver Owls" and (ann.entity.alliance_state or 0) == 0)
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_INVITE_JOIN_REQ", ann.character.dbid)
    ask(ann, "alliance_action_req", "ACTION_ALLIANCE_RESPONE_JOIN_REQ", 2, 0, owls.dbid, 0)
    assert(#owls.members == 30)
    table.remove(owls.members, 2)
    ask(ann, "alliance_action_req", "ACTION_ALLIANCE_RESPONE_JOIN_REQ", 2, 0, owls.dbid, 0)
    assert(ann.entity.alliance_name == "Silver Owls")
    local LEADER, VICE_LEADER = owls.members[1].dbid, 2
    tom.entity.alliance_post = VICE_LEADER
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_KICKOUT_REQ", LEADER)
    assert(owls.members[1].dbid == LEADER, "nobody expels those above him")
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_KICKOUT_REQ", ann.character.dbid)
    assert(ann.entity.alliance_state == 0))");
}

TEST(PracticeServer, LeavesAGuildItsOneLeader) {
  TwoPlayers two;
  // Each step gives the posts of tom and ann, 1 being the leader and 4 a plain member. The leader
  // can neither make a second one, nor lower himself, nor hand the lead to himself, so "1 4" stays
  // three times. Making her vice leader gives "1 2". Only the transfer moves the lead, and it
  // turns him into a plain member: "4 1".
  two.run(R"(
    local function postsAfter(action, ...)
      ask(tom, "alliance_action_req", action, ...)
      return tom.entity.alliance_post .. " " .. ann.entity.alliance_post
    end
    give(tom, 1, 100000)
    give(tom, 4001, 1)
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_CREATE_REQ", "Owls")
    command.join(ann, "Owls")
    local GRANT, LEADER, VICE_LEADER, MEMBER = 2, 1, 2, 4
    local toms, anns = tom.character.dbid, ann.character.dbid
    assert(postsAfter("ACTION_ALLIANCE_GRANT_POST_REQ", anns, GRANT, LEADER) == "1 4")
    assert(postsAfter("ACTION_ALLIANCE_GRANT_POST_REQ", toms, GRANT, MEMBER) == "1 4")
    assert(postsAfter("ACTION_ALLIANCE_TRANS_POST_REQ", toms) == "1 4")
    assert(postsAfter("ACTION_ALLIANCE_GRANT_POST_REQ", anns, GRANT, VICE_LEADER) == "1 2")
    assert(postsAfter("ACTION_ALLIANCE_TRANS_POST_REQ", anns) == "4 1"))");
}

TEST(PracticeServer, PaysBackWhatNobodyTakesOfARedEnvelope) {
  TwoPlayers two;
  // He owns just the 100 diamonds that he puts into the envelope for five. Nobody takes a share,
  // and as he is the only member, the guild ends when he leaves it. All 100 then have to come back
  // as an attachment of a letter, which is why letters are added up here and not his purse.
  two.run(R"(
    local function diamondsInLetters()
      local sum = 0
      for _, letter in ipairs(tom:saved("mails")) do
        for _, item in ipairs(letter.mail_attachs) do sum = sum + (item.item_id == 2 and item.item_cnt or 0) end
      end
      return sum
    end
    give(tom, 1, 100000)
    give(tom, 2, 100)
    give(tom, 4001, 1)
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_CREATE_REQ", "Owls")
    ask(tom, "red_envelope_action_req", "ACTION_RED_ENVELOPE_MANL_REQ", 100, 5, "For all")
    assert(diamondsInLetters() == 0)
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_ACTIVE_QUIT_REQ")
    assert(diamondsInLetters() == 100, "the guild has ended with him"))");
}

// For one evening the device's clock is a year ahead.
TEST(PracticeServer, LosesNoSignInToAClockThatWasWrong) {
  TwoPlayers two;
  // The true day is remembered in a global, so that both clocks below are counted from it and not
  // from the one that was set last.
  two.run("today = now() ask(tom, 'welfare_req', 'ACTION_WELFARE_SIGN_IN_DAY_REWARD_REQ')");
  // A year ahead the list of his days is empty, and back at today his one day has to be in it
  // again. A server that cleared the list for good at the wrong date would give 0 twice.
  for (const auto& [days, signedIn] : {std::pair(365, "0"), {0, "1"}}) {
    two.run(fmt("setClock(today + 86400 * {0})", days));
    two.host.server.advance(1);
    EXPECT_EQ(two.run("return #tom:saved('welfare').days"), signedIn);
  }
}

TEST(PracticeServer, KeepsNobodysMoneyLongerThanTheClockWasWrong) {
  TwoPlayers two;
  // All his deeds fall into the day that is a year ahead, and then the clock goes back. Whatever
  // counted its time from the date of the deed would now hold his money for a year more.
  two.run(R"(
    today = now()
    give(tom, 1, 100000)
    give(tom, 2, 210)
    give(tom, 4001, 1)
    setClock(today + 365 * 86400)
    beginDay(tom)
    ask(tom, "investment_req", "ACTION_MONTH_INVESTMENT_INVEST_REQ")
    ask(tom, "free_buy_req", "ACTION_FREE_BUY_DEPOSIT", 19, 1)
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_CREATE_REQ", "Owls")
    ask(tom, "red_envelope_action_req", "ACTION_RED_ENVELOPE_MANL_REQ", 100, 5, "For all")
    ask(tom, "trade_action_req", "ACTION_TRADE_WISH_ADD", 104, 1, 10)
    setClock(today)
    ask(tom, "free_buy_req", "ACTION_FREE_BUY_QUERY_INFO"))");
  two.host.server.advance(61);
  // Counted after the first minute with the right clock, so that the one letter more can only come
  // from the day that follows. The 61 seconds beyond 86400 put the clock just past the full day.
  two.run("letters = #tom:saved('mails') setClock(today + 86400 + 61)");
  two.host.server.advance(61);
  two.run(R"(
    assert(#tom:saved("mails") == letters + 1, "the rest of his envelope")
    ask(tom, "free_buy_req", "ACTION_FREE_BUY_DRAW", 19, 1)
    assert(tom.entity.money_bind_diamond == 50, "the price of the wings")
    ask(tom, "investment_req", "ACTION_MONTH_INVESTMENT_REWARD_REQ", 1)
    assert(tom.entity.money_bind_diamond > 50, "the next day of his investment")
    setClock(today + 4 * 86400))");
  // Four days after the correction his order must have left the market; it too was dated a year
  // ahead.
  two.host.server.advance(61);
  two.run("for _, one in pairs(memory.market.orders) do assert(one.buyer ~= tom.entity.dbid, 'his order') end");
}

TEST(PracticeServer, SellsWhatLastsWhateverTheClockDoes) {
  TwoPlayers two;
  // What he has bought lasts 30 days. A moment at day -400 must not end it: on day 29 both still
  // hold, on day 30 the package is over. Then he pays again while the clock is at day 365 and goes
  // back to day 31. Of the 50 days that follow, exactly 30 bring a share, neither none nor all.
  two.run(R"(
    today = now()
    function setDay(day)
      setClock(today + day * 86400)
      beginDay(tom)
    end
    local VIP_CARD, PACKAGE, SHARE_WAITS = 2101, 3, 2
    local function hasPackage() return tom:saved("package").status == SHARE_WAITS end
    fire("use", tom, VIP_CARD, 1)
    command.pay(tom, PACKAGE)
    setDay(-400)
    setDay(29)
    assert(tom.entity.vip_right_level > 0 and hasPackage(), "the clock was behind for a moment")
    setDay(30)
    assert(not hasPackage(), "it has ended")

    setDay(365)
    command.pay(tom, PACKAGE)
    local shares = 0
    for day = 31, 80 do
      setDay(day)
      if hasPackage() then shares = shares + 1 end
      ask(tom, "charge_req", "ACTION_CHARGE_PACKAGE_REWARD")
    end
    assert(shares == 30, "he has paid while it was ahead"))");
}

// The same two on one server after another, which remember what the last one kept.
struct Restarts {
  // The old server ends before the new one reads accounts.lua, so what the old one kept is there.
  // References to the earlier TwoPlayers, and its tom and ann, are invalid after this call.
  TwoPlayers& next() {
    two.reset();
    return two.emplace(practice::Server::Setup{.memory = folder / "accounts.lua"});
  }
  // Stands before two, so that the folder is deleted only after the server that writes into it has
  // ended.
  const TemporaryFolder folder;
  std::optional<TwoPlayers> two;
};

TEST(PracticeServer, PaysEachRewardOnce) {
  Restarts servers;
  // Kept as text and put in front of each run that needs it, because a local function of Lua ends
  // with its chunk. Coins of all purses and pieces in all bags go into one sum, so a reward counts
  // wherever it lands.
  const std::string thingsOf = R"(
    local function thingsOf(player)  -- also each coin is one
      local sum = 0
      for _, purse in pairs(bags.purses) do sum = sum + (player.entity[purse] or 0) end
      for _, cells in pairs(player.character.bags) do
        for _, item in pairs(cells) do sum = sum + item.item_cnt end
      end
      return sum
    end)";
  // Asks for rewards of several kinds, the notice even under two texts: its reward belongs to the
  // notice's number and must not come again when the text has changed.
  const auto ownsAfterAskingForAll = [&] {
    return servers.two->run(thingsOf + R"(
      local ISLANDS, NEAR, SAND, PAID = 3, 1, 1, 0
      ask(tom, "activity_req", "ACTION_ACTIVITY_EXPLORE_MAP_REQ", ISLANDS, NEAR, SAND)
      ask(tom, "lottery_req", "ACTION_LOTTERY_RUN", 1, 7, PAID)  -- seven have no price
      ask(tom, "bind_mobile_action_req", "ACTION_GET_VERIFICATION_CODE", "555")
      ask(tom, "bind_mobile_action_req", "ACTION_BIND_MOBILE", "1234")
      for _, text in ipairs { "old", "new" } do fire("announcement_req", tom, 5361, { text }) end
      return thingsOf(tom))");
  };
  const std::string before = servers.next().run(thingsOf + " give(tom, 4502, 10) return thingsOf(tom)");
  const std::string once = ownsAfterAskingForAll();
  // Proves that the first round did pay; without it the equal sums below would also hold if
  // nothing was ever given.
  EXPECT_GT(parse<int32_t>(once), parse<int32_t>(before));
  EXPECT_EQ(ownsAfterAskingForAll(), once);
  servers.next();
  // The saved accounts have to remember what was paid, or a restart would open every reward again.
  EXPECT_EQ(ownsAfterAskingForAll(), once);
}

TEST(PracticeServer, HidesTheBagsOfADinnerOnceForEachGuest) {
  TwoPlayers two;
  // The dinner is held at a certain hour, so the clock is first moved to 12:05 on the third day of
  // a week.
  two.run("command.nextTime(tom, 3, 1205)");
  const auto goldAfterAVisit = [&] {
    two.run("enterInstance(tom, 4002)");
    two.host.server.advance(2);
    return two.run(R"(
      for _, bag in ipairs(entities(tom.map, "DropItem")) do fire("pickup_item_req", tom, bag.id) end
      ask(tom, "mission_action_req", "ACTION_QUIT_MISSION")
      return tom.entity.money_gold)");
  };
  EXPECT_EQ(goldAfterAVisit(), "700");
  EXPECT_EQ(goldAfterAVisit(), "700");
  // A week back is a day on which he has not been a guest yet, so the bags are there again and
  // bring 600 more. Remembering only that his last visit lies later than today would have shut him
  // out.
  two.run("setClock(now() - 7 * 86400)");
  EXPECT_EQ(goldAfterAVisit(), "1300") << "the clock was ahead";
}

TEST(PracticeServer, CountsAPieceThatComesBackToTheDepotOnce) {
  TwoPlayers two;
  // The first donation brings as many points for the depot as contribution. He spends the points
  // to take the same sword back and donates it again. The points have to return, since the depot
  // has the sword once more, but the contribution stays as it was; otherwise one sword could be
  // carried to and fro for ever.
  two.run(R"(
    local SWORD = 1000013
    command.join(tom, "Stone Tower")
    local function donate()
      for cell, item in pairs(bags.cells(tom, 1)) do
        if item.item_id == SWORD then
          return ask(tom, "alliance_action_req", "ACTION_ALLIANCE_DONATE_ITEM_REQ", cell, SWORD)
        end
      end
    end
    donate()
    local depot, once = guildWith(tom.entity.alliance_id).depot, tom.entity.alliance_contribution
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_EXCHANGE_ITEM_REQ", depot[#depot].cell)
    assert(once > 0 and tom.entity.alliance_pkg_score == 0)
    donate()
    assert(tom.entity.alliance_pkg_score == once and tom.entity.alliance_contribution == once))");
}

TEST(PracticeServer, KeepsASuitForThePiecesThatFitIt) {
  Restarts servers;
  // suitWith looks for the sword in the bag, puts it on and gives the level of its suit. If the
  // sword is not worn afterwards the answer is false, so that a refused change cannot pass for
  // level 0.
  const std::string wear = R"(
    local STEEL, RUSTY = 1000012, 1000011
    local function suitWith(sword)
      for cell, item in pairs(bags.cells(tom, 1)) do
        if item.item_id == sword then ask(tom, "equip_action_req", "ACTION_EQUIP_PUT_REQ", cell, sword) break end
      end
      return bags.cells(tom, 3)[1].item_id == sword and (bags.cells(tom, 3)[1].suit_level or 0)
    end)";
  // The steel sword is taken off before the other one is put on. That way its suit only rests: the
  // rusty one does not fit and shows 0.
  servers.next().run(wear + R"(
    give(tom, 4705, 2)
    ask(tom, "equip_action_req", "ACTION_EQUIP_SUT_REQ", 1, STEEL)
    ask(tom, "equip_action_req", "ACTION_EQUIP_OFF_REQ", 1, STEEL)
    assert(suitWith(RUSTY) == 0))");
  // In the next server the steel sword has its suit again. This time the rusty one takes its place
  // directly, which breaks the suit for good, so that the steel one has 0 as well.
  servers.next().run(wear + R"(
    assert(suitWith(STEEL) == 1)
    assert(suitWith(RUSTY) == 0)
    assert(suitWith(STEEL) == 0, "his client has asked him whether to break it"))");
}

TEST(PracticeServer, BringsWhoWasLetPastALastStepBackToIt) {
  Restarts servers;
  // Both values are written straight into his state, beyond the last step that the tables know.
  servers.next().run(R"(
    tom:saved("daily").level = 9
    bags.cells(tom, 3)[1].cast_soul = { cur_state = 1, cur_level = 9, cur_stair = 5 })");
  // On loading they are brought back to steps that exist, 9 to 2 for the daily level, and stair 5
  // with level 9 to stair 1 with level 6. A step without a row would leave him with no way on.
  servers.next().run(R"(
    local soul = bags.cells(tom, 3)[1].cast_soul
    assert(soul.cur_stair == 1 and soul.cur_level == 6)
    assert(tom:saved("daily").level == 2))");
}

// Each thing that comes into a full bag calls the pet.
TEST(PracticeServer, SaysThatAPetIsFullWhenThereIsSomethingToEat) {
  TwoPlayers two;
  // The pet is set to the last row of its table, so it can take nothing more. An empty meal has to
  // pass in silence, and only one with a sword in it brings the notice. The wrapper counts the
  // notices and hands each call on, so the client is still told.
  two.run(R"(
    local PET, SWORD, tips = 1, 1000012, 0
    ask(tom, "pet_action_req", "ACTION_PET_REQ", PET)
    tom:saved("pets")[PET].devourLevel, tom.entity.level = #tables.pet_devour_level, 60
    local call = Player.call
    function Player:call(method, ...)
      if method == "SysInfoResp" then tips = tips + 1 end
      return call(self, method, ...)
    end
    ask(tom, "pet_action_req", "ACTION_PET_DEVOUR_REQ", PET, {})
    assert(tips == 0)
    ask(tom, "pet_action_req", "ACTION_PET_DEVOUR_REQ", PET, { { 1, SWORD, 1 } })
    assert(tips == 1))");
}

// The functions are global, so that later runs can call them too. The names are set because person
// looks people up by name, and befriend comes before the proposal. marry asserts the couple, so
// that a test built on it fails there and not later.
const char* const kProposal = R"(
  tom.entity.name, ann.entity.name = "Tom", "Ann"
  function propose(name)
    command.befriend(tom, name, 300)
    ask(tom, "marriage_action_req", "ACTION_MARRIAGE_PROPOSE", person(name).character.dbid, 1)
  end
  function marry()
    propose "Ann"
    ask(ann, "marriage_action_req", "ACTION_MARRIAGE_PROPOSE_RESPONSE", tom.character.dbid, 1)
    assert(coupleOf(tom.character.dbid))
  end
)";

TEST(PracticeServer, PaysBackAProposalThatNobodyAnswers) {
  Restarts servers;
  // He has exactly the 500 that the proposal costs, so his gold tells at each moment whether it
  // has been paid back.
  servers.next().run(kProposal + std::string("tom.entity.money_gold = 500 propose 'Ann'"));
  const auto gold = [&] { return servers.two->run("return tom.entity.money_gold"); };
  servers.two->host.server.advance(5 * 60);
  EXPECT_EQ(gold(), "0") << "she may still answer";
  // The proposal waits five minutes: after 300 seconds the gold is still out, after 306 it has
  // returned.
  servers.two->host.server.advance(6);
  EXPECT_EQ(gold(), "500");
  servers.two->run("propose 'Ann'");
  EXPECT_EQ(gold(), "0");
  // This time the server ends while the proposal is open. The next one finds it among the saved
  // accounts and pays it back when it starts.
  servers.next();
  EXPECT_EQ(gold(), "500");
}

// The server opens nine days before each of its evenings, so each is the festival's first one.
TEST(PracticeServer, GivesTheFestivalsFirstGiftOnEachEveningOnce) {
  Restarts servers;
  // Asks twice each time, so that a second gift on the same day would show at once as 10 instead
  // of 5.
  const auto hammersAfterAskingTwice = [&] {
    return servers.two->run(R"(
      for _ = 1, 2 do ask(tom, "activity_req", "ACTION_ACTIVITY_AWARD_LIMIT_LOGIN_REQ", 1, 1, 1) end
      return owned(tom, 4501))");
  };
  servers.next();
  EXPECT_EQ(hammersAfterAskingTwice(), "5");
  servers.next();
  EXPECT_EQ(hammersAfterAskingTwice(), "5") << "it is still the same day";
  // Moves the festival that he remembers one day back. The one that the server opens now is then
  // another for him, and its first gift is due again.
  servers.two->run("local festival = tom:saved('festival') festival.opening = festival.opening - 1");
  EXPECT_EQ(hammersAfterAskingTwice(), "10") << "the last evening was yesterday";
}

TEST(PracticeServer, TellsALeaderAtOnceWhatANewMemberBrings) {
  TwoPlayers two;
  // The condition is set to two members, so that ann alone decides it. The states are taken from
  // the messages to tom: 1 when he has founded the guild, 2 as soon as she joins. No time is
  // advanced in between, so the second message has to go out with her joining and not at some
  // later check.
  EXPECT_EQ(two.run(R"(
    local call, states = tom.call, {}
    function tom.call(self, method, action, errorId, message, ...)
      if action == actionId "ACTION_ACTIVITY_UPDATE_BUILD_GUILD_RESP" then
        table.insert(states, PbActBuildGuildInfo(message).actBuildGuildData[1].status)
      end
      return call(self, method, action, errorId, message, ...)
    end
    tables.event_cnds[4515].conds = "901=2"
    give(tom, 1, 100000)
    give(tom, 4001, 1)
    ask(tom, "alliance_action_req", "ACTION_ALLIANCE_CREATE_REQ", "Owls")
    command.join(ann, "Owls")
    return table.concat(states, " "))"),
            "1 2");
}

TEST(PracticeServer, WithdrawsAllOtherProposalsOfACouple) {
  TwoPlayers two;
  // Three proposals are open at once: tom's to Clara and to Ann for 500 each, and Ann's to Tom for
  // 500, which leaves both without gold. Clara is hushed, so she does not answer. He accepts
  // Ann's, so his 1000 have to return and hers stay spent. Each player's call is wrapped to write
  // down who is told what about a proposal.
  two.run(kProposal + std::string(R"(
    local heard = {}
    for _, one in ipairs { tom, ann } do
      local call = one.call
      one.call = function(self, method, action, errorId, code, ...)
        if method == "OnMarriageResp" then table.insert(heard, self.entity.name .. errorId .. code) end
        return call(self, method, action, errorId, code, ...)
      end
    end
    tom.entity.money_gold, ann.entity.money_gold = 1000, 500
    command.hush(tom, "Clara")
    propose "Clara"
    propose "Ann"
    command.befriend(ann, "Tom", 300)
    ask(ann, "marriage_action_req", "ACTION_MARRIAGE_PROPOSE", tom.character.dbid, 1)
    assert(tom.entity.money_gold + ann.entity.money_gold == 0)
    ask(tom, "marriage_action_req", "ACTION_MARRIAGE_PROPOSE_RESPONSE", ann.character.dbid, 1)
    assert(coupleOf(tom.character.dbid))
    assert(tom.entity.money_gold >= 1000 and ann.entity.money_gold < 500, "only hers has been paid for")
    function said() return table.concat(heard, " ") end)"));
  const std::string before = two.run("return said()");
  // Longer than the five minutes that a proposal waits: had those of the couple only been hidden,
  // they would run out now and send a refusal.
  two.host.server.advance(6 * 60);
  EXPECT_EQ(two.run("return said()"), before) << "nobody is told of a refusal";
}

TEST(PracticeServer, WritesToWhomeverHasBeenLeft) {
  Restarts servers;
  // Only letters about a divorce count. The first finds her in the game and is there at once. At
  // the second she has left, so her old object, which is no longer hers, has to stay at one
  // letter.
  servers.next().run(kProposal + std::string(R"(
    function part() ask(tom, "marriage_action_req", "ACTION_MARRIAGE_DIVORCE") end
    function letters()
      local count, DIVORCE = 0, 10
      for _, letter in ipairs(ann:saved("mails")) do count = count + (letter.send_reason == DIVORCE and 1 or 0) end
      return count
    end
    tom.entity.money_gold = 1000
    marry()
    part()
    assert(letters() == 1)
    marry()
    ann:leave()
    part()
    assert(letters() == 1))"));
  // The second letter went to her saved account instead, where she finds it after the restart,
  // with his name in it.
  EXPECT_EQ(servers.next().run("return #ann:saved('mails') .. ' ' .. ann:saved('mails')[2].mail_formats"), "2 Tom");
}

TEST(PracticeServer, LeavesTheBabiesOfACoupleToTheNextMarriageOfEach) {
  TwoPlayers two;
  // Six bottles bring the baby to level 2 with 10 points before the divorce. Both then turn to
  // somebody else, so that each has to take it along into another marriage.
  two.run(kProposal + std::string(R"(
    local STORKS_LETTER, MILK = 4203, 4202
    function feed(count)
      give(tom, MILK, count)
      ask(tom, "baby_req", "ACTION_BABY_PROMOTE_REQ", 1, MILK, count)
    end
    function babyOf(one)
      local baby = coupleOf(one.character.dbid).babies[1]
      return baby.level .. "/" .. baby.exp
    end
    tom.entity.money_gold = 1000
    marry()
    give(tom, STORKS_LETTER, 1)
    ask(tom, "baby_req", "ACTION_BABY_ACTIVATION_REQ", 1)
    feed(6)
    ask(tom, "marriage_action_req", "ACTION_MARRIAGE_DIVORCE")
    propose "Clara"
    command.woo(ann, "Bertram"))"));
  // Time for Clara to accept and for Bertram to propose.
  two.host.server.advance(2);
  // He feeds his ten bottles more and reaches 3/10, while hers stays at 2/10. Each has a baby of
  // their own from the divorce on; with a shared one both would show the same.
  EXPECT_EQ(two.run(R"(
    ask(ann, "marriage_action_req", "ACTION_MARRIAGE_PROPOSE_RESPONSE", person("Bertram").character.dbid, 1)
    feed(10)
    return babyOf(tom) .. " " .. babyOf(ann))"),
            "3/10 2/10");
}

TEST(PracticeServer, PaysTheLoversDenTwiceWhenBothHaveChosenTheSameCard) {
  TwoPlayers two;
  // Both enter under one new number, so that they share a run, and each run starts with both
  // prepared. The entries are set to 3 because three runs follow. threadsFor gives what the run
  // adds and not what he owns.
  two.run(R"(
    local RED_THREAD, DEN, LOVERS_DENS = 4201, 4201, 18
    for _, one in ipairs { tom, ann } do
      ask(one, "mission_action_req", "ACTION_CLIENT_GET_MISSION_TYPE_INFOS", LOVERS_DENS)
      one:saved("dungeons")[DEN].times = 3
    end
    function threadsFor(card, other)
      local before, number = owned(tom, RED_THREAD), newId()
      for _, one in ipairs { tom, ann } do enterInstance(one, DEN, number) end
      for _, one in ipairs { tom, ann } do ask(one, "mission_action_req", "ACTION_PLAYER_PREPARED") end
      ask(tom, "mission_action_req", "ACTION_MISSION_LOVE_REWARD_CHOOSE", card)
      if other then ask(ann, "mission_action_req", "ACTION_MISSION_LOVE_REWARD_CHOOSE", other) end
      finishRun(tom, 1)
      return owned(tom, RED_THREAD) - before
    end)");
  EXPECT_EQ(two.run("return threadsFor(1, 2)"), "5");
  // The same card from both doubles the 5 threads. In the third run she chooses nothing, and her
  // earlier 2 must not count as a choice for it.
  EXPECT_EQ(two.run("return threadsFor(2, 2)"), "10");
  EXPECT_EQ(two.run("return threadsFor(2)"), "5") << "her card was for the last time";
}

TEST(PracticeServer, TeachesAtAFeastUntilItsHourIsOver) {
  TwoPlayers two;
  // The feast is booked at nine for the hour of ten, and the guests go in when the clock has
  // reached ten.
  two.run(kProposal + std::string(R"(
    tom.entity.money_gold = 500
    marry()
    command.hour(tom, 9)
    ask(tom, "marriage_action_req", "ACTION_MARRIAGE_BOOK_WEDDING", 10)
    command.hour(tom, 10)
    enterInstance(tom, 4202))"));
  const auto experienceAfter = [&](double seconds) {
    two.host.server.advance(seconds);
    return parse<int32_t>(two.run("return tom.entity.exp or 0"));
  };
  const int32_t soon = experienceAfter(3);
  EXPECT_GT(soon, 0);
  // He stays in the hall while the hour passes. Ten more seconds then bring him nothing, so the
  // teaching ends with the hour and not with his leaving.
  two.run("command.hour(tom, 11)");
  EXPECT_EQ(experienceAfter(10), soon);
}

TEST(PracticeServer, GivesTheEntryThatAPartnerPaysForToWhoeverAsked) {
  Restarts servers;
  const std::string accounts = R"(
    local told = ""
    for _, one in ipairs { tom, ann } do
      ask(one, "mission_action_req", "ACTION_CLIENT_GET_MISSION_TYPE_INFOS", 18)
      told = told .. one.entity.money_gold .. " for " .. one:saved("dungeons")[4201].times .. ", "
    end
    return told)";
  // marry takes his 500, so that he has nothing left and each further entry has to come out of her
  // 350, which are just the prices 50, 100 and 200.
  servers.next().run(kProposal + std::string(R"(
    tom.entity.money_gold = 500
    marry()
    ann.entity.money_gold, ann.entity.vip_right_level = 350, 2
    function wish() ask(tom, "mission_action_req", "ACTION_MISSION_QUEST_LOVE_BUY_TIMES") end
    function buy() ask(ann, "mission_action_req", "ACTION_MISSION_TYPE_BUY_TIMES", 4201) end)"));
  TwoPlayers& two = *servers.two;
  EXPECT_EQ(two.run(accounts), "0 for 1, 350 for 1, ");
  // He has wished for it, so her purchase gives the entry to him: 50 leave her purse and his count
  // goes from 1 to 2.
  two.run("wish() buy()");
  EXPECT_EQ(two.run(accounts), "0 for 2, 300 for 1, ");
  // After she has declined, the same purchase is for herself. Its price is 100, as it rises with
  // each that she pays, whoever gets the entry.
  two.run("wish() ask(ann, 'mission_action_req', 'ACTION_MISSION_RESP_LOVE_QUEST_BUY_NO') buy()");
  EXPECT_EQ(two.run(accounts), "0 for 2, 200 for 2, ");
  two.run("wish()");
  // A wish holds for two minutes; after 121 seconds her purchase is her own again.
  two.host.server.advance(121);
  two.run("buy()");
  EXPECT_EQ(two.run(accounts), "0 for 2, 0 for 3, ");
  EXPECT_EQ(servers.next().run(accounts), "0 for 2, 0 for 3, ");
}

// Whom he marries again gives him no second box, and pays for no more entries than a day has.
TEST(PracticeServer, TakesFromAPartnerInTownWhatSheHasSaved) {
  TwoPlayers two;
  // Enough gold for two proposals to the same woman at 500 each, and no bound diamonds, so that
  // the purse shows the box alone.
  two.run(kProposal + std::string("tom.entity.money_gold, tom.entity.money_bind_diamond = 1000, 0"));
  for (int i = 0; i < 2; i++) {
    two.run("propose 'Anna'");
    two.host.server.advance(2);
    two.run("ask(tom, 'marriage_action_req', 'ACTION_MARRIAGE_ASK_BOX')");
    two.host.server.advance(2);
    two.run("ask(tom, 'marriage_action_req', 'ACTION_MARRIAGE_GET_BOX', 0)");
    // In the second round, after a divorce and another wedding, it must still be 80: the box
    // belongs to him and not to the marriage.
    EXPECT_EQ(two.run("return tom.entity.money_bind_diamond"), "80");
    if (i == 0) two.run("ask(tom, 'marriage_action_req', 'ACTION_MARRIAGE_DIVORCE')");
  }
  two.run("ask(tom, 'mission_action_req', 'ACTION_CLIENT_GET_MISSION_TYPE_INFOS', 18)");
  // Five wishes, of which three are granted: he starts with one entry and ends with four.
  for (int i = 0; i < 5; i++) {
    two.run("ask(tom, 'mission_action_req', 'ACTION_MISSION_QUEST_LOVE_BUY_TIMES')");
    two.host.server.advance(2);
  }
  EXPECT_EQ(two.run("return tom:saved('dungeons')[4201].times"), "4");
}

TEST(PracticeServer, KeepsTheBossOfAGuildWhileItsFighterIsAwayForAMoment) {
  TwoPlayers two;
  // The guild's fight is opened by hand, for today. The monster spawned with tom's id as its
  // avatar is his pet, which has to stay in the fight as he does.
  two.run(R"(
    for _, one in ipairs { tom, ann } do command.join(one, "Stone Tower") end
    local guild, OPEN = guildWith(tom.entity.alliance_id), 1
    guild.boss.enter_state, guild.bossDay = OPEN, serverDay()
    enterInstance(tom, 4001)
    pet = spawnMonster(101, tom.map, 20, 20, { avatar_id = tom.entity.id }))");
  two.host.server.advance(2);
  // The blow of 10 leaves a mark by which the boss can be known again. lost breaks the connection
  // without a farewell, unlike leave.
  two.run(R"(
    assert(pet:isAlive())
    boss = entities(tom.map, "Monster")[2]
    hurt(tom.entity, boss, 10)
    host.lost(tom.session))");
  two.host.server.advance(3);
  // Three seconds later he is hidden and no longer a foe to strike at, but his place is still
  // kept. ann now enters the same hall.
  two.run("assert(tom.entity.isHidden) enterInstance(ann, 4001)");
  two.host.server.advance(2);
  // The boss has neither healed nor been made anew for her, and his 10 points still stand under
  // his character in the damage of the run.
  two.run(R"(
    assert(boss:isAlive() and boss.cur_hp == boss.max_hp - 10)
    assert(ann.run.fight.damage[tom.character.dbid] == 10))");
}

TEST(PracticeServer, ListsInEachTabWhomItsNameSays) {
  TwoPlayers two;
  // listed catches the answer by replacing Player.call for one request and puts it back. Clara is
  // made a friend and then moved to another map, so she has to leave the nearby tab and yet stay
  // in that of the friends. candidates is nil where nobody is listed, hence the "or {}".
  two.run(R"(
    local function listed(tab)
      local names, call = "", Player.call
      function Player:call(_, _, _, _, list)
        for _, one in ipairs(PbCandidateList(list).candidates or {}) do names = names .. one.name .. " " end
      end
      ask(tom, "team_action_req", "ACTION_TEAM_QUERY_CANDIDATE", tab)
      Player.call = call
      return names
    end
    local NEARBY, FRIENDS, GUILD = 1, 2, 3
    assert(listed(NEARBY):find "Anna" and listed(FRIENDS) == "" and listed(GUILD) == "")
    command.befriend(tom, "Clara", 1)
    command.join(tom, "Quiet Bell")
    person("Clara"):place(2, 10, 10)
    assert(not listed(NEARBY):find "Clara" and listed(FRIENDS) == "Clara " and listed(GUILD) == "Dorian Edda "))");
}

TEST(PracticeServer, UsesUpADungeonsEntryOnlyByAVictory) {
  TwoPlayers two;
  // A defeat and an early departure leave all three entries. The three victories then count down
  // 2, 1, 0, after which entering raises an error, which pcall turns into false.
  two.run(R"(
    tom.entity.level = 5
    local DEN, WON, LOST = 3, 1, 0
    local function entriesAfter(deed, ...)
      enterInstance(tom, DEN)
      ask(tom, "mission_action_req", "ACTION_PLAYER_PREPARED")
      ask(tom, "mission_action_req", deed, ...)
      ask(tom, "mission_action_req", "ACTION_QUIT_MISSION")
      return tom:saved("dungeons")[DEN].times
    end
    assert(entriesAfter("ACTION_FINISH_CLIENT_MISSION", LOST) == 3 and entriesAfter("ACTION_QUIT_MISSION") == 3)
    for left = 2, 0, -1 do assert(entriesAfter("ACTION_FINISH_CLIENT_MISSION", WON) == left) end
    assert(not pcall(enterInstance, tom, DEN)))");
}

// The hours are those of the treasure and of the hegemony.
TEST(PracticeServer, PaysForNoDungeonMoreOftenADayThanItHasEntries) {
  TwoPlayers two;
  // Anything that is stored in a bag counts as a gain, so a dungeon is known to pay without a list
  // of its rewards. timesPaid stops at the first visit that is refused or brings nothing. The
  // bound of 50 keeps it from running for ever in a dungeon that would always pay.
  two.run(R"(
    tom.entity.level = 50
    local gains, store = 0, bags.store
    function bags.store(...)
      gains = gains + 1
      return store(...)
    end
    local function isPaid()
      local before = gains
      ask(tom, "mission_action_req", "ACTION_PLAYER_PREPARED")
      ask(tom, "mission_action_req", "ACTION_FINISH_CLIENT_MISSION", 1)
      return gains > before
    end
    function timesPaid(instance)
      local times = 0
      while times < 50 and pcall(enterInstance, tom, instance) and isPaid() do times = times + 1 end
      ask(tom, "mission_action_req", "ACTION_QUIT_MISSION")
      return times
    end)");
  const auto paidInstances = [&](int32_t hhmm) {
    two.run(fmt("command.nextTime(tom, 7, {0})", hhmm));
    two.host.server.advance(2);
    // Goes through all instances in the order of their ids, so that a failure comes at the same
    // place each time. One of type 29 may pay once for each floor of the trial, the others as
    // often as daily_times says, and once where that is missing. The number of instances that paid
    // is returned for the checks below.
    return two.run(R"(
      local ids, paid = {}, 0
      for id in pairs(tables.instance) do table.insert(ids, id) end
      table.sort(ids)
      for _, id in ipairs(ids) do
        local TRIAL, times = 29, timesPaid(id)
        local most = tables.instance[id].type == TRIAL and #tables.artisan_trial_floor or tables.instance[id].daily_times
        assert(times <= (most or 1), "the instance " .. id .. " pays " .. times .. " times")
        if times > 0 then paid = paid + 1 end
      end
      return paid)");
  };
  // A lower bound, because the asserts inside would also hold if no dungeon paid at all.
  EXPECT_GT(parse<int32_t>(paidInstances(2005)), 15);
  // An hour later on the same day the entries are used up, so only the fight that has just begun
  // may still pay.
  EXPECT_EQ(paidInstances(2105), "1") << "the day's second hour has another fight";
  EXPECT_GT(parse<int32_t>(paidInstances(2005)), 10) << "a week later";
}

TEST(PracticeServer, KeepsAnEntryBackForWhoFightsInTheDungeonThatHeSweeps) {
  TwoPlayers two;
  // The dungeon has three entries, and he is inside it while he asks to sweep them all. Two are
  // swept and the third stays for the fight under way. Another sweep is refused with a notice that
  // says why. The victory then uses the last one; had it been swept, he would win without an entry
  // to pay with.
  two.run(R"(
    local DEN, TICKET, ALL, WON = 3, 4401, 1, 1
    give(tom, TICKET, 9)
    command.stars(tom, DEN, 3)
    enterInstance(tom, DEN)
    ask(tom, "mission_action_req", "ACTION_PLAYER_PREPARED")
    ask(tom, "mission_action_req", "ACTION_MOP_UP_MISSION", DEN, ALL)
    function on.refused(_, _, errorId) tip = errorId end
    ask(tom, "mission_action_req", "ACTION_MOP_UP_MISSION", DEN, ALL)
    assert(tom:saved("dungeons")[DEN].times == 1)
    assert(tables.system_info[tip].descript:find("the fight that you are in"))
    ask(tom, "mission_action_req", "ACTION_FINISH_CLIENT_MISSION", WON)
    assert(tom:saved("dungeons")[DEN].times == 0))");
}

TEST(PracticeServer, PaysInEachDungeonWhatItsPageShows) {
  PracticeHost host({.world = "none = 0"});
  // Compares for each dungeon the items that its rewards pay with those that its page shows. Both
  // lists are sorted, since the order does not matter, and table.move first copies the shown one,
  // so that sorting leaves the server's table as it is. The ids that differ are returned, and the
  // failure names them. The world script only sets a variable, as no inhabitants are needed.
  EXPECT_EQ(host.server.run(R"(
    local odd = {}
    for id, row in pairs(tables.instance_reward) do
      local paid = {}
      for _, reward in ipairs(row.reward_s or {}) do
        for _, item in ipairs(tables.item_reward[reward].item1) do table.insert(paid, item) end
      end
      local shown = table.move(row.reward_cap_show, 1, #row.reward_cap_show, 1, {})
      table.sort(paid)
      table.sort(shown)
      if row.reward_s and table.concat(paid, ",") ~= table.concat(shown, ",") then table.insert(odd, id) end
    end
    return table.concat(odd, " "))"),
            "");
}

TEST(PracticeServer, OwesWhatFledDungeonsTeachUntilAVictory) {
  TwoPlayers two;
  // Each visit slays one ogre, which teaches 80, and then leaves by the given deed. newId makes
  // each death a new one. Six visits without a victory are paid in full, the seventh brings
  // nothing, and a victory brings the 80 again. Without such a bound he could learn for ever
  // without using an entry.
  two.run(R"(
    local BOTTOM, OGRE, OF_AN_OGRE, WON = 32, 114, 80, 1
    tom.entity.level = 50
    local function learns(deed, ...)
      local before = tom.entity.exp or 0
      enterInstance(tom, BOTTOM)
      ask(tom, "mission_action_req", "ACTION_PLAYER_PREPARED")
      fire("client_mon_die_req", tom, OGRE, 0, 0, newId())
      ask(tom, "mission_action_req", deed, ...)
      ask(tom, "mission_action_req", "ACTION_QUIT_MISSION")
      return tom.entity.exp - before
    end
    for _ = 1, 6 do assert(learns "ACTION_QUIT_MISSION" == OF_AN_OGRE) end
    assert(learns "ACTION_QUIT_MISSION" == 0)
    assert(learns("ACTION_FINISH_CLIENT_MISSION", WON) == OF_AN_OGRE))");
}

TEST(PracticeServer, LeavesNobodysStoryWithoutAWayOn) {
  Restarts servers;
  // The dungeons are won before the tasks that ask for them, so those have to be done on being
  // given. Task 2 wants the hunter's sword: while he owns it, another sword does not count, and he
  // can neither sell it nor feed it to a pet. When it is gone all the same, any sword will do, or
  // he could not go on. Once the task is done he may spend the sword.
  servers.next().run(R"(
    local FIRST_FLOOR, FIRST_BOSS, WON = 201, 2501, 1
    for _, instance in ipairs { FIRST_FLOOR, FIRST_BOSS } do
      enterInstance(tom, instance)
      ask(tom, "mission_action_req", "ACTION_PLAYER_PREPARED")
      ask(tom, "mission_action_req", "ACTION_FINISH_CLIENT_MISSION", WON)
    end
    for _, id in ipairs { 9, 10, 14 } do command.quest(tom, id) end
    local UNDER_WAY, DONE, tasks = 1, 2, tom:saved("tasks")
    assert(tasks[9].status == DONE and tasks[10].status == DONE and tasks[14].status == UNDER_WAY)
    tasks[9].status, tasks[9].process[1].target_num = UNDER_WAY, 0  -- as an earlier server has left it

    local HUNTERS_SWORD, RUSTY_SWORD = 1000014, 1000011
    local function wearAnother()
      for cell, item in pairs(bags.cells(tom, 1)) do
        if item.item_id == RUSTY_SWORD then return ask(tom, "equip_action_req", "ACTION_EQUIP_PUT_REQ", cell, RUSTY_SWORD) end
      end
    end
    command.quest(tom, 2)
    give(tom, HUNTERS_SWORD, 1)
    wearAnother()
    assert(tasks[2].status == UNDER_WAY)
    ask(tom, "equip_action_req", "ACTION_EQUIP_OFF_REQ", 1, RUSTY_SWORD)
    local cell
    for place, item in pairs(bags.cells(tom, 1)) do cell = item.item_id == HUNTERS_SWORD and place or cell end
    tom.entity.level = 5
    ask(tom, "pet_action_req", "ACTION_PET_DEVOUR_REQ", 1, { { cell, HUNTERS_SWORD, 1 } })
    ask(tom, "item_action_req", "ACTION_SELL_ITEMS_REQ", cell, HUNTERS_SWORD, 1)
    assert(owned(tom, HUNTERS_SWORD) == 1)
    bags.put(tom, 1, cell)  -- an earlier server has let it go
    wearAnother()
    assert(tasks[2].status == DONE)
    give(tom, HUNTERS_SWORD, 1)
    spend(tom, HUNTERS_SWORD, 1))");
  // Task 9 was left under way though its dungeon had been won. Asking for the list of tasks has to
  // put that right.
  servers.next().run(R"(
    ask(tom, "task_action_req", "ACTION_TASK_LIST_REQ")
    assert(tom:saved("tasks")[9].status == 2))");
}

TEST(PracticeServer, LeavesRoomInTheBagOfWhoHuntsForHours) {
  TwoPlayers two;
  // Each of 300 wolves drops a potion, yet he ends with fewer than 40, so pieces are left out once
  // he has plenty. The assert on the first hunt makes sure that potions are picked up at all. Then
  // the bag is overfilled, and many pieces at once bring a single notice.
  two.run(R"(
    local POTION, RUSTY_SWORD = 101, 1000011
    local before = owned(tom, POTION)
    for hunt = 1, 300 do
      local wolf = spawnMonster(101, 1, 20, 20, { loot = { POTION } })
      hurt(tom.entity, wolf, wolf.cur_hp)
      for piece in pairs(tom.loot) do fire("pick_drop_req", tom, piece) end
      assert(hunt > 1 or owned(tom, POTION) > before, "the first one has left some")
    end
    assert(owned(tom, POTION) < 40)

    tips = 0
    function Player:call(method) tips = tips + (method == "SysInfoResp" and 1 or 0) end
    function tipsAfterMore()
      for _ = 1, 3 do give(tom, RUSTY_SWORD, 20) end
      return tips
    end
    assert(tipsAfterMore() == 1 and tipsAfterMore() == 1))");
  // The notice rests for a minute; after 61 seconds one more may come, not one for each piece.
  two.host.server.advance(61);
  EXPECT_EQ(two.run("return tipsAfterMore()"), "2");
}

TEST(PracticeServer, InspiresByItselfInTheNextDungeonForItsPrice) {
  TwoPlayers two;
  // 120 gold would pay twice for the price of 50, so what stops the second payment below is the
  // rule and not his purse.
  two.run(R"(
    tom.entity.money_gold = 120
    ask(tom, "mission_action_req", "ACTION_MISSION_AUTO_SPIRE", 1))");
  const auto enter = [&](int32_t instance) {
    two.run(fmt("enterInstance(tom, {0}) ask(tom, 'mission_action_req', 'ACTION_PLAYER_PREPARED')", instance));
    two.host.server.advance(2);
    return two.run("return tom.entity.money_gold .. ' ' .. encouragementOf(tom)");
  };
  constexpr int32_t kWithoutInspires = 4002, kDen = 3;
  // This dungeon offers no inspiration, so nothing is paid, and the wish has to wait for the next
  // one instead of being used up here.
  EXPECT_EQ(enter(kWithoutInspires), "120 0");
  EXPECT_EQ(enter(kDen), "70 0.1");
  // The 50 bought 0.1 for the first visit. The second starts at 0 and takes nothing.
  EXPECT_EQ(enter(kDen), "70 0") << "it was for one";
}

TEST(PracticeServer, BringsTheBossesOfTheServersMapBackAtTheHoursOfItsPage) {
  TestEngine engine;
  PracticeHost host;
  const Walker tom(host.server, "tom");
  // All bosses of the map fall at 20:30.
  host.server.run(R"(
    command.play(player)
    command.nextTime(player, 3, 2030)
    for _, boss in ipairs(entities(2611, "Monster")) do hurt(player.entity, boss, boss.cur_hp) end)");
  // 29 minutes later it is 20:59 and none is back. With 62 seconds more it is just past 21:00 and
  // all three are: they return by the clock and not some time after their death.
  host.server.advance(29 * 60);
  EXPECT_EQ(host.server.run("return #entities(2611, 'Monster')"), "0");
  host.server.advance(62);
  EXPECT_EQ(host.server.run("return #entities(2611, 'Monster')"), "3");
}

TEST(PracticeServer, KeepsAPersonalBossForEachVisitAndTheDaysEntries) {
  TwoPlayers two;
  // Though they are in one team, each gets a map and a boss of their own. The loot is gathered as
  // a set, because the order of the pieces does not matter, and has to hold the rare one as well
  // as a usual one.
  two.run(R"(
    LAIR, OGRE = 1001, 181
    function visit(player)
      ask(player, "mission_action_req", "ACTION_ENTER_MISSION", LAIR)
      return entities(player.map, "Monster")[1]
    end
    takeIn(tom, ann)
    toms, anns = visit(tom), visit(ann)
    assert(tom.map ~= ann.map and toms ~= anns and toms.monster_id == OGRE)
    hurt(tom.entity, toms, toms.cur_hp)
    local RARE, USUAL, found = 104, 102, {}
    for _, item in pairs(tom.loot) do found[item] = true end
    assert(found[RARE] and found[USUAL]))");
  // After 11 seconds his won visit has closed by itself, while hers goes on with her boss alive.
  two.host.server.advance(11);
  // The first visit has used one of three entries, so two more are let in, each with an unhurt
  // boss, and the third leaves him outside.
  two.run(R"(
    assert(not tom.run and ann.run and anns:isAlive())
    for left = 1, 0, -1 do
      local boss = visit(tom)
      assert(boss.cur_hp == boss.max_hp)
      ask(tom, "mission_action_req", "ACTION_QUIT_MISSION")
    end
    visit(tom)
    assert(not tom.run, "his entries are used up"))");
  two.host.server.advance(3);
  // The slain boss does not return on the map of a visit that has ended, and clearing his visits
  // away must not touch hers.
  two.run("assert(not toms:isAlive() and anns:isAlive())");
}

TEST(PracticeServer, GivesWhatABossDropsToTheFirstWhoHasStruckItAndIsThere) {
  TwoPlayers two;
  // tom strikes both bosses first and ann kills both. The first one's loot goes to him as its
  // owner. Before the second falls he leaves, so it goes to her, although he struck first. beat
  // looks at both players' loot: if his stayed with him after he left, the second answer would be
  // "tomann".
  two.run(R"(
    local FIELD = 2611
    local function beat(boss)
      hurt(ann.entity, boss, boss.cur_hp)
      return (next(tom.loot) and "tom" or "") .. (next(ann.loot) and "ann" or "")
    end
    for _, one in ipairs { tom, ann } do enterInstance(one, FIELD) end
    local first, second = table.unpack(entities(FIELD, "Monster"))
    for _, boss in ipairs { first, second } do
      hurt(tom.entity, boss, 10)
      hurt(ann.entity, boss, 10)
      assert(boss.drop_owner_id == tom.entity.id)
    end
    assert(beat(first) == "tom")
    assert(tom.character.territoryWeek.score == 10 and not ann.character.territoryWeek)
    ask(tom, "mission_action_req", "ACTION_QUIT_MISSION")
    assert(beat(second) == "ann" and ann.character.territoryWeek.score == 5))");
}

TEST(PracticeServer, EndsTheRewardsOfWhoIsTiredOrAngryUntilHeHasRested) {
  TwoPlayers two;
  // For each kill a copy of the first boss is spawned with its boss data, so the test need not
  // wait for its return. The loot is emptied before each, so that only new pieces count. Ten
  // rewards bring the tiredness to 100, at 10 each, and the last two of the twelve kills give
  // nothing. The two fields are counted apart.
  two.run(R"(
    command.nextTime(tom, 3, 1300)
    function rewardsOn(field, kills)
      enterInstance(tom, field)
      local map, count = tom.map, 0
      for i = 1, kills do
        tom.loot = {}
        local boss = entities(map, "Monster")[1]
        local again = spawnMonster(boss.monster_id, map, 1, 1, { boss = boss.boss })
        hurt(tom.entity, again, again.cur_hp)
        if next(tom.loot) then count = count + 1 end
      end
      return count
    end
    local HOME, SERVERS_MAP = 901, 2611
    assert(rewardsOn(HOME, 12) == 10 and tom.entity.home_tired == 100)
    assert(rewardsOn(SERVERS_MAP, 12) == 10 and tom.entity.cross_domain_tired == 100)
    command.nextTime(tom, 3, 1801))");
  two.host.server.advance(2);
  // A minute past 18:00 both counts are back at 0. In the ghost domain anger grows by 20 with each
  // kill, so five of six are rewarded.
  two.run(R"(
    assert(tom.entity.home_tired == 0 and tom.entity.cross_domain_tired == 0)
    GHOST_DOMAIN = 1101
    assert(rewardsOn(GHOST_DOMAIN, 6) == 5 and tom.run.anger == 100))");
  // At full anger he is sent out within 11 seconds. The anger belonged to that stay: the next one
  // rewards its first kill.
  two.host.server.advance(11);
  two.run("assert(not tom.run) assert(rewardsOn(GHOST_DOMAIN, 1) == 1, 'another stay begins calmly')");
}

TEST(PracticeServer, AddsEachFallInATerritoryToItsScoreAndGivesItsHoldersMore) {
  TwoPlayers two;
  // tom is put into the guild that holds the territory, ann belongs to none. Each kills one boss
  // of the same kind, and the holders' score rises by 100 for either, 200 in all, whoever struck.
  // His loot is twice as many pieces as hers.
  two.run(R"(
    tom.entity.alliance_id = guildOfTerritory(2).dbid
    local ROSEFIELD, own = 2202, memory.territories[2]
    local score, bosses, pieces = own.score, entities(ROSEFIELD, "Monster"), {}
    for i, player in ipairs { tom, ann } do
      enterInstance(player, ROSEFIELD)
      local boss = spawnMonster(bosses[1].monster_id, ROSEFIELD, 1, 1, { boss = bosses[1].boss })
      hurt(player.entity, boss, boss.cur_hp)
      pieces[i] = 0
      for _ in pairs(player.loot) do pieces[i] = pieces[i] + 1 end
    end
    assert(own.score == score + 200 and pieces[2] > 0 and pieces[1] == 2 * pieces[2]))");
}

TEST(PracticeServer, LetsNobodyFightOthersWhereThePlaceForbidsIt) {
  TwoPlayers two;
  // The order matters: the peace of his home is followed by a place that allows fighting, where
  // his own choice has to be back. If home had overwritten that choice, the last step would find
  // peace.
  two.run(R"(
    local PEACE, ALL, HEATH, HOME, PEAK_OF_WAR = 1, 3, 801, 901, 7001
    tom.entity.fight_mode = ALL
    for _, place in ipairs { { HEATH, ALL }, { HOME, PEACE }, { PEAK_OF_WAR, ALL } } do
      enterInstance(tom, place[1])
      assert(tom.entity.fight_mode == place[2])
    end)");
}

TEST(PracticeServer, LetsNoBlowPushABossOrAGuardAway) {
  TwoPlayers two;
  for (const char* kind : {"boss", "guards"}) {
    // Runs once for a boss and once for a guard: {0} becomes the field that marks them. He stands
    // one step away and strikes with a blow that pushes others.
    two.run(fmt(R"(
      for _, monster in ipairs(entities(2701, "Monster")) do
        if monster.{0} then struck = monster end
      end
      x, y = struck.x, struck.y
      tom:place(2701, x, y - 1)
      local PUSHING_BLOW = 101
      for _ = 1, 5 do castSkill(tom.entity, PUSHING_BLOW) end)",
                kind));
    two.host.server.advance(1);
    // The lost health shows that the blows did land; otherwise a monster that was never struck
    // would pass for one that stands firm.
    two.run("assert(struck.cur_hp < struck.max_hp and struck.x == x and struck.y == y)");
  }
}

TEST(PracticeServer, HealsABossWhoseOnlyFoeHasClosedTheGame) {
  TwoPlayers two;
  two.run(R"(
    boss = entities(801, "Monster")[1]
    tom:place(801, boss.x, boss.y - 1)
    hurt(tom.entity, boss, 10)
    host.lost(tom.session))");
  // One second after the connection broke the boss is still hurt, as he might come back. Six
  // seconds later it has given him up and is whole again.
  two.host.server.advance(1);
  two.run("assert(boss.cur_hp == boss.max_hp - 10)");
  two.host.server.advance(6);
  two.run("assert(boss.cur_hp == boss.max_hp)");
}

TEST(PracticeServer, LetsNobodyReturnWithMoreThanAllHisHealth) {
  TwoPlayers two;
  // Taking the armour off lowers his greatest health below what he has, and inside the dungeon the
  // server leaves it so.
  two.run(R"(
    local DEN, ARMOUR, ITS_PLACE = 3, 1000031, 3
    enterInstance(tom, DEN)
    ask(tom, "equip_action_req", "ACTION_EQUIP_OFF_REQ", ITS_PLACE, ARMOUR)
    assert(tom.entity.cur_hp > tom.entity.max_hp))");  // there only his client knows better
  // The new connection takes the place of the old one. Coming back to play, he has his health cut
  // down to the greatest value.
  two.tom.emplace(two.host.server, "tom");
  two.run("command.play(player) assert(player.entity.cur_hp == player.entity.max_hp)");
}

// Her account has no such methods: the call would be an error, and those behind her would hear nothing.
TEST(PracticeServer, TellsNothingOfTheWorldToWhoStillChoosesACharacter) {
  TestEngine engine;
  PracticeHost host;
  const Walker tom(host.server, "tom");
  host.server.run("command.play(player) tom = player");
  // She has connected, but nobody calls command.play for her, so only her account is there when
  // the return of the bosses is announced.
  const Walker ann(host.server, "ann");
  host.server.run("for _, boss in ipairs(entities(801, 'Monster')) do hurt(tom.entity, boss, boss.cur_hp) end");
  host.server.advance(130);  // until they are back
  EXPECT_NE(host.server.run("return #entities(801, 'Monster')"), "0");
}

// A file in place of its folder stands for a full disk.
TEST(PracticeServer, TellsPlayersWhileNothingCanBeKept) {
  TestEngine engine;
  const practice::Server::Setup setup{.memory = engine / "state/accounts.lua"};
  PracticeHost host(setup);
  Walker tom(host.server, "tom");
  host.server.run("command.play(player)");
  // Runs the deed and gives the first notice that the player gets meanwhile. `told` is a global
  // and the method stays replaced, so a notice that comes only with a later advance can be read
  // from it too.
  const auto tipAfter = [&](const std::string& deed) {
    host.server.run("told = nil function Player:call(method, tip) told = told or method == 'SysInfoResp' and tip end " +
                    deed);
    return host.server.run("return told");
  };
  eng::deleteFolder(engine / "state");
  eng::replaceFile(engine / "state", "");
  EXPECT_EQ(tipAfter("player.entity.money_gold = 7"), "30020");
  // The failure is also an error on the server's side, one in all. It is taken out here.
  EXPECT_EQ(host.takeErrors().size(), 1u);
  EXPECT_EQ(tipAfter("player.entity.money_gold = 8"), "") << "once is enough for a while";
  // The state is still unsaved, so the server tries again by itself and repeats the notice after
  // 16 seconds without another deed.
  host.server.advance(16);
  EXPECT_EQ(host.server.run("return told"), "30020");

  // With the file out of the way the folder can be made again. The next change is kept, and the
  // other notice tells him that all is well.
  eng::deleteFile(engine / "state");
  EXPECT_EQ(tipAfter("player.entity.money_gold = 9"), "30021");
  EXPECT_TRUE(contains(eng::readFile(setup.memory), "[\"money_gold\"] = 9"));
}

TEST(PracticeServer, PacksTheTextsOfEachLanguage) {
  TestEngine engine;
  // Writes a table with one row into the content and tells whether the client's data contain it in
  // packed form.
  const auto pack = [&](const std::string& table) {
    eng::replaceFile(engine / "content/tables/" + table + ".xml",
                     "<root><row><id_i>1</id_i><content_s>Xin chào</content_s></row></root>");
    return practice::dataFiles(engine / "content").contains("data/pbufs/" + table + ".pbuf");
  };
  EXPECT_TRUE(pack("chinese_vn"));
  // A table whose name is not known stops the packing, so a slip in the name of a file cannot
  // leave its rows out unnoticed.
  EXPECT_THROW(pack("chinesse"), Error);
}

TEST(PracticeServer, ReadsTheContentAsTheClientDoes) {
  TestEngine engine;
  const std::string content = engine / "mine";
  std::filesystem::create_directories(content + "/data");
  std::filesystem::copy(kProjectDir + std::string("/practice/data/entity_defs"), content + "/data/entity_defs");
  // The line ends as in a file from Windows; the \r must not become part of the last number.
  eng::replaceFile(content + "/keys.ini", "packets = 3,1,4\r\n");
  // Spaces around a text are dropped and &amp; becomes &. A row or a field inside a comment does
  // not exist, and a CDATA section gives its content as it stands, angle brackets included. Row 3
  // thus has the text <Oil> and not Vinegar.
  eng::replaceFile(content + "/tables/chinese.xml", R"(<root>
    <row><id_i>1</id_i><content_s> Salt &amp; pepper </content_s></row>
    <!-- <row><id_i>2</id_i><content_s>Sugar</content_s></row> -->
    <row><id_i>3</id_i><!-- <content_s>Vinegar</content_s> --><content_s><![CDATA[<Oil>]]></content_s></row></root>)");
  // The same holds for the entities of a space. They are found by id and not by position, so
  // actions[1] is nil though one entity is left. next_actions becomes a list, whose second member
  // is 6.
  eng::replaceFile(content + "/data/spaces/kitchen.xml", R"(<root><entities>
    <!-- <entity><id_i>1</id_i><type>FireAction</type></entity> -->
    <entity><id_i>2</id_i><type>CampAction</type><next_actions_l>5,6</next_actions_l></entity></entities></root>)");
  PracticeHost host({.content = content, .world = "none = 0"});
  EXPECT_EQ(host.server.run(R"(
    local texts, actions = tables.chinese, spaceActions("kitchen")
    return table.concat({ texts[1].content, tostring(texts[2]), texts[3].content, tostring(actions[1]), actions[2].type,
                          actions[2].next_actions[2] }, "|"))"),
            "Salt & pepper|nil|<Oil>|nil|CampAction|6");
}

TEST(PracticeServer, ShowsPlayersToEachOther) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  Walker tom(game.server, "tom");
  const auto id = parse<uint32_t>(game.server.run("command.play(player) return player.entity.id"));
  const auto own = EntityMgr::Instance()->CurrentEntity()->id;
  while (practice::Fields(tom.waitFor(practice::kEntered).substr(4)).number<uint32_t>() != own) continue;
  // The client learns of others only while it runs, so until lets it go on until the condition
  // holds.
  ASSERT_TRUE(game.until([&] { return EntityMgr::Instance()->HasEntity(id); }));

  // The wire carries hundredths: 2100 and 3100 are 21 and 31 in the client, where the second one
  // is z. The two deviations together have to stay below 0.2.
  tom.walkTo(2100, 3100);
  EXPECT_TRUE(game.until([&] {
    const Vec3 place = EntityMgr::Instance()->GetEntity(id)->position();
    return std::abs(place.x - 21) + std::abs(place.z - 31) < 0.2f;
  }));

  // The same account on another device: the first one is told that it is sent off, and its figure
  // disappears from the client's world.
  const Walker otherDevice(game.server, "tom");
  tom.waitFor(practice::kKicked);
  EXPECT_TRUE(game.until([&] { return !EntityMgr::Instance()->HasEntity(id); }));

  // He plays again as a new entity with another id. This time the socket is simply closed, and his
  // figure has to go within the given time.
  const auto again = parse<uint32_t>(game.server.run("command.play(player) return player.entity.id"));
  ASSERT_TRUE(game.until([&] { return EntityMgr::Instance()->HasEntity(again); }));
  otherDevice.socket->close();
  EXPECT_TRUE(game.until([&] { return !EntityMgr::Instance()->HasEntity(again); }, 5)) << "who leaves is seen no more";
}

TEST(PracticeServer, SaysOnASlowLineWhyItSendsSomebodyAway) {
  PracticeClient game({.delay = 0.3});
  ASSERT_TRUE(game.play("lib/enter"));
  eng::input().pressKey(eng::KeyCode::W);  // he walks on until he hears of it
  game.run(1);
  // Everybody is sent away while each packet takes 0.3 seconds. The reason has to reach the client
  // before the end of the connection does, or the player would see only that the line is broken.
  game.server.run("for _, one in ipairs(players()) do one:kick() end");
  EXPECT_TRUE(game.until([] { return onScreen::shows("logged in on another device"); }));
}

// So that a journey can be played again as it failed.
TEST(PracticeServer, RepeatsItsDelaysAndItsLuckByASeed) {
  // Gives the client's time once the journey is through, which depends on the delays, together
  // with a number drawn by the server's scripts.
  const auto enter = [](uint64_t seed) {
    PracticeClient game({.delay = 0.3, .seed = seed});
    EXPECT_TRUE(game.play("lib/enter"));
    return std::pair(eng::realTimeD(), game.server.run("return math.random(1000000)"));
  };
  const auto first = enter(7), other = enter(8);
  // Played a second time after a game with seed 8, seed 7 has to give exactly the same pair, so
  // nothing of an earlier game may linger. The other seed has to differ in both, otherwise the
  // seed would have no effect.
  EXPECT_EQ(enter(7), first);
  EXPECT_NE(other.first, first.first);
  EXPECT_NE(other.second, first.second);
}

TEST(PracticeServer, EndsOnlyTheHandlerThatFails) {
  PracticeHost host({.world = R"(count = 0
    after(1, function() spawn("Dragon", 1, 0, 0) end)
    after(2, function() return PbMail { titel = "x" } end)
    after(3, function() return nothing.there end)
    after(4, function() while true do end end)
    every(2, function() count = count + 1 end)
    local wolf = spawn("Monster", 1, 0, 0)
    wolf:every(1, function() count = count + 100; wolf:remove() end))"});
  host.server.advance(6.5);
  EXPECT_EQ(host.takeErrors(),
            (std::vector<std::string>{"error: world:2: there is no entity type Dragon",
                                      "error: world:3: Common.Structs.ProtoBuf.PbMail has no field titel",
                                      "error: world:4: attempt to index a nil value (global 'nothing')",
                                      "error: world:5: it doesn't end"}));
  // In 6.5 seconds the two-second timer runs at 2, 4 and 6, which makes 3. The wolf adds 100 once:
  // it removes itself, and its own timer ends with it.
  EXPECT_EQ(host.server.run("return count"), "103");
  EXPECT_EQ(host.server.run("return tables.monster[102].attri_adj_values[1] + tables.color[2].r"), "123.6");
}

// Else who falls there stays dead: his client offers no revival, or asks for none.
TEST(PracticeServer, LetsTheDeadReturnWhereverItFights) {
  PracticeHost host({.world = "none = 0"});
  // Collects the instances that the server controls and whose row offers no quick revival. Both
  // relive_num and is_fastrevive have to be above 0, and a missing field counts as 0. The ids are
  // returned, so that a failure names them.
  EXPECT_EQ(host.server.run(R"(
    local graves = {}
    for id, row in pairs(tables.instance) do
      local isOffered = (row.relive_num or 0) > 0 and (row.is_fastrevive or 0) > 0
      if (row.is_client_ctrl or 0) == 0 and not isOffered then table.insert(graves, id) end
    end
    return table.concat(graves, " "))"),
            "");
}

// Else the one whose folder comes last would win.
TEST(PracticeServer, FindsNoRowInTheTablesOfTwoFeatures) {
  PracticeHost host({.world = "none = 0"});
  // Only files exactly one folder deep belong to a feature; for the others name is nil and no rows
  // are read. A key joins the table's name and the row's id, so the same id in two different
  // tables is no clash. The last owner is remembered, so a row in three folders is reported twice,
  // each time with the one before it.
  EXPECT_EQ(host.server.run(R"(
    local owner, clashes = {}, {}
    for _, folder in ipairs { "tables", "scripts/config" } do
      for _, path in ipairs(host.contentFiles(folder)) do
        local name = path:match("^" .. folder .. "/[^/]+/([^/]+)%.%w+$")
        for _, row in ipairs(name and host.rows(path) or {}) do
          local key = name .. " " .. row.id
          if owner[key] then table.insert(clashes, ("%s and %s have row %d"):format(owner[key], path, row.id)) end
          owner[key] = path
        end
      end
    end
    return table.concat(clashes, "\n"))"),
            "")
      << "what two features need belongs into the table that all share";
}

TEST(PracticeServer, AnswersActionsWithMessagesOrErrors) {
  TestEngine engine;
  PracticeHost host;
  Walker tom(host.server, "tom");
  host.server.run("command.play(player)");
  tom.waitFor(practice::kPlaced);
  const std::string dbid = host.server.run("return command.letter(player, 'Hello')");
  // The doubled braces come out of fmt as single ones, so the request carries { dbid }. The answer
  // is looked for by the number of the action, whatever else the server sends meanwhile.
  const auto ask = [&](int action) {
    host.server.run(fmt("fire('mail_action_req', player, {0}, {{ {1} }})", action, dbid));
    return tom.waitForAnswerTo(action);
  };
  EXPECT_EQ(readRecord<PbMailList>(ask(751).second)->mails.at(0)->mail_formats.view(), "Hello");
  EXPECT_EQ(ask(754).first, 0u);
  // The same request a second time finds no letter any more and answers with error 253 and an
  // empty message.
  EXPECT_EQ(ask(754), std::pair(253u, std::string())) << "it is gone";
}

TEST(PracticeServer, OwesItsPrizesAlsoToWhoLeavesEarly) {
  TestEngine engine;
  PracticeHost host;
  {
    const Walker tom(host.server, "tom");
    // Leaves three things open as he goes: a draw whose prize is already in his bag, an escort
    // under way and 120 minutes in which his hero may fight without him.
    host.server.run(R"(command.play(player)
                       fire("activity_req", player, actionId "ACTION_ACTIVITY_AWARD_LUCK_LOTTERY_REQ", {})
                       assert(owned(player, 101) == 12 + 1)
                       fire("escort_req", player, actionId "ACTION_ESCORT_PROCESS_REQ", { 0 })
                       player.entity.hang_up_time = 120
                       player:leave())");
  }
  host.server.advance(3600);
  const Walker tom(host.server, "tom");
  host.server.run("command.play(player) gold = player.entity.money_gold");
  // 3600 seconds away have used 60 of the 120 minutes, and the hero has gained experience for
  // them.
  EXPECT_EQ(host.server.run("return player.entity.hang_up_time .. ' ' .. tostring(player.entity.exp > 0)"), "60 true")
      << "his hero has fought on";
  host.server.advance(4);
  // run writes a Lua boolean as True, whereas tostring within a script gives true, as a few lines
  // above.
  EXPECT_EQ(host.server.run("return player.entity.money_gold > gold"), "True") << "the escort's reward";
}

TEST(PracticeServer, PaysForFightsOfGuildsThatEndWhileItIsAway) {
  TestEngine engine;
  PracticeHost host;
  const Walker tom(host.server, "tom");
  // setDay takes hours with a fraction: 20.1 is 20:06 and 21.1 is 21:06. Weekday 8 is the Monday
  // of the following week. secondsEast is taken off, because the clock is not set in local time.
  host.server.run(R"(
    command.play(player)
    command.join(player, "Stone Tower")
    monday = weekOf(serverDay()) * 7 - 3
    function setDay(weekday, hour) setClock((monday + weekday - 1) * 86400 + math.floor(hour * 3600) - secondsEast) end
    function slay() fire("slain", player, 109) end
    setDay(5, 20.1)
    enterInstance(player, 4003))");
  host.server.advance(2);
  // He takes part in each of the three fights and is never there when one ends, so no letter may
  // have come by Sunday evening. The jump to Monday passes the ends that were left, and their
  // rewards have to be sent afterwards.
  host.server.run(R"(
    local letters = player:saved("mails")
    slay()
    setDay(7, 20.6)
    enterInstance(player, 4004)
    slay()
    setDay(7, 21.1)
    enterInstance(player, 2401)
    slay()
    assert(#letters == 0)
    setDay(8, 10))");
  host.server.advance(2);
  EXPECT_EQ(host.server.run(R"(local reasons = ""
                               for _, letter in ipairs(player:saved("mails")) do reasons = reasons .. letter.send_reason end
                               return reasons)"),
            "7878")
      << "the defence, the hegemony of the guilds, and that of the territories";
}

TEST(PracticeServer, PaysBackWhatNobodyHasAnswered) {
  TestEngine engine;
  const practice::Server::Setup setup{.memory = engine / "accounts.lua"};
  // Here a proposal costs 200 of item 2. The assert makes sure that they have been taken; only
  // then does a later 200 prove that they came back. Doubled braces become single ones in fmt.
  const auto propose = [](PracticeHost& host, const char* name) {
    host.server.run(fmt(R"(command.befriend(player, "{0}", 300)
                           fire("marriage_action_req", player, actionId "ACTION_MARRIAGE_PROPOSE",
                                {{ person("{0}").character.dbid, 2 }})
                           assert(owned(player, 2) == 0))",
                        name));
  };
  {
    PracticeHost host(setup);
    const Walker ann(host.server, "ann");
    host.server.run("command.play(player) player.entity.name = 'Ann' ann = player");
    const Walker tom(host.server, "tom");
    host.server.run("command.play(player) give(player, 2, 200)");
    propose(host, "Ann");
    // Whoever is asked and leaves gives no answer any more, so the price returns at once instead
    // of after the wait.
    host.server.run("ann:leave() assert(owned(player, 2) == 200)");
    host.server.run("command.hush(player, 'Anna')");
    propose(host, "Anna");
  }
  PracticeHost host(setup);  // the last one has ended before her answer
  // eve proposes to the same Anna while tom is still away. The new proposal must not displace the
  // refund that he is owed when he returns.
  const Walker eve(host.server, "eve");
  host.server.run("command.play(player) give(player, 2, 200) command.hush(player, 'Anna')");
  propose(host, "Anna");
  const Walker tom(host.server, "tom");
  EXPECT_EQ(host.server.run("command.play(player) return owned(player, 2)"), "200");
  // The list holds one price that he can pay and one that he cannot, and the first must not be
  // taken before the second is checked. In the combination the sword that he wears is an
  // ingredient: it is gone even if the attempt fails.
  host.server.run(R"(assert(not pcall(spendAll, player, { { [2] = 200, [101] = 999 } }))
                     assert(owned(player, 2) == 200, "all or nothing")
                     give(player, 4705, 2)
                     fire("combine_action_req", player, actionId "ACTION_COMBINE_ITEM_REQ", { 3, 1, 1, {}, { [1] = 1000012 } })
                     assert(not bags.cells(player, 3)[1], "what he wore is worked in, and may fail"))");
}

TEST(PracticeServer, AddsGreatPrizesToTheTreasureHuntAtTheHighestLuck) {
  TestEngine engine;
  PracticeHost host;
  const Walker tom(host.server, "tom");
  // Two hunts of 50 each. The first one raises the luck, and only the second is measured: it has
  // to bring at least 5 * 20 = 100 bound diamonds.
  host.server.run(R"(command.play(player)
                     give(player, 4601, 99)
                     give(player, 4601, 99)
                     local function hunt() fire("lottery_req", player, actionId "ACTION_LOTTERY_RUN", { 1, 50, 0 }) end
                     hunt()
                     local before = player.entity.money_bind_diamond
                     hunt()
                     assert(player.entity.money_bind_diamond >= before + 5 * 20))");
}

TEST(PracticeServer, BringsInTheEndAllThatADrawShows) {
  TwoPlayers two;
  // award is wrapped, so that each gain is noted and still given. Item and amount form one key, as
  // the same item can be a prize in two amounts. Four days with three draws make 12 draws for 10
  // different prizes, so all have to turn up and repeats have to be rare. For the eggs the found
  // items are compared with the shown list both ways: none missing, none besides.
  two.run(R"(
    local won, usual = {}, award
    function award(player, gains, ...)
      for _, gain in ipairs(gains) do won[gain.item_id .. ":" .. gain.item_cnt] = true end
      usual(player, gains, ...)
    end
    local function count(all)
      local sum = 0
      for _ in pairs(all) do sum = sum + 1 end
      return sum
    end
    for _, draw in ipairs { "LUCK_LOTTERY", "ONLINE_LOTTERY" } do
      won = {}
      for _ = 1, 4 do
        fire("newDay", tom)
        command.stay(tom, 60)
        for _ = 1, 3 do ask(tom, "activity_req", "ACTION_ACTIVITY_AWARD_" .. draw .. "_REQ") end
      end
      assert(count(won) == 10, draw)
    end

    local EGGS, ALL, PAID, found = 6, 0, 0, {}
    give(tom, 4501, 99)  -- hammers
    give(tom, 2, 99)
    for _ = 1, 4 do
      ask(tom, "activity_req", "ACTION_ACTIVITY_OPEN_LUCK_EGG_REQ", EGGS, ALL)
      for _, egg in ipairs(tom:saved("festival").eggs) do found[egg.item_id] = true end
      ask(tom, "activity_req", "ACTION_ACTIVITY_FRESH_LUCK_EGG_REQ", EGGS, PAID)
    end
    local shown = tables.egg_lottery[1].show
    for _, item in ipairs(shown) do assert(found[item], "no egg holds " .. item) end
    assert(count(found) == #shown))");
}

TEST(PracticeServer, RewardsAnArcherWithAnArchersThings) {
  TwoPlayers two;
  // Both get the reward of the same task. Only tom's vocation is changed, so the difference lies
  // in the choice by vocation and not in the table's row.
  two.run(R"(
    local TASK, PLATES, LEATHER = 17, 51102, 51301
    tom.entity.vocation = 3
    for _, player in ipairs { tom, ann } do payReward(player, tables.task_data[TASK].reward) end
    assert(owned(tom, LEATHER) == 2 and owned(tom, PLATES) == 0)
    assert(owned(ann, PLATES) == 2 and owned(ann, LEATHER) == 0))");
}

TEST(PracticeServer, TakesTheVeryPieceThatThePlayerHasChosen) {
  TestEngine engine;
  PracticeHost host;
  const Walker tom(host.server, "tom");
  // Ten swords of one kind differ only in strenglevel, which is the number of their cell. The
  // forge has to take 23, 25 and 28 and not simply the first three, which leaves seven. After a
  // refill to ten, number 26 goes to the guild and leaves nine. When it is exchanged back into the
  // free cell it still has its 26, so it is the same piece and not a new one.
  host.server.run(R"(
    command.play(player)
    local bag = bags.cells(player, 1)
    local function fill()
      for cell = 20, 29 do bags.put(player, 1, cell, { item_id = 1000012, item_cnt = 1, strenglevel = cell }) end
    end
    fill()
    give(player, 4705, 2)
    fire("combine_action_req", player, actionId "ACTION_COMBINE_ITEM_REQ",
      { 2, 1, 1, { [23] = 1000012, [25] = 1000012, [28] = 1000012 }, {} })
    assert(owned(player, 1000015) == 1 and owned(player, 1000012) == 7 and not (bag[23] or bag[25] or bag[28]))
    fill()
    command.join(player, "Stone Tower")
    fire("alliance_action_req", player, actionId "ACTION_ALLIANCE_DONATE_ITEM_REQ", { 26, 1000012 })
    assert(owned(player, 1000012) == 9 and not bag[26])
    player.entity.alliance_pkg_score = 1000
    local free = bags.freeCell(player, 1)
    fire("alliance_action_req", player, actionId "ACTION_ALLIANCE_EXCHANGE_ITEM_REQ", { 4, 1 })
    assert(bag[free].strenglevel == 26, "it comes back as it was"))");
}

TEST(PracticeServer, LeavesWhatTheForgeHasDoneInItsPlaceWhenThePieceChanges) {
  TestEngine engine;
  PracticeHost host;
  const Walker tom(host.server, "tom");
  // The level 3 of the forge belongs to the place on the body: the new sword takes it over, and
  // the old one lies in cell 20 without it. A gem that was kept inside the piece itself is taken
  // out and returned to the bag.
  host.server.run(R"(
    command.play(player)
    local RUBY, SWORD, worn = 11001, 1000012, bags.cells(player, 3)
    bags.put(player, 1, 20, { item_id = SWORD, item_cnt = 1, inlays = { { slot_id = 0, gem_id = RUBY } } })
    fire("equip_action_req", player, actionId "ACTION_EQUIP_PUT_REQ", { 20, SWORD })
    assert(worn[1].strenglevel == 3 and not worn[1].inlays and not bags.cells(player, 1)[20].strenglevel)
    assert(owned(player, RUBY) == 1, "an older piece gives its gem back"))");
}

TEST(PracticeServer, PaysForAnOrderTheWholeDiamondsThatThePageHasPromised) {
  TwoPlayers two;
  // A tenth is held back, and what remains is cut to whole diamonds: 45 leaves 40.5 and pays 40,
  // while 40 pays 36. With vip level 1 less is held back, and the same 45 pays 41. The purse is
  // set to 0 before each order, so that it shows that payment alone.
  EXPECT_EQ(two.run(R"(
    local POTION = 101
    local function paidFor(price, vip)
      tom.entity.vip_right_level, tom.entity.money_diamond, ann.entity.money_diamond = vip, 0, price
      ask(ann, "trade_action_req", "ACTION_TRADE_WISH_ADD", POTION, 1, price)
      for id, order in pairs(memory.market.orders) do
        if order.buyer == ann.character.dbid then ask(tom, "trade_action_req", "ACTION_TRADE_WISH_BUY", id) end
      end
      return tom.entity.money_diamond
    end
    return paidFor(45, 0) .. " " .. paidFor(45, 1) .. " " .. paidFor(40, 0))"),
            "40 41 36");
}

// In an earlier version a seal took its level along.
TEST(PracticeServer, LeavesTheLevelOfASealToItsPart) {
  Restarts servers;
  // Writes levels onto the seals themselves, worn or in the bag, as they used to be kept. Bag 11
  // holds the worn ones.
  servers.next().run(R"(
    bags.put(tom, 11, 1, { item_id = 15001, item_cnt = 1, strenglevel = 1 })
    bags.put(tom, 10, 1, { item_id = 15001, item_cnt = 1, strenglevel = 4 })
    bags.put(tom, 10, 2, { item_id = 15002, item_cnt = 1, strenglevel = 3 })
    bags.put(tom, 10, 3, { item_id = 15101, item_cnt = 1 }))");
  // On loading, each part takes the highest level among its seals: of 1 and 4 the first part gets
  // 4, while the second, where nothing is worn, shows 0. Wearing a seal there brings out its 3.
  // After that the levels stay with the parts, whichever seal comes or goes, and no seal in the
  // bag has one left. A request to remove a seal that is no longer worn changes nothing.
  servers.next().run(R"(
    local worn, bag = bags.cells(tom, 11), bags.cells(tom, 10)
    local function levels() return (worn[1] and worn[1].strenglevel or 0) .. (worn[2] and worn[2].strenglevel or 0) end
    local function wear(cell, part) ask(tom, "signet_action_req", "ACTION_SIGNET_MARK_REQ", cell, bag[cell].item_id, part) end
    assert(levels() == "40")
    wear(2, 2)
    assert(levels() == "43")
    tom.entity.level = 3
    wear(3, 1)
    assert(worn[1].item_id == 15101 and levels() == "43")
    ask(tom, "signet_action_req", "ACTION_SIGNET_REMOVE_REQ", 1, 15001)
    assert(levels() == "43", "he wears another one")
    ask(tom, "signet_action_req", "ACTION_SIGNET_REMOVE_REQ", 1, 15101)
    for _, seal in pairs(bag) do assert(not seal.strenglevel) end
    wear(1, 1)
    assert(levels() == "43"))");
}

TEST(PracticeServer, SendsWhatTheArenaAndTheEggHuntAnnounce) {
  TestEngine engine;
  PracticeHost host;
  const Walker tom(host.server, "tom");
  // Asking for the ranks at 18:00 enters him for the arena's prize. Eight hammers then open all
  // eight eggs.
  host.server.run(R"(command.play(player)
                     command.hour(player, 18)
                     fire("arena_req", player, actionId "ACTION_ARENA_RANK_REQ", {})
                     give(player, 4501, 8)
                     fire("activity_req", player, actionId "ACTION_ACTIVITY_OPEN_LUCK_EGG_REQ", { 6, 0 })
                     assert(player:saved("festival").eggs[8].is_open == 1)
                     letters = #player:saved("mails"))");
  // Half a minute later the eggs are closed again for the next round, whereas the arena has not
  // written yet.
  host.server.advance(31);
  EXPECT_EQ(host.server.run("return player:saved('festival').eggs[8].is_open"), "0");
  EXPECT_EQ(host.server.run("return #player:saved('mails') - letters"), "0");
  // Its letter comes when the hour of 21 has been reached, and just one.
  host.server.run("command.hour(player, 21)");
  host.server.advance(2);
  EXPECT_EQ(host.server.run("return #player:saved('mails') - letters"), "1");
}

TEST(PracticeServer, TellsOfAttributesAlsoWhenThePowerStays) {
  TestEngine engine;
  PracticeHost host;
  const Walker tom(host.server, "tom");
  // on.brings moves `shift` from one attribute to another, so their sum stays the same. Of the
  // three steps 0, 5 and 5 only the second changes anything, so he has to be told exactly once: a
  // comparison of the power alone would miss it, and telling him each time would give 3.
  host.server.run(R"(command.play(player)
                     shift, told = 0, 0
                     function on.brings(_, sum) sum[2], sum[3] = (sum[2] or 0) + shift, (sum[3] or 0) - shift end
                     function on.stronger() told = told + 1 end
                     for _, aim in ipairs { 0, 5, 5 } do
                       shift = aim
                       fire("granted", player, 0)
                     end)");
  EXPECT_EQ(host.server.run("return told"), "1");
}

TEST(PracticeServer, ServesTheWebSide) {
  TestEngine engine;
  PracticeHost host;
  const auto get = [&](const std::string& path, const eng::FetchOptions& options = {}) {
    return eng::fetch("GET", host.server.site().host.url(path), options).body;
  };
  EXPECT_TRUE(contains(get("/serverlist.xml?ver=1"), fmt("<port_i>{0}<", host.server.port())));
  // The bytes 1 to 3 of a PNG file are the letters PNG, since byte 0 of its signature is 0x89; so
  // the range counts from 0 and includes both ends.
  EXPECT_EQ(get("/pictures/portrait.png", {.headers = {{"Range", "bytes=1-3"}}}), "PNG");
  // %2e%2e is ".." and %5c is a backslash, which some systems take as a separator. Both would lead
  // out of the folder that is served, and "/" names no file; each has to end as an error.
  for (auto path : {"/%2e%2e/keys.ini", "/..%5ckeys.ini", "/"}) EXPECT_THROW(get(path), eng::HttpError) << path;

  const auto login = split(get("/cgi-bin/login/orvel?name=n&uid=ann%20b"), ",");
  ASSERT_EQ(login.size(), 9u);
  // The connection first comes in under another account. The second enter packet carries the
  // ticket from the web login, its fourth field, and from then on the player is "ann b", with %20
  // read as a space.
  Walker ann(host.server, "somebody");
  ann.link.write(practice::Packet(practice::kEnter).text(login[3]).bytes, keys().packets);
  ann.waitFor(practice::kAttached);
  EXPECT_EQ(host.server.run("return player.name"), "ann b");

  // A web page in the developer's browser asks without the journeys' header, or by a name of its own.
  const auto command = [&](const eng::HttpFields& headers) {
    return eng::fetch("POST", host.server.site().host.url("/command"), {.headers = headers, .body = "{ 0, 'lines' }"})
        .body;
  };
  // The same command is answered with the header and refused without it, and also when the header
  // is there but the request names another host.
  EXPECT_EQ(command({{"X-Journey", "1"}}), "0");
  EXPECT_THROW(command({{"Content-Type", "text/plain"}}), eng::HttpError);
  EXPECT_THROW(command({{"X-Journey", "1"}, {"Host", "evil.example"}}), eng::HttpError);

  // Nothing that such a page sends fills the memory.
  const auto send = [&](size_t size) {
    return eng::fetch("POST", host.server.site().host.url("/notices.xml"), {.body = std::string(size, 'x')}).body;
  };
  // One megabyte is read and the notices come as usual; five are refused. Neither may stay behind
  // in the list of requests.
  EXPECT_TRUE(contains(send(1 << 20), "Wolves"));
  EXPECT_THROW(send(5 << 20), eng::HttpError);
  EXPECT_TRUE(host.server.site().host.requests().empty());

  // Lets one answer of the notices hang, so the short timeout runs out. A socket that sends no
  // HTTP at all then stays open, and still the next request has to be answered as before.
  host.server.run("spoil('notices', 'stall', 1)");
  EXPECT_THROW(get("/notices.xml", {.timeout = 0.05}), eng::HttpError);
  eng::Socket rude;
  rude.connect("127.0.0.1", host.server.site().host.port());
  rude.write("nonsense\r\n\r\n");
  EXPECT_TRUE(contains(get("/notices.xml"), "Wolves"));
}

}  // namespace
