namespace Ardo.Runs;

/// <summary>Shows a value and how it has changed.</summary>
public sealed class LabelCompare
{
    /// <summary>Distance of the arrow's middle from the end of the text.</summary>
    const float ARROW = 16;

    public Label m_lbValue = null!, m_lbCompare = null!;
    public Sprite m_sprCompare = null!;

    /// <param name="ascending">Whether a higher value is better.</param>
    public void Set(long before, long after, bool ascending)
    {
        m_lbValue.Text = UiFormat.Number(after);
        m_lbCompare.Text = before == after ? "" : $"({UiFormat.Number(Math.Abs(after - before))}      )";
        m_sprCompare.SpriteName = before == after ? ConfigData.STAT_NONE_ARROW_SPRITE_NAME
            : after > before == ascending ? ConfigData.STAT_UP_ARROW_SPRITE_NAME : ConfigData.STAT_DOWN_ARROW_SPRITE_NAME;
        // The arrow stands within the brackets, after the number.
        Vector3 place = m_lbCompare.Node.LocalPosition;
        m_sprCompare.Node.LocalPosition = place with { X = place.X - (m_lbCompare.Width / 2f) + (before == after ? 0 : m_lbCompare.TextSize.X - ARROW) };
    }
}
