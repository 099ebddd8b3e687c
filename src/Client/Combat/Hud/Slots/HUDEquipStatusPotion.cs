using Ardo.Data;

namespace Ardo.Combat;

/// <summary>Uses a potion at once; the panel stays open for the next one.</summary>
public sealed class HUDEquipStatusPotion : HUDItemEquip
{
    const int NONE = 22650;

    protected override void SetNoneLabel(Label label) => label.Text = LocalizeText.Translation(NONE);

    protected override void ClickElement(Item.Element element) => element.Use();
}
