namespace netstd rewardcostumegroup_meta

enum GiveType_e {
  Gacha = 1
  Decide = 2
}

struct CostumeGroupInfo {
  1: optional i32 character_meta_id
  2: optional i32 costume_meta_id
  3: optional GiveType_e give_type
  4: optional i32 gacha_rate
}

struct rewardcostumegroup_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional list<CostumeGroupInfo> costumegroup_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, rewardcostumegroup_data> infos
}
