using Ardo.Ui;

namespace Ardo.Content;

/// <summary>A line of the player's colosseum record.</summary>
public sealed class ColosseumUI_RecordItem : Row<E_RECORD_TYPE>
{
    public Label m_lbTitle = null!, m_lbValue = null!;

    protected override void Show(E_RECORD_TYPE type) =>
        (m_lbTitle.Text, m_lbValue.Text) = Node.GetAbove<ColosseumUI_Record>()!.TextsOf(type);
}
