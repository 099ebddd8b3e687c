/*
 * Lists named samples that open the equipment improvement window, or one of its result windows, on
 * an inventory made for the purpose. Each entry pairs a name with a delegate, so nothing opens
 * until a caller invokes it. Open is the common path: it fills the inventory through Own, opens
 * the window on a page and presses the chosen items. End and Fail start from such a page, run one
 * attempt whose answer is raised locally through MessageSender, and then reveal the result or let
 * it run. The items live in shared managers, so the samples work on the same inventory.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using ardo_define;
using ardo_msg;
using ardo_msg_inventory;

namespace Ardo.Gallery;

/// <summary>The smelting window: each way to improve equipment, and its results.</summary>
static class SmeltingSamples
{
    /// <summary>
    /// These ids name single items in the inventory, while Own assigns the kind of each. An id that
    /// Own doesn't insert would be passed over silently by Open.
    /// </summary>
    const int SWORD = 9001, HELMET = 9002, ARMOUR = 9003, SHOES = 9004, RING = 9005, OLD_SWORD = 9006, FINE_SWORD = 9007;
    const int STONE = 9010, FINE_STONE = 9011, STRAW = 9012, OIL = 9013, OLD_OIL = 9014;

    /// <summary>
    /// The filter and the upgrade set are opened directly, without Own, so those two samples add no
    /// items.
    /// </summary>
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Smelting", (ui, _) => Open(ui, SmeltingUI.ePHASE.Upgrade, SWORD, STONE)),
        ("Smelting.Empty", (ui, _) => Open(ui, SmeltingUI.ePHASE.Upgrade)),
        ("Smelting.Range", (ui, _) => Open(ui, SmeltingUI.ePHASE.Upgrade, HELMET, FINE_STONE)),
        ("Smelting.PassOn", (ui, _) => Open(ui, SmeltingUI.ePHASE.Successive, OLD_SWORD, SWORD)),
        ("Smelting.Transcend", (ui, _) => Open(ui, SmeltingUI.ePHASE.Transcend, SWORD)),
        ("Smelting.Patience", (ui, _) =>
        {
            Open(ui, SmeltingUI.ePHASE.Transcend, SWORD);
            // Sent after Open, so that the page is already there when the count of 3 arrives.
            MessageSender.Instance.SmeltingTranscendenceFailCount(3);
        }),
        ("Smelting.HandDown", (ui, _) => Open(ui, SmeltingUI.ePHASE.TranscendSuccessive, SWORD, OLD_SWORD)),
        ("Smelting.Potential", (ui, _) => Open(ui, SmeltingUI.ePHASE.Pontential, OIL)),
        ("PotentialFilter", (ui, _) => ui.Open(eUI_TYPE.PotentialFilter)),
        ("PopUpUpgradeSet", (ui, _) => ui.Open<PopUpUpgradeSet, PopUpUpgradeSet.PopUpUpgradeSetParam>(eUI_TYPE.PopUpUpgradeSet, new(5, eUI_TYPE.Smelting))),
        ("ItemUpgradeSuccess.Runs", (ui, _) => End(ui, gained: 1, skip: false)),
        ("ItemUpgradeSuccess", (ui, _) => End(ui, gained: 1)),
        ("ItemUpgradeSuccess.Great", (ui, _) => End(ui, gained: 2)),
        ("ItemTranscendResult.Runs", (ui, _) => Fail(ui, skip: false)),
        ("ItemTranscendResult.Patience", (ui, _) => Fail(ui)),
        ("ItemUpgradeFail", (ui, _) => End(ui, gained: 0)),
    ];

    /// <summary>
    /// Presses the items in the order given, which matters where two are chosen: the first press
    /// comes from the first id. Without ids the page stays as it opens.
    /// </summary>
    static SmeltingUI Open(UIManager ui, SmeltingUI.ePHASE phase, params long[] chosen)
    {
        Own();
        ContentsOpenManager.Instance.OnAllContentsOpen();
        SmeltingUI window = ui.Open<SmeltingUI, SmeltingUI.SmeltingParam>(eUI_TYPE.Smelting, new(phase))!;
        foreach (long id in chosen)
            if (ItemManager.GetElement(id, out Item.Element item)) window.m_things.Pressed.Invoke(item);
        // Drops what the receiver still waits for. This has to follow the presses, and it needs a
        // NetworkManager that already has a receiver.
        NetworkManager.Instance!.Receiver!.Waits.Clear();
        return window;
    }

    /// <summary>
    /// The number of levels gained picks the outcome: 0 leads to the failure window, 1 or more to
    /// the success window. From level 6 in Own, a gain of 1 gives 7 and a gain of 2 gives 8.
    /// </summary>
    static void End(UIManager ui, int gained, bool skip = true)
    {
        SmeltingUI page = Open(ui, SmeltingUI.ePHASE.Upgrade, SWORD);
        EnhanceAttempt.Begin<Message.SmeltingShowEnhanceResult>(
            page, Id_e.sa_item_enhance, Answer, SWORD, [STONE], run => SmeltingUI_Upgrade.ShowResult(run, chance: 60), () => { });
        // The result window must exist by now, so this can only follow Begin. The test on gained
        // has to name the same window that the attempt opened, or Get finds nothing to reveal.
        if (skip) ui.Get<ItemUpgradeResultUI>(gained > 0 ? eUI_TYPE.ItemUpgradeSuccess : eUI_TYPE.ItemUpgradeFail)!.Reveal();

        void Answer()
        {
            // The level changes before the message goes out, so whoever handles the message finds
            // the new level. With a gain of 0 the item stays as it was.
            ItemManager.Change(SWORD, (ref item) => item.ReinforceLevel += gained);
            MessageSender.Instance.SmeltingShowEnhanceResult();
        }
    }

    static void Fail(UIManager ui, bool skip = true)
    {
        // The message itself serves as the answer and no item changes before it, so the sword
        // gains no star.
        EnhanceAttempt.Begin<Message.SmeltingTranscendence>(Open(ui, SmeltingUI.ePHASE.Transcend, SWORD), Id_e.sa_item_transcend,
            MessageSender.Instance.SmeltingTranscendence, SWORD, [], run => SmeltingUI_Beyond.ShowResult(run, chance: 50, failures: 5), () => { });
        if (skip) ui.Get<ItemUpgradeResultUI>(eUI_TYPE.ItemTranscendResult)!.Reveal();
    }

    static void Own()
    {
        ItemManager.Instance.TranscendAbility = 0.05f;
        Item items = DataManager.Instance.Access<Item>();
        // The two swords are made to complement each other: OLD_SWORD has level 8 and one star,
        // SWORD level 6 and two stars. Each therefore has something to hand to the other, levels
        // in PassOn and stars in HandDown.
        foreach ((int id, int kind, int count, int level, int stars) in (ReadOnlySpan<(int, int, int, int, int)>)
            [(SWORD, 21010403, 1, 6, 2), (HELMET, 21010121, 1, 4, 0), (ARMOUR, 21010221, 1, 5, 0), (SHOES, 21010321, 1, 2, 0), (RING, 21900004, 1, 0, 0),
            (OLD_SWORD, 21010402, 1, 8, 1), (FINE_SWORD, 21010409, 1, 0, 0), (STONE, 30000701, 12, 0, 0), (FINE_STONE, 30000702, 5, 0, 0),
            (STRAW, 30000703, 4, 0, 0), (OIL, 30000704, 9, 0, 0), (OLD_OIL, 30000705, 2, 0, 0)])
            items.InsertElement(new ItemInfo { Item_db_id = id, Item_meta_id = kind, Item_count = count, Item_reinforce_level = level, Transcend = stars },
                bNew: false);
        // Worn items refer to inventory ids, so they are set after the insertion. The ring and the
        // other two swords stay unworn.
        DataManager.Instance.Access<Equip>().SetItem(
            new equipInfos { Item_db_ids = new() { [1] = SWORD, [3] = HELMET, [4] = ARMOUR, [5] = SHOES }, Plate_item_db_ids = [] });
    }
}
