namespace netstd stringlocal_meta

include "string_meta.thrift"

struct stringlocal_data {
  1: optional i32 meta_id
  2: optional string meta_note
  22: optional string_meta.ErrorHandling_e error_handling = string_meta.ErrorHandling_e.ShowPopupMsg
  3: optional string stringlocal
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, stringlocal_data> infos
}
