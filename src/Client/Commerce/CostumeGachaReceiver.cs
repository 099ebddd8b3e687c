/*
 * Applies answers about costume summons, purchases and dismantling to the client's state. Granted
 * costumes go to InventoryManager through AddGachaCostumes before StoreManager is updated, while
 * dismantled ones are removed and the open windows brought up to date. A null list in an answer
 * counts as empty.
 */
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_inventory;

namespace Ardo.Commerce;

/// <summary>What summons of clothes bring, and what old clothes become.</summary>
sealed class CostumeGachaReceiver : FeatureReceiver
{
    const int COSTUMES_TAKEN_APART = 80105;

    void sa_costumegacha_product_list(sa_costumegacha_product_list answer)
    {
        StoreManager.Instance.SetCostumeGachaList(answer.Costumegacha_product_infos ?? []);
        StoreManager.SetCostumeGachaRefresh();
    }

    void sa_costumegacha_summon(sa_costumegacha_summon answer)
    {
        AddGachaCostumes(answer.Costumes);
        StoreManager.Instance.SetCostumeGachaSummonCount(answer.Costumegacha_meta_id, answer.Costumegacha_summon_count, answer.Costumes ?? []);
    }

    void sa_costumegacha_reward(sa_costumegacha_reward answer)
    {
        AddGachaCostumes(answer.Costumes);
        StoreManager.Instance.SetCostumeGachaSummonCheck(answer.Costumegacha_meta_id, answer.Reward_complete);
    }

    void sa_costumegacha_disassemble(sa_costumegacha_disassemble answer)
    {
        // The keys are costume ids. The removal must precede the ContainCostume test below, which
        // closes the detail window only if the inventory no longer holds the costume; tested
        // earlier, it would still find it.
        Dictionary<int, int> gone = answer.Disassemble_costumes ?? [];
        InventoryManager.Instance.RemoveCostumeList(gone);
        UIManager.Instance?.Refresh(eUI_TYPE.CostumeDismantle);
        // Whoever looks at the last one looks at nothing now.
        if (gone.Count > 0 && UIManager.Instance?.IsOpenUI(eUI_TYPE.ItemDetail_Renewal) == true && !Model<Inventory>().ContainCostume(gone.First().Key))
            UIManager.Instance.Back(eUI_TYPE.ItemDetail_Renewal);
        Feedback(COSTUMES_TAKEN_APART);
    }

    void sa_costumegacha_buy_list(sa_costumegacha_buy_list answer) => StoreManager.SetCosutmePowderShopList(answer.Costumes ?? []);

    void sa_costumegacha_buy(sa_costumegacha_buy answer)
    {
        AddGachaCostumes(answer.Costumes);
        StoreManager.SetCostumeGachaRefresh();
    }

    /// <summary>
    /// Adds one costume per entry, so an id that occurs twice is added twice.
    /// </summary>
    static void AddGachaCostumes(IEnumerable<int>? costumes)
    {
        foreach (int costume in costumes ?? []) InventoryManager.Instance.AddCostume(costume);
    }
}
