/*
 * Fills the panel for one shop entry and passes the product to the purchase button, which calls
 * PurchasePopup with its id. Initialize connects the buttons; Set then decides what they show for
 * each selected pet.
 */
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ability_meta;
using item_meta;

namespace Ardo.Companions;

/// <summary>Details of the selected pet in the pet shop: its stats at level 1, and the button to buy it.</summary>
public sealed class PetInfoLayer : Component
{
    const int TITLE = 54081, ASK = 54001, NOT_SOLD = 54319, KEPT_WARM = 54087;

    public Label m_lName = null!, m_lbTip = null!;
    public RowPool<StatLine> m_PetStats = null!;
    public PurchaseButtonItem m_btnPurchase = null!;
    public Button m_btnTip = null!;

    public void Initialize()
    {
        m_btnPurchase.Initialize(PurchasePopup);
        m_btnTip.Clicked.Add(static () => PetGuidePopup.Open(PetGuidePopup.eTab.Evovle));
    }

    public void Set(int nProductId, item_data? pet, bool bSoldOut)
    {
        m_lName.Text = pet?.ItemName ?? "";
        m_lName.Color = GameDataFunc.GetItemGradeColor(pet?.Grade ?? 0);
        // Any missing link between the item and its first level leads to the ability id 0 instead
        // of an exception.
        m_PetStats.Fill(AbilityStatLines.Of(MetaTable.Instance.Get<ability_data>(PetManager.RowOf(pet)?.Pet_levels?.FirstOrDefault()?.Ability_meta_id ?? 0)));
        // The product id -1 stands for a pet that isn't sold; it takes precedence over bSoldOut
        // and brings up the button to the guide.
        m_lbTip.Text = nProductId == -1 ? LocalizeText.Translation(NOT_SOLD)
            : bSoldOut ? pet?.Description ?? "" : $"{pet?.Description} {LocalizeText.Translation(KEPT_WARM)}";
        m_btnTip.Active = nProductId == -1;
        m_btnPurchase.Set(bSoldOut || !PetManager.IsAcquirePet, nProductId);
    }

    static void PurchasePopup(int nProductId)
    {
        if (ProductView.Of(nProductId) is { FirstItem: { } pet } view)
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE), LocalizeText.Translation(ASK, pet.ItemName),
                () => StoreManager.Buy(nProductId, view.Product.Price));
    }
}
