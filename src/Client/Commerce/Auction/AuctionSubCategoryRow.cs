/*
 * Shows an auction subcategory by its name, and turns on the m_under sprite while the row is
 * chosen.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Commerce;

public sealed class AuctionSubCategoryRow : Row<Auction.SubCategoryData>
{
    public Label m_word = null!;
    public Sprite m_under = null!;

    protected override void Show(Auction.SubCategoryData part) => m_word.Text = part.Name;

    protected override void ShowChosen(bool chosen) => m_under.Active = chosen;
}
