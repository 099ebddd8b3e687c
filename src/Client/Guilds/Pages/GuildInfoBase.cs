using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Guilds.Pages;

/// <summary>A guild or an alliance at home, with the words that hang on its door.</summary>
public abstract class GuildInfoBase : GuildBase
{
    const int EMPTY = 51105, NOTICE_LENGTH = 500;

    /// <summary>Hidden until something is known.</summary>
    public Node m_objRoot = null!;

    public InputField m_inputNotice = null!;
    public Label m_lbNotice = null!;
    public Button m_btnNoticeModify = null!;

    /// <summary>What hangs there as far as it is known.</summary>
    protected abstract string? Notice { get; }

    /// <summary>Says that something else can't hang there.</summary>
    protected abstract int WrongWords { get; }

    protected abstract void Hang(string notice);

    protected override void Open()
    {
        m_inputNotice.CharacterLimit = NOTICE_LENGTH;
        m_inputNotice.Node.Active = false;
    }

    protected void ShowWords(string words)
    {
        m_lbNotice.Text = words.Length == 0 ? LocalizeText.Translation(EMPTY) : Label.Escape(words);
        if (!m_inputNotice.Selected) m_inputNotice.Value = Notice ?? "";
    }

    /// <summary>The words on the door become a field to write in.</summary>
    [Bound]
    void OnNoticeModify()
    {
        m_inputNotice.Node.Active = true;
        m_lbNotice.Active = false;
        m_inputNotice.Selected = true;
    }

    /// <summary>With Escape all stays as it hung there.</summary>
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
        if (UtilStream.isVaildChat(notice, 0) != 0) MsgBoxUI.Show("", LocalizeText.Translation(WrongWords));
        else Hang(notice);
    }
}
