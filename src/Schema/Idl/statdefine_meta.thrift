namespace netstd statdefine_meta

include "ardo_define.thrift"

enum Add_Sign_e {
  _BEGIN = 0
  Percent = 1
  _END = 2
  WholePercent = 3
}

struct statdefine_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional ardo_define.StatType_e stat_type
  5: optional Add_Sign_e add_sign
  6: optional i32 line_num
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, statdefine_data> infos
}
