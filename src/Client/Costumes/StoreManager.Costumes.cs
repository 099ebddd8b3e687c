/*
 * Keeps the costume gacha records and announces changes to them through MessageSender. The summon
 * count and the reward flag are written into records found by Costumegacha_meta_id, so
 * SetCostumeGachaList has to run before either update can take effect. The static methods only
 * pass a message on and touch no stored state.
 */
using Ardo.Costumes;
using Ardo.Ui;
using ardo_msg_inventory;

namespace Ardo.Commerce;

// Summons of clothes: the windows read and follow these records.
public sealed partial class StoreManager
{
    List<costumegacha_product_info> m_costumegacha_product_infos = [];

    public void SetCostumeGachaList(List<costumegacha_product_info> listInfo)
    {
        m_costumegacha_product_infos = listInfo;
        MessageSender.Instance.CostumeGacha(listInfo);
    }

    /// <summary>A summon has brought these.</summary>
    public void SetCostumeGachaSummonCount(int nGachaMetaId, int nSummonCount, List<int> listCostume)
    {
        // An unknown gacha ends the method here, so the result window doesn't open either.
        if (m_costumegacha_product_infos.Find(info => info.Costumegacha_meta_id == nGachaMetaId) is not { } summon) return;
        // The new count replaces the old one and isn't added to it. It is stored before the
        // message goes out with the record.
        summon.Costumegacha_summon_count = nSummonCount;
        MessageSender.Instance.CostumeGachaRefresh(summon);
        UIManager.Instance?.Open<IWindow, CostumeUI_Gacha_Result.CostumeGachaResultParam>(eUI_TYPE.CostumeGachaReult, new(nGachaMetaId, listCostume));
    }

    /// <summary>The present for many summons was taken, or not yet.</summary>
    public void SetCostumeGachaSummonCheck(int nGachaMetaId, bool bComplete)
    {
        if (m_costumegacha_product_infos.Find(info => info.Costumegacha_meta_id == nGachaMetaId) is not { } summon) return;
        summon.Reward_complete = bComplete;
        MessageSender.Instance.CostumeGachaRefresh(summon);
    }

    public static void SetCosutmePowderShopList(List<int> listCostume) => MessageSender.Instance.CostumePowderShopList(listCostume);

    public static void SetCostumeGachaRefresh() => MessageSender.Instance.CostumeGachaRefersh();
}
