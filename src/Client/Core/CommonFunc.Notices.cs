using Ardo.Combat;
using Ardo.Ui;

namespace Ardo.Core;

public static partial class CommonFunc
{
    /// <summary>Shows a notice over the game.</summary>
    public static void ShowNotice(InGameNoticeUI.NoticeParam notice) =>
        UIManager.Instance?.Open<InGameNoticeUI, InGameNoticeUI.NoticeParam>(eUI_TYPE.InGameNotice, notice);
}
