namespace netstd itempath_meta

struct _PathInfo {
  2: optional string icon_path
  3: optional string resource_path
}

struct itempath_data {
  1: optional i32 meta_id
  2: optional string description
  3: optional list<_PathInfo> path_infos
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, itempath_data> infos
}
