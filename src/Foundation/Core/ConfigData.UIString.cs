/*
 * Keeps fixed Korean texts as constants in a class nested in ConfigData, so code reaches them as
 * ConfigData.UIString.NAME without an instance or a loading step. The texts contain no
 * placeholders and can be shown as they stand. As the compiler copies constants into the code that
 * uses them, a changed text takes effect only where that code is built again.
 */
namespace Ardo.Core;

public static partial class ConfigData
{
    /// <summary>Korean texts of the patcher, the login and the lobby, which the client doesn't use.</summary>
    public static class UIString
    {
        public const string PATCHER_MSGBOX_TITLE = "알림";
        public const string PATCHER_MSGBOX_DESC = "패치를 시작합니다.";
        public const string PATCHER_MSGBOX_ERROR_TITLE = "오류";
        public const string PATCHER_ERROR_1 = "패치에 실패했습니다.";
        /// <summary>
        /// A name ending in _START announces a step and one ending in _END reports it as done; the
        /// same name without a suffix, where there is one, is for the time between.
        /// </summary>
        public const string PATCHER_DOWNLOAD_PATCHLIST_START = "패치 목록을 받습니다.";
        public const string PATCHER_DOWNLOAD_PATCHLIST_END = "패치 목록을 받았습니다.";
        public const string PATCHER_CHECK_DOWNLOADLIST_START = "받을 파일을 확인합니다.";
        public const string PATCHER_CHECK_DOWNLOADLIST = "받을 파일 확인 중";
        public const string PATCHER_CHECK_DOWNLOADLIST_WAIT = "잠시 기다려 주세요.";
        public const string PATCHER_CHECK_DOWNLOADLIST_END = "받을 파일을 확인했습니다.";
        public const string PATCHER_DOWNLOAD_PATCH_START = "패치를 받습니다.";
        public const string PATCHER_DOWNLOAD_PATCH = "패치 받는 중";
        public const string PATCHER_DOWNLOAD_PATCH_END = "패치를 받았습니다.";
        public const string PATCHER_LOAD_ASSETBUNDLE_START = "파일을 엽니다.";
        public const string PATCHER_LOAD_ASSETBUNDLE = "파일 여는 중";
        public const string PATCHER_LOAD_ASSETBUNDLE_END = "파일을 열었습니다.";
        public const string PATCHER_GAMESTART = "게임 시작";
        public const string PATCHER_META_TABLE_LOAD = "자료 읽는 중";
        public const string PATCHER_ROOT_MOTION_LOAD = "동작 읽는 중";
        public const string LOGIN_SERVER_NAME_LOCAL = "로컬";
        public const string LOBBY_CREATE_TITLE = "캐릭터 생성";
        public const string LOBBY_SELECT_TITLE = "캐릭터 선택";
        public const string LOBBY_CREATE_BTN_NEXT = "다음";
        public const string LOBBY_CREATE_LIMIT = "더 만들 수 없습니다.";
    }
}
