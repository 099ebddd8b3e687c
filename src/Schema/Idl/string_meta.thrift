namespace netstd string_meta

enum ErrorHandling_e {
  ShowPopupMsg = 0
  SimpleMsg = 1
  NoMsg = 2
  BackToLogin = 3
  Quit = 4
}

struct string_data {
  1: optional i32 meta_id
  2: optional string meta_note
  22: optional ErrorHandling_e error_handling = ErrorHandling_e.ShowPopupMsg
  3: optional string korean
  4: optional string english
  5: optional string japanese
  6: optional string chinese
  7: optional string thai
  8: optional string vietnam
  9: optional string chinesetraditional
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, string_data> infos
}
