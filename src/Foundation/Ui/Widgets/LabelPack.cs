namespace Ardo.Ui;

/// <summary>Shows an item's name and drop rate.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class LabelPack : Component
{
    public Label m_ItemName = null!;
    public Label m_ItemRatio = null!;

    public void Setitem(string Name, float Ratio) => (m_ItemName.Text, m_ItemRatio.Text) = (Name, $"{Ratio:F4}%");
}
