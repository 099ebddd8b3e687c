using Ardo.Data;
using Ardo.Ui;
using static Ardo.Costumes.CostumeUI_ItemList;

namespace Ardo.Costumes;

/// <summary>A tab above the list of costumes, for one equipment part such as helmets or shoes.</summary>
public sealed class CostumePartRow : Row<eCOSTUME_ONE_TYPE>
{
    static readonly Color s_chosen = new(1, 0.718f, 0.302f), s_other = new(0.804f, 0.765f, 0.663f);

    public Label m_label = null!;
    public Node m_rule = null!;

    protected override void Show(eCOSTUME_ONE_TYPE part) => m_label.Text = LocalizeText.Translation(80020 + (int)part);

    protected override void ShowChosen(bool chosen)
    {
        base.ShowChosen(chosen);
        m_rule.Active = chosen;
        m_label.Color = chosen ? s_chosen : s_other;
    }
}
