namespace netstd message_meta

enum MessageType_e {
  _BEGIN = 0
  Notice_system = 1
  Notice_game = 2
  Notice_error = 3
  Notice_Popup = 4
  Chatting = 5
  _END = 6
}

struct message_data {
  1: optional i32 meta_id
  2: optional string meta_note
  3: optional MessageType_e message_type
  4: optional string message_extravalue1
  5: optional string message_extravalue2
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, message_data> infos
}
