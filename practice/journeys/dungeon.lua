-- A whole run: from the hall into the den, two deaths among the pack, three stars all the same, the rewards, and home.

play "lib/fresh"
local hall, den, run = play "lib/hall", play "lib/den", play "lib/run"
local player = client.PlayerAvatar.Player
local home = player.position
server.set { money_diamond = 30, money_bind_diamond = 4 }

hall.open()
hall.start(3)
den.meetWarden()
see "Wave 0 of 2"
server.set { level = 3 }  -- beyond it no level opens anything new
den.wakePack()
see "Wave 1 of 2"

run.die()
press "LeftControl+B"
tap "ScrollView_beibao/mask/content/item_10"  -- a potion that the question leaves free
tap "Use"
see "First you have to come back to life"
tap "Back"
local POTION = 101
client.Modules.Mgr.BagManager.Instance:RequestUseItem(0, POTION, 1, 0, nil, 0)
answered()
same(player.cur_hp, 0)  -- it came too late, nor does the health of his new level raise him
press "Escape"  -- as "At the entrance"
gone "Container_RevivePanel"
expect(function() return player.position.z < 6 end, "the entrance")
den.wakePack()
run.die()
run.revive "Right here"
expect(function() return player.money_bind_diamond == 0 and player.money_diamond == 14 end, "the price of the second revival")

local gold = player.money_gold
den.hideOne()
den.killPack()
see "Wave 2 of 2"
den.killLeader()
run.seeVictory(3)
same(run.music, "sound/music/victory.mp3")
gone "A star goes in"  -- what he has won stays his
same(player.money_gold, gold + 400)  -- the festival doubles the den's 200
tap "Image_guwuicon"
tap "Container_guwutips/Button_queren"
see "This fight is over"
same(player.money_gold, gold + 400)
tap "Container_guwutips/Button_quxiao"

-- Armour that he takes off leaves him no more than his new health.
local ARMOUR, ITS_PLACE = 1000031, 3
client.TessikWorld.SynEntityAttr(player, "cur_hp", player.max_hp)
local health = player.cur_hp
client.Modules.Mgr.EquipManager.Instance:RequestEquipPutOff(ITS_PLACE, ARMOUR)
expect(function() return player.max_hp < health and player.cur_hp == player.max_hp end, "his lower health")

-- He still walks when he leaves. The server, too, knows him where he was: from there he would enter the next dungeon.
player.moveManager:Move(client.Vec3(10, 0, 6), 1, nil, false, false, 0)
run.leave()
gone "Wave 2 of 2"
gone "Container_gongnengkaiqitishi"
local seen = server.walk()
for _, x in ipairs { player.position.x, seen.x } do assert(math.abs(x - home.x) < 1, "he is where he was") end
