namespace netstd gamegoods_meta

include "ardo_define.thrift"
include "money_meta.thrift"

struct gamegoods_data {
  1: optional i32 meta_id
  2: optional string name (text = "name_localkey", dropped = "true")
  3: optional i32 name_localkey
  4: optional money_meta.money_type_e type
  5: optional i32 type_value
  7: optional bool plus_button
  8: optional bool item_check
  9: optional i32 store_meta_id
  10: optional ardo_define.RewardType_e reward_type
  11: optional i32 tooltip
  12: optional string icon_texture
  13: optional string icon_sprite
  14: optional string icon_spritedisable
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, gamegoods_data> infos
}
