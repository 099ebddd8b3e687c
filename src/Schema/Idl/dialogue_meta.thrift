namespace netstd dialogue_meta

enum SpeechType_e {
  _BEGIN = 0
  Normal = 1
  QuestIssue = 2
  QuestComplete = 3
  ChapterNote = 4
  Cinema = 5
  GetGift = 6
  SendGift = 7
  _END = 8
}

enum TextureRect_e {
  _BEGIN = 0
  None = 1
  LEFT = 2
  RIGHT = 3
  ALL = 4
  _END = 5
}

enum ImagePosition_e {
  _BEGIN = 0
  None = 1
  LEFT = 2
  RIGHT = 3
  BOX = 4
  _END = 5
}

struct dialogue_data {
  1: optional i32 meta_id
  11: optional SpeechType_e type
  111: optional i32 quest_meta_id
  112: optional i32 questGroup
  3: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  31: optional i32 meta_name_localkey
  4: optional string meta_note (dropped = "true")
  41: optional TextureRect_e texture_rect
  5: optional string faceImage
  6: optional i32 step
  71: optional string npc_name (text = "npc_name_localkey", dropped = "true")
  72: optional i32 npc_name_localkey
  8: optional ImagePosition_e imagePosition
  9: optional i32 character_meta_id
  10: optional string emoticon_file_name
  12: optional i32 emoticon_pos
  13: optional string sound
  14: optional i32 camera_target_spawner
  15: optional double text_exposure_time = 2.0
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, dialogue_data> infos
}
