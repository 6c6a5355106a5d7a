-- The quests of a new character, from the first hunt to the last bounty.

play "lib/fresh"
local quests = play "lib/quests"
local player = client.PlayerAvatar.Player

-- Each wolf that falls by his own hand leaves two potions while the festival has "More drops", else one.
local function potions() return client.PlayerDataManager.Instance.BagData:GetBagData(1):GetItemNum(101) end
local before = potions()
quests.hunt()
expect(function() return potions() == before + 2 * server.prey() end, "more drops")
quests.wearSword()
quests.enterDen()
local den, run = play "lib/den", play "lib/run"
den.clear()
run.seeVictory(3)
run.leave()
quests.reportDen()
quests.readLog()
quests.huntOnHeath()

-- The log unfolds the bounty, and he pays for all three.
see "Strengthen a piece of your gear"
tap "Container_renwu/Button_renwu"
see "The smith will show you"
stage "what comes next"
tap "Bounty"
see "Pay instead"
stage "bounty"
tap "Pay instead"
see "Pay 30 gold for all bounties that are left (3)"
tap "Button_queding"
see "All bounties are done"
wait(0.3)
stage "extra reward"
tap "Button_queren"
gone "Bounty 1 of 3"
see "The smith's trade"
