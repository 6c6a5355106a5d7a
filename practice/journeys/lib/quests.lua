-- The first quests of a new character, by the tracker:  local quests = play "lib/quests";  quests.hunt()

local quests = {}
local features = play "lib/features"
local player = client.PlayerAvatar.Player
local BAG, ITEM_BAG, WORN, SWORD = 1, 1, 3, 1000014

local function bag(type) return client.PlayerDataManager.Instance.BagData:GetBagData(type) end

function quests.tapTracker() tap "Container_renwu/Label_txtrenwu" end

-- The hero's own fights may take a while: each step of the count has its own patience.
local function awaitCount(wanted)
  for count = 1, wanted do
    expect(function() return client.Modules.Data.TaskData.curTaskInfo.taskItem.process[1].target_num >= count end, "the count " .. count)
  end
end

function quests.countsTo(wanted)
  awaitCount(wanted)
  see(("(%d/%d)"):format(wanted, wanted))
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
end

function quests.handIn(stageName)
  quests.tapTracker()
  see "Handed in by itself in"
  if stageName then stage(stageName) end
  tap "Take the reward"
end

-- Three wolves bring level 2 and a sword.
function quests.hunt()
  see "Defeat: Wolf"
  stage "the first quest"
  quests.tapTracker()
  quests.finishHunt()
end

-- He has set out already.
function quests.finishHunt()
  expect(function() return player.position.z > 45 end, "the way to the wolves")
  quests.countsTo(3)
  stage "three wolves"
  quests.handIn "quest done"
  expect(function() return bag(ITEM_BAG):GetItemNum(SWORD) == 1 and player.level == 2 end, "the reward")
  features.watchOpening()
end

function quests.wearSword()
  see "Wear the Hunter's sword"
  stage "the second quest"
  quests.tapTracker()
  if not client.PanelManager.Instance:IsPanelShowing(client.PanelName.EquipWear) then
    tap(play("lib/purse").cellOf(SWORD))
    tap "Wear"
    tap "Back"
  else
    tap "Button_shiyong"
  end
  expect(function() return bag(WORN):GetItemNum(SWORD) == 1 end, "the sword in his hand")
  see "(1/1)"
  quests.handIn()
end

-- He ends in the dungeon.
function quests.enterDen()
  see "Into the den"
  quests.tapTracker()
  expect(function() return client.GameSceneManager.GetInstance().curInstanceID == 3 end, "the den")
end

-- Back in a field, after he has won there: level 3, a bounty, and the quest that leads to the heath.
function quests.reportDen()
  expect(function() return client.GameSceneManager.GetInstance():IsInField() and player.isInSpace end, "the field")
  gone "LoadBar_bg"
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
  see "(1/1)"
  quests.handIn()
  see "Over the hills"
  same(player.level, 3)
  features.watchOpening()
end

function quests.readLog()
  tap "Container_renwu/Button_renwu"
  see "Button_lijiqianwang"
  stage "quest log"
  tap "Container_bg/Button_gunbitanchuang"
  gone "Button_lijiqianwang"
end

-- The tracker takes him to the other field. This quest opens its panel by itself, once he has put his bag away, and the
-- count-down hands it in.
function quests.huntOnHeath()
  see "Over the hills"
  quests.tapTracker()
  expect(function() return client.GameSceneManager.GetInstance().curInstanceID == 4 end, "the heath")
  gone "LoadBar_bg"
  features.open(BAG)
  awaitCount(2)
  wait(0.5)
  same(client.PanelManager.Instance:IsPanelShowing(client.PanelName.TaskFinish), false)
  tap "Container_top/Button_gunbi"
  quests.countsTo(2)
  see "Handed in by itself in"
  expect(function() return player.level == 4 end, "the reward")
end

return quests
