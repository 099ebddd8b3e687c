using Ardo.Data;

namespace Ardo.Combat;

/// <summary>Selection panel for potions that are used with a click. The panel stays open, so that the player can use several potions.</summary>
public sealed class HUDEquipStatusPotion : HUDItemEquip
{
    const int NONE = 22650;

    protected override void SetNoneLabel(Label label) => label.Text = LocalizeText.Translation(NONE);

    protected override void ClickElement(Item.Element element) => element.Use();
}
