-- A new character plays up to level 20 by what the tracker says. Nothing is given to him; ten minutes of play.

play "lib/fresh"
local quests, den, run = play "lib/quests", play "lib/den", play "lib/run"
local player, scenes = client.PlayerAvatar.Player, client.GameSceneManager.GetInstance()

quests.hunt()
quests.wearSword()
quests.enterDen()
den.clear()
run.seeVictory()
run.leave()
quests.reportDen()
quests.huntOnHeath()

-- The panel of a finished quest opens by itself.
local function take(level)
  see "Handed in by itself in"
  wait(0.5)
  stage("the quest for level " .. level)
  tap "Take the reward"
  expect(function() return player.level >= level end, "level " .. level)
end

-- What the reward has brought is better than what he wears, so it is offered to him.
local function wear(piece)
  see(piece)
  wait(0.3)
  stage(piece)
  tap "Container_EquipWearPanel/Container_tips/Container_container/Button_shiyong"
  gone(piece)
end

-- The tracker leads to a feature, and the reward before has brought what it takes.
local function learn(line, level, steps, closing)
  see(line)
  quests.tapTracker()
  for _, step in ipairs(steps) do tap(step) end
  for _, step in ipairs(closing) do tap(step) end
  take(level)
end

-- By the automatic fight, to which the tracker leads by itself.
local function hunt(count, level)
  quests.countsTo(count)
  take(level)
end

local function fromDungeon()
  run.seeVictory()
  run.leave()
end

local function fromTower()
  see "Container_CopyResultPanel"
  wait(0.5)
  tap "Done"
end

local function clear(instance, level, leave)
  see "(0/1)"  -- until it comes, the tracker may show a bounty
  quests.tapTracker()
  entered(instance)
  for _ = 1, 120 do
    if scenes.scene.isCombatComplete then break end
    wait(1)
  end
  leave()
  cameHome()
  see "(1/1)"
  quests.tapTracker()
  take(level)
end

local worn = "Container_strengthen/Container_strengthenbottom/ScrollView_zhuangbei/mask/content/item_0"
learn("Strengthen a piece of your gear", 5, { worn, "Button_qianghua" }, { "Back" })
learn("Feed your pet", 6, { "Container_chongwu/Container_shengjixinxi/Button_yijiantisheng" }, { "Container_PetPanel/Container_top/Button_gunbi" })
hunt(6, 7)
wear "Ogre-hide boots"
learn("Raise your wings", 8, { "Upgrade" }, { "Container_RoleInfoPanel/Container_top/Button_gunbi" })
clear(201, 9, fromTower)
clear(2501, 10, fromDungeon)
wear "Guardian's helmet"
clear(31, 11, fromDungeon)
learn("Set a gem into your gear", 12, { "Container_baoshikuang0", "Small ruby" }, { "Back" })
hunt(8, 13)
clear(41, 14, fromDungeon)
wear "Emperor's sword"
learn("Add a card to the handbook", 15, { "Wolf", "Container_HandbookCardPanel/Container_tanchuang/Button_jihuo" },
      { "Back", "Back" })
clear(51, 16, fromDungeon)
learn("Reach the next realm", 17, { "Advance" }, { "Container_jingjiejiemian/Container_biaoti/Button_gunbitanchuang" })
clear(2502, 18, fromDungeon)
wear "Matriarch's mail"

-- The boss walks about on a map of his own.
see "Defeat: Old Ogre"
quests.tapTracker()
tap "Old Ogre"
tap "Container_WorldBossPanel/Container_middle/Container_bossdating/Container_main/Button_lijiqianwang"
entered(801)
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE
stage "the Old Ogre"
for _ = 1, 15 do  -- he is a big one
  if client.Modules.Data.TaskData.curTaskInfo:IsFinish() then break end
  wait(1)
end
quests.countsTo(1)
take(19)
run.leave()
hunt(10, 20)
stage "level 20"

-- And the road goes on.
clear(32, 21, fromDungeon)
clear(291, 22, fromDungeon)
see "Watch on the meadow"  -- for which he sets out, and is rewarded, when he likes
quests.tapTracker()
quests.countsTo(10)
quests.handIn()
expect(function() return player.level >= 22 end, "level 22")
see "Watch on the heath"
stage "beyond"
