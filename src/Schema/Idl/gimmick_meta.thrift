namespace netstd gimmick_meta

include "ardo_define.thrift"

enum GimmickType_e {
  _BEGIN = 0
  Sampling = 1
  Fishing = 2
  SeaFishing = 3
  WarpPoint = 4
  Mining = 5
  Find = 6
  Delivery = 7
  Npc_Only = 8
}

enum UseEnd_e {
  NoChange = 1
  CastingChange = 2
  CoolTimeChange = 3
}

enum GimmickPopupType_e {
  _BEGIN = 0
  SummonBoss = 1
  OkOnly = 2
}

struct gimmick_data {
  1: optional i32 meta_id
  2: optional string meta_name
  21: optional string meta_note
  13: optional GimmickType_e type
  3: optional ardo_define.ObjectStateType_e default_state
  10: optional i32 use_count
  152: optional i32 caster_use_count
  24: optional bool multiple
  23: optional bool dead_type
  4: optional i32 casting_time
  44: optional string casting_string (text = "casting_string_localkey", dropped = "true")
  444: optional i32 casting_string_localkey
  9: optional i32 cooltime
  25: optional i32 caster_cooltime
  8: optional UseEnd_e use_end
  7: optional i32 activate_meta_id
  11: optional i32 item_meta_condition
  12: optional i32 quest_meta_condition
  5: optional double casting_range
  6: optional string castring_ani
  141: optional i32 on_ani_meta_id
  151: optional i32 off_ani_meta_id
  16: optional string icon_path
  17: optional bool transparent
  18: optional string sound_path
  30: optional i32 cost_item_count
  31: optional GimmickPopupType_e popup_type
  32: optional string popup_string_title (text = "popup_string_title_localkey", dropped = "true")
  321: optional i32 popup_string_title_localkey
  33: optional string popup_string_desc (text = "popup_string_desc_localkey", dropped = "true")
  331: optional i32 popup_string_desc_localkey
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, gimmick_data> infos
}
