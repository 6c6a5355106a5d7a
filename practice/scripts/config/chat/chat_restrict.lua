-- How many private messages may be sent: minutes and number. Those who have paid enough may write as they like.
return {
  { id = 1, level = { 1, 1000 }, restrict_rate = { { 1 }, { 20 } }, few_reply_rate = { { 1 }, { 10 } },
    diamond_require = { 1000, 2147483647 } },
}
