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
        m_lbValue.Text = Say.Number(after);
        m_lbCompare.Text = before == after ? "" : Say.Number(Math.Abs(after - before));
        m_sprCompare.SpriteName = before == after ? "icon_stat_none" : after > before == ascending ? "icon_stat_up" : "icon_stat_down";
    }
}
