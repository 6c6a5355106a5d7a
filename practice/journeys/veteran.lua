-- Who has played the veteran finds his own account in the field again.

local own = ...
play "lib/title"
if own then
  see(own)
  stage "his own account"
else
  own = client.LocalSetting.settingData.UserAccount
  tap "Button_veteran"
  play "lib/arrive"
  same(client.LocalSetting.settingData.UserAccount, "veteran of " .. own)
  restart("veteran", own)
end
