using Ardo.Items;

namespace Ardo.Progression;

/// <summary>Shows a change as an arrow and, if the template has a label, as a number.</summary>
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
