/*
 * Lists named samples that open the socket item window on a given page, with an item or a socket
 * item already selected. Show is the usual way in: it fills the inventory, opens all contents and
 * returns the window, so that a sample can press one of its buttons or start an attempt from it.
 * The two finished results run through EnhanceAttempt with a locally raised message and are then
 * revealed at once. The inventory is made on the first call to Own and stays in the shared
 * managers for later samples.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using ardo_define;
using ardo_msg_inventory;
using socketitem_meta;

namespace Ardo.Gallery;

/// <summary>The window for socket items in its states.</summary>
static class SocketItemSamples
{
    /// <summary>
    /// LOOSE and THINGS are the first ids of two runs: LOOSE covers 9420 to 9428 and THINGS 9440 to
    /// 9444. A new id must stay outside both, and a longer run must not reach the next constant.
    /// </summary>
    const int SWORD = 9401, HELMET = 9402, RING = 9403, EMBER = 9410, RIVER = 9411, MOON = 9412, LOOSE = 9420, FULL = 9430, EYE = 9431,
        POLISHED = 9432, THINGS = 9440;

    /// <summary>
    /// Jewels.None opens the window without Show, so it adds no items itself.
    /// </summary>
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Jewels", (ui, _) => Show(ui, new(SocketUI.ePHASE.SocketEquip))),
        ("Jewels.None", (ui, _) => ui.Open<SocketUI, SocketUI.SocketParam>(eUI_TYPE.Socket, new(SocketUI.ePHASE.SocketEquip))!.ShowList(1)),
        ("Jewels.Held", (ui, _) => Show(ui, new(SocketUI.ePHASE.SocketEquip, SWORD))),
        ("Jewels.Change", (ui, _) => Show(ui, new(SocketUI.ePHASE.SocketEquip, SWORD, FULL))),
        ("SocketItems.Grow", (ui, _) => Click(Show(ui, new(SocketUI.ePHASE.SocketUpgrade, SWORD)), "m_btnAutoSelect")),
        ("Jewels.Evolve", (ui, _) => Show(ui, new(SocketUI.ePHASE.SocketEvolve, m_lSelectSocket: FULL))),
        ("Jewels.Wake", (ui, _) => Show(ui, new(SocketUI.ePHASE.SocketAwake, HELMET))),
        ("Jewels.Wake.Done", (ui, _) =>
        {
            // Nothing changes on RIVER itself; the message method is passed as the answer and only
            // the result is shown. The material comes from the first row of the socket item table,
            // which must list at least one.
            EnhanceAttempt.Begin<Message.SocketShowResult>(Show(ui, new(SocketUI.ePHASE.SocketAwake)), 0, MessageSender.Instance.SocketShowResult,
                RIVER, [], run => SocketUI_Awake.ShowResult(run, MetaTable.Instance.All<socketitem_data>().First().Awakenitem_material_items![0]), () => { });
            ui.Get<ItemUpgradeResultUI>(eUI_TYPE.ItemAwakenResult)!.Reveal();
        }),
        ("Jewels.Polish", (ui, _) => Show(ui, new(SocketUI.ePHASE.SocketPolishing, SWORD))),
        ("Jewels.Polished", (ui, _) => Show(ui, new(SocketUI.ePHASE.SocketPolishing, m_lSelectSocket: POLISHED))),
        ("Jewels.Cut", (ui, _) => Show(ui, new(SocketUI.ePHASE.SocketFabricating, m_lSelectSocket: EYE))),
        ("Jewels.Cut.Done", (ui, _) =>
        {
            EnhanceAttempt.Begin<Message.SocketShowResult>(Show(ui, new(SocketUI.ePHASE.SocketFabricating)), 0, MessageSender.Instance.SocketShowResult,
                POLISHED, [], run => SocketItemUpgrade.Show(run, "Another glass"), () => { });
            // Get returns the window that the attempt has opened, so this must come after Begin.
            ui.Get<ItemUpgradeResultUI>(eUI_TYPE.ItemUpgradeSuccess)!.Reveal();
        }),
        ("Jewels.Card", (ui, _) => ShowCard(ui, RIVER)),
        ("Jewels.GearCard", (ui, _) => ShowCard(ui, SWORD)),
        ("Jewels.Values", (ui, _) => Click(Show(ui, new(SocketUI.ePHASE.SocketEquip)), "values")),
    ];

    /// <summary>
    /// The window is opened first because Show also fills the inventory, and the card is asked for
    /// by an id that has to be in it.
    /// </summary>
    static void ShowCard(UIManager ui, long thing)
    {
        Show(ui, new(SocketUI.ePHASE.SocketEquip));
        ItemDetail.Show(thing);
    }

    /// <summary>
    /// The ids inside the parameter refer to items from Own, so the inventory is filled before the
    /// window opens.
    /// </summary>
    static SocketUI Show(UIManager ui, SocketUI.SocketParam param)
    {
        Own();
        ContentsOpenManager.Instance.OnAllContentsOpen();
        return ui.Open<SocketUI, SocketUI.SocketParam>(eUI_TYPE.Socket, param)!;
    }

    /// <summary>
    /// Searches the whole tree below the window, inactive nodes included, and invokes the first
    /// button with that node name, so the button needn't be visible. A wrong name throws in First.
    /// </summary>
    static void Click(SocketUI window, string button) =>
        window.Node.GetAll<Button>(below: true, inactive: true).First(found => found.Node.Name == button).Clicked.Invoke();

    /// <summary>
    /// Gives the player three equipped items with a socket item each, and more socket items in the inventory, some of them ready for the next growth step.
    /// </summary>
    internal static void Own()
    {
        // The sword stands for the whole set, because everything is inserted together. Later calls
        // return here and leave items alone that a sample has changed.
        if (ItemManager.GetElement(SWORD, out _)) return;
        // The two lists share their first option and differ in the second, so POLISHED has a
        // current and a working set that can be compared.
        List<RandomOption> old = [new(StatType_e.AttackPower_Base, 4, OptionGrade_e.GradeB, 4), new(StatType_e.MaxHp_Base, 90, OptionGrade_e.GradeA, 9)];
        List<RandomOption> young = [new(StatType_e.AttackPower_Base, 4, OptionGrade_e.GradeB, 4), new(StatType_e.Critical_Base, 240, OptionGrade_e.GradeS, 12)];
        // Equipment and socket item point at each other, as SWORD and EMBER do, so both links must
        // be changed together. The nine loose ones cycle through three series with i % 3, and i /
        // 6 moves the last three up by one: i = 4 gives 30002101 and i = 7 gives 30002102. The
        // counts of the five materials fall from 14 to 2 in steps of 3.
        List<ItemInfo> items =
        [
            Thing(SWORD, 21010404, link: EMBER), Thing(HELMET, 21010106, link: RIVER), Thing(RING, 21900022, link: MOON),
            Thing(EMBER, 30002005, SWORD, awaken: 1, exp: 90, options: old[..1]), Thing(RIVER, 30002107, HELMET, awaken: 1), Thing(MOON, 30002202, RING),
            .. Enumerable.Range(0, 9).Select(i => Thing(LOOSE + i, 30002001 + (100 * (i % 3)) + (i / 6))),
            Thing(FULL, 30002006, exp: 372), Thing(EYE, 30002210), Thing(POLISHED, 30002008, options: old, working: young),
            .. ((int[])[30000210, 30000211, 30000212, 30000214, 30000215]).Select((kind, i) => Thing(THINGS + i, kind, count: 14 - (3 * i))),
        ];
        ItemManager.Instance.Insert(items);
        // Only the three items that carry a socket item are worn, and they are worn after they
        // have been inserted.
        DataManager.Instance.Access<Equip>().SetItem(new equipInfos { Item_db_ids = new() { [1] = SWORD, [3] = HELMET, [7] = RING }, Plate_item_db_ids = [] });
    }

    /// <summary>
    /// Omitted lists become empty ones instead of null, and an omitted link stays 0, which is how
    /// the loose socket items are made.
    /// </summary>
    static ItemInfo Thing(int id, int kind, long link = 0, int awaken = 0, int exp = 0, int count = 1, List<RandomOption>? options = null,
        List<RandomOption>? working = null) => new()
    {
        Item_db_id = id, Item_meta_id = kind, Item_count = count, Link_item_db_id = link, Awaken = awaken, Item_exp = exp, Random_options = options ?? [],
        Working_options = working ?? [],
    };
}
