namespace netstd money_meta

include "ardo_define.thrift"

enum money_type_e {
  _BEGIN = 0
  gold = 1
  diamond = 2
  auction_diamond = 3
  guild_point = 4
  territory_war_token = 5
  skillpoint_basic = 6
  skillpoint_attack = 7
  skillpoint_defense = 8
  skillpoint_support = 9
  colosseum_point = 10
  energy = 11
  eventpoint = 12
  vehicle_piece = 13
  petbaby_upgrade = 14
  guild_money_gold = 15
  guild_money_key = 16
  item = 17
  pet_name_change = 18
  plateslot_optionadd_ticket = 19
  vehicle_ticket = 20
  unionpoint = 21
  golden_ticket = 22
  powder = 23
  cash_diamond = 24
  wing_ticket = 25
  chair_ticket = 26
  specialization_point = 27
  highmission_point = 28
  explore_ticket = 29
  honor_coin = 30
  darklair_ticket = 31
  real_money = 9999
  _END = 10000
}

struct money_type_value {
  2: optional money_type_e money_type
  3: optional i32 type_value
  4: optional ardo_define.Milestone milestone
}

struct money_data {
  1: optional i32 meta_id
  2: optional string meta_note
  3: optional ardo_define.DisplayUIType_e display_ui_type
  4: optional list<money_type_value> money_type_values
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, money_data> infos
}
