using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds.Storage;

/// <summary>Lists the incoming or outgoing items of the storage, the newest first.</summary>
public sealed class GuildStorage_Log : Page
{
    const int NO_MORE = 57201;

    public RowPool<GuildStorageLog> m_reuseGrid = null!;

    bool m_isInput, m_hasLast;

    /// <summary>Selects the log of incoming or of outgoing items. If the page is visible, the entries are requested at once.</summary>
    public void Show(bool isInput)
    {
        if (m_isInput == isInput) return;
        m_isInput = isInput;
        if (IsShown) Begin();
    }

    protected override void OnShow()
    {
        On(m_reuseGrid.EndReached, Request);
        On<Message.GuildStorageLog>(message =>
        {
            if (message.isInput != m_isInput) return;
            m_hasLast = message.Logs.Count == 0;
            if (!m_hasLast || m_reuseGrid.Data.Count == 0) m_reuseGrid.Fill(m_reuseGrid.Data.Concat(message.Logs));
            // The message that there are no more entries is only useful if the list is longer than the page.
            else if (m_reuseGrid.Rows.Count() < m_reuseGrid.Data.Count) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_MORE));
        });
        Begin();
    }

    void Begin()
    {
        m_hasLast = false;
        m_reuseGrid.Fill([]);
        m_reuseGrid.ScrollToStart();
        Request();
    }

    void Request()
    {
        if (m_hasLast) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_MORE));
        else NetworkManager.Instance?.cq_guild_storage_log(m_isInput, m_reuseGrid.Data.Count);
    }
}
