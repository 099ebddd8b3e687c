using Ardo.Data;
using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>Notices that the player couldn't read before he left a zone. They are shown in the next zone.</summary>
public sealed class UnreadNotices : IData
{
    /// <summary>The types that are kept. The others are about the zone that the player leaves, or answer what he did there.</summary>
    static readonly eNOTICE_TYPE[] s_Kept =
        [eNOTICE_TYPE.System, eNOTICE_TYPE.Game, eNOTICE_TYPE.QuestClear, eNOTICE_TYPE.Collection, eNOTICE_TYPE.Couple];

    readonly List<NoticeParam> m_listNotice = [];

    /// <summary>Keeps the unread notices. Called before the zone's windows are destroyed.</summary>
    public void Keep()
    {
        if (UIManager.Instance?.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice) is not { } window) return;
        m_listNotice.AddRange(window.m_listNoticeGroup.SelectMany(static group => group.Unread).Where(static notice => s_Kept.Contains(notice.NoticeType)));
    }

    public void Show()
    {
        NoticeParam[] notices = [.. m_listNotice];
        m_listNotice.Clear();
        foreach (NoticeParam notice in notices) ShowNotice(notice);
    }
}
