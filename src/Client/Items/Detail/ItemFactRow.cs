/*
 * Writes a fact about an item into two labels and an optional icon.
 */
using Ardo.Ui;

namespace Ardo.Items;

public sealed class ItemFactRow : Row<ItemFact>
{
    /// <summary>
    /// ItemTexts.UsersOf also marks an unmet class or level with Bad.
    /// </summary>
    internal static readonly Color Good = new(1, 0.953f, 0.839f), Bad = new(1, 0.478f, 0.369f);

    public Label m_name = null!, m_text = null!;
    public Sprite? m_sign;

    protected override void Show(ItemFact fact)
    {
        (m_name.Text, m_text.Text) = (fact.Name, fact.Text);
        m_text.Color = fact.IsBad ? Bad : Good;
        m_sign?.Active = fact.Sign != "";
        m_sign?.SpriteName = fact.Sign;
        // White leaves the icon's own colours untinted.
        m_sign?.Color = fact.SignColor ?? Color.White;
    }
}
