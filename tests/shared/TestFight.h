#pragma once
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "net/ServerProxy.h"
#include "net/TCPClientWorker.h"
#include "tests/shared/TestCrowd.h"

// A crowd in a scene whose fights the client computes. Casts only act while there is a connection, so it has one, to a
// port where nobody answers. A fighter has 900 hit points, neither dodges nor defends, and has an attack of 100.
//   TestFight fight;
//   fight.skill(1, "actions = '1'");
//   fight.action(1, "target_type = 1, attack_region_type = 2, attack_region_arg = '300', dmg_rate_lvl_factors = '1'");
//   const auto hero = fight.fighter({5, 0, 5}, TestFight::kHeroes);
class TestFight : public TestCrowd {
 public:
  static constexpr uint8_t kHeroes = 1, kFoes = 2;

  TestFight() : TestCrowd(addFightRows) {
    GameSceneManager::GetInstance()->SetIsUseClientSkill(true);
    connect();
  }
  ~TestFight() {
    ServerProxy::m_tcpWorker()->Close();
    close(port_);
  }

  void skill(int32_t id, const std::string& cells) {
    tables.row("spell", id, fmt("group = {0}, sp_level = 1, {1}", id, cells));
  }
  void action(int32_t id, const std::string& cells) {
    tables.row("spell_action", id, "region_judge_time = 2, " + cells);
  }
  // A monster that this client moves. A dummy would go for nobody but the player.
  Ref<EntityMonster> fighter(Vec3 place, uint8_t camp = kFoes) {
    const auto creature = monster(place);
    creature->camp_pve_type = camp;
    creature->SyncClientBaseAttri(kHitPoints, 900);
    creature->cur_hp = creature->max_hp = 900;
    creature->moveManager->defaultAccordingMode = AccordingMode::AccordingActor;
    creature->moveManager->accordingMode(AccordingMode::AccordingActor);
    return creature;
  }

 private:
  static void addFightRows(TestTables& tables) {
    for (int32_t id : {151, 341, 342, 343, 344, 346, 347, 348, 349, 350, 351, 352})
      tables.row("battle_attrs_config", id,
                 fmt("name = 'a{0}', default_value = '{1}', value_type = 4", id, id == 341 ? 100 : 0));
    for (const auto& [id, value] : {std::pair(102, "0.2,0,0"), {1034, "0"}, {1090, "999"}, {1169, "0.1,1"}})
      tables.param(id, value);
  }

  void connect() {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    const auto any = reinterpret_cast<sockaddr*>(&address);
    if (bind(port_, any, size) != 0 || listen(port_, 1) != 0 || getsockname(port_, any, &size) != 0)
      throw Error("no port is free");
    ServerProxy::m_tcpWorker()->Connect("127.0.0.1", ntohs(address.sin_port), [](bool) {});
    for (int tries = 0; !ServerProxy::Connected(); tries++) {
      if (tries == 20000) throw Error("the loopback doesn't connect");
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      ServerProxy::m_tcpWorker()->Process();
      run(0);
    }
  }

  const int port_ = socket(AF_INET, SOCK_STREAM, 0);
};
