namespace netstd petexplore_meta

struct petexplore_data {
  1: optional i32 meta_id
  2: optional string meta_note
  3: optional i32 zone_meta_Id
  4: optional i32 need_time
  6: optional i32 need_exploreTicket_count
  7: optional list<i32> cat_reward_info
  8: optional list<i32> dog_reward_info
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, petexplore_data> infos
}
