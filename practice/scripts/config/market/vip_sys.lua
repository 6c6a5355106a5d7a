-- The rights of each VIP level: its experience, locking an offer with a password, and the market's tax in per cent.
return {
  { id = 1, vip_0 = "0,99", vip_1 = "100,499", vip_2 = "500,1999", vip_3 = "2000,9999" },
  { id = 2, vip_1 = "1", vip_2 = "1", vip_3 = "1" },
  { id = 3, vip_0 = "10", vip_1 = "8", vip_2 = "6", vip_3 = "5" },
}
