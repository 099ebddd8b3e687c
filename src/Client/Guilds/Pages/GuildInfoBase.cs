using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Guilds.Pages;

/// <summary>Main page of a guild or an alliance, with a notice that its leaders can edit.</summary>
public abstract class GuildInfoBase : GuildBase
{
    const int EMPTY = 51105, NOTICE_LENGTH = 500;

    /// <summary>Root of the page's content; hidden until the data has arrived.</summary>
    public Node m_objRoot = null!;

    public InputField m_inputNotice = null!;
    public Label m_lbNotice = null!;
    public Button m_btnNoticeModify = null!;

    /// <summary>The current notice; null if unknown.</summary>
    protected abstract string? Notice { get; }

    /// <summary>Id of the message for a notice with forbidden words.</summary>
    protected abstract int ForbiddenWordsText { get; }

    protected abstract void SaveNotice(string notice);

    protected override void Open()
    {
        m_inputNotice.CharacterLimit = NOTICE_LENGTH;
        m_inputNotice.Node.Active = false;
    }

    protected void ShowNotice(string words)
    {
        m_lbNotice.Text = words.Length == 0 ? LocalizeText.Translation(EMPTY) : Label.Escape(words);
        if (!m_inputNotice.Selected) m_inputNotice.Value = Notice ?? "";
    }

    /// <summary>Replaces the notice by an input field.</summary>
    [Bound]
    void OnNoticeModify()
    {
        m_inputNotice.Node.Active = true;
        m_lbNotice.Active = false;
        m_inputNotice.Selected = true;
    }

    /// <summary>Ends editing and saves the notice; Escape restores the old one.</summary>
    [Bound]
    void OnDeselectInput()
    {
        m_inputNotice.Node.Active = false;
        m_lbNotice.Active = true;
        if (m_inputNotice.GivenUp)
        {
            m_inputNotice.Value = Notice ?? "";
            return;
        }
        string notice = m_inputNotice.Value.Trim();
        if (notice == (Notice ?? "")) return;
        if (UtilStream.isVaildChat(notice, 0) != 0) MsgBoxUI.Show("", LocalizeText.Translation(ForbiddenWordsText));
        else SaveNotice(notice);
    }
}
