using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;

namespace Ardo.Menus;

/// <summary>Refusals that lead to a menu.</summary>
sealed class MenusReceiver : FeatureReceiver
{
    /// <summary>What the player has found waits until there is room for it.</summary>
    void ITEM_FULL_NOT_PROGRESS(ArdoPacket packet)
    {
        if (UIManager.Instance is not { } windows || windows.IsOpenUI(eUI_TYPE.Loading)) return;
        windows.hideWaitImage(UIManager.eLoadingType.UI);
        MenuManager.OfferInventory();
    }
}
