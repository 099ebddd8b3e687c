/*
 * Fills one row from a SocketItemOption: the present option and, while a new one waits, its
 * replacement together with an arrow. The lock toggle keeps no state of its own. A click on it is
 * undone at once and passed to SocketUI.Polishing, which holds the set of locked grades; the
 * toggle follows option.Held the next time Show runs.
 */
using ardo_define;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows a random option with its lock.</summary>
public sealed class SocketRandomOptionStat : Row<SocketItemOption>
{
    static readonly Color s_Changed = new(0xF2 / 255f, 0xC8 / 255f, 0x5E / 255f), s_Closed = new(0x81 / 255f, 0x7D / 255f, 0x74 / 255f);

    public Sprite m_spriteGrade = null!, m_spriteNew = null!;
    public Label m_labelName = null!, m_labelNew = null!;
    public Node m_objArrow = null!;

    /// <summary>A mark for the option that the socket item's current grade has added.</summary>
    public Node m_objOpened = null!;
    public Toggle m_btnLock = null!;

    /// <summary>Shown in place of the lock if there is no option yet.</summary>
    public Sprite m_spriteNoneLock = null!;

    protected override void OnCreated() => m_btnLock.Changed.Add(OnClickLock);

    protected override void Show(SocketItemOption option)
    {
        m_spriteGrade.SpriteName = option.Now is null ? GameDataFunc.GetGradeIconName(0) : GameDataFunc.GetRandomOptionGradeName(option.Now.Grade);
        m_labelName.Text = option.Now is { } now ? Write(now) : SocketItems.MissingOption(option.Opens, option.IsOpen ? option.Opens : 0);
        // An empty place is drawn in s_Changed if the socket item's grade already opens it,
        // otherwise in s_Closed.
        m_labelName.Color = option.Now is not null ? ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL : option.IsOpen ? s_Changed : s_Closed;
        m_objArrow.Active = m_labelNew.Active = m_spriteNew.Active = option.New is not null;
        m_objOpened.Active = option.IsNewest;
        m_btnLock.Active = option is { Now: not null, New: null };
        // Setting the value quietly keeps OnClickLock from running for a change that the player
        // didn't make.
        m_btnLock.Set(option.Held, notify: false);
        m_spriteNoneLock.Active = option.Now is null;
        if (option.New is not { } other) return;
        m_spriteNew.SpriteName = GameDataFunc.GetRandomOptionGradeName(other.Grade);
        m_labelNew.Text = Write(other);
        // Only type and value count here, not grade: 5 becoming 7 is highlighted, 5 staying 5
        // isn't, nor is an option that replaces nothing.
        m_labelNew.Color = option.Now is { } old && (old.Type, old.Value) != (other.Type, other.Value) ? s_Changed : ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL;
    }

    static string Write(RandomOption option)
    {
        StatLine line = new(option.Type, "", option.Value);
        return $"{line.Title}  {line.Text}";
    }

    void OnClickLock()
    {
        if (m_btnLock.Value == Data.Held) return;
        // The toggle goes back first because locking may still be declined or fail for lack of
        // lock items.
        m_btnLock.Set(Data.Held, notify: false);
        Node.GetAbove<SocketUI>()?.Polishing.OnClickLock(Data.Opens);
    }
}
