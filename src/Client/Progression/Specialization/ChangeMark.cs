using Ardo.Items;

namespace Ardo.Progression;

/// <summary>By how much something has changed: an arrow, and the number where there is room for it.</summary>
public sealed class ChangeMark : Component
{
    public Sprite m_sprArrow = null!;
    public Label? m_lblCompare;

    public void Set(int nChange)
    {
        m_sprArrow.SpriteName = StatArrow.GetArrowSpriteName(nChange);
        m_lblCompare?.Text = nChange == 0 ? "" : UiFormat.Number(Math.Abs(nChange));
        m_lblCompare?.Color = StatArrow.GetArrowStateColor(nChange);
    }
}
