-- Large numbers in thousands, millions and billions. By itself the client counts in ten thousands, as its language does.

local units = { { 1000000000, "B" }, { 1000000, "M" }, { 1000, "K" } }

local function short(number)
  if number < 10000 then return ("%d"):format(number) end
  for _, unit in ipairs(units) do
    if number >= unit[1] then return (("%.2f"):format(number // (unit[1] // 100) / 100):gsub("%.?0+$", "")) .. unit[2] end
  end
end

replace("ExtensionUtil.ToShort", short)
replace("ExtensionUtil.ULongToShort", short)
