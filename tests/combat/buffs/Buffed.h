/*
 * Gives the tests of buffs and states one monster, the table rows they share, and short ways to
 * write a buff, add it and read back what is left.
 */
#pragma once
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/buffs/StateManagerClient.h"
#include "world/entities/Crowd.h"

// A wolf with 1000 hit points, in a scene whose fights the client computes.
struct Buffed : Crowd {
  using Ids = std::vector<int32_t>;
  Ref<EntityMonster> wolf = crowd.monster();

  Buffed() {
    GameSceneManager::GetInstance()->SetIsUseClientSkill(true);
    wolf->cur_hp = wolf->max_hp = 1000;
    // The row number is the number of the state's bit. Rows 5 and 31 both forbid attacking, with
    // the values 1 and 2, so a test can see both at work as 3.
    crowd.tables.row("spell_state", 0, "hit_able = 1");
    crowd.tables.row("spell_state", 5, "turn_able = 1, attack_able = 1");
    crowd.tables.row("spell_state", 15, "visible = 1");
    crowd.tables.row("spell_state", 28, "skill_immunity = 1");
    crowd.tables.row("spell_state", 31, "attack_able = 2");
  }
  // The row has to be written before the buff is added: an id without a row throws.
  void buff(int32_t id, const std::string& cells = "") { crowd.tables.row("buff", id, cells); }
  bool add(int32_t id, float ms = 0) { return wolf->bufferManager->AddBuffer(id, ms, true, true, true, 0); }
  Ids buffs() const { return wolf->bufferManager->GetCurBufferIDList()->items; }
  static int logged(std::string_view part) {
    LoggerHelper::Release();
    return int(std::ranges::count_if(eng::consoleLines(),
                                     [&](const auto& line) { return line.text.find(part) != std::string::npos; }));
  }
};
