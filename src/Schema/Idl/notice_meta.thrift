namespace netstd notice_meta

include "ardo_define.thrift"

struct notice_data {
  1: optional i32 meta_id
  2: optional i32 key
  3: optional string notice_name (text = "notice_name_localkey", dropped = "true")
  31: optional i32 notice_name_localkey
  4: optional string Notice_Description (text = "Notice_Description_localkey", dropped = "true")
  41: optional i32 Notice_Description_localkey
  5: optional ardo_define.DisplayUIType_e Display_ui_type
  6: optional string Icon_path
  7: optional bool check_lock
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, notice_data> infos
}
