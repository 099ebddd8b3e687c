namespace netstd npclike_meta

enum ProfileType_e {
  _BEGIN = 0
  Age = 1
  Constellation = 2
  Blood = 3
  Height = 4
  Weight = 5
  Information = 6
  _END = 7
}

struct like_profile {
  2: optional i32 profile_type
  3: optional string profile_note (text = "profile_note_localkey")
  31: optional i32 profile_note_localkey
}

struct like_list {
  2: optional i32 type
  3: optional i32 like_point
}

struct like_dialogue {
  2: optional i32 type
  3: optional i32 like_min
  4: optional i32 like_max
  5: optional string dialogue (text = "dialogue_localkey")
  51: optional i32 dialogue_localkey
}

struct like_reward {
  2: optional i32 like_num
  4: optional string like_mark (text = "like_mark_localkey")
  5: optional i32 like_mark_localkey
  3: optional i32 gift_meta_id
}

struct npclike_data {
  1: optional i32 meta_id
  2: optional i32 card_number
  3: optional string npc_name (text = "npc_name_localkey", dropped = "true")
  31: optional i32 npc_name_localkey
  4: optional string card_frame_path
  5: optional string profile_nickname (text = "profile_nickname_localkey", dropped = "true")
  51: optional i32 profile_nickname_localkey
  6: optional list<like_profile> profile_lists
  7: optional list<like_list> like_lists
  8: optional i32 like_exp
  9: optional string voice_name
  10: optional string artist_name
  11: optional list<like_dialogue> like_dialogues
  12: optional list<like_reward> like_rewards
  13: optional string npc_unit_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, npclike_data> infos
}
