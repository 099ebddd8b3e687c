namespace netstd rewarditem_meta

struct RewardItem {
  1: optional i32 item_meta_id
  2: optional i32 item_count = 1
  3: optional i32 weight_rate
  6: optional i32 item_reinforce_level
  4: optional bool expect
}

struct rewarditem_data {
  1: optional i32 meta_id
  2: optional string rewardName
  3: optional string description
  4: optional list<RewardItem> reward_items
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, rewarditem_data> infos
}
