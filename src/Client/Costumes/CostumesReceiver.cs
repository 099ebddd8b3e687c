using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;

namespace Ardo.Costumes;

/// <summary>Handles the server's messages about costumes, collections and extractions.</summary>
sealed class CostumesReceiver : FeatureReceiver
{
    const int COLLECTED = 50258;

    static InventoryManager Bag => InventoryManager.Instance;

    void sa_costume_list(sa_costume_list answer) => Bag.SetCostumeList(answer.Costumes ?? [], answer.Costume_gacha_flag);

    void sn_costume_add(sn_costume_add notice)
    {
        List<int> added = notice.Add_costume_meta_ids ?? [];
        added.ForEach(Bag.AddCostume);
        MessageSender.Instance.BuyCostume(added);
    }

    void sa_costume_equip(sa_costume_equip answer)
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        pc.p_UnitData.SetCostumeEquipInfo(answer.Equip_info);
        UnitManager.UpdateParts(pc);
    }

    void sa_costume_chair_sit(sa_costume_chair_sit answer) => UnitManager.Instance?.PC?.p_UnitRender?.OnVehicleEffect(Vector3.Zero);

    void sa_collection_list(sa_collection_list answer)
    {
        Bag.SetCollectionInfo(answer.Collections ?? []);
        MessageSender.Instance.CollectionInfoUpdate();
    }

    /// <summary>Only shows a message. The state of the reward comes with <see cref="sn_collection_update"/>.</summary>
    void sa_collection_recv_reward(sa_collection_recv_reward answer) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(COLLECTED));

    void sn_collection_update(sn_collection_update notice)
    {
        Bag.AddCollectionInfo(notice.Collections ?? []);
        MessageSender.Instance.CollectionInfoUpdate();
    }

    void sn_costume_extraction_list(sn_costume_extraction_list notice) => Model<Equip>().SetExtractionData(notice);

    /// <summary>
    /// Passes the result of an extraction to the open extraction window. If no such window is open, for example after a new login, stores the result until the
    /// closet opens.
    /// </summary>
    void sn_costume_extraction(sn_costume_extraction notice)
    {
        if (notice.Info is not { } info) return;
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.CostumeExtraction_Result) == true) MessageSender.Instance.CostumeExtractionRetry(info);
        else if (UIManager.Instance?.IsOpenUI(eUI_TYPE.CostumeExtraction) == true) MessageSender.Instance.CostumeExtraction(info);
        else Model<Equip>().CostumeExtractionDecideReserve = info;
    }

    /// <summary>
    /// Called when the server refuses the player's choice of an extracted stat. This happens if an earlier choice has reached the server, but its answer was
    /// lost with the connection. Closes the window and requests the costumes again.
    /// </summary>
    void sa_costume_extraction_decide_refused(ArdoPacket packet)
    {
        Model<Equip>().CostumeExtractionDecideReserve = null;
        UIManager.Instance?.Close(eUI_TYPE.CostumeExtraction_Result);
        NetworkManager.Instance?.cq_costume_list();
    }

    void sa_costume_extraction_decide(sa_costume_extraction_decide answer) => MessageSender.Instance.CostumeExtractionDecide();
}
