using Ardo.Options;
using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>The view of one notice type. Shows a notice until its tweens have ended.</summary>
public class InGameNoticeBase : Component
{
    const float GAP = 20, VOLUME = 0.6f;

    /// <summary>Space between the text and each side of the plate, and height of a line of the second text.</summary>
    const int SIDE = 44, LINE = 24;

    /// <summary>Reading speed in characters per second of a player who also watches the game.</summary>
    public const float LETTERS_A_SECOND = 16;

    public eNOTICE_TYPE m_eNoticeType;

    /// <summary>The opaque plate behind the text. The template's height is for two lines.</summary>
    public Sprite m_sprPlate = null!;

    /// <summary>The icon in front of the first line.</summary>
    public Sprite? m_spIcon;

    public Label m_lbNotice01 = null!;
    public Label? m_lbNotice02;

    /// <summary>The sounds that notices can choose from; can be empty.</summary>
    public List<SoundData> m_ListSound = [];

    List<WidgetTween> m_arrTween = [];
    Widget m_pRoot = null!;
    float m_fUsual;

    /// <summary>The icon of the template; empty if it has none.</summary>
    string m_strIcon = "";
    int m_nPlateHeight;
    float m_fSecondLine;
    Action? m_pReturnCallBack;

    public sealed class SoundData
    {
        public UICustomButtonSoundEnum.eUISOUND_TYPE m_eSoundType;
    }

    /// <summary>Whether a notice is being shown.</summary>
    public bool m_bStart { get; private set; }

    /// <summary>By how much the plate is higher than in the template, because the second text has several lines.</summary>
    public int MoreHeight => Math.Max(0, m_sprPlate.Height - m_nPlateHeight);

    public void Initialize(Action onReturnCallBack)
    {
        (m_pReturnCallBack, m_pRoot, m_arrTween) = (onReturnCallBack, Node.Get<Widget>()!, Node.GetAll<WidgetTween>());
        m_strIcon = m_spIcon?.SpriteName ?? "";
        m_nPlateHeight = m_sprPlate.Height;
        m_fSecondLine = m_lbNotice02?.Node.LocalPosition.Y ?? 0;
        m_fUsual = m_arrTween is [.., var last] ? last.Delay : 0;
        Node.Active = false;
    }

    public virtual void Open(NoticeParam notice)
    {
        Node.Active = true;
        m_lbNotice01.Markup = notice.UsingBBCode;
        m_lbNotice01.Text = notice.Notice1;
        m_lbNotice02?.Text = notice.Notice2;
        // The plate has room for one line of the second text.
        int lines = m_lbNotice02 is null ? 1 : notice.Notice2.Length == 0 ? 0 : notice.Notice2.Count(letter => letter == '\n') + 1;
        // Without the height for all lines, the label would shrink its text.
        m_lbNotice02?.Height = Math.Max(1, lines) * LINE;
        m_sprPlate.Width = (int)Math.Max(m_lbNotice01.TextSize.X, m_lbNotice02?.TextSize.X ?? 0) + (2 * SIDE);
        m_sprPlate.Height = m_nPlateHeight + ((lines - 1) * LINE);
        m_lbNotice02?.Node.LocalPosition = m_lbNotice02.Node.LocalPosition with { Y = m_fSecondLine - (Math.Max(0, lines - 1) * LINE / 2f) };
        if (m_spIcon is { } icon)
        {
            icon.SpriteName = notice.IconPath.Length > 0 ? notice.IconPath : m_strIcon;
            icon.Active = icon.SpriteName.Length > 0;
            icon.Node.LocalPosition = icon.Node.LocalPosition with { X = -(m_lbNotice01.TextSize.X / 2) - GAP };
        }
        if (m_arrTween is [.., var last]) last.Delay = SecondsOf(notice);
        foreach (WidgetTween tween in m_arrTween)
        {
            tween.Reset(forward: true);
            tween.PlayForward();
        }
        m_pRoot.Alpha = 0;
        m_bStart = true;
        // If the view has a second sound, it is played for notices that aren't warnings, such as a victory.
        bool good = notice.SoundType == 0 && m_ListSound.Count > 1 && MarkLook.GetNoticeVoice(notice.NoticeType) != eNOTICE_PRIORITY.Danger;
        if (m_ListSound.ElementAtOrDefault(good ? 1 : notice.SoundType) is { } sound && SoundManager.Instance is { } sounds
            && sounds.GetUIOpenSoundPath(sound.m_eSoundType) is { } path)
            sounds.PlayShot(path, VOLUME, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);
    }

    /// <summary>Called every frame.</summary>
    public virtual void Excute()
    {
        if (!m_bStart || m_arrTween.Exists(tween => tween.Enabled)) return;
        Close();
        m_pReturnCallBack?.Invoke();
    }

    public void Close() => Node.Active = m_bStart = false;

    /// <summary>Returns the display time in seconds: the template's time, or longer if the text is long.</summary>
    protected virtual float SecondsOf(NoticeParam notice) => Math.Max(m_fUsual, (notice.Notice1.Length + notice.Notice2.Length) / LETTERS_A_SECOND);
}
