-- From the start to a character in the world, by the shortest way: the quick start of an account that has one. After a
-- restart that is the account which has played last.

play "lib/title"
server.prepare(client.LocalSetting.settingData.UserAccount)
tap "Quick start"
play "lib/arrive"
