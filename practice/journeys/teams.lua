-- A player says what he needs a team for, founds it, Anna comes along, and they enter the den together.

play "lib/fresh"
local hall = play "lib/hall"
local team = client.PlayerDataManager.Instance.TeamData

-- Until he would see his team, and could leave it, a message that recruits takes him into none.
server.ask("Bertram", "team_action_req", "ACTION_TEAM_CREATE")
server.hears("Mira", "[Come along,4]|[4;1]")
tap "Come along"
see "Players can join a team from level 5 on"
server.set { level = 5 }

-- Bertram's invitation lapses when he has a team of his own.
local news = "Container_bottomCenter/Button_duiwu"
server.ask("Bertram", "team_action_req", "ACTION_TEAM_INVITE", client.PlayerAvatar.Player.dbid)
see(news)

tap "Container_team1/Button_zudui"
see "Create a team"
tap "Button_genggaimubiao"
see "Container_TeamLevelLimitPanel"
tap "Button_dengjimax"
tap "Button_shuzi5"
tap "Button_shuzi0"
tap "Container_shuzhijianjiage/Container_content/Button_queding"
stage "the goal"
tap "Done"
see "Lv. 1 to Lv. 50"
tap "Create a team"
expect(function() return team.teamId ~= 0 and team:GetGoal().maxLevel == 50 end, "the team with its goal")
gone(news)

tap "Invite"
see "Tap a name to invite"
see "Anna"
stage "whom to invite"
tap "Anna"
see "Anna has joined the team."
gone "Container_TeamInvitePanel/Container_yaoqingliebiao/ScrollView_wupinliebiao/mask/content/item_5"  -- her card
tap "Container_TeamInvitePanel/Container_yaoqingliebiao/Button_gunbitanchuang"
see "Anna"
see "Dismiss"
wait(1)
stage "two of us"
tap "Container_TeamPanel/Container_paimingjiangli/Button_gunbitanchuang"
gone "Container_TeamPanel"
see "Container_team1/Container_duiwutouxiang"
stage "beside the quests"

hall.open()
tap "Start"
see "All must be ready before you enter."
wait(1.5)
stage "are we ready"
tap "Container_TeamConfirmPanel/Container_yaoqingliebiao/Button_querenjinru"
expect(function() return client.GameSceneManager.GetInstance().curInstanceID == 33 end, "the den for teams")
see "Wave 1 of 2"
wait(2)
see "Anna"
stage "she fights beside him"
local features, MAP = play "lib/features", 12
features.open(MAP)
see "Image_me"
wait(0.3)
stage "the map of their den"
