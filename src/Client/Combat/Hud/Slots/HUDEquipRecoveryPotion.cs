using Ardo.Data;

namespace Ardo.Combat;

/// <summary>Chooses what the character drinks by itself when health is low.</summary>
public sealed class HUDEquipRecoveryPotion : HUDItemEquip
{
    const int NONE = 22649;

    protected override void SetNoneLabel(Label label) => label.Text = LocalizeText.Translation(NONE);

    protected override void ClickElement(Item.Element element)
    {
        element.Equip();
        CloseView?.Invoke();
    }
}
