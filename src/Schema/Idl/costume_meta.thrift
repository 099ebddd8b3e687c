namespace netstd costume_meta

include "ardo_define.thrift"
include "money_meta.thrift"

enum costume_type_e {
  _BEGIN = 0
  all = 1
  part = 2
  all_not_weapon = 3
  armourandShoes = 4
  _END = 5
}

enum buy_type_e {
  _BEGIN = 0
  cash = 1
  gacha = 2
  _END = 3
}

struct costume_data {
  1: optional i32 meta_id
  20: optional ardo_define.Milestone milestone
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string Description (text = "Description_localkey", dropped = "true")
  30: optional i32 Description_localkey
  31: optional costume_type_e type
  32: optional string costume_icon_path
  4: optional i32 character_meta_id
  41: optional buy_type_e buy_type
  5: optional money_meta.money_type_e money_type
  6: optional i32 money_value
  7: optional i32 ability_meta_id
  91: optional bool sellable
  10: optional i32 item_meta_weapon_id
  101: optional i32 item_meta_weapon_id2
  11: optional i32 item_meta_helmet_id
  12: optional i32 item_meta_armour_id
  13: optional i32 item_meta_shoes_id
  14: optional i32 item_meta_wing_id
  15: optional i32 item_meta_chair_id
  18: optional i32 disassemble_value
  19: optional i32 CostumeSet_meta_id
  22: optional i32 Extraction_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, costume_data> infos
}
