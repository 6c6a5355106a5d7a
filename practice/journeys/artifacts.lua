-- An artifact wakes, is strengthened and fused; the next one wakes by its strength.

play "lib/fresh"
local artifacts = client.PlayerDataManager.Instance.ArtifactDataManager
local HEART, ROOT = 1, 2

server.growth()
expect(function() return client.PlayerAvatar.Player.artifact_purple == 500 end, "the dust")
client.ExtensionUtil.Show(client.PanelName.Artifact)
see "Stone heart"
wait(1)
stage "artifacts"
tap "Container_cailiaojihuo/Button_jihuo"
expect(function() return artifacts.artifactDataDict[HEART].IsActive end, "the heart")
see "Strengthen"
wait(0.5)
stage "an artifact awake"

tap "Container_yijingjihuo/Button_qianghua"
see "Strengthen the artifact"
wait(0.5)
stage "strengthening an artifact"
tap "Container_shenqiqianghua/Container_jibenxinxi/Button_qianghua"
see "Lv.1"
tap "Container_shenqiqianghua/Container_jibenxinxi/Button_fanhui"
tap "Container_yijingjihuo/Button_ronghe"
see "Fuse the artifact"
wait(0.5)
stage "fusion"
tap "Container_shenqironghe/Container_jibenxinxi/Button_ronghe"
expect(function() return artifacts.artifactDataDict[HEART].ComposeTimes == 1 end, "the fusion")
tap "Container_shenqironghe/Container_jibenxinxi/Button_fanhui"

tap "Iron root"
tap "Container_tiaojianjihuo/Button_jihuo"
expect(function() return artifacts.artifactDataDict[ROOT].IsActive end, "the root")

tap "Container_yijingjihuo/Button_yijianfenjie"
wait(0.5)
stage "materials to break up"
local MATERIALS = "Container_yijianfenjie/Container_jibenxinxi/ScrollView_beibao/mask/content/item_"
local SHARD, ORE = 5311, 5313
hold(MATERIALS .. 1, 0.2)
see "90"
server.give(ORE, 10)  -- more of it while he picks, and another one beside it
server.give(SHARD, 1)
see "190"
hold(MATERIALS .. 2, 0.2)
see "210"
tap "Container_yijianfenjie/Container_jibenxinxi/Button_quxiao"

-- Each star is dearer than the last. On a slow line he isn't asked about the next one before its price is known.
tap "Stone heart"
local line = client.TessikEngine.RPC.ServerProxy.Instance
local function isAskedFor(ore)
  tap "Button_sengxing"
  see("Another star costs " .. ore)
  wait(0.4)
end
line.pauseHandleData = true
isAskedFor(1)
tap "OK"
wait(0.4)
tap "Button_sengxing"
wait(0.4)
line.pauseHandleData = false
answered()
gone "Another star costs"
same(artifacts.artifactDataDict[HEART].StarLevel, 2)
server.refuse("ACTION_ARTIFACT_STAR_UP", 5102)
isAskedFor(3)
tap "OK"
answered()
isAskedFor(3)
tap "OK"
expect(function() return artifacts.artifactDataDict[HEART].StarLevel == 3 end, "the third star")
noComplaints()
