-- Eve joins the other one's guild, leads it in the end, and follows him into the den.

play("lib/fresh", "Eve")
local functions, player = client.GameData.function_helper, client.PlayerAvatar.Player
local managers, data = client.Modules.Mgr, client.PlayerDataManager.Instance
local function open(id, ...) functions.Navigate(functions.GetFunction(id), { ... }) end
local features = play "lib/features"
local guilds = managers.GuildManager.Instance
local text = client.TessikEngine.Utils.TessikProtoUtils.ParseByteArrToString
local JOIN, HOME, DEPOT, POTION = 88, 84, 85, 101
meet "both are here"
server.set { level = 5, alliance_pkg_score = 50 }
meet "the guild stands"

open(JOIN)
see "Stone Tower"
guilds:AllianceSearchReq "TwoGeese"
expect(function() return #guilds.guildData.allianceData == 1 end, "his guild")
local function sought() return guilds.guildData.allianceData[1] end
local function apply()
  guilds:AllianceApplyJoinReq(sought().alliance_dbid, 0, 5)
  expect(function() return sought().applied_alliance == 1 end, "her application")
end
apply()
meet "she has applied"
expect(function() return sought().applied_alliance == 0 end, "the end of the mark")
apply()
meet "she has applied again"
expect(function() return player.alliance_state == 1 end, "her guild")

open(DEPOT)
meet "the depot has a sword"
see "Practice gave"
stage "his sword"
local depot = guilds.guildData.allianceDepotList
guilds:AllianceExchangeItemReq(depot[#depot].GridPosition, 1)
expect(function() return player.alliance_pkg_score == 0 end, "the price that the tooltip names")
features.back()
open(HOME, "1")
meet "she leads the guild"
expect(function() return text(guilds.guildData.pbAllianceHomeData.alliance_leader_name) == "Eve" end, "her name")
stage "she leads"
features.back()

managers.MarketManager.Instance:PutOnSale(0, POTION, 1, 100, "")
expect(function() return #data.MarketData:GetMyOnSaleInfo() == 1 end, "her offer")
meet "her potion is on sale"
meet "it is sold"
expect(function() return #data.MarketData:GetMyOnSaleInfo() == 0 end, "the empty stall")

-- She lets the time run out.
replace("ModuleTeam.TeamConfirmPanel.OnEnter", function() end)
local invitation = expect(function() return data.TeamData.teamInviteList[1] end, "his invitation")
managers.TeamManager.Instance:AgreeTeamInvite(invitation.team_id)
expect(function() return data.TeamData.teamId ~= 0 end, "the team")
meet "they are a team"
tap "Container_TeamConfirmPanel/Container_yaoqingliebiao/Button_gunbitanchuang"
wait(10)
expect(function() return client.GameSceneManager.GetInstance().curInstanceID == 33 end, "the den for teams")
meet "both are in the den"
see "Defeat the pack"
for fallen = 0, 2 do gone("Defeat the pack  " .. fallen .. "/3") end  -- each wolf takes its time
see "Defeat their leader  0/1"
see "Victory"
stage "her victory"
meet "both have won"
