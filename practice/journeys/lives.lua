-- The hero dies and is revived; then another character takes his place, and has nothing of his.

local function hero() return client.PlayerAvatar.Player end
local function scenes() return client.GameSceneManager.GetInstance() end
local function standsOnTheMeadow(name)
  expect(function()
    return hero().name == name and hero().actor and scenes().curMapID == 1 and not scenes().inLoading
  end, name .. " on the meadow")
end

play "lib/fresh"
standsOnTheMeadow "Practice"
stage "alive"

server.die("Wolf")
expect(function() return hero():IsDeath() end, "his death")
wait(1)
stage "dead"
local POTION = 101
client.Modules.Mgr.BagManager.Instance:RequestUseItem(0, POTION, 1, 0, nil, 0)
see "First you have to come back to life"

-- A refusal doesn't leave him dead: he is asked again.
server.refuse("ACTION_REVIVE", 2705)
tap "At the entrance"
answered()
see "Right here"

scenes():DoRelive(1, 1)
expect(function() return not hero():IsDeath() and hero().cur_hp == hero().max_hp end, "his revival")
wait(1)
stage "revived"

-- What he has left open would act for the next one.
client.ExtensionUtil.Show(client.PanelName.Bag)
see "Container_BagPanel"
client.ModuleCommonUI.MessageBox.ShowWithConfirm(true, "", "Sell everything?", nil, false, false)
see "Sell everything?"
stage "a question"

server.set { money_gold = 7 }
client.PlayerDataManager.Instance.CopyData.world_level = 55
server.change("Second")
standsOnTheMeadow "Second"
gone "Sell everything?"
gone "Container_BagPanel"
same(hero().money_gold, 100)
same(client.PlayerDataManager.Instance.CopyData.world_level, 0)
server.set { cur_hp = 71, max_hp = 143 }
see "71/143"
stage "another character"
