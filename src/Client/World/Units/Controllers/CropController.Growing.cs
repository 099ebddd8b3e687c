/*
 * Handles the player's action on a plot and the model of its crop, both chosen by m_eProgress.
 * Grow only opens a window or sends a request and leaves the progress as it is. The progress
 * changes in OnChangedState, which stores the new value before it calls UpdateParts, so that the
 * model in m_GrowObject is attached, animated or removed for the new stage.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg_inventory;
using money_meta;
using recipe_meta;

namespace Ardo.World;

// The model of the crop, and what the player can do with the plot.
public sealed partial class CropController
{
    const int TITLE = 22302, OFFER = 22303;

    Node? m_GrowObject;

    /// <summary>Carries out the next step for the plot: unlocking, planting, fertilising or harvesting.</summary>
    public void Grow()
    {
        switch (m_eProgress)
        {
            case ePROGRESS.Lock: Unlock(); break;
            case ePROGRESS.None or ePROGRESS.Beginning or ePROGRESS.Middle:
                UIManager.Instance?.Open(eUI_TYPE.FarmInventory, new FarmInventoryParam(p_UnitData.InstantID, m_eProgress));
                break;
            case ePROGRESS.Complete: NetworkManager.Instance?.cq_making_get(making_type_e.farm, p_UnitData.InstantID, 0, false); break;
        }
    }

    void Unlock()
    {
        int price = ConfigManager.Instance.GetFarmOpenDiamond();
        UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyParam(
            LocalizeText.Translation(TITLE), LocalizeText.Translation(OFFER), money_type_e.diamond, price, () =>
            {
                // The price is checked when the player confirms, and the request is sent only if
                // the check passes.
                if (InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, price))
                    NetworkManager.Instance?.cq_making_room(making_type_e.farm, p_UnitData.InstantID);
            }));
    }

    void UpdateParts()
    {
        if (m_eProgress is ePROGRESS.Lock or ePROGRESS.None) detachGrowMesh();
        // The first item that the recipe needs selects the model. Beginning, Middle and Complete
        // give the indexes 0 to 2, so Middle (3 - 2 = 1) plays "step02".
        if (m_eProgress is ePROGRESS.Beginning or ePROGRESS.Middle or ePROGRESS.Complete
            && MetaTable.Instance.Get<recipe_data>(p_UnitData[SyncVar.CROPS_RECIPE_META_ID])?.Need_item_list is [{ } seed, ..])
            attachGrowMesh(seed.Item_meta_id, m_eProgress - ePROGRESS.Beginning);
    }

    void attachGrowMesh(int nItemMetaId, int nIndex)
    {
        // A live model is kept, so a later stage only changes the clip.
        m_GrowObject = m_GrowObject.Live() ?? UnitManager.CreateModelEtc(nItemMetaId, Node);
        m_GrowObject?.GetAll<ClipPlayer>(below: true).FirstOrDefault()?.Play($"step0{nIndex + 1}");
    }

    void detachGrowMesh()
    {
        m_GrowObject.Live()?.Destroy();
        m_GrowObject = null;
    }
}
