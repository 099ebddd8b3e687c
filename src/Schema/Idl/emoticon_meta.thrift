namespace netstd emoticon_meta

enum emoticon_type_e {
  basic = 0
  fishing = 1
  chat = 2
}

enum GainType_e {
  _BEGIN = 0
  Npclike = 1
}

enum EmoticonSize_e {
  _BEGIN = 0
  Big = 1
  Small = 2
}

struct emoticon_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string meta_note (text = "meta_note_localkey", dropped = "true")
  31: optional i32 meta_note_localkey
  4: optional string emoticon_name
  5: optional emoticon_type_e type
  6: optional bool unlock
  7: optional i32 group
  8: optional GainType_e gain_type
  9: optional EmoticonSize_e size
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, emoticon_data> infos
}
