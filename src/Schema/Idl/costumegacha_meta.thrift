namespace netstd costumegacha_meta

include "ardo_define.thrift"
include "money_meta.thrift"

enum costumegacha_type_e {
  _BEGIN = 0
  limit = 1
  chanceup = 2
  dress = 3
  wing = 4
  chair = 5
  _END = 6
}

struct CostumeGachaReward {
  1: optional i32 character_meta_id
  3: optional i32 costume_meta_id
  4: optional i32 rate
}

struct CostumeGachaPreview {
  1: optional i32 character_meta_id
  2: optional string previews_name (text = "previews_name_localkey")
  3: optional i32 previews_name_localkey
  31: optional string previews_image
  4: optional ardo_define.ItemGrade_e grade_min
  5: optional ardo_define.ItemGrade_e grade_max
  6: optional i32 costume_weapon_1
  7: optional i32 costume_weapon_2
  8: optional i32 costume_helmet
  9: optional i32 costume_armour
  10: optional i32 costume_shoes
  11: optional i32 costume_wing
  12: optional i32 costume_chair
}

struct CostumeGachaDecusionReward {
  1: optional i32 character_meta_id
  2: optional i32 costume_meta_id
}

struct costumegacha_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  3: optional i32 meta_name_localkey
  12: optional bool visible
  31: optional string main_image
  4: optional costumegacha_type_e costumegacha_type
  41: optional money_meta.money_type_e summon_price_type
  5: optional i32 summon_1
  6: optional i32 summon_10
  7: optional list<CostumeGachaReward> rewards
  8: optional list<CostumeGachaPreview> previews
  9: optional i32 decusion_count
  10: optional list<CostumeGachaDecusionReward> decusion_rewards
  11: optional string buy_effect
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, costumegacha_data> infos
}
