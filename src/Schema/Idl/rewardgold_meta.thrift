namespace netstd rewardgold_meta

struct rewardgold_data {
  1: optional i32 meta_id
  2: optional string name
  3: optional string description
  4: optional i32 gold_min
  5: optional i32 gold_max
  6: optional i32 make_rate
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, rewardgold_data> infos
}
