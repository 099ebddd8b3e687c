namespace netstd seafishing_meta

struct sea_fish_bait_reward_info {
  1: optional i32 bait_item_meta_id
  2: optional i32 reward_meta_id
}

struct seafishing_data {
  1: optional i32 meta_id
  2: optional string meta_name
  21: optional string meta_note
  3: optional string name (text = "name_localkey", dropped = "true")
  31: optional i32 name_localkey
  4: optional i32 need_time
  5: optional i32 speciality_reward_meta_id
  6: optional i32 count_min_fish_catch
  7: optional i32 count_max_fish_catch
  8: optional i32 complete_cost
  9: optional i32 count_need_bait
  10: optional list<sea_fish_bait_reward_info> sea_fish_bait_reward_infos
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, seafishing_data> infos
}
