namespace netstd ardo_msg_chatting

include "ardo_msg_define.thrift"

enum ChattingType_e {
  _BEGIN = 0
  All = 1
  Normal = 2
  Whisper = 3
  Party = 4
  Guild = 5
  GmCommand = 6
  GM = 7
  NotifyGetItem = 8
  LobbyRoom = 9
  Cheat = 10
  Recruit = 11
  _END = 12
}

enum ChattingOptionWhisperType_e {
  All_accept = 0
  Friend = 1
  All_deny = 2
  _END = 3
}

struct cq_chatting {
  2: optional ChattingType_e chattingType
  21: optional ardo_msg_define.SystemLanguage language
  3: optional string author
  4: optional string target
  5: optional string contents
  10: optional i32 dungeon_meta_id
  11: optional i8 difficulty
  12: optional i64 room_id
  13: optional i32 user_count
}

struct sn_chatting {
  2: optional ChattingType_e chattingType
  21: optional ardo_msg_define.SystemLanguage language
  3: optional string author
  4: optional string contents
  6: optional string target
  7: optional i32 character_meta_id
  8: optional i32 unit_instant_id
  9: optional i16 pc_level
  10: optional i64 send_time
  11: optional string color
  12: optional string color_box
  13: optional i32 dungeon_meta_id
  14: optional i8 difficulty
  15: optional i64 room_id
  16: optional i32 matching_member
}

struct GmNoticeMessage {
  1: optional i64 start_date
  2: optional i64 end_date
  3: optional i32 term
  4: optional string notice_message
}

struct cq_chatting_option_change {
  2: optional ChattingOptionWhisperType_e option_whisper_type
}

struct sa_chatting_option_change {}

struct sn_gm_notice_messages {
  1: optional list<GmNoticeMessage> gm_notice_message_list
}
