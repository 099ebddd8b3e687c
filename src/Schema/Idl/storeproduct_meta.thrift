namespace netstd storeproduct_meta

include "ardo_define.thrift"
include "ardo_define_guild.thrift"
include "money_meta.thrift"

enum BuyLimitType_e {
  _BEGIN = 0
  day = 1
  week = 2
  month = 3
  infinity = 4
  store_guild = 5
  term = 6
  _END = 7
}

enum Mark_e {
  _BEGIN = 0
  Hot = 1
  Recommend = 2
  New = 3
}

enum function_e {
  _BEGIN = 0
  upgrade_farm = 1
  buy_character_slot = 2
  growthfund = 3
  fixedcharge = 4
  growthsupply = 5
  _END = 6
}

enum NeedLevelType_e {
  _BEGIN = 0
  Pc = 1
  Guild = 2
  _END = 3
}

enum BuyLimitOwnerType_e {
  pc = 0
  account = 2
  guild = 3
}

struct storeproduct_data {
  1: optional i32 meta_id
  55: optional ardo_define.Milestone milestone
  13: optional string meta_name
  14: optional string meta_note
  2: optional i32 store_meta_id
  48: optional string inapp_price
  49: optional bool visible = true
  50: optional Mark_e mark
  57: optional i16 order
  9: optional money_meta.money_type_e price1_type
  10: optional i32 price1_value
  56: optional i32 price_item_meta_id
  23: optional i32 reward_meta_id
  37: optional bool gacha
  5: optional i32 buy_limit_count
  38: optional BuyLimitType_e buy_limit_type
  51: optional BuyLimitOwnerType_e buy_limit_owner_type
  71: optional money_meta.money_type_e exchange_type
  72: optional i32 exchange_cost
  30: optional ardo_define_guild.GuildMemberGrade_e guild_member_grade
  31: optional ardo_define_guild.GuildGrade_e need_guild_grade
  32: optional string day_of_week
  33: optional i32 weight_rate
  34: optional i32 item_meta_id
  35: optional i32 item_count_min
  36: optional i32 item_count_max
  39: optional bool just_use
  40: optional function_e funtion
  41: optional ardo_define.ItemGrade_e param_1
  43: optional NeedLevelType_e need_level_type
  44: optional i32 need_level_min
  45: optional i32 need_level_max
  54: optional i16 show_need_level
  53: optional i32 need_quest_meta_id
  3: optional string name (text = "name_localkey", dropped = "true")
  300: optional i32 name_localkey
  6: optional string description (text = "description_localkey", dropped = "true")
  61: optional i32 description_localkey
  8: optional string remark
  26: optional string img_path
  42: optional string buy_effect
  46: optional bool reading
  47: optional bool countable
  52: optional bool banner
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, storeproduct_data> infos
}
