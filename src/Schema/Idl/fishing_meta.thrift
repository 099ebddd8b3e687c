namespace netstd fishing_meta

struct fishing_data {
  1: optional i32 meta_id
  2: optional string meta_name
  21: optional string meta_note
  3: optional i32 gimmick_activate_rate
  4: optional i32 default_reward_meta_id
  5: optional i32 activate_reward_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, fishing_data> infos
}
