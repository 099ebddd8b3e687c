using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;

namespace Ardo.Menus;

/// <summary>Handles server errors that lead the player to a menu.</summary>
sealed class MenusReceiver : FeatureReceiver
{
    /// <summary>The server couldn't hand out items because the inventory is full. Offers the player to open the inventory.</summary>
    void ITEM_FULL_NOT_PROGRESS(ArdoPacket packet)
    {
        if (UIManager.Instance is not { } windows || windows.IsOpenUI(eUI_TYPE.Loading)) return;
        windows.hideWaitImage(UIManager.eLoadingType.UI);
        MenuManager.OfferInventory();
    }
}
