using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_inventory;

namespace Ardo.Costumes;

/// <summary>Handles the server's messages about costume gachas and dismantled costumes.</summary>
sealed class CostumeGachaReceiver : FeatureReceiver
{
    const int COSTUMES_TAKEN_APART = 80105;

    /// <summary>The gachas with the player's progress. Windows hold references to these objects, so single entries are updated, not replaced.</summary>
    List<costumegacha_product_info> m_costumegacha_product_infos = [];

    void sa_costumegacha_product_list(sa_costumegacha_product_list answer)
    {
        SetCostumeGachaList(answer.Costumegacha_product_infos ?? []);
        MessageSender.Instance.CostumeGachaRefersh();
    }

    void sa_costumegacha_summon(sa_costumegacha_summon answer)
    {
        AddGachaCostumes(answer.Costumes);
        SetCostumeGachaSummonCount(answer.Costumegacha_meta_id, answer.Costumegacha_summon_count, answer.Costumes ?? []);
    }

    void sa_costumegacha_reward(sa_costumegacha_reward answer)
    {
        AddGachaCostumes(answer.Costumes);
        SetCostumeGachaSummonCheck(answer.Costumegacha_meta_id, answer.Reward_complete);
    }

    void sa_costumegacha_disassemble(sa_costumegacha_disassemble answer)
    {
        Dictionary<int, int> gone = answer.Disassemble_costumes ?? [];
        InventoryManager.Instance.RemoveCostumeList(gone);
        UIManager.Instance?.Refresh(eUI_TYPE.CostumeDismantle);
        // Closes the details of a dismantled costume if the player has no other copy.
        if (gone.Count > 0 && UIManager.Instance?.IsOpenUI(eUI_TYPE.ItemDetail_Renewal) == true && !Model<Inventory>().ContainCostume(gone.First().Key))
            UIManager.Instance.Back(eUI_TYPE.ItemDetail_Renewal);
        Feedback(COSTUMES_TAKEN_APART);
    }

    void sa_costumegacha_buy_list(sa_costumegacha_buy_list answer) => MessageSender.Instance.CostumePowderShopList(answer.Costumes ?? []);

    void sa_costumegacha_buy(sa_costumegacha_buy answer)
    {
        AddGachaCostumes(answer.Costumes);
        MessageSender.Instance.CostumeGachaRefersh();
    }

    void SetCostumeGachaList(List<costumegacha_product_info> listInfo)
    {
        m_costumegacha_product_infos = listInfo;
        MessageSender.Instance.CostumeGacha(listInfo);
    }

    /// <summary>Updates the number of draws, and shows the costumes of the last draw.</summary>
    void SetCostumeGachaSummonCount(int nGachaMetaId, int nSummonCount, List<int> listCostume)
    {
        if (m_costumegacha_product_infos.Find(info => info.Costumegacha_meta_id == nGachaMetaId) is not { } summon) return;
        summon.Costumegacha_summon_count = nSummonCount;
        MessageSender.Instance.CostumeGachaRefresh(summon);
        UIManager.Instance?.Open<CostumeUI_Gacha_Result, CostumeUI_Gacha_Result.CostumeGachaResultParam>(
            eUI_TYPE.CostumeGachaReult, new(nGachaMetaId, listCostume));
    }

    /// <summary>Updates whether the guaranteed reward has been received.</summary>
    void SetCostumeGachaSummonCheck(int nGachaMetaId, bool bComplete)
    {
        if (m_costumegacha_product_infos.Find(info => info.Costumegacha_meta_id == nGachaMetaId) is not { } summon) return;
        summon.Reward_complete = bComplete;
        MessageSender.Instance.CostumeGachaRefresh(summon);
    }

    static void AddGachaCostumes(IEnumerable<int>? costumes)
    {
        foreach (int costume in costumes ?? []) InventoryManager.Instance.AddCostume(costume);
    }
}
