namespace Ardo.Runs;

/// <summary>Shows a value and how it has changed.</summary>
public sealed class LabelCompare
{
    public Label m_lbValue = null!, m_lbCompare = null!;
    public Sprite m_sprCompare = null!;

    /// <param name="before">The old value.</param>
    /// <param name="after">The new value.</param>
    /// <param name="ascending">Whether a higher value is better.</param>
    public void Set(long before, long after, bool ascending)
    {
        m_lbValue.Text = UiFormat.Number(after);
        m_lbCompare.Text = before == after ? "" : UiFormat.Number(Math.Abs(after - before));
        m_sprCompare.SpriteName = before == after ? ConfigData.STAT_NONE_ARROW_SPRITE_NAME
            : after > before == ascending ? ConfigData.STAT_UP_ARROW_SPRITE_NAME : ConfigData.STAT_DOWN_ARROW_SPRITE_NAME;
    }
}
