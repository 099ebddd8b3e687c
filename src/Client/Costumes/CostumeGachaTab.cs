using Ardo.Data;
using Ardo.Ui;
using costumegacha_meta;

namespace Ardo.Costumes;

public sealed class CostumeGachaTab : Row<costumegacha_type_e>
{
    /// <summary>Text id of the first gacha type's name. The names of the other types have the ids that follow.</summary>
    const int FIRST_NAME = 900968718;

    public Label m_label = null!;

    protected override void Show(costumegacha_type_e type) => m_label.Text = LocalizeText.Translation(FIRST_NAME + (int)type - 1);
}
