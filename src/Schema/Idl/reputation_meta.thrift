namespace netstd reputation_meta

struct Benefit {
  2: optional string meta_name (text = "meta_name_localkey")
  3: optional i32 meta_name_localkey
  4: optional string benefit_image
  5: optional i32 repute_max
  6: optional i32 benefit_ability_meta_id
}

struct reputation_data {
  1: optional i32 meta_id
  111: optional i32 milestone
  2: optional i32 group_num
  3: optional string group_name (text = "group_name_localkey", dropped = "true")
  4: optional i32 group_name_localkey
  5: optional string reputation_icon
  10: optional i32 zone_meta_id
  11: optional string zone_name
  12: optional string zone_image
  20: optional i32 quest_meta_open
  21: optional list<i32> quest_list
  30: optional list<Benefit> benefit_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, reputation_data> infos
}
