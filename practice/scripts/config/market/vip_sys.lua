-- The VIP experience of each level.
return { { id = 1, vip_0 = "0,99", vip_1 = "100,499", vip_2 = "500,1999", vip_3 = "2000,9999" } }
