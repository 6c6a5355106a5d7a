-- "Recruit" calls those who live in town, one after the other, but Eve has time to join first. Who is made captain of
-- them gives the post back. His agent answers him, and only he hears it.

play "lib/fresh"
local features, managers = play "lib/features", client.Modules.Mgr
local SOCIAL, BUTTONS = 2, "Container_TeamPanel/Container_paimingjiangli/"
local team = client.PlayerDataManager.Instance.TeamData

server.set { vip_right_level = 1 }
managers.CustomerServiceManager.Instance:GskfInfoReq()
features.open(SOCIAL)
see "Mara, your agent"
tap "Button_liaotian"
write("Container_liaotianfasong/Container_inputHint", "Good evening!")
tap "Container_liaotianfasong/Button_fasong"
see "Good evening!"
see "Hello, Practice!"
stage "a word with her"
tap "Container_liaotian/Container_top/Button_gunbi"
meet "he has written to his agent"

server.set { level = 5 }
client.ExtensionUtil.Show(client.PanelName.Team)
tap "Create a team"
see "Recruit"
managers.TeamManager.Instance:ChangeGoal(1, 5, 20)  -- Clara and Edda are that young
see "Lv. 5 to Lv. 20"
wait(2)
tap "Recruit"
wait(15)
same(#team:GetTeamMemberList(), 1)
meet "he recruits"
see "Eve has joined the team."
see "Clara has joined the team."
local clara = team:GetTeamMemberList()[3].dbid
managers.TeamManager.Instance:KickOff(clara)
wait(5)
same(#team:GetTeamMemberList(), 2)  -- the place that he has freed is for a friend
managers.TeamManager.Instance:InvitePlayer(clara)
expect(function() return #team:GetTeamMemberList() == 3 end, "Clara's return")
tap(BUTTONS .. "List_content/item_2/Image_touxianggai")
tap "Make captain"
see "Clara leads the team now."
see "Practice leads the team now."
stage "the team"

tap(BUTTONS .. "Button_yaoqingzudui")
tap "Anna"
see "That team is full"
meet "they are a team"
