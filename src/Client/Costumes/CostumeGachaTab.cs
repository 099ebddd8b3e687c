using Ardo.Data;
using Ardo.Ui;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>A kind of trunks.</summary>
public sealed class CostumeGachaTab : Row<costumegacha_type_e>
{
    /// <summary>Limited, better chances, dresses, wings and chairs have their names in this order.</summary>
    const int FIRST_NAME = 900968718;

    public Label m_label = null!;

    protected override void Show(costumegacha_type_e type) => m_label.Text = LocalizeText.Translation(FIRST_NAME + (int)type - 1);
}
