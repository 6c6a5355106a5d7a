-- The small panels that come by themselves: the greeting, a buff's box, a preview and the download.

play "lib/title"
server.prepare(client.LocalSetting.settingData.UserAccount)
client.PlayerAccount.is_new_role = true
tap "Quick start"
expect(function() return client.TessikWorld.Player.entityType == "PlayerAvatar" end, "the character's attachment")
client.PlayerAccount.role_to_greet = client.PlayerAvatar.Player.dbid
play("lib/arrive", "greeted")
see "Welcome, hero"
wait(1)
stage "greeted"
tap "Set out"
gone "Welcome, hero"

local BOX = 552
server.buff(BOX, 60000)
see "Tap to open it"
stage "a box"
tap { x = 360, y = 720 }
see "Image_baoxiangdakai"
stage "the box open"
gone "Tap to open it"
expect(function() return not server.hasBuff(BOX) end, "the end of the buff")
server.buff(BOX, 60000)
see "Image_baoxiangguanbi"
gone "Tap to open it"  -- by itself
expect(function() return not server.hasBuff(BOX) end, "the end of the buff")

local preview = client.GameData.function_helper.GetFunction(5501)
client.ExtensionUtil.Show(client.PanelName.FunctionTips, preview)
see "Opens at level 2: 1 more to go"
wait(0.5)
stage "a preview"
tap "Container_gongnengyugao/Container_content"
wait(0.3)
see "Coming soon"
tap { x = 360, y = 450 }
gone "Coming soon"

local download = client.BackgroundDownloadManager.GetInstance()
download:Stop()
client.ExtensionUtil.Show(client.PanelName.BackgroundLoadTips, nil)
see "100%"
download:OnProgressChange(6, 7, "")
see "85%"
stage "download paused"
tap "Resume"
see "Pause"
see "100%"  -- nothing is missing here
tap "Play on"
gone "100%"
