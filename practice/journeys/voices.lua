-- The player speaks on the world channel, and hears himself. The journey plays the phone's part: it records, tells the
-- words, and plays.

server.serve("/cfg.xml", [[<root>
  <parent>{web}/common.xml</parent><serverlist>{web}/serverlist.xml</serverlist><voiceUrl>{web}/</voiceUrl>
</root>]])
client.SystemConfig.IsXunfei = true
play "lib/fresh"
local phone = client.UILayerManager.GetUILayerTransform(client.TessikUILayer.LayerUIMain):get("VoiceDriver")
local voices = client.PlayerDataManager.Instance.ChatData.ChatVoiceData
local BUTTON = "Container_liaotianfasong/Container_liaotianshurukuang/Button_yuyin"

tap "Container_liaotian0"
tap "ToggleGroup_menu/Toggle_1"
hold(BUTTON, 1)
client.VoiceRecord._clip = { 0.5, -0.5 }
client.VoiceRecord.SaveRecord(client.SystemConfig.RuntimeResourcePath .. "../voice/talk.amr")
phone:VoiceMessage("Who comes along?")
phone:EndTalk("talk.amr[duration=1500]")
see "Who comes along?"
stage "spoken"

tap "Container_yuyinRight(Clone)/Container_paopao"
expect(function() return voices.IsPlayingVoice end, "his voice")
stage "heard"
expect(function() return not voices.IsPlayingVoice end, "its end")
