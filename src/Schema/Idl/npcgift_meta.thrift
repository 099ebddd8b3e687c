namespace netstd npcgift_meta

enum GiftType_e {
  _BEGIN = 0
  Letter = 1
  Gift = 2
  _END = 3
}

struct npcgift_data {
  1: optional i32 meta_id
  3: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  31: optional i32 meta_name_localkey
  4: optional string gift_icon
  5: optional i32 type
  6: optional string gift_title (text = "gift_title_localkey", dropped = "true")
  61: optional i32 gift_title_localkey
  7: optional string gift_description (text = "gift_description_localkey", dropped = "true")
  71: optional i32 gift_description_localkey
  8: optional string tip_name (text = "tip_name_localkey", dropped = "true")
  81: optional i32 tip_name_localkey
  9: optional string tip_note (text = "tip_note_localkey", dropped = "true")
  91: optional i32 tip_note_localkey
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, npcgift_data> infos
}
