-- What a guild's pages say of a member is true: his salary, his guild's place, what his post lets him do, and what he can give.

local isBack = ...
if not isBack then
  play "lib/fresh"
  server.join "Stone Tower"
  expect(function() return client.PlayerAvatar.Player.alliance_state == 1 end, "his guild")
  restart("salary", true)
  return true
end

play "lib/enter"
local functions, player = client.GameData.function_helper, client.PlayerAvatar.Player
local data, isNotice = client.PlayerDataManager.Instance.GuildData, client.GameData.Function.IsNotice
local HOME, DEPOT, BOSS, SWORD = 84, 85, 106, 1000011
local function open(id, ...) functions.Navigate(functions.GetFunction(id), { ... }) end
local VICE_LEADER, MEMBER = 2, 4
local function appoint(post)
  server.ask("Falk", "alliance_action_req", "ACTION_ALLIANCE_GRANT_POST_REQ", player.dbid, 2, post)
end

-- The salary waits since before he came.
expect(function() return data.isCanGetSalary and isNotice(HOME) end, "the red dot of his salary")

-- The guild has come among the first three since he last looked.
open(HOME, "3")
see "Your guild is among the first three"
stage "his guild's place"
tap "OK"

open(HOME)
tap "Container_lianmengzhuye/Button_lingqu"
expect(function() return not data.isCanGetSalary end, "the end of the red dot")

-- With a new post he can open the boss, until he has lost it again.
local openBoss = "Container_lianmengboss/Button_kaiqi"
open(BOSS)
see "Give stones"
gone(openBoss)
appoint(VICE_LEADER)
see(openBoss)
stage "he may open it"
appoint(MEMBER)
gone(openBoss)

open(DEPOT)
see "Donate"
gone "Clear"
appoint(VICE_LEADER)
tap "Clear"
see "Destroy"
appoint(VICE_LEADER)
answered()
see "Destroy"
appoint(MEMBER)
gone "Destroy"
gone "Clear"

-- What comes into his bag meanwhile he can give, too.
tap "Donate"
see "Donate equipment"
local depot = client.PanelManager.Instance:GetPanel(client.PanelName.GuildDepot).node
local view = client.KComponentUtil.GetChildComponent(depot, "Container_juanxian", "ModuleGuild.GuildDonateEquipView")
local sword = "Container_juanxian/ScrollView_zhuangbei/mask/content/item_" .. #view:GetDonateEquipList()
gone(sword)
server.give(SWORD, 1)
see(sword)
stage "what he can give"
server.spend(SWORD, 1)
gone(sword)
