namespace Ardo.Runs;

/// <summary>A value, and how it has changed.</summary>
public sealed class LabelCompare
{
    public Label m_lbValue = null!, m_lbCompare = null!;
    public Sprite m_sprCompare = null!;

    /// <param name="before">What it was.</param>
    /// <param name="after">What it is.</param>
    /// <param name="ascending">More is better.</param>
    public void Set(long before, long after, bool ascending)
    {
        m_lbValue.Text = UiFormat.Number(after);
        m_lbCompare.Text = before == after ? "" : UiFormat.Number(Math.Abs(after - before));
        m_sprCompare.SpriteName = before == after ? ConfigData.STAT_NONE_ARROW_SPRITE_NAME
            : after > before == ascending ? ConfigData.STAT_UP_ARROW_SPRITE_NAME : ConfigData.STAT_DOWN_ARROW_SPRITE_NAME;
    }
}
