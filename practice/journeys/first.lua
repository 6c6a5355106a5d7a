-- The first ten minutes of a player, on a new account. They end with lib/nextDay, in a second start of the client.

local account = play "lib/login"
local name = "Robin" .. account:match("%d+")
tap "Knight"
rewrite("Input_validateInput", name)
stage "a new character"
tap "Create"
play("lib/arrive", "greeted")

local quests, features, settings = play "lib/quests", play "lib/features", play "lib/settings"
local hall, den, run = play "lib/hall", play "lib/den", play "lib/run"
local player = client.PlayerAvatar.Player
local BAG, ITEM_BAG, POTION, CARD, RUNE = 1, 1, 101, 5101, 10001
local function potions() return client.PlayerDataManager.Instance.BagData:GetBagData(ITEM_BAG):GetItemNum(POTION) end

see "Welcome, hero"
stage "greeted"
expect(function() return potions() > 0 end, "his first potions")
local firstPotions = potions()
tap "Set out"
quests.finishHunt()
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE  -- on a slow line all of it may still lie there
expect(function() return potions() > firstPotions end, "the wolves' loot")
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
see "Container_EquipWearPanel"
quests.wearSword()

features.open(BAG)
see "Container_weapon/Container_wupin"
see "Button_fanhui"
see "ScrollView_beibao/mask/content/item_23"
stage "the bag"
tap "Container_weapon/Container_wupin"
see "Hunter's sword"
stage "the new sword"
tap { x = 360, y = 40 }
gone "Take off"
features.back()

see "Into the den"
server.set { max_hp = 5000, cur_hp = 5000 }  -- however slow the machine, the pack can't kill him
hall.open()
wait(0.3)  -- for its pictures
stage "the hall"
hall.start(3)
den.clear()
run.seeVictory()
run.leave()
quests.reportDen()
see(("%.0f,%.0f"):format(player.position.x, player.position.z))

for _, item in ipairs { CARD, RUNE } do server.give(item, 1) end
server.set { cur_hp = 500 }  -- tomorrow he has slept it off
server.join "Stone Tower"  -- its notice is the first that he hears tomorrow
settings.hideMonsters(settings.value "Monster" == 0)
restart("lib/nextDay", { account = account, name = name, gold = player.money_gold, potions = potions(),
                         hidesMonsters = settings.value "Monster" == 1 })
