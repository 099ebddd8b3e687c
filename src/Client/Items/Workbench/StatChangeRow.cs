using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows a stat before and after an enhancement.</summary>
public sealed class StatChangeRow : Row<StatLine>
{
    public Sprite m_sign = null!, m_way = null!;
    public Label m_name = null!, m_now = null!, m_next = null!;

    /// <summary>A text that fills the whole row, shown instead of a stat.</summary>
    public Label m_words = null!;
    public List<Sprite> m_stars = [];

    /// <summary>Width of <see cref="m_words"/>, and by how much an icon in front reduces it, in UI units.</summary>
    const int WIDTH = 296, INDENT = 22;

    protected override void Show(StatLine line)
    {
        bool hasSign = line.OwnSign != "";
        m_sign.SpriteName = line.Sign;
        m_sign.Color = line.SignColor;
        m_sign.Active = hasSign || (line.Stars == 0 && !line.IsText);
        m_words.Node.LocalPosition = m_words.Node.LocalPosition with { X = hasSign ? INDENT / 2f : 0 };
        m_words.Width = WIDTH - (hasSign ? INDENT : 0);
        for (int i = 0; i < m_stars.Count; i++) m_stars[i].Active = i < line.Stars;
        (m_words.Text, m_name.Text) = line.IsText ? (line.Name, "") : ("", line.Title);
        m_now.Text = line.Against is { } now ? (line with { Value = now }).Text : "";
        m_next.Text = line.IsText ? "" : line.Text;
        m_way.Active = line.Change != 0;
        m_way.SpriteName = StatArrow.GetArrowSpriteName(line.Change);
        m_next.Color = line.Change > 0 ? ConfigData.UIColor.STAT_UP_COLOR : line.Change < 0 ? ConfigData.UIColor.STAT_DOWN_COLOR : m_name.Color;
    }
}
