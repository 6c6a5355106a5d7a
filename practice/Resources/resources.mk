{"luaasset/practice.folder": []}
