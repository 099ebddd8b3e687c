using Ardo.Ui;
using item_meta;

namespace Ardo.Commerce;

/// <summary>An item that matches the search text.</summary>
public sealed class AuctionSuggestionRow : Row<item_data>
{
    public Label m_lbName = null!;

    protected override void Show(item_data row) => (m_lbName.Text, m_lbName.Color) = (AuctionRules.NameOf(row), GameDataFunc.GetItemGradeColor(row.Grade));
}
