-- `upgrade_condition`: the level that its cards need for each level.
return {
    upgrade_condition = { 1, 2 }, quality = 2 },
    upgrade_condition = { 1 }, quality = 3 },
}
