-- Others act while he decides. Two guilds invite him, a word about the guild comes while he writes its notice, two want to
-- marry him, and a team that has invited him is no more: what he reads stays, and his answer is about that.

play "lib/fresh"
local features = play "lib/features"
local functions, player = client.GameData.function_helper, client.PlayerAvatar.Player
local data = client.PlayerDataManager.Instance
local function open(id, ...) functions.Navigate(functions.GetFunction(id), { ... }) end
local HOME = 84

-- Anna is in Falk's guild: his answer counts for both.
local function invite(name) server.ask(name, "alliance_action_req", "ACTION_ALLIANCE_INVITE_JOIN_REQ", player.dbid) end
invite "Falk"
invite "Dorian"
see "Falk invites you to the guild Stone Tower."
invite "Anna"
answered()
see "Falk invites you to the guild Stone Tower."
stage "the first guild"
tap "Container_GuildInvitePanel/Button_jujue"
see "Dorian invites you to the guild Quiet Bell."
invite "Falk"
answered()
stage "the second guild"
server.travel(2)
local scenes = client.GameSceneManager.GetInstance()
expect(function() return scenes.curMapID == 2 and not scenes.inLoading end, "the next map")
gone "LoadBar_bg"
see "Dorian invites you to the guild Quiet Bell."
stage "the second guild on the next map"
tap "Join"
expect(function() return player.alliance_state == 1 end, "his guild")
same(player.alliance_name, "Quiet Bell")
wait(2)
gone "Container_GuildInvitePanel"

-- The leader goes while he writes.
server.ask("Dorian", "alliance_action_req", "ACTION_ALLIANCE_TRANS_POST_REQ", player.dbid)
expect(function() return player.alliance_post == 1 end, "the guild in his hands")
open(HOME, "0")
see "Notice"
tap "Change"
rewrite("Container_xuanyan/Input_validateInput", "The bell rings at noon.")
server.ask("Edda", "alliance_action_req", "ACTION_ALLIANCE_ACTIVE_QUIT_REQ")
answered()
tap "Save"
see "Change"
local words = client.TessikEngine.Utils.TessikProtoUtils.ParseByteArrToString
expect(function() return words(data.GuildData.pbAllianceHomeData.alliance_notice) == "The bell rings at noon." end, "his notice")
stage "his notice"
features.back()

-- Anna marries another one while he reads her proposal, and Clara asks.
server.woo "Anna"
see "Will you marry me?"
see "Anna"
server.woo("Anna", "Bertram")
wait(2)
server.woo "Clara"
answered()
stage "two proposals"
see "Container_hewojiehunba/Label_txtwanjiamingzi"
tap "Yes!"
see "There is no proposal to answer"
same(data.MarryData:IsMarried(), false)
tap "Button_qiuhun"
see "Clara"
tap "Yes!"
see "You are married!"
gone "Button_qiuhun"
tap "Container_jieyuan/Button_guanbi"

-- An invitation to a team that is no more goes when he accepts it.
server.set { level = 5 }
server.ask("Edda", "team_action_req", "ACTION_TEAM_INVITE", player.dbid)
expect(function() return #data.TeamData.teamInviteList == 1 end, "her invitation")
server.ask("Edda", "team_action_req", "ACTION_TEAM_LEAVE")
client.ExtensionUtil.Show(client.PanelName.TeamApply)
see "Edda"
tap "Accept"
see "That team is no more"
expect(function() return #data.TeamData.teamInviteList == 0 end, "the end of her invitation")
