using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows a stat with its change, or a dash for an empty line.</summary>
public sealed class StatRow : Row<StatLine>
{
    public Label m_name = null!, m_value = null!;
    public Sprite? m_sign, m_way;
    public Label? m_change;

    /// <summary>Whether the difference is in brackets. If there is none, the brackets contain the value, and the neutral arrow is shown.</summary>
    public bool m_bShowSame;

    protected override void Show(StatLine line)
    {
        m_sign?.Active = line != default && !line.IsText;
        m_sign?.SpriteName = line.Special ? "mark_star" : line.Sign;
        m_sign?.Color = line.SignColor;
        (m_name.Text, m_value.Text) = (line.Title, line == default ? "–" : line.IsText ? "" : line.Text);
        bool isSame = m_bShowSame && line is { Against: not null, Change: 0 };
        m_way?.Active = line.Change != 0 || isSame;
        m_way?.SpriteName = StatArrow.GetArrowSpriteName(line.Change);
        m_change?.Active = line.Against is not null;
        // Without an arrow, a plus or minus sign shows the direction.
        m_change?.Text = m_bShowSame && line.Against is not null ? $"({(isSame ? line.Text : line.ChangeText)})"
            : (m_way is null ? Math.Sign(line.Change) switch { > 0 => "+", < 0 => "−", _ => "" } : "") + line.ChangeText;
        m_change?.Color = Math.Sign(line.Change) switch
        {
            > 0 => ConfigData.UIColor.STAT_UP_COLOR,
            < 0 => ConfigData.UIColor.STAT_DOWN_COLOR,
            _ => ConfigData.UIColor.STAT_NONE_COLOR,
        };
    }
}
