namespace netstd event_meta

struct event_data {
  1: optional i32 meta_id
  2: optional string meta_note
  10: optional string start_date
  11: optional string end_date
  20: optional i32 npc_unit_meta_id
  21: optional i32 zone_meta_id
  30: optional i32 reward_meta_id
  31: optional i32 enhance_bonus
  32: optional i32 reward_mailForm
  33: optional i32 buff_meta_id
  34: optional i32 jumping_meta_id
  51: optional string name (text = "name_localkey")
  52: optional i32 name_localkey
  531: optional string name_color
  511: optional string name_sub (text = "name_sub_localkey")
  521: optional i32 name_sub_localkey
  532: optional string name_sub_color
  53: optional string button_img
  54: optional string img
  55: optional string tab_img
  56: optional i32 page_index
  57: optional bool use_server
  58: optional i32 event_type
  59: optional i32 order
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, event_data> infos
}
